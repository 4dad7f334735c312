namespace com.zevazozadu.qv.services;

/// <summary>The world boss.</summary>
[Service]
public static partial class BossActivityService
{
    public static partial Request<GeneralResponse> hasActivity(); // answers a BossActivityEnterNotify while there is one
    public static partial Request<GeneralResponse> quit();
    public static partial Request<GeneralResponse> inspire();
    public static partial Request<GeneralResponse> relive();
}
