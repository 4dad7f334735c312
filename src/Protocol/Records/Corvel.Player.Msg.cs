namespace cn.corvel.player.msg;

/// <summary>The backpack has been enlarged.</summary>
[Message(111)]
public partial class BackpackCapabillityNotify
{
    [Field(1)] public int oldCapability;
    [Field(2)] public int newCapability;
}

/// <summary>The whole backpack.</summary>
[Message(112)]
public partial class BackpackDto : GeneralResponse
{
    [Field(2)] public List<PackItemDto> dtos; // filled slots only
    [Field(3)] public int capability; // slots open now
    [Field(4)] public int maxCapability;
}

/// <summary>Somebody logged in with this account elsewhere.</summary>
[Message(113)]
public partial class DuplicateLoginNotify;

/// <summary>A slot of the backpack; mails, shops and rewards show their items with it too.</summary>
[Message(114)]
public partial class PackItemDto : GeneralResponse
{
    public const int BindType_Unbind = 0;
    public const int BindType_Bind = 1;
    public const int BindType_UseBind = 2;

    [Field(2)] public int index;
    [Field(3)] public int count;
    [Field(4)] public int itemId;
    [Field(5)] public int bindType;
    [Field(6)] public string uniqueId; // tells apart pieces of the same row
    [Field(7)] public object? extra; // an EquipmentDto for a piece of equipment
    [Field(8)] public long expireAt; // milliseconds since 1970; below 1 never
    [Field(9)] public int partType; // where a piece of equipment is worn

    [Row] public partial QVItem? item { get; set; }
}

/// <summary>Slots of the backpack that changed and slots that are empty now.</summary>
[Message(115)]
public partial class PackItemNotify
{
    [Field(1)] public int backpackId;
    [Field(2)] public List<PackItemDto> updateItems;
    [Field(3)] public List<int> deleteItems; // slot numbers
    [Field(4)] public int traceTypeId;

    [Row] public partial TraceType? traceType { get; set; }
}

[Message(117)]
public partial class ShortcutDto : GeneralResponse
{
    [Field(2)] public int key;
    [Field(3)] public int type;
    [Field(4)] public int value;
}

[Message(118)]
public partial class ShortcutList : GeneralResponse
{
    [Field(2)] public List<ShortcutDto> shortcuts;
}

[Message(116)]
public partial class ShortPackItemDto
{
    [Field(1)] public int itemIndex;
    [Field(2)] public int count;
}
