/*
 * Drives the developer console through the HUD and checks the result in the player's model, the
 * log, the requests sent and the nodes on screen. A test opens the HUD first and then the console,
 * either by its button or through ProxyTestModule. Submit and Use click nodes by their path below
 * the window, then step the loop so that the outcome is there to assert.
 */
namespace Game.Tests.Features;

public class DeveloperConsoleTests : HudTest
{
    /// <summary>
    /// xUnit builds a new instance for each test, so this static flag is set before the test body
    /// runs. The theory at the end overrides it before it opens the HUD.
    /// </summary>
    public DeveloperConsoleTests() => GameInfo.IsForDeveloper = true;

    /// <summary>
    /// Looked up anew at each use, so the window must be open by then; the ! only silences the
    /// compiler.
    /// </summary>
    TestWinController Console => Layer.GetBelow<TestWinController>()!;

    void Submit(string command)
    {
        Console.uiInput.Value = command;
        Loop.Click(Console.Node.FindChild("Commands/Submit")!);
        StepSeconds(0.5);
    }

    void Use(string tool)
    {
        ProxyTestModule.Open();
        StepSeconds(1);
        Loop.Click(Console.Node.FindChild("Tools/" + tool)!);
        Step(2);
    }

    [Fact]
    public void The_server_does_what_is_typed()
    {
        Open();
        Click("TopRightAnchor/TestBtn");
        StepSeconds(1);
        Console.OnSelectionChange("#add_gold count");
        Assert.Equal("#add_gold count", Console.uiInput.Value);
        Submit("#add_gold 1");
        var gold = PlayerModel.Instance.GetWealth().gold;
        Submit("#add_gold 25");
        Assert.Equal(gold + 25, PlayerModel.Instance.GetWealth().gold);
        // An amount that is not a number leaves the gold at the earlier sum plus 25.
        Submit("#add_gold many");
        Assert.Contains(Lines, line => line.Contains("Gm Cmd"));
        Assert.Equal(gold + 25, PlayerModel.Instance.GetWealth().gold);
        // The commands above have left requests behind. Once they are cleared, an empty list
        // proves that scene_daynight is carried out without the server.
        Asked.Clear();
        Submit("scene_daynight 2");
        Assert.Empty(Asked);
        Loop.Click(Console.Node.FindChild("Frame/CloseButton")!);
        StepSeconds(1);
        Assert.Null(SceneObject.FindAny<TestWinController>());
    }

    [Fact]
    public void Tools_switch_and_report()
    {
        Open();
        Use("TestMode");
        Assert.True(DeveloperSwitches.TestMode);
        ProxyTestModule.Open();
        Assert.Equal("CloseTestMode", Console.testModeBtn.Caption!.Text);
        Use("SpeedUp");
        // With the tool on, the scale asked for is doubled: 1.5 becomes 3.
        SystemSetting.SetTimeScale(true, 1.5f);
        Assert.Equal(3, Loop.Clock.Scale);
        // Pet 8 keeps guideOrder 0, so it is neither met nor listed. The report puts 9 before 7
        // because -1 sorts before 1. Series 99 stands twice in pet 7 but gives one error.
        Rows(
            new Pet { id = 7, guideOrder = 1, raceId = 2, skillSeriesId = [99, 99] }, new Pet { id = 8, raceId = 2, skillSeriesId = [] },
            new Pet { id = 9, guideOrder = -1, raceId = 2, skillSeriesId = [] });
        Use("AllPets");
        Assert.Equal((true, false), (IllustrationModel.Instance.petHasMet(7), IllustrationModel.Instance.petHasMet(8)));
        IllustrationManager.Instance.SetUp();
        Use("PetInfo");
        Assert.Contains("raceId = 2 ==== ,9,7", Lines);
        Use("TestData");
        Assert.Equal(["pet.skillSeriesId Error id=99"], TakeErrors());
    }

    [Fact]
    public void What_the_pools_hold_is_shown_for_each_kind_that_is_ticked()
    {
        Open();
        Use("Pools");
        StepSeconds(1);
        var pools = Layer.GetBelow<GameResourcePoolDisplay>()!;
        var (report, others) = (pools.Node.FindChild("DONT_DESTROY/Report")!, pools.Node.FindChild("DESTROY_NO_REFERENCE/Report")!);
        Assert.False(report.Active);
        Loop.Click(pools.Node.FindChild("DONT_DESTROY/Shown")!);
        Step(2);
        Assert.Equal((true, false), (report.Active, others.Active));
        Assert.Equal(ResourcePoolManager.Instance.GetSpawnedSituation(ResourcePoolManager.PoolType.DONT_DESTROY), report.GetBelow<Label>()!.Text);
        Loop.Click(pools.Node.FindChild("Close")!);
        StepSeconds(1);
        Assert.Null(SceneObject.FindAny<GameResourcePoolDisplay>());
    }

    /// <summary>
    /// Each row fails just one condition: the first has the developer flag on another channel, the
    /// second the test channel without the flag. Either failure hides the button and makes Open
    /// return null.
    /// </summary>
    [Theory]
    [InlineData(true, 3)] // a publishing channel
    [InlineData(false, AgencyPlatform.ClientMode_test)] // a player
    public void Only_developers_have_one(bool isDeveloper, int channel)
    {
        (GameInfo.IsForDeveloper, Version.ClientMode) = (isDeveloper, channel);
        Open();
        Assert.False(Shows("TestBtn"));
        Assert.Null(ProxyTestModule.Open());
    }
}
