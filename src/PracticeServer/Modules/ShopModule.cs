/*
 * Sells goods for the currency each is priced in and mall offers for gold, and turns gold bricks
 * into silver. Goods and offers both end in the private Sell, which checks the amount and hands
 * item and price to Purse.Trade. A mall offer can be limited per player, by a stock that all
 * players share, and by days since the opening. Offer works out what is left, for the list as well
 * as for purchase, which raises the counts only after the sale.
 */
namespace PracticeServer.Modules;

/// <summary>The shops whose goods stay the same, and the mall.</summary>
sealed class ShopModule : Module
{
    const int MostAtOnce = 999;
    const int Day = 24 * 60 * 60;

    /// <summary>Of an offer that never runs out.</summary>
    const int Endless = -1;

    /// <summary>
    /// Amounts sold by mall offer id, over all players; only offers with a countLimit are entered.
    /// </summary>
    [Kept] readonly Dictionary<int, int> _sold = [];
    [Kept] DateTimeOffset _opened;

    protected internal override void Start() => _opened = Server.Since(_opened);

    public void buy(Player player, int shopItemId, int amount)
    {
        // A RandomShopItem is refused here even when it is on sale; the public Sell makes no such
        // check.
        if (Tables.Find<ShopItem>(shopItemId) is not { sell: true } goods || goods is RandomShopItem)
            throw new Refusal("商店里没有这件物品");
        Sell(player, goods, amount);
    }

    public PlayerBuyMallItemListDto allBuyMallItem(Player player) =>
        new PlayerBuyMallItemListDto { items = [.. Tables.All<MallItem>().Where(offer => offer.sell).Select(offer => Offer(player, offer))] };

    public void purchase(Player player, int mallItemId, int amount)
    {
        if (Tables.Find<MallItem>(mallItemId) is not { sell: true } offer)
            throw new Refusal("商城里没有这件物品");
        var state = Offer(player, offer);
        // Zero seconds also stands for an offer without a time limit, so it means expired only
        // where openServerSaleDays is above 0.
        if (state.residueSaleSeconds == 0 && offer.openServerSaleDays > 0)
            throw new Refusal("商城里没有这件物品");
        if (player.Record.vip!.vipId < offer.vipId)
            throw new Refusal("VIP等级不足");
        Server.Module<DressModule>().CheckFit(player, offer.itemId);
        if (offer.eachCount > 0 && state.mallItemCount + amount > offer.eachCount)
            throw new Refusal("超过了限购数量");
        // Endless is -1, less than any valid amount, so it has to be ruled out first.
        if (state.serverResidue != Endless && state.serverResidue < amount)
            throw new Refusal("剩余数量不足");
        Sell(player, offer.itemId, QVVirtualItem.VirtualItemEnum_GOLD, offer.gold, amount);
        // A refusal in Sell, such as for an amount of 0, leaves both counts as they were.
        Bought(player)[offer.id] = state.mallItemCount + amount;
        if (state.serverResidue == Endless)
            return;
        _sold[offer.id] = _sold.GetValueOrDefault(offer.id) + amount;
        Server.Push(new MallItemUpdateNotify { mallItemId = offer.id, residueNum = state.serverResidue - amount });
    }

    /// <summary>Gold bricks are bought and sold again at once.</summary>
    public void buyAndSold(Player player, int amount)
    {
        var brick = Tables.Find<RealItem>(Tables.Setting(QVStaticConfigs.PROPS_JINGZHUAN_ID))!;
        CheckAmount(amount);
        // The cast comes before the product: 999 bricks at 3000000 make 2997000000, more than an
        // int holds.
        Purse.Pay(Server, player, QVVirtualItem.VirtualItemEnum_GOLD, (long)brick.buyPrice * amount, Trace.Shop);
        Server.Module<PlayerModule>().Gain(player, QVVirtualItem.VirtualItemEnum_SLIVER, (long)brick.salePrice * amount, Trace.Sale);
    }

    public void Sell(Player player, ShopItem goods, int amount)
    {
        if (player.Record.stairId < goods.stairId)
            throw new Refusal("云阶不足");
        // The first price above 0 in this order decides; without one it is silver, even at 0.
        var (currency, price) = goods switch
        {
            { copper: > 0 } => (QVVirtualItem.VirtualItemEnum_COPPER, goods.copper),
            { guildContribution: > 0 } => (QVVirtualItem.VirtualItemEnum_GUILD_CONTRIBUTION, goods.guildContribution),
            { letter: > 0 } => (QVVirtualItem.VirtualItemEnum_LETTER, goods.letter),
            _ => (QVVirtualItem.VirtualItemEnum_SLIVER, goods.silver),
        };
        Sell(player, goods.itemId, currency, price, amount);
    }

    void Sell(Player player, int itemId, int currency, int price, int amount)
    {
        CheckAmount(amount);
        Purse.Trade(Server, player, [new() { itemId = itemId, itemCount = amount }], Trace.Shop, (currency, (long)price * amount));
    }

    static void CheckAmount(int amount)
    {
        if (amount is < 1 or > MostAtOnce)
            throw new Refusal("数量错误");
    }

    /// <summary>
    /// With 3 sale days, 259200 seconds are left at the opening and 0 once they have passed. With a
    /// countLimit of 100 and 97 sold, 3 remain.
    /// </summary>
    PlayerBuyMallItemDto Offer(Player player, MallItem offer) => new()
    {
        mallItemId = offer.id,
        mallItemCount = Bought(player).GetValueOrDefault(offer.id),
        serverResidue = offer.countLimit > 0 ? offer.countLimit - _sold.GetValueOrDefault(offer.id) : Endless,
        residueSaleSeconds = offer.openServerSaleDays > 0
            ? Math.Max(0, offer.openServerSaleDays * Day - (long)(Server.Time.GetUtcNow() - Server.Since(_opened)).TotalSeconds)
            : 0,
    };

    static Dictionary<int, int> Bought(Player player) => player.Part(() => new Purchases()).ByOffer;

    sealed class Purchases
    {
        public readonly Dictionary<int, int> ByOffer = [];
    }
}
