namespace Game.Goods;

/// <summary>Describes an item in a label, line by line.</summary>
public sealed class ItemTipManager
{
    const int TreasureMap = 31;

    readonly EquipmentTipGroup _equipmentTip = new();
    readonly GemTipGroup _gemTip = new();
    readonly OtherTipGroup _otherTip = new();
    readonly TreasureTipGroup _treasureTip = new();
    readonly DressTipGroup _dressTipGroup = new();

    public static ItemTipManager Instance => Lifetime.Get<ItemTipManager>();

    /// <param name="pet">Wears the equipment, or would.</param>
    /// <param name="needToShowRaritys">Tells all about equipment: also its gems, its set and what it is worth.</param>
    public void showItem(PackItemDto? itemDto, Label label, PetDto? pet = null, bool needToShowRaritys = true)
    {
        if (itemDto?.item is { } item)
            GroupOf(item).show(itemDto, item, label, pet, needToShowRaritys);
    }

    ItemBaseTipGroup GroupOf(QVItem item) => item.itemType switch
    {
        QVItem.ItemType_Equipment => _equipmentTip,
        QVItem.ItemType_Props when item is Props { logicId: TreasureMap } => _treasureTip,
        QVItem.ItemType_Gem => _gemTip,
        QVItem.ItemType_Dress => _dressTipGroup,
        _ => _otherTip,
    };
}
