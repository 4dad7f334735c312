using System.Runtime.InteropServices;
using System.Text;
using static StbTrueTypeSharp.StbTrueType;

namespace Engine;

/// <summary>The outlines and advances of one typeface.</summary>
sealed unsafe class FontFace
{
    const float Unknown = -1;
    static int _lastNumber;

    /// <summary>Holds the file where it is, as the reader keeps pointers into it.</summary>
    readonly GCHandle _file;
    readonly stbtt_fontinfo _info = new();
    readonly float _em;
    readonly ushort[] _glyphs = new ushort[char.MaxValue + 1];
    readonly float[] _advances = new float[char.MaxValue + 1];

    FontFace(byte[] file, int offset, string name)
    {
        _file = GCHandle.Alloc(file, GCHandleType.Pinned);
        if (offset < 0 || stbtt_InitFont(_info, (byte*)_file.AddrOfPinnedObject(), offset) == 0)
            throw new InvalidDataException($"{name} is no TrueType font");
        _em = stbtt_ScaleForMappingEmToPixels(_info, 1);
        Array.Fill(_advances, Unknown);
        Number = Interlocked.Increment(ref _lastNumber);
        Baseline = FindBaseline();
    }

    ~FontFace() => _file.Free();

    /// <summary>Tells this face from others where glyphs are kept.</summary>
    public int Number { get; }

    /// <summary>From a line's middle down to its baseline, in ems.</summary>
    public float Baseline { get; }

    public static FontFace Read(byte[] file, string name, string face)
    {
        if (file.Length < 16)
            throw new InvalidDataException($"{name} is no TrueType font");
        fixed (byte* start = file)
        {
            var count = stbtt_GetNumberOfFonts(start);
            var chosen = 0;
            while (chosen < count && !IsCalled(start, chosen, face))
                chosen++;
            return new FontFace(file, stbtt_GetFontOffsetForIndex(start, chosen < count ? chosen : 0), name);
        }
    }

    /// <summary>0 when the font lacks the character.</summary>
    public int GlyphOf(int character)
    {
        if (character > char.MaxValue)
            return stbtt_FindGlyphIndex(_info, character);
        if (_advances[character] == Unknown)
            Learn(character);
        return _glyphs[character];
    }

    /// <summary>How far away the next character stands, in ems.</summary>
    public float AdvanceOf(int character)
    {
        if (character > char.MaxValue)
            return AdvanceOfGlyph(stbtt_FindGlyphIndex(_info, character));
        if (_advances[character] == Unknown)
            Learn(character);
        return _advances[character];
    }

    /// <summary>The pixels that a glyph covers, from its place on the baseline; y down.</summary>
    public PixelBox BoxOf(int glyph, int height, float shift)
    {
        int left, top, right, bottom;
        stbtt_GetGlyphBitmapBoxSubpixel(_info, glyph, _em * height, _em * height, shift, 0, &left, &top, &right, &bottom);
        return new PixelBox(left, top, right - left, bottom - top);
    }

    /// <summary>Paints how much of each pixel a glyph covers into a picture of its box.</summary>
    public void Paint(int glyph, int height, float shift, in PixelBox box, Span<byte> pixels)
    {
        fixed (byte* target = pixels)
            stbtt_MakeGlyphBitmapSubpixel(_info, target, box.Width, box.Height, box.Width, _em * height, _em * height, shift, 0, glyph);
    }

    void Learn(int character)
    {
        _glyphs[character] = (ushort)stbtt_FindGlyphIndex(_info, character);
        _advances[character] = AdvanceOfGlyph(_glyphs[character]);
    }

    float AdvanceOfGlyph(int glyph)
    {
        int advance, bearing;
        stbtt_GetGlyphHMetrics(_info, glyph, &advance, &bearing);
        return advance * _em;
    }

    /// <summary>Chinese characters stand in the middle of their line, whatever the font says of its ascent.</summary>
    float FindBaseline()
    {
        int left, bottom, right, top;
        var glyph = stbtt_FindGlyphIndex(_info, '国');
        if (glyph == 0)
            glyph = stbtt_FindGlyphIndex(_info, 'H');
        return stbtt_GetGlyphBox(_info, glyph, &left, &bottom, &right, &top) == 0 ? 0.35f : (bottom + top) / 2f * _em;
    }

    /// <summary>Whether a face of a collection has the word in its name.</summary>
    static bool IsCalled(byte* start, int index, string word)
    {
        const int windows = 3, unicode = 1, english = 0x409, fullName = 4;
        var info = new stbtt_fontinfo();
        if (stbtt_InitFont(info, start, stbtt_GetFontOffsetForIndex(start, index)) == 0)
            return false;
        int length;
        var name = stbtt_GetFontNameString(info, &length, windows, unicode, english, fullName);
        return name != null && Encoding.BigEndianUnicode.GetString((byte*)name, length).Split(' ').Contains(word, StringComparer.OrdinalIgnoreCase);
    }
}

/// <summary>A rectangle of whole pixels by its upper left corner.</summary>
readonly record struct PixelBox(int X, int Y, int Width, int Height)
{
    public bool IsEmpty => Width <= 0 || Height <= 0;
}
