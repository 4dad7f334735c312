/*
 * Builds trees, bushes, ferns, bamboo and fireflies, each as a new Model whose shape varies with
 * the dice. Wood is made of tubes through points that carry a radius as their fourth number, and
 * crowns are melted from balls by AddLeaves, which also gives their corners a common middle. Pine
 * and WoodPine differ only in the triangles for each pad, Grove combines three still coarser
 * pines, and Blossom and Ginkgo are the same Crown in other colours. The dice are used up in the
 * order of the code, so an added, removed or moved draw changes everything drawn after it from the
 * same seed.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using ContentBuilder.Shapes;

namespace ContentBuilder.Land.Things;

/// <summary>Pines with flat pads of needles, round trees in blossom, bamboo, and what grows and flies around them.</summary>
static class Tree
{
    static readonly Vector4 PineBark = Colours.Of("7A5341"), DarkBark = Colours.Of("4A3835"), Needles = Colours.Of("33584F"), LitNeedles = Colours.Of("74A07A"),
        Petals = Colours.Of("DC7788"), LitPetals = Colours.Of("F7BCC0"), Gold = Colours.Of("D99A35"), LitGold = Colours.Of("F4D27C");

    public static Model Pine(Random dice) => Pine(dice, 150);

    /// <summary>One of very many.</summary>
    public static Model WoodPine(Random dice) => Pine(dice, 80);

    /// <summary>Three pines that nobody comes near.</summary>
    public static Model Grove(Random dice)
    {
        var model = new Model();
        // The trees stand at x = -2.3, 0 and 2.3, the middle one 1.7 further back. Scale and turn
        // come before the shift, so they work around each tree's own foot; the other way round
        // they would move its place too.
        for (var i = 0; i < 3; i++)
            model.Add(Pine(dice, 40), Matrix4x4.CreateScale(1.15f + 0.35f * dice.NextSingle()) * Matrix4x4.CreateRotationY(dice.NextSingle() * MathF.Tau)
                * Matrix4x4.CreateTranslation((i - 1) * 2.3f, 0, i % 2 * -1.7f));
        return model;
    }

    /// <param name="triangles">How many each pad of needles has.</param>
    static Model Pine(Random dice, int triangles)
    {
        var model = new Model();
        // Either -1 or 1. Multiplied into the x values, it mirrors the tree, so one set of numbers
        // gives two shapes.
        var lean = dice.Next(2) * 2 - 1;
        // Place and radius from the foot up. The pads below pick their starting points by index,
        // so a point inserted here moves them to other heights. The first lies below the ground,
        // so the trunk shows no open end.
        Vector4[] trunk =
        [
            new(0, -0.1f, 0, 0.30f), new(-0.04f * lean, 0.55f, 0.04f, 0.20f), new(0.30f * lean, 1.4f, 0, 0.18f), new(0.34f * lean, 2.2f, -0.08f, 0.15f),
            new(-0.10f * lean, 2.9f, -0.05f, 0.10f), new(-0.02f * lean, 3.7f, 0, 0.055f),
        ];
        model.Plain.Tube(trunk, 7, PineBark);
        Pad(trunk[5], new Vector3(0.05f * lean, 0.15f, 0), 0.92f);
        Pad(trunk[4], new Vector3(-0.85f * lean, 0.12f, 0.20f), 0.78f);
        Pad(trunk[3], new Vector3(0.95f * lean, 0.30f, 0.25f), 0.88f);
        Pad(trunk[2], new Vector3(-0.95f * lean, 0.42f, 0.35f), 0.80f);
        // Two trees in three get this fifth pad, lower at the back.
        if (dice.Next(3) > 0)
            Pad(trunk[2], new Vector3(1.35f * lean, 0.25f, -0.45f), 0.62f);
        return model;

        void Pad(Vector4 from, Vector3 way, float radius)
        {
            var start = from.AsVector3();
            // Shifts the pad by up to 0.175 sideways and in depth, and raises it by up to 0.105.
            way += new Vector3(dice.NextSingle() - 0.5f, 0.3f * dice.NextSingle(), dice.NextSingle() - 0.5f) * 0.35f;
            // Only the pad at the top goes without a branch: even with the largest shift its way
            // is about 0.38 long, while the others stay above 0.67.
            if (way.Length() > 0.5f)
                model.Plain.Tube([new(start, from.W * 0.75f), new(start + way * 0.55f - new Vector3(0, 0.05f, 0), from.W * 0.5f), new(start + way, 0.04f)], 5, PineBark);
            var middle = start + way + new Vector3(0, 0.04f, 0);
            AddLeaves(model.Plain, triangles, Needles, LitNeedles, [.. Enumerable.Range(0, 7).Select(i =>
            {
                // Ball 0 fills the middle and the other six stand around it, as 1.05 is about a
                // sixth of a full turn; each may slip on by half a radian. With a radius of 0.92
                // they lie 0.48 to 0.59 out, less in depth, which makes the pad a flat oval.
                var (sin, cos) = MathF.SinCos(i * 1.05f + dice.NextSingle() * 0.5f);
                var far = i == 0 ? 0 : 0.52f + 0.12f * dice.NextSingle();
                var size = radius * (i == 0 ? 0.55f : 0.36f + 0.10f * dice.NextSingle());
                return new Ball(middle + new Vector3(cos * far * radius, 0.07f * dice.NextSingle(), sin * 0.75f * far * radius),
                    new Vector3(size, 0.19f + 0.05f * dice.NextSingle(), size * 0.85f));
            })]);
        }
    }

    public static Model Blossom(Random dice) => Crown(dice, Petals, LitPetals);

    /// <summary>Yellow all year round.</summary>
    public static Model Ginkgo(Random dice) => Crown(dice, Gold, LitGold);

    /// <summary>It flowers in the snow, on bare wood: black, bent in corners, and red all along its twigs.</summary>
    public static Model Plum(Random dice)
    {
        var model = new Model();
        var lean = dice.Next(2) * 2 - 1;
        // Trunk and twigs both use these two points, so the twigs start inside the trunk wherever
        // it is moved.
        Vector4 fork = new(0.34f * lean, 1.15f, 0, 0.12f), elbow = new(-0.12f * lean, 1.95f, 0.1f, 0.085f);
        model.Plain.Tube([new(0, -0.1f, 0, 0.2f), new(0.05f * lean, 0.55f, 0.05f, 0.14f), fork, elbow, new(0.25f * lean, 2.75f, 0, 0.03f)], 6, DarkBark);
        foreach (var (root, x, y, z) in (ReadOnlySpan<(Vector4, float, float, float)>)[(fork, 1.25f, 0.45f, 0.3f), (fork, 0.75f, 0.95f, -0.4f), (elbow, -1.15f, 0.3f, 0.25f), (elbow, -0.6f, 0.85f, -0.3f), (elbow, 0.37f, 0.8f, -0.1f)])
        {
            var (start, way) = (root.AsVector3(), new Vector3(x * lean, y + 0.2f * dice.NextSingle(), z));
            // The bend lies 0.16 below the straight line, so a twig sags first and then climbs to
            // its tip.
            var bend = start + way * 0.5f + new Vector3(0, -0.16f, 0);
            model.Plain.Tube([new(start, root.W * 0.6f), new(bend, 0.045f), new(start + way, 0.015f)], 5, DarkBark);
            for (var i = 0; i < 3; i++)
            {
                var size = 0.2f + 0.07f * dice.NextSingle();
                // The shares 0, 0.5 and 1 run from the bend to the tip, so the half next to the
                // trunk stays bare.
                var at = Vector3.Lerp(bend, start + way, i * 0.5f) + new Vector3(dice.NextSingle() - 0.5f, 0.25f, dice.NextSingle() - 0.5f) * 0.3f;
                AddLeaves(model.Plain, 34, Colours.Of("A92F45"), Colours.Of("EE7F8C"), [new(at, new(size)), new(at + new Vector3(0.2f, 0.05f, 0.08f), new(size * 0.75f))]);
            }
        }
        return model;
    }

    /// <summary>It stands by the water and lets its hair hang down, nearly to the ground.</summary>
    public static Model Willow(Random dice)
    {
        const int strands = 70;
        var model = new Model();
        var lean = dice.Next(2) * 2 - 1;
        var crown = new Vector3(0.35f * lean, 3.1f, 0);
        model.Plain.Tube([new(0, -0.1f, 0, 0.26f), new(0.02f * lean, 0.7f, 0, 0.19f), new(0.27f * lean, 1.8f, 0, 0.15f), new(crown, 0.07f)], 7, DarkBark);
        AddLeaves(model.Plain, 90, Colours.Of("7C9C76"), Colours.Of("B9CD98"), [new(crown, new(0.75f, 0.42f, 0.62f)), new(crown + new Vector3(0.3f, 0.15f, 0.1f), new(0.5f, 0.38f, 0.5f))]);
        for (var i = 0; i < strands; i++)
        {
            // Steps of 2.4 radians, close to the golden angle, keep strands from lining up, and
            // the square root below spreads their roots evenly over the area instead of crowding
            // them in the middle.
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            // Those from the middle of the crown lie over it, and all end in the air.
            var (root, reach, length) = (0.75f * MathF.Sqrt((i + 0.5f) / strands), 0.45f + 0.4f * dice.NextSingle(), 1.1f + 1.25f * dice.NextSingle());
            Vector3 way = new(cos, 0, 0.85f * sin), side = new Vector3(-sin, 0, cos) * (0.085f + 0.04f * dice.NextSingle());
            // Roots in the middle start almost 0.5 above the crown's centre, those at the edge
            // about 0.17. Even the longest strand from the edge ends about 0.8 above the ground,
            // so a greater length or a lower crown has to keep that margin.
            var top = crown + new Vector3(0, 0.5f - 0.6f * root * root, 0) + way * root;
            var (dark, light) = (Colours.Of("688B6C"), Vector4.Lerp(Colours.Of("8FAF80"), Colours.Of("D0DDA9"), dice.NextSingle()));
            model[Paints.Leaves].Sheet(1, 5, (u, v) =>
            {
                // From 0 at the root to 1 at the tip. The strand reaches outwards over the first
                // 38% (1 / 2.6) and then mostly falls, as the power of 1.7 makes the drop start
                // slowly. The width factor is 0.58 at the root, about 0.69 at v = 0.7 and 0.1 at
                // the tip.
                var down = 1 - v;
                return top + way * reach * MathF.Min(1, down * 2.6f) * (1 + 0.15f * down) + side * (2 * u - 1) * (0.1f + 1.2f * v * (1.4f - v)) - new Vector3(0, length * MathF.Pow(down, 1.7f) + 0.1f * down, 0);
            }, static (_, _) => default, (_, v) => Vector4.Lerp(dark, light, v * v));
        }
        return model;
    }

    /// <summary>Rows of bushes, cut round.</summary>
    public static Model Tea(Random dice)
    {
        var model = new Model();
        for (var row = 0; row < 2; row++)
            for (var i = 0; i < 3; i++)
            {
                // A bush of two balls is about 1.18 wide but has its neighbour 0.98 away, so a row
                // closes into a hedge. The rows are 0.86 apart and 0.62 deep, which leaves a lane
                // between them.
                var at = new Vector3((i - 1) * 0.98f, 0.12f, (row - 0.5f) * 0.86f);
                model.Plain.Melt(54, Colours.Of("4C7D5C"), Colours.Of("A3C47C"), [.. Enumerable.Range(0, 2).Select(half => new Ball(
                    at + new Vector3((half - 0.5f) * 0.5f, 0.06f * dice.NextSingle(), 0), new Vector3(0.34f, 0.3f + 0.05f * dice.NextSingle(), 0.31f)))]);
            }
        return model;
    }

    /// <summary>
    /// Nine fronds, each somewhere in the first 60% of its own ninth of the circle, so that none
    /// fully covers another. The height follows a sine that peaks at v = 0.68 and falls back to
    /// about three quarters at the tip. The width follows another, capped at half a turn: it is
    /// zero from v = 0.88 on, where it would otherwise turn negative and cross the edges. Both
    /// edges hang 0.05 below the middle, which gives a rib.
    /// </summary>
    public static Model Fern(Random dice)
    {
        var model = new Model();
        for (var i = 0; i < 9; i++)
        {
            var (sin, cos) = MathF.SinCos((i + dice.NextSingle() * 0.6f) * MathF.Tau / 9);
            Vector3 way = new(cos, 0, sin), side = new(-sin, 0, cos);
            var (reach, height) = (0.5f + 0.2f * dice.NextSingle(), 0.34f + 0.16f * dice.NextSingle());
            var green = Vector4.Lerp(Colours.Of("557F5E"), Colours.Of("94B57C"), dice.NextSingle());
            // It rises, then bends down.
            model[Paints.Grass].Sheet(2, 4, (u, v) => way * reach * v + side * (u - 0.5f) * 0.2f * MathF.Sin(MathF.Min(v + 0.12f, 1) * MathF.PI)
                + new Vector3(0, height * MathF.Sin(v * 2.3f) - 0.1f * MathF.Abs(u - 0.5f), 0), green);
        }
        return model;
    }

    /// <summary>Lights that hang in the air over the grass, once it gets dark.</summary>
    public static Model Fireflies(Random dice)
    {
        // Half the edge of a card. Each card starts at its corner, one size back along both
        // directions, so that all three cross in their common centre.
        const float size = 0.11f;
        var model = new Model();
        for (var i = 0; i < 7; i++)
        {
            var at = new Vector3((dice.NextSingle() - 0.5f) * 3.4f, 0.4f + 1.3f * dice.NextSingle(), (dice.NextSingle() - 0.5f) * 2.2f);
            // Three cards through each other look round from everywhere.
            foreach (var (across, up) in (ReadOnlySpan<(Vector3, Vector3)>)[(Vector3.UnitX, Vector3.UnitY), (Vector3.UnitZ, Vector3.UnitY), (Vector3.UnitX, Vector3.UnitZ)])
                model[Paints.Spark].Card(at - (across + up) * size, across * 2 * size, up * 2 * size, new Cell(0, 0, 1, 1), Colours.Of("F3E58C"));
        }
        return model;
    }

    /// <summary>A part of a crown, which is seen as a whole or not at all where it hangs before the camera.</summary>
    static void AddLeaves(SolidMesh plain, int triangles, Vector4 foot, Vector4 top, Ball[] balls)
    {
        // Remembers where the new corners begin, because the surface already holds wood and other
        // leaves, which must keep their own middle.
        var first = plain.Corners.Count;
        plain.Melt(triangles, foot, top, balls);
        // The plain mean of the centres, whatever the size of the balls. There has to be at least
        // one ball, as an empty array would divide by zero and give NaN.
        var middle = balls.Aggregate(Vector3.Zero, static (sum, ball) => sum + ball.Centre) / balls.Length;
        // The span writes straight into the list's storage. Nothing may be added to the list
        // during this loop, or the span could be left pointing at an old array.
        foreach (ref var corner in CollectionsMarshal.AsSpan(plain.Corners)[first..])
            corner.Middle = middle;
    }

    /// <summary>
    /// A short trunk forks into three branches at different heights, and each ends in two bodies of
    /// leaves. Every body goes through AddLeaves by itself and so has its own middle.
    /// </summary>
    static Model Crown(Random dice, Vector4 foot, Vector4 top)
    {
        var model = new Model();
        var lean = dice.Next(2) * 2 - 1;
        var fork = new Vector3(0.10f * lean, 1.0f, 0);
        model.Plain.Tube([new(0, -0.1f, 0, 0.15f), new(-0.04f * lean, 0.5f, 0, 0.11f), new(fork, 0.095f)], 6, DarkBark);
        Branch(new Vector3(-0.62f * lean, 0.55f, 0.25f), 0.36f);
        Branch(new Vector3(0.50f * lean, 0.95f, -0.05f), 0.42f);
        Branch(new Vector3(0.05f * lean, 1.45f, -0.25f), 0.33f);
        return model;

        void Branch(Vector3 way, float size)
        {
            var end = fork + way;
            model.Plain.Tube([new(fork, 0.08f), new(fork + way * 0.5f + new Vector3(0, 0.06f, 0), 0.06f), new(end, 0.035f)], 5, DarkBark);
            // Two bodies, so that an ink line runs between them.
            for (var body = -1; body <= 1; body += 2)
            {
                var side = body;
                AddLeaves(model.Plain, 130, foot, top, [.. Enumerable.Range(0, 2).Select(i =>
                {
                    // The bodies lie to the left and right of the branch's end by 0.55 to 0.75 of
                    // size, while their radius is at least 0.72 of it. So they reach into each
                    // other and leave no hole.
                    var aside = new Vector3(side * (0.55f + 0.2f * dice.NextSingle()), 0.35f * (dice.NextSingle() - 0.3f), (i - 0.5f) * 1.1f) * size;
                    var radius = size * (0.72f + 0.28f * dice.NextSingle());
                    return new Ball(end + aside, new Vector3(radius, radius * 0.86f, radius));
                })]);
            }
        }
    }

    public static Model Bamboo(Random dice)
    {
        var model = new Model();
        for (var i = 0; i < 9; i++)
        {
            var foot = new Vector3((dice.NextSingle() - 0.5f) * 1.5f, 0, (dice.NextSingle() - 0.5f) * 0.9f);
            var top = foot + new Vector3((dice.NextSingle() - 0.5f) * 0.9f, 2.3f + 1.5f * dice.NextSingle(), (dice.NextSingle() - 0.5f) * 0.5f);
            var green = Vector4.Lerp(Colours.Of("6F8F5E"), Colours.Of("9CB67C"), dice.NextSingle());
            model.Plain.Tube([new(foot, 0.038f), new(Vector3.Lerp(foot, top, 0.5f), 0.034f), new(top, 0.016f)], 5, green);
            // Leaves sit on the upper 55% of the cane. They are placed on the straight line from
            // foot to top, which fits because the middle point of the tube lies on that line too.
            for (var leaf = 0; leaf < 11; leaf++)
                AddLeaf(model[Paints.Leaves], Vector3.Lerp(foot, top, 0.45f + 0.55f * dice.NextSingle()), dice);
        }
        return model;
    }

    /// <summary>The old ones: as thick as an arm, with their joints.</summary>
    public static Model OldBamboo(Random dice)
    {
        var model = new Model();
        for (var i = 0; i < 6; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f + dice.NextSingle());
            var foot = new Vector3(cos, 0, 0.7f * sin) * (0.3f + 0.14f * i);
            var way = new Vector3(0.35f * cos, 4.1f + 1.5f * dice.NextSingle(), 0.3f * sin);
            var green = Vector4.Lerp(Colours.Of("6C9457"), Colours.Of("B5C46E"), dice.NextSingle());
            // Each piece fills 94% of its seventh, and the small gap is the joint. A piece narrows
            // by 0.015 but the next begins only 0.011 thinner than it did: the first goes from
            // 0.115 to 0.1 and the second starts at 0.104, a slight ridge. Every other piece is 7%
            // darker.
            for (var joint = 0; joint < 7; joint++)
                model.Plain.Tube([new(foot + way * (joint / 7f), 0.115f - 0.011f * joint), new(foot + way * ((joint + 0.94f) / 7), 0.1f - 0.011f * joint)], 6, (green * (1 - 0.07f * (joint % 2))) with { W = 1 });
            for (var leaf = 0; leaf < 22; leaf++)
                AddLeaf(model[Paints.Leaves], foot + way * (0.5f + 0.5f * dice.NextSingle()), dice, 1.5f);
        }
        return model;
    }

    /// <summary>The young that break out of the earth beside them, and what a bear digs for.</summary>
    public static Model Shoots(Random dice)
    {
        var model = new Model();
        for (var i = 0; i < 4; i++)
        {
            var at = new Vector3((i - 1.5f) * 0.34f, 0, 0.5f * (dice.NextSingle() - 0.5f));
            var height = 0.3f + 0.35f * dice.NextSingle();
            // Three pointed sheaths, each thinner and starting 0.26 of the height above the last,
            // well before that one closes at 0.55. For a height of 0.5 they start at 0, 0.13 and
            // 0.26, and the tip is at about 0.54.
            for (var leaf = 0; leaf < 3; leaf++)
                model.Plain.Lathe(at + new Vector3(0, height * 0.26f * leaf, 0), [new(0.11f - 0.025f * leaf, 0), new(0.1f - 0.028f * leaf, height * 0.3f), new(0, height * 0.55f)], 6,
                    Vector4.Lerp(Colours.Of("8A6748"), Colours.Of("B9B06A"), leaf * 0.4f));
        }
        return model;
    }

    /// <summary>
    /// Adds one leaf as a kite of four corners, widest at 40% of its length. It points in a random
    /// direction, and its tip ends between 0.18 below and 0.02 above its start, times size.
    /// </summary>
    static void AddLeaf(SolidMesh surface, Vector3 from, Random dice, float size = 1)
    {
        var (sin, cos) = MathF.SinCos(dice.NextSingle() * MathF.Tau);
        var tip = from + new Vector3(cos * 0.42f, -0.18f + 0.2f * dice.NextSingle(), sin * 0.42f) * size;
        // At right angles to the leaf on the ground plan, but tilted upwards, so that the leaf is
        // not a bare line when seen from level with it.
        var side = new Vector3(-sin, 0.6f, cos) * 0.05f * size;
        var middle = Vector3.Lerp(from, tip, 0.4f);
        var green = Vector4.Lerp(Colours.Of("6E9468"), Colours.Of("A5C084"), dice.NextSingle());
        surface.Quad(Corner(from), Corner(middle + side), Corner(tip), Corner(middle - side));

        // All corners get a normal that points straight up instead of the leaf's own, so the light
        // does not vary with how each one is turned.
        int Corner(Vector3 at) => surface.Add(at, Vector3.UnitY, green);
    }
}
