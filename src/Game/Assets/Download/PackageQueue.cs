using Game.Net;

namespace Game.Assets;

/// <summary>Fetches packages, a few at a time, and installs their bundles beside the game.</summary>
/// <param name="limit">How many are under way at once.</param>
sealed class PackageQueue(AssetsConfig assets, int limit)
{
    readonly Queue<Order> _waiting = new();
    readonly List<Order> _running = [];

    public bool IsIdle => _waiting.Count == 0 && _running.Count == 0;

    /// <summary>A package that is ordered already is fetched once for all who want it.</summary>
    /// <param name="root">What stands before the package's address, with a "/" at its end.</param>
    /// <param name="done">Called once, unless the package is dropped before its turn.</param>
    public void Add(MergePackage package, string root, Action<PackageResult> done, Action<float>? progress = null)
    {
        var address = root + package.Address;
        if (_waiting.Concat(_running).FirstOrDefault(order => order.Address == address) is { } same)
        {
            same.Done += done;
            return;
        }
        _waiting.Enqueue(new Order(address, package, progress) { Done = done });
        StartNext();
    }

    /// <summary>Drops those whose turn has not come; the others are still installed.</summary>
    public void Clear() => _waiting.Clear();

    void StartNext()
    {
        while (_running.Count < limit && _waiting.TryDequeue(out var order))
        {
            _running.Add(order);
            HttpController.Instance.DownLoad(order.Address, file => Install(order, file), order.Progress, error =>
            {
                Log.Error($"下载资源包失败：url={order.Address}, error={error.Message}");
                Finish(order, new PackageResult([], new AssetError(ErrorType.AssetsDownLoadError, error.Message)));
            }, isPackage: true);
        }
    }

    void Install(Order order, byte[] file)
    {
        var loop = GameLoop.Current;
        Task.Run(() =>
        {
            var result = PackageInstaller.Install(order.Package, file);
            loop.Post(() => Finish(order, result));
        });
    }

    void Finish(Order order, PackageResult result)
    {
        _running.Remove(order);
        foreach (var asset in result.Installed)
        {
            assets.Index.localAssetDic[asset.Path] = asset.Asset.ToLocal();
            assets.Missing.missingAssets.Remove(asset.RefId);
        }
        StartNext();
        order.Done(result);
    }

    sealed record Order(string Address, MergePackage Package, Action<float>? Progress)
    {
        public required Action<PackageResult> Done { get; set; }
    }
}
