using System.Numerics;
using Game.UI;

namespace Game.Goods;

/// <summary>Things that can be won, side by side. A touch tells what one of them is, another touch takes the words away.</summary>
public sealed class RewardStrip : Component
{
    CellList<ShowItemPrefabController>? _cells;

    [FromFile] public Grid Cells;
    [FromFile] public ShowItemTipController Tip;

    /// <summary>From the touched thing.</summary>
    [FromFile] public Vector2 tipOffset;

    public void Show(ItemConfig? config) =>
        Show(config is null ? [] : config.itemId.Zip(config.itemCount));

    /// <param name="things">By their ids, with their counts; 0 for those that are not counted.</param>
    public void Show(IEnumerable<(int Item, int Count)> things)
    {
        HideTip();
        _cells ??= new(Cells, "Prefabs/Module/ShowItemPanel/ShowItemPrefab");
        _cells.Fill(things.Where(static thing => DataCache.getDtoByCls<GeneralItem>(thing.Item) is not null),
            (cell, thing) => cell.SetData(thing.Item, thing.Count, ShowTip, HideTip));
    }

    public void HideTip() => Tip.SetSelect(false);

    void ShowTip(ShowItemPrefabController cell)
    {
        var isKnown = Tip.Node.Active && Tip.Shown == cell;
        Tip.SetSelect(!isKnown);
        if (isKnown)
            InterfaceInput.Current.Selected = null;
        if (isKnown || cell.generalItem is not { } item)
            return;
        Tip.Shown = cell;
        Tip.Node.LocalPosition = cell.Node.LocalPosition with { Z = Tip.Node.LocalPosition.Z } + new Vector3(tipOffset, 0);
        Tip.SetData(item);
    }
}
