namespace com.zevazozadu.qv.services;

/// <summary>Shops that change their goods.</summary>
[Service]
public static partial class RandomShopService
{
    public static partial Request<RandomShopDto> shop(int shopId);
    [Deed] public static partial Request<GeneralResponse> buy(int shopId, int index, int amount, int itemId); // itemId: the row of the offer
    [Deed] public static partial Request<RandomShopDto> refreshAd(int shopId);
    public static partial Request<RandomShopDto> refreshBuff(int shopId);

    // The server offers these too; this client never asks.
    [Deed] public static partial Request<GeneralResponse> refresh(int shopId);
}
