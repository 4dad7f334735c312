using System.Text;

namespace ContentBuilder.Languages;

/// <summary>
/// Packs the translations of each language into the file that the game reads, in the GNU gettext MO format, and lists the
/// languages by their own names.
/// </summary>
class CatalogueKind : IContentKind
{
    const string English = "en";

    /// <summary>The line in a file's header that says what the language calls itself.</summary>
    const string NameHeader = "Language-Name: ";

    const uint Signature = 0x950412DE;
    const int HeaderSize = 28, DescriptorSize = 8;

    public IEnumerable<ContentJob> Jobs(ContentFolders folders)
    {
        var root = Path.Combine(folders.Sources, "languages");
        if (!Directory.Exists(root))
            return [];
        var files = Directory.EnumerateFiles(root, "*.po").OrderBy(static file => CodeOf(file) != English).ThenBy(CodeOf, StringComparer.Ordinal).ToList();
        var list = folders.Resource("Localization/languages", ".txt");
        return files.Select(Catalogue).Append(new ContentJob([list], files, "", () => File.WriteAllLines(list, files.Select(static file => $"{CodeOf(file)}\t{NameIn(file)}"))));

        ContentJob Catalogue(string file)
        {
            var output = folders.Resource($"Localization/{CodeOf(file)}/messages", ".mo");
            var english = Path.Combine(root, English + ".po");
            // What a Chinese one lacks is best left as it is.
            return CodeOf(file) == English || CodeOf(file).StartsWith("zh", StringComparison.Ordinal) || !files.Contains(english)
                ? new([output], [file], "", () => File.WriteAllBytes(output, Pack(PoFile.Read(file).Entries)))
                : new([output], [file, english], "", () => File.WriteAllBytes(output, Pack(Complete(PoFile.Read(file), PoFile.Read(english)))));
        }
    }

    /// <summary>What a language doesn't say is said in English, for those who read no Chinese.</summary>
    public static IEnumerable<PoEntry> Complete(PoFile file, PoFile english)
    {
        var translated = file.Entries.Where(static entry => entry.Translation != "").ToList();
        var known = translated.Select(static entry => entry.Source).ToHashSet();
        // The general word goes before an English one for a certain meaning.
        return translated.Concat(english.Entries.Where(entry => entry.Source != "" && !known.Contains(entry.Source) && !known.Contains(entry.Text)));
    }

    /// <summary>Texts without a translation are left out.</summary>
    public static byte[] Pack(IEnumerable<PoEntry> entries)
    {
        var pairs = entries.Where(entry => entry.Translation != "")
            .Select(entry => (Source: Encoding.UTF8.GetBytes(entry.Source), Translation: Encoding.UTF8.GetBytes(entry.Translation)))
            .OrderBy(pair => pair.Source, Comparer<byte[]>.Create(static (a, b) => a.AsSpan().SequenceCompareTo(b)))
            .ToList();
        using var output = new MemoryStream();
        using var writer = new BinaryWriter(output);
        var translations = HeaderSize + pairs.Count * DescriptorSize;
        foreach (var number in (ReadOnlySpan<uint>)[Signature, 0, (uint)pairs.Count, HeaderSize, (uint)translations, 0, 0])
            writer.Write(number);
        var place = translations + pairs.Count * DescriptorSize;
        WriteTable(pairs.Select(pair => pair.Source));
        WriteTable(pairs.Select(pair => pair.Translation));
        foreach (var text in pairs.Select(pair => pair.Source).Concat(pairs.Select(pair => pair.Translation)))
        {
            writer.Write(text);
            writer.Write((byte)0);
        }
        return output.ToArray();

        void WriteTable(IEnumerable<byte[]> texts)
        {
            foreach (var text in texts)
            {
                writer.Write(text.Length);
                writer.Write(place);
                place += text.Length + 1;
            }
        }
    }

    static string CodeOf(string file) => Path.GetFileNameWithoutExtension(file);

    static string NameIn(string file) =>
        PoFile.Read(file).Entries.FirstOrDefault(static entry => entry.Source == "")?.Translation.Split('\n')
            .FirstOrDefault(static line => line.StartsWith(NameHeader, StringComparison.Ordinal))?[NameHeader.Length..]
        ?? throw new InvalidDataException($"{Path.GetFileName(file)}: its header lacks the language's own name, as in \"{NameHeader}Deutsch\"");
}
