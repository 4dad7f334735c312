namespace Engine;

/// <summary>
/// All glyphs painted so far, in one texture: red is what a glyph covers, alpha what it covers with its outline. When
/// the page is full it starts anew, and texts fetch their glyphs again.
/// </summary>
sealed class GlyphPage
{
    public const int Side = 2048;

    static readonly Lazy<GlyphPage> LazyShared = new(() => new GlyphPage());

    readonly Dictionary<ulong, Glyph> _glyphs = [];
    readonly List<Shelf> _shelves = [];
    readonly GlyphPainter _painter = new();
    int _top;

    struct Shelf
    {
        public int Y, Height, Right;
    }

    public static GlyphPage Shared => LazyShared.Value;

    public Texture Texture { get; } = new("glyphs", Side, Side);

    /// <summary>Grows when the page starts anew.</summary>
    public int Generation { get; private set; }

    public Glyph Get(FontFace face, int character, GlyphLook look)
    {
        var index = face.GlyphOf(character);
        var key = (ulong)(uint)face.Number << 48 | (ulong)(uint)index << 32 | (ulong)(uint)look.Height << 20
            | (ulong)(uint)look.Shift << 16 | (ulong)(uint)look.Outline << 8 | (uint)look.Doubling;
        if (_glyphs.TryGetValue(key, out var known))
            return known;
        var box = _painter.Measure(face, index, look);
        var glyph = box.IsEmpty ? default : Place(box);
        if (!box.IsEmpty && Graphics.IsReady)
            Texture.Change(glyph.X, glyph.Y, glyph.Width, glyph.Height, _painter.Paint(face, index, look, box));
        _glyphs.Add(key, glyph);
        return glyph;
    }

    Glyph Place(in PixelBox box)
    {
        var shelf = FindShelf(box.Width, box.Height);
        if (shelf < 0)
        {
            Clear();
            shelf = FindShelf(box.Width, box.Height);
        }
        var place = _shelves[shelf];
        var glyph = new Glyph((short)place.Right, (short)place.Y, (short)box.Width, (short)box.Height, (short)box.X, (short)box.Y);
        place.Right += box.Width;
        _shelves[shelf] = place;
        return glyph;
    }

    /// <summary>The lowest shelf that is high enough and not much too high, else a new one.</summary>
    int FindShelf(int width, int height)
    {
        var best = -1;
        for (var i = 0; i < _shelves.Count; i++)
            if (_shelves[i].Height >= height && _shelves[i].Height <= height + height / 4 + 2 && _shelves[i].Right + width <= Side
                && (best < 0 || _shelves[i].Height < _shelves[best].Height))
                best = i;
        if (best >= 0 || _top + height > Side)
            return best;
        _shelves.Add(new Shelf { Y = _top, Height = height });
        _top += height;
        return _shelves.Count - 1;
    }

    void Clear()
    {
        _glyphs.Clear();
        _shelves.Clear();
        _top = 0;
        Generation++;
    }
}
