namespace PracticeServer.Modules;

/// <summary>The aims of a player's first days; there are none here, so nothing leads to them.</summary>
sealed class NewGuyAchievementModule : Module
{
    public GeneralResponse myAchievement(Player player) => new SuccessResponse();
}
