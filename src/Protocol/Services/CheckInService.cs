namespace com.zevazozadu.qv.services;

/// <summary>Signing in day by day.</summary>
[Service]
public static partial class CheckInService
{
    public static partial GeneralRequest myCheckIn();
    public static partial GeneralRequest dailyReward();
    public static partial GeneralRequest dailyShareReward();
    public static partial GeneralRequest accumulateReward(int days);
    public static partial GeneralRequest fillAd(); // a missed day, for watching a video
    public static partial GeneralRequest fillBuff(); // a missed day, with the buff that skips videos

    // The server offers these too; this client never asks.
    public static partial GeneralRequest fill();
}
