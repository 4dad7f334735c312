using System.Numerics;
using ContentBuilder.Shapes;

namespace ContentBuilder.Land.Things;

/// <summary>What each hidden place is named after. It stands on a dais of the land that the place may share with others.</summary>
static class HiddenPlaces
{
    const float Top = 0.34f;

    static readonly Vector4 Marble = Colours.Of("EFE9DC"), ShadedMarble = Colours.Of("BDB6B4"), Bronze = Colours.Of("6F8468"), LitBronze = Colours.Of("A9B48A"),
        Pool = Colours.Of("8FC0BC");

    public static Model Dais()
    {
        var model = new Model();
        model.Plain.Lathe(Vector3.Zero, [new(1.75f, 0), new(1.75f, 0.15f), new(1.55f, 0.17f), new(1.5f, 0.32f), new(1.3f, 0.33f), new(0, Top)], 14, Colours.Stone, crisp: true);
        // A line cut into its top.
        model.Plain.Lathe(new Vector3(0, 0.008f, 0), [new(1.4f, 0.325f), new(1.32f, 0.332f)], 14, Colours.DarkStone, crisp: true);
        return model;
    }

    /// <summary>Water that comes out of a rock at three places, into a basin.</summary>
    public static Model Spring(Random dice)
    {
        var model = new Model();
        var plain = model.Plain;
        plain.Lathe(new Vector3(0, Top, 0), [new(1.42f, 0), new(1.42f, 0.3f), new(1.2f, 0.3f), new(1.2f, 0.2f)], 14, Colours.DarkStone, crisp: true);
        plain.Lathe(new Vector3(0, Top, 0), [new(1.21f, 0.22f), new(0, 0.22f)], 14, Pool);
        Ball[] rock =
        [
            new(new(0, 0.9f, -0.45f), new(0.85f, 0.7f, 0.55f)), new(new(-0.3f, 1.65f, -0.5f), new(0.5f, 0.65f, 0.42f)),
            new(new(0.42f, 1.4f, -0.5f), new(0.42f, 0.55f, 0.4f)), new(new(-0.2f, 2.25f, -0.55f), new(0.3f, 0.5f, 0.3f)),
        ];
        plain.Melt(240, Colours.Of("7F8798"), Colours.Of("A9BF92"), 0.05f, rock);
        foreach (var (x, lip) in (ReadOnlySpan<(float, float)>)[(-0.55f, 1.55f), (-0.08f, 2.0f), (0.46f, 1.4f)])
        {
            var water = new RunningWater(new Part(Vector3.One, rock) { Melt = 0.1f }, new Vector3(x, lip, -0.3f), Top + 0.22f, 0.13f, 0.04f) { Narrow = 0.3f };
            water.Pour(model, dice.Next(100));
            water.Foam(model, 60, 0.16f, dice);
        }
        model.Lamps.Add(new Vector3(0, 1.4f, 1.2f));
        return model;
    }

    /// <summary>A stag of white marble with golden antlers, who looks where one comes from.</summary>
    public static Model Deer()
    {
        var model = new Model();
        var plain = model.Plain;
        plain.Melt(280, ShadedMarble, Marble, 0.07f, new Ball(new(-0.1f, 1.62f, 0), new(0.68f, 0.36f, 0.34f)), new Ball(new(0.42f, 1.74f, 0), new(0.32f, 0.38f, 0.3f)),
            new Ball(new(0.62f, 2.1f, 0.04f), new(0.19f, 0.36f, 0.18f)), new Ball(new(0.72f, 2.5f, 0.08f), new(0.2f, 0.2f, 0.19f)), new Ball(new(0.86f, 2.42f, 0.2f), new(0.15f, 0.11f, 0.15f)));
        foreach (var (x, z, bend) in (ReadOnlySpan<(float, float, float)>)[(-0.6f, 0.17f, -0.08f), (-0.5f, -0.17f, -0.05f), (0.42f, 0.17f, 0.05f), (0.5f, -0.17f, 0.1f)])
            plain.Tube([new(x, 1.5f, z, 0.15f), new(x + bend, 0.95f, z, 0.075f), new(x, Top, z, 0.07f)], 6, Marble);
        plain.Tube([new(-0.72f, 1.75f, 0, 0.09f), new(-0.9f, 1.9f, 0, 0.03f)], 5, Marble);
        for (var side = -1; side <= 1; side += 2)
        {
            Vector3 root = new(0.66f, 2.66f, 0.06f + side * 0.09f);
            Vector4 Point(float x, float y, float aside, float radius) => new(root + new Vector3(x, y, side * aside), radius);
            plain.Tube([Point(0, -0.04f, 0, 0.05f), Point(-0.16f, 0.3f, 0.2f, 0.042f), Point(-0.14f, 0.66f, 0.38f, 0.034f), Point(0.06f, 0.98f, 0.42f, 0.012f)], 5, Colours.Gold);
            plain.Tube([Point(-0.1f, 0.2f, 0.13f, 0.034f), Point(0.2f, 0.44f, 0.2f, 0.012f)], 5, Colours.Gold);
            plain.Tube([Point(-0.15f, 0.5f, 0.3f, 0.032f), Point(-0.42f, 0.78f, 0.34f, 0.012f)], 5, Colours.Gold);
            plain.Tube([new(0.62f, 2.58f, 0.06f + side * 0.16f, 0.05f), new(0.56f, 2.64f, 0.06f + side * 0.36f, 0.02f)], 4, Marble);
        }
        model.Lamps.Add(new Vector3(0, 1.6f, 1.2f));
        return model;
    }

    /// <summary>A cauldron on three feet in which something still glows, and what others have left beside it.</summary>
    public static Model Relics(Random dice)
    {
        var model = new Model();
        var plain = model.Plain;
        plain.Lathe(new Vector3(0, 0.95f, 0), [new(0, 0), new(0.5f, 0.06f), new(0.82f, 0.36f), new(0.86f, 0.72f), new(0.98f, 0.82f), new(0.98f, 0.92f), new(0.8f, 0.92f), new(0.76f, 0.74f)], 14, Bronze);
        plain.Lathe(new Vector3(0, 1.5f, 0), [new(0.875f, 0), new(0.89f, 0.1f), new(0.88f, 0.2f)], 14, LitBronze);
        model[Paints.Glow].Lathe(new Vector3(0, 1.72f, 0), [new(0.78f, 0), new(0, 0.06f)], 14, Colours.Of("F6A85C"));
        for (var i = 0; i < 3; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 3 + MathF.PI / 6);
            plain.Tube([new(cos * 0.56f, 1.2f, sin * 0.56f, 0.17f), new(cos * 0.72f, 0.72f, sin * 0.72f, 0.1f), new(cos * 0.7f, Top, sin * 0.7f, 0.14f)], 7, Bronze);
        }
        for (var side = -1; side <= 1; side += 2)
            plain.Tube([new(side * 0.86f, 1.8f, -0.2f, 0.07f), new(side * 0.92f, 2.3f, -0.2f, 0.07f), new(side * 0.92f, 2.3f, 0.2f, 0.07f), new(side * 0.86f, 1.8f, 0.2f, 0.07f)], 5, LitBronze);
        // A jade disc, a jar that lies there, and the stump of a pillar.
        plain.Tube([new(1.12f, 0.76f, 0.72f, 0.4f), new(1.16f, 0.78f, 0.78f, 0.4f)], 14, Colours.Of("7FB79C"));
        plain.Tube([new(1.15f, 0.775f, 0.765f, 0.13f), new(1.17f, 0.79f, 0.80f, 0.13f)], 10, Colours.Of("4E6F62"));
        plain.Tube([new(-1.05f, 0.55f, 0.85f, 0.1f), new(-0.9f, 0.56f, 0.95f, 0.2f), new(-0.68f, 0.55f, 1.06f, 0.16f), new(-0.6f, 0.55f, 1.1f, 0.1f)], 8, Colours.Of("B4674A"));
        plain.Tube([new(-1.15f, Top, -0.4f, 0.3f), new(-1.13f, 1.3f + 0.2f * dice.NextSingle(), -0.4f, 0.28f)], 9, Colours.Stone);
        model.Lamps.Add(new Vector3(0, 2.1f, 0.6f));
        return model;
    }

    /// <summary>A moon that stands in a ring of stone over its own water.</summary>
    public static Model Moon()
    {
        const float radius = 1.12f;
        const int sides = 24;
        var middle = new Vector3(0, Top + 0.3f + radius, -0.1f);
        var model = new Model();
        var plain = model.Plain;
        plain.Lathe(new Vector3(0, Top, 0), [new(1.42f, 0), new(1.42f, 0.16f), new(1.26f, 0.16f), new(1.26f, 0.08f)], 14, Colours.DarkStone, crisp: true);
        plain.Lathe(new Vector3(0, Top, 0), [new(1.27f, 0.1f), new(0, 0.1f)], 14, Colours.Of("6F93B4"));
        plain.Tube([.. Enumerable.Range(0, sides + 1).Select(i => new Vector4(Rim(i, radius + 0.12f), 0.15f))], 7, Marble);
        for (var side = -1; side <= 1; side += 2)
            plain.Box(new Vector3(side * 0.62f, Top + 0.2f, -0.1f), new Vector3(0.4f, 0.44f, 0.5f), Colours.Stone);
        var glow = model[Paints.Glow];
        for (var face = -1; face <= 1; face += 2)
        {
            var normal = new Vector3(0, 0, face);
            var centre = glow.Add(middle, normal, Colours.Of("BFD9FF"));
            for (var i = 0; i < sides; i++)
            {
                int a = glow.Add(Rim(i, radius), normal, Colours.Of("AAC6F2")), b = glow.Add(Rim(i + face, radius), normal, Colours.Of("AAC6F2"));
                glow.Triangle(centre, a, b);
            }
        }
        return model;

        Vector3 Rim(int i, float far)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / sides);
            return middle + new Vector3(cos, sin, 0) * far;
        }
    }
}
