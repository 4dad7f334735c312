namespace com.zevazozadu.qv.services;

/// <summary>Shops with fixed goods, and the mall.</summary>
[Service]
public static partial class ShopService
{
    [Deed] public static partial Request<PlayerBuyMallItemListDto> allBuyMallItem();
    [Deed] public static partial Request<GeneralResponse> buy(int shopItemId, int amount); // from a shop
    [Deed] public static partial Request<GeneralResponse> purchase(int mallItemId, int amount); // from the mall
    [Deed] public static partial Request<GeneralResponse> buyAndSold(int amount); // silver for gold
}
