/*
 * Turns the configuration of a reward into icon, quality frame, name and count, and keeps the text
 * that OnShowTips shows later.
 */
using Game.Model;
using Game.UI;

namespace Game.Features.Downloads;

/// <summary>What a complete download is rewarded with.</summary>
public sealed class DownloadItemCell : Component
{
    string _description = "";

    [FromFile] public Sprite qualitySprite;
    [FromFile] public Sprite itemSprite;
    [FromFile] public Label nameLabel;

    /// <summary>Shows the first item of a reward.</summary>
    public void setData(ItemConfig? reward)
    {
        // A null reward, an empty id list or an id that yields no item all end in null, which
        // hides the whole cell and leaves _description as it was.
        var item = reward is { itemId: [var id, ..] } ? DataCache.getDtoByCls<GeneralItem>(id) : null;
        Node.Active = item is not null;
        if (item is null)
            return;
        itemSprite.Node.GetOrAdd<IconAtlasSprite>().UpdateIcon(item.icon);
        var owned = item as QVItem;
        qualitySprite.SpriteName = AppUtils.GetIconQualityName(owned?.quality ?? 0);
        // Only a QVItem has a quality to colour its name by; other items keep the plain name.
        var name = owned is null ? I18nMessagesManager.gettext(item.name) : Texts.createColorText(I18nMessagesManager.gettext(item.name), PackItemUtils.getNameColorStr(owned));
        // An empty count list means one.
        nameLabel.Text = $"{name}{I18nMessagesManager.Times(reward!.itemCount.FirstOrDefault(1))}";
        _description = $"{name}\n{I18nMessagesManager.gettext(item.description)}";
    }

    public void OnShowTips() => AppUtils.ShowInfo(_description);
}
