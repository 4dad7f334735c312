using Game.App;

namespace Game.Features.Maps;

/// <summary>Does what other areas ask of treasure maps.</summary>
static class MapHooks
{
    /// <summary>Called once, when the game starts.</summary>
    public static void HookIn()
    {
        Neighbours.Current.TreasureMapInUse = static () => TreasureManager.Instance.GetCurrentUsingTreasureItemUniqueId();
        Surroundings.Current.TreasureOf = static map => TreasureManager.Instance.GetTreasureIdByUniqueId(map) is not 0 and var treasure ? DataCache.getDtoByCls<Treasure>(treasure) : null;
        WorldNeighbours.Current.WorldBegan += static () => TreasureManager.Instance.Setup();
    }
}
