namespace Game.Assets;

/// <summary>
/// Loads assets by their path without extension, from the packaged resources or from bundles, as the build has them.
/// </summary>
public static class ResourceLoader
{
    /// <summary>The asset, or null when there is none. One that the client misses is fetched in the background, for the next time.</summary>
    public static object? Load(string? path)
    {
        if (string.IsNullOrEmpty(path))
            return null;
        if (IsBuiltinResourcesOnlyPath(path))
            return Resources.Load(path);
        var asset = LoadBundled(path) ?? Resources.Load(path);
        if (asset is null)
            AssetbundleManager.Instance.Collect(path);
        return asset;
    }

    /// <summary>The asset when it is of the kind, else null.</summary>
    public static T? Load<T>(string? path) where T : class => Load(path) as T;

    /// <summary>Loads while the game goes on; a build with packaged resources answers at once.</summary>
    /// <param name="getter">Called once, with null when there is no such asset.</param>
    public static void LoadAsync(string? path, Action<AssetBase?> getter)
    {
        if (string.IsNullOrEmpty(path))
            getter(null);
        else
            AssetbundleManager.Instance.Host.Load(path, getter);
    }

    /// <param name="getter">Gets what was found by path, and the paths of the rest.</param>
    /// <param name="progresser">In percent.</param>
    public static void LoadAssetListAsync(
        IReadOnlyList<string> pathList, Action<Dictionary<string, AssetBase>, List<string>> getter, Action<int>? progresser = null) =>
        AssetbundleManager.Instance.Host.Load(pathList, getter, progresser);

    /// <param name="isCollectAsset">Has it fetched in the background when the client misses it.</param>
    public static bool IsAssetExist(string? path, bool isCollectAsset = false) =>
        IsGameResAssetExist(path, isCollectAsset) || Resources.Exists(path);

    /// <summary>Whether there is a bundle of the asset; a build with packaged resources has none.</summary>
    public static bool IsGameResAssetExist(string? path, bool isCollectAsset = false)
    {
        if (string.IsNullOrEmpty(path))
            return false;
        var isHeld = BundleFiles.IsHeld(path);
        if (!isHeld && isCollectAsset)
            AssetbundleManager.Instance.Collect(path);
        return isHeld;
    }

    /// <summary>Loads a scene in place of all others.</summary>
    /// <param name="sceneProgressCallBack">Gets the load when the scenes begin to change; null when there is no such scene.</param>
    /// <param name="sceneLoadFinishCallBack">Called at the end, however it ends.</param>
    /// <param name="sceneObjectHanderFunc">
    /// Called when the ground of a bundled scene is there. The objects come when it calls what it is given.
    /// </param>
    public static void LoadLevelAsync(string sceneName, Action<AsyncOperation?>? sceneProgressCallBack = null,
        Action? sceneLoadFinishCallBack = null, Action<Action>? sceneObjectHanderFunc = null)
    {
        ResourcePoolManager.Instance.DespawnChangeScene();
        AssetbundleManager.Instance.LoadScene(sceneName, true, sceneProgressCallBack, sceneLoadFinishCallBack, sceneObjectHanderFunc);
    }

    /// <summary>Loads a scene beside the others.</summary>
    public static void LoadLevelAdditiveAsync(string sceneName, Action<AsyncOperation?>? sceneProgressCallBack = null,
        Action? sceneLoadFinishCallBack = null, Action<Action>? sceneObjectHanderFunc = null) =>
        AssetbundleManager.Instance.LoadScene(sceneName, false, sceneProgressCallBack, sceneLoadFinishCallBack, sceneObjectHanderFunc);

    /// <summary>Interfaces and what the game shows before its bundles are ready.</summary>
    static bool IsBuiltinResourcesOnlyPath(string path) =>
        path.StartsWith("Prefabs", StringComparison.Ordinal)
        || path.StartsWith("Textures/LoadingBG/", StringComparison.Ordinal)
        || path.StartsWith("Textures/BattleTextures/", StringComparison.OrdinalIgnoreCase)
        || path.StartsWith("ArtRes/CameraAnimation/", StringComparison.OrdinalIgnoreCase)
        || path.Equals("Materials/ShadowMat", StringComparison.OrdinalIgnoreCase)
        || path.Equals("ArtResources/Audio/Music/music_scenes/music_story_1", StringComparison.OrdinalIgnoreCase);

    static object? LoadBundled(string path)
    {
        if (!BundleFiles.IsHeld(path))
            return null;
        foreach (var file in BundleFiles.PlacesOf(path))
            if (Bundle.Open(file) is { } bundle)
            {
                var asset = bundle.MainAsset;
                bundle.Close();
                return asset;
            }
        return null;
    }
}
