using System.Numerics;
using System.Runtime.InteropServices;

namespace ContentBuilder.Land;

/// <summary>
/// The picture that tells the ground's shader what lies where: metres to the water and to the path, broad clouds, and how
/// much light things take from the ground beside them. Half floats, since bytes show steps along every edge.
/// </summary>
static class GroundMap
{
    public const int Size = 512;

    public static void Write(string file, Terrain terrain)
    {
        var texels = new Half[Size * Size * 4];
        Parallel.For(0, Size, row =>
        {
            for (var column = 0; column < Size; column++)
            {
                var point = (new Vector2(column + 0.5f, row + 0.5f) / Size - new Vector2(0.5f)) * terrain.Size;
                var texel = texels.AsSpan((row * Size + column) * 4, 4);
                texel[0] = (Half)terrain.Water.Distance(point);
                texel[1] = (Half)terrain.Paths.Distance(point);
                texel[2] = (Half)Noise.Clouds(point * 0.16f, 21);
                texel[3] = (Half)terrain.ShadeAt(point);
            }
        });
        using var stream = File.Create(file);
        stream.Write(MemoryMarshal.AsBytes<uint>(Header()));
        stream.Write(MemoryMarshal.AsBytes<Half>(texels));
    }

    /// <summary>A DirectDraw surface, the usual file for textures with half floats.</summary>
    static uint[] Header()
    {
        const uint magic = 0x20534444, extended = 0x30315844;
        const uint hasSizeAndFormat = 0x100F, isFourLetters = 4, isTexture = 0x1000, halfFloats = 10, isFlat = 3;
        var header = new uint[37];
        header[0] = magic;
        header[1] = 124;
        header[2] = hasSizeAndFormat;
        header[3] = Size;
        header[4] = Size;
        header[5] = Size * 8;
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
