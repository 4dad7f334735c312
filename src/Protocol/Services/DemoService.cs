namespace com.zevazozadu.qv.services;

/// <summary>A battle to try out line-ups.</summary>
[Service]
public static partial class DemoService
{
    public static partial Request<GameVideo> ready(string playerLineup, string enemyLineup);
    public static partial Request<GeneralResponse> start(string gameId); // answers the next GameVideoRound
}
