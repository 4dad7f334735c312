namespace PracticeServer.Modules;

/// <summary>
/// Covered prizes after a battle. One draw is free; there are two more for those who watch a video, or carry the blessing that
/// spares them that, and here everybody does.
/// </summary>
sealed class DrawModule : Module
{
    const int Cards = 5, MostAlike = 2, MostDraws = 3, Blessing = 1;

    /// <summary>How often it looks for something else, should the dice insist.</summary>
    const int MostTries = 100;

    /// <summary>What waits for a player after his last battle.</summary>
    [Passing]
    sealed class Waiting
    {
        public Prizes? Prizes;
    }

    sealed class Prizes
    {
        public required string Battle;
        public required FallGroup Group;
        public required List<ItemDto> Items;
        public int Drawn;
    }

    public DataList receiveAd(Player player, string id) => Draw(player, Find(player, id));

    public BuffDto getHasBuffSkip(Player player) => new BuffDto { buffId = Blessing };

    public DataList receiveBuff(Player player, string id) => Draw(player, Find(player, id));

    public DataList refresh(Player player, string id)
    {
        var prizes = Find(player, id);
        if (!prizes.Group.refreshable || prizes.Drawn > 0)
            throw new Refusal("奖励不能刷新");
        Purse.Pay(Server, player, QVVirtualItem.VirtualItemEnum_GOLD, prizes.Group.refreshFee, Trace.Shop);
        return new DataList { items = [.. prizes.Items = Lay(prizes.Group)] };
    }

    /// <summary>Lays out prizes for a battle that the player has won.</summary>
    /// <param name="type">Of <see cref="DrawAction"/>.</param>
    /// <returns>What his client must be told with the battle's last round.</returns>
    internal DrawAction Offer(Player player, string battle, int type, int fallGroupId)
    {
        var group = Tables.Find<FallGroup>(fallGroupId)!;
        var prizes = player.Part(static () => new Waiting()).Prizes = new Prizes { Battle = battle, Group = group, Items = Lay(group) };
        return new DrawAction { type = type, items = prizes.Items, refreshable = group.refreshable, refreshFee = group.refreshFee, fallGroupId = fallGroupId };
    }

    /// <summary>One of the things of a group.</summary>
    internal ItemDto Any(int fallGroupId) => Lay(Tables.Find<FallGroup>(fallGroupId)!)[0];

    /// <summary>All things that lie on a table, or as many as the gold is enough for: the first is free.</summary>
    internal (List<ItemDto> Things, int Price) All(int fallGroupId, int gold)
    {
        var price = Tables.All<FallDrawPrice>().Max(static draw => draw.gold);
        var bought = Math.Min(Cards - 1, gold / price);
        return (Lay(Tables.Find<FallGroup>(fallGroupId)!)[..(1 + bought)], bought * price);
    }

    static Prizes Find(Player player, string battle) =>
        player.Part(static () => new Waiting()).Prizes is { } prizes && prizes.Battle == battle ? prizes : throw new Refusal("没有可以领取的奖励");

    DataList Draw(Player player, Prizes prizes)
    {
        if (prizes.Drawn == MostDraws)
            throw new Refusal("奖励已达上限，请退出");
        var won = Server.Dice.Pick(prizes.Items);
        Server.Module<BackpackModule>().Give(player, [won], Trace.Prize);
        prizes.Items.Remove(won);
        prizes.Drawn++;
        return new DataList { items = [won] };
    }

    /// <summary>One thing under each card, and the same under two of them at most: else there is nothing to choose.</summary>
    List<ItemDto> Lay(FallGroup group)
    {
        List<ItemDto> things = [];
        for (var tries = 0; things.Count < Cards; tries++)
        {
            var thing = Server.Dice.Pick(Tables.Find<FallItem>(Server.Dice.Pick(group.fallItemId, group.fallItemRate))!);
            if (things.Count(other => other.itemId == thing.itemId) < MostAlike || tries >= MostTries)
                things.Add(thing);
        }
        return things;
    }
}
