using System.Numerics;
using ContentBuilder.Shapes;

namespace ContentBuilder.Land.Things;

/// <summary>An arched bridge with red rails, running along x.</summary>
static class Bridge
{
    const float HalfLength = 2.95f, HalfWidth = 1.02f;
    const float Rise = 0.74f, Posts = 7;

    public static readonly Way Way = new(HalfLength, HalfWidth - 0.2f, Height);

    static float Height(float x)
    {
        var share = MathF.Min(MathF.Abs(x) / HalfLength, 1);
        return Rise * (1 - share * share * (1.6f - 0.6f * share)) + 0.02f;
    }

    public static Model Build()
    {
        var model = new Model();
        var plain = model.Plain;
        plain.Sheet(14, 1, static (u, v) => Deck(2 * u - 1, 1 - 2 * v), Colours.Stone);
        for (var side = -1; side <= 1; side += 2)
        {
            var z = side * HalfWidth;
            // The wall below, open where the water runs.
            plain.Sheet(14, 1, (u, v) => Deck(2 * u - 1, side) with { Y = float.Lerp(Arch((2 * u - 1) * HalfLength), Height((2 * u - 1) * HalfLength), v) }, Colours.Of("BDB6AC"), inside: side < 0);
            AddRail(plain, z);
        }
        plain.Sheet(14, 1, static (u, v) => new Vector3((2 * u - 1) * HalfLength, Arch((2 * u - 1) * HalfLength), (2 * v - 1) * HalfWidth), Colours.DarkStone);
        return model;
    }

    static void AddRail(SolidMesh plain, float z)
    {
        for (var i = 0; i < Posts; i++)
        {
            var x = (i / (Posts - 1) * 2 - 1) * (HalfLength - 0.06f);
            var isEnd = i is 0 or (int)Posts - 1;
            plain.Box(new Vector3(x, Height(x) + (isEnd ? 0.28f : 0.26f), z), isEnd ? new Vector3(0.13f, 0.72f, 0.13f) : new Vector3(0.1f, 0.62f, 0.1f), isEnd ? Colours.Gold : Colours.Cinnabar);
        }
        for (var rail = 0; rail < 3; rail++)
        {
            var height = 0.14f + 0.17f * rail;
            var line = new Vector4[13];
            for (var i = 0; i < line.Length; i++)
            {
                var x = (i / 6f - 1) * (HalfLength - 0.06f);
                line[i] = new Vector4(x, Height(x) + height, z, rail == 2 ? 0.036f : 0.026f);
            }
            plain.Tube(line, 4, Colours.Cinnabar);
        }
    }

    static Vector3 Deck(float u, float side) => new(u * HalfLength, Height(u * HalfLength), side * HalfWidth);

    /// <summary>The lower edge of the walls.</summary>
    static float Arch(float x)
    {
        var share = MathF.Abs(x) / (HalfLength * 0.62f);
        return share >= 1 ? -0.5f : -0.5f + 0.98f * MathF.Sqrt(1 - share * share);
    }
}
