/*
 * Fills a grid with the offers of one tab and keeps a single chosen cell, which the buy button
 * acts on. InitView finds the tab by its key and subscribes to the models; a loaded mall or a new
 * VIP level refills the grid through OnShowItem. A change to one offer goes to its cell, which
 * calls back through IsShown and Reposition. Clicks arrive in setBuyItem.
 */
using Game.Goods;
using Game.Model;
using Game.UI;

namespace Game.Features.Shop;

/// <summary>A tab of the mall, with its offers.</summary>
public sealed class MallNavigatorContent : BaseTabContentView
{
    const string CellPath = "Prefabs/Module/MainView/TabView/TabMallContent/MallItem";

    /// <summary>Some of the offers on these tabs are seen by VIPs only.</summary>
    const int HotTab = 1, VipTab = 6;

    CellList<MallItemCell> _cells = null!;
    MallItemCell? _buyItem;
    int _tagId;

    [FromFile] public Grid mallItemsContainer;
    [FromFile] public ItemInfo ItemInfoLabel;

    /// <summary>How many there are left, for how long, and how many the player may buy.</summary>
    [FromFile] public Label countTipsLabel;

    [FromFile] public Button buyBtn;
    [FromFile] public Label silverLabel;
    [FromFile] public Label goldLabel;

    static int VipId => PlayerModel.Instance.GetVip()?.vipId ?? 0;

    public override void InitView(string tabType)
    {
        _cells = new(mallItemsContainer, CellPath);
        ClearChoice();
        PlayerModel.Instance.OnWealthChanged += OnWealthChanged;
        // The event tells of later changes, so the present wealth is shown by hand.
        OnWealthChanged(PlayerModel.Instance.GetWealth());
        PlayerModel.Instance.OnVipChanged += OnVipChanged;
        ShopModel.Instance.OnMallItemChanged += OnMallItemChanged;
        if (DataCache.getArrayByClsWithoutSort<Tab>()?.Find(row => row.key == tabType) is not { } tab)
            return;
        _tagId = tab.tagId;
        ShopModel.Instance.MallLoaded += OnShowItem;
        OnShowItem();
    }

    public void setBuyItem(MallItemCell item)
    {
        ClearChoice();
        _buyItem = item;
        item.setSelect(true);
        if (item.getData() is not { mallItem: { item: { } row } offer } goods)
            return;
        // Seeing and buying are separate: showVipId can hide an offer, while vipId withholds the
        // button from a player whose level is too low.
        buyBtn.Node.Active = VipId >= offer.vipId;
        ItemInfoLabel.Show(PackItemUtils.getPackitemDto(row));
        ShowLimits(goods);
    }

    /// <summary>An offer has gone. If it was the chosen one, nothing is chosen then; the list stays where the player has scrolled it to.</summary>
    public void Reposition()
    {
        mallItemsContainer.IsFlagged = true;
        if (_buyItem is { Node.Active: false })
            ClearChoice();
    }

    protected override void OnDestroyed()
    {
        // Removing a handler that was never added does nothing, so this also holds when InitView
        // found no tab and returned early.
        PlayerModel.Instance.OnWealthChanged -= OnWealthChanged;
        PlayerModel.Instance.OnVipChanged -= OnVipChanged;
        ShopModel.Instance.OnMallItemChanged -= OnMallItemChanged;
        ShopModel.Instance.MallLoaded -= OnShowItem;
    }

    void OnShowItem()
    {
        // Remembered by id, because Fill gives the cells new records. Afterwards the same offer is
        // chosen again, or else the first one; an empty tab has no choice.
        var chosen = _buyItem?.getData()?.mallItemId;
        _cells.Fill(ShopModel.Instance.Mall.Where(goods => goods.mallItem is { } offer && IsShown(goods, offer))
            .OrderBy(static goods => goods.mallItem!.sortNumber), (cell, goods) => cell.setData(goods, this));
        ClearChoice();
        (_cells.Shown.FirstOrDefault(cell => cell.getData()?.mallItemId == chosen) ?? _cells.Shown.FirstOrDefault())?.OnClick();
    }

    /// <summary>
    /// A negative eachCount means no personal limit, and 0 hides the offer. With a limit of 5 it is
    /// shown after 4 purchases and gone after 5. The remaining time counts if openServerSaleDays is
    /// at least 1, and a serverResidue of 0 hides the offer, while a negative one doesn't.
    /// </summary>
    internal bool IsShown(PlayerBuyMallItemDto goods, MallItem offer) =>
        offer.type == _tagId
        && offer.sell
        && offer.eachCount != 0
        && (offer.eachCount < 0 || goods.mallItemCount < offer.eachCount)
        && (offer.openServerSaleDays < 1 || goods.residueSaleSeconds != 0)
        && goods.serverResidue != 0
        && (offer.type is not (HotTab or VipTab) || VipId >= offer.showVipId);

    void ShowLimits(PlayerBuyMallItemDto goods)
    {
        // The caller must make sure that the record has its offer.
        var (offer, text) = (goods.mallItem!, "");
        if (goods.serverResidue > 0)
            text += Texts.toText(I18nMessagesManager.gettext("[549686]剩余数量: [-]{}\n"), Texts.Number(goods.serverResidue));
        if (offer.eachCount > 0)
            text += Texts.toText(I18nMessagesManager.gettext("[549686]个人限购: [-]{}/{}\n"), Texts.Number(offer.eachCount - goods.mallItemCount), Texts.Number(offer.eachCount));
        if (goods.residueSaleSeconds > 0)
            text += Texts.toText(I18nMessagesManager.gettext("[549686]剩余时间: [-]{}\n"), DateUtil.getVipTime(goods.residueSaleSeconds));
        countTipsLabel.Text = text;
    }

    void ClearChoice()
    {
        if (_buyItem.IsAlive())
            _buyItem.setSelect(false);
        _buyItem = null;
        buyBtn.Node.Active = false;
        countTipsLabel.Text = "";
        ItemInfoLabel.Show(null);
    }

    void OnBuyItem()
    {
        if (_buyItem.IsAlive() && _buyItem.getData() is not null)
            ProxyShopModule.OpenBuy(_buyItem);
    }

    void OnMallItemChanged(PlayerBuyMallItemDto item)
    {
        // Copied to a list first, so that hiding a cell inside the loop can't disturb the
        // enumeration.
        foreach (var cell in _cells.Shown.Where(cell => cell.getData()?.mallItemId == item.mallItemId).ToList())
        {
            cell.upDate(item);
            // If the update hid the chosen cell, Reposition has cleared _buyItem by now, so no
            // limits are written for an offer that is gone.
            if (cell == _buyItem)
                ShowLimits(item);
        }
    }

    /// <summary>
    /// The level decides which offers are shown and whether the button appears, so the whole tab is
    /// filled again.
    /// </summary>
    void OnVipChanged(VipDto vip) => OnShowItem();

    void OnWealthChanged(WealthNotify notify) => (silverLabel.Text, goldLabel.Text) = (AppUtils.SumText(notify.silver), AppUtils.SumText(notify.gold));
}
