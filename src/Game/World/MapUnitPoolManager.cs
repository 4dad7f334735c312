using Game.Assets;
using Game.Model;

namespace Game.World;

/// <summary>
/// Makes the figures of a map. With <see cref="SystemSetting.UsePool"/> those that have gone wait to be used again, and a few
/// of them are dropped every half minute. Nothing in this client asks for them here.
/// </summary>
public sealed class MapUnitPoolManager
{
    const double WaitingTime = 30;

    static readonly PoolRules Rules = new(KeepsIdle: WaitingTime) { CullAbove = 0, CullDelay = WaitingTime };

    SpawnPool? _pool;

    public static MapUnitPoolManager Instance => Lifetime.Get<MapUnitPoolManager>();

    static bool UsesPool => SystemSetting.UsePool;

    SpawnPool Pool => _pool.IsAlive()
        ? _pool
        : _pool = (SpawnPool)new SceneObject("MapUnit") { SurvivesSceneLoads = true }.Add(new SpawnPool { Rules = Rules });

    /// <summary>A figure at the origin; the usual pet in place of a model that is missing.</summary>
    public SceneObject? Spawn(string prefabPath)
    {
        if (UsesPool && Pool.Find(prefabPath) is { } known)
            return known.Spawn() as SceneObject;
        var template = ResourceLoader.Load<SceneObject>(prefabPath) ?? ResourceLoader.Load<SceneObject>(ModelPaths.GetDefaultPrefabPath());
        return template is null ? null : UsesPool ? Pool.Add(prefabPath, template).Spawn() as SceneObject : template.Copy();
    }

    public void Despawn(SceneObject? unit)
    {
        if (!unit.IsAlive())
            return;
        if (!UsesPool || unit.Get<PoolMember>() is not { Pool: { } pool } member)
        {
            unit.Destroy();
            return;
        }
        // What the interface has hung on it, and its way, are not the next one's.
        foreach (var child in unit.Children)
            if (child.Get<Panel>() is not null)
                child.Destroy();
        if (unit.Get<NavigationAgent>() is { } agent)
            unit.DestroyNow(agent);
        pool.Despawn(member);
    }
}
