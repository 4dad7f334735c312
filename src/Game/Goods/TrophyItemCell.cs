/*
 * Fills one reward cell, either with an item through setItemData or with a pet through setPetData.
 * Both set the icon and the name, and both switch the item's quality frame and the pet's frame, so
 * either call may follow the other on the same cell.
 */
using Game.Model;
using Game.UI;

namespace Game.Goods;

/// <summary>An item or a pet in a list of rewards, with its name.</summary>
public sealed class TrophyItemCell : Component
{
    [FromFile] public Label nameLabel;
    [FromFile] public Sprite iconSprite;
    [FromFile] public Sprite itemQualitySprite;
    [FromFile] public Sprite itemPetLevleSprite;

    /// <summary>
    /// Added to the icon's node on first use, then found there again.
    /// </summary>
    IconAtlasSprite iconAtlasSprite => iconSprite.Node.GetOrAdd<IconAtlasSprite>();

    public void setItemData(ItemDto dto)
    {
        iconAtlasSprite.UpdateIcon(dto.item?.icon);
        itemPetLevleSprite.Node.Active = false;
        // Null for goods of other kinds, which then get the frame of quality 0 and an uncoloured
        // name.
        var item = dto.item as QVItem;
        itemQualitySprite.Node.Active = true;
        itemQualitySprite.SpriteName = AppUtils.GetIconQualityName(item?.quality ?? 0);
        var name = item is null ? I18nMessagesManager.gettext(dto.item?.name) : Texts.createColorText(I18nMessagesManager.gettext(item.name), PackItemUtils.getItemNameColorStr(item.quality));
        // Only a count of 0 leaves the number out.
        nameLabel.Text = dto.itemCount != 0 ? $"{name}{I18nMessagesManager.Times(dto.itemCount)}" : name ?? "";
    }

    /// <param name="petId">The species, as a number in a text.</param>
    public void setPetData(string petId)
    {
        iconAtlasSprite.UpdateIcon(petId);
        itemQualitySprite.Node.Active = false;
        // Text that is no number and an unknown species end alike: no frame, and 无数据 as the name.
        var pet = int.TryParse(petId, out var id) ? DataCache.getDtoByCls<Pet>(id) : null;
        itemPetLevleSprite.Node.Active = pet is not null;
        itemPetLevleSprite.SpriteName = pet is null ? "" : AppUtils.GetPetQualityUIAtlasName(pet);
        nameLabel.Text = pet is null ? I18nMessagesManager.gettext("无数据") : Texts.createColorText(I18nMessagesManager.gettext(pet.name), AppUtils.GetColorByPetQuality(pet));
    }
}
