using System.Globalization;
using Game.Assets;
using Game.Model;
using Game.Net;
using Game.UI;

namespace Game.World;

/// <summary>
/// Owns the scene that the hero is in. It asks the server for the next one, has its map loaded behind the scene-change screen,
/// hides it during battles and stories, and reports where the hero is.
/// </summary>
public sealed partial class WorldManager
{
    /// <summary>Names it among those who hold the interface and the game.</summary>
    const string Change = "change of scene";

    bool _keepsScene = true;
    IDisposable? _lock, _pause;
    int _toSceneCameraId = -1;

    /// <summary>Where others have been told last that the hero goes or stands.</summary>
    (float X, float Z) _planned;

    /// <summary>How often in a row the server has not said where a gate leads.</summary>
    int _silences;

    public static WorldManager Instance => Lifetime.Get<WorldManager>();

    /// <inheritdoc cref="UIManager.IsInOpening"/>
    public static bool GameStartPlotMode { get => UIManager.Instance.IsInOpening; set => UIManager.Instance.IsInOpening = value; }

    /// <summary>A hidden map stays in memory, where there is enough of it.</summary>
    public static bool KeepSceneMode { get => Instance._keepsScene && !SystemSetting.LowMemory; set => Instance._keepsScene = value; }

    /// <summary>The hero has come into a scene.</summary>
    public event Action<SceneDto>? OnSceneChanged;

    /// <summary>The server has sent the player to a scene, and nothing else may come between any more.</summary>
    public event Action? Departed;

    /// <summary>No other scene comes after all: the hero goes on in this one.</summary>
    public event Action? Stayed;

    /// <summary>The first scene after a login stands, and the server knows it.</summary>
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
    public WorldModel? worldModel { get; private set; }

    /// <summary>The scene's figures; null between two scenes.</summary>
    public WorldView? worldView { get; private set; }

    /// <summary>A scene that the server sent during a battle, to be entered after it.</summary>
    public SceneDto? InBattleTempSceneDto { get; set; }

    /// <summary>The scene that the player is on his way into; null when he is there.</summary>
    internal SceneDto? SceneToCome => InBattleTempSceneDto ?? (_sceneDto == worldModel?.sceneDto ? null : _sceneDto);

    internal void TellGuildPostReached(NpcStateDto post) => GuildPostReached?.Invoke(post);

    /// <summary>The scene in a few numbers, for reports.</summary>
    public string getWorldInfo() => worldModel?.sceneDto is { } scene
        ? I18nMessagesManager.gettext("场景ID=") + scene.id + I18nMessagesManager.gettext(" 原地图ID=") + scene.sceneMap?.id
            + I18nMessagesManager.gettext(" 黑夜=") + PlayerModel.Instance.dto?.night + I18nMessagesManager.gettext(" 天气ID=") + scene.weatherId
        : "";


    internal void TellBegun() => Guard.Run(nameof(Began), Began);

    internal void TellArrived(SceneDto scene, bool isFirst) => Arrived?.Invoke(scene, isFirst);

    internal void TellGathered(int place) => Gathered?.Invoke(place);

    internal void TellIdle() => HeroIdled?.Invoke();

    public SceneObject? GetHeroView() => worldView?.heroPlayer;

    public NpcView? GetNpcView() => worldView?.npcView;

    /// <summary>The hero no longer goes where a mission was leading him.</summary>
    public void GiveUpWay() => MissionGuidePathFinder.Instance.ClearNpcPath();

    /// <summary>The hero stands still, and others see it.</summary>
    public void StopHero()
    {
        GetHeroView()?.Get<PlayerView>()?.StopAndIdle();
        TellPlace();
    }

    /// <summary>Whoever has been told that the hero is going elsewhere sees him where he is.</summary>
    public void TellPlace()
    {
        if (GetHeroView() is { Position: var place } && (place.X, place.Z) != _planned)
            PlanWalk(place.X, place.Z);
    }

    public bool InFirstScene() => worldModel?.sceneDto?.id == Known.SceneMap.First;

    /// <summary>Asks the server for a scene.</summary>
    /// <param name="sceneId">0 for the one in which the player's record says that he is.</param>
    /// <param name="toSceneCameraId">-1 for the scene's own.</param>
    /// <param name="singleTeleport">He comes by a gate that leads one way.</param>
    public void Enter(int sceneId, int toSceneCameraId, bool singleTeleport)
    {
        GameDebuger.Log("WorldManager.Enter " + sceneId);
        if (UIManager.UILOCK)
        {
            GameDebuger.Log("Can't change the scene during: " + UIManager.Instance.Lock);
            return;
        }
        Lock();
        var needPause = sceneId != 0;
        if (!needPause)
            sceneId = PlayerModel.Instance.GetPlayer().sceneId;
        MapAreasDataController.Instance.WaitChecking(() =>
        {
            if (MapAreasDataController.Instance.IsAreaComplete(Text(sceneId)))
                GoToNextScene(sceneId, toSceneCameraId, needPause, singleTeleport);
            else
            {
                if (WorldView.FirstEnter)
                    ScreenFadeInOut.FadeInAtOnce();
                LandMissing?.Invoke(new(
                    Text(sceneId), () => GoToNextScene(sceneId, toSceneCameraId, needPause, singleTeleport), Abort, IsForced: WorldView.FirstEnter));
            }
        });
    }

    /// <summary>Tells the server where the hero stands.</summary>
    /// <returns>False when it can't be told now.</returns>
    public bool VerifyWalk(float toX, float toY, int shotId)
    {
        if (!CanReport)
            return false;
        ServiceRequestAction.requestServer(SceneService.verifyWalk(worldModel!.sceneDto!.id, toX, toY, shotId));
        return true;
    }

    /// <summary>Tells the server where the hero is going.</summary>
    public void PlanWalk(float targetX, float targetY)
    {
        if (!CanReport)
            return;
        _planned = (targetX, targetY);
        ServiceRequestAction.requestServer(SceneService.planWalk(worldModel!.sceneDto!.id, targetX, targetY));
    }

    /// <summary>The music of the scene, by night another one than by day.</summary>
    public void LoadWorldSceneMusic()
    {
        if (_sceneDto?.sceneMap is { } map && (MapLook.PhaseOf(map) == 2 ? map.nightMusic : map.dayMusic) is { Length: > 0 } music)
            AudioManager.Instance.FadeTo(music, "music_scenes/music_country_1");
    }

    bool CanReport => XSocket.IsOnLink && _sceneDto is not null && worldModel?.sceneDto?.id == _sceneDto.id && !UIManager.UILOCK;

    void GoToNextScene(int sceneId, int toSceneCameraId, bool needPause, bool singleTeleport)
    {
        if (!CheckSceneAsset(sceneId))
        {
            AbortWithoutLand();
            return;
        }
        if (needPause)
        {
            _pause ??= GamePauseController.Instance.Pause(Change);
            PlayerView.StopStepSound();
        }
        _toSceneCameraId = toSceneCameraId;
        RandomTollgateTrigger.Waiting = false;
        ServiceRequestAction.requestServer(
            singleTeleport ? SceneService.deliver(sceneId) : SceneService.enter(sceneId), I18nMessagesManager.gettext("请求进入场景"),
            scene =>
            {
                _silences = 0;
                EnterWithSceneDto(scene, _toSceneCameraId);
            },
            undo: () =>
            {
                // Before his first scene a player is asked himself how it goes on after a lost link, and one who has logged out
                // is on his way back already.
                if (XSocket.IsOnLink || !WorldView.FirstEnter)
                    Abort();
            },
            refused: error =>
            {
                TipManager.ShowError(error);
                if (error is NoAnswer)
                    DoubtHunt();
            });
    }

    /// <summary>He comes back over a new link, and his hunt leads him to the same gate again.</summary>
    void DoubtHunt()
    {
        if (!PlayerModel.Instance.IsAutoHangUp() || ++_silences < 2)
            return;
        _silences = 0;
        PlayerModel.Instance.SetAutoHangUp(false);
        TipManager.AddRedTip(I18nMessagesManager.gettext("前面的路一直不通，挂机已停止"));
    }

    /// <summary>The server may know lands that this client neither has nor can load. Who is in the world already is told then.</summary>
    static bool CheckSceneAsset(int sceneId)
    {
        if (ResourceLoader.IsAssetExist(MapLoader.PathOf(Text(sceneId), MapLoader.TYPE_DATA)) && ResourceLoader.IsAssetExist(MapLoader.PathOf(Text(sceneId), MapLoader.TYPE_INFO)))
            return true;
        Log.Warning($"CheckSceneAsset false {sceneId}");
        if (!WorldView.FirstEnter)
            TipManager.AddRedTip(NoLand);
        return false;
    }

    /// <summary>Who is in no scene yet reads why first, since all dialogs close on the way back to the login.</summary>
    void AbortWithoutLand()
    {
        if (!WorldView.FirstEnter)
        {
            Abort();
            return;
        }
        ScreenFadeInOut.FadeInAtOnce();
        SessionScreens.Current.MessageBox(NoLand, Abort);
    }

    /// <summary>No other scene comes: the player goes on in this one, or back to the login when he is in none yet.</summary>
    void Abort()
    {
        // Another one is on its way already.
        if (_sceneDto is not null && _sceneDto != worldModel?.sceneDto)
            return;
        Resume();
        Unlock();
        // He stands before a gate that doesn't let him through, or knows no longer where he was going.
        GiveUpWay();
        if (WorldView.FirstEnter)
            LinkLoss.Current.BackToLogin();
        else
            Guard.Run(nameof(Stayed), Stayed);
    }

    /// <summary>Nothing else may begin until the next scene stands.</summary>
    void Lock() => _lock ??= UIManager.Instance.Lock.Take(Change);

    void Unlock()
    {
        _lock?.Dispose();
        _lock = null;
    }

    void Resume()
    {
        _pause?.Dispose();
        _pause = null;
    }

    static string NoLand => I18nMessagesManager.gettext("文件加载错误, 请重装来修复此错误");

    static string Text(int id) => id.ToString(CultureInfo.InvariantCulture);
}
