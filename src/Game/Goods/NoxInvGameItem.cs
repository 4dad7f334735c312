namespace Game.Goods;

/// <summary>What lies in a slot or is being moved: an item and how many of it.</summary>
public sealed class NoxInvGameItem
{
    /// <summary>The screen's own record behind it, such as the stack of the backpack.</summary>
    public object? Data { get; set; }

    /// <summary>The kind of slot that it fits; -1 fits all.</summary>
    public int ItemType { get; set; } = -1;

    public int Count { get; set; }

    public int Quality { get; set; }

    public Atlas? IconAltas { get; set; }

    public string IconName { get; set; } = "";

    /// <summary>Once: a slot that refuses it takes it off the cursor.</summary>
    public bool CancelEmbed { get; set; }
}

/// <summary>A slot's identity, and what lies in it.</summary>
public sealed class NoxInvSlotItem
{
    /// <summary>The kind of item that the slot takes; -1 takes all.</summary>
    public int SlotType { get; set; }

    /// <summary>Told with everything that happens to the slot.</summary>
    public int ID { get; set; }

    public NoxInvGameItem? SelfItem { get; set; }
}
