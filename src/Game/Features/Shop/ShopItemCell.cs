/*
 * Shows one article of a fixed shop or one offer of a changing shop; both setData forms end in
 * Show, and only an offer fills _randomShopItemDto. The window reuses cells, so Show sets the
 * state anew each time. A click passes the cell, its place and the purchases left to the
 * ShopController that filled it, which keeps the choice.
 */
using System.Globalization;
using Game.Goods;
using Game.Model;
using Game.UI;

namespace Game.Features.Shop;

/// <summary>One of a shop's goods.</summary>
public sealed class ShopItemCell : Component
{
    ShopController? _content;
    ShopItem? _goods;
    RandomShopItemDto? _randomShopItemDto;
    int _randomIndex;

    [FromFile] public SceneObject selectBg;
    [FromFile] public ItemCell itemCell;
    [FromFile] public Label nameLal;
    [FromFile] public Label PriceLal;
    [FromFile] public Sprite priceSprite;
    [FromFile] public SceneObject soldOutSprite;

    public void setData(ShopItem? goods, ShopController content) => Show(goods, null, 0, content);

    /// <param name="index">Its place in an offer that changes.</param>
    public void setData(RandomShopItemDto goods, int index, ShopController content) => Show(goods.shopItem, goods, index, content);

    /// <summary>Takes what was bought off what can still be bought.</summary>
    public void subRandomItemCount(int count)
    {
        if (_randomShopItemDto is null)
            return;
        // With 3 left, buying 2 leaves 1 and buying 5 leaves 0. The offer object itself is
        // changed, so whoever else holds it sees the new number.
        _randomShopItemDto.remainBuyTimes = Math.Max(0, _randomShopItemDto.remainBuyTimes - count);
        ShowSoldOut();
        // The controller keeps its own copy of the purchases left; choosing the cell again
        // replaces it, so that the next purchase starts from the new number.
        OnClick();
    }

    public void setSelect(bool b) => selectBg.Active = b;

    public ShopItem? getData() => _goods;

    public RandomShopItemDto? getRandomShopItemDto() => _randomShopItemDto;

    public void Hide() => Node.Active = false;

    void Show(ShopItem? goods, RandomShopItemDto? offer, int index, ShopController content)
    {
        Node.Active = true;
        _goods = goods;
        _randomShopItemDto = offer;
        _randomIndex = index;
        _content = content;
        // The cell may still carry the mark from the goods it showed before; ShowGoods clicks it
        // again if the choice stays.
        setSelect(false);
        ShowSoldOut();
        if (goods is null)
            Log.Error(I18nMessagesManager.gettext("数据出错:商品数据出错"));
        else if (goods.item is not { } item)
            Log.Error(Texts.toText(I18nMessagesManager.gettext("数据出错:找不到 id = {} 物品数据"), goods.itemId.ToString(CultureInfo.InvariantCulture)));
        else
        {
            nameLal.Text = Texts.createColorText(I18nMessagesManager.gettext(item.name), PackItemUtils.getNameColorStr(item));
            var price = ShopPrice.Of(goods);
            priceSprite.SpriteName = price.Sprite;
            PriceLal.Text = AppUtils.SumText(price.Amount);
            itemCell.setData(PackItemUtils.getPackitemDto(item), OnItemClick);
        }
    }

    /// <summary>
    /// Goods of a fixed shop have no offer, so the pattern fails on null and they don't show as
    /// sold out.
    /// </summary>
    void ShowSoldOut() => soldOutSprite.Active = _randomShopItemDto is { remainBuyTimes: < 1 };

    /// <summary>Chooses it.</summary>
    public void OnClick()
    {
        // Without an offer -1 is passed, which stands for no limit, while 0 means sold out.
        if (_content.IsAlive())
            _content.setBuyItem(this, _randomIndex, _randomShopItemDto?.remainBuyTimes ?? -1);
    }

    void OnItemClick(PackItemDto? dto) => OnClick();
}
