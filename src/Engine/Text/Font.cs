using System.Numerics;
using System.Text;

namespace Engine;

/// <summary>
/// A typeface with a size of its own. Lengths are in ems, the height of a text; they follow from the font's own
/// advances, so that a text measures the same at every size and on every machine.
/// </summary>
public sealed class Font
{
    static readonly TextLayout Measured = new();

    Font(FontFace face, string name, float nativeSize)
    {
        Face = face;
        Name = name;
        NativeSize = nativeSize;
    }

    /// <summary>What labels use that name no font: the packaged one, unless it is set; null when there is none.</summary>
    public static Font? Default
    {
        get => field ??= Resources.Load<Font>("Fonts/Default");
        set;
    }

    public string Name { get; }

    /// <summary>The text height that "pixel-perfect" gives to a label.</summary>
    public float NativeSize { get; }

    internal FontFace Face { get; }

    /// <summary>Reads a TrueType font or one face of a collection.</summary>
    /// <param name="face">A word in the name of the face to take from a collection, whose first one is often Japanese.</param>
    /// <exception cref="InvalidDataException">This is no TrueType font.</exception>
    public static Font Read(byte[] file, string name, string face = "SC") => new(FontFace.Read(file, name, face), name, 28);

    /// <summary>The same typeface with another size of its own.</summary>
    public Font WithSize(string name, float nativeSize) => new(Face, name, nativeSize);

    public bool Has(char character) => Face.GlyphOf(character) != 0;

    public bool Has(Rune character) => Face.GlyphOf(character.Value) != 0;

    /// <summary>The printed size of a text at scale 1, as a label without a line width shows it.</summary>
    public Vector2 Measure(string text, bool readsTags = true) =>
        Measured.Arrange(text, this, new TextRules { ReadsTags = readsTags }).Size;

    public override string ToString() => Name;
}
