namespace Game.Core;

/// <summary>What a screen holds until it closes, however that happens.</summary>
public sealed class ScreenHold : Component
{
    IDisposable? _hold;

    public static void Keep(SceneObject screen, IDisposable hold) => screen.Add(new ScreenHold { _hold = hold });

    /// <summary>The screen closes or is put away. It would let go by itself, but only at the end of the frame.</summary>
    public static void End(SceneObject screen)
    {
        foreach (var held in screen.Components.OfType<ScreenHold>().ToList())
            held._hold?.Dispose();
    }

    protected override void OnDestroyed() => _hold?.Dispose();
}
