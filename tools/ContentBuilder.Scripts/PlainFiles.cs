namespace ContentBuilder;

/// <summary>
/// Everything under Resources is packaged as it stands: screens, texts, and what an artist hands in. Only notes for people
/// stay behind.
/// </summary>
class PlainFiles : IContentKind
{
    public IEnumerable<ContentJob> Jobs(ContentFolders folders)
    {
        var root = Path.Combine(folders.Sources, "Resources");
        if (!Directory.Exists(root))
            return [];
        return Directory.EnumerateFiles(root, "*", SearchOption.AllDirectories).Where(file => Path.GetExtension(file) != ".md").Select(file =>
            ContentJob.Copy(file, Path.Combine(folders.Output, "Resources", Path.GetRelativePath(root, file))));
    }
}
