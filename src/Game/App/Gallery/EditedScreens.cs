using Game.Assets;

namespace Game.App.Gallery;

/// <summary>
/// The packaged files, but for screens as they stand in the sources right now. So whoever edits one sees it without a build.
/// </summary>
sealed class EditedScreens : IResourceSource, IDisposable
{
    const string Screen = ".xml";

    readonly IResourceSource _packaged;
    readonly string _sources;
    readonly FileSystemWatcher _watcher;
    volatile bool _hasChanged;

    EditedScreens(IResourceSource packaged, string sources)
    {
        (_packaged, _sources) = (packaged, sources);
        _watcher = new FileSystemWatcher(sources, "*" + Screen) { IncludeSubdirectories = true };
        _watcher.Changed += (_, _) => _hasChanged = true;
        // Many editors write a new file and give it the old one's name.
        _watcher.Created += (_, _) => _hasChanged = true;
        _watcher.Renamed += (_, _) => _hasChanged = true;
        _watcher.EnableRaisingEvents = true;
    }

    public IEnumerable<string> Files => _packaged.Files;

    /// <summary>Null where the game runs without its sources.</summary>
    public static EditedScreens? Watch()
    {
        var sources = Path.GetFullPath(Path.Combine("content", "Resources"));
        if (!Directory.Exists(sources))
            return null;
        var screens = new EditedScreens(Resources.Source, sources);
        Resources.Source = screens;
        return screens;
    }

    public byte[] Read(string file)
    {
        var edited = Path.Combine(_sources, file);
        return file.EndsWith(Screen, StringComparison.Ordinal) && File.Exists(edited) ? File.ReadAllBytes(edited) : _packaged.Read(file);
    }

    /// <summary>Whether somebody has changed a screen since the last question. Then all are read anew, as they are made of each other.</summary>
    public bool TakeChange()
    {
        if (!_hasChanged)
            return false;
        _hasChanged = false;
        Resources.Forget(Screen);
        ResourcePoolManager.Instance.Clear();
        return true;
    }

    public void Dispose() => _watcher.Dispose();
}
