namespace Game.Tests.App;

/// <summary>Whether the player can see a battle that begins while he looks at something else.</summary>
public class RoomForBattleTests : RoadTest
{
    public RoomForBattleTests() => WalksOn = true;

    [Fact]
    public void No_screen_stays_before_a_battle()
    {
        Begin(makesHeroes: true);
        LogIn("百灵");
        StepUntil(static () => IsInWorld);
        Play.Step(90);
        List<string> stay = [];
        foreach (var (name, _, open, _) in AllScreens.OfPlayers.ToList())
        {
            open();
            Play.Step(20);
            UIManager.Instance.CloseOtherModule();
            Play.Step();
            if (ModuleManager.Instance.FullScreens.IsHeld || UIManager.Instance.HudCover.IsHeld)
                stay.Add(name);
            ModuleManager.Instance.ClearAllModules();
            Play.Step(5);
        }
        Assert.True(stay.Count == 0, string.Join('\n', stay));
    }
}
