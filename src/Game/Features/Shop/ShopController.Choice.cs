/*
 * Keeps the chosen cell with its place in the offer and the purchases left, and shows its goods. A
 * clicked cell calls setBuyItem; OnBuyItem later opens the buying window from the stored values,
 * with the item alone in a fixed shop, and with cell, place and purchases left in one that changes
 * its goods.
 */
using Game.Goods;
using Game.Model;

namespace Game.Features.Shop;

/// <content>The chosen goods and their purchase.</content>
public sealed partial class ShopController
{
    ShopItemCell? _buyItem;
    int _remainBuyTimes, _randomIndex;

    [FromFile] public ItemInfo ItemInfoLabel;

    /// <summary>Why the chosen item can't be bought.</summary>
    [FromFile] public Label ResponseLabel;

    [FromFile] public Button buyBtn;

    /// <param name="randomIndex">The place in an offer that changes.</param>
    /// <param name="remainBuyTimes">How often it can still be bought; -1 for ever.</param>
    public void setBuyItem(ShopItemCell cell, int randomIndex, int remainBuyTimes)
    {
        // Has to run before _buyItem is replaced, because it takes the mark off the cell chosen
        // until now. It also empties the refusal text, so below that is only set when needed.
        ClearChoice();
        _buyItem = cell;
        _randomIndex = randomIndex;
        _remainBuyTimes = remainBuyTimes;
        cell.setSelect(true);
        if (cell.getData() is not { } goods)
            return;
        var player = PlayerModel.Instance.GetPlayer();
        // A VIP with ingoreStair may buy on any stair; without VIP data the stair alone decides.
        var mayBuy = player.stairId >= goods.stairId || player.vip?.vip is { ingoreStair: true };
        buyBtn.Node.Active = mayBuy;
        if (!mayBuy)
            ResponseLabel.Text = Texts.toText(
                I18nMessagesManager.gettext("[FF0000]需要云阶:{},才能购买[-]"), I18nMessagesManager.gettext(DataCache.getDtoByCls<Stair>(goods.stairId)?.name) ?? "");
        ItemInfoLabel.Show(PackItemUtils.getPackitemDto(goods.item));
    }

    void ClearChoice()
    {
        // The cell may have been destroyed since it was chosen, so it is only touched while alive.
        if (_buyItem.IsAlive())
            _buyItem.setSelect(false);
        _buyItem = null;
        buyBtn.Node.Active = false;
        ResponseLabel.Text = "";
        ItemInfoLabel.Show(null);
    }

    void OnBuyItem()
    {
        if (_buyItem?.getData() is not { } goods)
            return;
        if (!IsRandomShop)
            ProxyShopModule.OpenBuy(goods);
        else if (_remainBuyTimes < 1)
            TipManager.AddRedTip(I18nMessagesManager.gettext("该物品已经卖完"));
        else
            ProxyShopModule.OpenBuyRandom(_buyItem, _shopInfo!.id, _randomIndex, _remainBuyTimes);
    }
}
