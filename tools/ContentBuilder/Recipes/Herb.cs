/*
 * Builds a small plant in one pass. The bones come first, as a chain from Base through Leaves to
 * Head, because the parts are hung on the numbers that Bone returns. A mound and six leaves go on
 * Leaves; stem, bud and five petals go on Head, so they nod as one. The idle gesture finds its
 * bones by name, so its names have to match those given to Bone.
 */
using System.Numerics;
using ContentBuilder.Bodies;
using ContentBuilder.Shapes;

namespace ContentBuilder.Recipes;

/// <summary>A herb to gather: broad leaves around a bud that calls.</summary>
static class Herb
{
    public static Figure Build()
    {
        var idle = new Gesture("idle", 1800, "loop",
            new("Head", By.TurnZ, (0, -7), (900, 7), (1800, -7)),
            new("Leaves", By.Height, (0, 1), (900, 1.06f), (1800, 1)));
        var figure = new Figure { Gestures = [idle] };
        figure.Bone("Base", null, Vector3.Zero);
        var leaves = figure.Bone("Leaves", "Base", Vector3.Zero);
        var head = figure.Bone("Head", "Leaves", new(0, 0.06f, 0));
        figure.MountThing("Head", 0.5f);

        figure.Add(new Part("A08A62", new Ball(Vector3.Zero, new(0.24f, 0.05f, 0.22f))) { Cuts = [Cut.Below(0)] }.On(leaves));
        for (var i = 0; i < 6; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 6 + 0.3f);
            Vector3 way = new(sin, 0, cos), middle = way * 0.17f + new Vector3(0, 0.17f, 0);
            // Almost square to the leaf's inner half, which runs 0.14 out and 0.13 up: against
            // (-1, 1.2) that gives -0.14 + 0.156 = 0.016. Move the middle and this should turn
            // with it.
            var rising = Vector3.Normalize(new Vector3(-sin, 1.2f, -cos)) * 0.6f;
            figure.Add(new Part("5F9468",
                new Limb(way * 0.03f + new Vector3(0, 0.04f, 0), 0.030f, middle, 0.075f) { Flat = rising },
                new Limb(middle, 0.075f, way * 0.36f + new Vector3(0, 0.14f, 0), 0.012f) { Flat = new(0, 0.6f, 0) })
            {
                Melt = 0.03f,
                Grid = 0.018f,
                Patches = [new Patch("A9CB86", new Ball(way * 0.36f + new Vector3(0, 0.16f, 0), new(0.14f)), 0.12f)],
            }.On(leaves));
        }
        figure.Add(new Part("5F9468", new Limb(new(0, 0.03f, 0), 0.022f, new(0, 0.40f, 0), 0.018f)).On(head));
        // Reaches down to 0.47 - 0.075 = 0.395, just under the stem's upper end at 0.40, so no gap
        // shows.
        figure.Add(new Part("F3D27A", new Ball(new(0, 0.47f, 0), new(0.062f, 0.075f, 0.062f))).On(head));
        for (var i = 0; i < 5; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 5);
            var petal = new Limb(new(sin * 0.03f, 0.42f, cos * 0.03f), 0.030f, new(sin * 0.12f, 0.50f, cos * 0.12f), 0.052f);
            figure.Add(new Part("D9533F", petal with { Flat = Vector3.Normalize(new Vector3(-sin, 1, -cos)) * 0.55f })
            {
                Patches = [new Patch("F6B7A2", new Ball(new(sin * 0.17f, 0.55f, cos * 0.17f), new(0.07f)), 0.05f)],
                Grid = 0.016f,
            }.On(head));
        }
        return figure;
    }
}
