/*
 * Holds the ten distinct numbers of a symmetric 4x4 matrix, so any number of weighted planes adds
 * up to one value of fixed size. Error measures a point against that sum, and Best solves for
 * where it is smallest.
 */
using System.Numerics;

namespace ContentBuilder.Shapes;

/// <summary>A sum of planes that tells how far a point lies from all of them, squared.</summary>
readonly record struct Quadric(double Xx, double Xy, double Xz, double Xw, double Yy, double Yz, double Yw, double Zz, double Zw, double Ww)
{
    /// <summary>
    /// The normal must have length one, or Error is no squared distance. Up through height 2 with
    /// weight 1 gives Yy 1, Yw -2, Ww 4; at height 5 the error is 5 * (5 - 4) + 4 = 9.
    /// </summary>
    public static Quadric Of(Vector3 normal, Vector3 point, double weight)
    {
        double x = normal.X, y = normal.Y, z = normal.Z, w = -Vector3.Dot(normal, point);
        return new(
            x * x * weight, x * y * weight, x * z * weight, x * w * weight, y * y * weight,
            y * z * weight, y * w * weight, z * z * weight, z * w * weight, w * w * weight);
    }

    public static Quadric operator +(in Quadric a, in Quadric b) => new(
        a.Xx + b.Xx, a.Xy + b.Xy, a.Xz + b.Xz, a.Xw + b.Xw, a.Yy + b.Yy, a.Yz + b.Yz, a.Yw + b.Yw, a.Zz + b.Zz, a.Zw + b.Zw, a.Ww + b.Ww);

    public double Error(Vector3 at) =>
        at.X * (Xx * at.X + 2 * (Xy * at.Y + Xz * at.Z + Xw)) + at.Y * (Yy * at.Y + 2 * (Yz * at.Z + Yw)) + at.Z * (Zz * at.Z + 2 * Zw) + Ww;

    /// <summary>The point with the smallest error, if there is one close to the given place.</summary>
    public Vector3? Best(Vector3 near, float reach)
    {
        double a = Yy * Zz - Yz * Yz, b = Xz * Yz - Xy * Zz, c = Xy * Yz - Xz * Yy;
        var size = Xx * a + Xy * b + Xz * c;
        var scale = Xx + Yy + Zz;
        // The determinant grows with the cube of the weights, hence the cubed scale. Planes that
        // are nearly parallel or share a line fix no single point.
        if (Math.Abs(size) < 1e-4 * scale * scale * scale)
            return null;
        double d = Xx * Zz - Xz * Xz, e = Xy * Xz - Xx * Yz, f = Xx * Yy - Xy * Xy;
        var point = new Vector3((float)(a * Xw + b * Yw + c * Zw), (float)(b * Xw + d * Yw + e * Zw), (float)(c * Xw + e * Yw + f * Zw)) / (float)-size;
        // An empty sum gives NaN, which fails this comparison and so returns null.
        return Vector3.DistanceSquared(point, near) <= reach * reach ? point : null;
    }
}
