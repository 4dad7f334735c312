using Game.Goods;
using Game.Model;

namespace Game.Features.Forging;

/// <summary>Tells what lies in its slot, and how many of it.</summary>
public sealed class BlendItem : Component
{
    (NoxInvGameItem? Item, int Count)? _shown;

    [FromFile] public NoxStorageSlot Slot;
    [FromFile] public Label _iconNumberLabel;

    /// <summary>May be left out.</summary>
    [FromFile] public Label? _equipmentLabel;

    protected override void OnUpdate()
    {
        var now = (Slot.gameItem, Slot.gameItem?.Count ?? 0);
        if (now == _shown)
            return;
        _shown = now;
        _iconNumberLabel.Text = now.Item2 > 1 ? Texts.Number(now.Item2) : "";
        if (!_equipmentLabel.IsAlive())
            return;
        var row = ForgeGoods.RowOf(now.gameItem);
        _equipmentLabel.Text = I18nMessagesManager.gettext(row?.name) ?? "";
        _equipmentLabel.Colour = PackItemUtils.GetColorByItemQuality(row?.quality ?? 0);
    }
}
