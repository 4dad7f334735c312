namespace Game.Assets;

/// <summary>
/// Loads scenes. One that is packaged has all it needs; one that comes as a bundle also has a layout of objects, the mesh
/// that agents walk on, and bundles that it needs.
/// </summary>
sealed class SceneLoader(BundleNeeds needs)
{
    /// <summary>Real seconds until a scene's root must have come.</summary>
    const double RootLimit = 2;

    readonly SceneBuilder _builder = new(needs);

    public IEnumerator<Wait?> Load(
        string level, bool alone, Action<AsyncOperation?>? progress, Action? finish, Action<Action>? hook, Action<SceneSkyboxData>? skybox)
    {
        SceneLook.Current.LightMaps.Clear();
        var isPackaged = GameSetting.IsLoadLocalAssets || !AssetsConfig.Current.Index.scenes.ContainsKey(level);
        var steps = isPackaged ? LoadPackaged(level, alone, progress) : LoadBundled(level, alone, progress, hook, skybox);
        try
        {
            foreach (var wait in steps)
                yield return wait;
        }
        finally
        {
            Resources.UnloadUnused();
            finish?.Invoke();
        }
    }

    static IEnumerable<Wait?> LoadPackaged(string level, bool alone, Action<AsyncOperation?>? progress)
    {
        var load = Engine.Scenes.Load(level, alone);
        progress?.Invoke(load);
        if (load is not null)
            yield return Wait.For(load);
        GameDebuger.Log($"Load Scene : {level} - Finish");
        yield return Wait.EndOfFrame;
    }

    IEnumerable<Wait?> LoadBundled(
        string level, bool alone, Action<AsyncOperation?>? progress, Action<Action>? hook, Action<SceneSkyboxData>? skybox)
    {
        var path = AssetsConfig.Current.Index.scenes[level];
        var text = needs.Open($"ConfigFiles/SceneData/{level}_sceneMsg");
        var walkable = needs.Open($"ArtResources/Models/Scene/Other/Scene/{level}/navmesh");
        var scene = needs.Open(path);
        foreach (var wait in needs.OpenNeeds(path))
            yield return wait;
        yield return Wait.Until(() => text.IsDone && walkable.IsDone && scene.IsDone);

        var layout = ReadLayout(level, text);
        if (alone && layout is not null)
            _builder.KeepFor(layout);
        var load = scene.Bundle?.ScenePaths is [var file, ..] ? Engine.Scenes.Load(file, alone) : null;
        progress?.Invoke(load);
        if (load is not null)
            yield return Wait.For(load);
        scene.Close();
        var mesh = walkable.Bundle?.MainAsset as TriangleMesh;
        walkable.Close();
        if (load is null or { HasFailed: true })
        {
            Log.Error($"场景加载失败路径: {path}");
            yield break;
        }
        // A battle's scene comes beside the world's and leaves its mesh alone.
        if (alone)
            Navigation.Use(mesh);

        var limit = GameLoop.Current.Clock.RealNow + RootLimit;
        SceneObject? root = null;
        yield return Wait.Until(() => (root = FindRoot(alone)) is not null || GameLoop.Current.Clock.RealNow > limit);
        if (root is null || layout is null)
            yield break;
        if (layout.skyboxData is { } sky)
            skybox?.Invoke(sky);
        foreach (var wait in _builder.Place(root, layout, static node => node.colliderObjectDataDic, keeps: alone))
            yield return wait;

        var mayGoOn = hook is null;
        hook?.Invoke(() => mayGoOn = true);
        if (!mayGoOn)
            yield return Wait.Until(() => mayGoOn);
        foreach (var wait in _builder.Place(root, layout, static node => node.sceneObjectDataDic, keeps: alone))
            yield return wait;
    }

    /// <summary>World scenes have a "SceneLayer", battle scenes a "BattleStage"; what is placed goes below its first child.</summary>
    static SceneObject? FindRoot(bool alone)
    {
        var layer = (alone ? SceneObject.Find("SceneLayer") : null) ?? SceneObject.Find("BattleStage");
        return layer is { ChildCount: > 0 } ? layer.Child(0) : null;
    }

    static SceneObjectsInfoSet? ReadLayout(string level, BundleOpening opening)
    {
        var text = opening.Bundle?.MainAsset as TextAsset;
        opening.Close();
        try
        {
            // Some layouts are still written in the old Chinese encoding.
            if (Utility.GetJsonFile(text?.Bytes, isUncompress: false) is { } json)
                return AssetJson.Read<SceneObjectsInfoSet>(json);
            Log.Error("场景配置加载失败 : " + level);
        }
        catch (InvalidDataException error)
        {
            Log.Error("解析场景配置异常: " + level, error);
        }
        return null;
    }
}
