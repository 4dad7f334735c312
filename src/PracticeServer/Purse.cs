using PracticeServer.Modules;

namespace PracticeServer;

/// <summary>Takes money from players.</summary>
static class Purse
{
    /// <summary>Says no to somebody who has less than that.</summary>
    /// <param name="currency">The id of the currency's row.</param>
    public static void Check(GameServer server, Player player, int currency, long price)
    {
        var wealth = player.Record.wealth!;
        var (held, refusal) = currency switch
        {
            QVVirtualItem.VirtualItemEnum_GOLD => (wealth.gold, "元宝不足"),
            QVVirtualItem.VirtualItemEnum_SLIVER => (wealth.silver, "铜贝不足"),
            QVVirtualItem.VirtualItemEnum_COPPER => (wealth.copper, "凌云签不足"),
            QVVirtualItem.VirtualItemEnum_LETTER => (wealth.letter, "凭虚笺不足"),
            QVVirtualItem.VirtualItemEnum_POINT => (wealth.point, "体力不足"),
            _ => (server.Module<GuildModule>().EntryOf(player)?.contributionTotal ?? 0, "帮会贡献不足"),
        };
        if (held < price)
            throw new Refusal(refusal);
    }

    public static void Pay(GameServer server, Player player, int currency, long price, int trace)
    {
        Check(server, player, currency, price);
        if (price > 0)
            server.Module<PlayerModule>().Gain(player, currency, -(int)price, trace);
    }
}
