/*
 * Spawns the two effects that play as the world gives way to a battle, both from the pool that
 * survives scene loads. Preloading spawns each one, prepares it and hands it straight back;
 * playing spawns them again under the world camera. Both paths go through Prepare, so an effect
 * works whether or not it was preloaded.
 */
using System.Numerics;
using Game.Assets;
using Game.Fx;
using Game.UI;
using Game.World;

namespace Game.Battle;

/// <content>The flash of ink with which the world gives way to a battle.</content>
public sealed partial class BattleManager
{
    const string EffectPrefabPath = "ArtResources/Prefabs/Effect/Common/Eff_game/eff_game_FightChange_001",
        EffectPrefabPath2 = "ArtResources/Prefabs/Effect/Common/Eff_game/eff_game_FightChange_002";

    const float EffectSize = 0.2f, SecondDelay = 0.2f;

    /// <summary>
    /// Paths are entered when the spawn is requested, not when it succeeds, so repeated calls don't
    /// load twice.
    /// </summary>
    readonly HashSet<string> _preloadedEffects = [];

    /// <summary>Has the flash ready before it is needed.</summary>
    public void PreloadBattleEffects()
    {
        foreach (var path in (ReadOnlySpan<string>)[EffectPrefabPath, EffectPrefabPath2])
            if (_preloadedEffects.Add(path))
                ResourcePoolManager.Instance.Spawn(path, effect =>
                {
                    if (effect is not SceneObject node)
                    {
                        // A failed load is forgotten, so that a later preload tries again.
                        _preloadedEffects.Remove(path);
                        return;
                    }
                    Prepare(node, path);
                    ResourcePoolManager.Instance.Despawn(node);
                }, ResourcePoolManager.PoolType.DONT_DESTROY);
    }

    static void PlayBattleEffects()
    {
        AudioManager.Instance.PlayEffectSound(EffectPrefabPath);
        foreach (var path in (ReadOnlySpan<string>)[EffectPrefabPath, EffectPrefabPath2])
            ResourcePoolManager.Instance.Spawn(path, effect =>
            {
                if (effect is not SceneObject node || !Utility.AddPoolChild(LayerManager.getWorldCamera()?.Node, node))
                    return;
                node.LocalPosition = new Vector3(0, 0.12f, 1);
                Prepare(node, path);
            }, ResourcePoolManager.PoolType.DONT_DESTROY);
    }

    static void Prepare(SceneObject effect, string path)
    {
        // A reused node may already carry its timer; a second must not be added. The first effect
        // gets delay 0, the second 0.2.
        if (effect.Get<EffectTime>() is null)
        {
            var life = effect.Add<EffectTime>();
            (life.time, life.delayTime) = (1, path == EffectPrefabPath2 ? SecondDelay : 0);
        }
        effect.LocalScale = new Vector3(EffectSize);
    }
}
