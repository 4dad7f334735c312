namespace com.zevazozadu.qv.services;

/// <summary>Presents that wait for their hour.</summary>
[Service]
public static partial class GoodsService
{
    public static partial Request<DataList> enter(); // items: PlayerGoodsDto
    [Deed] public static partial Request<GeneralResponse> receive(string playerGoodsId);
}
