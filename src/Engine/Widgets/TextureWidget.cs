using System.Numerics;

namespace Engine;

/// <summary>Shows a texture: a decoded picture, or what a camera draws to a render target. It is never stretched: of another shape, the middle shows.</summary>
[InFile("texture")]
public sealed class TextureWidget : Widget
{
    public Texture? Texture { get; set => Change(ref field, value); }

    /// <summary>"RGB/Grey Texture" shows it without its colours; every other one shows it as it is.</summary>
    public Shader? Shader { get; set => Change(ref field, value); }

    internal override bool Draws => Texture is { IsFreed: false };

    private protected override void Fill(WidgetQuads quads, WidgetView view)
    {
        quads.Begin(Texture);
        quads.Add(LocalRect, Shown(Texture!.Size, Size), Node.World, Colour, Shader?.Name == "RGB/Grey Texture" ? Ink.Grey : Ink.Picture);
    }

    /// <summary>The share of a picture that a widget has room for.</summary>
    static Rect Shown(Vector2 picture, Vector2 room)
    {
        var (wide, high) = (MathF.Abs(room.X * picture.Y), MathF.Abs(room.Y * picture.X));
        if (wide == 0 || high == 0)
            return new Rect(0, 0, 1, 1);
        var (width, height) = (MathF.Min(1, wide / high), MathF.Min(1, high / wide));
        return new Rect((1 - width) / 2, (1 - height) / 2, width, height);
    }
}
