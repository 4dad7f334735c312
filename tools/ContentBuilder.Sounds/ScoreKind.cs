using System.Globalization;

namespace ContentBuilder.Sounds;

/// <summary>Plays the scores under sounds/ with the builder's instruments and writes what is heard.</summary>
class ScoreKind : IContentKind
{
    public IEnumerable<ContentJob> Jobs(ContentFolders folders)
    {
        var root = Path.Combine(folders.Sources, "sounds");
        if (!Directory.Exists(root))
            yield break;
        foreach (var file in Directory.EnumerateFiles(root, "*.score", SearchOption.AllDirectories))
        {
            var output = folders.Resource(Path.ChangeExtension(Path.GetRelativePath(root, file), null), ".ogg");
            string[] takes = [output, .. Enumerable.Range(2, TakesOf(file) - 1).Select(take => Path.ChangeExtension(output, null) + $"_{take}.ogg")];
            yield return new ContentJob(takes, [file], "", () =>
            {
                var score = Score.Parse(File.ReadAllText(file));
                foreach (var (take, path) in takes.Index())
                    score.Play(take).Save(path, score.Loops, score.Entries);
            });
        }
    }

    /// <summary>The first is named like its score, the second NAME_2, and so on.</summary>
    static int TakesOf(string file) => File.ReadLines(file).FirstOrDefault(static line => line.StartsWith("takes ", StringComparison.Ordinal)) is { } line
        ? int.Parse(line.AsSpan(6), CultureInfo.InvariantCulture)
        : 1;
}
