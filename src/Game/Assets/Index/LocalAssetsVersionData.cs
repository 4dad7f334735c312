namespace Game.Assets;

/// <summary>The stored index of the bundles that the client has, by asset path in any case.</summary>
public sealed class LocalAssetsVersionData
{
    /// <summary>The release that the bundles were last brought up to.</summary>
    public long version { get; set; }

    public Dictionary<string, LocalAssetPrefab> localAssetDic { get; set => field = InAnyCase(value); } = InAnyCase<LocalAssetPrefab>(null);

    /// <summary>The asset path of each scene.</summary>
    public Dictionary<string, string> scenes { get; set => field = InAnyCase(value); } = InAnyCase<string>(null);

    /// <summary>Bundles that stay open while the game runs.</summary>
    public List<string> commonObjs { get; set => field = value ?? []; } = [];

    /// <summary>True until the first update is complete, whatever its name says.</summary>
    public bool firstDownLoadFinish { get; set; } = true;

    /// <summary>Takes over the scenes and common bundles of a release. Of two paths that it has for a scene the first counts.</summary>
    public void Merge(ResourcesVersionData release)
    {
        foreach (var refId in release.commonObjs.Keys)
            if (AssetPathReferenceManager.Instance.GetAssetPath(refId) is { } path && !commonObjs.Contains(path))
                commonObjs.Add(path);
        var paths = InAnyCase<string>(null);
        foreach (var refId in release.scenes.Keys)
            if (AssetPathReferenceManager.Instance.GetAssetPath(refId) is { } path)
                paths.TryAdd(path[(path.LastIndexOf('/') + 1)..], path);
        foreach (var (name, path) in paths)
            scenes[name] = path;
    }

    static Dictionary<string, T> InAnyCase<T>(Dictionary<string, T>? table) =>
        new(table ?? [], StringComparer.OrdinalIgnoreCase);
}

/// <param name="needDecompress">See <see cref="AssetPrefab.needDecompress"/>.</param>
/// <param name="isLocalPack">It lies beside the program, not in the download folder.</param>
public sealed record LocalAssetPrefab(long version, bool needDecompress, bool isLocalPack);
