using System.Numerics;

namespace Engine;

/// <summary>A rectangle by its lower left corner and size.</summary>
public readonly record struct Rect(float X, float Y, float Width, float Height)
{
    public bool Contains(Vector2 point) =>
        point.X >= X && point.Y >= Y && point.X <= X + Width && point.Y <= Y + Height;
}

public readonly record struct Ray(Vector3 Start, Vector3 Direction)
{
    public Vector3 At(float distance) => Start + Direction * distance;
}

/// <summary>An upright box in some space; empty until something was taken in.</summary>
public readonly record struct Bounds(Vector3 Min, Vector3 Max)
{
    public static readonly Bounds Empty = new(new Vector3(float.PositiveInfinity), new Vector3(float.NegativeInfinity));

    public bool IsEmpty => Min.X > Max.X;

    public Vector3 Centre => IsEmpty ? Vector3.Zero : (Min + Max) / 2;

    public Vector3 Size => IsEmpty ? Vector3.Zero : Max - Min;

    public Vector3 Extents => Size / 2;

    public Bounds With(Vector3 point) => new(Vector3.Min(Min, point), Vector3.Max(Max, point));

    public Bounds With(Bounds other) => new(Vector3.Min(Min, other.Min), Vector3.Max(Max, other.Max));

    /// <summary>The upright box in another space that holds this one, given the way there.</summary>
    public Bounds In(in Matrix4x4 space)
    {
        if (IsEmpty)
            return this;
        var half = Extents;
        var centre = Vector3.Transform(Centre, space);
        var reach = new Vector3(
            MathF.Abs(space.M11) * half.X + MathF.Abs(space.M21) * half.Y + MathF.Abs(space.M31) * half.Z,
            MathF.Abs(space.M12) * half.X + MathF.Abs(space.M22) * half.Y + MathF.Abs(space.M32) * half.Z,
            MathF.Abs(space.M13) * half.X + MathF.Abs(space.M23) * half.Y + MathF.Abs(space.M33) * half.Z);
        return new Bounds(centre - reach, centre + reach);
    }
}
