/*
 * Requests the bounties and opens the board only when the reply arrives, then fills it and hands
 * the same request and SetData to Renewal.
 */
using Game.Net;
using Game.UI;

namespace Game.Features.Missions;

/// <summary>The board with bounties.</summary>
public static class ProxyBountyMissionsModule
{
    static readonly Screen<BountyMissionsInfoView> Board = new("Prefabs/Module/BountyMissionsPrefab/BountyMissionsInfoView");

    public static void Open() => ServiceRequestAction.requestReadOnly(MissionService.openCycleRefresh(), "openCycleRefresh",
        static bounties =>
        {
            // Without a screen the reply is dropped and no renewal is set up.
            if (Board.OpenFull() is not { } screen)
                return;
            screen.SetData(bounties);
            Renewal.Keep(screen, MissionService.openCycleRefresh(), screen.SetData);
        }, owner: UIManager.Instance.Stay);

    public static void Close() => Board.Close();
}
