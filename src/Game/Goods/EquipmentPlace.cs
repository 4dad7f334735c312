using Game.Model;

namespace Game.Goods;

/// <summary>Where a pet wears a piece of equipment. Some places are locked until it has grown.</summary>
public sealed class EquipmentPlace : Component
{
    ItemCell? _item;

    [FromFile] public SceneObject Cell;
    [FromFile] public SceneObject Lock;
    [FromFile] public Label LvLbl;

    public bool IsLocked { get; private set; }

    /// <summary>Shows what is worn here, if anything.</summary>
    public void Show(PackItemDto? item, Action<PackItemDto?> whenClicked)
    {
        if (!_item.IsAlive())
            _item = ItemCell.Make(Cell);
        _item?.Node.Active = item is not null;
        if (item is not null)
            _item?.setData(item, stack => whenClicked(stack));
    }

    /// <summary>A locked place says which level it waits for.</summary>
    public void SetLocked(bool isLocked, int part)
    {
        LvLbl.Node.Active = Lock.Active = IsLocked = isLocked;
        LvLbl.Text = $"Lv {PetExperience.GetPetNeedGradeByEquipmentPart(part)}";
    }
}
