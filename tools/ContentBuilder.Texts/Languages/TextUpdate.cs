namespace ContentBuilder.Languages;

/// <summary>Adds the texts that are new in the program to every language, and says which of them wait for their English. What others lack is English.</summary>
static class TextUpdate
{
    /// <returns>The number of texts without an English translation.</returns>
    public static int Run(string repository)
    {
        var texts = SourceTexts.Find(repository);
        var missing = 0;
        foreach (var path in Directory.EnumerateFiles(Path.Combine(repository, "content", "languages"), "*.po").Order(StringComparer.Ordinal))
        {
            var file = PoFile.Read(path);
            foreach (var text in texts)
                file.Add(new PoEntry(text.Key, "", [PoFile.Place + text.First()]));
            file.Follow(texts);
            file.Write(path);
            var open = file.Entries.Where(entry => entry.Translation == "").ToList();
            Console.WriteLine($"{Path.GetFileName(path)}: {file.Entries.Count} texts, {open.Count} without a translation");
            if (Path.GetFileName(path) != "en.po")
                continue;
            missing += open.Count;
            foreach (var entry in open)
                Console.WriteLine($"  {entry.Source.ReplaceLineEndings("\\n")}  {string.Join(' ', entry.Comments)}");
        }
        return missing;
    }
}
