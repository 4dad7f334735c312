using System.Numerics;

namespace ContentBuilder.Land;

/// <summary>
/// Water or paths, drawn with wide strokes: each point is x, z and half the width there. Where strokes meet, the corner
/// between them fills up.
/// </summary>
class Brushwork
{
    const int StepsPerPoint = 5;

    /// <summary>What lies further away than this doesn't matter to anybody.</summary>
    public const float Reach = 8;

    readonly List<(Vector3[] Line, Vector2 Low, Vector2 High)> _strokes;
    readonly float _melt, _wobble;

    public Brushwork(IEnumerable<float[][]> strokes, float melt, float wobble)
    {
        _strokes = [.. strokes.Select(static stroke => Bounded(Round([.. stroke.Select(static point => new Vector3(point[0], point[1], point[2]))])))];
        (_melt, _wobble) = (melt, wobble);
    }

    /// <summary>Metres to the edge, negative inside.</summary>
    public float Distance(Vector2 point)
    {
        var distance = Reach;
        foreach (var (stroke, low, high) in _strokes)
        {
            if (Vector2.Clamp(point, low, high) != point)
                continue;
            var nearest = Reach;
            for (var i = 1; i < stroke.Length; i++)
                nearest = MathF.Min(nearest, Distance(point, stroke[i - 1], stroke[i]));
            distance = Melt(distance, nearest);
        }
        var edge = (Noise.At(point * 0.62f, 11) - 0.5f) * 2 + Noise.At(point * 1.7f, 12) - 0.5f;
        return Math.Clamp(distance + edge * _wobble, -Reach, Reach);
    }

    /// <summary>The smaller one, rounded where both are nearly equal.</summary>
    float Melt(float a, float b)
    {
        var share = MathF.Max(_melt - MathF.Abs(a - b), 0) / _melt;
        return MathF.Min(a, b) - share * share * _melt / 4;
    }

    static float Distance(Vector2 point, Vector3 from, Vector3 to)
    {
        Vector2 start = new(from.X, from.Y), way = new Vector2(to.X, to.Y) - start;
        var share = Math.Clamp(Vector2.Dot(point - start, way) / MathF.Max(way.LengthSquared(), 1e-6f), 0, 1);
        return Vector2.Distance(point, start + way * share) - float.Lerp(from.Z, to.Z, share);
    }

    /// <summary>Beyond these bounds a stroke is out of reach.</summary>
    static (Vector3[], Vector2, Vector2) Bounded(Vector3[] line)
    {
        var around = new Vector2(Reach + line.Max(static point => point.Z));
        return (line, new Vector2(line.Min(static point => point.X), line.Min(static point => point.Y)) - around,
            new Vector2(line.Max(static point => point.X), line.Max(static point => point.Y)) + around);
    }

    /// <summary>A smooth line through all points.</summary>
    static Vector3[] Round(Vector3[] points)
    {
        var line = new List<Vector3> { points[0] };
        for (var i = 1; i < points.Length; i++)
        {
            var (before, from, to, after) = (points[Math.Max(i - 2, 0)], points[i - 1], points[i], points[Math.Min(i + 1, points.Length - 1)]);
            for (var step = 1; step <= StepsPerPoint; step++)
            {
                var t = (float)step / StepsPerPoint;
                line.Add(0.5f * (2 * from + (to - before) * t + (2 * before - 5 * from + 4 * to - after) * t * t
                    + (3 * from - before - 3 * to + after) * t * t * t));
            }
        }
        return [.. line];
    }
}
