using System.Text;

namespace ContentBuilder.Languages;

/// <summary>Packs the translations of each language into the file that the game reads, in the GNU gettext MO format.</summary>
class CatalogueKind : IContentKind
{
    const uint Signature = 0x950412DE;
    const int HeaderSize = 28, DescriptorSize = 8;

    public IEnumerable<ContentJob> Jobs(ContentFolders folders)
    {
        var root = Path.Combine(folders.Sources, "languages");
        if (!Directory.Exists(root))
            return [];
        return Directory.EnumerateFiles(root, "*.po").Select(file =>
        {
            var output = folders.Resource($"Localization/{Path.GetFileNameWithoutExtension(file)}/messages", ".mo");
            return new ContentJob([output], [file], "", () => File.WriteAllBytes(output, Pack(PoFile.Read(file))));
        });
    }

    /// <summary>Texts without a translation are left out.</summary>
    public static byte[] Pack(PoFile file)
    {
        var pairs = file.Entries.Where(entry => entry.Translation != "")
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
}
