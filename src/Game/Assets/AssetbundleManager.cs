using Game.Net;

namespace Game.Assets;

/// <param name="isFirstDownload">No update has been completed yet.</param>
/// <param name="updateNum">Packages to fetch; with none the game can begin.</param>
/// <param name="totalSize">Of all of them.</param>
/// <param name="downLoadLocalPackage">The packaged bundles of this version still have to be prepared.</param>
public delegate void DataUpdateMessageCallBack(bool isFirstDownload, int updateNum, uint totalSize, bool downLoadLocalPackage);

/// <summary>Keeps the game's bundles up to date. With packaged resources only, nobody needs it.</summary>
public sealed class AssetbundleManager
{
    AssetbundeMsgSyn? _host;

    public static AssetbundleManager Instance => Lifetime.Get<AssetbundleManager>();

    /// <summary>Told where the sky of a bundled scene is.</summary>
    public event Action<SceneSkyboxData>? OnSkybox;

    /// <summary>Runs the loads; it lives through all scenes.</summary>
    internal AssetbundeMsgSyn Host => _host.IsAlive()
        ? _host
        : _host = new SceneObject(nameof(AssetbundeMsgSyn)) { SurvivesSceneLoads = true }.Add<AssetbundeMsgSyn>();

    static AssetsConfig Assets => AssetsConfig.Current;

    /// <summary>Compares the client's bundles with the release on the server, unless they are known to be as new.</summary>
    /// <param name="answer">Called once, unless there is an error instead.</param>
    /// <param name="failed">Deals with that error in place of the dialog that ends the game.</param>
    public void Initialize(long resDataVer, DataUpdateMessageCallBack answer, Action<ErrorType>? failed = null)
    {
        if (GameSetting.IsDirectResourceDataCheck || Assets.Index.version < resDataVer)
            Check(new AssetbundleDownLoader(Assets, GameSetting.httpStaticPath, GameSetting.httpResPath), answer, failed);
        else
            KeepLocal(resDataVer, answer);
    }

    /// <summary>Takes the index of the bundles that are packaged with the program, unless that is done and all are copied.</summary>
    /// <inheritdoc cref="Initialize"/>
    public void InitializeLocalPackage(long resDataVer, DataUpdateMessageCallBack answer, Action<ErrorType>? failed = null)
    {
        if (GameSetting.IsUpdateLocalPackage || GameSetting.IsLoadLocalBundleAssets && !LocalAssetbundleDownLoader.IsCopied(Assets.Index.version))
            Check(new PackagedIndexLoader(Assets), answer, failed);
        else
            KeepLocal(resDataVer, answer);
    }

    /// <summary>Fetches what the last check has found.</summary>
    /// <param name="progress">How much has come so far.</param>
    /// <param name="finish">Called at the end, also when something could not be had.</param>
    /// <param name="failed">Told of that before, in place of the dialog that ends the game.</param>
    public void StartLoad(Action<int>? progress, Action finish, Action<ErrorType>? failed = null)
    {
        if (Host.Update is { PackageCount: > 0, IsDownLoading: false } update)
        {
            update.DownLoad(finish, progress, error => Report(error, failed));
            return;
        }
        Log.Warning("Assetbundles Version Date is not Initialization!!!!");
        finish();
    }

    /// <summary>From here on, what is missing comes when it is needed, or in the background.</summary>
    public void InitializeFreeDownloader()
    {
        if (Host.Needs.Missing is not null)
            return;
        Host.Needs.Missing = new FreeAssetbundleDownLoader(Assets, GameSetting.httpResPath);
        Host.Needs.Missing.StartBackground(Host);
    }

    /// <summary>Fetches missing assets by their ref ids.</summary>
    /// <param name="progress">In percent.</param>
    /// <param name="finish">Called at the end, also after an error or a stop.</param>
    /// <returns>False when none of them can be fetched; nobody is called back then.</returns>
    public bool DownLoadAssets(IEnumerable<string> refIds, Action<int>? progress, Action finish)
    {
        InitializeFreeDownloader();
        return Host.Needs.Missing!.DownLoadAssets(refIds, finish, progress, static error =>
            // The game can go on without them; at the start it can't.
            ErrorManager.LogError(error.Type, error.Text, static () => { }));
    }

    public void StopDownLoadAssets() => Host.Needs.Missing?.StopDownLoad();

    /// <summary>The game begins with the bundles that are there.</summary>
    public void BeginGame()
    {
        AssetPathReferenceManager.Instance.InitAssetPathRefData();
        MapAreasDataController.Instance.Setup();
        GameDebuger.Log($"BeginGame本地资源索引初始化完成: localAssetDic={Assets.Index.localAssetDic.Count}");
    }

    /// <summary>Opens the bundles that everything needs, for the rest of the run.</summary>
    public void DownLoadCommonAtlas()
    {
        if (!GameSetting.IsLoadLocalAssets)
            Host.StartRoutine(Host.Needs.KeepCommon(Assets.Index.commonObjs.Where(BundleFiles.IsHeld)));
    }

    /// <summary>Deletes the downloaded bundles; the next start fetches them anew.</summary>
    public void CleanCache() => Assets.ClearFiles();

    /// <summary>The version of a bundle that the client has, or of a scene's; 0 when it has none. Nothing in this client asks for it.</summary>
    public long GetAssetVersion(string objName, bool isScene) => Assets.Index.localAssetDic
        .GetValueOrDefault(BundlePath.KeyOf(isScene ? Assets.Index.scenes.GetValueOrDefault(objName, "") : objName))?.version ?? 0;

    /// <summary>The bundles of the index whose names begin like this, in just this case. Nothing in this client looks for them.</summary>
    public List<string> SearchAssets(string root) => [.. Assets.Index.localAssetDic.Keys.Where(name => name.StartsWith(root, StringComparison.Ordinal))];

    internal void LoadScene(string name, bool alone, Action<AsyncOperation?>? progress, Action? finish, Action<Action>? hook) =>
        Host.LoadScene(name, alone, progress, finish, hook, OnSkybox);

    /// <summary>Has an asset that was looked for in vain fetched in the background.</summary>
    internal void Collect(string name)
    {
        if (_host.IsAlive())
            _host.Needs.Missing?.CollectMissingAssets(name);
    }

    void Check(AssetsLoader loader, DataUpdateMessageCallBack answer, Action<ErrorType>? failed)
    {
        Host.Update = loader;
        loader.CheckVersion(() => Answer(answer, loader.PackageCount, loader.TotalSize), error => Report(error, failed));
    }

    void KeepLocal(long resDataVer, DataUpdateMessageCallBack answer)
    {
        GameDebuger.Log(string.Format(I18nMessagesManager.gettext("本地版本高于远程版本, 本地： {0}, 远程 : {1}"), Assets.Index.version, resDataVer));
        Host.Update = null;
        Answer(answer, 0, 0);
    }

    static void Answer(DataUpdateMessageCallBack answer, int packages, uint size) =>
        answer(Assets.Index.firstDownLoadFinish, packages, size, GameSetting.IsUpdateLocalPackage);

    static void Report(AssetError error, Action<ErrorType>? failed)
    {
        if (failed is null)
        {
            ErrorManager.LogError(error.Type, error.Text);
            return;
        }
        Log.Error($"AssetbundeMsgSyn.AddDownLoadErrorList type={error.Type}, message={error.Text}");
        failed(error.Type);
    }
}
