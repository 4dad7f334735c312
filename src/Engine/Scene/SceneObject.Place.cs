using System.Numerics;

namespace Engine;

/// <summary>Where a node is. Space is left-handed: x right, y up, z forward; angles are in degrees.</summary>
public sealed partial class SceneObject
{
    const float Degrees = MathF.PI / 180;

    Vector3 _position;
    Quaternion _rotation = Quaternion.Identity;
    Vector3 _scale = Vector3.One;
    Matrix4x4 _world;
    bool _worldIsOld = true;

    public Vector3 LocalPosition
    {
        get => _position;
        set
        {
            if (_position == value)
                return;
            _position = value;
            MarkMoved();
        }
    }

    /// <summary>Takes any quaternion and keeps it at length 1.</summary>
    public Quaternion LocalRotation
    {
        get => _rotation;
        set
        {
            var length = value.Length();
            value = length > 1e-12f ? value * (1 / length) : Quaternion.Identity;
            if (_rotation == value)
                return;
            _rotation = value;
            MarkMoved();
        }
    }

    public Vector3 LocalScale
    {
        get => _scale;
        set
        {
            if (_scale == value)
                return;
            _scale = value;
            MarkMoved();
        }
    }

    public Vector3 Position
    {
        get => World.Translation;
        set => LocalPosition = Parent is null ? value : Parent.ToLocal(value);
    }

    public Quaternion Rotation
    {
        get => Parent is null ? _rotation : Parent.Rotation * _rotation;
        set => LocalRotation = Parent is null ? value : Quaternion.Inverse(Parent.Rotation) * value;
    }

    /// <summary>The product of the scales from the root to here.</summary>
    public Vector3 WorldScale => Parent is null ? _scale : Parent.WorldScale * _scale;

    /// <summary>Turn about x, y and z in degrees, each from 0 to 360.</summary>
    public Vector3 LocalAngles
    {
        get => ToAngles(_rotation);
        set => LocalRotation = FromAngles(value);
    }

    public Vector3 Angles
    {
        get => ToAngles(Rotation);
        set => Rotation = FromAngles(value);
    }

    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);
    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);
    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);

    /// <summary>From the node's own space to the world's, for row vectors.</summary>
    public Matrix4x4 World
    {
        get
        {
            if (_worldIsOld)
            {
                _world = Parent is null ? Local : Local * Parent.World;
                _worldIsOld = false;
                MoveCount++;
            }
            return _world;
        }
    }

    /// <summary>From the node's own space to its parent's.</summary>
    internal Matrix4x4 Local
    {
        get
        {
            var local = Matrix4x4.CreateScale(_scale) * Matrix4x4.CreateFromQuaternion(_rotation);
            local.Translation = _position;
            return local;
        }
    }

    /// <summary>Grows whenever <see cref="World"/> was worked out anew; read it after that.</summary>
    public int MoveCount { get; private set; }

    public static Quaternion FromAngles(Vector3 angles) =>
        Quaternion.CreateFromYawPitchRoll(angles.Y * Degrees, angles.X * Degrees, angles.Z * Degrees);

    public static Vector3 ToAngles(Quaternion turn)
    {
        var m = Matrix4x4.CreateFromQuaternion(turn);
        var sine = Math.Clamp(-m.M32, -1, 1);
        // Looking straight up or down, roll and yaw are one turn: all of it is told as yaw.
        var angles = MathF.Abs(sine) > 0.99999f
            ? new Vector3(MathF.Asin(sine), MathF.Atan2(-m.M13, m.M11), 0)
            : new Vector3(MathF.Asin(sine), MathF.Atan2(m.M31, m.M33), MathF.Atan2(m.M12, m.M22));
        return new Vector3(Round(angles.X), Round(angles.Y), Round(angles.Z));

        static float Round(float radians)
        {
            var degrees = radians / Degrees;
            return degrees < -1e-4f ? degrees + 360 : MathF.Abs(degrees);
        }
    }

    public Vector3 ToWorld(Vector3 point) => Vector3.Transform(point, World);

    /// <summary>Works with scales of 0 too: what was flattened reads as 0.</summary>
    public Vector3 ToLocal(Vector3 point)
    {
        if (Parent is not null)
            point = Parent.ToLocal(point);
        return Unscale(Vector3.Transform(point - _position, Quaternion.Conjugate(_rotation)), _scale);
    }

    public Vector3 DirectionToWorld(Vector3 direction) => Vector3.Transform(direction, Rotation);

    /// <summary>Turns the node's forward side to a point.</summary>
    public void LookAt(Vector3 point)
    {
        var way = point - Position;
        if (way.LengthSquared() < 1e-12f)
            return;
        var yaw = MathF.Atan2(way.X, way.Z);
        var pitch = -MathF.Atan2(way.Y, new Vector2(way.X, way.Z).Length());
        Rotation = Quaternion.CreateFromYawPitchRoll(yaw, pitch, 0);
    }

    /// <summary>Turns the node about its upright axis only.</summary>
    public void FaceTo(Vector3 point) => LookAt(point with { Y = Position.Y });

    /// <summary>Moves and turns the node around a point of the world.</summary>
    public void TurnAround(Vector3 centre, Vector3 axis, float degrees)
    {
        var turn = Quaternion.CreateFromAxisAngle(Vector3.Normalize(axis), degrees * Degrees);
        var rotation = turn * Rotation;
        Position = centre + Vector3.Transform(Position - centre, turn);
        Rotation = rotation;
    }

    void PlaceInWorld(Vector3 position, Quaternion rotation, Vector3 scale)
    {
        Position = position;
        Rotation = rotation;
        var above = Parent?.WorldScale ?? Vector3.One;
        LocalScale = new Vector3(
            above.X == 0 ? _scale.X : scale.X / above.X,
            above.Y == 0 ? _scale.Y : scale.Y / above.Y,
            above.Z == 0 ? _scale.Z : scale.Z / above.Z);
    }

    static Vector3 Unscale(Vector3 point, Vector3 scale) => new(
        scale.X == 0 ? 0 : point.X / scale.X,
        scale.Y == 0 ? 0 : point.Y / scale.Y,
        scale.Z == 0 ? 0 : point.Z / scale.Z);

    void MarkMoved()
    {
        if (_worldIsOld)
            return;
        _worldIsOld = true;
        foreach (var child in _children.Span)
            child.MarkMoved();
    }
}
