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

    readonly List<(Piece[] Line, Vector2 Low, Vector2 High)> _strokes;
    readonly Squares<Piece[][]> _near;
    readonly float _melt, _wobble;

    public Brushwork(IEnumerable<float[][]> strokes, float melt, float wobble)
    {
        _strokes = [.. strokes.Select(static stroke => Bounded(Round([.. stroke.Select(static point => new Vector3(point[0], point[1], point[2]))])))];
        _near = new((middle, size) => [.. _strokes.Select(stroke => Nearest(stroke.Line, middle, size))]);
        (_melt, _wobble) = (melt, wobble);
    }

    /// <summary>Metres to the edge, negative inside.</summary>
    public float Distance(Vector2 point)
    {
        var distance = Reach;
        var near = _near.At(point);
        for (var i = 0; i < near.Length; i++)
        {
            if (Vector2.Clamp(point, _strokes[i].Low, _strokes[i].High) != point)
                continue;
            var nearest = Reach;
            foreach (ref readonly var piece in near[i].AsSpan())
                nearest = MathF.Min(nearest, piece.Distance(point));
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

    /// <summary>Those pieces of a stroke of which any may be the nearest one to some point of a square.</summary>
    static Piece[] Nearest(Piece[] stroke, Vector2 middle, float size)
    {
        var most = MathF.Min(Reach, stroke.Min(piece => piece.Distance(middle) + size * piece.Steepness)) + 0.001f;
        return Array.FindAll(stroke, piece => piece.Distance(middle) - size * piece.Steepness <= most);
    }

    /// <summary>A straight part of a stroke.</summary>
    readonly struct Piece(Vector3 from, Vector3 to)
    {
        readonly Vector2 _start = new(from.X, from.Y), _way = new(to.X - from.X, to.Y - from.Y);

        readonly float _startWidth = from.Z, _endWidth = to.Z;

        /// <summary>By how much the distance can change over a metre: by more than that where the stroke gets wider.</summary>
        public float Steepness { get; } = 1 + MathF.Abs(to.Z - from.Z) / MathF.Max(Vector2.Distance(new(from.X, from.Y), new(to.X, to.Y)), 1e-3f);

        public float Distance(Vector2 point)
        {
            var share = Math.Clamp(Vector2.Dot(point - _start, _way) / MathF.Max(_way.LengthSquared(), 1e-6f), 0, 1);
            return Vector2.Distance(point, _start + _way * share) - float.Lerp(_startWidth, _endWidth, share);
        }
    }

    /// <summary>Beyond these bounds a stroke is out of reach.</summary>
    static (Piece[], Vector2, Vector2) Bounded(Vector3[] line)
    {
        var around = new Vector2(Reach + line.Max(static point => point.Z));
        return ([.. line.Skip(1).Select((point, i) => new Piece(line[i], point))], new Vector2(line.Min(static point => point.X), line.Min(static point => point.Y)) - around,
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
