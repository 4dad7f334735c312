using System.Numerics;

namespace Engine;

/// <summary>Geometry as seen from above, with x to the right and z up the page.</summary>
static class Plan
{
    /// <summary>Above 0 when the third point lies to the left of the way from the first to the second.</summary>
    public static float Turn(Vector3 from, Vector3 to, Vector3 point) =>
        (to.X - from.X) * (point.Z - from.Z) - (to.Z - from.Z) * (point.X - from.X);

    public static float Distance(Vector3 a, Vector3 b) => MathF.Sqrt((a.X - b.X) * (a.X - b.X) + (a.Z - b.Z) * (a.Z - b.Z));

    public static Vector3 NearestOnLine(Vector3 point, Vector3 from, Vector3 to)
    {
        float x = to.X - from.X, z = to.Z - from.Z;
        var length = x * x + z * z;
        var share = length == 0 ? 0 : ((point.X - from.X) * x + (point.Z - from.Z) * z) / length;
        return Vector3.Lerp(from, to, Math.Clamp(share, 0, 1));
    }

    /// <summary>Where the straight way between two points crosses a line, or the line's end that it passes.</summary>
    public static Vector3 Crossing(Vector3 start, Vector3 goal, Vector3 from, Vector3 to)
    {
        float before = Turn(start, goal, from), after = Turn(start, goal, to);
        var share = before == after ? 0.5f : before / (before - after);
        return Vector3.Lerp(from, to, Math.Clamp(share, 0, 1));
    }
}
