/*
 * Builds the tabs of the window from one fixed table and shows the pane of the chosen one.
 * InitMainView has to run first: it sets the title, empties the tabs, adds those of the wanted
 * kind and only then chooses one. IsOpen does two jobs in the table: a tab that has it belongs to
 * the daily view and is shown if the check allows it, and a tab without it belongs to the
 * missions.
 */
using Game.UI;

namespace Game.Features.Activities;

/// <summary>The window with what can be done each day, or with the player's missions: tabs, and the pane of the chosen one.</summary>
public sealed class SingleDailyMissionContent : Component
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

    /// <summary>
    /// Null until the first InitMainView, then kept and refilled whenever the window is opened for
    /// something else.
    /// </summary>
    TabPanes? _panes;

    [FromFile] public Label Title;
    [FromFile] public UITabBar tabBar;
    [FromFile] public SceneObject contentPlanel;

    public void InitMainView(string _type, string _functionType)
    {
        // Any other function type counts as the missions.
        var isDaily = _functionType == ProxySingleDailyMissionContent.function_type_Daily;
        Title.Text = I18nMessagesManager.gettext(isDaily ? "每日" : "任务");
        _panes ??= new TabPanes(tabBar, contentPlanel);
        // The window may be open already.
        _panes.Clear();
        foreach (var tab in Tabs)
            if (isDaily ? tab.IsOpen?.Invoke() is true : tab.IsOpen is null)
                _panes.Add(tab.Type, tab.Name, tab.Path);
        // The key can only be chosen once its tab has been added.
        _panes.Choose(_type);
    }

    /// <summary>
    /// Does nothing before InitMainView has made the panes.
    /// </summary>
    public void SetSelectTabButton(string _tabType) => _panes?.Choose(_tabType);

    void OnCloseView() => ProxySingleDailyMissionContent.Close();
}
