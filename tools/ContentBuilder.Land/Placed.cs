using System.Numerics;
using Clipper2Lib;

namespace ContentBuilder.Land;

/// <summary>One thing on a map.</summary>
/// <param name="Height">That of the ground it stands on; steps stand on the lower one.</param>
record Placed(string Name, Kind Kind, int Variant, Vector2 At, float Degrees, float Size, float Height)
{
    /// <summary>Fronts look south, towards the camera, unless the map turns them.</summary>
    const float South = 180;

    public static List<Placed> All(MapFile map)
    {
        var all = new List<Placed>();
        var terraces = new Terraces(map.Terraces);
        foreach (var (name, rows) in map.Things)
        {
            var kind = Kit.Kinds.GetValueOrDefault(name) ?? throw new InvalidDataException($"\"{name}\" is nothing that maps can place; known are {string.Join(", ", Kit.Kinds.Keys)}");
            for (var i = 0; i < rows.Length; i++)
            {
                var row = rows[i];
                if (row.Length is < 2 or > 4)
                    throw new InvalidDataException($"\"{name}\", row {i + 1}: x, z, turn and size, not {row.Length} numbers");
                var thing = new Placed(name, kind, i % kind.Variants, new Vector2(row[0], row[1]), row.Length > 2 ? row[2] : South, row.Length > 3 ? row[3] : 1, 0);
                all.Add(thing with { Height = terraces.HeightAt(kind.Way is { } way ? thing.Plan(new Vector2(-way.HalfLength, 0)) : thing.At) });
            }
        }
        return all;
    }

    /// <summary>The way from the thing's own space into the scene's, both glTF's.</summary>
    public Matrix4x4 Place =>
        Matrix4x4.CreateScale(Size) * Matrix4x4.CreateRotationY(-Radians) * Matrix4x4.CreateTranslation(-At.X, Height + Kind.Level, At.Y);

    /// <summary>One place for each of those who are always together.</summary>
    public IEnumerable<Matrix4x4> Flock => Enumerable.Range(0, Kind.Flock.Count).Select(i =>
        Matrix4x4.CreateTranslation(0, 0, Kind.Flock.Spread) * Matrix4x4.CreateRotationY(MathF.Tau * i / Kind.Flock.Count) * Place);

    /// <summary>The same places on the map.</summary>
    public IEnumerable<Vector2> Homes => Flock.Select(static place => new Vector2(-place.M41, place.M43));

    /// <summary>Takes light from the ground beside it, as living ones don't.</summary>
    public IEnumerable<Footprint> Footprints => Kind.Room > 0 ? [] :
        Kind.Feet.Select(foot => new Footprint(Plan(new Vector2(foot.X, foot.Z)), new Vector2(foot.HalfWidth, foot.HalfDepth) * Size, Radians, foot.Softness, Kind.IsClump));

    /// <summary>Nobody lives on a road, on an edge or inside a thing, and everybody in his element.</summary>
    /// <param name="around">Whatever stands on the same land.</param>
    public static void CheckHomes(IEnumerable<Placed> living, IReadOnlyList<Placed> around, Terrain terrain)
    {
        foreach (var one in living.Where(static thing => thing.Kind.Room > 0))
            foreach (var home in one.Homes)
                if (one.FaultOf(home, around, terrain) is { } fault)
                    throw new InvalidDataException($"\"{one.Name}\" at {one.At.X}, {one.At.Y} {fault}");
    }

    string? FaultOf(Vector2 home, IReadOnlyList<Placed> around, Terrain terrain)
    {
        var room = Kind.Room * Size;
        return terrain.Paths.Distance(home) < room ? "stands on a road"
            : Kind.Level < 0 ? terrain.Water.Distance(home) > -room ? "has no water" : null
            : Enumerable.Range(0, 8).Any(i => MathF.Abs(terrain.BedHeight(home + room * new Vector2(MathF.Sin(i), MathF.Cos(i))) - Height) > 0.06f) ? "has no level ground"
            : around.FirstOrDefault(thing => thing.Kind.Room == 0 && thing.Covers(home, room / 2)) is { } solid ? $"stands in the {solid.Name}"
            : null;
    }

    bool Covers(Vector2 point, float room)
    {
        var local = Vector2.Transform(point - At, Matrix3x2.CreateRotation(Radians)) / Size;
        room /= Size;
        return Kind.Feet.Any(foot => MathF.Abs(local.X - foot.X) < foot.HalfWidth + room && MathF.Abs(local.Y - foot.Z) < foot.HalfDepth + room);
    }

    /// <summary>A point beside the thing, given by its own right and front, on the map.</summary>
    public PointD Point(float right, float front)
    {
        var point = Plan(new Vector2(right, front));
        return new PointD(point.X, point.Y);
    }

    /// <summary>Where nobody can go: a box for each foot, with room around it and behind it.</summary>
    public IEnumerable<PathD> Blocked(float room) =>
        from foot in Kind.Feet
        let side = foot.HalfWidth + room
        let front = foot.Z + foot.HalfDepth + room
        let back = foot.Z - foot.HalfDepth - room - Kind.Hides
        select new PathD { Point(foot.X - side, back), Point(foot.X + side, back), Point(foot.X + side, front), Point(foot.X - side, front) };

    Vector2 Plan(Vector2 local) => At + Vector2.Transform(local * Size, Matrix3x2.CreateRotation(-Radians));

    float Radians => Degrees * MathF.PI / 180;
}
