using Game.Model;
using Game.Net;

namespace Game.Features.Maps;

/// <summary>The maps of the world, and those that lead to treasures.</summary>
sealed class MapFeature : IFeature
{
    public IEnumerable<BaseDtoListener> Listeners =>
    [
        new TreasureNotifyListener(),
    ];

    public void Load() => TreasureManager.Instance.Setup();
}
