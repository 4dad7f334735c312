using System.Numerics;

namespace Game.World;

/// <summary>
/// Leads the camera at its node around something: the wheel brings it nearer, the right mouse button turns it, and so does the left
/// one with Ctrl. Only the gallery has one.
/// </summary>
public sealed class CameraOrbit : Component
{
    const float Nearest = 2, Farthest = 15, Lowest = 30, Highest = 80;

    /// <summary>Degrees for each pixel that the mouse moves.</summary>
    const float Turn = 0.25f, Tilt = 0.12f;

    /// <summary>Seconds in which it follows the mouse and the wheel.</summary>
    const float TurnTime = 0.3f, ZoomTime = 0.5f;

    float _x, _y, _targetX, _targetY, _targetDistance, _xVelocity, _yVelocity, _zoomVelocity;

    public SceneObject? pivot { get; set; }

    /// <summary>From the pivot to what stands in the middle of the picture.</summary>
    public Vector3 pivotOffset { get; set; }

    public float distance { get; set; } = 10;

    protected override void OnStart()
    {
        var angles = Node.Angles;
        _x = _targetX = angles.Y;
        _y = _targetY = Math.Clamp(MathF.IEEERemainder(angles.X, 360), Lowest, Highest);
        _targetDistance = distance;
    }

    protected override void OnUpdate()
    {
        if (!pivot.IsAlive())
            return;
        var input = GameLoop.Current.Input;
        _targetDistance = Math.Clamp(_targetDistance - input.Wheel, Nearest, Farthest);
        if (input.IsHeld(1) || input.IsHeld() && (input.IsHeld(Key.LeftControl) || input.IsHeld(Key.RightControl)))
        {
            _targetX += input.PointerDelta.X * Turn;
            _targetY = Math.Clamp(_targetY - input.PointerDelta.Y * Tilt, Lowest, Highest);
        }
        _x = Glide.FollowAngle(_x, _targetX, ref _xVelocity, TurnTime, Clock.Delta);
        _y = Glide.Follow(_y, _targetY, ref _yVelocity, TurnTime, Clock.Delta);
        distance = Glide.Follow(distance, _targetDistance, ref _zoomVelocity, ZoomTime, Clock.Delta);
        Node.Angles = new Vector3(_y, _x, 0);
        Node.Position = pivot.Position + pivotOffset - Node.Forward * distance;
    }
}
