using System.Numerics;

namespace ContentBuilder.Land.Things;

/// <summary>Red paper lanterns, hung up or on a post, and the stone ones beside ways.</summary>
static class Lantern
{
    static readonly Vector4 Petals = Colours.Of("EFE4D6");

    public static void Hang(Model model, Vector3 hook, float size)
    {
        var plain = model.Plain;
        var foot = hook - new Vector3(0, 0.5f, 0) * size;
        plain.Beam(hook, foot + new Vector3(0, 0.3f, 0) * size, 0.018f, 0.018f, Colours.DarkWood);
        plain.Lathe(foot, [new(0, 0), new(0.07f * size, 0), new(0.07f * size, 0.05f * size)], 6, Colours.Gold);
        model[Paints.Glow].Lathe(foot, [new(0.08f * size, 0.04f * size), new(0.165f * size, 0.11f * size), new(0.185f * size, 0.18f * size), new(0.165f * size, 0.25f * size), new(0.08f * size, 0.32f * size)], 8, Colours.Cinnabar);
        plain.Lathe(foot, [new(0.085f * size, 0.31f * size), new(0.085f * size, 0.35f * size), new(0, 0.35f * size)], 6, Colours.Gold);
        plain.Beam(foot, foot - new Vector3(0, 0.13f, 0) * size, 0.03f, 0.03f, Colours.Gold);
    }

    /// <summary>A bent post with a lantern at its arm.</summary>
    public static Model OnPost()
    {
        var model = new Model();
        model.Plain.Beam(Vector3.Zero, new Vector3(-0.02f, 2.06f, 0), 0.11f, 0.11f, Colours.DarkWood);
        model.Plain.Beam(new Vector3(-0.05f, 2.0f, 0), new Vector3(0.2f, 2.14f, 0), 0.09f, 0.09f, Colours.DarkWood);
        model.Plain.Beam(new Vector3(0.14f, 2.12f, 0), new Vector3(0.58f, 2.12f, 0), 0.08f, 0.08f, Colours.DarkWood);
        Hang(model, new Vector3(0.46f, 2.1f, 0), 1.15f);
        model.Lamps.Add(new Vector3(0.46f, 1.75f, 0));
        return model;
    }

    /// <summary>A low square post with a light in an open lotus.</summary>
    public static Model OfStone()
    {
        var model = new Model();
        var plain = model.Plain;
        plain.Box(new Vector3(0, 0.05f, 0), new Vector3(0.54f, 0.1f, 0.54f), Colours.DarkStone);
        plain.Box(new Vector3(0, 0.14f, 0), new Vector3(0.4f, 0.1f, 0.4f), Colours.DarkStone);
        plain.Lathe(Vector3.Zero, [new(0.16f, 0.18f), new(0.14f, 0.74f)], 4, Colours.Stone, crisp: true, turn: MathF.PI / 4);
        AddLotus(model, new Vector3(0, 0.72f, 0), 1);
        return model;
    }

    /// <summary>Petals of stone in two rings, the inner one closed around a ball of light.</summary>
    public static void AddLotus(Model model, Vector3 place, float size)
    {
        const int petals = 7;
        var plain = model.Plain;
        for (var i = 0; i < petals; i++)
        {
            Petal(i, new(0.05f, 0), new(0.24f, 0.08f), new(0.34f, 0.2f), 0.12f);
            Petal(i + 0.5f, new(0.07f, 0.04f), new(0.21f, 0.19f), new(0.22f, 0.36f), 0.12f);
        }
        model[Paints.Glow].Lathe(place, [new(0.13f * size, 0.16f * size), new(0.16f * size, 0.27f * size), new(0.11f * size, 0.39f * size), new(0, 0.43f * size)], 7, Colours.Of("FBDD9C"));

        // From its root it widens up to its middle and ends in a point, each given by how far out and how high it is.
        void Petal(float number, Vector2 root, Vector2 middle, Vector2 tip, float half)
        {
            var (sin, cos) = MathF.SinCos(number * MathF.Tau / petals);
            int foot = At(root, 0), left = At(middle, -half), right = At(middle, half), end = At(tip, 0), heart = At(middle - new Vector2(0.06f, 0), 0);
            plain.Quad(left, end, right, foot);
            plain.Quad(heart, right, end, left);

            int At(Vector2 spot, float aside) => plain.Add(place + new Vector3(cos * spot.X - sin * aside, spot.Y, sin * spot.X + cos * aside) * size,
                Vector3.Normalize(new Vector3(cos, 0.7f, sin)), Vector4.Lerp(Colours.DarkStone, Petals, spot.Y / 0.36f));
        }
    }
}
