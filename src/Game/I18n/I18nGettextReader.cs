using System.Text;

namespace Game.I18n;

/// <summary>
/// The translations of one language. A text that is no key of its own is translated piece by piece: the longest known
/// phrases in it that begin with a Chinese character. One that touches other Chinese words, or has no more than a comma
/// between them, is part of a name or a sentence, and half of those in another language is worse than none.
/// </summary>
public sealed class I18nGettextReader
{
    const int CacheLimit = 4096;
    const char Comma = '，', ContextEnd = '\u0004';

    readonly Dictionary<string, string> _translations;
    readonly Dictionary<string, string> _sources;
    readonly Dictionary<string, string> _mixed = [];
    readonly Dictionary<string, string>.AlternateLookup<ReadOnlySpan<char>> _phrases;
    readonly int _longest;

    public I18nGettextReader(byte[] bytes)
    {
        ArgumentNullException.ThrowIfNull(bytes);
        var file = new MoFile(bytes);
        _translations = new(file.Count);
        _sources = new(file.Count);
        _phrases = _translations.GetAlternateLookup<ReadOnlySpan<char>>();
        List<(string Translation, string Source)> meanings = [];
        for (var i = 0; i < file.Count; i++)
        {
            var source = file.ReadSource(i);
            var translation = file.ReadTranslation(i);
            if (_translations.TryAdd(source, translation))
                _longest = Math.Max(_longest, source.Length);
            if (source.Length == 0 || translation.Length == 0)
                continue;
            if (source.IndexOf(ContextEnd) is >= 0 and var end)
                meanings.Add((translation, source[(end + 1)..]));
            else
                _sources.TryAdd(translation, source);
        }
        // A word for one of its meanings only comes into question where no other has this translation.
        foreach (var (translation, source) in meanings)
            _sources.TryAdd(translation, source);
    }

    public int EntryCount => _translations.Count;

    /// <summary>The translation, or the text itself.</summary>
    public string translate(string sourceText)
    {
        if (string.IsNullOrEmpty(sourceText))
            return sourceText;
        return _translations.TryGetValue(sourceText, out var translation) && translation.Length > 0
            ? FirstForm(translation)
            : translateMixed(sourceText);
    }

    /// <summary>The translation of a word for one of its meanings; null when there is none of its own.</summary>
    public string? translate(string sourceText, string meaning) =>
        _translations.GetValueOrDefault(meaning + ContextEnd + sourceText) is { Length: > 0 } translation ? FirstForm(translation) : null;

    /// <summary>The source of a translation, or the text itself.</summary>
    public string getSourceText(string translatedText) =>
        string.IsNullOrEmpty(translatedText) ? translatedText : _sources.GetValueOrDefault(translatedText, translatedText);

    public static bool ContainsCjk(string text) => text.Any(IsCjk);

    static bool IsCjk(char letter) => letter is (>= '\u3400' and <= '\u9FFF') or (>= '\uF900' and <= '\uFAFF');

    string translateMixed(string text)
    {
        if (!ContainsCjk(text))
            return text;
        if (_mixed.TryGetValue(text, out var known))
            return known;
        if (_mixed.Count > CacheLimit)
            _mixed.Clear();
        return _mixed[text] = ReplacePhrases(text);
    }

    string ReplacePhrases(string text)
    {
        var lengths = FindPhrases(text);
        StringBuilder? result = null;
        var copied = 0;
        for (var i = 0; i < text.Length;)
        {
            if (lengths[i] == 0)
            {
                var isChinese = IsCjk(text[i]);
                do
                    i++;
                while (isChinese && GoesOn(text.AsSpan(i)));
                continue;
            }
            result ??= new StringBuilder(text.Length);
            result.Append(text, copied, i - copied).Append(FirstForm(_phrases[text.AsSpan(i, lengths[i])]));
            i += lengths[i];
            copied = i;
        }
        return result?.Append(text, copied, text.Length - copied).ToString() ?? text;
    }

    /// <summary>For each place the length of the longest known phrase that begins there, 0 for none.</summary>
    int[] FindPhrases(string text)
    {
        var lengths = new int[text.Length];
        // From the end, since what stands after a comma decides about the phrase before it.
        for (var start = text.Length - 1; start >= 0; start--)
        {
            if (!IsCjk(text[start]) || start > 0 && IsCjk(text[start - 1]))
                continue;
            for (var length = Math.Min(_longest, text.Length - start); length >= 2 && lengths[start] == 0; length--)
            {
                var end = start + length;
                var goesOn = IsCjk(text[end - 1]) && GoesOn(text.AsSpan(end));
                if (goesOn && (text[end] != Comma || lengths[end + 1] == 0))
                    continue;
                if (_phrases.TryGetValue(text.AsSpan(start, length), out var translation) && translation.Length > 0)
                    lengths[start] = length;
            }
        }
        return lengths;
    }

    /// <summary>Whether this still belongs to the Chinese words before it.</summary>
    static bool GoesOn(ReadOnlySpan<char> text) => text is [var next, ..] && (IsCjk(next) || next == Comma && text is [_, var after, ..] && IsCjk(after));

    /// <summary>Plural forms follow each other, each ended by a NUL.</summary>
    static string FirstForm(string translation) =>
        translation.IndexOf('\0') is >= 0 and var end ? translation[..end] : translation;
}
