namespace Game.Assets;

/// <summary>
/// Opens a bundle while the game goes on: from the download folder, else from beside the program. One that the client
/// misses is downloaded first.
/// </summary>
sealed class BundleOpening(string name, FreeAssetbundleDownLoader? missing) : SteppedOperation
{
    Queue<string>? _places;
    BundleRequest? _request;
    string? _file;
    bool _isUnwanted;

    /// <summary>Null when there is no sound one.</summary>
    public Bundle? Bundle { get; private set; }

    /// <summary>Closes the bundle, also when it opens only later.</summary>
    public void Close()
    {
        _isUnwanted = true;
        Bundle?.Close();
    }

    protected override void Step()
    {
        if (_places is null)
        {
            // Until its files are known there is nothing to step.
            _places = [];
            if (missing is null || BundleFiles.IsHeld(name))
                Find();
            else
                missing.DownloadAssetOnDemand(name, _ => Find());
        }
        if (_request is { IsDone: true })
            Take(_request);
    }

    void Find()
    {
        _places = new Queue<string>(BundleFiles.PlacesOf(name));
        TryNext();
    }

    void Take(BundleRequest request)
    {
        Bundle = request.Bundle;
        if (Bundle is null)
        {
            Log.Error($"资源加载失败: {name}\n错误: {request.Error}");
            // The next start fetches it again.
            if (request.IsDamaged && _file != BundleFiles.Packaged(name))
                Guard.Run(nameof(BundleFiles.Delete), () => BundleFiles.Delete(name));
            TryNext();
            return;
        }
        if (_isUnwanted)
            Bundle.Close();
        IsDone = true;
    }

    void TryNext()
    {
        if (_places!.TryDequeue(out _file))
            _request = new BundleRequest("file://" + _file);
        else
            IsDone = true;
    }
}
