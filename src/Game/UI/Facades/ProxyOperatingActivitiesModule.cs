namespace Game.UI;

/// <summary>The publisher's activities and news. Without any of them their windows stay closed.</summary>
public sealed class ProxyOperatingActivitiesModule : IPlayerState
{
    const string NAME = "Prefabs/Module/OperatingActivities/OperationsPrefab";
    const string NAME_NOTICES = "Prefabs/Module/OperatingActivities/NoticesPrefab";
    const string NAME_TIPS = "Prefabs/Module/OperatingActivities/ActivityTipsPanel";
    const int CharmActivity = 12;

    bool _isNoticeDue;

    /// <summary>The news have not been shown since the login.</summary>
    public static bool SignInShowing
    {
        get => Lifetime.Get<ProxyOperatingActivitiesModule>()._isNoticeDue;
        set => Lifetime.Get<ProxyOperatingActivitiesModule>()._isNoticeDue = value;
    }

    public static void Open() => Load(0);

    /// <summary>Opens the window on the activity for the most charming players.</summary>
    public static void OpenCharm() => Load(CharmActivity);

    public static void Close() => Screens.CloseFull(NAME);

    public static void SetActivetyViewState() => Screens.Find<IOperationsController>(NAME)?.SetActivetyViewState();

    public static void RefreshActivities() => Screens.Find<IOperationsController>(NAME)?.RefreshActivities();

    /// <summary>Shows the news if they are still due; a story that is playing delays them to the next call.</summary>
    public static void OpenNotice()
    {
        if (!SignInShowing)
            return;
        SignInShowing = false;
        ShowNotice();
    }

    public static void ShowNotice() => Surroundings.Current.RequestNotices?.Invoke(static notices =>
    {
        if (notices?.list is not [_, ..])
            return;
        if (UIManager.Instance.UIMode == UIManager.UI_MODES.STORY)
            SignInShowing = true;
        else
            Screens.OpenFull(NAME_NOTICES, LayerManager.Layer_SubModule, Screens.Large)?.GetBelow<INoticesController>()?.Open(notices);
    });

    public static void CloseNotice() => Screens.CloseFull(NAME_NOTICES);

    public static void OpenActivityTips() => Screens.OpenFull(NAME_TIPS, scale: Screens.Large)?.GetBelow<IActivityTipsController>()?.Open();

    public static void CloseActivityTips() => Screens.CloseFull(NAME_TIPS);

    /// <param name="activityTypeId">Shown first; 0 for none.</param>
    static void Load(int activityTypeId) => Surroundings.Current.RequestActivitylabels?.Invoke(labels =>
    {
        if (labels is null || !Screens.Exists(NAME))
            return;
        if (activityTypeId == CharmActivity)
            ProxyMainModule.Close();
        Screens.OpenFull(NAME, scale: Screens.Large)?.GetBelow<IOperationsController>()?.Open(labels, activityTypeId);
    });
}

interface IOperationsController
{
    void Open(ActivityLogicTypeVOList vo, int activityTypeId);

    void SetActivetyViewState();

    void RefreshActivities();
}

interface INoticesController
{
    void Open(NoticeVOList list);
}

interface IActivityTipsController
{
    void Open();
}
