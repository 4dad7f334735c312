using Game.Assets;
using Game.Model;

namespace Game.World;

/// <content>Hides the scene during battles and stories, and brings it back.</content>
public sealed partial class WorldManager
{
    SceneSkyboxData? _sky;

    /// <summary>To save memory, or because a story has put another one in its place.</summary>
    bool _isLandGone;

    /// <summary>The world lives: pushes are applied.</summary>
    public static void Start()
    {
        Instance.worldView?.Play();
        WeatherController.Instance?.IgnoreWeather(false);
    }

    public static void Stop() => Instance.worldView?.Stop();

    public void HideScene()
    {
        // Another battle may follow one, or a story, before the scene has been seen again.
        if (WorldStage.Current is not { Land: not null, IsLandHidden: false })
            return;
        _sky = MapLook.SkyboxBasicInfo;
        if (KeepSceneMode)
        {
            WorldStage.Current.IsLandHidden = true;
            return;
        }
        WorldStage.Current.RemoveLand();
        _isLandGone = true;
        WorldMapLoader.Current?.SetReady(false);
        GetNpcView()?.CleanNpcAsset();
        Resources.UnloadUnused();
    }

    /// <summary>The scene's own land and sky again, after a battleground's.</summary>
    public void ShowLand()
    {
        WorldStage.Current.IsLandHidden = false;
        // A battleground may have had no sky of its own.
        if (MapLook.SkyboxBasicInfo != _sky)
            MapLook.SetSkyboxBasicInfo(_sky);
    }

    /// <summary>Begins to load a map that is gone, so that it may be there when the scene is.</summary>
    public void PreRestoreScene()
    {
        if (_isLandGone && worldModel?.sceneDto is { } scene)
            WorldMapLoader.Current?.LoadMap(WorldModel.MapOf(scene), scene.id);
    }

    /// <param name="restoreDelegate">Called when the scene can be seen again.</param>
    public void RestoreScene(bool isAutoHangUp, Action? restoreDelegate)
    {
        if (!_isLandGone && WorldStage.Current.Land is not null)
        {
            ShowLand();
            Finish(true, isAutoHangUp);
        }
        else if (WorldMapLoader.Current is { IsReady: true } loader)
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
            ScreenFadeInOut.FadeIn(null, 0.6f);
            _isLandGone = false;
            if (!KeepSceneMode)
                GetNpcView()?.RestoreNpcAsset();
            PlayerModel.Instance.SetAutoHangUp(hunts);
            restoreDelegate?.Invoke();
        }
    }
}
