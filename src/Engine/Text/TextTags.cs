using System.Globalization;

namespace Engine;

/// <summary>A stretch of a text that looks the same.</summary>
/// <param name="Colour">Null for the text's own.</param>
/// <param name="Size">Its text height; null for the text's own.</param>
public readonly record struct TextRun(int Start, int Length, Colour? Colour, float? Size);

/// <summary>
/// Reads the tags in texts: "[ffc939]" and "&lt;color=#ffc939&gt;" set a colour, "&lt;size=20&gt;" a height; "[-]" and the
/// closing ones return to what was before. Tags too many or too few do no harm, and other brackets are printed.
/// </summary>
public static class TextTags
{
    /// <summary>Longer than any tag. A text full of brackets would be searched to its end for each of them.</summary>
    const int LongestTag = 32;

    enum Kind { None, Nothing, Colour, ColourEnd, Size, SizeEnd }

    readonly record struct Tag(Kind Kind, int Length, Colour Colour = default, float Size = 0);

    /// <summary>What is printed, in order.</summary>
    public static List<TextRun> Read(string text)
    {
        var runs = new List<TextRun>();
        Read(text, runs);
        return runs;
    }

    internal static void Read(string text, List<TextRun> runs)
    {
        var colours = new Before<Colour>();
        var sizes = new Before<float>();
        var start = 0;
        var next = 0;
        while ((next = NextBracket(text, next)) >= 0)
        {
            var tag = At(text.AsSpan(next));
            if (tag.Kind == Kind.None)
            {
                next++;
                continue;
            }
            Add(next);
            start = next += tag.Length;
            switch (tag.Kind)
            {
                case Kind.Colour: colours.Set(tag.Colour); break;
                case Kind.ColourEnd: colours.Return(); break;
                case Kind.Size: sizes.Set(tag.Size); break;
                case Kind.SizeEnd: sizes.Return(); break;
            }
        }
        Add(text.Length);

        void Add(int end)
        {
            if (end > start)
                runs.Add(new TextRun(start, end - start, colours.Now, sizes.Now));
        }
    }

    static int NextBracket(string text, int from)
    {
        var found = text.AsSpan(from).IndexOfAny('[', '<');
        return found < 0 ? -1 : from + found;
    }

    static Tag At(ReadOnlySpan<char> text)
    {
        var end = text[..Math.Min(text.Length, LongestTag)].IndexOf(text[0] == '[' ? ']' : '>');
        if (end < 0)
            return default;
        var inside = text[1..end];
        var length = end + 1;
        if (text[0] == '[')
            return inside switch
            {
                "" => new Tag(Kind.Nothing, length),
                "-" => new Tag(Kind.ColourEnd, length),
                _ => ColourTag(inside, length),
            };
        return inside switch
        {
            "/color" => new Tag(Kind.ColourEnd, length),
            "/size" => new Tag(Kind.SizeEnd, length),
            ['c', 'o', 'l', 'o', 'r', '=', .. var colour] => ColourTag(colour, length),
            ['s', 'i', 'z', 'e', '=', .. var size] when float.TryParse(size, NumberStyles.Float, CultureInfo.InvariantCulture, out var height) && height > 0
                => new Tag(Kind.Size, length, Size: height),
            _ => default,
        };
    }

    static Tag ColourTag(ReadOnlySpan<char> hex, int length) =>
        hex.Length - (hex is ['#', ..] ? 1 : 0) == 6 && Colour.TryParse(hex, out var colour) ? new Tag(Kind.Colour, length, colour) : default;

    /// <summary>A value that was set over others, which come back in turn.</summary>
    struct Before<T> where T : struct
    {
        Stack<T?>? _covered;

        public T? Now { get; private set; }

        public void Set(T value)
        {
            (_covered ??= new()).Push(Now);
            Now = value;
        }

        public void Return()
        {
            if (_covered is { Count: > 0 })
                Now = _covered.Pop();
        }
    }
}
