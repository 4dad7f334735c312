namespace Game.Features.Shop;

/// <summary>The mall, where things are bought for gold.</summary>
public sealed class SingleMallNavigatorContent : Component, ISingleMallNavigatorContent, IDtoListenerExcute
{
    const string PanePath = "Prefabs/Module/MainView/TabView/TabMallContent/MallNavigatorContentPane";
    const int MallTabs = 2, VipTab = 6;

    BaseTabContentView? currTabView;
    string currTabType = "";
    MultipleNotifyListener? _listener;

    [FromFile] public SceneObject contentView;
    [FromFile] public UITabBar tabBar;

    public void InitMainView()
    {
        tabBar.Init(OnTabSelectCallback);
        foreach (var row in (DataCache.getArrayByClsWithoutSort<Tab>() ?? []).Where(static row => row.type == MallTabs).OrderBy(static row => row.order))
            if (row.tagId != VipTab || PlayerModel.Instance.GetVip()?.vip is { openVipMall: true })
                tabBar.AddTab(row.name, row.key);
        tabBar.SetSelectTab(tabBar.GetDefaultTabButton(null));
        startNotifyListener();
    }

    public void ExcuteDto(object dto)
    {
        if (dto is MallItemUpdateNotify notify)
            ShopModel.Instance.upDateMallItem(notify);
    }

    protected override void OnDestroyed() => stopNotifyListener();

    void OnTabSelectCallback(string tabType)
    {
        if (tabType == currTabType)
            return;
        if (currTabView.IsAlive())
            currTabView.Destroy();
        currTabType = tabType;
        currTabView = LoadTabContent(tabType);
    }

    BaseTabContentView? LoadTabContent(string tabType)
    {
        if (ResourcePoolManager.Instance.SpawnUIPrefab(PanePath) is not { } template)
            return null;
        var node = contentView.AddChild(template);
        I18nMessagesManager.LocalizeLabels(node);
        var pane = node.GetOrAdd<BaseTabContentView>();
        pane.InitView(tabType);
        return pane;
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
        if (!ProxyPayModule.CheckOpen())
            return;
        stopNotifyListener();
        ProxySingleMallNavigatorContent.CloseModule();
        ProxyPayModule.Open(LayerManager.Layer_Module);
    }

    void CloseBotton()
    {
        stopNotifyListener();
        ProxySingleMallNavigatorContent.Close();
    }
}
