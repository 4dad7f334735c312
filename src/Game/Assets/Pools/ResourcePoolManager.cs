using System.Numerics;

namespace Game.Assets;

/// <summary>
/// Makes scene objects of assets and takes them back to hand them out again. What is spawned should be given back with
/// <see cref="Despawn"/>, but may also be destroyed.
/// </summary>
public sealed class ResourcePoolManager
{
    readonly Dictionary<(string Path, string Screen), List<SceneObject>> _ofScreens = [];
    SceneObject? _holder;
    SpawnPool[] _pools = [];

    /// <summary>How long the assets and their waiting objects are kept.</summary>
    public enum PoolType
    {
        /// <summary>For ever; at most 30 objects of an asset are out.</summary>
        DONT_DESTROY,

        /// <summary>Until 20 seconds after the last object has come back.</summary>
        DESTROY_NO_REFERENCE,

        /// <summary>Until another scene is loaded; at most 20 objects of an asset are out, then the oldest comes back.</summary>
        DESTROY_CHANGE_SCENE,
    }

    public static ResourcePoolManager Instance => Lifetime.Get<ResourcePoolManager>();

    /// <summary>An object at the origin of the world, or null when there is no such asset or too many objects are out.</summary>
    /// <param name="isNotInstance">Gives the asset itself, which must not be changed; so it is always with what is no scene object.</param>
    public object? SpawnSyn(string prefabPath, PoolType poolType, bool isNotInstance = false)
    {
        var pool = Find(prefabPath, poolType) ?? Add(prefabPath, poolType, ResourceLoader.Load(prefabPath));
        return isNotInstance ? pool?.Template : pool?.Spawn();
    }

    /// <summary>The same as <see cref="SpawnSyn"/>, loading while the game goes on.</summary>
    /// <param name="getter">Called once: at once when the asset is there, else when it has come.</param>
    public void Spawn(string prefabPath, Action<object?> getter, PoolType poolType)
    {
        if (Find(prefabPath, poolType) is { } pool)
            getter(pool.Spawn());
        else
            ResourceLoader.LoadAsync(prefabPath, asset =>
                getter((Find(prefabPath, poolType) ?? Add(prefabPath, poolType, asset?.asset))?.Spawn()));
    }

    /// <summary>A template of the interface, for the caller to copy.</summary>
    public SceneObject? SpawnUIPrefab(string prefabPath) =>
        SpawnSyn(prefabPath, PoolType.DESTROY_CHANGE_SCENE, isNotInstance: true) as SceneObject;

    /// <summary>An object for a screen, which gives back all of them with <see cref="DesSpawnSynObject"/>.</summary>
    public SceneObject? SpawnUIGameObject(string prefabPath, string uiSpace, SceneObject? parentObj)
    {
        if (SpawnSyn(prefabPath, PoolType.DESTROY_NO_REFERENCE) is not SceneObject spawned)
            return null;
        if (!_ofScreens.TryGetValue((prefabPath, uiSpace), out var others))
            _ofScreens.Add((prefabPath, uiSpace), others = []);
        // Screens that were closed may have destroyed theirs.
        others.RemoveAll(static other => other.IsDestroyed);
        others.Add(spawned);
        if (parentObj is not null)
        {
            spawned.SetParent(parentObj, keepWorldPlace: false);
            spawned.LocalPosition = Vector3.Zero;
            spawned.LocalRotation = Quaternion.Identity;
            spawned.LocalScale = Vector3.One;
            spawned.SetLayerBelow(parentObj.Layer);
        }
        return spawned;
    }

    /// <returns>False when the screen has none of them.</returns>
    public bool DesSpawnSynObject(string prefabPath, string uiSpace)
    {
        if (!_ofScreens.Remove((prefabPath, uiSpace), out var spawned))
            return false;
        foreach (var each in spawned)
            Despawn(each);
        return true;
    }

    /// <summary>Takes an object back into the pool that it came from; one of no pool is destroyed.</summary>
    public void Despawn(SceneObject? unitGo)
    {
        if (unitGo is not { IsDestroyed: false, InScene: true })
            return;
        if (unitGo.Get<PoolMember>() is { Pool: { } pool } member)
            pool.Despawn(member);
        else
            unitGo.Destroy();
    }

    /// <summary>For developers: how many objects there are of each asset, and how many of them are out.</summary>
    public string GetSpawnedSituation(PoolType type) => Pool(type).Describe();

    /// <summary>Another scene is about to replace this one.</summary>
    public void DespawnChangeScene()
    {
        if (_holder.IsAlive())
            _pools[(int)PoolType.DESTROY_CHANGE_SCENE].DestroyAll();
    }

    /// <summary>Whatever is spawned from here on is loaded anew.</summary>
    public void Clear()
    {
        _holder?.Destroy();
        _holder = null;
    }

    SpawnPool Pool(PoolType type)
    {
        if (!_holder.IsAlive())
        {
            _holder = new SceneObject("ResourcePools") { SurvivesSceneLoads = true };
            _pools =
            [
                Make(new PoolRules(Limit: 30)),
                Make(new PoolRules(KeepsIdle: 20, KeepsUnused: 300)),
                Make(new PoolRules(Limit: 20, TakesOldest: true, KeepsUnused: 300)),
            ];
        }
        return _pools[(int)type];

        SpawnPool Make(PoolRules rules) => (SpawnPool)_holder.Add(new SpawnPool { Rules = rules });
    }

    /// <summary>An asset that another pool has is not loaded once more.</summary>
    TemplatePool? Find(string path, PoolType type)
    {
        if (Pool(type).Find(path) is { } known)
            return known;
        foreach (var other in _pools)
            if (other.Find(path) is { } same)
                return Pool(type).Add(path, same.Template);
        return null;
    }

    TemplatePool? Add(string path, PoolType type, object? asset)
    {
        if (asset is not null)
            return Pool(type).Add(path, asset);
        Log.Warning("Spawn asset not find and prefabPath = " + path);
        return null;
    }
}
