using System.Numerics;
using Raylib_cs;
using StbImageSharp;

namespace Engine;

public enum TextureFormat
{
    /// <summary>One byte: how much of the colour there is.</summary>
    Alpha,
    /// <summary>Four bytes, alpha not multiplied in.</summary>
    Colour,
    /// <summary>Four half floats, for maps of distances.</summary>
    Half,
}

/// <summary>
/// A picture for widgets and materials, its first row on top. It goes to the graphics device when it is first drawn;
/// without a window it has its size all the same.
/// </summary>
public sealed class Texture
{
    static readonly Lazy<Texture> LazyWhite = new(() => new Texture("white", 1, 1, TextureFormat.Colour, [255, 255, 255, 255]));

    readonly TextureFormat _format;
    Lazy<byte[]>? _pixels;
    uint _id;

    /// <param name="pixels">Row by row from the top; empty when left out.</param>
    public Texture(string name, int width, int height, TextureFormat format = TextureFormat.Colour, byte[]? pixels = null)
        : this(name, width, height, format, () => pixels ?? new byte[width * height * SizeOf(format)])
    {
    }

    Texture(string name, int width, int height, TextureFormat format, Func<byte[]> pixels)
    {
        Name = name;
        Width = width;
        Height = height;
        _format = format;
        _pixels = new Lazy<byte[]>(pixels);
    }

    ~Texture() => Graphics.FreeTexture(_id);

    public static Texture White => LazyWhite.Value;

    public string Name { get; set; }

    public int Width { get; }

    public int Height { get; }

    public Vector2 Size => new(Width, Height);

    /// <summary>Goes on beyond its edges. Set it before the first drawing.</summary>
    public bool Tiles { get; set; }

    /// <summary>Has smaller versions, for far away or for small places. Set it before the first drawing.</summary>
    public bool HasSmaller { get; set; }

    /// <summary>Shows the nearest texel instead of a mixture.</summary>
    public bool Crisp { get; init; }

    public bool IsFreed { get; private set; }

    /// <summary>The device's number for it, after an upload if that is still due; 0 when freed or without a window.</summary>
    public uint Id
    {
        get
        {
            if (_id == 0 && Graphics.IsReady && !IsFreed)
                Upload();
            return _id;
        }
    }

    /// <summary>Reads the size of a PNG, a JPG or a DDS with half floats now, and decodes it in the background.</summary>
    /// <exception cref="InvalidDataException">It is none of them.</exception>
    public static Texture FromPicture(byte[] picture, string name = "")
    {
        if (HalfPicture.Read(picture) is var (width, height, start))
            return new Texture(name, width, height, TextureFormat.Half, () => picture[start..]);
        using var stream = new MemoryStream(picture);
        if (ImageInfo.FromStream(stream) is not { } info)
            throw new InvalidDataException($"{name}: no PNG, JPG or DDS with half floats");
        var texture = new Texture(name, info.Width, info.Height, TextureFormat.Colour, () => ImageResult.FromMemory(picture, ColorComponents.RedGreenBlueAlpha).Data);
        // Without a window the picture may never be needed.
        if (Graphics.IsReady)
            texture.Prepare();
        return texture;
    }

    /// <summary>Decodes the picture in the background, so that its first drawing need not wait for it.</summary>
    public void Prepare()
    {
        if (_pixels is { IsValueCreated: false } pixels)
            Task.Run(() => pixels.Value);
    }

    /// <summary>A copy of another size, made in the background.</summary>
    public unsafe Texture Resized(int width, int height)
    {
        var pixels = Kept;
        var copy = new Texture(Name, width, height, _format, () =>
        {
            fixed (byte* data = pixels.Value)
            {
                var image = Raylib.ImageCopy(new Image { Data = data, Width = Width, Height = Height, Mipmaps = 1, Format = FormatOf(_format) });
                Raylib.ImageResize(ref image, width, height);
                var resized = new ReadOnlySpan<byte>(image.Data, width * height * SizeOf(_format)).ToArray();
                Raylib.UnloadImage(image);
                return resized;
            }
        });
        copy.Prepare();
        return copy;
    }

    /// <summary>What the window showed last; blank without one.</summary>
    public static Texture OfScreen() => GameLoop.Current.Get<DrawSystem>().CopyScreen();

    /// <summary>Paints over a part, given from its upper left corner.</summary>
    public unsafe void Change(int x, int y, int width, int height, ReadOnlySpan<byte> pixels)
    {
        ArgumentOutOfRangeException.ThrowIfLessThan(pixels.Length, width * height * SizeOf(_format), nameof(pixels));
        if (Id == 0)
            return;
        Rlgl.ActiveTextureSlot(ShaderProgram.SpareSlot);
        fixed (byte* data = pixels)
            Rlgl.UpdateTexture(_id, x, y, width, height, FormatOf(_format), data);
        Rlgl.ActiveTextureSlot(0);
    }

    /// <summary>Adds the smaller copies that are shown from afar, after something was painted on it.</summary>
    internal unsafe void MakeSmaller()
    {
        Rlgl.ActiveTextureSlot(ShaderProgram.SpareSlot);
        var levels = 1;
        Rlgl.GenTextureMipmaps(Id, Width, Height, FormatOf(_format), &levels);
        Rlgl.TextureParameters(Id, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_LINEAR_MIP_NEAREST);
        Rlgl.ActiveTextureSlot(0);
    }

    /// <summary>Gives the memory back now instead of when nobody holds the texture any more; it draws nothing from then on.</summary>
    public void Free()
    {
        IsFreed = true;
        _pixels = null;
        Graphics.FreeTexture(_id);
        _id = 0;
    }

    internal byte[] Pixels => Kept.Value;

    Lazy<byte[]> Kept => _pixels ?? throw new InvalidOperationException($"{this} has given its pixels away");

    public override string ToString() => $"{Name} ({Width} × {Height})";

    unsafe void Upload()
    {
        byte[] pixels;
        try
        {
            pixels = _pixels!.Value;
        }
        catch (Exception error)
        {
            Log.Error($"{Name}: broken picture", error);
            pixels = new byte[Width * Height * SizeOf(_format)];
        }
        _pixels = null;
        var format = FormatOf(_format);
        // Uploading empties the active slot, and the others may be in use.
        Rlgl.ActiveTextureSlot(ShaderProgram.SpareSlot);
        fixed (byte* data = pixels)
            _id = Rlgl.LoadTexture(data, Width, Height, format, 1);
        var levels = 1;
        if (HasSmaller)
            Rlgl.GenTextureMipmaps(_id, Width, Height, format, &levels);
        Rlgl.TextureParameters(_id, Rlgl.TEXTURE_MAG_FILTER, Crisp ? Rlgl.TEXTURE_FILTER_NEAREST : Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(_id, Rlgl.TEXTURE_MIN_FILTER,
            HasSmaller ? Rlgl.TEXTURE_FILTER_MIP_LINEAR : Crisp ? Rlgl.TEXTURE_FILTER_NEAREST : Rlgl.TEXTURE_FILTER_LINEAR);
        var wrap = Tiles ? Rlgl.TEXTURE_WRAP_REPEAT : Rlgl.TEXTURE_WRAP_CLAMP;
        Rlgl.TextureParameters(_id, Rlgl.TEXTURE_WRAP_S, wrap);
        Rlgl.TextureParameters(_id, Rlgl.TEXTURE_WRAP_T, wrap);
        Rlgl.ActiveTextureSlot(0);
    }

    static int SizeOf(TextureFormat format) => format switch { TextureFormat.Alpha => 1, TextureFormat.Colour => 4, _ => 8 };

    static PixelFormat FormatOf(TextureFormat format) => format switch
    {
        TextureFormat.Alpha => PixelFormat.UncompressedGrayscale,
        TextureFormat.Colour => PixelFormat.UncompressedR8G8B8A8,
        _ => PixelFormat.UncompressedR16G16B16A16,
    };
}
