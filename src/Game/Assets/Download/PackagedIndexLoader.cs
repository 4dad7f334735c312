using System.Text.Json.Nodes;
using Game.Net;

namespace Game.Assets;

/// <summary>
/// Takes the index that is packaged with the program. A full package has every bundle beside it; an experience package
/// has some, which are copied before the game begins, and misses the rest.
/// </summary>
sealed class PackagedIndexLoader(AssetsConfig assets) : AssetsLoader(assets)
{
    /// <summary>Copied between two reports of progress.</summary>
    const int AtOnce = 10;

    readonly List<AssetPackage> _copies = [];

    public override void CheckVersion(Action finish, Action<AssetError> error)
    {
        try
        {
            if (!(GameSetting.IsLoadLocalBundleAssets && TakeStartupIndex()))
                TakeResourceIndex();
        }
        catch (Exception failure) when (failure is InvalidDataException or IOException)
        {
            Log.Error("The packaged index", failure);
            error(new AssetError(ErrorType.AssetsVerDataLoadError, "Load AssetBudle Version Data Error : " + failure.Message));
            return;
        }
        LocalAssetbundleDownLoader.Prepare(Assets.Index);
        finish();
    }

    protected override void Run(Action<bool> finish, Action<int>? progress, Action<AssetError> error)
    {
        var loop = GameLoop.Current;
        var groups = new Queue<AssetPackage[]>(_copies.Chunk(AtOnce));
        var (isComplete, copied) = (true, 0u);
        CopyNext();

        void CopyNext()
        {
            if (groups.TryDequeue(out var group))
            {
                Task.Run(() =>
                {
                    var result = PackageInstaller.Install(new PackagedFiles(group), []);
                    loop.Post(() => Take(result));
                });
                return;
            }
            if (isComplete)
                GameSetting.SetUpdateLocalPackageFlag();
            finish(isComplete);
        }

        void Take(PackageResult result)
        {
            foreach (var asset in result.Installed)
            {
                Assets.Index.localAssetDic[asset.Path] = asset.Asset.ToLocal();
                copied += asset.Asset.size;
            }
            if (result.Error is { } failure && isComplete)
            {
                isComplete = false;
                error(failure);
            }
            progress?.Invoke((int)copied);
            CopyNext();
        }
    }

    /// <summary>A full package may bring the finished local index, which spares the comparison.</summary>
    bool TakeStartupIndex()
    {
        try
        {
            if (ReadPackaged("LocalPackageStartupData.bytes") is not { } data)
                return false;
            if (data is { Index: [] } or { Paths: [] } or { Areas: [] })
                throw new InvalidDataException("启动索引三段数据不完整");
            var tables = AssetJson.Unpack<JsonObject>(data.Index);
            // A stored index may lack some, but this one would hide all scenes.
            if (tables["localAssetDic"] is not JsonObject || tables["scenes"] is not JsonObject || tables["commonObjs"] is not JsonArray)
                throw new InvalidDataException("启动索引本地资源表不完整");
            var index = AssetJson.Read<LocalAssetsVersionData>(tables);
            if (index.version <= 0 || index.localAssetDic.Count == 0)
                throw new InvalidDataException("启动索引版本或资源数量无效");
            if (IsOutdated(index.version))
                return true;
            TakeTables(data);
            Assets.Missing = new ResourcesMissingMessage { totalGameResNumber = index.localAssetDic.Count };
            Register(index.localAssetDic);
            Assets.Index.scenes = index.scenes;
            Assets.Index.commonObjs = index.commonObjs;
            Save(index.version);
            return true;
        }
        catch (Exception error) when (error is InvalidDataException or ArgumentException)
        {
            Log.Warning("完整包轻量启动索引校验失败，回退 ResourceData: " + error.Message);
            return false;
        }
    }

    void TakeResourceIndex()
    {
        if (ReadPackaged("ResourceData.bytes") is not { } data)
            throw new FileNotFoundException("Version Data is null ");
        var release = AssetJson.Unpack<ResourcesVersionData>(data.Index);
        if (IsOutdated(release.version))
            return;
        TakeTables(data);
        var missing = Assets.Missing = new ResourcesMissingMessage();
        var packaged = new Dictionary<string, LocalAssetPrefab>(StringComparer.OrdinalIgnoreCase);
        foreach (var (refId, asset) in release.All)
        {
            missing.totalGameResNumber++;
            if (AssetPathReferenceManager.Instance.GetAssetPath(refId) is not { } path)
                continue;
            if (GameSetting.IsLoadLocalBundleAssets)
                packaged[path] = asset.ToLocal();
            else if (asset.isEp == 0)
                missing.missingAssets.TryAdd(refId, asset);
            else if (!Assets.Index.localAssetDic.TryGetValue(path, out var held) || held.version < asset.version)
                _copies.Add(new AssetPackage(refId, path, asset));
        }
        if (GameSetting.IsLoadLocalBundleAssets)
            Register(packaged);
        PackageCount = _copies.Count;
        TotalSize = (uint)_copies.Sum(asset => asset.Asset.size);
        Assets.Index.Merge(release);
        Save(release.version);
    }

    /// <summary>The index is complete at once when there is nothing to copy before the game begins.</summary>
    void Save(long version)
    {
        Release = version;
        Assets.SaveMissing();
        if (_copies.Count == 0)
            FinishIndex(isComplete: true);
    }

    /// <summary>Updates have brought the client further than the package.</summary>
    bool IsOutdated(long version)
    {
        if (version >= Assets.Index.version)
            return false;
        GameDebuger.Log("====**** Local Assetbundle Version Data is Out of Data ");
        return true;
    }

    /// <summary>Notes the bundles of this package in place of an older one's. What updates have brought since stays.</summary>
    void Register(Dictionary<string, LocalAssetPrefab> packaged)
    {
        var index = Assets.Index.localAssetDic;
        foreach (var (path, held) in index)
            if (held.isLocalPack && !packaged.ContainsKey(path))
            {
                BundleFiles.Delete(path);
                index.Remove(path);
            }
        foreach (var (path, asset) in packaged)
        {
            if (index.TryGetValue(path, out var held) && held.version >= asset.version)
                continue;
            // An older copy in the download folder would be read instead of the packaged bundle.
            BundleFiles.Delete(path);
            index[path] = asset with { isLocalPack = true };
        }
    }

    static ResourceData? ReadPackaged(string name) =>
        Folders.FindPackaged(name) is { } file && Utility.GetFileBytes(file) is { } bytes ? ResourceData.Read(bytes) : null;
}
