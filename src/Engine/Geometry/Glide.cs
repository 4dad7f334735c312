using System.Numerics;

namespace Engine;

/// <summary>Smooth ways from one value to another.</summary>
public static class Glide
{
    /// <summary>Turns the direction evenly and changes the length in proportion, as seen from the origin.</summary>
    public static Vector3 Turn(Vector3 from, Vector3 to, float share)
    {
        var (near, far) = (from.Length(), to.Length());
        var axis = Vector3.Cross(from, to);
        if (axis.Length() <= 1e-6f * near * far)
            return Vector3.Lerp(from, to, share);
        var angle = MathF.Atan2(axis.Length(), Vector3.Dot(from, to));
        var direction = Vector3.Transform(from / near, Quaternion.CreateFromAxisAngle(Vector3.Normalize(axis), angle * share));
        return direction * (near + (far - near) * share);
    }

    /// <summary>Follows a goal like a damped spring that never swings past it; the new value.</summary>
    /// <param name="speed">Kept by the caller from frame to frame.</param>
    /// <param name="time">About how long it takes to arrive, in seconds.</param>
    public static float Follow(float value, float goal, ref float speed, float time, float delta)
    {
        var rate = 2 / MathF.Max(time, 1e-4f);
        var way = value - goal;
        var push = (speed + rate * way) * delta;
        var left = MathF.Exp(-rate * delta);
        speed = (speed - rate * push) * left;
        var next = (way + push) * left;
        if (next * way >= 0)
            return goal + next;
        speed = 0;
        return goal;
    }

    /// <summary>The same for degrees, the short way round.</summary>
    public static float FollowAngle(float value, float goal, ref float speed, float time, float delta) =>
        Follow(value, value + MathF.IEEERemainder(goal - value, 360), ref speed, time, delta);

    /// <summary>A random point that lies at most 1 from the origin.</summary>
    public static Vector3 InUnitBall(this Random random)
    {
        while (true)
        {
            var point = new Vector3(random.NextSingle(), random.NextSingle(), random.NextSingle()) * 2 - Vector3.One;
            if (point.LengthSquared() <= 1)
                return point;
        }
    }
}
