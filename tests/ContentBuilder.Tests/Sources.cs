using ContentBuilder.Land;

namespace ContentBuilder.Tests;

/// <summary>The game's own content, as people write it.</summary>
static class Sources
{
    public static string Folder { get; } = Find();

    static readonly Dictionary<int, int> Lands = MapInfo.Guests(MapInfo.Tables(Folder)).ToDictionary(static guest => guest.Scene, static guest => guest.Land);

    /// <summary>The land of a scene, which others may share.</summary>
    public static MapFile MapOf(int scene) => MapFile.Read(Path.Combine(Folder, "maps", $"{Lands.GetValueOrDefault(scene, scene)}.json"));

    static string Find()
    {
        var folder = AppContext.BaseDirectory;
        while (!Directory.Exists(Path.Combine(folder, "content", "maps")))
            folder = Path.GetDirectoryName(folder)!;
        return Path.Combine(folder, "content");
    }
}
