/*
 * Models a gate from simple solids in one pass: Build sets up a Base bone and a Banner bone, adds
 * each Part to one of them and returns the Figure. Timber goes on Base and stands still, while
 * cloth, trim and plate go on Banner and swing with the looping idle gesture. The gesture finds
 * its bone by name, so both spellings of Banner must match.
 */
using System.Numerics;
using ContentBuilder.Bodies;
using ContentBuilder.Shapes;

namespace ContentBuilder.Recipes;

/// <summary>A gate of sharpened logs across a way, under a banner that moves in the wind.</summary>
static class Barrier
{
    const float Half = 1.5f;

    public static Figure Build()
    {
        var idle = new Gesture("idle", 2400, "loop", new Move("Banner", By.TurnX, (0, -5), (1200, 7), (2400, -5)));
        var figure = new Figure { Gestures = [idle] };
        var ground = figure.Bone("Base", null, Vector3.Zero);
        var banner = figure.Bone("Banner", "Base", new(0, 2.3f, 0));
        figure.MountThing("Base", 2.6f);

        for (var i = -3; i <= 3; i++)
        {
            // In two's complement -3 & 1 is 1, so odd logs on both sides of the middle reach 1.34
            // and even ones 1.24. With i % 2 the odd logs left of the middle would get -1 and
            // shrink to 1.14.
            var (x, height) = (i * 0.4f, 1.24f + 0.1f * (i & 1));
            figure.Add(new Part(i % 2 == 0 ? "A9784F" : "8F6343", new Limb(new(x, 0, 0), 0.15f, new(x, height, 0), 0.14f), new Limb(new(x, height, 0), 0.14f, new(x, height + 0.34f, 0), 0.015f))
            {
                Grid = 0.045f,
                Cuts = [Cut.Below(0)],
            }.On(ground));
        }
        foreach (var height in (float[])[0.45f, 1.0f])
            figure.Add(Beam("6B4A36", new(-Half, height, 0.16f), new(Half, height, 0.16f), 0.07f).On(ground));
        foreach (var side in (float[])[-Half, Half])
            figure.Add(Beam("B5402E", new(side, 0, 0), new(side, 2.8f, 0), 0.11f).On(ground));
        figure.Add(Beam("B5402E", new(-Half, 2.34f, 0), new(Half, 2.34f, 0), 0.09f).On(ground));
        // Both directions point down and outward, so cutting beyond them leaves a pointed hem,
        // 0.18 higher at x = 0.36 than at the tip.
        Vector3 tip = new(0, 1.58f, 0.12f), left = Vector3.Normalize(new Vector3(-0.5f, -1, 0)), right = left with { X = -left.X };
        var cloth = new Part("D2452F", new Blade(Vector3.UnitX, 0.02f, new(0, 2.44f, tip.Z), 0.36f, tip, 0.36f)) { Grid = 0.03f, Cuts = [Cut.Beyond(left, tip), Cut.Beyond(right, tip)] };
        figure.Add(cloth.On(banner));
        foreach (var down in (Vector3[])[left, right])
            figure.Add(cloth.Strip(Tone.Of("F3D27A"), tip, tip - down * 0.08f, 0.012f).On(banner));
        figure.Add(new Part("F3D27A", new Plate(new(0, 2.12f, tip.Z), new(0.16f, 0.16f, 0.035f))).On(banner));
        return figure;
    }

    static Part Beam(string colour, Vector3 from, Vector3 to, float radius) => new(colour, new Limb(from, radius, to, radius)) { Grid = 0.045f };
}
