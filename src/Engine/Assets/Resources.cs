using System.Diagnostics;
using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// <summary>
/// The packaged assets by path without extension: the exact path first, then regardless of case. An asset is loaded
/// once and shared; copy a template before changing it.
/// </summary>
public static class Resources
{
    static readonly Dictionary<string, ResourceEntry> Exact = new(StringComparer.Ordinal);
    static readonly Dictionary<string, ResourceEntry> AnyCase = new(StringComparer.OrdinalIgnoreCase);
    static readonly HashSet<string> Missing = [];
    static IResourceSource? _source;
    static bool _hasNames;

    /// <summary>
    /// Where the files are: what the content build made, unless it is set. A new source forgets all that was loaded.
    /// </summary>
    [AllowNull]
    public static IResourceSource Source
    {
        get => _source ??= new FolderSource(Path.Combine(Folders.Content, "Resources"));
        set
        {
            _source = value;
            Exact.Clear();
            AnyCase.Clear();
            Missing.Clear();
            _hasNames = false;
        }
    }

    /// <summary>Who plays for hours within a minute has the memory, and not the time to read everything again.</summary>
    public static bool KeepsUnused { get; set; }

    /// <summary>The asset, or null when there is none, which is logged once for each path.</summary>
    public static object? Load(string? path)
    {
        if (Find(path) is { } entry)
            return entry.Asset ?? Load(entry);
        if (Bundle.FindInOpen(path) is { } bundled)
            return bundled;
        if (!string.IsNullOrEmpty(path) && Missing.Add(path))
            Log.Warning($"No resource \"{path}\"");
        return null;
    }

    /// <summary>The asset when it is of the kind, else null.</summary>
    public static T? Load<T>(string? path) where T : class => Load(path) as T;

    public static bool Exists(string? path) => Find(path) is not null;

    /// <summary>Forgets an asset; the next load of its path reads the file again.</summary>
    public static void Unload(object asset)
    {
        foreach (var entry in Exact.Values)
            if (entry.Holds(asset))
                entry.Asset = null;
    }

    /// <summary>Forgets all assets that are made of such files.</summary>
    public static void Forget(string extension)
    {
        foreach (var entry in Exact.Values)
            if (entry.Files.Exists(file => file.Extension == extension))
                (entry.Asset, entry.IsBroken) = (null, false);
    }

    /// <summary>Lets go of every asset that nothing else refers to. Those in use stay what they are.</summary>
    public static void UnloadUnused()
    {
        if (KeepsUnused)
            return;
        foreach (var entry in Exact.Values)
            entry.LetGo();
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
    }

    static ResourceEntry? Find(string? path)
    {
        if (string.IsNullOrEmpty(path))
            return null;
        if (!_hasNames)
            ReadNames();
        return Exact.GetValueOrDefault(path) ?? AnyCase.GetValueOrDefault(path);
    }

    static void ReadNames()
    {
        _hasNames = true;
        foreach (var file in Source.Files.Order(StringComparer.Ordinal))
        {
            var (path, extension) = AssetFile.Split(file);
            if (!Exact.TryGetValue(path, out var entry))
            {
                Exact.Add(path, entry = new ResourceEntry(path));
                AnyCase.TryAdd(path, entry);
            }
            entry.Files.Add((file, extension));
        }
    }

    static object? Load(ResourceEntry entry)
    {
        // A broken file is read and logged once, and one that refers to itself finds nothing there.
        if (entry.IsBroken)
            return null;
        entry.IsBroken = true;
        var began = Stopwatch.GetTimestamp();
        try
        {
            var (file, extension) = AssetLoaders.Leader(entry.Files, static file => file.Extension);
            var companion = AssetLoaders.CompanionOf(extension);
            var companionFile = entry.Files.Find(other => other.Extension == companion).File;
            entry.Asset = AssetLoaders.Make(new AssetFile(
                entry.Path, extension, Source.Read(file), companionFile is null ? null : Source.Read(companionFile)));
        }
        catch (IOException error)
        {
            Log.Error($"{entry.Path} can't be read", error);
        }
        var time = Stopwatch.GetElapsedTime(began);
        if (time.TotalMilliseconds > 16)
            Log.Info($"Loading {entry.Path} held the game for {time.TotalMilliseconds:0} ms");
        entry.IsBroken = entry.Asset is null;
        return entry.Asset;
    }
}
