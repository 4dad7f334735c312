/*
 * Shows one piece of equipment as a cell: icon, quality frame, type mark and stars. Its owner sets
 * the piece and then calls UpdateView, as setting alone redraws nothing. A check box on the same
 * node, if there is one, resizes the icon and passes each change on to the owner's delegate.
 */
using System.Numerics;
using Game.Goods;
using Game.UI;

namespace Game.Features.Forging;

/// <summary>A piece of equipment to choose.</summary>
public sealed class EquipmentItem : Component
{
    const float IconSize = 141, ChosenIconSize = 137;

    [FromFile] public Sprite _iconSprite;
    [FromFile] public Sprite _frameSprite;
    [FromFile] public Sprite _equipmentTypeSprite;
    [FromFile] public Label _starLabel;
    [FromFile] public Sprite StarGround;

    public delegate void OnEquipmentItemStateChanged(bool state, EquipmentItem selfItem);

    /// <summary>Called when the player chooses the piece or lets go of it.</summary>
    public OnEquipmentItemStateChanged? onEquipmentItemStateChanged;

    public ForgedPiece piece { get; set; }

    public EquipmentDto? equipmentDto => piece.Equipment;

    public void UpdateView()
    {
        // Hides by alpha, so the node stays active and the cell can still be clicked or filled
        // later.
        if (equipmentDto is null)
        {
            _iconSprite.Alpha = _frameSprite.Alpha = _equipmentTypeSprite.Alpha = _starLabel.Alpha = StarGround.Alpha = 0;
            return;
        }
        // A piece whose row is not found leaves the cell as it was drawn before.
        if (equipmentDto.equipment is not { } row)
            return;
        _iconSprite.Alpha = _frameSprite.Alpha = 1;
        _iconSprite.Node.GetOrAdd<IconAtlasSprite>().UpdateIcon(row.icon);
        _frameSprite.SpriteName = AppUtils.GetIconQualityName(row.quality);
        // Types other than 0 and 1 have no mark; the sprite name set below is then invisible.
        _equipmentTypeSprite.Alpha = row.type is 0 or 1 ? 1 : 0;
        _equipmentTypeSprite.SpriteName = row.type == 1 ? "ItemMagic" : "ItemPhy";
        var star = equipmentDto.equipmentExtraDto?.starId ?? 0;
        // Three stars show "+3"; with none the "+0" is written but hidden.
        _starLabel.Alpha = StarGround.Alpha = star > 0 ? 1 : 0;
        _starLabel.Text = $"+{star}";
    }

    protected override void OnCreated()
    {
        if (Node.Get<CheckBox>() is { } box)
            box.Changed += OnStateChangeFromCheckbox;
    }

    void OnStateChangeFromCheckbox(bool state)
    {
        var size = state ? ChosenIconSize : IconSize;
        _iconSprite.Size = new Vector2(size, size);
        onEquipmentItemStateChanged?.Invoke(state, this);
    }
}
