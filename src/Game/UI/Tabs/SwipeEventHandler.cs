using System.Numerics;

namespace Game.UI;

/// <summary>Recognises a quick, straight swipe on its node; lists turn their pages with it.</summary>
public sealed class SwipeEventHandler : Component
{
    SwipeDirection _direction;
    double _startTime;
    bool _isFailed;

    [Flags]
    public enum SwipeDirection
    {
        None = 0,
        Right = 1,
        Left = 2,
        Up = 4,
        Down = 8,
        Horizontal = Right | Left,
        Vertical = Up | Down,
        All = Horizontal | Vertical,
    }

    /// <summary>Gets the direction as a message.</summary>
    public SceneObject? target;

    public string methodName = "OnSwipe";
    public SwipeDirection validDirections;

    /// <summary>A frame's way that is shorter counts for nothing; in pixels.</summary>
    public float minDistance = 1;

    /// <summary>In pixels a second.</summary>
    public float minVelocity = 1;

    /// <summary>How far the way may be off an axis: 0 not at all, 1 by a right angle.</summary>
    public float directionTolerance = 0.2f;

    public event Action<SwipeDirection>? onSwipe;

    public bool IsValidDirection(SwipeDirection dir) => dir != SwipeDirection.None && (dir & ~validDirections) == 0;

    void OnPress(bool isDown)
    {
        if (isDown)
        {
            (_direction, _startTime) = (SwipeDirection.None, Clock.RealNow);
            return;
        }
        if (!_isFailed && _direction != SwipeDirection.None)
        {
            if (target.IsAlive())
                target.Send(methodName, _direction);
            onSwipe?.Invoke(_direction);
        }
        _isFailed = false;
    }

    void OnDrag(Vector2 pixels)
    {
        var distance = pixels.Length();
        if (_isFailed || distance < minDistance)
            return;
        var seconds = Clock.RealNow - _startTime;
        // On a slow machine it may come in the same step as the press.
        var direction = distance >= minVelocity * seconds ? DirectionOf(pixels / distance) : SwipeDirection.None;
        if (IsValidDirection(direction) && (_direction == SwipeDirection.None || _direction == direction))
            _direction = direction;
        else
            _isFailed = true;
    }

    SwipeDirection DirectionOf(Vector2 way)
    {
        var threshold = Math.Clamp(1 - directionTolerance, 0, 1);
        return way.X >= threshold ? SwipeDirection.Right
            : -way.X >= threshold ? SwipeDirection.Left
            : way.Y >= threshold ? SwipeDirection.Up
            : -way.Y >= threshold ? SwipeDirection.Down
            : SwipeDirection.None;
    }
}

/// <summary>How swipes turn the pages of a list.</summary>
static class PageSwipes
{
    const float Distance = 20;

    /// <summary>Lets a node tell of quick swipes to the left and right.</summary>
    public static void TurnPages(this SwipeEventHandler swipes, Action<SwipeEventHandler.SwipeDirection> onSwipe)
    {
        (swipes.validDirections, swipes.minDistance) = (SwipeEventHandler.SwipeDirection.Horizontal, Distance);
        // A window may be opened again while it stands there.
        swipes.onSwipe -= onSwipe;
        swipes.onSwipe += onSwipe;
    }

    /// <summary>How many pages a swipe leads on: to the right it fetches the page before, to the left the next one.</summary>
    public static int Pages(this SwipeEventHandler.SwipeDirection direction) => direction switch
    {
        SwipeEventHandler.SwipeDirection.Right => -1,
        SwipeEventHandler.SwipeDirection.Left => 1,
        _ => 0,
    };
}
