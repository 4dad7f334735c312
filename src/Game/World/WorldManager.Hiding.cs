namespace Game.World;

/// <content>Hides the scene during battles and stories, and brings it back.</content>
public sealed partial class WorldManager
{
    SceneObject? _sceneLayer;
    SceneSkyboxData? _sky;

    /// <summary>The world lives: pushes are applied, and people notice the hero.</summary>
    public static void Start()
    {
        Instance.worldView?.Play();
        NpcView.EnableTrigger = true;
        WeatherController.Instance?.IgnoreWeather(false);
    }

    public static void Stop()
    {
        Instance.worldView?.Stop();
        NpcView.EnableTrigger = false;
    }

    public void HideScene()
    {
        _sceneLayer = SceneObject.Find("SceneLayer");
        if (_sceneLayer is null)
            return;
        _sky = AppUtils.SkyboxBasicInfo;
        if (KeepSceneMode)
        {
            _sceneLayer.Active = false;
            return;
        }
        _sceneLayer.Destroy();
        SceneObject.FindAny<WorldMapLoader>()?.SetReady(false);
        GetNpcView()?.CleanNpcAsset();
        Resources.UnloadUnused();
    }

    /// <summary>Begins to load a map that is gone, so that it may be there when the scene is.</summary>
    public void PreRestoreScene()
    {
        if (!_sceneLayer.IsAlive() && worldModel?.sceneDto is { } scene)
            SceneObject.FindAny<WorldMapLoader>()?.LoadMap(WorldModel.MapOf(scene));
    }

    /// <param name="restoreDelegate">Called when the scene can be seen again.</param>
    public void RestoreScene(bool isAutoHangUp, Action? restoreDelegate)
    {
        if (_sceneLayer.IsAlive())
        {
            _sceneLayer.Active = true;
            // A battleground may have had no sky of its own.
            if (AppUtils.SkyboxBasicInfo != _sky)
                AppUtils.ResetSkyboxBasicInfo();
            Finish(true, isAutoHangUp);
        }
        else if (SceneObject.FindAny<WorldMapLoader>() is { IsReady: true } loader)
        {
            Finish(true, isAutoHangUp);
            loader.SetReady(false);
        }
        else if (_sceneDto is { } scene)
        {
            ScreenFadeInOut.FadeInAtOnce();
            SceneChangeEffect.Show(scene, null, Finish, isAutoHangUp);
        }

        void Finish(bool allFinish, bool hunts)
        {
            if (!allFinish)
                return;
            AppUtils.FadeIn(null, 0.6f);
            if (!KeepSceneMode)
                GetNpcView()?.RestoreNpcAsset();
            PlayerModel.Instance.SetAutoHangUp(hunts);
            restoreDelegate?.Invoke();
        }
    }
}
