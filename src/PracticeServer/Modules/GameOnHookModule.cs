namespace PracticeServer.Modules;

/// <summary>Heroes who hunt by themselves, which they may do for a number of battles a day.</summary>
sealed class GameOnHookModule : Module
{
    /// <summary>Whose link is lost goes on when he is back.</summary>
    readonly HashSet<Player> _hunters = [];

    public void startOnHook(Player player)
    {
        var most = Tables.Find<Vip>(player.Record.vip!.vipId)?.gameOnHookTime ?? 0;
        if (most >= 0 && player.Record.gameOnHookDto!.lastAutoGameTimes >= most)
            throw new Refusal("今日挂机次数已用完");
        _hunters.Add(player);
    }

    public void stopOnHook(Player player) => _hunters.Remove(player);

    /// <summary>A battle is over.</summary>
    public void Count(Player player)
    {
        if (!_hunters.Contains(player))
            return;
        var times = ++player.Record.gameOnHookDto!.lastAutoGameTimes;
        Server.Push(new GameOnHookTimesUpdNotify { playerId = player.Id, onHookLastTimes = times }, player);
    }
}
