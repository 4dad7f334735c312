using Game.Model;

namespace Game.World;

/// <summary>Holds the game and its sounds until the last who wanted that lets them go on.</summary>
public sealed class GamePauseController
{
    readonly Holds _holds = new();

    public GamePauseController() => _holds.Changed += Hold;

    public static GamePauseController Instance => Lifetime.Get<GamePauseController>();

    public bool IsPause() => _holds.IsHeld;

    /// <inheritdoc cref="Holds.Take"/>
    public IDisposable Pause(string holder) => _holds.Take(holder);

    /// <summary>Puts a node with all below it among what a pause holds.</summary>
    public static void AddToPauseControl(SceneObject go) => SetLayer(go, Layers.Of("PauseControl"));

    /// <summary>Moves a node and all below it to a layer, but never the ground or what is drawn above the scene.</summary>
    public static void SetLayer(SceneObject go, int layer)
    {
        if (go.Layer == Layers.Of("Terrain") || go.Layer == Layers.Of("CustomOverlay"))
            return;
        go.Layer = layer;
        foreach (var child in go.Children)
            SetLayer(child, layer);
    }

    static void Hold(bool isHeld)
    {
        if (isHeld)
        {
            GameLoop.Current.Clock.Scale = 0;
            Audio.Current.PauseAll();
            return;
        }
        SystemSetting.SetTimeScale(false, 1);
        Audio.Current.ResumeAll();
    }
}
