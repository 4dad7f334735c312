namespace PracticeServer.Modules;

/// <summary>Experience for each full hour that a player was away, until he claims it.</summary>
static class OfflineExperience
{
    /// <summary>Hours that wait for him at most. More of them would lift him far above all that his pets can win.</summary>
    const int Longest = 3 * 24;

    sealed class Absence
    {
        public DateTimeOffset? Since;
    }

    /// <summary>Somebody has logged in as him.</summary>
    public static bool HasPlayed(Player player) => player.Known<Absence>() is not null;

    public static void Begin(GameServer server, Player player) => player.Part(static () => new Absence()).Since = server.Time.GetUtcNow();

    /// <summary>He is back; what he has not claimed before counts too.</summary>
    public static void End(GameServer server, Player player)
    {
        var absence = player.Part(static () => new Absence());
        var hours = absence.Since is { } since ? Math.Max(0, (server.Time.GetUtcNow() - since).TotalHours) : 0;
        player.Record.offlineTime = (int)Math.Min(player.Record.offlineTime + hours, Longest);
        absence.Since = null;
    }

    /// <param name="isTriple">Three times as much, for gold.</param>
    public static void Claim(GameServer server, Player player, bool isTriple)
    {
        var (record, tables) = (player.Record, server.Tables);
        if (record.offlineTime < tables.Setting(QVStaticConfigs.OFFLINE_EXP_CON_TIME) || record.grade >= tables.Setting(QVStaticConfigs.OFFLINE_EXP_MAX_GRADE))
            throw new Refusal("没有可以领取的离线经验");
        if (isTriple)
            Purse.Pay(server, player, QVVirtualItem.VirtualItemEnum_GOLD, (int)Math.Round(
                Math.Ceiling(record.grade / 10d) * Math.Min(record.offlineTime, tables.Setting(QVStaticConfigs.OFFLINE_EXP_MAX_TIME))
                / tables.Setting(QVStaticConfigs.OFFLINE_EXP_FACTOR_EIGHT) * 2), Trace.Shop);
        var exp = (int)Math.Round(Curve(QVStaticConfigs.OFFLINE_EXP_FACTOR_ONE, QVStaticConfigs.OFFLINE_EXP_FACTOR_TWO, QVStaticConfigs.OFFLINE_EXP_FACTOR_THREE)
            * Curve(QVStaticConfigs.OFFLINE_EXP_FACTOR_FOUR, QVStaticConfigs.OFFLINE_EXP_FACTOR_FIVE, QVStaticConfigs.OFFLINE_EXP_FACTOR_SIX) / 60) * 24 * record.offlineTime;
        record.offlineTime = 0;
        // His pets have walked as far as he has.
        foreach (var kind in (int[])[QVVirtualItem.VirtualItemEnum_EXP, QVVirtualItem.VirtualItemEnum_PETEXP])
            server.Module<PlayerModule>().Gain(player, kind, isTriple ? exp * 3 : exp, Trace.Present);
        server.Module<PetModule>().TellExp(player);

        double Curve(int from, int to, int bend) => tables.Setting(from) + (tables.Setting(to) - tables.Setting(from))
            * Math.Pow((record.grade - 1d) / tables.Setting(QVStaticConfigs.OFFLINE_EXP_FACTOR_SEVEN), tables.Setting(bend));
    }
}
