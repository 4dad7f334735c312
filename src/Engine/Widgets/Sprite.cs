using System.Numerics;

namespace Engine;

public enum SpriteKind
{
    /// <summary>Stretched as a whole.</summary>
    Simple,

    /// <summary>The border keeps its size, what is inside is stretched.</summary>
    Sliced,

    /// <summary>Repeated at its own size.</summary>
    Tiled,

    /// <summary>Only a part of it is there, as in bars and cooldowns.</summary>
    Filled,
}

/// <summary>How a filled sprite grows: from the left, from below, or clockwise from the top.</summary>
public enum FillWay { Horizontal, Vertical, Ring }

/// <summary>
/// Shows a picture of an atlas. The name reads back whether the atlas holds it or not; an unknown one draws nothing.
/// </summary>
[InFile("sprite")]
public sealed class Sprite : Widget
{
    SpriteKind? _kind;

    public Atlas? Atlas { get; set => Change(ref field, value); }

    public string SpriteName { get; set => Change(ref field, value ?? ""); } = "";

    /// <summary>Atlas and name in one.</summary>
    [InFile("sprite")]
    public AtlasSprite? Picture
    {
        get => Atlas?.Find(SpriteName);
        set => (Atlas, SpriteName) = (value?.Atlas, value?.Name ?? "");
    }

    /// <summary>Sliced, unless it is set, when the picture has a border.</summary>
    public SpriteKind Kind
    {
        get => _kind ?? (Picture is { } picture && picture.Border != default ? SpriteKind.Sliced : SpriteKind.Simple);
        set => Change(ref _kind, value);
    }

    /// <summary>How much of a filled sprite is there, from 0 to 1.</summary>
    public float FillAmount { get; set => Change(ref field, Math.Clamp(value, 0, 1)); } = 1;

    public FillWay FillWay { get; set => Change(ref field, value); }

    /// <summary>Grows from the other side; a ring runs the other way round.</summary>
    public bool IsInverted { get; set => Change(ref field, value); }

    /// <summary>How large a pixel of the picture is in the parent's units, for borders, tiles and the picture's own size.</summary>
    [Length]
    public float PixelSize { get; set => Change(ref field, value); } = 1;

    internal override bool Draws => Picture is not null;

    /// <summary>Takes the size at which the picture was made.</summary>
    public void MakePixelPerfect()
    {
        if (Picture is { } picture)
            Size = new Vector2(picture.Area.Width, picture.Area.Height) * PixelSize;
    }

    private protected override void Fill(WidgetQuads quads, WidgetView view)
    {
        var picture = Picture!;
        quads.Begin(picture.Atlas.Texture);
        var painter = new SpritePainter(quads, picture, LocalRect, Node.World, Vector2.Abs(Size) / PixelSize, Colour);
        switch (Kind)
        {
            case SpriteKind.Sliced: painter.Slice(); break;
            case SpriteKind.Tiled: painter.Tile(); break;
            case SpriteKind.Filled: painter.Fill(FillAmount, FillWay, IsInverted); break;
            default: painter.Stretch(); break;
        }
    }
}
