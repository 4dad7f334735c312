namespace com.zevazozadu.qv.services;

/// <summary>The world boss.</summary>
[Service]
public static partial class BossActivityService
{
    public static partial GeneralRequest hasActivity();
    public static partial GeneralRequest quit();
    public static partial GeneralRequest inspire();
    public static partial GeneralRequest relive();
}
