using System.Numerics;
using System.Runtime.InteropServices;

namespace ContentBuilder.Land;

/// <summary>
/// The picture that tells the ground's shader what lies where: metres to the water and to the path, broad clouds, and how
/// much light things take from the ground beside them. Half floats, since bytes show steps along every edge.
/// </summary>
static class GroundMap
{
    /// <summary>Metres that a texel shows, and how many of them there are at most along a side.</summary>
    const float Texel = 0.172f;
    const int Most = 512, Block = 16;

    /// <summary>Nothing looks different farther than this from an edge.</summary>
    const float Reach = 5;

    /// <summary>Finer steps cannot be seen, and a release would be larger by them.</summary>
    const float StepsInAMetre = 128, Shades = 256;

    public static void Write(string file, Terrain terrain)
    {
        var size = Math.Min(Most, (int)MathF.Ceiling(terrain.Size / Texel / Block) * Block);
        var texels = new Half[size * size * 4];
        Parallel.For(0, size, row =>
        {
            for (var column = 0; column < size; column++)
            {
                var point = (new Vector2(column + 0.5f, row + 0.5f) / size - new Vector2(0.5f)) * terrain.Size;
                var texel = texels.AsSpan((row * size + column) * 4, 4);
                texel[0] = Rounded(Math.Clamp(terrain.Water.Distance(point), -Reach, Reach), StepsInAMetre);
                texel[1] = Rounded(Math.Clamp(terrain.Paths.Distance(point), -Reach, Reach), StepsInAMetre);
                texel[2] = Rounded(Noise.Clouds(point * 0.16f, 21), Shades);
                texel[3] = Rounded(terrain.ShadeAt(point), Shades);
            }
        });
        using var stream = File.Create(file);
        stream.Write(MemoryMarshal.AsBytes<uint>(Header((uint)size)));
        stream.Write(MemoryMarshal.AsBytes<Half>(texels));

        static Half Rounded(float value, float steps) => (Half)(MathF.Round(value * steps) / steps);
    }

    /// <summary>A DirectDraw surface, the usual file for textures with half floats.</summary>
    static uint[] Header(uint size)
    {
        const uint magic = 0x20534444, extended = 0x30315844;
        const uint hasSizeAndFormat = 0x100F, isFourLetters = 4, isTexture = 0x1000, halfFloats = 10, isFlat = 3;
        var header = new uint[37];
        header[0] = magic;
        header[1] = 124;
        header[2] = hasSizeAndFormat;
        header[3] = size;
        header[4] = size;
        header[5] = size * 8;
        header[19] = 32;
        header[20] = isFourLetters;
        header[21] = extended;
        header[27] = isTexture;
        header[32] = halfFloats;
        header[33] = isFlat;
        header[35] = 1;
        return header;
    }
}
