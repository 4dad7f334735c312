/*
 * Shows one mall record and reports clicks to its MallNavigatorContent, which holds the choice and
 * marks the cell through setSelect. setData draws everything; upDate takes a newer record and asks
 * the content whether the offer may still be shown. If not, the cell hides and has the content
 * close the gap.
 */
using System.Globalization;
using Game.Goods;
using Game.Model;
using Game.UI;

namespace Game.Features.Shop;

/// <summary>One offer of the mall.</summary>
public sealed class MallItemCell : Component
{
    const int White = 0xffffff, OldPriceColour = 0xea4033;

    MallNavigatorContent? _content;
    PlayerBuyMallItemDto? _goods;

    [FromFile] public SceneObject selectBg;
    [FromFile] public ItemCell itemCell;
    [FromFile] public Label nameLal;

    [FromFile] public SceneObject discountImg;
    [FromFile] public SceneObject newImg;
    [FromFile] public Label oldPriceLal;
    [FromFile] public Sprite oldPriceLine;
    [FromFile] public Sprite newPriceImg;
    [FromFile] public Label newPriceLal;

    /// <summary>Each player can buy only so many.</summary>
    [FromFile] public SceneObject purchaseSprite;

    /// <summary>The VIP level that is needed.</summary>
    [FromFile] public Sprite vipLvSprite;

    public void setData(PlayerBuyMallItemDto goodsData, MallNavigatorContent content)
    {
        (_goods, _content) = (goodsData, content);
        newImg.Active = false;
        setSelect(false);
        // A record without its offer or item can't be drawn, so the cell hides.
        if (goodsData.mallItem is not { item: { } item } offer)
        {
            Node.Active = false;
            return;
        }
        nameLal.Text = Texts.createColorText(I18nMessagesManager.gettext(item.name), PackItemUtils.getNameColorStr(item));
        itemCell.setData(PackItemUtils.getPackitemDto(item), OnItemClick);
        ShowPrice(offer);
        purchaseSprite.Active = offer.eachCount > 0;
        // An offer for VIP 3 bears the mark vip3 for a player at level 2, and none from level 3
        // on.
        var needsVip = offer.vipId != 0 && (PlayerModel.Instance.GetVip()?.vipId ?? 0) < offer.vipId;
        vipLvSprite.Node.Active = needsVip;
        if (needsVip)
            vipLvSprite.SpriteName = "vip" + offer.vipId.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>It goes when its time is over, and when there is none left, or none for this player.</summary>
    public void upDate(PlayerBuyMallItemDto goodsData)
    {
        // Stored first, so that getData already gives the new record. Price and marks stay as
        // setData drew them.
        _goods = goodsData;
        if (!_content.IsAlive() || goodsData.mallItem is { } offer && _content.IsShown(goodsData, offer))
            return;
        // Must come before Reposition, which recognises a vanished choice by its inactive node.
        Node.Active = false;
        _content.Reposition();
    }

    public void setSelect(bool b) => selectBg.Active = b;

    public PlayerBuyMallItemDto? getData() => _goods;

    void ShowPrice(MallItem offer)
    {
        // With 100 before and 80 now, 100 is shown in the old-price colour with the line, and 80
        // as the new price. An old price of 0, or one equal to the present price, leaves a single
        // white price.
        var isCheaper = offer.originalGold > 0 && offer.originalGold != offer.gold;
        discountImg.Active = newPriceImg.Node.Active = oldPriceLine.Node.Active = isCheaper;
        oldPriceLal.Text = Texts.createColorText(
            AppUtils.SumText(isCheaper ? offer.originalGold : offer.gold), isCheaper ? OldPriceColour : White);
        newPriceLal.Text = isCheaper ? AppUtils.SumText(offer.gold) : "";
    }

    /// <summary>Chooses it.</summary>
    public void OnClick()
    {
        if (_content.IsAlive())
            _content.setBuyItem(this);
    }

    /// <summary>
    /// A click on the icon counts as a click on the cell.
    /// </summary>
    void OnItemClick(PackItemDto? dto) => OnClick();
}
