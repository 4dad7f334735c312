namespace Game.Assets;

/// <summary>Brings the client's bundles up to a release: first a check and then, when it found something, the downloads.</summary>
abstract class AssetsLoader(AssetsConfig assets)
{
    protected AssetsConfig Assets => assets;

    /// <summary>Packages that the check found worth a download.</summary>
    public int PackageCount { get; protected set; }

    public uint TotalSize { get; protected set; }

    public bool IsDownLoading { get; private set; }

    /// <summary>The release that the index belongs to once the downloads are complete.</summary>
    protected long Release { get; set; }

    /// <summary>Ends in exactly one of the two callbacks.</summary>
    public abstract void CheckVersion(Action finish, Action<AssetError> error);

    /// <param name="progress">The bytes so far.</param>
    /// <param name="error">Called for what failed; the run still ends with <paramref name="finish"/>.</param>
    public void DownLoad(Action finish, Action<int>? progress, Action<AssetError> error)
    {
        IsDownLoading = true;
        Run(isComplete =>
        {
            IsDownLoading = false;
            FinishIndex(isComplete);
            finish();
        }, progress, error);
    }

    /// <summary>Calls <paramref name="finish"/> with whether everything is in place now.</summary>
    protected abstract void Run(Action<bool> finish, Action<int>? progress, Action<AssetError> error);

    /// <summary>Saves the index. What is missing in it is found again by the next start, as the old version stays.</summary>
    protected void FinishIndex(bool isComplete)
    {
        if (isComplete)
        {
            Assets.Index.version = Release;
            Assets.Index.firstDownLoadFinish = false;
        }
        Assets.SaveIndex();
    }

    /// <summary>Takes the tables that come with an index.</summary>
    /// <exception cref="InvalidDataException">One of them is damaged.</exception>
    protected static void TakeTables(ResourceData data)
    {
        AssetPathReferenceManager.Instance.Setup(data.Paths);
        MapAreasDataController.Instance.Setup(data.Areas);
    }
}
