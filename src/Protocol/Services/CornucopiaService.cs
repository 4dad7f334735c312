/*
 * Reads the player's state with meCornucopia; both Deeds name a cornucopia by id, and reward takes
 * one int for rewardDayIds.
 */
namespace com.zevazozadu.qv.services;

/// <summary>Gold that comes back day by day.</summary>
[Service]
public static partial class CornucopiaService
{
    public static partial Request<PlayerCornucopiaDto> meCornucopia();
    [Deed] public static partial Request<GeneralResponse> cornucopia(int cornucopiaId);
    [Deed] public static partial Request<GeneralResponse> reward(int cornucopiaId, int rewardDayIds);
}
