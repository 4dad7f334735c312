/*
 * Shows an item's cell, type, stack size, description and price. Show first clears everything, and
 * stops there if it gets no item. Description chooses between a gem's bonus and the item's own
 * text. As Show may move the bottom label, OnCreated notes its place beforehand in _bottomPlace.
 */
using Game.Assets;
using Game.Model;

namespace Game.Features.Chat;

/// <summary>Tells about an item that somebody has shown.</summary>
public sealed class ShowPropInfo : Component
{
    const string Value = "f2d27b";

    PropCell? _cell;
    float _bottomPlace;

    [FromFile] public SceneObject itemInfoParent;
    [FromFile] public Label titleLabel;
    [FromFile] public Label descriptionLabel;
    [FromFile] public Label bottomLabel;

    /// <summary>May be called again while the window is open.</summary>
    public void Show(QVItem? item)
    {
        itemInfoParent.Active = item is not null;
        titleLabel.Text = "";
        descriptionLabel.Text = "";
        bottomLabel.Text = "";
        if (item is null)
        {
            Log.Error("mItem == null");
            return;
        }
        // Made for the first item and used again for later ones.
        if (_cell is null && ResourcePoolManager.Instance.SpawnUIPrefab(PropCell.Template) is { } template)
            _cell = itemInfoParent.AddChild(template).Get<PropCell>();
        _cell?.SetData(PackItemUtils.getPackitemDto(item)!, null);
        titleLabel.Text = $"{I18nMessagesManager.gettext("物品类型：")}{Texts.createColorText(PackItemUtils.getTypeStr(item), Value)}\n"
            + $"{I18nMessagesManager.gettext("可堆叠：")}{Texts.Number(item.maxOverlay)}\n";
        descriptionLabel.Text = Description(item);
        // A price below 1 means that the item can't be sold.
        bottomLabel.Text = item.salePrice < 1
            ? Texts.createColorText(I18nMessagesManager.gettext("无法出售"), Value)
            : I18nMessagesManager.gettext("出售价：") + Texts.createColorText(Texts.Number(item.salePrice) + I18nMessagesManager.gettext("铜贝", "sum"), Value);
        var place = bottomLabel.Node.LocalPosition;
        // Without a description the bottom label moves into its place. Otherwise it is put back,
        // since an earlier item may have moved it.
        bottomLabel.Node.LocalPosition = place with { Y = descriptionLabel.Text == "" ? descriptionLabel.Node.LocalPosition.Y : _bottomPlace };
    }

    protected override void OnCreated() => _bottomPlace = bottomLabel.Node.LocalPosition.Y;

    static string Description(QVItem item)
    {
        // Only a gem whose main property is found shows a bonus; any other gem falls through to
        // its description.
        if (item is Gem { itemType: QVItem.ItemType_Gem, mainPropertyId: > 0 } gem && DataCache.getDtoByCls<QVProperty>(gem.mainPropertyId) is { } property)
        {
            // Rates are divided by 100, so an effect of 500 reads +5; other properties are shown
            // as they are.
            var effect = property.type == QVProperty.PropertyType_Rate ? gem.mainPropertyEffect / 100 : gem.mainPropertyEffect;
            return Texts.createColorText($"{I18nMessagesManager.gettext(property.name)} +{Texts.Number(effect)}", "5FFFC5");
        }
        return item.itemType == QVItem.ItemType_Gem ? Texts.createColorText(I18nMessagesManager.gettext(item.description), "feb157") : I18nMessagesManager.gettext(item.description);
    }

    void OnCloseButtonClicked() => ProxyShowPropInfoModule.Close();
}
