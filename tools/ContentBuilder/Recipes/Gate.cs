/*
 * Builds the figure of a gate: two round steps with two rings on the fixed Base bone, and paper
 * charms on a second bone that the idle gesture turns and lifts. Build names the bones, and the
 * gesture finds its target by the same name "Charms", so the two must agree. Step, Slip and Ring
 * make the parts, which Build fastens to a bone.
 */
using System.Numerics;
using ContentBuilder.Bodies;
using ContentBuilder.Shapes;

namespace ContentBuilder.Recipes;

/// <summary>Takes people elsewhere: paper charms that circle over a round stone with a painted ring.</summary>
static class Gate
{
    /// <summary>
    /// Heights alternate, so the circle repeats after two charms: 2 * 60 = 120 degrees, just what
    /// idle turns before it loops. With 8 it would repeat at 90 and the loop would jump.
    /// </summary>
    const int Charms = 6;

    public static Figure Build(string colour)
    {
        // A third of a turn looks like a whole one.
        var idle = new Gesture("idle", 3000, "loop",
            new("Charms", By.TurnY, (0, 0), (3000, 120)),
            new("Charms", By.MoveY, (0, 0), (1500, 0.09f), (3000, 0)));
        var figure = new Figure { Gestures = [idle] };
        var ground = figure.Bone("Base", null, Vector3.Zero);
        var charms = figure.Bone("Charms", "Base", new(0, 0.8f, 0));
        figure.MountThing("Charms", 0.9f);

        figure.Add(Step("B9B2A6", 0.90f, 0.07f).On(ground));
        figure.Add(Step("D8D0BE", 0.74f, 0.14f).On(ground));
        figure.Add(Ring(colour, 0.60f, 0.050f, 0.14f).On(ground));
        figure.Add(Ring("F7EFDD", 0.36f, 0.036f, 0.14f).On(ground));
        for (var i = 0; i < Charms; i++)
        {
            var angle = i * MathF.Tau / Charms;
            var (sin, cos) = MathF.SinCos(angle);
            Vector3 at = new(sin * 0.58f, i % 2 == 0 ? 0.72f : 0.98f, cos * 0.58f), way = new(sin, 0, cos);
            figure.Add(Slip("F9E7B4", at, way, new(0.085f, 0.19f, 0.012f)).On(charms));
            // Thicker than the paper, 0.020 against 0.012, so the colour shows on both faces.
            figure.Add(Slip(colour, at + new Vector3(0, 0.02f, 0), way, new(0.032f, 0.10f, 0.020f)).On(charms));
        }
        return figure;
    }

    static Part Step(string colour, float radius, float height) =>
        new(colour, new Limb(new(0, -1, 0), radius, new(0, 1, 0), radius)) { Cuts = [Cut.Below(0), Cut.Above(height)], Grid = 0.035f };

    /// <summary>A strip of paper, given by half its width, height and thickness.</summary>
    static Part Slip(string colour, Vector3 at, Vector3 way, Vector3 half)
    {
        // The ball has to hold the whole box: half.Length() reaches its corners, and 1.2 leaves
        // room for the strips to cut straight edges.
        var slip = new Part(colour, new Ball(at, new(half.Length() * 1.2f)));
        foreach (var side in (Vector3[])[Vector3.Cross(Vector3.UnitY, way) * half.X, Vector3.UnitY * half.Y, way * half.Z])
            slip = slip.Strip(slip.Colour, at - side, at + side, 0);
        return slip;
    }

    static Part Ring(string colour, float radius, float thickness, float height)
    {
        const int pieces = 20;
        // At(20) comes round to At(0), which closes the ring.
        Vector3 At(int i) => new(MathF.Sin(i * MathF.Tau / pieces) * radius, height, MathF.Cos(i * MathF.Tau / pieces) * radius);
        return new Part(colour,
            [.. Enumerable.Range(0, pieces).Select(i => new Limb(At(i), thickness, At(i + 1), thickness) { Flat = new(0, 0.4f, 0) })])
        {
            Melt = 0.01f,
            Grid = 0.022f,
        };
    }
}
