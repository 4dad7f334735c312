namespace Game.Model;

/// <summary>Holds the game and its sounds until the last who wanted that lets them go on. The music plays through all of it.</summary>
public sealed class GamePauseController
{
    readonly Holds _holds = new(), _sounds = new();
    IDisposable? _ownSounds;

    public GamePauseController()
    {
        _holds.Changed += Hold;
        _sounds.Changed += HoldSounds;
    }

    public static GamePauseController Instance => Lifetime.Get<GamePauseController>();

    public bool IsPause() => _holds.IsHeld;

    /// <inheritdoc cref="Holds.Take"/>
    public IDisposable Pause(string holder) => _holds.Take(holder);

    /// <summary>Holds only what sounds now: who is about to pause and load lets it fade out before, and what he starts then is heard.</summary>
    /// <inheritdoc cref="Holds.Take"/>
    public IDisposable PauseSounds(string holder) => _sounds.Take(holder);

    /// <summary>Lets taps go through an object and all below it.</summary>
    public static void AddToPauseControl(SceneObject go) => SetLayer(go, Layers.Of("PauseControl"));

    /// <summary>Puts an object and all below it on a layer. The ground and what hangs over heads stay on theirs, with all that belongs to them.</summary>
    public static void SetLayer(SceneObject go, int layer)
    {
        if (Layers.Holds(Layers.Mask("Terrain", "CustomOverlay"), go.Layer))
            return;
        go.Layer = layer;
        foreach (var child in go.Children)
            SetLayer(child, layer);
    }

    void Hold(bool isHeld)
    {
        if (isHeld)
        {
            GameLoop.Current.Clock.Scale = 0;
            _ownSounds = PauseSounds("pause");
            return;
        }
        SystemSetting.SetTimeScale(false, 1);
        _ownSounds?.Dispose();
    }

    static void HoldSounds(bool isHeld)
    {
        if (isHeld)
            Audio.Current.PauseAll();
        else
            Audio.Current.ResumeAll();
    }
}
