namespace com.zevazozadu.qv.services;

/// <summary>Goals for the first days.</summary>
[Service]
public static partial class NewGuyAchievementService
{
    public static partial Request<GeneralResponse> myAchievement(); // answers a PlayerNewGuyAchievementDto until these days are over
    [Deed] public static partial Request<GeneralResponse> reward(int achievementId);
}
