using System.Numerics;

namespace Engine;

/// <summary>The space that a camera sees, as six planes whose normals point inwards.</summary>
readonly struct Frustum
{
    readonly Plane _left, _right, _bottom, _top, _near, _far;

    /// <param name="m">From the world to a picture with depth from 0 to 1.</param>
    public Frustum(in Matrix4x4 m)
    {
        var x = new Vector4(m.M11, m.M21, m.M31, m.M41);
        var y = new Vector4(m.M12, m.M22, m.M32, m.M42);
        var z = new Vector4(m.M13, m.M23, m.M33, m.M43);
        var w = new Vector4(m.M14, m.M24, m.M34, m.M44);
        _left = new Plane(w + x);
        _right = new Plane(w - x);
        _bottom = new Plane(w + y);
        _top = new Plane(w - y);
        (_near, _far) = (new Plane(z), new Plane(w - z));
    }

    public bool Touches(in Bounds bounds)
    {
        var (centre, half) = (bounds.Centre, bounds.Extents);
        return Inside(_left) && Inside(_right) && Inside(_bottom) && Inside(_top) && Inside(_near) && Inside(_far);

        bool Inside(in Plane plane) =>
            Plane.DotCoordinate(plane, centre) >= -Vector3.Dot(Vector3.Abs(plane.Normal), half);
    }
}
