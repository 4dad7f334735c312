namespace ContentBuilder.Art;

/// <summary>The game's font comes from the system, unless a file of its own stands in its place.</summary>
class UsualFont : IContentKind
{
    const string Place = "Fonts/Default", Wanted = "LXGWWenKai-Bold.ttf";

    /// <summary>What serves where it is missing: the Chinese fonts of Windows, macOS and Linux, the brush-like ones first.</summary>
    static readonly string[] Others =
    [
        "simkai.ttf", "msyhbd.ttc", "simhei.ttf",
        "Kaiti.ttc", "STHeiti Medium.ttc", "Hiragino Sans GB.ttc", "Songti.ttc",
        "ukai.ttc", "NotoSerifCJK-Bold.ttc", "NotoSansCJK-Bold.ttc", "NotoSansCJK-Regular.ttc", "wqy-microhei.ttc", "wqy-zenhei.ttc",
    ];

    static IEnumerable<string> Folders =>
    [
        Environment.GetFolderPath(Environment.SpecialFolder.Fonts),
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData), "Microsoft", "Windows", "Fonts"),
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData), "fonts"),
        "/Library/Fonts", "/System/Library/Fonts", "/usr/local/share/fonts", "/usr/share/fonts",
    ];

    /// <summary>The file that it is, for whoever writes on pictures; null without one.</summary>
    public static string? FileFor(ContentFolders folders)
    {
        var own = OwnFile(folders);
        return File.Exists(own) ? own : Installed();
    }

    public IEnumerable<ContentJob> Jobs(ContentFolders folders)
    {
        if (File.Exists(OwnFile(folders)))
            yield break;
        var font = Installed();
        var output = folders.Resource(Place, Path.GetExtension(font) ?? ".ttf");
        yield return new ContentJob([output], font is null ? [] : [font], "", () =>
        {
            const string advice = $"install the font LXGW WenKai (fonts-lxgw-wenkai on Debian), or put one of your own at Resources/{Place}.ttf";
            if (font is null)
                throw new FileNotFoundException($"there is no Chinese font: {advice}");
            if (Path.GetFileName(font) != Wanted)
                Console.WriteLine($"{Path.GetFileName(font)} stands in for the game's font. To see the game as it is drawn, {advice}");
            File.Copy(font, output, overwrite: true);
        });
    }

    static string OwnFile(ContentFolders folders) => Path.Combine(folders.Sources, "Resources", Place + ".ttf");

    static string? Installed()
    {
        var installed = Folders.Where(Directory.Exists)
            .SelectMany(static folder => Directory.EnumerateFiles(folder, "*.tt?", new EnumerationOptions { RecurseSubdirectories = true, IgnoreInaccessible = true }))
            .ToLookup(static file => Path.GetFileName(file), StringComparer.OrdinalIgnoreCase);
        return Others.Prepend(Wanted).SelectMany(name => installed[name]).FirstOrDefault();
    }
}
