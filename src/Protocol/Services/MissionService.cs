/*
 * Declares the requests about missions, each handed back as a Request that also carries its deed
 * kind. Where a method names a record, as accept does with PlayerMissionDto, the caller relies on
 * getting it; elsewhere it must inspect the reply.
 */
namespace com.zevazozadu.qv.services;

/// <summary>Missions and bounties.</summary>
[Service]
public static partial class MissionService
{
    public static partial Request<PlayerMissionDto> accept(int missionId);
    [Deed] public static partial Request<GeneralResponse> submit(int missionId); // answers the SubmitRewards
    [Deed] public static partial Request<GeneralResponse> drop(int missionId);
    public static partial Request<PlayerMissionList> enter();
    [Deed] public static partial Request<GeneralResponse> autoFinish(int missionId); // for gold
    [Deed] public static partial Request<CycleRefreshMissonDto> openCycleRefresh();
    [Deed] public static partial Request<CycleRefreshMissonDto> cycleRefresh();
    [Deed] public static partial Request<GeneralResponse> rewardCycleRefresh();
}
