/*
 * Builds four small animals as simple meshes: butterfly, frog, tortoise and crab. Each builder
 * fills two meshes, the body and a second one for wings, head or claws, and hands both to the Of
 * method of a shared Habit, together with a function that turns a position into a displaced one.
 * Heights count from the ground at 0, x runs sideways and z forward to the head, so loops over
 * side mirror a part by the sign of x.
 */
using System.Numerics;
using ContentBuilder.Shapes;

namespace ContentBuilder.Land.Things;

/// <summary>What creeps, hops and flutters near the ground.</summary>
static class SmallFry
{
    /// <summary>
    /// One for each builder, in the order butterfly, frog, tortoise, crab. They are static, so
    /// models of one kind share the same values.
    /// </summary>
    static readonly Habit Flutters = new(3.2f, 0, 9) { Reach = 0.9f, Walk = 1, Hop = 0.35f, HasWings = true }, Leaps = new(7, 0.55f, 2) { Reach = 0.4f, Walk = 0.14f, Hop = 0.16f },
        Creeps = new(16, 0.8f, 1) { Reach = 0.4f, Walk = 0.75f }, Scuttles = new(5, 0.5f, 3) { Reach = 0.5f, Walk = 0.3f };

    /// <summary>
    /// The butterfly draws an index below the length of this array, so a new colour joins in by
    /// itself, but then the same dice may pick others than before.
    /// </summary>
    static readonly Vector4[] Wings = [Colours.Of("F6C24E"), Colours.Of("F7F0E2"), Colours.Of("E88C98"), Colours.Of("7FA8D8")];

    /// <summary>Two pairs of wings that one sees from above and below.</summary>
    public static Model Butterfly(Random dice)
    {
        const float height = 0.75f;
        var colour = Wings[dice.Next(Wings.Length)];
        var (body, wings) = (new SolidMesh(), new SolidMesh());
        body.Tube([new(0, height, -0.07f, 0.012f), new(0, height, 0.07f, 0.016f)], 3, Colours.Of("4A3A40"));
        for (var side = -1; side <= 1; side += 2)
            for (var face = -1; face <= 1; face += 2)
            {
                Wing(side, face, new(0.15f, 0.13f), new(0.17f, 0.02f), colour);
                // The factor darkens the hind wing but would also bring W down to 0.86, so W is
                // put back to 1.
                Wing(side, face, new(0.13f, -0.02f), new(0.08f, -0.12f), (colour * 0.86f) with { W = 1 });
            }
        // Position folds upward with its distance from the body: a corner at x = 0.17 moves in to
        // 0.0425 and rises by about 0.16.
        return Flutters.Of(body, wings, static at => new Vector3(at.X * 0.25f, height + MathF.Abs(at.X) * 0.95f, at.Z));

        void Wing(int side, int face, Vector2 front, Vector2 back, Vector4 tone)
        {
            int root = Corner(new(0.01f, 0)), a = Corner(front), b = Corner(back);
            // Mirroring a wing reverses the turn of its corners, and so does looking from below.
            // The two cancel out when side and face have the same sign; otherwise a and b swap, so
            // that each triangle turns towards its normal.
            if (side * face > 0)
                wings.Triangle(root, a, b);
            else
                wings.Triangle(root, b, a);

            int Corner(Vector2 at) => wings.Add(new Vector3(side * at.X, height + 0.006f * face, at.Y), new Vector3(0, face, 0), tone);
        }
    }

    public static Model Frog(Random dice)
    {
        var (green, light) = (Colours.Of("6FA05E"), Colours.Of("A9CC7C"));
        var (body, head) = (new SolidMesh(), new SolidMesh());
        body.Melt(54, Colours.Of("E6E2B0"), green, new Ball(new(0, 0.07f, 0), new(0.095f, 0.07f, 0.12f)));
        for (var side = -1; side <= 1; side += 2)
        {
            body.Melt(20, green, light, new Ball(new(side * 0.1f, 0.05f, -0.06f), new(0.045f, 0.05f, 0.08f)));
            head.Melt(12, light, light, new Ball(new(side * 0.05f, 0.14f, 0.07f), new(0.03f)));
        }
        Eyes.Add(head, new(0, 0.145f, 0.075f), 0.08f, 0.014f);
        return Leaps.Of(body, head, static at => at + new Vector3(0, 0.015f, 0.01f));
    }

    public static Model Tortoise(Random dice)
    {
        var (shell, skin) = (Colours.Of("6E7F56"), Colours.Of("A8B27C"));
        var (body, head) = (new SolidMesh(), new SolidMesh());
        body.Lathe(new(0, 0.05f, 0), [new(0.16f, 0), new(0.185f, 0.03f), new(0.15f, 0.1f), new(0.07f, 0.15f), new(0, 0.16f)], 8, shell, crisp: true);
        foreach (var (x, z) in (ReadOnlySpan<(int, int)>)[(-1, -1), (1, -1), (-1, 1), (1, 1)])
            body.Tube([new(x * 0.1f, 0.07f, z * 0.1f, 0.04f), new(x * 0.16f, 0, z * 0.16f, 0.036f)], 4, skin);
        // The neck starts at z = 0.14, inside the shell, whose radius at that height is 0.185, so
        // no gap shows between them.
        head.Tube([new(0, 0.08f, 0.14f, 0.036f), new(0, 0.13f, 0.23f, 0.034f)], 5, skin);
        head.Melt(24, skin, skin, new Ball(new(0, 0.15f, 0.26f), new(0.045f, 0.042f, 0.055f)));
        Eyes.Add(head, new(0, 0.16f, 0.275f), 0.041f, 0.01f);
        return Creeps.Of(body, head, static at => at + new Vector3(0, -0.04f, 0.03f));
    }

    public static Model Crab(Random dice)
    {
        var red = Colours.Of("D4623F");
        var (body, claws) = (new SolidMesh(), new SolidMesh());
        body.Melt(34, Colours.Of("F0C49A"), red, new Ball(new(0, 0.06f, 0), new(0.1f, 0.045f, 0.075f)));
        for (var side = -1; side <= 1; side += 2)
        {
            for (var leg = -1; leg <= 1; leg++)
                body.Tube([new(side * 0.08f, 0.06f, leg * 0.04f, 0.014f), new(side * 0.17f, 0, leg * 0.075f, 0.008f)], 3, red);
            claws.Tube([new(side * 0.08f, 0.06f, 0.05f, 0.018f), new(side * 0.13f, 0.09f, 0.12f, 0.02f)], 3, red);
            claws.Melt(14, red, red, new Ball(new(side * 0.12f, 0.1f, 0.15f), new(0.034f, 0.026f, 0.045f)));
            claws.Tube([new(side * 0.03f, 0.09f, 0.05f, 0.012f), new(side * 0.035f, 0.13f, 0.06f, 0.014f)], 3, Colours.Of("3A2B30"));
        }
        return Scuttles.Of(body, claws, static at => at + new Vector3(0, 0.035f, 0));
    }
}
