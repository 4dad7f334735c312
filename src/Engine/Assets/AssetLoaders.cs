/*
 * Turns the bytes of a file into an asset by its extension. The table is built once from the
 * loader classes of this assembly. A bundle picks one file of each path with Leader, finds the
 * file beside it with CompanionOf and passes both to Make.
 */
namespace Engine;

/// <summary>Knows the loader of each kind of file.</summary>
static class AssetLoaders
{
    static readonly Dictionary<string, IAssetLoader> ByExtension = Find();

    public static string? CompanionOf(string extension) => ByExtension.GetValueOrDefault(extension)?.Companion;

    /// <returns>Null, and an error in the log, when the file can't be read.</returns>
    public static object? Make(AssetFile file)
    {
        try
        {
            // An extension without a loader isn't an error; the file becomes a text.
            return ByExtension.TryGetValue(file.Extension, out var loader)
                ? loader.Load(file)
                : new TextAsset(file.Name, file.Bytes);
        }
        catch (InvalidDataException error)
        {
            Log.Error($"{file.Path}{file.Extension} can't be loaded: {error.Message}");
            return null;
        }
        catch (Exception error)
        {
            Log.Error($"{file.Path}{file.Extension} can't be loaded", error);
            return null;
        }
    }

    /// <summary>Of files that share a path, the one that the others belong to.</summary>
    public static T Leader<T>(IReadOnlyList<T> files, Func<T, string> extension)
    {
        // Of Box.png and Box.atlas the atlas leads, since ".png" is the companion of ".atlas". The
        // list must not be empty.
        foreach (var file in files)
            if (!files.Any(other => CompanionOf(extension(other)) == extension(file)))
                return file;
        return files[0];
    }

    static Dictionary<string, IAssetLoader> Find()
    {
        // A new loader needs no registration, only a constructor without parameters, which may be
        // private.
        var loaders = typeof(AssetLoaders).Assembly.GetTypes()
            .Where(type => type is { IsClass: true, IsAbstract: false } && type.IsAssignableTo(typeof(IAssetLoader)))
            .Select(type => (IAssetLoader)Activator.CreateInstance(type, nonPublic: true)!);
        var found = new Dictionary<string, IAssetLoader>();
        // Add throws when two loaders claim one extension. Keys are case-sensitive, and
        // AssetFile.Split gives lower case.
        foreach (var loader in loaders)
            foreach (var extension in loader.Extensions)
                found.Add(extension, loader);
        return found;
    }
}
