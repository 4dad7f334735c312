using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// <summary>
/// Assets, texts and scenes in one file. While it is open, other assets find what they refer to in it.
/// </summary>
public sealed class Bundle
{
    static readonly List<Bundle> OpenBundles = [];

    readonly Dictionary<string, object?> _loaded = [];
    readonly List<BundleItem> _items = [];
    readonly BundleTable _table;
    byte[] _content;

    Bundle(byte[] content)
    {
        _table = BundleFormat.Read(content);
        _content = content;
        foreach (var samePath in _table.Items.Where(item => !item.IsScene).GroupBy(item => AssetFile.Split(item.Name).Path))
            _items.Add(AssetLoaders.Leader([.. samePath], static item => AssetFile.Split(item.Name).Extension));
        ScenePaths = [.. _table.Items.Where(item => item.IsScene).Select(item => item.Name)];
        OpenBundles.Add(this);
    }

    /// <summary>What stands before the resource paths in the names of bundled assets.</summary>
    public static string Head { get; set; } = "";

    public IReadOnlyList<string> ScenePaths { get; }

    /// <summary>The object that the packer called the main one.</summary>
    public object? MainAsset => _table.Main is null ? null : Load(_table.Main);

    /// <summary>Whether a file begins like a bundle; the rest may still be damaged.</summary>
    public static bool IsSigned(ReadOnlySpan<byte> file) => file.StartsWith(BundleFormat.Signature);

    /// <exception cref="InvalidDataException">It is no bundle, or a damaged one.</exception>
    public static Bundle Open(byte[] content) => new(content);

    /// <returns>Null, and an error in the log, when there is no sound bundle at that place.</returns>
    public static Bundle? Open(string file)
    {
        try
        {
            return new Bundle(File.ReadAllBytes(file));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or ArgumentException or InvalidDataException)
        {
            Log.Error($"{file} can't be opened as a bundle", error);
            return null;
        }
    }

    /// <param name="name">The path with extension of one of its assets, in any case.</param>
    public object? Load(string name, Type? kind = null)
    {
        if (!TryFind(_items, name, out var item))
            return null;
        if (!_loaded.TryGetValue(item.Name, out var asset))
        {
            // An asset that refers to itself finds nothing there.
            _loaded[item.Name] = null;
            var (path, extension) = AssetFile.Split(item.Name);
            var companion = AssetLoaders.CompanionOf(extension) is { } other && TryFind(_table.Items, path + other, out var beside)
                ? Read(beside)
                : null;
            _loaded[item.Name] = asset = AssetLoaders.Make(new AssetFile(path, extension, Read(item), companion));
        }
        return kind is null || kind.IsInstanceOfType(asset) ? asset : null;
    }

    public List<object> LoadAll(Type? kind = null) =>
        [.. _items.Select(item => Load(item.Name, kind)).OfType<object>()];

    /// <summary>Lets go of the file. What was loaded from it lives as long as somebody holds it.</summary>
    public void Close()
    {
        OpenBundles.Remove(this);
        _items.Clear();
        _loaded.Clear();
        _content = [];
    }

    /// <summary>An asset that another one refers to by its resource path.</summary>
    internal static object? FindInOpen(string? path)
    {
        foreach (var bundle in OpenBundles)
            if (bundle._items.Find(item => IsNamed(item, Head + path)) is { } item)
                return bundle.Load(item.Name);
        return null;
    }

    /// <summary>The file of a scene, by its path or the last part of it, in the bundles that are open.</summary>
    internal static AssetFile? FindScene(string scene)
    {
        foreach (var bundle in OpenBundles)
            if (bundle._table.Items.Find(item => item.IsScene && IsScene(item)) is { } item)
            {
                var (path, extension) = AssetFile.Split(item.Name);
                return new AssetFile(path, extension, bundle.Read(item));
            }
        return null;

        bool IsScene(BundleItem item) =>
            item.Name.Equals(scene, StringComparison.OrdinalIgnoreCase)
            || IsNamed(item with { Name = item.Name[(item.Name.LastIndexOf('/') + 1)..] }, scene);
    }

    static bool IsNamed(BundleItem item, string path) =>
        AssetFile.Split(item.Name).Path.Equals(path, StringComparison.OrdinalIgnoreCase);

    byte[] Read(BundleItem item) => _content.AsSpan((int)item.Offset, item.Length).ToArray();

    static bool TryFind(List<BundleItem> items, string name, [NotNullWhen(true)] out BundleItem? item) =>
        (item = items.Find(item => item.Name.Equals(name, StringComparison.OrdinalIgnoreCase))) is not null;
}
