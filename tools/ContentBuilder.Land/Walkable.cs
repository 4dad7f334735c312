using System.Numerics;
using Clipper2Lib;
using ContentBuilder.Shapes;

namespace ContentBuilder.Land;

/// <summary>A way over the water or up a wall, running from left to right of the thing it belongs to.</summary>
/// <param name="Height">By the distance to the right of its middle.</param>
record Way(float HalfLength, float HalfWidth, Func<float, float> Height);

/// <summary>Where people can go: the map's outline without water and things, and the ways over bridges.</summary>
class Walkable
{
    /// <summary>How much room is left beside everything that stands in the way.</summary>
    const float Room = 0.25f;

    const double SmallestPart = 8;

    const int Steps = 10, Decimals = 3;

    readonly Dictionary<PointD, int> _corners = [];

    Walkable() { }

    public SolidMesh Solid { get; } = new();

    public static SolidMesh Of(MapFile map, Terrain terrain, IReadOnlyList<Placed> things)
    {
        PathsD outline = [[.. map.Walkable.Select(static point => new PointD(point[0], point[1]))]];
        var dry = Contours.Above(terrain.Size, point => terrain.Water.Distance(point) - Terrain.BankTop);
        var taken = new PathsD();
        foreach (var thing in things)
            if (thing.Kind.Way is { } way)
                taken.Add(GapFor(thing, way));
            else
                taken.AddRange(thing.Blocked(Room));
        var free = Clipper.Difference(Clipper.Intersect(outline, dry, FillRule.NonZero, Decimals), taken, FillRule.NonZero, Decimals);

        var mesh = new Walkable();
        foreach (var (height, area) in terrain.Terraces.Split(free, Room))
        {
            // Nobody could get to what is cut off from the rest.
            area.RemoveAll(static path => Clipper.Area(path) is > 0 and < SmallestPart);
            foreach (var triangle in Contours.Triangles(area))
                mesh.Solid.Triangle(mesh.Corner(triangle[0], height), mesh.Corner(triangle[1], height), mesh.Corner(triangle[2], height));
        }
        foreach (var thing in things)
            if (thing.Kind.Way is { } way)
                mesh.Cross(thing, way);
        return mesh.Solid;
    }

    /// <summary>The bridge with its rails, open at both ends, where the way's own corners close it.</summary>
    static PathD GapFor(Placed bridge, Way way)
    {
        const float rail = 0.45f, notch = 0.1f;
        var (length, width) = (way.HalfLength + notch, way.HalfWidth);
        return
        [
            bridge.Point(-length, -width - rail), bridge.Point(length, -width - rail),
            bridge.Point(length, -width), bridge.Point(way.HalfLength, -width), bridge.Point(way.HalfLength, width), bridge.Point(length, width),
            bridge.Point(length, width + rail), bridge.Point(-length, width + rail),
            bridge.Point(-length, width), bridge.Point(-way.HalfLength, width), bridge.Point(-way.HalfLength, -width), bridge.Point(-length, -width),
        ];
    }

    void Cross(Placed bridge, Way way)
    {
        for (var i = 0; i < Steps; i++)
        {
            float from = (2f * i / Steps - 1) * way.HalfLength, to = (2f * (i + 1) / Steps - 1) * way.HalfLength;
            Solid.Quad(At(from, -1), At(to, -1), At(to, 1), At(from, 1));
        }

        int At(float x, int side)
        {
            var point = bridge.Point(x, side * way.HalfWidth);
            if (MathF.Abs(x) < way.HalfLength)
                return Corner(point, bridge.Height + way.Height(x) * bridge.Size);
            return _corners.TryGetValue(Rounded(point), out var shore) ? shore
                : throw new InvalidDataException($"the {bridge.Name} at {bridge.At.X}, {bridge.At.Y} ends where nobody can stand");
        }
    }

    static PointD Rounded(PointD point) => new(Math.Round(point.x, Decimals), Math.Round(point.y, Decimals));

    int Corner(PointD point, float height)
    {
        point = Rounded(point);
        if (!_corners.TryGetValue(point, out var corner))
            _corners.Add(point, corner = Solid.Add(new Vector3(-(float)point.x, height, (float)point.y), Vector3.UnitY, Vector4.One));
        return corner;
    }
}
