using Game.Net;

namespace Game.Assets;

/// <summary>
/// Fetches bundles that the client misses, always by whole packages: those of an area that the player asks for, one that a
/// load waits for, and now and then one that the game has looked for in vain.
/// </summary>
/// <param name="packageRoot">Where the merged packages are.</param>
sealed class FreeAssetbundleDownLoader(AssetsConfig assets, string packageRoot)
{
    /// <summary>Seconds between two packages in the background.</summary>
    const double Period = 10;

    readonly PackageQueue _batch = new(assets, AtOnce);
    readonly PackageQueue _onDemand = new(assets, AtOnce);
    readonly PackageQueue _background = new(assets, 1);

    /// <summary>What the game has looked for in vain, by ref id.</summary>
    readonly List<string> _wanted = [];

    Action? _finishBatch;

    /// <summary>By the memory of the machine.</summary>
    static int AtOnce => (RoriravizuVaz.getTotalMemory() / 1024) switch
    {
        >= 3072 => 4,
        >= 1536 => 3,
        _ => 2,
    };

    Dictionary<string, AssetPrefab> Missing => assets.Missing.missingAssets;

    public bool IsDownLoading => _finishBatch is not null || !_onDemand.IsIdle || !_background.IsIdle;

    public void StartBackground(Component host) => host.CallLater(FetchWanted, Period, Period);

    /// <summary>Notes an asset that the game has looked for, so that it comes in the background.</summary>
    public void CollectMissingAssets(string name)
    {
        if (RefIdOf(name) is { } refId && !_wanted.Contains(refId))
            _wanted.Add(refId);
    }

    /// <summary>
    /// Downloads assets and all that is missing from their packages. It ends with <paramref name="finish"/>, also after an
    /// error or a stop, save when none of the assets can be fetched at all.
    /// </summary>
    /// <param name="progress">In percent.</param>
    /// <returns>False in that case.</returns>
    public bool DownLoadAssets(IEnumerable<string> refIds, Action finish, Action<int>? progress, Action<AssetError> error)
    {
        var missing = refIds.Where(Missing.ContainsKey).ToList();
        var packages = PackagesOf(missing).OrderByDescending(package => package.Size)
            .ThenBy(package => package.Address, StringComparer.Ordinal).ToList();
        if (missing.Count > 0 && packages.Count == 0)
        {
            error(new AssetError(ErrorType.AssetsDownLoadError, "场景资源无法组成下载队列，RefId=" + string.Join(',', missing)));
            return false;
        }
        StopDownLoad();
        var (total, done, isTold) = (packages.Sum(package => package.Assets.Count), 0, false);
        var batch = _finishBatch = () =>
        {
            assets.SaveIndex();
            finish();
        };
        progress?.Invoke(total == 0 ? 100 : 0);
        if (total == 0)
            StopDownLoad();
        foreach (var package in packages)
            _batch.Add(package, packageRoot, result =>
            {
                // A stopped batch has had its end; what still arrives is welcome all the same.
                if (_finishBatch != batch)
                    return;
                if (result.Error is { } failure && !isTold)
                {
                    isTold = true;
                    error(failure);
                }
                done += package.Assets.Count;
                progress?.Invoke(done * 100 / total);
                if (done == total)
                    StopDownLoad();
            });
        return true;
    }

    /// <summary>Ends the batch with what has come.</summary>
    public void StopDownLoad()
    {
        var finish = _finishBatch;
        _finishBatch = null;
        _batch.Clear();
        finish?.Invoke();
    }

    /// <summary>Fetches the package of one asset now.</summary>
    /// <param name="callback">Told whether the client has the asset; at once when there is nothing to fetch.</param>
    public void DownloadAssetOnDemand(string name, Action<bool> callback)
    {
        if (RefIdOf(name) is not { } refId || PackagesOf([refId]) is not [var package])
        {
            callback(BundleFiles.IsHeld(name));
            return;
        }
        _onDemand.Add(package, packageRoot, _ =>
        {
            if (_onDemand.IsIdle)
                assets.SaveIndex();
            callback(!Missing.ContainsKey(refId));
        });
    }

    /// <summary>One package at a time, while nobody waits for others.</summary>
    void FetchWanted()
    {
        if (IsDownLoading || MapAreasDataController.Instance.isChecking)
            return;
        while (_wanted is [var refId, ..])
        {
            _wanted.RemoveAt(0);
            if (PackagesOf([refId]) is [var package])
            {
                _background.Add(package, packageRoot, _ => assets.SaveIndex());
                return;
            }
        }
    }

    /// <summary>Null for an asset that the client has, or that the release does not.</summary>
    string? RefIdOf(string name) =>
        AssetPathReferenceManager.Instance.GetAssetPathRefId(BundlePath.KeyOf(name)) is { } refId && Missing.ContainsKey(refId) ? refId : null;

    /// <summary>The packages of some missing assets, with everything that is missing from them.</summary>
    List<MergePackage> PackagesOf(List<string> refIds)
    {
        var packages = refIds.Select(refId => Missing.GetValueOrDefault(refId)).OfType<AssetPrefab>()
            .Where(asset => asset.package.Length > 0).Select(static asset => (asset.package, asset.packageNum)).ToHashSet();
        return MergePackage.Group(
            from entry in Missing
            where packages.Contains((entry.Value.package, entry.Value.packageNum))
            let path = AssetPathReferenceManager.Instance.GetAssetPath(entry.Key)
            where path is not null
            select new AssetPackage(entry.Key, path, entry.Value),
            static asset => new NumberedPackage(asset.Asset));
    }
}
