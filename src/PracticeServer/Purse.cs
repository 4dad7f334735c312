using PracticeServer.Modules;

namespace PracticeServer;

/// <summary>
/// Where players pay. An action names all that it costs at once, after its last check: they pay all of it or, when
/// something is missing, nothing. Money and goods are named by their rows.
/// </summary>
static class Purse
{
    /// <summary>Says no to somebody who has less than that.</summary>
    public static void Check(GameServer server, Player player, params ReadOnlySpan<(int Item, long Count)> prices)
    {
        // Gold may be asked for twice, for itself and in place of a thing.
        Dictionary<int, long> totals = [];
        foreach (var (item, count) in prices)
            totals[item] = totals.GetValueOrDefault(item) + count;
        foreach (var (item, total) in totals)
            if (total > 0 && Held(server, player, item) is var (held, refusal) && held < total)
                throw new Refusal(refusal);
    }

    public static void Pay(GameServer server, Player player, int trace, params ReadOnlySpan<(int Item, long Count)> prices)
    {
        Check(server, player, prices);
        foreach (var (item, count) in prices)
            if (count > 0 && BackpackModule.IsCurrency(item))
                server.Module<PlayerModule>().Gain(player, item, -count, trace);
            else if (count > 0)
                server.Module<BackpackModule>().Take(player, item, (int)count, trace);
    }

    public static void Pay(GameServer server, Player player, int currency, long price, int trace) => Pay(server, player, trace, (currency, price));

    /// <summary>Hands over goods for their price; a bag without room for them says no as well.</summary>
    public static void Trade(GameServer server, Player player, IReadOnlyCollection<ItemDto> goods, int trace, params ReadOnlySpan<(int Item, long Count)> prices)
    {
        Check(server, player, prices);
        server.Module<BackpackModule>().Give(player, goods, trace);
        Pay(server, player, trace, prices);
    }

    /// <summary>The price of somebody who may use a thing, and pays in gold for what he lacks of it.</summary>
    /// <param name="taken">How many of them go for something else.</param>
    public static (int Item, long Count)[] OrGold(GameServer server, Player player, int item, int count = 1, int taken = 0)
    {
        var held = Math.Clamp(server.Module<BackpackModule>().Count(player, item) - taken, 0, count);
        return [(item, held), (QVVirtualItem.VirtualItemEnum_GOLD, (long)(count - held) * server.Tables.Find<RealItem>(item)!.buyPrice)];
    }

    /// <summary>What somebody has then: never less than nothing, and never more than can be counted.</summary>
    public static int Add(int held, long more) => (int)Math.Clamp(held + more, 0, int.MaxValue);

    static (long Count, string Refusal) Held(GameServer server, Player player, int item)
    {
        var wealth = player.Record.wealth!;
        return item switch
        {
            QVVirtualItem.VirtualItemEnum_GOLD => (wealth.gold, "元宝不足"),
            QVVirtualItem.VirtualItemEnum_SLIVER => (wealth.silver, "铜贝不足"),
            QVVirtualItem.VirtualItemEnum_COPPER => (wealth.copper, "凌云签不足"),
            QVVirtualItem.VirtualItemEnum_LETTER => (wealth.letter, "凭虚笺不足"),
            QVVirtualItem.VirtualItemEnum_POINT => (wealth.point, "体力不足"),
            QVVirtualItem.VirtualItemEnum_PACT => (wealth.pact, "契印力不足"),
            QVVirtualItem.VirtualItemEnum_GUILD_CONTRIBUTION => (server.Module<GuildModule>().EntryOf(player)?.contributionTotal ?? 0, "帮会贡献不足"),
            _ => (server.Module<BackpackModule>().Count(player, item), "材料不足：" + server.Tables.Find<RealItem>(item)!.name),
        };
    }
}
