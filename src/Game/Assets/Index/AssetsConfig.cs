namespace Game.Assets;

/// <summary>What the client has of the release and what it misses; all that load or fetch bundles share it.</summary>
public sealed class AssetsConfig
{
    const string IndexFile = "ResourceVersionData.bytes";
    const string MissingFile = "Set/v.bytes";

    /// <summary>Nothing is saved once the files have been cleared, or the next start would trust an index without bundles.</summary>
    bool _isCleared;

    public static AssetsConfig Current => Lifetime.Get<AssetsConfig>();

    /// <summary>Read when it is first asked for; a new one when there is none.</summary>
    public LocalAssetsVersionData Index
    {
        get => field ??= ReadStored<LocalAssetsVersionData>(IndexFile) ?? new LocalAssetsVersionData();
        set;
    }

    public ResourcesMissingMessage Missing
    {
        get => field ??= ReadStored<ResourcesMissingMessage>(MissingFile) ?? new ResourcesMissingMessage();
        set;
    }

    /// <summary>A stored record; null when there is none. A damaged file is put aside.</summary>
    public static T? ReadStored<T>(string file) where T : class
    {
        var path = Path.Combine(Folders.Persistent, file);
        if (!File.Exists(path) || Utility.GetFileBytes(path) is not { } bytes)
            return null;
        try
        {
            return AssetJson.Unpack<T>(bytes);
        }
        catch (InvalidDataException error)
        {
            Log.Error($"File Read Error : {path}", error);
            File.Move(path, path + ".damaged", overwrite: true);
            return null;
        }
    }

    public void SaveIndex() => Save(IndexFile, Index);

    public void SaveMissing() => Save(MissingFile, Missing);

    /// <summary>Deletes the downloaded bundles and all that is known of them; this run goes on with what it has in memory.</summary>
    public void ClearFiles()
    {
        _isCleared = true;
        foreach (var folder in (ReadOnlySpan<string>)["gameresources", "Set"])
        {
            var path = Path.Combine(Folders.Persistent, folder);
            if (Directory.Exists(path))
                Directory.Delete(path, recursive: true);
        }
        File.Delete(Path.Combine(Folders.Persistent, IndexFile));
        LocalAssetbundleDownLoader.DeleteMarker();
    }

    void Save<T>(string file, T record)
    {
        if (!_isCleared)
            Utility.SaveFile(Path.Combine(Folders.Persistent, file), AssetJson.Pack(record));
    }
}

/// <summary>The stored list of bundles that the release has and the client does not.</summary>
public sealed class ResourcesMissingMessage
{
    /// <summary>All bundles of the release.</summary>
    public int totalGameResNumber { get; set; }

    /// <summary>By ref id.</summary>
    public Dictionary<string, AssetPrefab> missingAssets { get; set => field = value ?? []; } = [];
}
