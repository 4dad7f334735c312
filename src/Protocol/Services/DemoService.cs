namespace com.zevazozadu.qv.services;

/// <summary>A battle to try out line-ups.</summary>
[Service]
public static partial class DemoService
{
    public static partial GeneralRequest ready(string playerLineup, string enemyLineup);
    public static partial GeneralRequest start(string gameId);
}
