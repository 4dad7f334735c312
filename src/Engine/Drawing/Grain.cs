/*
 * Builds one 256-pixel square texture on first use and hands the same one out from then on. Make
 * fills it by adding up layers of Noise, coarse and fine, then stretches the contrast. Nothing
 * random goes in, so the tile comes out alike in each run.
 */
namespace Engine;

/// <summary>The tile that makes every surface look painted on paper: fibres in red, soft noise in green.</summary>
static class Grain
{
    const int Size = 256;

    static readonly Lazy<Texture> Made = new(Make);

    public static Texture Texture => Made.Value;

    static Texture Make()
    {
        var pixels = new byte[Size * Size * 4];
        // Rows may run at once without a lock, as each writes only its own bytes.
        Parallel.For(0, Size, y =>
        {
            for (var x = 0; x < Size; x++)
            {
                // The weights add up to 1, so the sum stays within 0 to 1. Unequal counts stretch
                // the cells: 20 across and 128 down gives flat streaks.
                var fibre = 0.26f * Noise(x, y, 10, 10, 1) + 0.22f * Noise(x, y, 26, 26, 2) + 0.20f * Noise(x, y, 64, 64, 3)
                    + 0.16f * Noise(x, y, 20, 128, 4) + 0.16f * Noise(x, y, 128, 20, 5);
                var soft = 0.42f * Noise(x, y, 5, 5, 6) + 0.27f * Noise(x, y, 12, 12, 7) + 0.18f * Noise(x, y, 28, 28, 8)
                    + 0.13f * Noise(x, y, 64, 64, 9);
                var pixel = (y * Size + x) * 4;
                pixels[pixel] = Byte(fibre, 1.8f);
                pixels[pixel + 1] = Byte(soft, 1.5f);
                pixels[pixel + 2] = pixels[pixel + 1];
                pixels[pixel + 3] = 255;
            }
        });
        return new Texture("grain", Size, Size, TextureFormat.Colour, pixels) { Tiles = true, HasSmaller = true };

        // Spreads values around the middle: 0.3 at contrast 1.8 becomes 0.14, stored as 35.
        static byte Byte(float value, float contrast) => (byte)Math.Clamp(((value - 0.5f) * contrast + 0.5f) * 255, 0, 255);
    }

    /// <summary>Noise that goes on without a seam beyond the tile's edges; a cell is one of so many across and down.</summary>
    static float Noise(int x, int y, int across, int down, int seed)
    {
        float u = (float)x * across / Size, v = (float)y * down / Size;
        int left = (int)u, top = (int)v;
        u = Smooth(u - left);
        v = Smooth(v - top);
        var upper = float.Lerp(At(left, top), At(left + 1, top), u);
        var lower = float.Lerp(At(left, top + 1), At(left + 1, top + 1), u);
        return float.Lerp(upper, lower, v);

        float At(int column, int row)
        {
            // The remainders make column 10 of 10 equal column 0, which closes the seam.
            var hash = (uint)(column % across * 374761393 + row % down * 668265263 + seed * 1274126177);
            hash = (hash ^ hash >> 13) * 1274126177;
            return (hash ^ hash >> 16 & 0xffff) % 4096 / 4095f;
        }

        static float Smooth(float share) => share * share * (3 - 2 * share);
    }
}
