/*
 * Blends pseudo-random values at the corners of a whole-number grid; nothing is stored, so the
 * same point and seed give the same value.
 */
using System.Numerics;

namespace ContentBuilder.Land;

/// <summary>Soft noise from 0 to 1 that is the same in every build.</summary>
static class Noise
{
    public static float At(Vector2 point, int seed)
    {
        // Floor keeps the shares between 0 and 1 left of zero too: -0.25 lies in cell -1 with
        // share 0.75.
        var (left, bottom) = (MathF.Floor(point.X), MathF.Floor(point.Y));
        float u = Smooth(point.X - left), v = Smooth(point.Y - bottom);
        int x = (int)left, y = (int)bottom;
        return float.Lerp(
            float.Lerp(Corner(x, y, seed), Corner(x + 1, y, seed), u),
            float.Lerp(Corner(x, y + 1, seed), Corner(x + 1, y + 1, seed), u), v);
    }

    /// <summary>Large clouds with smaller ones in them.</summary>
    public static float Clouds(Vector2 point, int seed) =>
        0.55f * At(point, seed) + 0.3f * At(point * 2.1f, seed + 1) + 0.15f * At(point * 4.3f, seed + 2);

    static float Corner(int x, int y, int seed)
    {
        // The products may overflow and wrap round, which a hash can bear. Of the result 16 bits
        // are kept, so both 0 and 1 can come out.
        var hash = (uint)(x * 374761393 + y * 668265263 + seed * 1274126177);
        hash = (hash ^ hash >> 13) * 1274126177;
        return ((hash ^ hash >> 16) & 0xffff) / 65535f;
    }

    static float Smooth(float share) => share * share * (3 - 2 * share);
}
