namespace PracticeServer.Modules;

/// <summary>The blessed land: places with treasure, searched one after the other while it is open.</summary>
sealed class FairylandModule : Module
{
    static readonly TimeSpan Open = TimeSpan.FromHours(30);

    sealed class Hunt
    {
        public int Place = 1;
        public DateTimeOffset End;
    }

    public FairylandDto enter(Player player)
    {
        var hunt = Of(player);
        var left = (long)(hunt.End - Server.Time.GetUtcNow()).TotalMilliseconds;
        return left > 0 && Tables.Find<Fairyland>(hunt.Place) is not null ? new FairylandDto { id = hunt.Place, remainTimes = left } : new FairylandDto();
    }

    public void fairyland(Player player)
    {
        var hunt = Of(player);
        if (hunt.End <= Server.Time.GetUtcNow() || Tables.Find<Fairyland>(hunt.Place) is not { } place)
            throw new Refusal("洞天福地已经关闭");
        List<ItemDto> found = [new() { itemId = QVVirtualItem.VirtualItemEnum_GOLD, itemCount = Server.Dice.Next(place.minGold, place.maxGold + 1) }];
        if (Server.Dice.Happens(place.itemRate) && Tables.Find<FallItem>(place.fallItemId) is { } finds)
            found.Add(new() { itemId = finds.itemId[^1], itemCount = finds.itemCount[^1] });
        Purse.Trade(Server, player, found, Trace.Present, (QVVirtualItem.VirtualItemEnum_GOLD, place.gold));
        hunt.Place++;
    }

    Hunt Of(Player player) => player.Part(() => new Hunt { End = Server.Time.GetUtcNow() + Open });
}
