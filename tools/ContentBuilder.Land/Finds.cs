/*
 * Scatters small models over a map, at most one in each cell of a grid. All tries random spots in
 * a cell, asks Bounds and IsFree whether one will do, and picks a kind by whether the spot is
 * inside the walkable polygon. The static methods below build the models, each from a Random of
 * its own, and All reuses them from spot to spot. All seeds are fixed, so the same map gives the
 * same finds.
 */
using System.Numerics;
using Clipper2Lib;
using ContentBuilder.Shapes;

namespace ContentBuilder.Land;

/// <summary>Small things wherever a lawn would have nothing to look at. On walkable ground they are so low that nobody minds them.</summary>
class Finds(MapFile map, Terrain terrain, IReadOnlyList<Placed> things)
{
    /// <summary>
    /// Spacing is the side of a grid cell; the other two are the least distances to a thing and to
    /// a home.
    /// </summary>
    const float Spacing = 5.6f, RoomBesideThings = 2.3f, RoomForSomebody = 1.3f;

    /// <summary>Metres around what is walkable that players still see, and how far a battle is looked at, from the east.</summary>
    const float Seen = 8, Stage = 15, Fighters = 5.4f;

    /// <summary>How far to each side large fighters stand, and how far behind the middle; the camera looks at them from there too.</summary>
    const float RowsReach = 9.5f, RowsDepth = 4.6f;

    const int Variants = 3;

    static readonly Vector4 Bark = Colours.Of("7A5341"), Cut = Colours.Of("DDBB8E"), Moss = Colours.Of("7FA070");

    static readonly Vector4[] Petals = [Colours.Of("E0624A"), Colours.Of("F6EBC8"), Colours.Of("E9B457"), Colours.Of("8F8FD0")];

    /// <summary>
    /// A kind listed twice is drawn twice as often: Flowers take 2 of 5 draws in Low. Order and
    /// length matter too, since the same draw then picks another kind.
    /// </summary>
    static readonly Func<Random, Model>[] Low = [Flowers, Mushrooms, Flowers, Stones, Puddle], High = [Trunk, Mushrooms, Mill, Stones, Stump, Flowers];

    /// <summary>Where those live who would else stand in a stone.</summary>
    readonly List<Vector2> _homes = [.. things.Where(static thing => thing.Kind.Room > 0).SelectMany(static thing => thing.Homes)];

    /// <summary>
    /// Stays empty for a map without walkable points, and All then uses High everywhere.
    /// </summary>
    readonly PathD _walkable = [.. map.Walkable.Select(static point => new PointD(point[0], point[1]))];

    /// <summary>Each with its place on the map.</summary>
    public IEnumerable<(Vector2 At, Model Model, float Turn)> All()
    {
        // Runs anew each time the result is enumerated, with new models but the same places.
        var dice = new Random(5);
        var made = new Dictionary<(Func<Random, Model>, int), Model>();
        var cells = (int)(terrain.Size / Spacing);
        var (low, high) = Bounds();
        for (var row = 0; row < cells; row++)
            for (var column = 0; column < cells; column++)
                for (var tries = 0; tries < 4; tries++)
                {
                    // Keeps 0.15 of a cell free on each side, so finds in neighbouring cells are
                    // at least 0.3 * 5.6 = 1.68 apart.
                    var at = new Vector2(column + 0.15f + 0.7f * dice.NextSingle(), row + 0.15f + 0.7f * dice.NextSingle()) * Spacing - new Vector2(terrain.Size / 2);
                    if (Vector2.Clamp(at, low, high) != at || !IsFree(at))
                        continue;
                    var kinds = _walkable.Count == 0 || Clipper.PointInPolygon(new PointD(at.X, at.Y), _walkable) == PointInPolygonResult.IsOutside ? High : Low;
                    var key = (kinds[dice.Next(kinds.Length)], dice.Next(Variants));
                    // The variant is the model's seed, so further draws inside a kind don't
                    // disturb the rest of the map. The same Model is returned for many places;
                    // changing one changes them all.
                    if (!made.TryGetValue(key, out var model))
                        made.Add(key, model = key.Item1(new Random(key.Item2)));
                    var turn = dice.NextSingle() * MathF.Tau;
                    // Checked after the last draw, so that a home empties its own cell and leaves
                    // the others as they were.
                    if (!_homes.Exists(home => Vector2.DistanceSquared(home, at) < RoomForSomebody * RoomForSomebody))
                        yield return (at, model, turn);
                    // Reached as soon as a spot was free, even if a home then kept it empty; only
                    // spots refused above are tried again.
                    break;
                }
    }

    (Vector2 Low, Vector2 High) Bounds()
    {
        if (map.Walkable.Length == 0)
            return (new(-Stage), new(Stage));
        // The rectangle around the polygon, widened on all sides, not the polygon's own outline.
        return (new Vector2(map.Walkable.Min(static point => point[0]), map.Walkable.Min(static point => point[1])) - new Vector2(Seen),
            new Vector2(map.Walkable.Max(static point => point[0]), map.Walkable.Max(static point => point[1])) + new Vector2(Seen));
    }

    /// <summary>
    /// Without a walkable area only negative x is used, and near the middle only the far ends: (-3,
    /// 7) is refused, (-3, 10) and (-6, 0) pass. Things with Room don't count here, as their homes
    /// are checked in All.
    /// </summary>
    bool IsFree(Vector2 at) =>
        terrain.Paths.Distance(at) > 0.7f && terrain.Water.Distance(at) > 1.5f && terrain.ShadeAt(at) < 0.1f
        && (map.Walkable.Length > 0 || at.Length() > Fighters && at.X < 0 && (at.X < -RowsDepth || MathF.Abs(at.Y) > RowsReach))
        && things.All(thing => thing.Kind.Room > 0 || Vector2.DistanceSquared(thing.At, at) > RoomBesideThings * RoomBesideThings);

    /// <summary>A patch of one colour, thickest in its middle.</summary>
    static Model Flowers(Random dice)
    {
        var model = new Model();
        var grass = model[Paints.Grass];
        var colour = Petals[dice.Next(Petals.Length)];
        for (var i = 0; i < 13; i++)
        {
            // Turning by 2.4 radians each time keeps the flowers from lining up in rows, while the
            // root lets the patch grow slowly: the last one stands about 0.27 * 3.46 = 0.94 from
            // the middle.
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            var foot = new Vector3(cos, 0, sin) * (0.27f * MathF.Sqrt(i) + 0.1f * dice.NextSingle());
            var top = foot + new Vector3(0.05f * (dice.NextSingle() - 0.5f), 0.2f + 0.14f * dice.NextSingle(), 0);
            Blade(foot, top, Colours.Of("6C8C68"));
            Blade(foot, foot + new Vector3(0.12f * (dice.NextSingle() - 0.5f), 0.16f, 0.03f), Colours.Of("8CA873"));
            for (var petal = 0; petal < 4; petal++)
            {
                var (s, c) = MathF.SinCos((petal + 0.5f) * MathF.Tau / 4);
                Vector3 way = new Vector3(c, 0.2f, s) * 0.075f, side = new Vector3(-s, 0, c) * 0.034f;
                grass.Triangle(Corner(top, colour * 0.9f), Corner(top + way - side, colour), Corner(top + way + side, colour));
            }
        }
        return model;

        void Blade(Vector3 foot, Vector3 tip, Vector4 tone) =>
            grass.Triangle(Corner(foot - new Vector3(0.014f, 0, 0), tone), Corner(foot + new Vector3(0.014f, 0, 0), tone), Corner(tip, tone));

        // Normals point straight up, so blades and petals are lit like level ground. W is set back
        // to 1 because colour * 0.9f lowers it as well.
        int Corner(Vector3 at, Vector4 tone) => grass.Add(at, Vector3.UnitY, tone with { W = 1 });
    }

    static Model Mushrooms(Random dice)
    {
        var model = new Model();
        var cap = dice.Next(2) == 0 ? Colours.Of("C9563E") : Colours.Of("B98A62");
        for (var i = 0; i < 5; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f + dice.NextSingle());
            // The first stands in the middle, as its root is 0, and is the one that gets the extra
            // size.
            AddMushroom(model.Plain, new Vector3(cos, 0, sin) * 0.2f * MathF.Sqrt(i), (0.6f + 0.4f * dice.NextSingle()) * (i == 0 ? 1.4f : 1), cap);
        }
        return model;
    }

    static void AddMushroom(SolidMesh plain, Vector3 foot, float size, Vector4 cap)
    {
        plain.Lathe(foot, [new(0.036f * size, 0), new(0.026f * size, 0.13f * size)], 5, Colours.Of("F1E6CF"));
        // Starts a little below the stalk's upper end, so no gap shows. The profile first runs
        // outwards for the underside, then over the top to a tip.
        plain.Lathe(foot + new Vector3(0, 0.12f * size, 0), [new(0.02f * size, 0), new(0.12f * size, 0.005f * size), new(0.085f * size, 0.07f * size), new(0, 0.1f * size)], 7, cap);
    }

    static Model Stones(Random dice)
    {
        var model = new Model();
        for (var i = 0; i < 3; i++)
        {
            var size = (i == 0 ? 0.24f : 0.13f) * (0.9f + 0.3f * dice.NextSingle());
            model.Plain.Melt(36, Colours.Of("85869A"), Colours.Of("B3BE98"), new Ball(new Vector3(i * 0.3f - 0.2f, size * 0.3f, i % 2 * 0.2f), new Vector3(size * 1.3f, size * 0.75f, size)));
        }
        return model;
    }

    /// <summary>What the last rain has left: pale at its edge and deeper towards one side, as all water is.</summary>
    static Model Puddle(Random dice)
    {
        const int sides = 16;
        var model = new Model();
        var litter = model[Paints.Litter];
        var start = dice.NextSingle() * MathF.Tau;
        var (pale, deep) = (Colours.Of("CBDACB"), Colours.Of("7FAAA8"));
        Blot(1, 0.01f, pale, pale);
        // Lies slightly higher than the first blot, so the two don't flicker through each other,
        // and is smaller, so a pale rim remains.
        Blot(0.9f, 0.014f, Vector4.Lerp(pale, deep, 0.4f), deep);
        return model;

        void Blot(float size, float height, Vector4 edge, Vector4 middle)
        {
            // Moved off the centre, which makes one side look deeper, but by at most 0.2, so it
            // stays within the outline.
            var first = litter.Add(new Vector3(0.2f * MathF.Cos(start), height, 0.12f * MathF.Sin(start)), Vector3.UnitY, middle);
            for (var i = 0; i < sides; i++)
            {
                var angle = i * MathF.Tau / sides;
                var (sin, cos) = MathF.SinCos(angle);
                // Whole numbers of waves make the outline meet itself after a full turn. The
                // bracket stays between 0.43 and 0.77.
                var far = size * (0.6f + 0.1f * MathF.Sin(2 * angle + start) + 0.07f * MathF.Sin(3 * angle + 2 * start));
                litter.Add(new Vector3(cos * far * 1.35f, height, sin * far * 0.8f), Vector3.UnitY, edge);
                // Names the next corner before the loop has added it; the last triangle wraps to
                // the first corner of the edge.
                litter.Triangle(first, first + 1 + i, first + 1 + (i + 1) % sides);
            }
        }
    }

    static Model Trunk(Random dice)
    {
        var model = new Model();
        var plain = model.Plain;
        var half = 0.9f + 0.4f * dice.NextSingle();
        // The thick end sinks 0.04 into the ground, 0.2 - 0.24, so the trunk doesn't seem to
        // float.
        plain.Tube([new(-half, 0.2f, 0, 0.24f), new(0, 0.19f, 0.06f, 0.21f), new(half, 0.17f, -0.05f, 0.17f)], 8, Bark);
        // Stands out 0.012 beyond the trunk's end and is thinner, so pale wood shows within a ring
        // of bark.
        plain.Tube([new(-half - 0.012f, 0.2f, 0, 0.19f), new(-half + 0.05f, 0.2f, 0, 0.19f)], 8, Cut);
        plain.Tube([new(0.25f, 0.3f, 0.05f, 0.06f), new(0.45f, 0.62f, 0.16f, 0.03f)], 5, Bark);
        // Runs mostly inside the trunk and breaks through only along its upper side.
        plain.Tube([new(-0.5f, 0.3f, 0.02f, 0.13f), new(0.1f, 0.3f, 0.04f, 0.15f)], 6, Moss);
        for (var i = 0; i < 3; i++)
            AddMushroom(plain, new Vector3(half * 0.4f + i * 0.17f, 0.3f - 0.1f * (i % 2), 0.12f * (i % 2)), 0.7f + 0.3f * dice.NextSingle(), Colours.Of("D9A35E"));
        return model;
    }

    static Model Stump(Random dice)
    {
        var model = new Model();
        var plain = model.Plain;
        var height = 0.3f + 0.15f * dice.NextSingle();
        plain.Lathe(Vector3.Zero, [new(0.42f, 0), new(0.3f, 0.12f), new(0.27f, height)], 9, Bark);
        // Each ring begins at the radius and height where the one before it ended, so the top
        // closes without a gap.
        plain.Lathe(new Vector3(0, height, 0), [new(0.27f, 0), new(0.16f, 0.012f)], 9, Cut);
        plain.Lathe(new Vector3(0, height, 0), [new(0.16f, 0.012f), new(0, 0.012f)], 9, (Cut * 0.86f) with { W = 1 });
        AddMushroom(plain, new Vector3(0.42f, 0, 0.16f), 1.1f, Colours.Of("C9563E"));
        return model;
    }

    /// <summary>Somebody ground his flour here once. Low and round, as a stone that stands upright in the grass is a grave.</summary>
    static Model Mill(Random dice)
    {
        const float tray = 0.42f, top = 0.72f;
        var model = new Model();
        var plain = model.Plain;
        plain.Lathe(Vector3.Zero, [new(0.46f, 0), new(0.38f, tray - 0.12f)], 9, Colours.DarkStone);
        // The rim rises 0.04 above the tray and the last two points lead back down and in, which
        // gives the hollow its floor.
        plain.Lathe(Vector3.Zero, [new(0.38f, tray - 0.12f), new(0.72f, tray - 0.1f), new(0.74f, tray + 0.04f), new(0.64f, tray), new(0, tray)], 14, Colours.Stone);
        plain.Lathe(Vector3.Zero, [new(0.43f, tray), new(0.43f, top), new(0.36f, top + 0.03f), new(0.1f, top - 0.01f)], 12, Colours.Stone);
        // Slightly wider than the opening of 0.1 above it, so that no slit shows between them.
        plain.Lathe(Vector3.Zero, [new(0.11f, top - 0.01f), new(0, top - 0.01f)], 8, Colours.DarkStone);
        // The only draw here, so variants differ just in where the handle points. It starts inside
        // the upper stone, at 0.36 of 0.43.
        var (sin, cos) = MathF.SinCos(dice.NextSingle() * MathF.Tau);
        plain.Tube([new(cos * 0.36f, top - 0.1f, sin * 0.36f, 0.045f), new(cos * 0.95f, top - 0.07f, sin * 0.95f, 0.035f)], 6, Bark);
        // Lies opposite the handle; the terms with 0.2 move its far end sideways, so it doesn't
        // point straight outwards.
        plain.Tube([new(-cos * 0.4f, tray + 0.01f, -sin * 0.4f, 0.1f), new(-cos * 0.66f - sin * 0.2f, tray, -sin * 0.66f + cos * 0.2f, 0.1f)], 6, Moss);
        return model;
    }
}
