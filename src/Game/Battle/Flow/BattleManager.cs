using System.Runtime.CompilerServices;
using Game.Assets;
using Game.Model;
using Game.UI;
using Game.World;

namespace Game.Battle;

/// <summary>
/// Owns the current battle: hides the world for it, and brings the world back when it has ended. There is never more than
/// one; a record that comes while nothing may begin waits for its turn, and a later one takes its place.
/// </summary>
public sealed partial class BattleManager
{
    internal const string Interface = "Prefabs/BattleUIPrefab/BattleSceneUIPrefab";
    const string Scene = "Prefabs/BattleUIPrefab/BattleScenePrefab";
    const string OpeningMap = "BattleScene_101";
    const float FadeInTime = 0.6f, FadeOutTime = 0.1f;

    readonly ConditionalWeakTable<GameVideo, object> _told = [];

    GameVideo? _currentGameVideo;
    CameraConfigInfo? _origCameraConfigInfo;
    Outcome _battleResult;
    Action? _whenOver;
    IDisposable? _lock, _pause, _soundPause;

    /// <summary>The last battle of his own whose end the player has seen.</summary>
    string? _seen;

    bool _isDemo, _isWatch;

    /// <summary>What the waiting record is, and on whose side the player only looks on.</summary>
    (bool IsDemo, string WatchPlayerId) _waitsAs = (false, "");

    public delegate void BattleResultDelegate(GameVideo gameVideo, bool win);

    public static BattleManager Instance => Lifetime.Get<BattleManager>();

    /// <summary>The player has fought a battle, and the world can be seen again.</summary>
    public event BattleResultDelegate? OnBattleResult;

    /// <summary>The round for which commands are given now.</summary>
    public int NextGameRound { get; set; }

    /// <summary>The record that waits for its turn; a battle of the player's own, unless <see cref="PlayBattle"/> knew better.</summary>
    public GameVideo? tempGameVideo { get; set => (field, _waitsAs) = (value, (false, "")); }

    /// <summary>What the server has told last of a battle that it says still runs.</summary>
    internal GameVideo? Resumed { get; set; }

    /// <summary>
    /// The cage has been asked for since the last battle. What the pets win in this one may be in their records already when the
    /// report is played, so it is asked for again afterwards.
    /// </summary>
    public bool IsRejoined { get; set; }

    /// <summary>The node under which a battle stands; only active while there is one.</summary>
    public SceneObject Layer => field.IsAlive() ? field : field = new SceneObject("BattleLayer") { SurvivesSceneLoads = true };

    /// <summary>It goes on with the server. What is decided or only shown comes to its end by itself.</summary>
    bool IsUndecided => !_isDemo && _currentGameVideo is { auto: false } && Layer.Get<BattleNetworkHandler>() is { IsDecided: false };

    static WorldManager World => WorldManager.Instance;

    static UIManager Screens => UIManager.Instance;

    static bool IsInOpening => WorldManager.GameStartPlotMode;

    public static bool IsBattlePlaying() => Screens.UIMode == UIManager.UI_MODES.BATTLE;

    public bool isWatchMode() => _isWatch;

    public GameVideo? GetCurrentGameVideo() => _currentGameVideo;

    /// <summary>The current battle in a few numbers, for reports.</summary>
    public string GetBattleInfo() => _currentGameVideo is not { } battle ? "" : I18nMessagesManager.gettext("战斗ID=") + battle.id
        + (battle is PveGameVideo monsters ? I18nMessagesManager.gettext(" PVE怪物ID=") + monsters.npcMonsterId : "");

    /// <summary>The server tells of a battle: the time for the next commands runs from now on, whatever is shown before it.</summary>
    /// <returns>When something of it was told last, in real seconds.</returns>
    internal double Hear(GameVideo battle) => (double)_told.GetValue(battle, static _ => GameLoop.Current.Clock.RealNow);

    /// <summary>The same of rounds in it, also while it still waits for its turn.</summary>
    internal void Hear(GameVideo battle, List<GameVideoRound> rounds)
    {
        (battle.proccess ??= new() { gameVideoRounds = [] }).gameVideoRounds.AddRange(rounds);
        // What the record says was for the commands before them.
        battle.commandTime = 0;
        _told.Remove(battle);
        Hear(battle);
    }

    /// <summary>Enters a battle, or keeps it for later while nothing may begin.</summary>
    /// <param name="isDemo">The opening battle, or one for practice.</param>
    /// <param name="watchPlayerId">Whose side is near, when the player only looks on.</param>
    public void PlayBattle(GameVideo? gv, bool isDemo = false, bool isWatch = false, string watchPlayerId = "")
    {
        if (gv is null)
        {
            Log.Error("Can't get GameVideo");
            ScreenFadeInOut.FadeIn(null, FadeInTime);
            return;
        }
        Hear(gv);
        if (UIManager.UILOCK)
        {
            GameDebuger.Log("Can't enter battle (UIManager.UILOCK = true): " + Screens.Lock);
            (tempGameVideo, _waitsAs) = (gv, (isDemo, watchPlayerId));
            return;
        }
        // The server may have told of it again while it waited.
        if (tempGameVideo?.id == gv.id)
            tempGameVideo = null;
        // The answer to his wish to look on may have been lost.
        if (!isWatch && gv == Resumed && StrangerIn(gv) is { } stranger)
            (isWatch, watchPlayerId) = (true, stranger);
        _currentGameVideo = gv;
        _isDemo = isDemo;
        _isWatch = isWatch;
        GameDebuger.Log(GetBattleInfo());
        BattleChangeModel.instance.Clear();
        RandomTollgateTrigger.Forget();
        if (!isDemo)
            BattleAnalytics.TellBegin(gv);
        var handler = Layer.GetOrAdd<BattleNetworkHandler>();
        handler.Setup(gv, isDemo, isWatch, watchPlayerId);
        handler.StartNotifyListener();
        try
        {
            LeaveWorld();
        }
        catch (Exception error)
        {
            Log.Error("PlayBattle init exception, resetting UILOCK: " + gv.id, error);
            Abandon();
            throw;
        }
    }

    /// <summary>Enters a battle in place of the last one; a story or a change of scene comes to its end first.</summary>
    /// <param name="watchPlayerId">On whose side he only looks on; "" for a battle of his own.</param>
    public void ForcePlayBattle(GameVideo gv, string watchPlayerId = "", bool isDemo = false)
    {
        Guard.Run(nameof(Replaced), Replaced);
        RestoreCamera();
        _origCameraConfigInfo = null;
        Preferences.Flush();
        _lock?.Dispose();
        PlayBattle(gv, isDemo, isWatch: watchPlayerId != "", watchPlayerId);
    }

    /// <summary>
    /// Goes on with a battle that still ran when the player logged in, unless he knows how it has ended. One that the server has given up
    /// for it makes way.
    /// </summary>
    public void ResetBattle(GameVideo gv)
    {
        if (gv.id == _seen)
            return;
        World.StopHero();
        IsRejoined = true;
        if (_currentGameVideo is not { } current)
        {
            PlayBattle(gv);
            return;
        }
        if (current.id == gv.id && Layer.Get<BattleNetworkHandler>() is { } handler)
        {
            if (handler.ResetGameVideo(gv))
                return;
            if (_isWatch)
            {
                ForceDestroy();
                ForcePlayBattle(gv, handler.WatchPlayerId);
                return;
            }
        }
        tempGameVideo = gv;
        if (IsUndecided)
            Abandon();
    }

    /// <summary>Plays a battle whose end somebody waits for, however it comes.</summary>
    internal void PlayFor(GameVideo battle, Action whenOver)
    {
        _whenOver = whenOver;
        PlayBattle(battle, isDemo: true);
    }

    /// <summary>Begins the battle that came during a story or a change of scene.</summary>
    public void PlayWaiting()
    {
        if (!UIManager.UILOCK)
            PlayNext();
    }

    /// <returns>False when none waits.</returns>
    bool PlayNext()
    {
        if (tempGameVideo is not { } battle)
            return false;
        var (isDemo, watchPlayerId) = _waitsAs;
        tempGameVideo = null;
        ForcePlayBattle(battle, watchPlayerId, isDemo);
        return true;
    }

    /// <returns>Who fights on one side, when the player is on neither. Between servers he may bear another id, and always fights himself.</returns>
    static string? StrangerIn(GameVideo gv)
    {
        if (gv.auto || gv is CrossPvpGameVideo)
            return null;
        var (own, one) = (PlayerModel.Instance.GetPlayerId(), gv.AContingent?.playerId);
        return string.IsNullOrEmpty(one) || one == own || gv.BContingent?.playerId == own ? null : one;
    }

    /// <summary>Nothing else may begin until the battle is over.</summary>
    internal void Lock() => _lock = Screens.Lock.Take("battle");

    void LeaveWorld()
    {
        PlayerView.StopStepSound();
        ShowNames(false);
        // He comes no farther until it is over.
        World.TellPlace();
        Lock();
        Screens.CloseOtherModule();
        Screens.UIMode = UIManager.UI_MODES.BATTLE;
        _origCameraConfigInfo = WorldCamera?.camInfo;
        if (!ScreenFadeInOut.IsNotAllBlack())
        {
            OnFinishFadeEffect();
            return;
        }
        // Loading stops the loop, and no fade would run any more. The stroke that begins the battle is heard through it.
        _soundPause ??= GamePauseController.Instance.PauseSounds("battle");
        if (World.worldModel is not null)
            PlayBattleEffects();
        ScreenFadeInOut.FadeOut(OnFinishFadeEffect, "", FadeOutTime);
    }

    /// <summary>The screen is black. The game stands still from here on, so that nothing happens in a world that goes.</summary>
    void OnFinishFadeEffect()
    {
        if (_currentGameVideo is not { } battle)
            return;
        _pause ??= GamePauseController.Instance.Pause("battle");
        Screens.EnterBattleMode();
        World.HideScene();
        var map = IsInOpening ? OpeningMap : World.worldModel?.GetBattleSceneName() ?? OpeningMap;
        BattleSceneLoader.Instance.LoadScene(map, () => OnBattleMapLoaded(battle, map));
    }

    void OnBattleMapLoaded(GameVideo battle, string map)
    {
        // The battle may have been called off meanwhile.
        if (_currentGameVideo != battle)
            return;
        Layer.Active = true;
        GameDebuger.Log("PlayBattle " + battle.id);
        MapLook.SetBattleMapFog(MapLoader.Instance.loadData(map), map, World.worldModel?.sceneDto?.sceneMap);
        if (ResourcePoolManager.Instance.SpawnUIPrefab(Scene) is { } template && Place(template).Get<BattleSceneInitializer>() is { } stage)
            stage.Initialize(battle, _isDemo);
        else
        {
            Abandon();
            return;
        }
        PlayMusic(battle);
        Resume();
    }

    void Resume()
    {
        _pause?.Dispose();
        _soundPause?.Dispose();
        (_pause, _soundPause) = (null, null);
    }

    SceneObject Place(SceneObject template)
    {
        var stage = Layer.AddChild(template);
        stage.Name = "BattleScenePrefab";
        return stage;
    }

    static void PlayMusic(GameVideo battle) => AudioManager.Instance.FadeTo(
        TollgateOf(battle)?.battleMusic is { Length: > 0 } music ? music : "music_scenes/music_battle_" + Random.Shared.Next(1, 4),
        "music_scenes/music_battle_1");

    /// <summary>The row of the place where a battle against monsters is fought.</summary>
    internal static Tollgate? TollgateOf(GameVideo? battle) => ((battle as PveGameVideo)?.npcMonster as NpcMonster)?.tollgate;

    /// <summary>The player is to catch his first pet, and is shown how. Whoever meets it later, or only looks on, knows.</summary>
    internal static bool IsLesson(GameVideo? battle) => TollgateOf(battle)?.id == Known.Tollgate.FirstCatch && !Instance.isWatchMode()
        && MissionManager.Instance.model.GetPlayerMissionDto(Known.Mission.LostLamb) is { status: PlayerMissionDto.PlayerMissionStatus_Progress };

    static CameraController? WorldCamera => LayerManager.getWorldCamera()?.Node.Get<CameraController>();

    static void ShowNames(bool isShown)
    {
        if (LayerManager.getWorldCamera()?.Node.FindChild("PlayerNameCamera") is { } names)
            names.Active = isShown;
    }

    /// <summary>The hero may have been put elsewhere meanwhile, where the map is looked at in another way.</summary>
    void RestoreCamera()
    {
        if (_origCameraConfigInfo is { } view && view == WorldCamera?.camInfo)
            WorldCamera?.Enter(view);
    }
}
