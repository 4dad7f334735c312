using System.Numerics;
using ContentBuilder.Shapes;

namespace ContentBuilder.Land.Things;

/// <summary>Water that runs down over a rock towards +z, clings to it and falls freely where the rock draws back.</summary>
/// <param name="rock">What it runs over.</param>
/// <param name="lip">Where it comes over the edge.</param>
/// <param name="foot">The height at which it arrives.</param>
/// <param name="halfWidth">Where it arrives.</param>
/// <param name="thickness">How far before the rock it is seen, whose triangles are coarser than its shape.</param>
class RunningWater(Part rock, Vector3 lip, float foot, float halfWidth, float thickness)
{
    const int Rows = 26, Columns = 14;

    static readonly Vector4 White = Colours.Of("E2F2F6"), Pale = Colours.Of("B9DCE2"), Deep = Colours.Of("7FB3BE");

    /// <summary>How wide it is at the lip, as a share.</summary>
    public float Narrow { get; init; } = 0.75f;

    /// <summary>How far behind the lip the stream comes from.</summary>
    public float Behind { get; init; }

    /// <summary>Lit like the ground, as water shines wherever the sun stands, and without lines around it.</summary>
    public void Pour(Model model, int seed)
    {
        var surface = model[Paints.Grass];
        var fall = Behind > 0 ? 0.9f : 1;
        surface.Sheet(Columns, Rows, (u, v) => At(u, (fall - v) / fall, seed), static (_, _) => default, (u, v) =>
        {
            // Long strokes, which end in foam wherever it strikes the rock or arrives.
            var stroke = Noise.At(new Vector2(u * (3 + halfWidth * 12), v * 3), seed);
            var colour = Vector4.Lerp(White, Pale, Math.Clamp(stroke * 4 - 1.1f, 0, 1));
            colour = Vector4.Lerp(colour, Deep, Math.Clamp(stroke * 5 - 2.7f, 0, 1));
            var down = (fall - v) / fall;
            var struck = (At(u, down + 0.03f, seed).Z - At(u, down - 0.01f, seed).Z) / (0.04f * (lip.Y - foot));
            return Vector4.Lerp(colour, White, Math.Clamp(MathF.Max(struck * 0.8f, down * 6 - 5), 0, 1));
        });
    }

    /// <summary>Foam where it arrives, in one heap as wide as the water.</summary>
    public void Foam(Model model, int triangles, float size, Random dice)
    {
        var end = At(0.5f, 1, 0);
        model[Paints.Grass].Melt(triangles, Pale, White, 0.05f, [.. Enumerable.Range(0, 6).Select(i => new Ball(
            end + new Vector3((i / 5f * 2 - 1) * halfWidth * 1.15f, 0, size * (0.1f + 0.5f * dice.NextSingle())),
            new Vector3(halfWidth * 0.3f + size * 0.3f * dice.NextSingle(), size * (0.25f + 0.35f * dice.NextSingle()), size * 0.6f)))]);
    }

    /// <param name="down">0 at the lip and 1 at the foot; less than 0 behind the lip.</param>
    Vector3 At(float u, float down, int seed)
    {
        var falls = Math.Clamp(down, 0, 1);
        // Neither edge is ever quite straight.
        var width = halfWidth * float.Lerp(Narrow, 1, MathF.Sqrt(falls)) * (0.8f + 0.4f * Noise.At(new Vector2(falls * 7, u < 0.5f ? 0 : 9), seed));
        var (x, y) = (lip.X + (u * 2 - 1) * width, float.Lerp(lip.Y, foot, falls));
        var z = lip.Z;
        // Nothing that falls comes back.
        for (var height = lip.Y; height > y; height -= 0.1f)
            z = MathF.Max(z, FrontAt(x, height));
        z = MathF.Max(z, FrontAt(x, y));
        return new Vector3(x, y, z + thickness * Math.Clamp(falls * 8, 0, 1) + Behind * MathF.Min(down * 9, 0));
    }

    /// <summary>Where the rock's front is at a place; behind the lip if there is none.</summary>
    float FrontAt(float x, float y)
    {
        var z = lip.Z + 3;
        for (var i = 0; i < 40 && z > lip.Z; i++)
        {
            var room = rock.Distance(new Vector3(x, y, z));
            if (room < 0.01f)
                return z;
            z -= room * 0.8f;
        }
        return lip.Z;
    }
}
