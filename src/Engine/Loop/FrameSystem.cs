namespace Engine;

/// <summary>The places in a frame where engine systems do their work, in order.</summary>
public enum FramePhase
{
    Input,
    Animation,
    Particles,
    Tweens,
    Agents,
    Triggers,
    Pins,
    Layout,
    Anchors,
    Visibility,
    Drawing,
}

/// <summary>
/// A part of the engine that works on all its components at once, at one place in the frame.
/// <see cref="GameLoop.Get{T}"/> makes it when it is first asked for.
/// </summary>
public abstract class FrameSystem
{
    public abstract FramePhase Phase { get; }

    protected internal abstract void Step();

    /// <summary>The loop ends: give back what is not plain memory.</summary>
    protected internal virtual void End() { }
}
