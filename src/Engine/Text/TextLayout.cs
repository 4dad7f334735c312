using System.Numerics;
using System.Text;

namespace Engine;

/// <summary>A printed character: x from the text's left edge, y from its top down to the baseline, in ems.</summary>
struct PlacedGlyph
{
    public int Character;
    public int Source;
    public float X, Y;
    public float Size;
    public float Advance;
    public Colour? Colour;
}

/// <summary>The characters of a text with their places. It can be filled again without new memory.</summary>
sealed class TextLayout
{
    /// <summary>How small letters get before the end of a text is left out, or a long word torn.</summary>
    const float SmallestShare = 0.2f, SmallestForWord = 0.7f;

    /// <summary>Up to how many characters in brackets stay together, as in "(完成)".</summary>
    const int ShortRemark = 4;

    static readonly List<TextRun> Runs = [];

    readonly List<int> _breaks = [];
    PlacedGlyph[] _glyphs = [];
    Line[] _lines = new Line[1];
    int _taken, _count, _lineCount;

    /// <summary>How many words found no room in a line of their own.</summary>
    int _torn;

    string _text = "";
    int _end;

    struct Line
    {
        public int Start, End;
        public float Width, Height;
    }

    /// <summary>Width and height in ems.</summary>
    public Vector2 Size { get; private set; }

    /// <summary>Below 1 when the text is smaller to find room.</summary>
    public float Share { get; private set; } = 1;

    public ReadOnlySpan<PlacedGlyph> Glyphs => _glyphs.AsSpan(0, _count);

    /// <summary>The text with line feeds where it wraps, and without what found no room.</summary>
    public string Wrapped
    {
        get
        {
            if (_breaks.Count == 0 && _end == _text.Length)
                return _text;
            var wrapped = new StringBuilder(_text, 0, _end, _end + _breaks.Count);
            for (var i = _breaks.Count - 1; i >= 0; i--)
                wrapped.Insert(_breaks[i], '\n');
            return wrapped.ToString();
        }
    }

    public TextLayout Arrange(string text, Font font, in TextRules rules)
    {
        _text = text;
        Take(text, font.Face, rules);
        var share = 1f;
        while ((!Wrap(rules.Width / share, rules) || _torn > 0 && share > SmallestForWord) && rules.Shrinks && share > SmallestShare)
            share = Math.Min(0.96f * share, rules.MostLines == 1 ? rules.Width / WidthInOneLine() : 1);
        if (rules.IsEven && _breaks.Count > 0 && _end == text.Length)
            EvenOut(rules.Width / share, rules);
        Place(font.Face, rules, share);
        return this;
    }

    public TextLayout Clear()
    {
        _text = "";
        _count = _end = 0;
        _breaks.Clear();
        Size = Vector2.Zero;
        return this;
    }

    void Take(string text, FontFace face, in TextRules rules)
    {
        Runs.Clear();
        if (rules.ReadsTags)
            TextTags.Read(text, Runs);
        else if (text.Length > 0)
            Runs.Add(new TextRun(0, text.Length, null, null));
        if (_glyphs.Length < text.Length)
            _glyphs = new PlacedGlyph[Math.Max(text.Length, Math.Min(2 * _glyphs.Length, 64))];
        _taken = 0;
        foreach (var run in Runs)
        {
            var size = run.Size / rules.Height ?? 1;
            for (var i = run.Start; i < run.Start + run.Length; i++)
            {
                int character = text[i];
                ref var glyph = ref _glyphs[_taken++];
                glyph = new PlacedGlyph { Source = i, Size = size, Colour = run.Colour };
                if (i + 1 < text.Length && char.IsSurrogatePair(text[i], text[i + 1]))
                    character = char.ConvertToUtf32(text[i], text[++i]);
                glyph.Character = character;
                glyph.Advance = size * character switch
                {
                    '\n' or '\r' => 0,
                    '\t' => 4 * face.AdvanceOf(' '),
                    _ => face.AdvanceOf(character),
                };
            }
        }
    }

    /// <returns>Whether all of it found room.</returns>
    bool Wrap(float width, in TextRules rules)
    {
        _breaks.Clear();
        _lineCount = _torn = 0;
        _end = _text.Length;
        _count = _taken;
        float x = 0;
        int start = 0, lastBreak = 0, endOfRemark = 0;
        for (var i = 0; i < _count; i++)
        {
            ref var glyph = ref _glyphs[i];
            var isLast = rules.MostLines > 0 && _lineCount == rules.MostLines - 1;
            if (glyph.Character == '\n')
            {
                if (isLast)
                    return Cut(start, i);
                EndLine(start, i, isSoft: false);
                start = i + 1;
                lastBreak = i + 1;
                x = 0;
                continue;
            }
            if (i > start && i > endOfRemark && LineBreaks.IsAllowedBetween(_glyphs[i - 1].Character, glyph.Character))
                lastBreak = i;
            if (glyph.Character is '(' or '（')
                endOfRemark = EndOfRemark(i);
            if (width > 0 && i > start && x + glyph.Advance > width + 0.001f && !LineBreaks.IsBlank(glyph.Character))
            {
                // A last line uses all its room.
                if (isLast)
                    return Cut(start, i);
                var end = lastBreak > start ? lastBreak : i;
                if (end > lastBreak)
                    _torn++;
                EndLine(start, end, isSoft: true);
                _breaks.Add(_glyphs[end].Source);
                start = end;
                lastBreak = end;
                x = 0;
                i = end - 1;
                continue;
            }
            glyph.X = x;
            x += glyph.Advance;
        }
        EndLine(start, _count, isSoft: false);
        return true;
    }

    /// <param name="start">Of the opening bracket, which is also the end of a long remark.</param>
    int EndOfRemark(int start)
    {
        for (var i = start + 1; i < _count && i <= start + 1 + ShortRemark && _glyphs[i].Character != '\n'; i++)
            if (_glyphs[i].Character is ')' or '）')
                return i;
        return start;
    }

    /// <summary>Wraps at the smallest width that needs no more lines and tears no more words, so that none is left with a single character.</summary>
    void EvenOut(float width, in TextRules rules)
    {
        const int halvings = 5;
        var (lines, torn) = (_lineCount, _torn);
        var narrow = 0f;
        for (var i = 0; i < halvings; i++)
        {
            var middle = (narrow + width) / 2;
            if (Wrap(middle, rules) && _lineCount == lines && _torn <= torn)
                width = middle;
            else
                narrow = middle;
        }
        Wrap(width, rules);
    }

    float WidthInOneLine()
    {
        float width = 0;
        foreach (ref var glyph in _glyphs.AsSpan(0, _taken))
            width += glyph.Advance;
        return width;
    }

    /// <summary>Aligns the lines and stacks them.</summary>
    void Place(FontFace face, in TextRules rules, float share)
    {
        float widest = 0, top = 0, bottom = 0;
        foreach (ref var line in _lines.AsSpan(0, _lineCount))
            widest = Math.Max(widest, line.Width * share);
        foreach (ref var line in _lines.AsSpan(0, _lineCount))
        {
            var height = line.Height * share;
            var left = (widest - line.Width * share) * rules.Align;
            foreach (ref var glyph in _glyphs.AsSpan(line.Start, line.End - line.Start))
            {
                glyph.X = left + glyph.X * share;
                glyph.Y = top + height * (0.5f + face.Baseline);
                glyph.Size *= share;
            }
            bottom = top + height;
            top = bottom + rules.Spacing * share;
        }
        Size = _taken == 0 ? Vector2.Zero : new Vector2(widest, bottom);
        Share = share;
    }

    bool Cut(int start, int end)
    {
        EndLine(start, end, isSoft: false);
        _end = _glyphs[end].Source;
        _count = end;
        return false;
    }

    /// <param name="isSoft">Blanks at the end of a wrapped line hang outside.</param>
    void EndLine(int start, int end, bool isSoft)
    {
        var seen = end;
        while (isSoft && seen > start && LineBreaks.IsBlank(_glyphs[seen - 1].Character))
            seen--;
        var line = new Line { Start = start, End = end, Height = start == end ? 1 : 0 };
        if (seen > start)
            line.Width = _glyphs[seen - 1].X + _glyphs[seen - 1].Advance;
        for (var i = start; i < end; i++)
            line.Height = Math.Max(line.Height, _glyphs[i].Size);
        if (_lineCount == _lines.Length)
            Array.Resize(ref _lines, 2 * _lineCount);
        _lines[_lineCount++] = line;
    }
}
