using System.Runtime.InteropServices;
using System.Security.Cryptography;
using SkiaSharp;

namespace ContentBuilder.Art;

/// <summary>Straight-alpha texels that a graphics card can filter without dark or foreign fringes.</summary>
class Texels(int width, int height)
{
    /// <summary>Below this opacity a premultiplied texel has lost its colour to rounding.</summary>
    const byte Faint = 24;

    readonly uint[] _texels = new uint[width * height];

    public int Width => width;
    public int Height => height;

    /// <summary>The same for pictures that look the same.</summary>
    public string Fingerprint => $"{width} {Convert.ToHexString(SHA256.HashData(MemoryMarshal.AsBytes(_texels.AsSpan())))}";

    static SKImageInfo Info(int width, int height) => new(width, height, SKColorType.Rgba8888, SKAlphaType.Unpremul);

    public static unsafe Texels From(SKBitmap picture)
    {
        var result = new Texels(picture.Width, picture.Height);
        using var pixels = picture.PeekPixels();
        fixed (uint* texels = result._texels)
            pixels.ReadPixels(Info(picture.Width, picture.Height), (nint)texels, picture.Width * sizeof(uint));
        result.Bleed();
        return result;
    }

    /// <summary>Places a sprite and repeats its outermost texels around it.</summary>
    public void Put(Texels sprite, int left, int top, int margin)
    {
        for (var y = -margin; y < sprite.Height + margin; y++)
            for (var x = -margin; x < sprite.Width + margin; x++)
                _texels[(top + y) * width + left + x] =
                    sprite._texels[Math.Clamp(y, 0, sprite.Height - 1) * sprite.Width + Math.Clamp(x, 0, sprite.Width - 1)];
    }

    public unsafe void Save(string file)
    {
        fixed (uint* texels = _texels)
        {
            using var pixels = new SKPixmap(Info(width, height), (nint)texels);
            using var stream = File.Create(file);
            if (!pixels.Encode(stream, new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub, 6)))
                throw new IOException($"{file} could not be written");
        }
    }

    /// <summary>Every faint texel keeps its opacity and takes the colour of the nearest strong one, ring by ring.</summary>
    void Bleed()
    {
        var reached = new bool[_texels.Length];
        var queue = new Queue<int>();
        for (var i = 0; i < _texels.Length; i++)
            if (_texels[i] >> 24 >= Faint)
                Reach(i, _texels[i]);
        while (queue.TryDequeue(out var i))
        {
            var x = i % width;
            if (x > 0)
                Reach(i - 1, _texels[i]);
            if (x < width - 1)
                Reach(i + 1, _texels[i]);
            if (i >= width)
                Reach(i - width, _texels[i]);
            if (i < _texels.Length - width)
                Reach(i + width, _texels[i]);
        }

        void Reach(int i, uint colour)
        {
            if (reached[i])
                return;
            reached[i] = true;
            _texels[i] = _texels[i] & 0xff000000 | colour & 0x00ffffff;
            queue.Enqueue(i);
        }
    }
}
