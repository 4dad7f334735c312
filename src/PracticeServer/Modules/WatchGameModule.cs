namespace PracticeServer.Modules;

/// <summary>Looking on while another player fights.</summary>
sealed class WatchGameModule : Module
{
    public GameVideo watchGame(Player player, string playerId)
    {
        var battle = Server.Arena.Of(Server.WithId(playerId)) ?? throw new Refusal("对方不在战斗中");
        if (Server.Arena.Of(player) is not null)
            throw new Refusal("战斗中不能观战");
        Server.Arena.Watch(player, battle);
        return battle.LastSeen();
    }

    public void leaveWatchGame(Player player) => Server.Arena.Unwatch(player);

    /// <summary>A battle against monsters waits for whoever has left it, and nobody knows for how long.</summary>
    protected internal override void Left(Player player)
    {
        if (Server.Arena.Of(player) is { Record: not PvpGameVideo } battle)
            Server.Arena.SendWatchersHome(battle);
    }
}
