namespace Engine;

/// <summary>Shows a whole texture: a decoded picture, or what a camera draws to a render target.</summary>
[InFile("texture")]
public sealed class TextureWidget : Widget
{
    public Texture? Texture { get; set => Change(ref field, value); }

    /// <summary>"RGB/Grey Texture" shows it without its colours; every other one shows it as it is.</summary>
    public Shader? Shader { get; set => Change(ref field, value); }

    internal override bool Draws => Texture is { IsFreed: false };

    public override void MakePixelPerfect()
    {
        if (Texture is { } texture)
            Size = texture.Size;
    }

    private protected override void Fill(WidgetQuads quads, WidgetView view)
    {
        quads.Begin(Texture);
        quads.Add(LocalRect, new Rect(0, 0, 1, 1), Node.World, Colour, Shader?.Name == "RGB/Grey Texture" ? Ink.Grey : Ink.Picture);
    }
}
