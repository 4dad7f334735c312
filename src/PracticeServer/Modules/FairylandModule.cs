namespace PracticeServer.Modules;

/// <summary>The blessed land: places with treasure, one search a day. After the last place the first one comes again.</summary>
sealed class FairylandModule : Module
{
    sealed class Hunt
    {
        /// <summary>Which search comes next, of all that there will ever be.</summary>
        public int Place = 1;

        /// <summary>The day of the last one.</summary>
        public DateOnly Day;
    }

    List<Fairyland> Places => [.. Tables.All<Fairyland>()];

    /// <summary>It is open to everybody until the day ends: clients show it from its level on, and don't ask again when that comes.</summary>
    public FairylandDto enter(Player player)
    {
        var (hunt, left) = (HuntOf(player), TimeSpan.FromDays(1) - Server.Time.GetLocalNow().TimeOfDay);
        return new FairylandDto { id = GameServer.IsNewDay(Today, hunt.Day) ? PlaceOf(hunt).id : 0, remainTimes = (long)Math.Ceiling(left.TotalMilliseconds) };
    }

    public void fairyland(Player player)
    {
        var (hunt, opens) = (HuntOf(player), Tables.Find<FunctionOpen>(Known.FunctionOpen.Fairyland)!.grade);
        if (player.Record.grade < opens)
            throw new Refusal($"需要达到等级{opens}");
        if (!GameServer.IsNewDay(Today, hunt.Day))
            throw new Refusal("今天已经去过洞天福地了，明天再来");
        var place = PlaceOf(hunt);
        // Who comes back to a place finds as much gold there as the search costs. Only the first time it is more.
        var gold = hunt.Place <= Places.Count ? Server.Dice.Next(place.minGold, place.maxGold + 1) : place.gold;
        List<ItemDto> found = [new() { itemId = QVVirtualItem.VirtualItemEnum_GOLD, itemCount = gold }];
        if (Server.Dice.Happens(place.itemRate) && Tables.Find<FallItem>(place.fallItemId) is { } finds)
            found.Add(new() { itemId = finds.itemId[^1], itemCount = finds.itemCount[^1] });
        Purse.Trade(Server, player, found, Trace.Present, (QVVirtualItem.VirtualItemEnum_GOLD, place.gold));
        (hunt.Place, hunt.Day) = (hunt.Place + 1, Today);
    }

    Fairyland PlaceOf(Hunt hunt) => Places[(hunt.Place - 1) % Places.Count];

    static Hunt HuntOf(Player player) => player.Part(static () => new Hunt());
}
