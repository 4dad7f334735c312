namespace com.zevazozadu.qv.services;

/// <summary>Gold that comes back day by day.</summary>
[Service]
public static partial class CornucopiaService
{
    public static partial GeneralRequest meCornucopia();
    public static partial GeneralRequest cornucopia(int cornucopiaId);
    public static partial GeneralRequest reward(int cornucopiaId, int rewardDayIds);
}
