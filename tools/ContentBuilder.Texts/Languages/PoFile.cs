using System.Text;

namespace ContentBuilder.Languages;

/// <summary>The translations of one language, as translators edit them: texts in pairs, in the GNU gettext PO format.</summary>
class PoFile
{
    /// <summary>Stands between a context and its text, here as in the packed file.</summary>
    public const char ContextEnd = '\u0004';

    /// <summary>Begins the comment that names a file in which the text stands.</summary>
    public const string Place = "#: ";

    readonly List<PoEntry> _entries = [];
    readonly HashSet<string> _known = [];

    public IReadOnlyList<PoEntry> Entries => _entries;

    /// <exception cref="InvalidDataException">A line can't be read, or a text stands there twice.</exception>
    public static PoFile Read(string path)
    {
        var file = new PoFile();
        var comments = new List<string>();
        StringBuilder? source = null, translation = null;
        var context = "";
        foreach (var (line, index) in File.ReadLines(path).Append("").Select((line, index) => (line.Trim(), index)))
        {
            if (line.StartsWith("msgctxt ", StringComparison.Ordinal))
                context = Unquote(line[8..]) + ContextEnd;
            else if (line.StartsWith("msgid ", StringComparison.Ordinal))
                (source = new StringBuilder(context)).Append(Unquote(line[6..]));
            else if (line.StartsWith("msgstr ", StringComparison.Ordinal))
                (translation = new StringBuilder()).Append(Unquote(line[7..]));
            else if (line is ['"', ..])
                (translation ?? source ?? throw Broken()).Append(Unquote(line));
            else if (line is ['#', ..])
                comments.Add(line);
            else if (line != "")
                throw Broken();
            else if (source is not null && !file.Add(new PoEntry(source.ToString(), translation?.ToString() ?? "", [.. comments])))
                throw Broken();
            if (line == "")
            {
                source = null;
                translation = null;
                context = "";
                comments.Clear();
            }

            string Unquote(string text) => text is ['"', .., '"'] ? Unescape(text[1..^1]) : throw Broken();

            InvalidDataException Broken() => SourceFile.Slip(path, index + 1, line == "" ? $"\"{source}\" stands here twice" : line);
        }
        return file;
    }

    /// <returns>False when the text is there already.</returns>
    public bool Add(PoEntry entry)
    {
        if (!_known.Add(entry.Source))
            return false;
        _entries.Add(entry);
        return true;
    }

    /// <summary>Corrects the comments of texts that have gone to another file, and drops those that stand nowhere any more.</summary>
    /// <param name="texts">The names of the files in which each text stands.</param>
    public void Follow(ILookup<string, string> texts)
    {
        for (var i = _entries.Count - 1; i >= 0; i--)
        {
            var (source, comments) = (_entries[i].Source, _entries[i].Comments);
            // Code gives a context to texts of the tables, too.
            var files = texts[texts.Contains(source) ? source : _entries[i].Text];
            if (!comments.Any(comment => comment.StartsWith(Place, StringComparison.Ordinal) && !files.Contains(comment[Place.Length..])))
                continue;
            var own = comments.Where(static comment => !comment.StartsWith(Place, StringComparison.Ordinal)).ToList();
            if (own.Count > 0 || files.Any())
                _entries[i] = _entries[i] with { Comments = [.. own, .. files.Take(1).Select(static file => Place + file)] };
            else
            {
                _known.Remove(source);
                _entries.RemoveAt(i);
            }
        }
    }

    public void Write(string path)
    {
        var text = new StringBuilder();
        foreach (var (source, translation, comments) in _entries)
        {
            foreach (var comment in comments)
                text.Append(comment).Append('\n');
            if (source.IndexOf(ContextEnd) is >= 0 and var end)
                text.Append("msgctxt ").Append(Quote(source[..end])).Append('\n');
            text.Append("msgid ").Append(Quote(source[(source.IndexOf(ContextEnd) + 1)..])).Append("\nmsgstr ").Append(Quote(translation)).Append("\n\n");
        }
        File.WriteAllText(path, text.ToString().TrimEnd() + "\n");
    }

    static string Quote(string text) =>
        "\"" + text.Replace("\\", "\\\\").Replace("\"", "\\\"").Replace("\n", "\\n").Replace("\t", "\\t") + "\"";

    static string Unescape(string text)
    {
        var result = new StringBuilder();
        for (var i = 0; i < text.Length; i++)
            result.Append(text[i] != '\\' || ++i == text.Length ? text[Math.Min(i, text.Length - 1)] : text[i] switch { 'n' => '\n', 't' => '\t', var other => other });
        return result.ToString();
    }
}

/// <param name="Source">The Chinese text in the program, after its context where it has one.</param>
/// <param name="Translation">Empty until somebody has written one.</param>
/// <param name="Comments">With their "#".</param>
record PoEntry(string Source, string Translation, IReadOnlyList<string> Comments)
{
    /// <summary>The source without its context.</summary>
    public string Text => Source[(Source.IndexOf(PoFile.ContextEnd) + 1)..];
}
