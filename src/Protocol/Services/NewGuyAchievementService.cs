namespace com.zevazozadu.qv.services;

/// <summary>Goals for the first days.</summary>
[Service]
public static partial class NewGuyAchievementService
{
    public static partial GeneralRequest myAchievement();
    public static partial GeneralRequest reward(int achievementId);
}
