using Game.App;

namespace Game.Features.Maps;

/// <summary>The maps of the world, and those that lead to treasures.</summary>
sealed class MapFeature : IFeature
{
    public IEnumerable<BaseDtoListener> Listeners =>
    [
        new TreasureNotifyListener(),
    ];

    public void GameStarts()
    {
        Neighbours.Current.TreasureMapInUse = static () => TreasureManager.Instance.GetCurrentUsingTreasureItemUniqueId();
        Surroundings.Current.TreasureOf = static map => TreasureManager.Instance.GetTreasureIdByUniqueId(map) is not 0 and var treasure ? DataCache.getDtoByCls<Treasure>(treasure) : null;
        WorldManager.Instance.Began += static () => TreasureManager.Instance.Setup();
    }
}
