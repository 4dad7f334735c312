namespace com.zevazozadu.qv.services;

/// <summary>Looking on at another's battle.</summary>
[Service]
public static partial class WatchGameService
{
    public static partial GeneralRequest watchGame(string playerId);
    public static partial GeneralRequest leaveWatchGame();
}
