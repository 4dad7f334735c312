using System.Globalization;
using System.Text;
using Game.Net;

namespace Game.Assets;

/// <summary>
/// Compares the client's bundles with the release on the server at the start. What the client has in an older version is
/// downloaded at once, what it does not have waits until it is needed. A build with remote assets downloads nothing here.
/// </summary>
/// <param name="versionRoot">Where the index and the experience packages are.</param>
/// <param name="packageRoot">Where the merged packages are.</param>
sealed class AssetbundleDownLoader(AssetsConfig assets, string versionRoot, string packageRoot) : AssetsLoader(assets)
{
    const int AtOnce = 2;

    readonly List<MergePackage> _packages = [];
    Action? _finish;
    Action<AssetError>? _error;

    public override void CheckVersion(Action finish, Action<AssetError> error)
    {
        (_finish, _error) = (finish, error);
        if (GameSetting.IsLoadLocalBundleAssets && GameSetting.IsDirectResourceDataCheck)
            HttpController.Instance.DownLoad(versionRoot + "ResourceDataVersion.txt", CompareVersion, null, failure =>
            {
                Log.Warning("远端ResourceData轻量版本读取失败，回退完整ResourceData: " + failure.Message);
                FetchIndex();
            }, ConnectionType.Short_Connect);
        else
            FetchIndex();
    }

    protected override void Run(Action<bool> finish, Action<int>? progress, Action<AssetError> error)
    {
        var queue = new PackageQueue(Assets, AtOnce);
        var (left, isComplete, isTold) = (_packages.Count, true, false);
        var received = new float[_packages.Count];
        for (var i = 0; i < _packages.Count; i++)
        {
            var (package, place) = (_packages[i], i);
            queue.Add(package, package is ExperiencePack ? versionRoot : packageRoot, result =>
            {
                isComplete &= result.Error is null;
                // A damaged package is no reason to trouble the player: the next start fetches it again.
                if (!isTold && result.Error is { Type: not ErrorType.AssetsDecompressError } failure)
                {
                    isTold = true;
                    error(failure);
                }
                if (--left == 0)
                    finish(isComplete);
            }, share =>
            {
                received[place] = share * package.Size;
                progress?.Invoke((int)received.Sum());
            });
        }
    }

    /// <summary>The small version file may spare the download of the whole index.</summary>
    void CompareVersion(byte[] file)
    {
        var text = Encoding.UTF8.GetString(file).Trim('\uFEFF', ' ', '\r', '\n', '\t');
        if (!long.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var remote))
            Log.Warning("远端ResourceData轻量版本无效，回退完整ResourceData: " + text);
        else if (Assets.Index.version >= remote)
        {
            KeepLocal(remote);
            return;
        }
        FetchIndex();
    }

    void FetchIndex()
    {
        var address = versionRoot + "ResourceData.bytes";
        // The mark keeps caches on the way from answering with an older index.
        if (!GameSetting.IsUpdateLocalPackage && !GameSetting.IsLoadLocalBundleAssets)
            address += "?ver=" + TimeProvider.System.GetLocalNow().Ticks;
        GameDebuger.Log("Asset Version Path " + address);
        HttpController.Instance.DownLoad(address, TakeIndex, null,
            failure => Fail("Load AssetBudle Version Data Error : " + failure.Message), ConnectionType.Short_Connect, isPackage: true);
    }

    void TakeIndex(byte[] file)
    {
        try
        {
            if (ResourceData.Read(file) is not { } data)
            {
                Fail("Load Remote AssetBudle Version Data Error");
                return;
            }
            var release = AssetJson.Unpack<ResourcesVersionData>(data.Index);
            var local = Assets.Index.version;
            if (release.version < local || GameSetting.IsLoadLocalBundleAssets && release.version == local)
            {
                KeepLocal(release.version);
                return;
            }
            TakeTables(data);
            Compare(release);
        }
        catch (InvalidDataException error)
        {
            Log.Error("ResourceData.bytes", error);
            Fail("Load Remote AssetBudle Version Data Error");
            return;
        }
        _finish?.Invoke();
    }

    void KeepLocal(long remote)
    {
        GameDebuger.Log($"远端ResourceData版本不高于本地，保留本地引用表和区域表: local={Assets.Index.version}, remote={remote}");
        _finish?.Invoke();
    }

    void Compare(ResourcesVersionData release)
    {
        Release = release.version;
        // A full package of this release has been here before, and all its bundles were copied.
        var isCopied = !GameSetting.IsLoadLocalBundleAssets && LocalAssetbundleDownLoader.IsCopied(release.version);
        GameDebuger.Log($"程序包复用完整包搬运完成标记: trusted={isCopied}, remote={release.version}, local={Assets.Index.version}");
        var missing = Assets.Missing = new ResourcesMissingMessage();
        var updates = new List<AssetPackage>();
        foreach (var (refId, asset) in release.All)
        {
            missing.totalGameResNumber++;
            if (AssetPathReferenceManager.Instance.GetAssetPath(refId) is not { } path)
                continue;
            var isHeld = Assets.Index.localAssetDic.TryGetValue(path, out var held);
            if (isHeld && !IsUsable(path, held!, isCopied))
                isHeld = !Assets.Index.localAssetDic.Remove(path);
            if (isHeld && held!.version >= asset.version)
                continue;
            if (!GameSetting.IsRemoteAssets && (isHeld || asset.isEp == 1))
            {
                updates.Add(new AssetPackage(refId, path, asset));
                continue;
            }
            // An old bundle that stayed in the index would pass for the new one.
            Assets.Index.localAssetDic.Remove(path);
            missing.missingAssets.TryAdd(refId, asset);
        }
        // The zip files of whole folders come last.
        _packages.AddRange(MergePackage.Group(updates, PackageOf).OrderBy(static package => package is ExperiencePack));
        PackageCount = _packages.Count;
        TotalSize = (uint)_packages.Sum(package => package.Size);
        Assets.SaveMissing();
        Assets.Index.Merge(release);
        if (_packages.Count == 0)
            FinishIndex(isComplete: true);
        GameDebuger.Log($"程序包资源索引已就绪，缺失资源交由场景区域下载：{missing.missingAssets.Count}");
    }

    MergePackage PackageOf(AssetPackage asset)
    {
        if (asset.Asset.isEp != 1)
            return new NumberedPackage(asset.Asset);
        var folder = asset.RefId.Split(':')[0];
        return new ExperiencePack(folder, AssetPathReferenceManager.Instance.GetFolderPathFormRefId(folder), Assets.Index.version);
    }

    static bool IsUsable(string path, LocalAssetPrefab held, bool isCopied) =>
        GameSetting.IsLoadLocalBundleAssets && held.isLocalPack || BundleFiles.IsDownloaded(path, isCopied);

    void Fail(string why) => _error?.Invoke(new AssetError(ErrorType.AssetsVerDataLoadError, why));
}
