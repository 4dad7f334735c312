using Game.Features.MainWindow;
using Game.Platform;
using Game.UI;

namespace Game.Features.OperatingActivities;

/// <summary>The publisher's activities and news. Without any of them their windows stay closed.</summary>
public sealed class ProxyOperatingActivitiesModule : IPlayerState
{
    const int CharmActivity = 12;

    static readonly Screen<OperationsController> Activities = new("Prefabs/Module/OperatingActivities/OperationsPrefab", isLarge: true);
    static readonly Screen<NoticesController> Notices = new("Prefabs/Module/OperatingActivities/NoticesPrefab", isLarge: true);
    static readonly Screen<ActivityTipsController> Tips = new("Prefabs/Module/OperatingActivities/ActivityTipsPanel", isLarge: true);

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

    public static void Close() => Activities.Close();

    public static void SetActivetyViewState() => Activities.Found?.SetActivetyViewState();

    public static void RefreshActivities() => Activities.Found?.RefreshActivities();

    /// <summary>Once for all that comes within a second: a server may tell of them again with each answer.</summary>
    public static void RefreshSoon() => CoolDownManager.Instance.SetupCoolDown(nameof(RefreshActivities), 1000, onFinished: RefreshActivities);

    /// <summary>Shows the news if they are still due. Whatever takes the player away meanwhile delays them to the next call.</summary>
    public static void OpenNotice()
    {
        if (!SignInShowing)
            return;
        SignInShowing = false;
        ShowNotice();
    }

    public static void ShowNotice()
    {
        var (self, glance) = (Lifetime.Get<ProxyOperatingActivitiesModule>(), UIManager.Instance.Glance);
        ServiceProviderManager.RequestNotices(notices =>
        {
            if (notices?.list is not [_, ..])
                return;
            if (!glance.IsAlive() || UIManager.Instance.UIMode != UIManager.UI_MODES.WORLD)
                self._isNoticeDue = true;
            else
                Notices.OpenFull(LayerManager.Layer_SubModule, comesAgain: true)?.Open(notices);
        });
    }

    public static void CloseNotice() => Notices.Close();

    public static void OpenActivityTips() => Tips.OpenFull()?.Open();

    public static void CloseActivityTips() => Tips.Close();

    /// <param name="activityTypeId">Shown first; 0 for none.</param>
    static void Load(int activityTypeId)
    {
        var glance = UIManager.Instance.Glance;
        ServiceProviderManager.RequestActivitylabels(labels =>
        {
            if (labels is not null && glance.IsAlive() && Activities.Exists)
            {
                if (activityTypeId == CharmActivity)
                    ProxyMainModule.Close();
                Activities.OpenFull()?.Open(labels, activityTypeId);
            }
        });
    }
}
