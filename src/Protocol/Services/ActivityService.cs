namespace com.zevazozadu.qv.services;

/// <summary>Activities that the operators run.</summary>
[Service]
public static partial class ActivityService
{
    public static partial GeneralRequest enter();
    public static partial GeneralRequest reward(int activityId);
}
