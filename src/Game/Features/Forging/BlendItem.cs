/*
 * Compares the slot's content with what was last shown on each update, and rewrites the labels
 * only when something differs.
 */
using Game.Goods;
using Game.Model;

namespace Game.Features.Forging;

/// <summary>Tells what lies in its slot, and how many of it.</summary>
public sealed class BlendItem : Component
{
    (NoxInvGameItem? Item, int Count, int Stars)? _shown;

    [FromFile] public NoxStorageSlot Slot;
    [FromFile] public Label _iconNumberLabel;

    /// <summary>May be left out.</summary>
    [FromFile] public Label? _equipmentLabel;

    protected override void OnUpdate()
    {
        (NoxInvGameItem? Item, int Count, int Stars) now = (Slot.gameItem, Slot.gameItem?.Count ?? 0, ForgeGoods.StarsOf(Slot.gameItem?.Data as PackItemDto));
        // Count and stars are compared too, as they can change while the item stays the same.
        // Nothing has been shown at first, so even an empty slot is written once.
        if (now == _shown)
            return;
        _shown = now;
        _iconNumberLabel.Text = now.Count > 1 ? Texts.Number(now.Count) : "";
        if (!_equipmentLabel.IsAlive())
            return;
        var row = ForgeGoods.RowOf(now.Item);
        _equipmentLabel.Text = ForgeGoods.NameOf(row, now.Stars);
        _equipmentLabel.Colour = PackItemUtils.GetColorByItemQuality(row?.quality ?? 0);
    }
}
