namespace com.zevazozadu.qv.services;

/// <summary>Shops with fixed goods, and the mall.</summary>
[Service]
public static partial class ShopService
{
    public static partial Request<PlayerBuyMallItemListDto> allBuyMallItem();
    public static partial Request<GeneralResponse> buy(int shopItemId, int amount); // from a shop
    public static partial Request<GeneralResponse> purchase(int mallItemId, int amount); // from the mall
    public static partial Request<GeneralResponse> buyAndSold(int amount); // silver for gold
}
