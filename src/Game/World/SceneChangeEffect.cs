using Game.Assets;
using Game.UI;

namespace Game.World;

public delegate void StartLoadMapDelegate();

/// <param name="allFinish">False when the map's ground is there, true when the load has ended.</param>
public delegate void FinishEffectDelegate(bool allFinish, bool isAutoHangUp);

/// <summary>
/// Covers the change from one map to the next with a picture of the new one, and goes when the hero can be seen there.
/// </summary>
public sealed class SceneChangeEffect : Component
{
    internal static readonly Screen<SceneChangeEffect> Cover = new("Prefabs/window/SceneChangeEffectPrefab", isLarge: true);

    const string Picture = "ArtResources/Images/SceneLoading/";
    const int UsualPicture = 1408;

    /// <summary>Real seconds, since the game is held meanwhile.</summary>
    const double FadeTime = 1, FirstFadeTime = 0.05, HeroPatience = 8;

    Action? _whenOver;

    [FromFile] public Sprite _bg;
    [FromFile] public TextureWidget _uiTexture;
    [FromFile] public SceneObject _logoFG;
    [FromFile] public Label _nameLabel;
    [FromFile] public Label _descLable;
    [FromFile] public Label _progressLabel;
    [FromFile] public Slider _progressBar;

    /// <summary>The screen, once it has been opened; between two changes it is hidden.</summary>
    public static SceneChangeEffect? changeEffect => Cover.Found;

    public static bool IsShown => changeEffect is { Node.ActiveInHierarchy: true };

    internal static WorldMapLoader Loader => WorldMapLoader.Current
        ?? new SceneObject(nameof(WorldMapLoader)) { SurvivesSceneLoads = true }.Add<WorldMapLoader>();

    /// <summary>Loads the scene's map under the screen, which takes the place of a change that is still going on.</summary>
    /// <param name="onStartLoadMap">Called once, when nothing is to be seen of the old map.</param>
    /// <param name="isAutoHangUp">Handed on to <paramref name="onFinishEffect"/>.</param>
    /// <returns>False when there is no such screen.</returns>
    public static bool Show(
        SceneDto sceneDto, StartLoadMapDelegate? onStartLoadMap, FinishEffectDelegate? onFinishEffect, bool isAutoHangUp)
    {
        if (Cover.Open(LayerManager.Layer_SceneChangeEffect) is not { } effect)
            return false;
        effect.StopRoutines();
        LetGo(Loader);
        effect.StartRoutine(effect.Change(sceneDto, onStartLoadMap, onFinishEffect, isAutoHangUp));
        return true;
    }

    /// <summary>Calls back in the moment in which the new map can be seen.</summary>
    /// <returns>False when no change is going on.</returns>
    public static bool CallWhenOver(Action callback)
    {
        if (changeEffect is not { Node.ActiveInHierarchy: true } effect)
            return false;
        effect._whenOver += callback;
        return true;
    }

    /// <summary>The picture of a land, which covers the way there.</summary>
    public static Texture? PaintingOf(SceneMap? map) =>
        (map is { loadingPic: > 0 } ? ResourceLoader.Load<Texture>(Picture + map.loadingPic) : null) ?? ResourceLoader.Load<Texture>(Picture + UsualPicture);

    protected override void OnDestroyed()
    {
        if (WorldMapLoader.Current is { } loader)
            LetGo(loader);
    }

    static void LetGo(WorldMapLoader loader) => (loader.loadMapFinish, loader.loadLevelProgress) = (null, null);

    IEnumerator<Wait?> Change(SceneDto scene, StartLoadMapDelegate? start, FinishEffectDelegate? finish, bool isAutoHangUp)
    {
        var map = DataCache.getDtoByCls<SceneMap>(scene.id);
        ShowTexts("", "");
        _uiTexture.Texture = null;
        if (WorldStage.Current.Land is null)
        {
            _bg.Alpha = 1;
            yield return Wait.RealSeconds(FirstFadeTime);
        }
        else
        {
            // A story may have ended in black just now, and the land that is left should not show up again.
            _bg.Alpha = ScreenFadeInOut.Current.Alpha;
            AlphaTween.Begin(_bg.Node, (float)FadeTime, 1);
            yield return Wait.RealSeconds(FadeTime);
        }

        ShowMap(map, (scene as MazeSceneDto)?.name);
        // The sheet of the last fade lies above this screen.
        ScreenFadeInOut.FadeInAtOnce();
        // Drawing the new map for the first time can take seconds. The player should have its picture before him by then.
        var shown = Clock.RealNow;
        yield return Wait.Until(() => Clock.Seen >= shown);
        var (loader, isLoaded) = (Loader, false);
        loader.loadLevelProgress = ShowProgress;
        loader.loadMapFinish = allFinish =>
        {
            if (allFinish)
                LetGo(loader);
            isLoaded = allFinish;
            Guard.Run(nameof(SceneChangeEffect), () => finish?.Invoke(allFinish, isAutoHangUp));
        };
        Guard.Run(nameof(SceneChangeEffect), () => start?.Invoke());
        loader.LoadMap(map is { sceneResId: > 0 } ? map.sceneResId : scene.id, scene.id);
        yield return Wait.Until(() => isLoaded);

        if (WorldStage.Current.Land is null)
        {
            TipManager.AddRedTip(I18nMessagesManager.gettext("文件加载错误, 请重装来修复此错误"));
            Hide();
            yield break;
        }
        var limit = Clock.RealNow + HeroPatience;
        yield return Wait.Frames(3);
        yield return Wait.Until(() => IsHeroVisualReady() || Clock.RealNow > limit);
        if (!IsHeroVisualReady())
            Log.Warning($"SceneChangeEffect.WaitVisualReadyAndHide: 等待主角视觉就绪超时({HeroPatience}s)，强制关闭过渡图。");
        ShowProgress(1);
        yield return Wait.Frames(5);
        LocalAssetbundleDownLoader.StartDeferredBackgroundCopyAfterFirstMap();
        Hide();
    }

    static bool IsHeroVisualReady() =>
        WorldManager.Instance.GetHeroView() is { IsDestroyed: false } hero && hero.Get<PlayerView>() is { } view && view.IsSceneChangeVisualReady();

    /// <param name="name">In place of the map's own.</param>
    internal void ShowMap(SceneMap? map, string? name)
    {
        _uiTexture.Texture = PaintingOf(map);
        ShowTexts(name ?? map?.name ?? "", map?.description.Replace("\\n", "\n") ?? "");
    }

    void ShowTexts(string name, string description)
    {
        (_nameLabel.Text, _descLable.Text) = (I18nMessagesManager.gettext(name), I18nMessagesManager.gettext(description));
        _logoFG.Active = name != "";
        _progressBar.Node.Active = false;
        _progressBar.Value = 0;
    }

    internal void ShowProgress(float precent)
    {
        if (precent == 0)
            return;
        _progressBar.Node.Active = true;
        _progressBar.Value = precent;
        _progressLabel.Text = $"{MathF.Ceiling(precent * 100)}%";
    }

    void Hide()
    {
        ScreenFadeInOut.FadeInAtOnce();
        _uiTexture.Texture = null;
        Cover.Hide();
        var next = _whenOver;
        _whenOver = null;
        next?.Invoke();
    }
}
