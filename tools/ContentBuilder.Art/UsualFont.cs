namespace ContentBuilder.Art;

/// <summary>The game's font comes from the system, unless a file of its own stands in its place.</summary>
class UsualFont : IContentKind
{
    /// <summary>Its heaviest weight is the wanted one: bold in old editions, medium in new ones.</summary>
    public const string Family = "LXGW WenKai";

    const string Place = "Fonts/Default", Advice = $"install the font {Family} (fonts-lxgw-wenkai on Debian), or put one of your own at Resources/{Place}.ttf";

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

    /// <summary>The one that was packaged, for a release.</summary>
    /// <exception cref="InvalidDataException">It belongs to somebody who does not let others pass it on, as those of Windows and macOS.</exception>
    public static FontFile ForRelease(ContentFolders folders)
    {
        var font = Directory.EnumerateFiles(Path.GetDirectoryName(folders.Resource(Place, ""))!, Path.GetFileName(Place) + ".*").Select(FontFile.Read).Single();
        return font is not null && (font.Family == Family || File.Exists(OwnFile(folders)))
            ? font
            : throw new InvalidDataException($"This machine's font may not be passed on with a release: {Advice}");
    }

    public IEnumerable<ContentJob> Jobs(ContentFolders folders)
    {
        if (File.Exists(OwnFile(folders)))
            yield break;
        var font = Installed();
        var output = folders.Resource(Place, Path.GetExtension(font) ?? ".ttf");
        yield return new ContentJob([output], font is null ? [] : [font], "", () =>
        {
            if (font is null)
                throw new FileNotFoundException($"there is no Chinese font: {Advice}");
            if (FontFile.Read(font)?.Family != Family)
                Console.WriteLine($"{Path.GetFileName(font)} stands in for the game's font. To see the game as it is drawn, {Advice}");
            File.Copy(font, output, overwrite: true);
        });
    }

    static string OwnFile(ContentFolders folders) => Path.Combine(folders.Sources, "Resources", Place + ".ttf");

    static string? Installed()
    {
        var installed = Folders.Where(Directory.Exists)
            .SelectMany(static folder => Directory.EnumerateFiles(folder, "*.tt?", new EnumerationOptions { RecurseSubdirectories = true, IgnoreInaccessible = true })).ToList();
        return installed.Select(FontFile.Read).Where(static font => font?.Family == Family).MaxBy(static font => font!.Weight)?.Path
            ?? Others.SelectMany(name => installed.Where(file => Path.GetFileName(file).Equals(name, StringComparison.OrdinalIgnoreCase))).FirstOrDefault();
    }
}
