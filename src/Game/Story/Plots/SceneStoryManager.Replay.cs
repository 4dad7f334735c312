using System.Globalization;
using Protocol.Stories;

namespace Game.Story;

/// <content>Shows a story once more. When it plays on another land, that takes the place of the scene meanwhile.</content>
public sealed partial class SceneStoryManager
{
    const float LOAD_MAP_TIMEOUT = 30;

    /// <summary>The story that has another land, from its choice until the scene is back.</summary>
    SceneStoryInfo? _storyInfo;

    CameraConfigInfo? _origCameraConfigInfo;

    static CameraController? Camera => LayerManager.getWorldCamera()?.Node.Get<CameraController>();

    public void ReplayStory(int storyId)
    {
        GameDebuger.Log("ReplayStory plotId=" + storyId);
        if (StoryOf(storyId) is not { } info || UIManager.UILOCK)
            return;
        _testMode = true;
        var map = GetStoryMapId(info).ToString(CultureInfo.InvariantCulture);
        if (map == WorldManager.Instance.worldModel?.GetReourceID())
            Play(info, testMode: true, replayMode: true);
        else
            LoadMapAndPlayPlot(info);
    }

    void LoadMapAndPlayPlot(SceneStoryInfo info)
    {
        _storyInfo = info;
        RandomTollgateTrigger.Waiting = false;
        UIManager.UILOCK = true;
        SetWorldAlive(false);
        UIManager.Instance.CloseOtherModule();
        UIManager.Instance.HideMainUI();
        if (!WorldManager.GameStartPlotMode)
            WorldHold.Current.HideGuide?.Invoke();
        _origCameraConfigInfo = Camera?.camInfo;
        SceneChangeEffect.Loader.StartRoutine(LoadMapTimeoutGuard(info));
        if (ScreenFadeInOut.IsNotAllBlack())
            AppUtils.FadeOut(() => LoadMap(info), string.Format(I18nMessagesManager.gettext("载入剧情[{0}]..."), PlotOf(info.id)?.name), FadeTime);
        else
            LoadMap(info);
    }

    void LoadMap(SceneStoryInfo info)
    {
        if (_storyInfo != info)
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
            UIManager.UILOCK = false;
            AppUtils.SetMapFog(MapLoader.Instance.loadData(map.ToString(CultureInfo.InvariantCulture)), null);
            if (_storyPlayer?.Play(info, hasNextPlot: true, replayMode: true, _ => RestoreWorld()) is not true)
                RestoreWorld();
        };
        loader.LoadMap(map);
    }

    /// <summary>A land that never comes must not lock the player out of his screen.</summary>
    IEnumerator<Wait?> LoadMapTimeoutGuard(SceneStoryInfo info)
    {
        var loadMapStartTime = GameLoop.Current.Clock.RealNow;
        while (GameLoop.Current.Clock.RealNow - loadMapStartTime < LOAD_MAP_TIMEOUT)
        {
            yield return Wait.RealSeconds(1);
            if (_storyInfo != info || !UIManager.UILOCK || _storyPlayer?.IsPlaying is true)
                yield break;
        }
        Log.Error("SceneStoryManager.LoadMapTimeout: 30s timeout, force reset UILOCK");
        UIManager.UILOCK = false;
        SceneChangeEffect.Loader.loadMapFinish = null;
        RestoreWorld();
    }

    void RestoreWorld()
    {
        AppUtils.FadeIn(null, FadeTime);
        WorldManager.Instance.RestoreScene(false, () =>
        {
            if (_storyInfo is null)
                return;
            EndReplay();
            UIManager.Instance.ExitStoryMode();
            if (WorldManager.Instance.worldModel is { } world)
                AppUtils.SetMapFog(world.mapRenderInfo, world.sceneDto?.sceneMap);
            if (_origCameraConfigInfo is { } view)
                Camera?.Show(view);
            GamePauseController.Instance.Play();
        });
    }

    void EndReplay()
    {
        if (_storyInfo is null)
            return;
        _storyInfo = null;
        StoryBlackScreen.DestroyIt();
        WorldManager.KeepSceneMode = !App.SystemSetting.LowMemory;
        SetWorldAlive(true);
    }

    static void SetWorldAlive(bool isAlive)
    {
        NpcView.EnableTrigger = isAlive;
        PopoTrigger.CanShowPopo = isAlive;
        if (LayerManager.getWorldCamera()?.Node.FindChild("PlayerNameCamera") is { } names)
            names.Active = isAlive;
    }
}
