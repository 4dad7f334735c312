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
            var score = Score.Read(file);
            var output = folders.Resource(Path.ChangeExtension(Path.GetRelativePath(root, file), null), ".ogg");
            // The first is named like its score, the second NAME_2, and so on.
            string[] takes = [output, .. Enumerable.Range(2, score.Takes - 1).Select(take => Path.ChangeExtension(output, null) + $"_{take}.ogg")];
            yield return new ContentJob(takes, [file], "", () =>
            {
                foreach (var (take, path) in takes.Index())
                    score.Play(take).Save(path, score.Loops, score.Entries);
            });
        }
    }
}
