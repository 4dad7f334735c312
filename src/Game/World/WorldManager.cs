using System.Globalization;

namespace Game.World;

/// <summary>
/// Owns the scene that the hero is in. It asks the server for the next one, has its map loaded behind the scene-change screen,
/// hides it during battles and stories, and reports where the hero is.
/// </summary>
public sealed partial class WorldManager
{
    const int FirstScene = 1340;

    /// <summary>Real seconds after which nobody believes any more that a scene is still coming.</summary>
    const double Patience = 30;

    bool _startsWithPlot, _keepsScene = true;
    double? _lockedAt, _waitsSince;
    int _toSceneCameraId = -1;

    public static WorldManager Instance => Lifetime.Get<WorldManager>();

    /// <summary>A new player is in the opening story.</summary>
    public static bool GameStartPlotMode { get => Instance._startsWithPlot; set => Instance._startsWithPlot = value; }

    /// <summary>A hidden map stays in memory.</summary>
    public static bool KeepSceneMode { get => Instance._keepsScene; set => Instance._keepsScene = value; }

    /// <summary>The hero has come into a scene.</summary>
    public event Action<SceneDto>? OnSceneChanged;

    /// <summary>The first scene after a login stands. Whoever has to ask the server for something then listens here.</summary>
    public event Action? Began;

    /// <summary>The hero stands in a scene; true in the first one after a login.</summary>
    public event Action<SceneDto, bool>? Arrived;

    /// <summary>The hero has gathered what grows at a place, by its id.</summary>
    public event Action<int>? Gathered;

    /// <summary>The hero stands about; a beginner may not know where to go.</summary>
    public event Action? HeroIdled;

    /// <summary>On the battlefield of the guilds the hero has come to a place where ore is dug, or to a gate.</summary>
    public event Action<NpcStateDto>? GuildPostReached;

    /// <summary>What is known about the scene; null between two scenes.</summary>
    public WorldModel? worldModel { get; set; }

    /// <summary>The scene's figures; null between two scenes.</summary>
    public WorldView? worldView { get; set; }

    /// <summary>A scene that the server sent during a battle, to be entered after it.</summary>
    public SceneDto? InBattleTempSceneDto { get; set; }

    internal void TellGuildPostReached(NpcStateDto post) => GuildPostReached?.Invoke(post);

    /// <summary>The scene in a few numbers, for reports.</summary>
    public string getWorldInfo() => worldModel?.sceneDto is { } scene
        ? I18nMessagesManager.gettext("场景ID=") + scene.id + I18nMessagesManager.gettext(" 原地图ID=") + scene.sceneMap?.id
            + I18nMessagesManager.gettext(" 黑夜=") + PlayerModel.Instance.dto?.night + I18nMessagesManager.gettext(" 天气ID=") + scene.weatherId
        : "";

    static double Now => GameLoop.Current.Clock.RealNow;

    internal void TellBegun() => Guard.Run(nameof(Began), Began);

    internal void TellArrived(SceneDto scene, bool isFirst) => Arrived?.Invoke(scene, isFirst);

    internal void TellGathered(int place) => Gathered?.Invoke(place);

    internal void TellIdle() => HeroIdled?.Invoke();

    public SceneObject? GetHeroView() => worldView?.heroPlayer;

    public NpcView? GetNpcView() => worldView?.npcView;

    public bool InFirstScene() => worldModel?.sceneDto?.id == FirstScene;

    /// <summary>Asks the server for a scene.</summary>
    /// <param name="sceneId">0 for the one in which the player's record says that he is.</param>
    /// <param name="toSceneCameraId">-1 for the scene's own.</param>
    /// <param name="singleTeleport">He comes by a gate that leads one way.</param>
    public void Enter(int sceneId, int toSceneCameraId, bool singleTeleport)
    {
        GameDebuger.Log("WorldManager.Enter " + sceneId);
        if (UIManager.UILOCK && !BreakStaleLock())
        {
            NpcView.EnableTrigger = true;
            return;
        }
        NpcView.EnableTrigger = false;
        var needPause = sceneId != 0;
        if (!needPause)
            sceneId = PlayerModel.Instance.GetPlayer().sceneId;
        _waitsSince = Now;
        MapAreasDataController.Instance.WaitChecking(() =>
        {
            _waitsSince = null;
            if (MapAreasDataController.Instance.IsAreaComplete(Text(sceneId)))
                GoToNextScene(sceneId, toSceneCameraId, needPause, singleTeleport);
            else
            {
                if (WorldView.FirstEnter)
                    ScreenFadeInOut.FadeInAtOnce();
                ProxyDownloadPanel.OpenDialogue(
                    GoToNextScene, Abort, Text(sceneId), toSceneCameraId, needPause, singleTeleport, forceUpdate: WorldView.FirstEnter);
            }
            AppUtils.JudgeShowOrHideDownBtnInMainUI();
        });
    }

    /// <summary>Tells the server where the hero stands.</summary>
    public void VerifyWalk(float toX, float toY, int shotId)
    {
        if (CanReport)
            ServiceRequestAction.requestServer(SceneService.verifyWalk(worldModel!.sceneDto!.id, toX, toY, shotId));
    }

    /// <summary>Tells the server where the hero is going.</summary>
    public void PlanWalk(float targetX, float targetY)
    {
        if (CanReport)
            ServiceRequestAction.requestServer(SceneService.planWalk(worldModel!.sceneDto!.id, targetX, targetY));
    }

    public void LoadWorldSceneMusic()
    {
        if (_sceneDto?.sceneMap is { } map && (PlayerModel.Instance.GetPlayer().night ? map.nightMusic : map.dayMusic) is { Length: > 0 } music)
            AppUtils.PlayMusic(music, "music_scenes/music_country_1");
    }

    bool CanReport => _sceneDto is not null && worldModel?.sceneDto?.id == _sceneDto.id && !UIManager.UILOCK;

    /// <summary>Only its own lock can be stale: a battle or a story may take as long as it likes.</summary>
    bool BreakStaleLock()
    {
        if ((_waitsSince ?? _lockedAt) is not { } since || Now - since <= Patience)
            return false;
        GameDebuger.Log($"WorldManager.Enter {(_waitsSince is null ? "UILOCK" : "WaitChecking")} 超时30秒，强制解锁");
        Unlock();
        return true;
    }

    void GoToNextScene(int sceneId, int toSceneCameraId, bool needPause, bool singleTeleport)
    {
        if (!CheckSceneAsset(sceneId))
        {
            Abort();
            return;
        }
        if (needPause)
        {
            GamePauseController.Instance.Pause();
            PlayerView.StopStepSound();
        }
        _toSceneCameraId = toSceneCameraId;
        RandomTollgateTrigger.Waiting = false;
        (UIManager.UILOCK, _lockedAt) = (true, Now);
        UIManager.Instance.HideJoystick();
        var isAnswered = false;
        ServiceRequestAction.requestServer(
            singleTeleport ? SceneService.deliver(sceneId) : SceneService.enter(sceneId),
            I18nMessagesManager.gettext("请求进入场景"),
            reply =>
            {
                isAnswered = reply is SceneDto;
                EnterWithSceneDto(reply as SceneDto, _toSceneCameraId);
            },
            static error => TipManager.AddRedTip(error.message),
            onFinish: () =>
            {
                // Refused, out of time or with a reply that is no scene. Before his first scene a player is asked himself how
                // it goes on after a lost link, and one who has logged out is on his way back already.
                if (!isAnswered && (XSocket.IsOnLink || !WorldView.FirstEnter))
                    Abort();
            });
    }

    static bool CheckSceneAsset(int sceneId)
    {
        var isThere = GameSetting.IsLoadLocalAssets
            || ResourceLoader.IsAssetExist(MapLoader.PathOf(Text(sceneId), MapLoader.TYPE_DATA))
            && ResourceLoader.IsAssetExist(MapLoader.PathOf(Text(sceneId), MapLoader.TYPE_INFO));
        GameDebuger.Log("CheckSceneAsset " + isThere);
        return isThere;
    }

    /// <summary>No other scene comes: the player goes on in this one, or back to the login when he is in none yet.</summary>
    void Abort()
    {
        GamePauseController.Instance.Play();
        Unlock();
        if (WorldView.FirstEnter)
        {
            LinkLoss.Current.BackToLogin();
            return;
        }
        NpcView.EnableTrigger = true;
        UIManager.Instance.ShowMainUI();
        UIManager.Instance.ShowJoystick();
    }

    void Unlock()
    {
        UIManager.UILOCK = false;
        _lockedAt = _waitsSince = null;
    }

    static string Text(int id) => id.ToString(CultureInfo.InvariantCulture);
}
