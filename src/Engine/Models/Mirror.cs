using System.Numerics;

namespace Engine;

/// <summary>The way from glTF's right-handed space to ours: x turns around.</summary>
static class Mirror
{
    public static Vector3 Point(Vector3 point) => point with { X = -point.X };

    public static Quaternion Turn(Quaternion turn) => new(turn.X, -turn.Y, -turn.Z, turn.W);

    public static Matrix4x4 Space(Matrix4x4 m)
    {
        m.M12 = -m.M12;
        m.M13 = -m.M13;
        m.M14 = -m.M14;
        m.M21 = -m.M21;
        m.M31 = -m.M31;
        m.M41 = -m.M41;
        return m;
    }
}
