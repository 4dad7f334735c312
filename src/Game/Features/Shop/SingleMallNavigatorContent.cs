/*
 * Fills the mall's tab bar and keeps its goods up to date while it is open. InitMainView loads the
 * mall, builds the tabs and subscribes to VIP changes and item updates. Updates come back through
 * ExcuteDto, which hands them to ShopModel. Both buttons and OnDestroyed stop the listener, which
 * is harmless twice because the field is null after the first stop.
 */
using Game.Features.Recharge;
using Game.Model;
using Game.Net;
using Game.UI;

namespace Game.Features.Shop;

/// <summary>The mall, where things are bought for gold.</summary>
public sealed class SingleMallNavigatorContent : Component, IDtoListenerExcute
{
    const string PanePath = "Prefabs/Module/MainView/TabView/TabMallContent/MallNavigatorContentPane";
    const int MallTabs = 2, VipTab = 6;

    readonly HashSet<string> _tabs = [];
    MultipleNotifyListener? _listener;
    TabPanes _panes = null!;

    [FromFile] public SceneObject contentView;
    [FromFile] public UITabBar tabBar;

    public void InitMainView()
    {
        ShopModel.Instance.LoadMall(this);
        _panes = new(tabBar, contentView);
        AddTabs();
        _panes.ShowFirst();
        PlayerModel.Instance.OnVipChanged += OnVipChanged;
        startNotifyListener();
    }

    public void ExcuteDto(object dto)
    {
        if (dto is MallItemUpdateNotify notify)
            ShopModel.Instance.upDateMallItem(notify);
    }

    protected override void OnDestroyed()
    {
        PlayerModel.Instance.OnVipChanged -= OnVipChanged;
        stopNotifyListener();
    }

    void OnVipChanged(VipDto vip) => AddTabs();

    /// <summary>Those that the player doesn't have yet: he may become a VIP while he looks around.</summary>
    void AddTabs()
    {
        // The VIP test stands before _tabs.Add, so a tab refused now isn't recorded and can still
        // come later. With keys a, b and VIP tab c, a player without the right gets a and b; after
        // OnVipChanged a and b are already in the set, and c alone is added.
        foreach (var row in (DataCache.getArrayByClsWithoutSort<Tab>() ?? []).Where(static row => row.type == MallTabs).OrderBy(static row => row.order))
            if ((row.tagId != VipTab || PlayerModel.Instance.GetVip()?.vip is { openVipMall: true }) && _tabs.Add(row.key))
                _panes.Add(row.key, I18nMessagesManager.gettext(row.name), PanePath);
    }

    void startNotifyListener()
    {
        if (_listener is not null)
            return;
        _listener = new MultipleNotifyListener();
        _listener.AddNotify(typeof(MallItemUpdateNotify));
        _listener.Start(this);
    }

    void stopNotifyListener()
    {
        _listener?.Stop();
        _listener = null;
    }

    void PayButton()
    {
        // A refusal leaves the mall open and still listening.
        if (!ProxyPayModule.CheckOpen())
            return;
        stopNotifyListener();
        ProxySingleMallNavigatorContent.Close();
        ProxyPayModule.Open(LayerManager.Layer_Module);
    }

    void CloseBotton()
    {
        stopNotifyListener();
        ProxySingleMallNavigatorContent.Close();
    }
}
