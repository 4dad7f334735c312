using System.Numerics;

namespace Game.World;

/// <summary>Lets the point at which the world's camera looks glide after somebody, or moves it by keys.</summary>
public sealed class CameraMove : Component
{
    /// <summary>By keys, in units a second; Shift makes it faster.</summary>
    const float Speed = 10, Haste = 2.5f;

    /// <summary>The farther he is, the faster it follows, up to this many metres.</summary>
    const float MostLag = 2;

    static readonly (Key Arrow, Key Letter, Vector3 Way)[] Keys =
    [
        (Key.Up, Key.W, Vector3.UnitZ), (Key.Down, Key.S, -Vector3.UnitZ), (Key.Left, Key.A, -Vector3.UnitX), (Key.Right, Key.D, Vector3.UnitX),
    ];

    SceneObject? _target;

    /// <summary>
    /// The arrow keys and W, A, S and D move it, which ends the following. Off in the game, where players write to each other.
    /// </summary>
    public bool allowInput { get; set; }

    /// <summary>Told of each move by keys. Nothing in this client listens.</summary>
    public Action? OnCamManuallyMoved { get; set; }

    /// <summary>The corners, x and z, between which keys move it while somebody hears <see cref="OnCamManuallyMoved"/>.</summary>
    public Vector2 min_xz { get; set; }

    /// <inheritdoc cref="min_xz"/>
    public Vector2 max_xz { get; set; }

    /// <param name="target">Null to stay here.</param>
    public void Follow(SceneObject? target) => _target = target;

    /// <summary>Goes to its target without a glide.</summary>
    public void UpdateNow()
    {
        if (_target.IsAlive())
            Node.Position = _target.Position;
    }

    protected override void OnUpdate()
    {
        if (!allowInput)
            return;
        var input = GameLoop.Current.Input;
        var way = Keys.Where(key => input.IsHeld(key.Arrow) || input.IsHeld(key.Letter)).Aggregate(Vector3.Zero, static (sum, key) => sum + key.Way);
        if (way == Vector3.Zero)
            return;
        _target = null;
        var speed = input.IsHeld(Key.LeftShift) || input.IsHeld(Key.RightShift) ? Speed * Haste : Speed;
        // Where it looks down does not matter for where it goes.
        var heading = Quaternion.CreateFromYawPitchRoll(MathF.Atan2(Node.Forward.X, Node.Forward.Z), 0, 0);
        var place = Node.Position + Vector3.Transform(way, heading) * speed * Clock.Delta;
        if (OnCamManuallyMoved is not null)
            place = Vector3.Clamp(place, new Vector3(min_xz.X, place.Y, min_xz.Y), new Vector3(max_xz.X, place.Y, max_xz.Y));
        Node.Position = place;
        OnCamManuallyMoved?.Invoke();
    }

    protected override void OnLateUpdate()
    {
        if (!_target.IsAlive() || Node.Position == _target.Position)
            return;
        var share = MathF.Min(Vector3.Distance(Node.Position, _target.Position), MostLag) * Clock.Delta;
        Node.Position = Vector3.Lerp(Node.Position, _target.Position, share);
    }
}
