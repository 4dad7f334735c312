/*
 * Asks the server for the bounties first and opens the board only when the answer is there, so the
 * board never stands empty while waiting.
 */
namespace Game.UI;

/// <summary>The board with bounties.</summary>
public static class ProxyBountyMissionsModule
{
    const string NAME = "Prefabs/Module/BountyMissionsPrefab/BountyMissionsInfoView";

    public static void Open() => ServiceRequestAction.requestServer(MissionService.openCycleRefresh(), "openCycleRefresh", static reply =>
    {
        // Any other reply, null included, opens nothing.
        if (reply is CycleRefreshMissonDto dto)
            Screens.OpenFull(NAME)?.GetBelow<IBountyMissionsInfoView>()?.SetData(dto);
    });

    public static void Close() => Screens.CloseFull(NAME);
}

interface IBountyMissionsInfoView
{
    void SetData(CycleRefreshMissonDto dto);
}
