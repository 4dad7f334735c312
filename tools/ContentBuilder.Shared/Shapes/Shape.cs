using System.Numerics;

namespace ContentBuilder.Shapes;

/// <summary>A round body that melts with others. Distances are near enough close to its surface, negative inside.</summary>
abstract record Shape
{
    /// <summary>The bone that carries it; where shapes of two bones meet, both do.</summary>
    public int Bone { get; init; }

    /// <summary>The radius of its thinnest place, which tells how fine a grid it needs.</summary>
    public abstract float Thinnest { get; }

    public abstract float Distance(Vector3 point);

    public abstract Box Bounds { get; }

    /// <summary>The same shape on the other side of x.</summary>
    public abstract Shape Mirrored { get; }

    protected static Vector3 Flip(Vector3 point) => point with { X = -point.X };
}

/// <summary>An egg with three radii, turned around its centre.</summary>
record Ball(Vector3 Centre, Vector3 Radii) : Shape
{
    protected Quaternion Back { get; private init; } = Quaternion.Identity;

    /// <summary>Degrees around x, then y, then z.</summary>
    public Vector3 Turn { init => Back = Quaternion.Inverse(Angles.Turn(value)); }

    public override float Thinnest => MathF.Min(Radii.X, MathF.Min(Radii.Y, Radii.Z));

    public override float Distance(Vector3 point)
    {
        var at = Vector3.Transform(point - Centre, Back) / Radii;
        var far = at.Length();
        var slope = (at / Radii).Length();
        return slope < 1e-6f ? -Thinnest : far * (far - 1) / slope;
    }

    public override Box Bounds => new(Centre - new Vector3(Reach), Centre + new Vector3(Reach));

    public override Shape Mirrored => this with
    {
        Centre = Centre with { X = -Centre.X },
        Back = new Quaternion(Back.X, -Back.Y, -Back.Z, Back.W),
    };

    float Reach => MathF.Max(Radii.X, MathF.Max(Radii.Y, Radii.Z));
}

/// <summary>
/// A flat oval, as thick near its rim as in its middle. An egg that is pressed flat ends in an edge finer than any grid, which gets teeth.
/// </summary>
record Plate(Vector3 Centre, Vector3 Radii) : Ball(Centre, Radii)
{
    public override float Distance(Vector3 point)
    {
        var at = Vector3.Transform(point - Centre, Back);
        var inner = new Vector2(Radii.X - Radii.Z, Radii.Y - Radii.Z);
        var oval = new Vector2(at.X, at.Y) / inner;
        var far = oval.Length();
        var aside = far > 1 ? far * (far - 1) / (oval / inner).Length() : 0;
        return MathF.Sqrt(aside * aside + at.Z * at.Z) - Radii.Z;
    }
}

/// <summary>A limb with round ends, each with a radius of its own.</summary>
record Limb(Vector3 From, float FromRadius, Vector3 To, float ToRadius) : Shape
{
    /// <summary>Which way it is pressed flat; its length tells how much thinner it is there.</summary>
    public Vector3 Flat { get; init; }

    /// <summary>Limbs from point to point, each with its radius as the fourth number.</summary>
    public static Limb[] Chain(params ReadOnlySpan<Vector4> points) => FlatChain(Vector3.Zero, points);

    public static Limb[] FlatChain(Vector3 flat, params ReadOnlySpan<Vector4> points)
    {
        var limbs = new Limb[points.Length - 1];
        for (var i = 0; i < limbs.Length; i++)
            limbs[i] = new Limb(points[i].AsVector3(), points[i].W, points[i + 1].AsVector3(), points[i + 1].W) { Flat = flat };
        return limbs;
    }

    /// <summary>Leaves or tufts around a middle.</summary>
    /// <param name="inner">Where each begins, as distance and radius.</param>
    /// <param name="outer">Where it ends.</param>
    /// <param name="drop">How much lower that is.</param>
    public static Limb[] Star(Vector3 centre, int rays, Vector2 inner, Vector2 outer, float drop)
    {
        var limbs = new Limb[rays];
        for (var i = 0; i < rays; i++)
        {
            var (sin, cos) = MathF.SinCos((i + 0.25f) * MathF.Tau / rays);
            var way = new Vector3(sin, 0, cos);
            var end = centre + way * outer.X - new Vector3(0, drop, 0);
            limbs[i] = new Limb(centre + way * inner.X, inner.Y, end, outer.Y) { Flat = new(0, 0.5f, 0) };
        }
        return limbs;
    }

    public override float Thinnest => MathF.Min(FromRadius, ToRadius) * (1 - Flat.Length());

    public override float Distance(Vector3 point)
    {
        var along = To - From;
        var at = point - From;
        var share = Math.Clamp(Vector3.Dot(at, along) / MathF.Max(along.LengthSquared(), 1e-9f), 0, 1);
        var aside = at - along * share;
        var thin = 1f;
        if (Flat != Vector3.Zero)
        {
            thin = 1 - Flat.Length();
            var way = Vector3.Normalize(Flat);
            aside += way * Vector3.Dot(aside, way) * (1 / thin - 1);
            // Across the flat side distances have grown by the stretching.
            var length = aside.Length();
            if (length > 1e-6f)
                thin = MathF.Sqrt(thin * thin * Square(Vector3.Dot(aside, way) / length) + 1 - Square(Vector3.Dot(aside, way) / length));
        }
        return (aside.Length() - (FromRadius + (ToRadius - FromRadius) * share)) * thin;
    }

    public override Box Bounds
    {
        get
        {
            Vector3 a = new(FromRadius), b = new(ToRadius);
            return new(Vector3.Min(From - a, To - b), Vector3.Max(From + a, To + b));
        }
    }

    public override Shape Mirrored => this with { From = Flip(From), To = Flip(To), Flat = Flip(Flat) };

    static float Square(float number) => number * number;
}

/// <summary>A piece of a leaf or a feather, equally thick up to its rim.</summary>
/// <param name="Across">The way to its sides, across that from one end to the other.</param>
/// <param name="FromHalf">Half its width where it begins.</param>
record Blade(Vector3 Across, float HalfThickness, Vector3 From, float FromHalf, Vector3 To, float ToHalf) : Shape
{
    /// <summary>Pieces from point to point, each with half the width as the fourth number. They may bend, but not to the sides.</summary>
    public static Blade[] Chain(Vector3 across, float halfThickness, params ReadOnlySpan<Vector4> points)
    {
        var blades = new Blade[points.Length - 1];
        for (var i = 0; i < blades.Length; i++)
            blades[i] = new Blade(across, halfThickness, points[i].AsVector3(), points[i].W, points[i + 1].AsVector3(), points[i + 1].W);
        return blades;
    }

    public override float Thinnest => HalfThickness;

    public override float Distance(Vector3 point)
    {
        var (along, at) = (To - From, point - From);
        var share = Math.Clamp(Vector3.Dot(at, along) / along.LengthSquared(), 0, 1);
        at -= along * share;
        var aside = Vector3.Dot(at, Across);
        var beyond = MathF.Max(MathF.Abs(aside) - float.Lerp(FromHalf, ToHalf, share), 0);
        return (at - Across * (aside - beyond)).Length() - HalfThickness;
    }

    public override Box Bounds => new Box(From - new Vector3(FromHalf), From + new Vector3(FromHalf))
        .With(new(To - new Vector3(ToHalf), To + new Vector3(ToHalf))).Grown(HalfThickness);

    public override Shape Mirrored => this with { Across = Flip(Across), From = Flip(From), To = Flip(To) };
}

/// <summary>The corners of a space along the axes.</summary>
readonly record struct Box(Vector3 Low, Vector3 High)
{
    public Box With(Box other) => new(Vector3.Min(Low, other.Low), Vector3.Max(High, other.High));

    public bool Holds(Vector3 point) => Vector3.Clamp(point, Low, High) == point;

    public Box Grown(float by) => new(Low - new Vector3(by), High + new Vector3(by));
}

/// <summary>Turns given in degrees.</summary>
static class Angles
{
    /// <summary>Around x first, then y, then z.</summary>
    public static Quaternion Turn(Vector3 degrees)
    {
        var turn = degrees * (MathF.PI / 180);
        return Quaternion.CreateFromAxisAngle(Vector3.UnitZ, turn.Z)
            * Quaternion.CreateFromAxisAngle(Vector3.UnitY, turn.Y)
            * Quaternion.CreateFromAxisAngle(Vector3.UnitX, turn.X);
    }
}
