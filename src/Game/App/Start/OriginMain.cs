using Game.Assets;
using Game.Model;
using Game.Net;
using Game.Platform;
using Game.UI;

namespace Game.App;

/// <summary>
/// Takes the game from its first frame to the login screen. A build with packaged resources goes there at once; one with
/// bundles brings them up to date first.
/// </summary>
public sealed class OriginMain : Component
{
    /// <summary>No update check has named a version of the resources, so any newer release will do.</summary>
    const long NoVersion = long.MaxValue;

    readonly DownloadProgress _progress = new();

    [FromFile] public Label loadingLabel;
    [FromFile] public Label updateMessageLabel;
    [FromFile] public Slider loadingProgress;
    [FromFile] public SceneObject loadGroup;
    [FromFile] public LoadingTips tipsGroup;

    /// <summary>The game's files are there; a login may go on.</summary>
    public static bool IsStartupResourceReady() => Lifetime.Get<Readiness>().IsReady;

    /// <summary>Notes in the log how long the start has taken so far.</summary>
    public static void LogStartupCost(string stage) => GameDebuger.Log(FormattableString.Invariant(
        $"启动耗时: {stage}, t={(GameLoop.Current.Clock.RealNow - Lifetime.Get<Readiness>().Began) * 1000:0}ms"));

    /// <summary>Begins the game on an interface that has just been built.</summary>
    public static void Begin()
    {
        LogStartupCost("OriginMain.Awake begin");
        I18nMessagesManager.Load();
        GameSetting.Setup();
        ErrorManager.Setup();
        MachineManager.Instance.ReadyMachineBaseMessage();
        FloatingTips.Setup();
        SystemSetting.CheckMemoryMode();
        SystemSetting.Setup();
        LogStartupCost("OriginMain.Awake end");
        if (GameSetting.IsLoadLocalAssets)
            LoadAssetFinish();
        else
            LayerManager.AddScreen("Prefabs/App/OriginScene", LayerManager.Layer_Module);
    }

    /// <summary>There is no world to play in, which players who started the game by a click would not learn from a console.</summary>
    internal static void Refuse(WorldFault fault)
    {
        I18nMessagesManager.Load();
        var advice = fault == WorldFault.NotStarted ? SystemLibraries.Advice : null;
        var box = WindowManager.showMessageBox(advice ?? I18nMessagesManager.gettext(fault switch
        {
            WorldFault.Taken => "存档打不开，也许游戏已经在运行",
            WorldFault.Newer => "这份存档是更高版本的游戏留下的，请用新版本打开",
            WorldFault.Unusable => "存档打不开，请检查磁盘和文件夹的权限",
            WorldFault.Incomplete => "游戏缺少一部分文件，也许被杀毒软件删除了。请把游戏重新解压一次",
            _ => "游戏的服务器没有启动，请重新开始游戏",
        }), GameLoop.Current.Host.Quit, isShowCloseBtn: false);
        // The box may be missing as well.
        if (box == 0)
            GameLoop.Current.Host.Quit();
    }

    /// <summary>The player would find a beginner in place of his hero, and think that all is gone.</summary>
    /// <param name="file">Where the old world is now.</param>
    internal static void TellDamaged(string file) => WindowManager.showMessageBox(
        I18nMessagesManager.gettext("存档损坏了，已经另建了一份。旧的还在：{0}").Replace("{0}", file), isShowCloseBtn: false);

    /// <summary>The player would take his hero for kept until the next start.</summary>
    /// <param name="folder">The place for data.</param>
    internal static void TellNotKept(string folder) => WindowManager.showMessageBox(
        I18nMessagesManager.gettext("这个文件夹无法写入，接下来的进度不会保存：{0}").Replace("{0}", folder), isShowCloseBtn: false);

    protected override void OnStart()
    {
        LogStartupCost("OriginMain.Start begin");
        Guard.Run("资源下载提示启动失败，已忽略提示并继续下载", tipsGroup.StartLoadingTips);
        // A full package goes on copying its bundles at every start until all are there.
        if (GameSetting.IsLoadLocalBundleAssets || GameSetting.IsUpdateLocalPackage)
            PreparePackage();
        else
            StartUpdateAsset();
    }

    protected override void OnUpdate()
    {
        _progress.Step(Clock.RealNow);
        loadingLabel.Text = _progress.Text;
        loadingProgress.Value = _progress.Share;
    }

    static void LoadAssetFinish()
    {
        Lifetime.Get<Readiness>().IsReady = true;
        ResourceLoader.LoadLevelAsync("GameScene", sceneLoadFinishCallBack: static () =>
        {
            LogStartupCost("Login GameScene loaded");
            LocalAssetbundleDownLoader.StartDeferredBackgroundCopyDuringSdkLogin();
        });
    }

    static void Ask(ErrorType error, Action again, string other, Action otherwise) => WindowManager.openConfirmWindowUserDefault(
        I18nMessagesManager.gettext("提示信息"), ErrorManager.TextOf(error),
        I18nMessagesManager.gettext("重新连接"), again, I18nMessagesManager.gettext(other), SecondButton.Acts(otherwise));

    void PreparePackage() => AssetbundleManager.Instance.InitializeLocalPackage(NoVersion, (_, count, size, _) =>
    {
        if (count == 0)
            GameSetting.SetUpdateLocalPackageFlag();
        Download(count, size, "正在准备游戏，不会消耗流量 ", PreparePackage, StartUpdateAsset);
    }, error => Ask(error, PreparePackage, "退出", GameLoop.Current.Host.AskToClose));

    void StartUpdateAsset()
    {
        loadGroup.Active = false;
        updateMessageLabel.Text = I18nMessagesManager.gettext("检查资源更新，请稍候。。。");
        AssetbundleManager.Instance.Initialize(NoVersion,
            (_, count, size, _) => Download(count, size, "正在下载资源，请稍候 ", StartUpdateAsset, EnterGame),
            error => Ask(error, StartUpdateAsset, "退出", GameLoop.Current.Host.AskToClose));
    }

    /// <param name="again">Looks for what is still missing when something could not be had; the player may also go on without it.</param>
    void Download(int count, uint size, string message, Action again, Action finish)
    {
        GameDebuger.Log("Load Assets Number : " + count);
        if (count < 1)
        {
            finish();
            return;
        }
        updateMessageLabel.Text = I18nMessagesManager.gettext(message);
        _progress.Begin(size, Clock.RealNow);
        loadGroup.Active = true;
        ErrorType? failure = null;
        AssetbundleManager.Instance.StartLoad(_progress.Report, () =>
        {
            if (failure is { } error)
                Ask(error, again, "继续游戏", finish);
            else
                finish();
        }, error => failure ??= error);
    }

    void EnterGame()
    {
        var assets = AssetbundleManager.Instance;
        assets.BeginGame();
        assets.DownLoadCommonAtlas();
        MapAreasDataController.Instance.Check(true, assets.InitializeFreeDownloader);
        Node.Destroy();
        LoadAssetFinish();
    }

    sealed class Readiness
    {
        /// <summary>Real seconds at which the start began.</summary>
        public readonly double Began = GameLoop.Current.Clock.RealNow;

        public bool IsReady;
    }
}
