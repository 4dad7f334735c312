namespace com.zevazozadu.qv.services;

/// <summary>Shops that change their goods.</summary>
[Service]
public static partial class RandomShopService
{
    public static partial GeneralRequest shop(int shopId);
    public static partial GeneralRequest buy(int shopId, int index, int amount, int itemId); // itemId: the row of the offer
    public static partial GeneralRequest refreshAd(int shopId);
    public static partial GeneralRequest refreshBuff(int shopId);

    // The server offers these too; this client never asks.
    public static partial GeneralRequest refresh(int shopId);
}
