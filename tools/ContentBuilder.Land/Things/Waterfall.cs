using System.Numerics;
using ContentBuilder.Shapes;

namespace ContentBuilder.Land.Things;

/// <summary>A cliff with water that falls over it into the pool before its foot.</summary>
static class Waterfall
{
    const float Lip = 5.3f, HalfWidth = 1.05f;
    const int Strands = 9;

    static readonly Vector4 Foot = Colours.Of("7F8798"), Top = Colours.Of("B4BB9C");

    static readonly Vector4[] Water = [Colours.Of("F4F6EC"), Colours.Of("CFE0DA"), Colours.Of("E6EEE4"), Colours.Of("AECBC8")];

    public static Model Build(Random dice)
    {
        var model = new Model();
        var plain = model.Plain;
        for (var side = -1; side <= 1; side += 2)
        {
            Rock(new Vector3(side * 1.85f, 0, -0.3f), 0.95f, Lip + 0.7f);
            Rock(new Vector3(side * 3.25f, 0, -0.7f), 1.15f, Lip - 0.6f);
            Rock(new Vector3(side * 4.7f, 0, -0.5f), 1.05f, Lip - 2.2f);
            Rock(new Vector3(side * 2.3f, 0, 0.75f), 0.62f, 1.7f);
        }
        Rock(new Vector3(0, 0, -1.5f), 1.5f, Lip + 0.05f);
        for (var i = 0; i < Strands; i++)
        {
            var strand = i;
            var shift = 0.14f * dice.NextSingle();
            plain.Sheet(1, 8, (u, v) => Fall((strand + u) / Strands, 1 - v, shift), Water[dice.Next(Water.Length)]);
        }
        for (var i = 0; i < 7; i++)
        {
            var at = new Vector3((i / 6f * 2 - 1) * 1.25f, -0.2f, 0.95f + 0.35f * dice.NextSingle());
            plain.Melt(40, Water[1], Water[0], new Ball(at, new Vector3(0.24f + 0.16f * dice.NextSingle(), 0.16f + 0.16f * dice.NextSingle(), 0.24f)));
        }
        return model;

        // Stands like a pillar, as rocks in paintings do.
        void Rock(Vector3 at, float radius, float height) => plain.Melt(170, Foot, Top, 0.06f, [.. Enumerable.Range(0, 4).Select(i => new Ball(
            at + new Vector3((dice.NextSingle() - 0.5f) * radius * 0.7f, height * (0.12f + 0.24f * i), (dice.NextSingle() - 0.5f) * radius * 0.5f),
            new Vector3(radius * (1.05f - 0.13f * i), height * 0.2f, radius * (1 - 0.12f * i))))]);
    }

    /// <summary>Over the lip in a bow, then straight down.</summary>
    static Vector3 Fall(float across, float down, float shift)
    {
        var bow = MathF.Min(down * 5, 1);
        var x = (across * 2 - 1) * HalfWidth * (0.82f + 0.25f * down);
        return new Vector3(x, Lip - 0.1f - (Lip + 0.1f) * down * down * (1.9f - 0.9f * down), -0.6f + 1.25f * MathF.Sin(bow * MathF.PI / 2) + 0.3f * down + shift);
    }
}
