namespace com.zevazozadu.qv.services;

/// <summary>The covered rewards after a battle.</summary>
[Service]
public static partial class DrawService
{
    [Deed] public static partial Request<DataList> receiveAd(string id); // the battle; items: ItemDto
    public static partial Request<GeneralResponse> getHasBuffSkip(); // answers a BuffDto
    [Deed] public static partial Request<DataList> receiveBuff(string id); // the battle; items: ItemDto
    [Deed] public static partial Request<DataList> refresh(string id); // the battle; items: ItemDto

    // The server offers these too; this client never asks.
    [Deed] public static partial Request<GeneralResponse> receive(string id);
    [Deed] public static partial Request<GeneralResponse> drop(string id, int position);
}
