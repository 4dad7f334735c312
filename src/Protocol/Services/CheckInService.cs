namespace com.zevazozadu.qv.services;

/// <summary>Signing in day by day.</summary>
[Service]
public static partial class CheckInService
{
    public static partial Request<PlayerCheckInDto> myCheckIn();
    [Deed] public static partial Request<GeneralResponse> dailyReward();
    [Deed] public static partial Request<GeneralResponse> dailyShareReward();
    [Deed] public static partial Request<GeneralResponse> accumulateReward(int days);
    [Deed] public static partial Request<GeneralResponse> fillAd(); // a missed day, for watching a video
    [Deed] public static partial Request<GeneralResponse> fillBuff(); // a missed day, with the buff that skips videos

    // The server offers these too; this client never asks.
    public static partial Request<GeneralResponse> fill();
}
