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
}

/// <summary>An egg with three radii, turned around its centre.</summary>
record Ball(Vector3 Centre, Vector3 Radii) : Shape
{
    Quaternion _back { get; init; } = Quaternion.Identity;

    /// <summary>Degrees around x, then y, then z.</summary>
    public Vector3 Turn { init => _back = Quaternion.Inverse(Angles.Turn(value)); }

    public override float Thinnest => MathF.Min(Radii.X, MathF.Min(Radii.Y, Radii.Z));

    public override float Distance(Vector3 point)
    {
        var at = Vector3.Transform(point - Centre, _back) / Radii;
        var far = at.Length();
        var slope = (at / Radii).Length();
        return slope < 1e-6f ? -Thinnest : far * (far - 1) / slope;
    }

    public override Box Bounds => new(Centre - new Vector3(Reach), Centre + new Vector3(Reach));

    public override Shape Mirrored => this with { Centre = Centre with { X = -Centre.X }, _back = new Quaternion(_back.X, -_back.Y, -_back.Z, _back.W) };

    float Reach => MathF.Max(Radii.X, MathF.Max(Radii.Y, Radii.Z));
}

/// <summary>A limb with round ends, each with a radius of its own.</summary>
record Limb(Vector3 From, float FromRadius, Vector3 To, float ToRadius) : Shape
{
    /// <summary>Which way it is pressed flat; its length tells how much thinner it is there.</summary>
    public Vector3 Flat { get; init; }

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

    static Vector3 Flip(Vector3 point) => point with { X = -point.X };

    static float Square(float number) => number * number;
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
        return Quaternion.CreateFromAxisAngle(Vector3.UnitZ, turn.Z) * Quaternion.CreateFromAxisAngle(Vector3.UnitY, turn.Y) * Quaternion.CreateFromAxisAngle(Vector3.UnitX, turn.X);
    }
}
