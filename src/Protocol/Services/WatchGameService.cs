/*
 * Declares watching, begun with a player's id and left without naming any battle.
 */
namespace com.zevazozadu.qv.services;

/// <summary>Looking on at another's battle.</summary>
[Service]
public static partial class WatchGameService
{
    public static partial Request<GameVideo> watchGame(string playerId);
    public static partial Request<GeneralResponse> leaveWatchGame();
}
