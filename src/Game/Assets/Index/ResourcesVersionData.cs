namespace Game.Assets;

/// <summary>The index of a release: every bundle by its ref id.</summary>
public sealed class ResourcesVersionData
{
    public long version { get; set; }

    public Dictionary<string, AssetPrefab> assetPrefabs { get; set => field = value ?? []; } = [];

    public Dictionary<string, AssetPrefab> scenes { get; set => field = value ?? []; } = [];

    public Dictionary<string, AssetPrefab> commonObjs { get; set => field = value ?? []; } = [];

    internal IEnumerable<KeyValuePair<string, AssetPrefab>> All => assetPrefabs.Concat(commonObjs).Concat(scenes);
}

/// <summary>A bundle of a release and where to fetch it.</summary>
public sealed record AssetPrefab
{
    public long version { get; init; }

    /// <summary>The folder of merged packages that has the bundle.</summary>
    public string package { get; init => field = value ?? ""; } = "";

    /// <summary>The number of the package in that folder.</summary>
    public int packageNum { get; init; }

    /// <summary>The number of the bundle's entry in the package.</summary>
    public int packagePos { get; init; }

    /// <summary>The entry is to be kept as it is; without it, it may be packed once more.</summary>
    public bool needDecompress { get; init; }

    public bool isLocalPack { get; init; }

    /// <summary>1 when it comes with an experience package.</summary>
    public byte isEp { get; init; }

    /// <summary>For totals and progress.</summary>
    public uint size { get; init; }

    /// <summary>The name of its merged package on the server.</summary>
    internal string PackageKey => $"{package}/{packageNum}";

    internal LocalAssetPrefab ToLocal() => new(version, needDecompress, isLocalPack);
}
