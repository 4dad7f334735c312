using System.Globalization;
using Game.Battle;
using Game.UI;
using Game.World;
using Protocol.Stories;

namespace Game.Story;

/// <content>Shows a story once more. When it plays on another land, that takes the place of the scene meanwhile.</content>
public sealed partial class SceneStoryManager
{
    const float LOAD_MAP_TIMEOUT = 30;

    /// <summary>The story that has another land, from its choice until the scene is back.</summary>
    SceneStoryInfo? _storyInfo;

    CameraConfigInfo? _origCameraConfigInfo;

    /// <summary>While one land goes and the other comes, both times.</summary>
    IDisposable? _lock;

    static CameraController? Camera => LayerManager.getWorldCamera()?.Node.Get<CameraController>();

    /// <returns>False when there is no such story.</returns>
    public bool ReplayStory(int storyId)
    {
        GameDebuger.Log("ReplayStory plotId=" + storyId);
        if (StoryOf(storyId) is not { } info)
            return false;
        if (UIManager.UILOCK)
            return true;
        _testMode = true;
        var map = GetStoryMapId(info).ToString(CultureInfo.InvariantCulture);
        if (map == WorldManager.Instance.worldModel?.GetReourceID())
            Play(info, testMode: true, replayMode: true);
        else
            LoadMapAndPlayPlot(info);
        return true;
    }

    void LoadMapAndPlayPlot(SceneStoryInfo info)
    {
        _storyInfo = info;
        RandomTollgateTrigger.Waiting = false;
        Lock(() =>
        {
            SceneChangeEffect.Loader.loadMapFinish = null;
            RestoreWorld();
        });
        var hold = _lock;
        ShowNames(false);
        UIManager.Instance.CloseOtherModule();
        UIManager.Instance.UIMode = UIManager.UI_MODES.STORY;
        _origCameraConfigInfo = Camera?.camInfo;
        if (ScreenFadeInOut.IsNotAllBlack())
            ScreenFadeInOut.FadeOut(() => LoadMap(info, hold), string.Format(I18nMessagesManager.gettext("载入剧情[{0}]..."), I18nMessagesManager.gettext(PlotOf(info.id)?.name)), FadeTime);
        else
            LoadMap(info, hold);
    }

    /// <param name="hold">Another one, or none, when the story has been given up while the screen got dark.</param>
    void LoadMap(SceneStoryInfo info, IDisposable? hold)
    {
        if (_lock != hold)
            return;
        UIManager.Instance.EnterStoryMode();
        WorldManager.KeepSceneMode = false;
        WorldManager.Instance.HideScene();
        var (loader, map) = (SceneChangeEffect.Loader, GetStoryMapId(info));
        loader.loadMapFinish = allFinish =>
        {
            if (!allFinish)
                return;
            loader.loadMapFinish = null;
            Unlock();
            MapLook.SetMapFog(MapLoader.Instance.loadData(map.ToString(CultureInfo.InvariantCulture)), null);
            if (_storyPlayer?.Play(info, hasNextPlot: true, replayMode: true, _ => RestoreWorld()) is not true)
                RestoreWorld();
        };
        loader.LoadMap(map);
    }

    /// <summary>Nothing else may begin until the land stands. One that never comes must not lock the player out of his screen.</summary>
    void Lock(Action giveUp)
    {
        _lock = UIManager.Instance.Lock.Take(nameof(ReplayStory));
        SceneChangeEffect.Loader.StartRoutine(LoadMapTimeoutGuard(_lock, giveUp));
    }

    void Unlock()
    {
        _lock?.Dispose();
        _lock = null;
    }

    IEnumerator<Wait?> LoadMapTimeoutGuard(IDisposable hold, Action giveUp)
    {
        var loadMapStartTime = GameLoop.Current.Clock.RealNow;
        while (GameLoop.Current.Clock.RealNow - loadMapStartTime < LOAD_MAP_TIMEOUT)
        {
            yield return Wait.RealSeconds(1);
            if (_lock != hold)
                yield break;
        }
        Log.Error("SceneStoryManager.LoadMapTimeout: 30s timeout, force reset UILOCK");
        Unlock();
        giveUp();
    }

    void RestoreWorld()
    {
        Lock(Return);
        // Or it would be seen once more, without the story.
        WorldStage.Current.RemoveLand();
        WorldManager.Instance.RestoreScene(false, Return);
    }

    /// <summary>The scene is back, and a battle that has come meanwhile may begin.</summary>
    void Return()
    {
        if (_storyInfo is null)
            return;
        EndReplay();
        UIManager.Instance.ExitStoryMode();
        if (WorldManager.Instance.worldModel is { } world)
            MapLook.SetMapFog(world.mapRenderInfo, world.sceneDto?.sceneMap);
        if (_origCameraConfigInfo is { } view)
            Camera?.Show(view);
        BattleManager.Instance.PlayWaiting();
    }

    /// <summary>Another scene comes, and the old one not back. The story that plays there ends; it has not been seen, and comes again.</summary>
    internal void Abandon()
    {
        _storyPlayer?.ForgetView();
        if (_storyInfo is null && !IsPlaying)
            return;
        _storyPlayer?.ForceDestroy();
        if (_storyInfo is not null)
            SceneChangeEffect.Loader.loadMapFinish = null;
        EndReplay();
        if (ScreenFadeInOut.Current.Alpha > 0)
            ScreenFadeInOut.FadeIn(null, FadeTime);
        UIManager.Instance.ExitStoryMode();
    }

    void EndReplay()
    {
        if (_storyInfo is null)
            return;
        _storyInfo = null;
        Unlock();
        WorldManager.KeepSceneMode = true;
        ShowNames(true);
    }

    static void ShowNames(bool isShown) => LayerManager.getWorldCamera()?.Node.FindChild("PlayerNameCamera")?.Active = isShown;
}
