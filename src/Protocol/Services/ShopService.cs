namespace com.zevazozadu.qv.services;

/// <summary>Shops with fixed goods, and the mall.</summary>
[Service]
public static partial class ShopService
{
    public static partial GeneralRequest allBuyMallItem();
    public static partial GeneralRequest buy(int shopItemId, int amount); // from a shop
    public static partial GeneralRequest purchase(int mallItemId, int amount); // from the mall
    public static partial GeneralRequest buyAndSold(int amount); // silver for gold
}
