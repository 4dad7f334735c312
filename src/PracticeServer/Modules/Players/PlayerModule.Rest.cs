namespace PracticeServer.Modules;

/// <content>Stamina and pact power come back by themselves, also while the player is away.</content>
sealed partial class PlayerModule
{
    /// <summary>Since when the next of each has been on its way; null while he has all that he can have.</summary>
    sealed class Rest
    {
        public DateTimeOffset? Point, Pact;
    }

    /// <summary>Gives back what has come since, up to the limits that his client shows.</summary>
    void Recover(Player player)
    {
        var (rest, wealth, vip) = (player.Part(static () => new Rest()), player.Record.wealth!, Tables.Find<Vip>(player.Record.vip!.vipId)!);
        var mostPoint = (Tables.Find<ExpGrade>(player.Record.grade)?.maxPoint ?? 0) + vip.appendPlayerPoint;
        var mostPact = Tables.Setting(QVStaticConfigs.PLAYER_MAX_PACT) + vip.pact;
        var point = Recovered(ref rest.Point, mostPoint - wealth.point, QVStaticConfigs.POINT_RESTORE_TIME, QVStaticConfigs.POINT_RESTORE_AMOUNT);
        var pact = Recovered(ref rest.Pact, mostPact - wealth.pact, QVStaticConfigs.PACT_RESTORE_TIME, QVStaticConfigs.PACT_RESTORE_AMOUNT);
        if (point + pact == 0)
            return;
        wealth.point += point;
        wealth.pact += pact;
        wealth.traceTypeId = Trace.Rested;
        Server.Push(wealth, player);
    }

    /// <param name="time">The rule that says how many seconds it takes.</param>
    /// <param name="amount">The rule that says how much comes then.</param>
    int Recovered(ref DateTimeOffset? since, int missing, int time, int amount)
    {
        var now = Server.Time.GetUtcNow();
        if (missing <= 0)
        {
            since = null;
            return 0;
        }
        var begin = Server.Since(since ?? now);
        var wait = TimeSpan.FromSeconds(Tables.Setting(time));
        var times = (long)((now - begin) / wait);
        since = begin + times * wait;
        return (int)Math.Min(missing, times * Tables.Setting(amount));
    }
}
