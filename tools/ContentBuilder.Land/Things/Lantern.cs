using System.Numerics;

namespace ContentBuilder.Land.Things;

/// <summary>Red paper lanterns, hung up or on a post, and the stone ones by the water.</summary>
static class Lantern
{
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

    public static Model OfStone()
    {
        var model = new Model();
        var plain = model.Plain;
        plain.Lathe(Vector3.Zero, [new(0.27f, 0), new(0.27f, 0.1f), new(0.12f, 0.16f), new(0.1f, 0.55f), new(0.24f, 0.66f), new(0.24f, 0.74f), new(0.15f, 0.74f)], 6, Colours.DarkStone, crisp: true);
        model[Paints.Glow].Lathe(new Vector3(0, 0.74f, 0), [new(0.15f, 0), new(0.15f, 0.2f)], 6, Colours.Of("F3E2B8"), crisp: true);
        plain.Lathe(new Vector3(0, 0.94f, 0), [new(0.12f, 0), new(0.36f, -0.02f), new(0.36f, 0.03f), new(0.1f, 0.24f), new(0.05f, 0.28f), new(0, 0.37f)], 6, Colours.DarkStone, crisp: true);
        return model;
    }
}
