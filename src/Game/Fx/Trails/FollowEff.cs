/*
 * Requests the named effect from the pool at start and, when the callback brings it, hangs it on
 * the mounting point.
 */
using Game.Assets;

namespace Game.Fx;

/// <summary>Hangs an effect on a piece of scenery.</summary>
public sealed class FollowEff : Component
{
    [FromFile] public SceneObject? mountingPoint;
    [FromFile] public string? effectName;

    protected override void OnStart()
    {
        if (mountingPoint is { } place)
            ResourcePoolManager.Instance.Spawn("ArtResources/Prefabs/Effect/Scene/" + effectName, asset =>
            {
                if (asset is not SceneObject effect)
                    return;
                // The scenery may be gone before the effect arrives, which then goes back to the
                // pool.
                if (place.IsAlive())
                    effect.SetParent(place, keepWorldPlace: false);
                else
                    ResourcePoolManager.Instance.Despawn(effect);
            }, ResourcePoolManager.PoolType.DONT_DESTROY);
    }
}
