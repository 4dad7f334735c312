namespace com.zevazozadu.qv.services;

/// <summary>Presents that wait for their hour.</summary>
[Service]
public static partial class GoodsService
{
    public static partial GeneralRequest enter();
    public static partial GeneralRequest receive(string playerGoodsId);
}
