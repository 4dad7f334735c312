using System.Numerics;

namespace Engine;

/// <summary>Moves something a little while its node is being pressed, and until what a click has begun is there.</summary>
public sealed class PressOffset : Component
{
    Vector3 _rest;
    bool _isAway, _isPressed, _isAwaited;

    /// <summary>The node itself when none is given.</summary>
    public SceneObject? Moved { get; set; }

    public Vector3 Offset { get; set; } = new(0, -5, 0);

    protected internal override void OnCreated() => Moved ??= Node;

    protected internal override void OnDisabled()
    {
        if (_isAway && Moved.IsAlive())
            PositionTween.Begin(Moved, 0, _rest);
        _isAway = _isPressed = false;
    }

    void OnPress(bool isDown)
    {
        _isPressed = isDown;
        Move();
    }

    void OnAwait(bool isAwaited)
    {
        _isAwaited = isAwaited;
        Move();
    }

    void Move()
    {
        if (!Enabled || !Moved.IsAlive())
            return;
        if (_isPressed || _isAwaited)
        {
            if (!_isAway)
                _rest = Moved.LocalPosition;
            _isAway = true;
            PositionTween.Begin(Moved, 0, _rest + Offset);
        }
        else if (_isAway)
        {
            PositionTween.Begin(Moved, Pace.Release, _rest).WhenFinished = () => _isAway = false;
        }
    }
}
