using System.Numerics;

namespace Engine;

/// <summary>Writes the glyphs of a text as quads: exactly on the screen's pixels when the text stands still, else wherever it is.</summary>
readonly ref struct GlyphWriter(WidgetQuads quads, GlyphPage page, FontFace face, TextLayout layout, Rect rect, Matrix4x4 world, WidgetView view)
{
    /// <summary>Texts whose size changes, and those in the world, are drawn from glyphs of the next larger of these heights.</summary>
    static readonly int[] SharedHeights = [16, 24, 32, 48, 64, 96];

    const int MostHeight = 200;

    /// <summary>The text's height in pixels.</summary>
    public float Height { get; init; }

    /// <summary>In ems, as is the doubling.</summary>
    public float Outline { get; init; }

    public float Doubling { get; init; }

    public bool IsSharp { get; init; }

    public static int SharedHeightFor(float pixels)
    {
        foreach (var height in SharedHeights)
            if (height >= pixels)
                return height;
        return SharedHeights[^1];
    }

    /// <param name="tagged">Whether tags in the text change the colour.</param>
    public void Write(Ink ink, Colour colour, bool tagged)
    {
        foreach (ref readonly var glyph in layout.Glyphs)
        {
            if (LineBreaks.IsBlank(glyph.Character) || glyph.Character == '\n')
                continue;
            Tint tint = tagged && glyph.Colour is { } own ? own with { A = colour.A } : colour;
            if (IsSharp && glyph.Size * Height <= MostHeight)
                WriteSharp(glyph, ink, tint);
            else
                WriteScaled(glyph, ink, tint);
        }
    }

    void WriteSharp(in PlacedGlyph placed, Ink ink, Tint tint)
    {
        var height = Math.Max(1, (int)MathF.Round(placed.Size * Height));
        var pen = view.ToPixels(new Vector2(
            world.M41 + (rect.X + placed.X) * world.M11,
            world.M42 + (rect.Y + rect.Height - placed.Y) * world.M22));
        // Wide characters look best on whole pixels; between the narrow ones an uneven space would be seen.
        var quarters = placed.Character < 0x2E80 ? (int)MathF.Round(pen.X * GlyphLook.Parts) : (int)MathF.Round(pen.X) * GlyphLook.Parts;
        var shift = quarters & (GlyphLook.Parts - 1);
        var left = (quarters - shift) / GlyphLook.Parts;
        var glyph = page.Get(face, placed.Character, Look(height, shift));
        if (glyph.Width == 0)
            return;
        var corner = view.FromPixels(new Vector2(left + glyph.Left, MathF.Round(pen.Y) - glyph.Top - glyph.Height));
        var size = new Vector2(glyph.Width, glyph.Height) / view.PixelsPerMetre;
        quads.Add(new Rect(corner.X, corner.Y, size.X, size.Y), Texels(glyph), Matrix4x4.CreateTranslation(0, 0, world.M43), tint, ink);
    }

    void WriteScaled(in PlacedGlyph placed, Ink ink, Tint tint)
    {
        var height = SharedHeightFor(placed.Size * Height);
        var glyph = page.Get(face, placed.Character, Look(height, 0));
        if (glyph.Width == 0)
            return;
        var pixel = placed.Size / height;
        var place = new Rect(
            rect.X + placed.X + glyph.Left * pixel,
            rect.Y + rect.Height - placed.Y - (glyph.Top + glyph.Height) * pixel,
            glyph.Width * pixel,
            glyph.Height * pixel);
        quads.Add(place, Texels(glyph), world, tint, ink);
    }

    GlyphLook Look(int height, int shift) =>
        new(height, shift, GlyphLook.Quarters(Outline * height), GlyphLook.Quarters(Doubling * height));

    static Rect Texels(in Glyph glyph) => new(
        (float)glyph.X / GlyphPage.Side, (float)glyph.Y / GlyphPage.Side, (float)glyph.Width / GlyphPage.Side, (float)glyph.Height / GlyphPage.Side);
}
