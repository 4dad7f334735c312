using System.Numerics;

namespace Engine;

/// <summary>A box in the world, by its middle, its turn and half its size; it may be flat.</summary>
public readonly record struct TurnedBox(Vector3 Centre, Quaternion Rotation, Vector3 Extents)
{
    public Vector3 ToLocal(Vector3 point) => Vector3.Transform(point - Centre, Quaternion.Conjugate(Rotation));

    public bool Contains(Vector3 point)
    {
        // A flat box holds what lies in its plane, as near as numbers of that size can tell.
        var outside = Vector3.Abs(ToLocal(point)) - Extents;
        return MathF.Max(outside.X, MathF.Max(outside.Y, outside.Z)) <= 1e-4f;
    }

    /// <summary>Finds where a ray from outside enters the box, within the given distance.</summary>
    public bool Raycast(in Ray ray, ref float distance)
    {
        var start = ToLocal(ray.Start);
        var direction = Vector3.Transform(ray.Direction, Quaternion.Conjugate(Rotation));
        float enter = float.NegativeInfinity, leave = float.PositiveInfinity;
        for (var axis = 0; axis < 3; axis++)
        {
            if (MathF.Abs(direction[axis]) < 1e-9f)
            {
                if (MathF.Abs(start[axis]) > Extents[axis])
                    return false;
                continue;
            }
            var near = (-MathF.CopySign(Extents[axis], direction[axis]) - start[axis]) / direction[axis];
            var far = (MathF.CopySign(Extents[axis], direction[axis]) - start[axis]) / direction[axis];
            enter = MathF.Max(enter, near);
            leave = MathF.Min(leave, far);
        }
        if (enter > leave || enter < 0 || enter > distance)
            return false;
        distance = enter;
        return true;
    }
}
