namespace com.zevazozadu.qv.modules.goods.data;

/// <summary>A kind of present that waits for its hour.</summary>
[Message(687)]
public partial class Goods
{
    public const int GoodsType_Unknown = 0;
    public const int GoodsType_OnlineReceiveOnSomeTime = 1;

    [Field(1)] public int id;
    [Field(2)] public string description;
}
