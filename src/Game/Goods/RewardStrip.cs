using Game.UI;

namespace Game.Goods;

/// <summary>Things that can be won, side by side. A touch tells what one of them is, another touch takes the words away.</summary>
public sealed class RewardStrip : Component
{
    CellList<ShowItemPrefabController>? _cells;
    List<(int Item, int Count)> _things = [];

    [FromFile] public Grid Cells;
    [FromFile] public ShowItemTipController Tip;

    public void Show(ItemConfig? config) =>
        Show(config is null ? [] : config.itemId.Zip(config.itemCount));

    /// <param name="things">By their ids, with their counts; 0 for those that are not counted.</param>
    public void Show(IEnumerable<(int Item, int Count)> things)
    {
        List<(int Item, int Count)> known = [.. things.Where(static thing => DataCache.getDtoByCls<GeneralItem>(thing.Item) is not null)];
        // News may come while he reads about one of them. With a click he has turned to something else.
        if (InterfaceInput.Current.Clicked is null && known.SequenceEqual(_things))
            return;
        _things = known;
        HideTip();
        _cells ??= new(Cells, "Prefabs/Module/ShowItemPanel/ShowItemPrefab");
        _cells.Fill(known, (cell, thing) => cell.SetData(thing.Item, thing.Count, ShowTip, HideTip));
    }

    public void HideTip() => Tip.SetSelect(false);

    void ShowTip(ShowItemPrefabController cell)
    {
        if (Tip.Thing == cell.Node || cell.generalItem is not { } item)
        {
            HideTip();
            return;
        }
        Tip.SetData(item);
        Tip.StandBeside(cell.Node);
    }
}
