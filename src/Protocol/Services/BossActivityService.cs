namespace com.zevazozadu.qv.services;

/// <summary>The world boss.</summary>
[Service]
public static partial class BossActivityService
{
    public static partial Request<GeneralResponse> hasActivity(); // answers a BossActivityEnterNotify while there is one
    public static partial Request<GeneralResponse> quit();
    [Deed(DeedKind.Repeatable)] public static partial Request<GeneralResponse> inspire();
    [Deed(DeedKind.Repeatable)] public static partial Request<GeneralResponse> relive();
}
