/*
 * Describes presents kept for a player and names those that lapsed, matched by their string ids.
 */
namespace com.zevazozadu.qv.modules.goods.dto;

[Message(684)]
public partial class PlayerGoodsDto
{
    /// <summary>
    /// Also the default of an int, so a status never set reads as receivable.
    /// </summary>
    public const int PlayerGoodsReceiveStatus_Receiveable = 0;
    public const int PlayerGoodsReceiveStatus_Received = 1;

    [Field(1)] public string id;
    [Field(2)] public int receiveStatus;
    [Field(3)] public List<ItemDto> items;
    [Field(4)] public long remainTime;
    [Field(5)] public int goodsId;

    [Row] public partial Goods? goods { get; set; }
}

/// <summary>Presents that nobody fetched in time.</summary>
[Message(685)]
public partial class PlayerGoodsExpiredNotify
{
    [Field(1)] public List<string> ids;
}
