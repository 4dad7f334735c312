namespace Game.Features.Missions;

/// <summary>The board with bounties.</summary>
public static class ProxyBountyMissionsModule
{
    static readonly Screen<BountyMissionsInfoView> Board = new("Prefabs/Module/BountyMissionsPrefab/BountyMissionsInfoView");

    public static void Open() => ServiceRequestAction.requestServer(MissionService.openCycleRefresh(), "openCycleRefresh", static reply =>
    {
        if (reply is CycleRefreshMissonDto dto)
            Board.OpenFull()?.SetData(dto);
    });

    public static void Close() => Board.CloseFull();
}
