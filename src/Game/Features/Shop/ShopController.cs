/*
 * Runs the window from its tabs down to the goods. setShopId adds the tabs; choosing one sets
 * _shopInfo and loads the shop through ShopModel, which calls back ShowItem or ShowRandomItem.
 * Both fill reused cells in ShowGoods, which then renews the choice or picks the first cell. Shops
 * with an itemCountLimit above 0 also get a countdown that loads the shop again at 0. _isTimer
 * says whether it runs, and _buyItem, shared with the purchase code, which cell is chosen.
 */
using System.Globalization;
using Game.Assets;
using Game.Model;
using Game.UI;
using ShopRow = com.zevazozadu.qv.modules.player.data.Shop;

namespace Game.Features.Shop;

/// <summary>A shop, with those that belong to it as tabs. Some of them change their goods from time to time.</summary>
public sealed partial class ShopController : Component
{
    const string CellPath = "Prefabs/Module/ShopModule/ShopItem";

    /// <summary>In seconds: the window comes in first, then the shop tells about the first of its goods.</summary>
    const double FirstChoiceTime = 0.2;

    /// <summary>
    /// Only grows while the window lives: cells that a shorter list doesn't need are hidden, not
    /// removed.
    /// </summary>
    readonly List<ShopItemCell> _celllist = [];
    SceneObject? _cellTemplate;
    ShopRow? _shopInfo;
    string currTabType = "";
    bool _isTimer;

    [FromFile] public UITabBar tabBar;
    [FromFile] public Grid shopItemsContainer;
    [FromFile] public ScrollView goodsPanel;
    [FromFile] public Label silverLabel;

    /// <summary>The shop's own currency.</summary>
    [FromFile] public SceneObject currencyGroup;

    [FromFile] public Label currencyLabel;
    [FromFile] public Sprite currencySprite;

    /// <summary>Belongs to shops that change their goods.</summary>
    [FromFile] public SceneObject randomShopGroup;

    [FromFile] public Label timeLabel;

    bool IsRandomShop => _shopInfo is { itemCountLimit: > 0 };

    public void setShopId(int shopId)
    {
        tabBar.Init(OnTabSelectCallback);
        if (DataCache.getDtoByCls<ShopRow>(shopId) is not { } shop)
            return;
        PlayerModel.Instance.OnWealthChanged += OnWealthChanged;
        ShowWealth();
        // The shop asked for comes first, then its relations; an id without a row gets no tab. The
        // id as text is the tab's key, which OnTabSelectCallback parses back.
        foreach (var id in shop.relationShopId.Prepend(shopId))
            if (DataCache.getDtoByCls<ShopRow>(id) is { } row)
                tabBar.AddTab(I18nMessagesManager.gettext(row.name), id.ToString(CultureInfo.InvariantCulture));
        tabBar.SetSelectTab(tabBar.GetDefaultTabButton(null));
    }

    protected override void OnCreated()
    {
        _cellTemplate = ResourcePoolManager.Instance.SpawnUIPrefab(CellPath);
        ClearChoice();
    }

    protected override void OnDestroyed() => PlayerModel.Instance.OnWealthChanged -= OnWealthChanged;

    void OnTabSelectCallback(string tabType)
    {
        if (tabType == currTabType)
            return;
        currTabType = tabType;
        ClearChoice();
        _shopInfo = int.TryParse(tabType, out var id) ? DataCache.getDtoByCls<ShopRow>(id) : null;
        // The countdown belongs to the shop just left. Stopping it also resets _isTimer, without
        // which ShowRandomItem wouldn't start one for the next shop.
        StopTimer();
        ShowShop();
    }

    void ShowShop()
    {
        ShowWealth();
        randomShopGroup.Active = IsRandomShop;
        if (_shopInfo is null)
            return;
        if (IsRandomShop)
            ShopModel.Instance.openShop(ShopModel.TYPE_RANDOM_SHOP, _shopInfo.id, ShowRandomItem, this);
        else
            ShopModel.Instance.openShop(ShopModel.TYPE_SHOP, _shopInfo.id, ShowItem, this);
    }

    /// <summary>
    /// Needs no check for a closed window, unlike ShowRandomItem: for a fixed shop openShop calls
    /// it at once, without asking the server.
    /// </summary>
    void ShowItem() => ShowGoods(ShopModel.Instance.getGoods().OfType<ShopItem>(), (cell, item) => cell.setData(item, this));

    void ShowRandomItem()
    {
        // The answer may come when the window has closed.
        if (IsDestroyed)
            return;
        ShowGoods(ShopModel.Instance.getGoods().OfType<RandomShopItemDto>(), (cell, item) => cell.setData(item, ShopModel.Instance.PlaceOf(item), this));
        ShowTime();
        // A refresh also ends here while the countdown runs. A second one would take two seconds
        // off for each that passes.
        if (_isTimer)
            return;
        _isTimer = true;
        CallEverySecond(OnRandomTime);
    }

    /// <summary>Cells are kept for the next shop. What was chosen stays so, if the same thing lies there again.</summary>
    void ShowGoods<T>(IEnumerable<T> goods, Action<ShopItemCell, T> fill)
    {
        // Read before the cells are filled, as filling puts new goods into the same cells and the
        // old ones couldn't be compared any more.
        var (chosen, thing) = (_buyItem, _buyItem?.getData());
        var count = 0;
        foreach (var item in goods)
            if (CellAt(count) is { } cell)
            {
                fill(cell, item);
                count++;
            }
        // With 8 cells and 5 goods, the cells at 5, 6 and 7 are hidden.
        foreach (var cell in _celllist.Skip(count))
            cell.Hide();
        shopItemsContainer.IsFlagged = true;
        // The same goods must lie in the same cell; if they have moved to another, the choice
        // starts anew. Clicking again is needed because filling took the mark off, and it also
        // hands over the current number of purchases left.
        if (chosen is { Node.Active: true } && chosen.getData() == thing)
        {
            chosen.OnClick();
            return;
        }
        goodsPanel.Reset();
        ClearChoice();
        CallLater(ChooseFirst, FirstChoiceTime);
    }

    void ChooseFirst()
    {
        // The player may have chosen a cell during the delay, and that choice stands. Hidden cells
        // are passed over, since they still hold goods of an earlier list.
        if (_buyItem is null && _celllist.Find(static cell => cell.Node.Active) is { } first)
            first.OnClick();
    }

    ShopItemCell? CellAt(int index)
    {
        if (index < _celllist.Count)
            return _celllist[index];
        if (_cellTemplate is null)
            return null;
        var cell = shopItemsContainer.Node.AddChild(_cellTemplate).Get<ShopItemCell>()!;
        _celllist.Add(cell);
        return cell;
    }

    void OnRandomTime()
    {
        var model = ShopModel.Instance;
        model.refreshRemainTime = Math.Max(0, model.refreshRemainTime - 1);
        // When 1 becomes 0 the countdown stops and the shop is asked for again; the answer sets a
        // new time and starts the next countdown through ShowRandomItem.
        if (model.refreshRemainTime == 0)
        {
            StopTimer();
            ShowShop();
        }
        ShowTime();
    }

    void StopTimer()
    {
        _isTimer = false;
        CancelCalls(nameof(OnRandomTime));
    }

    void ShowTime()
    {
        timeLabel.Text = I18nMessagesManager.gettext("下次刷新: ") + DateUtil.getTimeString(ShopModel.Instance.refreshRemainTime, true);
        // The wait on the refresh button has no timer of its own, so it is redrawn with each
        // second of this countdown.
        ShowCooldown();
    }

    void OnWealthChanged(WealthNotify wealth) => ShowWealth();

    void ShowWealth()
    {
        silverLabel.Text = AppUtils.SumText(PlayerModel.Instance.GetWealth().silver);
        // Without a shop, or when ShopPrice.Extra gives nothing for its currency, the whole group
        // is hidden.
        var extra = _shopInfo is null ? null : ShopPrice.Extra(_shopInfo.expandCurrencyId);
        currencyGroup.Active = extra is not null;
        currencySprite.SpriteName = extra?.Sprite ?? "";
        currencyLabel.Text = extra is { } held ? AppUtils.SumText(held.Amount) : "";
    }

    /// <summary>Says what the shop's own currency is and where it comes from.</summary>
    void OnShowCurrency()
    {
        if (DataCache.getDtoByCls<GeneralItem>(_shopInfo?.expandCurrencyId ?? 0) is { } currency)
            WindowManager.showHelpBox(I18nMessagesManager.gettext(currency.description), title: I18nMessagesManager.gettext(currency.name));
    }

    void onCloseBtn()
    {
        StopTimer();
        ProxyShopModule.Close();
    }
}
