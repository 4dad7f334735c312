namespace Game.App;

/// <summary>
/// The game's shell, from the end of a login to the logout. It sets up what lives that long, step by step: one that fails is
/// logged and the next one runs. Then it lets the player into the world.
/// </summary>
public sealed partial class AppManager : Component
{
    const string AppManagerPrefabPath = "Prefabs/App/AppManager";

    /// <summary>In this order. A feature that has to be set up for each login has its line here.</summary>
    static readonly (string Name, Action Run)[] Steps =
    [
        (nameof(SystemSetting), SystemSetting.Setup),
        (nameof(WorldStage), WorldStage.Build),
        (nameof(UIManager), static () => UIManager.Instance.Setup()),
        (nameof(GuideManager), static () => GuideManager.Instance.Setup()),
        (nameof(TipManager), TipManager.Setup),
        (nameof(AudioManager), static () => AudioManager.Instance.Setup()),
        (nameof(SceneStoryManager), static () => SceneStoryManager.Instance.Setup(PlayerModel.Instance.GetPlayer().playerPlots)),
        (nameof(ListenerRegister), ListenerRegister.Setup),
        (nameof(PetCageModel), static () => PetCageModel.Instance.UpDate()),
        (nameof(PacketModel), static () => PacketModel.Instance.update()),
        (nameof(IllustrationManager), static () => IllustrationManager.Instance.SetUp()),
        (nameof(PetLineupSkillUIInfoModel), static () => PetLineupSkillUIInfoModel.Instance.Start()),
        (nameof(BaseUIInfoManager), static () => BaseUIInfoManager.Instance.SetUIInfo()),
        (nameof(LingxiBeidouManager), static () => LingxiBeidouManager.Instance.Setup()),
        (nameof(UITalentManger), static () => UITalentManger.Instance.Setup()),
        (nameof(PlayerGoodsModel), static () => PlayerGoodsModel.Instance.Setup()),
        (nameof(GuildModel), static () => GuildModel.Instance.upDateGuildInfo(null)),
        (nameof(MissionManager), static () => MissionManager.Instance.SetUp()),
        (nameof(ProxySevenDayActivityModule), ProxySevenDayActivityModule.CheckNewGuyAciviement),
        (nameof(UpgradeRewardController), static () => UpgradeRewardController.Instance.Setup()),
        (nameof(PlayerModel), static () => PlayerModel.Instance.CallBackWhenInitUserData()),
        (nameof(TimingNoticeManager), static () => TimingNoticeManager.Instance.Setup()),
        (nameof(SystemSetting.SetTimeScale), static () => SystemSetting.SetTimeScale(false, 1)),
    ];

    /// <summary>The player has yet to make his hero.</summary>
    public static bool NewPlayerMode { get => Lifetime.Get<Mode>().IsNewPlayer; set => Lifetime.Get<Mode>().IsNewPlayer = value; }

    /// <summary>Makes the shell, with the main screen below it, for the player who has just logged in.</summary>
    public static void InitAppManager()
    {
        Remove();
        try
        {
            if (LayerManager.AddScreen(AppManagerPrefabPath, 0) is null)
                throw new InvalidOperationException(AppManagerPrefabPath + " is missing");
        }
        catch (Exception error)
        {
            Log.Error("Login.NextScene: AppManager.InitAppManager 异常", error);
            GiveUp();
        }
    }

    /// <summary>Logs the player out, if he is in, and shows the login.</summary>
    public static void GotoLoginScene()
    {
        XSocketMsgSyn.CheckConnected = false;
        UIManager.Instance.UIMode = UIManager.UI_MODES.WORLD;
        if (XSocket.IsOnLink)
            ServiceRequestAction.requestServer(PlayerService.logout());
        LoginManager.Instance.destroy();
        WindowManager.CleanAllView();
        ModuleManager.Instance.ClearAllModules();
        Guard.Run(nameof(AppNeighbours.LeaveWorld), AppNeighbours.Current.LeaveWorld);
        Remove();
        CoolDownManager.Instance.ClearAllCoolDownData();
        PlayerModel.Forget();
        DataManager.Instance.PreLoadDataCache();
        Login.StartLogin();
        AppUtils.PlayMusic("music_scenes/music_story_1");
    }

    protected override void OnStart()
    {
        foreach (var (name, run) in Steps)
            Guard.Run("AppManager Init: " + name, run);
        if (NewPlayerMode)
            StartRoutine(WelcomeNewPlayer());
        else
            StartGame();
    }

    /// <summary>The player has seen enough of a story.</summary>
    public void OnExitStory() => SceneStoryManager.Instance.StopStory();

    public void OnReplayStory() => SceneStoryManager.Instance.ReplayStory();

    protected override void OnDestroyed()
    {
        if (_screen.IsAlive())
            _screen.Destroy();
    }

    static void Remove()
    {
        if (SceneObject.FindAny<AppManager>() is { } shell)
            shell.Node.DestroyNow();
    }

    static void StartGame()
    {
        try
        {
            (AppNeighbours.Current.EnterWorld ?? throw new InvalidOperationException("Nobody has a world to enter"))();
        }
        catch (Exception error)
        {
            Log.Error("AppManager Init: GoStartGame() 异常——世界入口丢失", error);
            GiveUp();
            return;
        }
        if (!NewPlayerMode)
            Guard.Run(nameof(AppNeighbours.OpenSignBoard), AppNeighbours.Current.OpenSignBoard);
    }

    /// <summary>There is no way into the game, only back to the login.</summary>
    static void GiveUp()
    {
        UIManager.UILOCK = false;
        ScreenFadeInOut.FadeInAtOnce();
        WindowManager.showMessageBox(I18nMessagesManager.gettext("游戏初始化异常，请重新登录"), ExitGameScript.Instance.HanderRelogin, isShowCloseBtn: false);
    }

    sealed class Mode
    {
        public bool IsNewPlayer;
    }
}
