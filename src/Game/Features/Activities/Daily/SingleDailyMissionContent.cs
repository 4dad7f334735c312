namespace Game.Features.Activities;

/// <summary>The window with what can be done each day, or with the player's missions: tabs, and the pane of the chosen one.</summary>
public sealed class SingleDailyMissionContent : Component, ISingleDailyMissionContent
{
    const string Panes = "Prefabs/Module/MainView/TabView/TabDailyContent/";

    /// <summary>In this order.</summary>
    static readonly (string Type, string Name, string Path, Func<bool>? IsOpen)[] Tabs =
    [
        (ProxySingleDailyMissionContent.type_active, "活跃度", Panes + "ActiveUI/ActiveContainer", static () => FunctionPermissionConst.dailyVitality(false)),
        (ProxySingleDailyMissionContent.type_sign, "签到", "Prefabs/Module/SignBoardPrefab/NewSignBoardPrefab", static () => FunctionPermissionConst.dailySign(false)),
        (ProxySingleDailyMissionContent.type_dailyMission, "副本", Panes + "CopyUI/TabCopyInfoController", static () => FunctionPermissionConst.dailyInstance(false)),
        (ProxySingleDailyMissionContent.type_bossList, "Boss列表", Panes + "BossListUI/TabBossListController", static () => FunctionPermissionConst.dailyBoss(false)),
        (ProxySingleDailyMissionContent.type_accepted, "已接", Panes + "MissionTask/PlayerMissionWorkInfo", null),
        (ProxySingleDailyMissionContent.type_acceptable, "可接", Panes + "MissionTask/PlayerAcceptAboutMissionInfo", null),
    ];

    string _shown = "";
    BaseTabContentView? _pane;

    [FromFile] public Label Title;
    [FromFile] public UITabBar tabBar;
    [FromFile] public SceneObject contentPlanel;

    public void InitMainView(string _type, string _functionType)
    {
        var isDaily = _functionType == ProxySingleDailyMissionContent.function_type_Daily;
        Title.Text = I18nMessagesManager.gettext(isDaily ? "每日" : "任务");
        tabBar.Init(OnTabSelectCallback);
        // It may be open already.
        tabBar.removeAllTab();
        foreach (var tab in Tabs)
            if (isDaily ? tab.IsOpen?.Invoke() is true : tab.IsOpen is null)
                tabBar.AddTab(tab.Name, tab.Type);
        SetSelectTabButton(_type);
    }

    public void SetSelectTabButton(string _tabType)
    {
        if (tabBar.GetDefaultTabButton(_tabType) is { } tab)
            tabBar.SetSelectTab(tab);
    }

    void OnTabSelectCallback(string type)
    {
        if (type == _shown)
            return;
        _shown = type;
        if (_pane.IsAlive())
            _pane.Destroy();
        _pane = null;
        var path = Array.Find(Tabs, tab => tab.Type == type).Path;
        if (path is null)
            return;
        if (ResourcePoolManager.Instance.SpawnUIPrefab(path) is not { } template)
        {
            GameDebuger.Log("prefab == null");
            return;
        }
        var pane = contentPlanel.AddChild(template);
        _pane = pane.Get<BaseTabContentView>() ?? pane.Add<BaseTabContentView>();
        _pane.InitView(type);
    }

    void OnCloseView() => ProxySingleDailyMissionContent.Close();
}
