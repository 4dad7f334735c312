using ContentBuilder.Battles;

namespace ContentBuilder;

/// <summary>
/// Everything under Resources is packaged as it stands: screens, texts, and what an artist hands in. Only notes for people
/// stay behind, and the list of sounds, which <see cref="SoundConfigKind"/> completes.
/// </summary>
class PlainFiles : IContentKind
{
    public IEnumerable<ContentJob> Jobs(ContentFolders folders)
    {
        var root = Path.Combine(folders.Sources, "Resources");
        if (!Directory.Exists(root))
            return [];
        return Directory.EnumerateFiles(root, "*", SearchOption.AllDirectories).Where(static file => Path.GetExtension(file) != ".md" && Path.GetFileName(file) != SoundConfigKind.FileName).Select(file =>
            ContentJob.Copy(file, Path.Combine(folders.Output, "Resources", Path.GetRelativePath(root, file))));
    }
}
