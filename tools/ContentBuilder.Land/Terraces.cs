using System.Numerics;
using Clipper2Lib;
using ContentBuilder.Shapes;

namespace ContentBuilder.Land;

/// <summary>Land behind dry stone walls, in levels as high as one flight of steps. Later terraces lie on earlier ones.</summary>
class Terraces(IEnumerable<Terrace> terraces)
{
    public const float Rise = 1.08f;

    const int Decimals = 4;

    /// <summary>Clipper reckons in whole numbers. Each point of a picture asks for heights, so outlines are turned into them once.</summary>
    static readonly double Grid = Math.Pow(10, Decimals);

    readonly Level[] _levels = [.. terraces.Select(static terrace => new Level(terrace.Level * Rise, Round(terrace.Outline)))];

    record Level(float Height, PathD Outline)
    {
        readonly Path64 _grid = Clipper.ScalePath64(Outline, Grid);

        readonly Rect64 _bounds = Clipper.GetBounds(Clipper.ScalePath64(Outline, Grid));

        public bool Holds(Point64 point) =>
            point.X >= _bounds.left && point.X <= _bounds.right && point.Y >= _bounds.top && point.Y <= _bounds.bottom
            && Clipper.PointInPolygon(point, _grid) != PointInPolygonResult.IsOutside;
    }

    public float HeightAt(Vector2 point)
    {
        if (_levels.Length == 0)
            return 0;
        var place = new Point64(new PointD(point.X, point.Y), Grid);
        for (var i = _levels.Length - 1; i >= 0; i--)
            if (_levels[i].Holds(place))
                return _levels[i].Height;
        return 0;
    }

    /// <summary>Light that is missing at the foot of a wall, from 0 to 1.</summary>
    public float ShadeAt(Vector2 point)
    {
        const float reach = 0.8f;
        if (_levels.Length == 0)
            return 0;
        var (nearest, height) = (reach, HeightAt(point));
        foreach (var level in _levels)
            if (level.Height > height)
                foreach (var (from, to) in Sides(level.Outline))
                {
                    var way = to - from;
                    var share = Math.Clamp(Vector2.Dot(point - from, way) / way.LengthSquared(), 0, 1);
                    nearest = MathF.Min(nearest, Vector2.Distance(point, from + way * share));
                }
        return 0.5f * (1 - nearest / reach) * (1 - nearest / reach);
    }

    /// <summary>An area's share of each level.</summary>
    /// <param name="room">How far it stays away from the walls on both sides.</param>
    public IEnumerable<(float Height, PathsD Area)> Split(PathsD area, float room = 0)
    {
        if (_levels.Length == 0)
            return [(0, area)];
        return Enumerable.Range(-1, _levels.Length + 1).Select(i =>
        {
            var own = i < 0 ? area : Clipper.Intersect(area, Grown([_levels[i].Outline], -room), FillRule.NonZero, Decimals);
            var above = Clipper.Union([.. _levels[(i + 1)..].Select(static level => level.Outline)], [], FillRule.NonZero, Decimals);
            return (i < 0 ? 0 : _levels[i].Height, Clipper.Difference(own, Grown(above, room), FillRule.NonZero, Decimals));
        });
    }

    /// <summary>Courses of rough stones on the sides that the camera can see.</summary>
    public SolidMesh Walls()
    {
        const float stone = 0.58f, course = 0.36f, thick = 0.34f;
        var walls = new SolidMesh();
        var dice = new Random(7);
        // Stones side by side overlap. Of one height, their tops would flicker there.
        var isHigher = false;
        foreach (var (height, outline) in _levels)
            foreach (var (from, to) in Sides(outline))
            {
                var along = Vector2.Normalize(to - from);
                var outwards = new Vector2(along.Y, -along.X);
                if (outwards.Y > 0.5f)
                    continue;
                var count = Math.Max(1, (int)MathF.Round(Vector2.Distance(from, to) / stone));
                var length = Vector2.Distance(from, to) / count;
                for (var i = 0; i < count; i++)
                {
                    isHigher = !isHigher;
                    var at = from + along * length * (i + 0.5f);
                    var foot = HeightAt(at + outwards * 0.3f);
                    for (var low = foot - 0.1f; low < height - 0.05f; low += course)
                    {
                        var top = MathF.Min(low + course, height);
                        var isTop = top > height - 0.05f;
                        var place = at - outwards * (thick / 2 - 0.05f - 0.07f * dice.NextSingle() - (isTop ? 0.05f : 0));
                        var tone = Vector4.Lerp(Colours.Of("A6A59E"), Colours.Stone, dice.NextSingle()) * (isTop ? 1.05f : 0.97f);
                        walls.Box(new Vector3(-place.X, (low + top) / 2 + (isTop ? 0.03f : 0), place.Y),
                            new Vector3(length * (0.98f + 0.1f * dice.NextSingle()), top - low + (isHigher ? 0.014f : 0.01f), thick), tone with { W = 1 }, MathF.Atan2(along.Y, along.X));
                    }
                }
            }
        return walls;
    }

    static PathsD Grown(PathsD paths, float by) =>
        by == 0 || paths.Count == 0 ? paths : Clipper.InflatePaths(paths, by, JoinType.Miter, EndType.Polygon, 2, Decimals);

    /// <summary>Counter-clockwise on the map, so that the land beyond lies on the right.</summary>
    static IEnumerable<(Vector2 From, Vector2 To)> Sides(PathD outline)
    {
        for (var i = 0; i < outline.Count; i++)
            yield return (Place(outline[i]), Place(outline[(i + 1) % outline.Count]));

        static Vector2 Place(PointD point) => new((float)point.x, (float)point.y);
    }

    /// <summary>Cuts the corners twice; the middle of each side stays straight, so that steps fit there.</summary>
    static PathD Round(float[][] outline)
    {
        var path = new PathD(outline.Select(static point => new PointD(point[0], point[1])));
        foreach (var most in (ReadOnlySpan<double>)[1.5, 0.6])
        {
            var cut = new PathD();
            for (var i = 0; i < path.Count; i++)
            {
                var (from, to) = (path[i], path[(i + 1) % path.Count]);
                var share = Math.Min(0.25, most / Math.Sqrt(Math.Pow(to.x - from.x, 2) + Math.Pow(to.y - from.y, 2)));
                cut.Add(Between(from, to, share));
                cut.Add(Between(from, to, 1 - share));
            }
            path = cut;
        }
        return Clipper.IsPositive(path) ? path : Clipper.ReversePath(path);

        static PointD Between(PointD a, PointD b, double share) =>
            new(Math.Round(a.x + (b.x - a.x) * share, 3), Math.Round(a.y + (b.y - a.y) * share, 3));
    }
}
