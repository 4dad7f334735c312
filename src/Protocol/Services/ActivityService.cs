/*
 * Lists the activities with enter; reward, a Deed, names one of them by activityId.
 */
namespace com.zevazozadu.qv.services;

/// <summary>Activities that the operators run.</summary>
[Service]
public static partial class ActivityService
{
    public static partial Request<ActivityListDto> enter();
    [Deed] public static partial Request<GeneralResponse> reward(int activityId);
}
