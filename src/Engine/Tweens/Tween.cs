namespace Engine;

public enum Repeat { Once, Loop, PingPong }

/// <summary>
/// Changes something of its node over time while it is enabled. Interface tweens run in real time, also while the
/// game is held; at the end the exact end value stands and the tween is disabled before its handlers run.
/// </summary>
public abstract class Tween : Component
{
    float _elapsed;

    public float Duration { get; set; } = 1;

    public float Delay { get; set; }

    public Easing Easing { get; set; }

    public Repeat Repeat { get; set; }

    /// <summary>Follows the game's clock instead of the real one.</summary>
    public bool InGameTime { get; set; }

    /// <summary>Called at the end of each run; set it anew for the next one when the tween is used again.</summary>
    public Action? WhenFinished { get; set; }

    /// <summary>The same for screen files.</summary>
    public Call? Finished { get; set; }

    /// <summary>How far the change is, from 0 to 1, before easing.</summary>
    public float Factor { get; private set; }

    public bool IsForward { get; private set; } = true;

    /// <summary>The node's tween of a kind, made when missing, at its start and about to run forward.</summary>
    public static T Begin<T>(SceneObject node, float duration) where T : Tween, new()
    {
        var tween = node.Get<T>() ?? (T)node.Add(new T { Enabled = false });
        tween.Duration = duration;
        tween.Delay = 0;
        tween.Easing = Easing.Linear;
        tween.Repeat = Repeat.Once;
        tween.WhenFinished = null;
        tween.Finished = null;
        tween.Rewind();
        return tween;
    }

    public void PlayForward() => Play(true);

    public void PlayBackward() => Play(false);

    /// <summary>Goes on from where it stands. Without a duration the end is there when this returns.</summary>
    public void Play(bool forward)
    {
        IsForward = forward;
        Enabled = true;
        if (Duration <= 0)
            Finish();
    }

    /// <summary>Back to the start value, delay included; it runs on if it was running.</summary>
    public void Restart()
    {
        Rewind();
        Sample(0, false);
    }

    /// <param name="factor">How far the change is, after easing; beyond 0 and 1 for some curves.</param>
    protected abstract void Apply(float factor, bool isFinished);

    protected internal override void OnEnabled() => GameLoop.Current.Get<TweenSystem>().Add(this);

    internal void Advance(Clock clock)
    {
        var delta = InGameTime ? clock.Delta : clock.RealDelta;
        if (_elapsed < Delay)
        {
            _elapsed += delta;
            if (_elapsed < Delay)
                return;
            delta = _elapsed - Delay;
        }
        if (Duration <= 0)
        {
            Finish();
            return;
        }
        var next = Factor + (IsForward ? delta : -delta) / Duration;
        // Rounding must not add a frame to a run.
        if ((IsForward ? 1 - next : next) > 1e-5f || next == Factor)
        {
            Factor = next;
            Sample(next, false);
        }
        else
        {
            EndRun(next);
        }
    }

    void EndRun(float next)
    {
        switch (Repeat)
        {
            case Repeat.Once:
                Finish();
                return;
            case Repeat.Loop:
                Factor = next - MathF.Floor(next);
                break;
            case Repeat.PingPong:
                Factor = Math.Clamp(IsForward ? 2 - next : -next, 0, 1);
                IsForward = !IsForward;
                break;
        }
        Sample(Factor, false);
    }

    void Finish()
    {
        Factor = IsForward ? 1 : 0;
        Sample(Factor, true);
        Enabled = false;
        // The handler may begin the next run, whose own handlers must wait for its end.
        var finished = Finished;
        try
        {
            WhenFinished?.Invoke();
        }
        catch (Exception error)
        {
            LogFailure(nameof(WhenFinished), error);
        }
        finished?.Run(this);
    }

    void Rewind()
    {
        _elapsed = 0;
        Factor = 0;
        IsForward = true;
    }

    void Sample(float factor, bool isFinished)
    {
        try
        {
            Apply(Easing.At(factor), isFinished);
        }
        catch (Exception error)
        {
            Enabled = false;
            LogFailure(nameof(Apply), error);
        }
    }
}
