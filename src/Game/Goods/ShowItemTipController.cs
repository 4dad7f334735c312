using System.Globalization;
using Game.Model;

namespace Game.Goods;

/// <summary>A small sheet beside rewards that tells what the one is that was touched.</summary>
public sealed class ShowItemTipController : Component
{
    [FromFile] public Label contentLbl;

    /// <summary>The item that is described, when it is one that can be carried.</summary>
    public QVItem? qvItem { get; private set; }

    /// <summary>What was touched.</summary>
    public Component? Shown { get; set; }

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

    public void SetSelect(bool b) => Node.Active = b;
}
