namespace com.zevazozadu.qv.services;

/// <summary>Missions and bounties.</summary>
[Service]
public static partial class MissionService
{
    public static partial Request<PlayerMissionDto> accept(int missionId);
    public static partial Request<GeneralResponse> submit(int missionId); // answers the SubmitRewards
    public static partial Request<GeneralResponse> drop(int missionId);
    public static partial Request<PlayerMissionList> enter();
    public static partial Request<GeneralResponse> autoFinish(int missionId); // for gold
    public static partial Request<CycleRefreshMissonDto> openCycleRefresh();
    public static partial Request<CycleRefreshMissonDto> cycleRefresh();
    public static partial Request<GeneralResponse> rewardCycleRefresh();
}
