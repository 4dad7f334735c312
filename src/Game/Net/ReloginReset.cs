/*
 * Walks a fixed table of named delegates and hands them one by one to Guard.Run. The table keeps
 * no manager objects: LinkLoss.Current and DataManager.Instance are looked up when their step
 * runs, so a step reaches whichever object is current then. Nothing is remembered between runs.
 */
namespace Game.Net;

/// <summary>Makes the managers forget the last session before a new one begins.</summary>
static class ReloginReset
{
    /// <summary>In this order. A manager that keeps something of a session has its line here.</summary>
    static readonly (string Name, Action Reset)[] Steps =
    [
        (nameof(XSocketMsgSyn), static () => XSocketMsgSyn.CheckConnected = XSocketMsgSyn.isPlayAd = false),
        (nameof(LinkLoss), static () => LinkLoss.Current.EndWait()),
        (nameof(AssetbundeMsgSyn), AssetbundeMsgSyn.ResetStaticBundlesForRelogin),
        (nameof(LocalAssetbundleDownLoader), LocalAssetbundleDownLoader.ResetForRelogin),
        (nameof(LoginManager), static () => LoginManager.DuplicateLogin = LoginManager.HAClose = false),
        (nameof(TimerManager), TimerManager.ResetForRelogin),
        (nameof(ErrorManager), ErrorManager.ResetForRelogin),
        (nameof(DataManager), static () => DataManager.Instance.PreLoadDataCache()),
        (nameof(RequestLoadingTip), static () => RequestLoadingTip.ForceStopAll(nameof(ReloginReset))),
        (nameof(PointToGameObject), PointToGameObject.ResetForRelogin),
        (nameof(ServiceProviderManager), ServiceProviderManager.ResetForRelogin),
        (nameof(I18nMessagesManager), I18nMessagesManager.ResetForRelogin),
        (nameof(DataCache), DataCache.ResetSceneLoadedCache),
        (nameof(LightmapManager), LightmapManager.ResetForRelogin),
        (nameof(GameSetting), GameSetting.ResetVersionFlags),
        (nameof(FunctionPermissionConst), static () => FunctionPermissionConst.TEST_MODE = false),
        (nameof(ProxyMainModule), ProxyMainModule.ResetForRelogin),
        (nameof(ProxyDownloadPanel), static () => ProxyDownloadPanel._needToDownLoad = ProxyDownloadPanel._needToShowEffect = false),
    ];

    /// <summary>
    /// May return before the table files are read: the DataManager step starts the preload, or
    /// keeps one already begun, and drops its task, which DataManager.Initialize later picks up.
    /// </summary>
    public static void Run()
    {
        // Each step goes in separately under its manager's name; in one combined delegate, an
        // exception would skip all the later steps.
        foreach (var (name, reset) in Steps)
            Guard.Run(name, reset);
    }
}
