using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>What a quad's texture holds, as the widgets' shader knows it.</summary>
enum Ink : byte { Picture, Grey, Glyph, Outline }

[StructLayout(LayoutKind.Sequential, Pack = 4)]
struct WidgetVertex
{
    public Vector3 Position;
    public Vector2 Texel;
    public Tint Colour;
    public Ink Ink;

    /// <summary>Which of the textures of its drawing call; set when the calls are put together.</summary>
    public byte Slot;
    public ushort Unused;
}

/// <summary>The quads of one widget in the world, kept until it moves or changes.</summary>
sealed class WidgetQuads(Widget owner)
{
    WidgetVertex[] _vertices = [];

    public Widget Owner => owner;

    /// <summary>The state of its node and its own that they show.</summary>
    public (int, int) MadeFor { get; set; } = (-1, -1);

    public int Count { get; private set; }

    public ReadOnlySpan<WidgetVertex> Vertices => _vertices.AsSpan(0, 4 * Count);

    public Texture? Texture { get; private set; }

    /// <summary>Grows with every new filling.</summary>
    public int Version { get; private set; }

    public void Begin(Texture? texture)
    {
        Texture = texture;
        Count = 0;
        Version++;
    }

    /// <param name="place">In the space that the matrix leads from, y up.</param>
    /// <param name="texels">In shares of the texture, y down: its Y is the upper edge.</param>
    public void Add(in Rect place, in Rect texels, in Matrix4x4 matrix, Tint colour, Ink ink = Ink.Picture)
    {
        var corner = Vector3.Transform(new Vector3(place.X, place.Y, 0), matrix);
        var right = new Vector3(matrix.M11, matrix.M12, matrix.M13) * place.Width;
        var up = new Vector3(matrix.M21, matrix.M22, matrix.M23) * place.Height;
        var quad = Next();
        Set(out quad[0], corner, new Vector2(texels.X, texels.Y + texels.Height), colour, ink);
        Set(out quad[1], corner + right, new Vector2(texels.X + texels.Width, texels.Y + texels.Height), colour, ink);
        Set(out quad[2], corner + right + up, new Vector2(texels.X + texels.Width, texels.Y), colour, ink);
        Set(out quad[3], corner + up, new Vector2(texels.X, texels.Y), colour, ink);
    }

    /// <summary>Any shape with four corners, each given as a share of a rectangle and its texels, y up.</summary>
    public void Add(ReadOnlySpan<Vector2> corners, in Rect place, in Rect texels, in Matrix4x4 matrix, Tint colour)
    {
        var quad = Next();
        for (var i = 0; i < 4; i++)
            Set(out quad[i],
                Vector3.Transform(new Vector3(place.X + corners[i].X * place.Width, place.Y + corners[i].Y * place.Height, 0), matrix),
                new Vector2(texels.X + corners[i].X * texels.Width, texels.Y + (1 - corners[i].Y) * texels.Height),
                colour, Ink.Picture);
    }

    Span<WidgetVertex> Next()
    {
        if (4 * Count == _vertices.Length)
            Array.Resize(ref _vertices, Math.Max(4, 2 * _vertices.Length));
        return _vertices.AsSpan(4 * Count++, 4);
    }

    static void Set(out WidgetVertex vertex, Vector3 position, Vector2 texel, Tint colour, Ink ink) =>
        vertex = new WidgetVertex { Position = position, Texel = texel, Colour = colour, Ink = ink };
}
