using ContentBuilder.Build;

namespace ContentBuilder.Fonts;

/// <summary>The game's font comes from the system's package, unless a file of its own stands in its place.</summary>
class UsualFont : IContentKind
{
    const string Path = "Fonts/Default", Extension = ".ttf";
    const string Folder = "/usr/share/fonts", FileName = "LXGWWenKai-Bold.ttf";

    public IEnumerable<ContentJob> Jobs(ContentFolders folders)
    {
        if (File.Exists(System.IO.Path.Combine(folders.Sources, "Resources", Path + Extension)))
            yield break;
        var font = Directory.EnumerateFiles(Folder, FileName, SearchOption.AllDirectories).FirstOrDefault()
            ?? throw new FileNotFoundException($"{FileName} is missing: install fonts-lxgw-wenkai, or put a font of your own at Resources/{Path}{Extension}");
        yield return ContentJob.Copy(font, folders.Resource(Path, Extension));
    }
}
