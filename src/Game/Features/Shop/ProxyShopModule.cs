using Game.Model;
using Game.UI;

namespace Game.Features.Shop;

/// <summary>The shops, and the windows in which the player says how much he buys, sells or uses.</summary>
public static class ProxyShopModule
{
    static readonly Screen<ShopController> Shop = new("Prefabs/Module/ShopModule/ShopPrefab");
    static readonly Screen<BuyAndSellController> BuyAndSell = new("Prefabs/Module/ShopModule/BuyAndSellPrefab");
    static readonly Screen<ExpandCapabilityController> Expand = new("Prefabs/Module/ShopModule/ExpandCapabilityPrefab");
    static readonly Screen<BuySilverController> Silver = new("Prefabs/Module/ShopModule/BuySilverPrefab");

    public static void Open(int shopId, int depth) => Shop.OpenFull(depth)?.setShopId(shopId);

    public static void Close() => Shop.Close();

    /// <summary>Buys what a cell of the mall offers.</summary>
    public static void OpenBuy(MallItemCell itemCell) => OpenBuyAndSellShop()?.BuyItem(itemCell);

    public static void OpenBuy(ShopItem item) => OpenBuyAndSellShop()?.BuyItem(item);

    /// <param name="item">The cell of a shop whose goods change.</param>
    public static void OpenBuyRandom(ShopItemCell item, int shopId, int randomIndex, int remainBuyTimes) =>
        OpenBuyAndSellShop()?.BuyRandomItem(item, shopId, randomIndex, remainBuyTimes);

    public static void OpenSell(PackItemDto dto) => OpenBuyAndSellShop()?.SellItem(dto);

    /// <summary>Uses several of a stack at once.</summary>
    /// <param name="use">Gets how many.</param>
    /// <param name="most">How many do any good; all that can be used when left out.</param>
    public static void OpenBatchUse(PackItemDto dto, Action<int> use, int most = int.MaxValue) => OpenBuyAndSellShop()?.OpenBatchUse(dto, use, most);

    public static void CloseBuyOrSell() => BuyAndSell.Close();

    public static void OpenExpandBackpack() => Expand.OpenFull(LayerManager.Layer_SubModule)?.expandBackpack();

    /// <param name="expandCallBack">Called when there is more room.</param>
    /// <param name="price">Of the pets that it is for. Nobody is sold room who couldn't pay them any more, or who lacks more than there is.</param>
    public static void OpenExpandPetCage(int defaultCount, string tips, Action? expandCallBack, int price = 0)
    {
        var room = RoomForSale.PetCage;
        if (price > 0 && (room.Capacity + defaultCount > room.MaxCapacity || PlayerModel.Instance.GetWealth().gold < price + room.PriceOf(room.Capacity, defaultCount)))
            TipManager.AddRedTip(I18nMessagesManager.gettext("妖笼已满"));
        else
            Expand.OpenFull(LayerManager.Layer_SubModule)?.expandPetCage(defaultCount, tips, expandCallBack);
    }

    public static void CloseExpand() => Expand.Close();

    /// <param name="leave">Closes the screen that needs the silver, when the player goes to buy gold first.</param>
    public static void OpenBuySilver(int silver, Action? leave = null) => Silver.OpenFull(LayerManager.Layer_SubModule)?.BuySilver(silver, leave);

    public static void CloseBuySilver() => Silver.Close();

    static BuyAndSellController? OpenBuyAndSellShop() => BuyAndSell.OpenFull(LayerManager.Layer_FadeInOut);
}
