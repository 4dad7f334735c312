using System.Numerics;

namespace Engine;

/// <summary>Lets something come in whenever it is shown: it reaches its size and fades in.</summary>
public sealed class Entrance : Component
{
    Vector3 _whole;

    /// <summary>The share of its size with which it begins.</summary>
    public float From { get; set; } = 0.94f;

    public float Duration { get; set; } = Pace.Enter;

    /// <summary>How much later than its neighbour before it each of several comes.</summary>
    public float Apart { get; set; }

    /// <summary>What stands beside the node comes with it, as the content of a window does with the frame.</summary>
    public bool WithSiblings { get; set; }

    SceneObject Moved => WithSiblings && Node.Parent is { } parent ? parent : Node;

    /// <summary>Whoever opens a window gives it its size between the created step and this one.</summary>
    protected internal override void OnStart() => Play();

    protected internal override void OnEnabled()
    {
        if (IsStarted)
            Play();
    }

    protected internal override void OnDisabled()
    {
        if (Moved is { IsDestroyed: false } moved && moved.Get<ScaleTween>() is { Enabled: true })
            ScaleTween.Begin(moved, 0, _whole);
    }

    void Play()
    {
        var moved = Moved;
        var delay = Apart * Node.SiblingIndex;
        _whole = moved.LocalScale;
        moved.GetOrAdd<Panel>().Alpha = 0;
        moved.LocalScale = new Vector3(_whole.X * From, _whole.Y * From, _whole.Z);
        Ease(ScaleTween.Begin(moved, Duration, _whole));
        Ease(AlphaTween.Begin(moved, Duration, 1));

        void Ease(Tween tween) => (tween.Easing, tween.Delay) = (Pace.Curve, delay);
    }
}
