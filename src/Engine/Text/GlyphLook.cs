namespace Engine;

/// <summary>How a glyph is painted; lengths are in quarters of a pixel.</summary>
/// <param name="Height">The em in whole pixels.</param>
/// <param name="Shift">How far right of a whole pixel it stands.</param>
/// <param name="Outline">How far the outline reaches.</param>
/// <param name="Doubling">How far two copies of it stand apart, which makes it bold.</param>
readonly record struct GlyphLook(int Height, int Shift, int Outline, int Doubling)
{
    public const int Parts = 4;

    public static int Quarters(float pixels) => Math.Clamp((int)MathF.Round(pixels * Parts), 0, 255);
}

/// <summary>Where a painted glyph lies on the page, and where its upper left corner stands from its place on the baseline, y down.</summary>
readonly record struct Glyph(short X, short Y, short Width, short Height, short Left, short Top);
