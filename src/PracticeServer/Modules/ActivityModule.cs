namespace PracticeServer.Modules;

/// <summary>What the operators run; here nobody runs anything.</summary>
sealed class ActivityModule : Module
{
    public GeneralResponse enter(Player player) => new ActivityListDto { activities = [] };
}
