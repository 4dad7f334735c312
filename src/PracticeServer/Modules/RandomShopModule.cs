/*
 * Keeps a stall for each player and shop, filled with a random choice of the shop's sellable rows.
 * Looking into the shop changes the goods only once their time has run out, while a refresh
 * changes them at once; both go through LayOut, which also sets the next deadline. Buying works on
 * the goods as they lie, without looking at the deadline.
 */
namespace PracticeServer.Modules;

/// <summary>Shops that lay out other goods from time to time, for each player his own.</summary>
sealed class RandomShopModule : Module
{
    public RandomShopDto shop(Player player, int shopId)
    {
        var stall = Stall(player, shopId);
        if (Wait(stall) == TimeSpan.Zero)
            LayOut(stall);
        return Answer(stall);
    }

    public RandomShopDto refreshAd(Player player, int shopId) => refreshBuff(player, shopId);

    public RandomShopDto refreshBuff(Player player, int shopId)
    {
        var stall = Stall(player, shopId);
        LayOut(stall);
        return Answer(stall);
    }

    /// <param name="index">The place in the offer.</param>
    /// <param name="itemId">The row that must still be there.</param>
    public void buy(Player player, int shopId, int index, int amount, int itemId)
    {
        var goods = Stall(player, shopId).Goods;
        // The index alone isn't enough: after a new layout the same place can hold another row, so
        // the id must match too.
        if (index < 0 || index >= goods.Count || goods[index].shopItemId != itemId)
            throw new Refusal("货物已经更换了");
        if (goods[index].remainBuyTimes < amount)
            throw new Refusal("该物品已经卖完");
        // Sell goes first, so that if it throws, the stock isn't lowered.
        Server.Module<ShopModule>().Sell(player, Tables.Find<RandomShopItem>(itemId)!, amount);
        goods[index].remainBuyTimes -= amount;
    }

    Stall Stall(Player player, int shopId)
    {
        if (Tables.Find<Shop>(shopId) is not { itemCountLimit: > 0 })
            throw new Refusal("这家商店没有开张");
        var stalls = player.Part(static () => new Stalls()).ByShop;
        // A new stall has no goods and the earliest possible date in Until, so its time is already
        // up when shop first looks.
        return stalls.TryGetValue(shopId, out var known) ? known : stalls[shopId] = new Stall { ShopId = shopId };
    }

    /// <summary>
    /// Drops goods whose table row is gone, since buy looks the row up and relies on finding it.
    /// </summary>
    protected internal override void Restored(Player player)
    {
        if (player.Known<Stalls>() is { } stalls)
            foreach (var stall in stalls.ByShop.Values)
                stall.Goods.RemoveAll(goods => Tables.Find<RandomShopItem>(goods.shopItemId) is null);
    }

    void LayOut(Stall stall)
    {
        var shop = Tables.Find<Shop>(stall.ShopId)!;
        var rows = Tables.All<RandomShopItem>().Where(row => row.shopId == shop.id && row.sell).ToArray();
        Server.Dice.Shuffle(rows);
        // The rows are shuffled, so taking the first ones is a random draw without duplicates;
        // with 4 rows and a limit of 6, all 4 are laid out. Each starts with its full stock again.
        stall.Goods = [.. rows.Take(shop.itemCountLimit).Select(row => new RandomShopItemDto { shopItemId = row.id, remainBuyTimes = row.maxBuyTimes })];
        stall.Until = Server.Time.GetUtcNow().AddSeconds(shop.refreshPeriod);
    }

    /// <summary>Until he lays out other goods.</summary>
    TimeSpan Wait(Stall stall) => Server.TimeTo(stall.Until, TimeSpan.FromSeconds(Tables.Find<Shop>(stall.ShopId)!.refreshPeriod));

    RandomShopDto Answer(Stall stall) => new()
    {
        shopId = stall.ShopId,
        refreshRemainTime = GameServer.Seconds(Wait(stall)),
        items = stall.Goods,
    };
}

sealed class Stalls
{
    public readonly Dictionary<int, Stall> ByShop = [];
}

/// <summary>What a player finds in one of those shops, and until when.</summary>
sealed class Stall
{
    public required int ShopId;

    public List<RandomShopItemDto> Goods = [];

    public DateTimeOffset Until;
}
