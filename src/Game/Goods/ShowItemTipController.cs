using System.Globalization;
using System.Numerics;
using Game.Model;

namespace Game.Goods;

/// <summary>A small sheet beside rewards that tells what the one is that was touched.</summary>
public sealed class ShowItemTipController : Component
{
    const float Gap = 8;

    [FromFile] public Label contentLbl;

    /// <summary>The item that is described, when it is one that can be carried.</summary>
    public QVItem? qvItem { get; private set; }

    /// <summary>Beside which it stands; null while it is hidden.</summary>
    public SceneObject? Thing { get; private set; }

    public void SetData(GeneralItem item)
    {
        qvItem = item as QVItem;
        if (qvItem is null)
            contentLbl.Text = $"{I18nMessagesManager.gettext(item.name)}\n{I18nMessagesManager.gettext(item.description)}";
        else
            ItemTipManager.Instance.showItem(PackItemUtils.getPackitemDto(qvItem), contentLbl, needToShowRaritys: false);
    }

    /// <summary>All that belongs to a reward, a line each.</summary>
    public void SetData(ItemConfig? config)
    {
        if (config is null)
            return;
        List<string> lines = [];
        for (var i = 0; i < Math.Min(config.itemId.Count, config.itemCount.Count); i++)
            if (DataCache.getDtoByCls<GeneralItem>(config.itemId[i]) is { } item)
            {
                var colour = item is QVItem { quality: var quality } ? $"[{PackItemUtils.GetColorByItemQualityToString(quality)}]" : "";
                lines.Add($"{colour}{I18nMessagesManager.gettext(item.name)}{I18nMessagesManager.gettext(" x ", "times")}{config.itemCount[i].ToString(CultureInfo.InvariantCulture)}[-]");
            }
        contentLbl.Text = string.Join('\n', lines);
    }

    /// <summary>Shows it above the thing or, where there is more room, below it, and never beyond the screen.</summary>
    public void StandBeside(SceneObject thing)
    {
        (Thing, Node.Active) = (thing, true);
        // The sheet has yet to fit the text.
        Node.GetBelow<Pin>()?.Place();
        if (Node is not { Parent: { } space } || space.InterfaceCamera()?.PixelRect is not { } screen)
            return;
        var (sheet, place) = (Node.BoundsOfWidgets(space), thing.BoundsOfWidgets(space));
        var (low, high) = (space.FromScreen(new(screen.X, screen.Y)), space.FromScreen(new(screen.X + screen.Width, screen.Y + screen.Height)));
        var corner = new Vector2(
            place.Centre.X - sheet.Size.X / 2,
            high.Y - place.Max.Y < place.Min.Y - low.Y ? place.Min.Y - Gap - sheet.Size.Y : place.Max.Y + Gap);
        corner = Vector2.Max(low, Vector2.Min(corner, high - new Vector2(sheet.Size.X, sheet.Size.Y)));
        Node.LocalPosition += new Vector3(corner.X - sheet.Min.X, corner.Y - sheet.Min.Y, 0);
    }

    /// <summary>When it goes, what it told about is chosen no longer.</summary>
    public void SetSelect(bool b)
    {
        Node.Active = b;
        if (b || Thing is null)
            return;
        if (InterfaceInput.Current.Selected == Thing)
            InterfaceInput.Current.Selected = null;
        Thing = null;
    }
}
