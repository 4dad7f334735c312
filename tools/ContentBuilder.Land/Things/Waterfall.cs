/*
 * Melts stacks of balls into a cliff on the plain mesh and lets water run down its middle. Build
 * raises the rocks at both sides, then the bed, and hands the bed's balls to RunningWater too, so
 * that the water follows the rock that is seen. Rocks and foam draw from the same dice, so another
 * order of calls gives another shape for the same seed.
 */
using System.Numerics;
using ContentBuilder.Shapes;

namespace ContentBuilder.Land.Things;

/// <summary>A cliff with water that falls over it in two steps, into the pool before its foot.</summary>
static class Waterfall
{
    const float Lip = 5.3f, Melt = 0.06f;

    static readonly Vector4 Foot = Colours.Of("7F8798"), Top = Colours.Of("B4BB9C");

    public static Model Build(Random dice)
    {
        var model = new Model();
        for (var side = -1; side <= 1; side += 2)
        {
            Add(170, Pillar(new Vector3(side * 1.85f, 0, -0.3f), 0.95f, Lip + 0.7f));
            Add(170, Pillar(new Vector3(side * 3.25f, 0, -0.7f), 1.15f, Lip - 0.6f));
            Add(170, Pillar(new Vector3(side * 4.7f, 0, -0.5f), 1.05f, Lip - 2.2f));
            Add(170, Pillar(new Vector3(side * 2.3f, 0, 0.75f), 0.62f, 1.7f));
        }
        // Kept in one array for rock and water: a second call of Pillar would draw new numbers,
        // and the water would follow a different rock.
        Ball[] bed =
        [
            .. Pillar(new Vector3(0, 0, -1.5f), 1.5f, Lip), new(new(-0.1f, 1.6f, -0.3f), new(1.25f, 1.9f, 0.9f)), new(new(0.2f, 0.5f, 0.35f), new(1.2f, 1.1f, 0.8f)),
        ];
        Add(300, bed);
        var water = new RunningWater(new Part(Vector3.One, bed) { Melt = 0.3f }, new Vector3(0, Lip - 0.25f, -0.75f), -0.2f, 0.8f, 0.17f) { Behind = 2 };
        water.Pour(model, 1);
        water.Foam(model, 150, 0.5f, dice);
        return model;

        void Add(int triangles, Ball[] balls) => model.Plain.Melt(triangles, Foot, Top, Melt, balls);

        // As rocks in paintings stand.
        Ball[] Pillar(Vector3 at, float radius, float height) => [.. Enumerable.Range(0, 4).Select(i => new Ball(
            at + new Vector3((dice.NextSingle() - 0.5f) * radius * 0.7f, height * (0.12f + 0.24f * i), (dice.NextSingle() - 0.5f) * radius * 0.5f),
            new Vector3(radius * (1.05f - 0.13f * i), height * 0.2f, radius * (1 - 0.12f * i))))];
    }
}
