/*
 * Builds a rock with five crystals in it. The rock hangs on Base and stays still, while the
 * crystals hang on a bone of their own, whose height the idle gesture swells and lets sink again.
 * Both bones must exist before the parts, which are hung on the numbers that Bone returns.
 */
using System.Numerics;
using ContentBuilder.Bodies;
using ContentBuilder.Shapes;

namespace ContentBuilder.Recipes;

/// <summary>A vein of bright ore: crystals that grow out of a rock and breathe light.</summary>
static class Ore
{
    public static Figure Build()
    {
        var idle = new Gesture("idle", 2600, "loop", new Move("Crystals", By.Height, (0, 1), (1300, 1.05f), (2600, 1)));
        var figure = new Figure { Gestures = [idle] };
        var ground = figure.Bone("Base", null, Vector3.Zero);
        var crystals = figure.Bone("Crystals", "Base", new(0, 0.1f, 0));
        figure.MountThing("Crystals", 1.2f);

        figure.Add(new Part("85869A",
            new Ball(new(-0.3f, 0.14f, 0.06f), new(0.46f, 0.32f, 0.4f)), new Ball(new(0.34f, 0.1f, -0.06f), new(0.44f, 0.28f, 0.42f)), new Ball(new(0.02f, 0.12f, 0.3f), new(0.4f, 0.2f, 0.26f)))
        {
            Melt = 0.12f,
            Grid = 0.04f,
            Cuts = [Cut.Below(0)],
            Patches = [new Patch("B6BB9E", new Ball(new(0, 0.46f, 0), new(0.8f, 0.16f, 0.7f)), 0.12f)],
        }.On(ground));
        (float X, float Z, float Lean, float Height, string Colour)[] points =
            [(0, 0, 0, 0.98f, "7FC8BE"), (-0.26f, 0.1f, -0.16f, 0.7f, "A5DBCB"), (0.28f, 0.06f, 0.18f, 0.76f, "68AFB4"), (0.1f, 0.26f, 0.05f, 0.5f, "C9EBD9"), (-0.08f, -0.26f, -0.06f, 0.6f, "68AFB4")];
        foreach (var (x, z, lean, height, colour) in points)
        {
            // Lean is a shift along x, not an angle. The second crystal, at x -0.26 with lean
            // -0.16 and height 0.7, has its shoulder at (-0.372, 0.532) and its tip at (-0.42,
            // 0.7). The foot starts at 0.16, inside the rock, which hides its round end.
            Vector3 foot = new(x, 0.16f, z), shoulder = new(x + lean * 0.7f, height * 0.76f, z), tip = new(x + lean, height, z);
            figure.Add(new Part(colour, new Limb(foot, 0.11f, shoulder, 0.1f), new Limb(shoulder, 0.1f, tip, 0.012f))
            {
                Grid = 0.03f,
                Patches = [new Patch("F2FBEF", new Ball(tip, new(0.09f)), 0.06f)],
            }.On(crystals));
        }
        return figure;
    }
}
