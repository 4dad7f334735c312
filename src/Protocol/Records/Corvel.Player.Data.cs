namespace cn.corvel.player.data;

/// <summary>A row of the one table that holds every item and every currency.</summary>
[Message(108)]
public partial class GeneralItem
{
    [Field(1)] public int id;
    [Field(2)] public string name;
    [Field(3)] public string icon;
    [Field(4)] public string description;
    [Field(5)] public bool ignoreCapacity; // takes no room in the backpack
}

/// <summary>An item that lies in a slot of the backpack.</summary>
[Message(109)]
public partial class RealItem : GeneralItem
{
    public const int BindType_Unbind = 0;
    public const int BindType_Bind = 1;
    public const int BindType_UseBind = 2;

    [Field(2)] public int itemType;
    [Field(3)] public int maxOverlay; // how many fit into a slot
    [Field(4)] public int bindType;
    [Field(5)] public int buyPrice;
    [Field(6)] public int salePrice;
    [Field(7)] public int applyTime; // minutes until it expires
}

/// <summary>A currency or a counter: it is counted, not carried.</summary>
[Message(110)]
public partial class VirtualItem : GeneralItem;
