using System.Globalization;

namespace Game.Assets;

/// <summary>The folders and asset names of a release by their numbers.</summary>
public sealed class AssetPathReferenceList
{
    /// <summary>Folder paths end with "/".</summary>
    public Dictionary<string, int> folderRefDict { get; set => field = value ?? []; } = [];

    public Dictionary<string, int> assetRefDict { get; set => field = value ?? []; } = [];
}

/// <summary>
/// Turns ref ids into asset paths and back. The indexes name an asset by the numbers of its folder and its name, as "12:7".
/// </summary>
public sealed class AssetPathReferenceManager
{
    const string TableFile = "Set/ref.bytes";

    readonly Dictionary<string, string?> _known = [];
    Dictionary<int, string> _folders = [];
    Dictionary<int, string> _names = [];
    Dictionary<string, int> _folderIds = [];
    Dictionary<string, int> _nameIds = [];
    bool _isInit;

    public static AssetPathReferenceManager Instance => Lifetime.Get<AssetPathReferenceManager>();

    /// <summary>Takes the table that came with an index, and keeps it for the next start.</summary>
    /// <exception cref="InvalidDataException">The block holds no sound table.</exception>
    public void Setup(byte[] block)
    {
        Setup(AssetJson.Unpack<AssetPathReferenceList>(block));
        Utility.SaveFileIfChanged(Path.Combine(Folders.Persistent, TableFile), block);
    }

    public void Setup(AssetPathReferenceList list)
    {
        ((_folders, _folderIds), (_names, _nameIds)) = (Read(list.folderRefDict), Read(list.assetRefDict));
        _known.Clear();
        _isInit = true;
    }

    /// <summary>Takes the table of the last run, unless there is one already.</summary>
    public void InitAssetPathRefData()
    {
        if (!_isInit && AssetsConfig.ReadStored<AssetPathReferenceList>(TableFile) is { } list)
            Setup(list);
    }

    /// <summary>Null for a ref id that the release does not have.</summary>
    public string? GetAssetPath(string refId)
    {
        if (_known.TryGetValue(refId, out var path))
            return path;
        var colon = refId.IndexOf(':');
        if (colon < 0 || !TryRead(refId.AsSpan(0, colon), out var folder) || !TryRead(refId.AsSpan(colon + 1), out var name))
            Log.Warning($"\"{refId}\" is no asset's id");
        else if (_folders.TryGetValue(folder, out var folderPath) && _names.TryGetValue(name, out var assetName))
            path = folderPath + assetName;
        else
            Log.Warning($"Nobody knows the path of asset {refId}");
        return _known[refId] = path;
    }

    /// <summary>Null for an asset that the release does not have.</summary>
    public string? GetAssetPathRefId(string assetPath)
    {
        var path = assetPath.Replace('\\', '/');
        var end = path.LastIndexOf('/') + 1;
        return _folderIds.TryGetValue(path[..end], out var folder) && _nameIds.TryGetValue(path[end..], out var name)
            ? string.Create(CultureInfo.InvariantCulture, $"{folder}:{name}")
            : null;
    }

    /// <summary>The folder of a number; "" when there is none.</summary>
    public string GetFolderPathFormRefId(string folderId) =>
        TryRead(folderId, out var folder) ? _folders.GetValueOrDefault(folder, "") : "";

    /// <summary>The asset name of a number; "" when there is none. Nothing in this client asks for it alone.</summary>
    public string GetAssetNameFormRefId(string assetNameid) =>
        TryRead(assetNameid, out var name) ? _names.GetValueOrDefault(name, "") : "";

    static bool TryRead(ReadOnlySpan<char> text, out int number) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out number);

    /// <summary>Of two names that differ in their case only, the first one is found again by its name.</summary>
    static (Dictionary<int, string> ByNumber, Dictionary<string, int> ByName) Read(Dictionary<string, int> table)
    {
        var byNumber = new Dictionary<int, string>(table.Count);
        var byName = new Dictionary<string, int>(table.Count, StringComparer.OrdinalIgnoreCase);
        foreach (var (name, number) in table)
        {
            var path = name.Replace('\\', '/');
            if (!byNumber.TryAdd(number, path))
                throw new InvalidDataException($"The asset names have two for number {number}");
            byName.TryAdd(path, number);
        }
        return (byNumber, byName);
    }
}
