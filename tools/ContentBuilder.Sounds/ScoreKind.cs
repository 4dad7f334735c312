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
            yield return new ContentJob([output], [file], "", () =>
            {
                var score = Score.Parse(File.ReadAllText(file));
                score.Play().Save(output, score.Loops);
            });
        }
    }
}
