using PracticeServer;

namespace Game.Tests.App;

/// <summary>Whatever has happened to him, the player is called to the same things as after a new login.</summary>
public class MarkRoadTests : RoadTest
{
    public MarkRoadTests() => WalksOn = true;

    /// <summary>Marks and glowing buttons of the main screen, icons at its edge, and the activities behind the marks that several share.</summary>
    static IEnumerable<string> Calls =>
    [
        .. SceneObject.Find("MainUIObject")!.AllBelow().Where(static node => node is { ActiveInHierarchy: true, Name: "TipMark" or "Glow" }).Select(static node => node.Parent!.Name),
        .. GuideManager.Instance.IconStack!.Children.Select(static icon => icon.Name),
        .. from activity in (BaseUIInfo[])
           [
               DailyCopyUIInfoModel.Instance, ActiveEventUIInfoModel.Instance, PetDrawExUIInfoModel.Instance,
               ChallengeUIInfoModel.Instance, TowerUIInfoModel.Instance, CrossLobbyUIInfoModel.Instance,
           ]
           where activity.showTipMark
           select activity.GetType().Name,
        $"stars: {LingxiBeidouManager.Instance.showTipMark}",
    ];

    [Fact]
    public void A_new_login_calls_him_to_nothing_new()
    {
        Begin(makesHeroes: true);
        // A present may come due between two looks.
        Play.Server.Script("/onlineBonus/onlineBonus", Answers.Error("稍后再来"), times: int.MaxValue);
        Enter();
        Compare(() => Do("#add_player_exp 60000"));
        Compare(() => Do("#add_player_exp 3000000"));
        Compare(() => Do("#deposit 638 980 False"));
        Compare(() => Loop.Step(1f / GameLoop.FramesPerSecond, (float)TimeSpan.FromDays(1).TotalSeconds));
    }

    static void Do(string command) => ServiceRequestAction.requestServer(GmService.execute(command));

    void Enter()
    {
        LogIn();
        StepUntil(static () => IsInWorld);
        Play.Step(5 * GameLoop.FramesPerSecond);
    }

    void Compare(Action happen)
    {
        happen();
        Play.Step(5 * GameLoop.FramesPerSecond);
        var before = Calls.Order().ToList();
        Leave();
        Enter();
        Assert.Equal(Calls.Order(), before);
    }
}
