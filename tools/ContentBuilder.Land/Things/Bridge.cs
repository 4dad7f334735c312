/*
 * Builds the mesh of an arched stone bridge and offers the walk over it as Way. Height gives the
 * curve of the deck, and walls, posts, rails and Way take it from there too, so a change to it
 * moves them together. Arch gives the lower edge, which the walls share with the underside. Build
 * lays the sheets and calls AddRail once for each side.
 */
using System.Numerics;
using ContentBuilder.Shapes;

namespace ContentBuilder.Land.Things;

/// <summary>An arched bridge of stone, running along x.</summary>
static class Bridge
{
    const float HalfLength = 2.95f, HalfWidth = 1.02f;
    /// <summary>
    /// Posts is a float so that i / (Posts - 1) in AddRail keeps its fraction; with whole numbers
    /// the first six posts would all stand at one end.
    /// </summary>
    const float Rise = 0.74f, Posts = 7;

    static readonly Vector4 Slab = Colours.Of("C2BAAB");

    public static readonly Way Way = new(HalfLength, HalfWidth - 0.2f, Height);

    static float Height(float x)
    {
        // The cap at 1 keeps the curve level past the ends: 0.76 at x = 0, about 0.52 halfway out,
        // and 0.02 from 2.95 on.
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
        // Here v runs towards +z, against its direction in the deck, so this sheet is turned the
        // other way over.
        plain.Sheet(14, 1, static (u, v) => new Vector3((2 * u - 1) * HalfLength, Arch((2 * u - 1) * HalfLength), (2 * v - 1) * HalfWidth), Colours.DarkStone);
        return model;
    }

    /// <summary>Posts with round heads, and between them slabs under a hand-rail.</summary>
    static void AddRail(SolidMesh plain, float z)
    {
        const float end = HalfLength - 0.08f;
        for (var i = 0; i < Posts; i++)
        {
            var x = (i / (Posts - 1) * 2 - 1) * end;
            plain.Box(new Vector3(x, Height(x) + 0.2f, z), new Vector3(0.15f, 0.56f, 0.17f), Colours.Stone);
            plain.Lathe(new Vector3(x, Height(x) + 0.48f, z), [new(0.05f, 0), new(0.085f, 0.07f), new(0.06f, 0.15f), new(0, 0.18f)], 5, Colours.Stone);
        }
        Strip(-0.02f, 0.33f, 0.045f, Slab);
        Strip(0.31f, 0.39f, 0.075f, Colours.Stone);
        plain.Sheet(12, 1, (u, v) => At(u, 0.39f, 0.075f * (1 - 2 * v)), Colours.Stone);

        void Strip(float low, float high, float half, Vector4 colour)
        {
            plain.Sheet(12, 1, (u, v) => At(u, float.Lerp(low, high, v), half), colour);
            plain.Sheet(12, 1, (u, v) => At(u, float.Lerp(low, high, v), -half), colour, inside: true);
        }

        Vector3 At(float u, float height, float aside)
        {
            var x = (2 * u - 1) * end;
            return new Vector3(x, Height(x) + height, z + aside);
        }
    }

    static Vector3 Deck(float u, float side) => new(u * HalfLength, Height(u * HalfLength), side * HalfWidth);

    /// <summary>The lower edge of the walls.</summary>
    static float Arch(float x)
    {
        var share = MathF.Abs(x) / (HalfLength * 0.62f);
        // Past a share of 1 the root would be taken of a negative number, so the edge stays at
        // -0.5 there. In the middle it rises to 0.48, which leaves 0.28 of stone under the deck's
        // 0.76.
        return share >= 1 ? -0.5f : -0.5f + 0.98f * MathF.Sqrt(1 - share * share);
    }
}
