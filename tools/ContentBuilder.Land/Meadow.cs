/*
 * Scatters small growth over the land without a list of places. Patches walks a grid with random
 * offsets, and at each spot Grow weighs the distance to water and paths, shade and noise to choose
 * what grows; Tread does the same for paths. Petals and finds follow, and all of it is gathered in
 * models by patch. One Random with a fixed seed runs through these steps, so a build repeats
 * itself, but one draw more or less can change everything after it.
 */
using System.Numerics;
using ContentBuilder.Shapes;

namespace ContentBuilder.Land;

/// <summary>What grows and lies about without being placed: grass, reeds, flowers, moss and petals.</summary>
class Meadow(MapFile map, Terrain terrain, IReadOnlyList<Placed> things)
{
    const float Patch = 22, Spacing = 0.62f;

    static readonly Vector4 Blade = Colours.Of("6C8C68"), DryBlade = Colours.Of("B3B380"), Reed = Colours.Of("8FA06C"), DryReed = Colours.Of("C2AE72"),
        Moss = Colours.Of("7C9F84");

    static readonly Vector4[] Pebbles = [Colours.Of("A89C8A"), Colours.Of("BDA983"), Colours.Of("8F8880")];

    static readonly Vector4[] Flowers = [Colours.Of("E0624A"), Colours.Of("F6EBC8"), Colours.Of("E9B457")];

    /// <summary>What falls from trees, by their name.</summary>
    static readonly Dictionary<string, Vector4[]> Fallen = new()
    {
        ["blossom"] = [Colours.Of("F3B2B6"), Colours.Of("FBE0DC"), Colours.Of("EC98A2")],
        ["plum"] = [Colours.Of("C8445A"), Colours.Of("EE7F8C"), Colours.Of("F4B5B8")],
        ["ginkgo"] = [Colours.Of("E9B84E"), Colours.Of("F6DE9A"), Colours.Of("D99A35")],
    };

    /// <summary>One model for each patch of land, so that only those are drawn which the camera sees.</summary>
    public IEnumerable<Model> Patches()
    {
        var patches = new Dictionary<(int, int), Model>();
        var dice = new Random(1);
        // Rows and columns start at 1 and end below this, so that no spot leaves the land: Size 60
        // gives 96 cells, and x runs from -29.38 to just under 29.52.
        var cells = (int)(terrain.Size / Spacing);
        for (var row = 1; row < cells; row++)
            for (var column = 1; column < cells; column++)
            {
                var at = new Vector2(column + dice.NextSingle(), row + dice.NextSingle()) * Spacing - new Vector2(terrain.Size / 2);
                Grow(PatchAt(at), at, dice);
            }
        foreach (var thing in things)
            if (Fallen.TryGetValue(thing.Name, out var petals))
                for (var i = 0; i < 70; i++)
                {
                    // The wind takes them along.
                    var (sin, cos) = MathF.SinCos(dice.NextSingle() * MathF.Tau);
                    // The distance, from 0.5 to 3.9, is drawn evenly and not by area, so petals
                    // lie thicker towards the middle.
                    var at = thing.At + new Vector2(cos, sin) * (0.5f + 3.4f * dice.NextSingle()) + new Vector2(0.7f, -0.5f);
                    AddFlake(PatchAt(at)[Paints.Litter], at, 0.07f, petals[dice.Next(petals.Length)], 4, dice);
                }
        foreach (var (at, find, turn) in map.Rock ? [] : new Finds(map, terrain, things).All())
            PatchAt(at).Add(find, Matrix4x4.CreateRotationY(turn) * Matrix4x4.CreateTranslation(Ground(at, 0)));
        // PatchAt makes a patch even where nothing grows, but a surface is made only when
        // something is about to be added, so patches without parts can be dropped here.
        return patches.Values.Where(static patch => patch.Parts.Count > 0);

        Model PatchAt(Vector2 at)
        {
            // Floor and not just a cast, which would round towards zero: x = -5 belongs to patch
            // -1, while a cast would put it into patch 0 and make that one twice as wide.
            var key = ((int)MathF.Floor(at.X / Patch), (int)MathF.Floor(at.Y / Patch));
            return patches.TryGetValue(key, out var patch) ? patch : patches[key] = new Model();
        }
    }

    void Grow(Model patch, Vector2 at, Random dice)
    {
        float water = terrain.Water.Distance(at), path = terrain.Paths.Distance(at);
        // One draw settles the whole spot, so the cases below share its range: grass takes at most
        // the lowest 0.54, flowers and moss only the top. Distances are below zero inside water
        // and paths.
        var luck = dice.NextSingle();
        if (water > 0.95f && path < 0.12f)
            Tread(patch, at, path, luck, dice);
        if (map.Rock || water < 0.25f || path < 0.12f || terrain.ShadeAt(at) > 0.38f)
            return;
        var clump = Noise.At(at * 0.55f, 31);
        if (water < 0.95f)
        {
            if (clump > 0.55f && luck < 0.75f)
                AddTuft(patch[Paints.Grass], at, dice.Next(4, 7), 0.62f, luck < 0.4f ? Reed : DryReed, dice);
        }
        else if (luck < 0.5f * clump * clump + 0.04f)
        {
            // With clump 0.8 the chance of a tuft is 0.5 * 0.64 + 0.04 = 0.36; with clump 0 it is
            // still 0.04.
            AddTuft(patch[Paints.Grass], at, dice.Next(5, 8), 0.27f, dice.Next(4) == 0 ? DryBlade : Blade, dice);
        }
        else if (luck > (Noise.At(at * 0.3f, 32) > 0.66f ? 0.86f : 0.99f))
        {
            AddFlower(patch[Paints.Grass], at, Flowers[dice.Next(Flowers.Length)], dice);
        }
        else if (path < 1 && luck > 0.93f)
        {
            // Moss gets only luck between 0.93 and 0.99, and none where flowers are dense, since
            // they take everything above 0.86 there.
            for (var i = 0; i < 3; i++)
                AddFlake(patch[Paints.Litter], at + new Vector2(dice.NextSingle(), dice.NextSingle()) * 0.5f, 0.06f + 0.05f * dice.NextSingle(), Moss, 7, dice);
        }
    }

    /// <summary>What feet leave of a path: pebbles, and low grass that comes in from its edges.</summary>
    void Tread(Model patch, Vector2 at, float path, float luck, Random dice)
    {
        // Grass reaches 0.35 into the path and no further. Pebbles come on 22 of 100 spots where
        // the noise is high, and on 3.5 of 100 elsewhere.
        if (path > -0.35f && luck < 0.4f && !map.Rock)
            AddTuft(patch[Paints.Litter], at, dice.Next(3, 6), 0.19f, luck < 0.2f ? Blade : DryBlade, dice);
        else if (luck > (Noise.At(at * 0.45f, 33) > 0.54f ? 0.78f : 0.965f))
            for (var i = dice.Next(1, 4); i > 0; i--)
                AddPebble(patch[Paints.Litter], at + new Vector2(dice.NextSingle(), dice.NextSingle()) * 0.5f, 0.05f + 0.07f * dice.NextSingle(), Pebbles[dice.Next(Pebbles.Length)], dice);
    }

    void AddTuft(SolidMesh grass, Vector2 at, int blades, float height, Vector4 colour, Random dice)
    {
        for (var i = 0; i < blades; i++)
        {
            // Spread to both sides, so that a tuft reads as one from the camera's usual side.
            var lean = (i + 0.5f) / blades * 2 - 1;
            // Four blades lean by -0.75, -0.25, 0.25 and 0.75. The outer ones are lower: 0.66 of
            // the height against 0.89, before the random part.
            var foot = Ground(at, 0) + new Vector3(lean * 0.3f, 0, dice.NextSingle() * 0.15f) * height;
            var tip = foot + new Vector3(lean * 0.55f, 1 - 0.45f * MathF.Abs(lean) + 0.25f * dice.NextSingle(), (dice.NextSingle() - 0.5f) * 0.3f) * height;
            var half = new Vector3(0.045f * height + 0.004f, 0, 0);
            var tone = colour * (0.88f + 0.2f * dice.NextSingle());
            grass.Triangle(grass.Add(foot - half, Vector3.UnitY, tone), grass.Add(foot + half, Vector3.UnitY, tone), grass.Add(tip, Vector3.UnitY, tone * 1.08f));
        }
    }

    void AddFlower(SolidMesh grass, Vector2 at, Vector4 colour, Random dice)
    {
        AddTuft(grass, at, 3, 0.16f, Blade, dice);
        for (var i = 0; i < 2; i++)
        {
            var middle = Ground(at, 0.13f + 0.05f * dice.NextSingle()) + new Vector3(dice.NextSingle() - 0.5f, 0, dice.NextSingle() - 0.5f) * 0.14f;
            for (var petal = 0; petal < 4; petal++)
            {
                var (sin, cos) = MathF.SinCos((petal + 0.5f) * MathF.Tau / 4);
                var way = new Vector3(cos, 0.15f, sin) * 0.045f;
                var side = new Vector3(-sin, 0, cos) * 0.02f;
                grass.Triangle(grass.Add(middle, Vector3.UnitY, colour), grass.Add(middle + way - side, Vector3.UnitY, colour), grass.Add(middle + way + side, Vector3.UnitY, colour));
            }
        }
    }

    void AddFlake(SolidMesh litter, Vector2 at, float size, Vector4 colour, int sides, Random dice)
    {
        var turn = dice.NextSingle() * MathF.Tau;
        var first = litter.Corners.Count;
        for (var i = 0; i < sides; i++)
        {
            var (sin, cos) = MathF.SinCos(turn - i * MathF.Tau / sides);
            // Longer than wide.
            litter.Add(Ground(at, 0.012f) + new Vector3(cos, 0, sin * 0.65f) * size, Vector3.UnitY, colour);
        }
        // A fan from the first corner: 4 sides give the triangles (0, 1, 2) and (0, 2, 3). The
        // angle falls from corner to corner above, which makes them face up.
        for (var i = 1; i + 1 < sides; i++)
            litter.Triangle(first, first + i, first + i + 1);
    }

    void AddPebble(SolidMesh litter, Vector2 at, float size, Vector4 colour, Random dice)
    {
        const int sides = 5;
        var first = litter.Corners.Count;
        // AddFlake must append exactly these five corners, starting at first, because the
        // triangles below use them again as the pebble's rim. The remainder closes the ring,
        // joining corner 4 to corner 0.
        AddFlake(litter, at, size, colour * 0.72f, sides, dice);
        var top = litter.Add(Ground(at + new Vector2(-0.2f, 0.1f) * size, 0.7f * size), Vector3.UnitY, colour * 1.1f);
        for (var i = 0; i < sides; i++)
            litter.Triangle(first + i, first + (i + 1) % sides, top);
    }

    /// <summary>
    /// From the map into the scene, with x mirrored as in Placed.Place: (3, 5) becomes (-3, height,
    /// 5).
    /// </summary>
    Vector3 Ground(Vector2 at, float above) => new(-at.X, terrain.Height(at) + above, at.Y);
}
