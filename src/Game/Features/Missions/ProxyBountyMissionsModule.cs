using Game.Net;
using Game.UI;

namespace Game.Features.Missions;

/// <summary>The board with bounties.</summary>
public static class ProxyBountyMissionsModule
{
    static readonly Screen<BountyMissionsInfoView> Board = new("Prefabs/Module/BountyMissionsPrefab/BountyMissionsInfoView");

    public static void Open() => ServiceRequestAction.requestReadOnly(MissionService.openCycleRefresh(), "openCycleRefresh",
        static bounties => Board.OpenFull()?.SetData(bounties), owner: UIManager.Instance.Stay);

    public static void Close() => Board.CloseFull();
}
