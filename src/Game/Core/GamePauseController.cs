using Game.App;

namespace Game.Core;

/// <summary>Holds the game and its sounds, and lets them go on.</summary>
public sealed class GamePauseController
{
    bool _isPaused;

    public static GamePauseController Instance => Lifetime.Get<GamePauseController>();

    public bool IsPause() => _isPaused;

    public void Pause()
    {
        GameLoop.Current.Clock.Scale = 0;
        Audio.Current.PauseAll();
        _isPaused = true;
    }

    public void Play()
    {
        SystemSetting.SetTimeScale(false, 1);
        Audio.Current.ResumeAll();
        _isPaused = false;
    }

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
}
