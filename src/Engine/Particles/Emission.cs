using System.Numerics;

namespace Engine;

/// <summary>A ring and a disc lie on the ground, a wheel stands upright.</summary>
public enum EmissionShape { Point, Ball, Cone, Ring, Disc, Box, Wheel }

/// <summary>Where particles begin and which way they fly at first, in the system's own space.</summary>
static class Emission
{
    /// <param name="angle">How far a cone opens, in degrees.</param>
    public static (Vector3 Place, Vector3 Direction) Pick(EmissionShape shape, Vector3 size, float angle, Random random)
    {
        var turn = random.NextSingle() * MathF.Tau;
        var around = new Vector3(MathF.Cos(turn), 0, MathF.Sin(turn));
        switch (shape)
        {
            case EmissionShape.Ball:
                var way = random.InUnitBall();
                return (way * size, way.LengthSquared() > 1e-6f ? Vector3.Normalize(way) : Vector3.UnitY);
            case EmissionShape.Cone:
                var spread = MathF.Sqrt(random.NextSingle());
                var tilt = angle * spread * MathF.PI / 180;
                return (around * spread * size, Vector3.UnitY * MathF.Cos(tilt) + around * MathF.Sin(tilt));
            case EmissionShape.Ring:
                return (around * size, around);
            case EmissionShape.Disc:
                return (around * MathF.Sqrt(random.NextSingle()) * size, Vector3.UnitY);
            case EmissionShape.Box:
                return (new Vector3(Centred(random), Centred(random), Centred(random)) * size, Vector3.UnitY);
            case EmissionShape.Wheel:
                var spoke = new Vector3(around.X, around.Z, 0);
                return (spoke * size, spoke);
            default:
                return (Vector3.Zero, Vector3.UnitY);
        }
    }

    static float Centred(Random random) => random.NextSingle() - 0.5f;
}
