/*
 * Opens the shop windows and passes each request to the controller found below the opened screen.
 * Buying, selling and batch use share one prefab, and enlarging the backpack and the pet cage
 * share another, so the method called on the controller decides what the window is for. The chains
 * are null-conditional: where a screen or its controller is missing, the call ends without an
 * error.
 */
namespace Game.UI;

/// <summary>The shops, and the windows in which the player says how much he buys, sells or uses.</summary>
public static class ProxyShopModule
{
    const string NAME = "Prefabs/Module/ShopModule/ShopPrefab";
    const string NAME_BUY = "Prefabs/Module/ShopModule/BuyAndSellPrefab";
    const string NAME_EXPAND = "Prefabs/Module/ShopModule/ExpandCapabilityPrefab";
    const string NAME_SILVER = "Prefabs/Module/ShopModule/BuySilverPrefab";

    /// <summary>
    /// The depth comes from the caller here, whereas the other windows of this class open on fixed
    /// layers.
    /// </summary>
    public static void Open(int shopId, int depth) => Screens.OpenFull(NAME, depth)?.GetBelow<IShopController>()?.setShopId(shopId);

    public static void Close() => Screens.CloseFull(NAME);

    /// <summary>Buys what a cell of the mall offers.</summary>
    public static void OpenBuy(Component itemCell) => OpenBuyAndSellShop()?.BuyItem(itemCell);

    /// <summary>
    /// The argument's type picks the overload: a ShopItem comes here, while a Component goes to the
    /// one for mall cells.
    /// </summary>
    public static void OpenBuy(ShopItem item) => OpenBuyAndSellShop()?.BuyItem(item);

    /// <param name="item">The cell of a shop whose goods change.</param>
    public static void OpenBuyRandom(Component item, int shopId, int randomIndex, int remainBuyTimes) =>
        OpenBuyAndSellShop()?.BuyRandomItem(item, shopId, randomIndex, remainBuyTimes);

    public static void OpenSell(PackItemDto dto) => OpenBuyAndSellShop()?.SellItem(dto);

    /// <summary>Uses several of a stack at once.</summary>
    public static void OpenBatchUse(PackItemDto dto) => OpenBuyAndSellShop()?.OpenBatchUse(dto);

    /// <summary>Feeds several of a stack to a pet at once.</summary>
    public static void OpenBatchUseAddPetExp(PackItemDto dto, PetDto pet) => OpenBuyAndSellShop()?.OpenBatchUseAddPetExp(dto, pet);

    /// <summary>
    /// Closes the shared window whether it was opened to buy, to sell or to use a stack.
    /// </summary>
    public static void CloseBuyOrSell() => Screens.CloseFull(NAME_BUY);

    public static void OpenExpandBackpack() => OpenExpand()?.expandBackpack();

    /// <param name="expandCallBack">Called when there is more room.</param>
    public static void OpenExpandPetCage(int defaultCount, string tips, Action? expandCallBack) =>
        OpenExpand()?.expandPetCage(defaultCount, tips, expandCallBack);

    /// <summary>
    /// Serves both the backpack and the pet cage, which open the same prefab.
    /// </summary>
    public static void CloseExpand() => Screens.CloseFull(NAME_EXPAND);

    public static void OpenBuySilver(int silver) =>
        Screens.OpenFull(NAME_SILVER, LayerManager.Layer_SubModule)?.GetBelow<IBuySilverController>()?.BuySilver(silver);

    public static void CloseBuySilver() => Screens.CloseFull(NAME_SILVER);

    /// <summary>
    /// Returns the controller of a window that is already open but has no purpose yet; the caller's
    /// next call gives it one. Null means that the screen did not open or holds no such controller,
    /// and the callers then do nothing.
    /// </summary>
    static IBuyAndSellController? OpenBuyAndSellShop() =>
        Screens.OpenFull(NAME_BUY, LayerManager.Layer_FadeInOut)?.GetBelow<IBuyAndSellController>();

    /// <summary>
    /// Follows the same pattern as OpenBuyAndSellShop, but on Layer_SubModule.
    /// </summary>
    static IExpandCapabilityController? OpenExpand() =>
        Screens.OpenFull(NAME_EXPAND, LayerManager.Layer_SubModule)?.GetBelow<IExpandCapabilityController>();
}

interface IShopController
{
    void setShopId(int shopId);
}

interface IBuyAndSellController
{
    void BuyItem(Component itemCell);

    void BuyItem(ShopItem item);

    void BuyRandomItem(Component item, int shopId, int randomIndex, int remainBuyTimes);

    void SellItem(PackItemDto dto);

    void OpenBatchUse(PackItemDto dto);

    void OpenBatchUseAddPetExp(PackItemDto dto, PetDto pet);
}

interface IExpandCapabilityController
{
    void expandBackpack();

    void expandPetCage(int defaultCount, string tips, Action? expandCallBack);
}

interface IBuySilverController
{
    void BuySilver(int silver);
}
