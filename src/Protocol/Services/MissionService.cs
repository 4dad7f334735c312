namespace com.zevazozadu.qv.services;

/// <summary>Missions and bounties.</summary>
[Service]
public static partial class MissionService
{
    public static partial GeneralRequest accept(int missionId);
    public static partial GeneralRequest submit(int missionId);
    public static partial GeneralRequest drop(int missionId);
    public static partial GeneralRequest enter();
    public static partial GeneralRequest autoFinish(int missionId); // for gold
    public static partial GeneralRequest openCycleRefresh();
    public static partial GeneralRequest cycleRefresh();
    public static partial GeneralRequest rewardCycleRefresh();
}
