namespace Game.Assets;

/// <summary>Loads assets and scenes out of bundles while the game goes on.</summary>
public sealed class AssetbundeMsgSyn : Component
{
    readonly Dictionary<string, List<Action<AssetBase?>>> _waiting = [];
    readonly SceneLoader _scenes;

    public AssetbundeMsgSyn() => _scenes = new SceneLoader(Needs);

    internal BundleNeeds Needs { get; } = new();

    /// <summary>Brings the bundles up to date at the start.</summary>
    internal AssetsLoader? Update { get; set; }

    /// <summary>Closes the bundles that others need, save the common ones; they are opened again when something needs them.</summary>
    public static void ResetStaticBundlesForRelogin() => AssetbundleManager.Instance.Host.Needs.CloseForRelogin();

    /// <summary>All who ask for an asset while it is on its way get the same one.</summary>
    /// <param name="callback">Called once, with null when there is no such asset.</param>
    internal void Load(string name, Action<AssetBase?> callback)
    {
        var key = BundlePath.KeyOf(name);
        if (_waiting.TryGetValue(key, out var callbacks))
        {
            callbacks.Add(callback);
            return;
        }
        _waiting.Add(key, [callback]);
        StartRoutine(LoadSteps(name, key));
    }

    /// <summary>Loads several assets one after the other.</summary>
    /// <param name="getter">Gets what was found by name, and the names of the rest.</param>
    /// <param name="progress">In percent.</param>
    internal void Load(IReadOnlyList<string> names, Action<Dictionary<string, AssetBase>, List<string>> getter, Action<int>? progress) =>
        StartRoutine(LoadListSteps(names, getter, progress));

    internal void LoadScene(
        string name, bool alone, Action<AsyncOperation?>? progress, Action? finish, Action<Action>? hook, Action<SceneSkyboxData>? skybox) =>
        StartRoutine(_scenes.Load(name, alone, progress, finish, hook, skybox));

    protected override void OnCreated() => Bundle.Head = BundlePath.Head;

    /// <summary>A game that ends during a download keeps what has come.</summary>
    protected override void OnDestroyed()
    {
        Needs.Close();
        if (Update is { IsDownLoading: true } || Needs.Missing is { IsDownLoading: true })
            AssetsConfig.Current.SaveIndex();
    }

    IEnumerator<Wait?> LoadSteps(string name, string key)
    {
        object? asset = null;
        try
        {
            if (!GameSetting.IsLoadLocalAssets)
            {
                foreach (var wait in Needs.OpenNeeds(key))
                    yield return wait;
                var opening = Needs.Open(key);
                yield return Wait.For(opening);
                asset = opening.Bundle?.MainAsset;
                opening.Close();
            }
            asset ??= Resources.Load(BundlePath.ResourceOf(name));
        }
        finally
        {
            Answer(key, asset is null ? null : new AssetBase(asset));
        }
    }

    IEnumerator<Wait?> LoadListSteps(
        IReadOnlyList<string> names, Action<Dictionary<string, AssetBase>, List<string>> getter, Action<int>? progress)
    {
        var found = new Dictionary<string, AssetBase>();
        var missing = new List<string>();
        for (var i = 0; i < names.Count; i++)
        {
            var isAnswered = false;
            AssetBase? asset = null;
            Load(names[i], answer => (asset, isAnswered) = (answer, true));
            if (!isAnswered)
                yield return Wait.Until(() => isAnswered);
            if (asset is null)
            {
                missing.Add(names[i]);
                continue;
            }
            found[names[i]] = asset;
            progress?.Invoke(i * 100 / names.Count);
        }
        getter(found, missing);
    }

    void Answer(string key, AssetBase? asset)
    {
        _waiting.Remove(key, out var callbacks);
        foreach (var callback in callbacks!)
            Guard.Run("回调执行异常: " + key, callback, asset);
    }
}
