using System.Numerics;

namespace Engine;

/// <summary>What moves the content of a scroll view by itself: its momentum, or a spring that pulls it to a place.</summary>
sealed class ScrollMotion : IComponentPart
{
    /// <summary>How fast momentum fades.</summary>
    const float Friction = 4;

    Vector2 _momentum, _goal;
    float _strength;
    Action? _finished;

    public bool IsPulled { get; private set; }

    public bool IsMoving => IsPulled || _momentum != Vector2.Zero;

    /// <summary>How far the momentum would still carry the content.</summary>
    public Vector2 Glide
    {
        get => _momentum / Friction;
        set => (_momentum, IsPulled) = (value * Friction, false);
    }

    public void Stop() => (_momentum, IsPulled) = (Vector2.Zero, false);

    public void PullTo(Vector2 goal, float strength, Action? whenFinished)
    {
        Stop();
        _goal = goal;
        _strength = strength;
        _finished = whenFinished;
        IsPulled = true;
    }

    /// <summary>Takes over the speed of the pointer that drags the content, without its trembling.</summary>
    public void Follow(Vector2 way, float seconds) =>
        _momentum = Vector2.Lerp(_momentum, seconds > 0 ? way / seconds : Vector2.Zero, 0.5f);

    /// <returns>The way to go in this frame.</returns>
    /// <param name="finished">What to call then, when the spring has done its work.</param>
    public Vector2 Step(Vector2 place, float seconds, out Action? finished)
    {
        finished = null;
        if (!IsPulled)
        {
            // However long the frame was, it goes no further than that.
            var before = Glide;
            _momentum = _momentum.Length() < 5 ? Vector2.Zero : _momentum * MathF.Exp(-Friction * seconds);
            return before - Glide;
        }
        var rest = _goal - place;
        if (rest.Length() > 0.5f)
            return rest * (1 - MathF.Exp(-_strength * seconds));
        IsPulled = false;
        finished = _finished;
        return rest;
    }
}
