using Game.Model;
using Game.Net;
using Game.UI;

namespace Game.Features.Maps;

/// <summary>The maps of the world, and those that lead to treasures.</summary>
sealed class MapFeature : IFeature
{
    public IEnumerable<BaseDtoListener> Listeners =>
    [
        new TreasureNotifyListener(),
    ];

    public void GameStarts() => UIManager.Instance.RoomNeeded += ProxyMapAndScenesModule.Close;

    public void Load() => TreasureManager.Instance.Setup();
}
