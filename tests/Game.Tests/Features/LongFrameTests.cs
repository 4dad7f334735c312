/*
 * Checks that two clicks heard within one frame send a single paid request. The constructor
 * supplies prices and enough gold, and Payments pairs each request path with a method that
 * prepares a screen and returns its button. The theory clicks that button twice before it lets
 * time pass, then counts the requests with that path.
 */
namespace Game.Tests.Features;

/// <summary>Where the computer is slow, a frame hears many clicks.</summary>
public class LongFrameTests : ItemScreenTest
{
    const int Stone = 24036;

    /// <summary>
    /// Gold far exceeds each price, even five stones at 30, or 150, so poverty can't be what stops
    /// the second click.
    /// </summary>
    public LongFrameTests()
    {
        Rows(
            new StaticConfig { id = QVStaticConfigs.BOSS_ACTIVITY_INSPIRE_FEE, value = "10" },
            new StaticConfig { id = QVStaticConfigs.MAZE_DIRECT_DELIVER_PROP_COUNT, value = "5" },
            new Props { id = Stone, name = "天眼石", buyPrice = 30 },
            new GuildHolyTreeGrowth { id = 1, consume = 20 },
            new Fairyland { id = 1, desc = "", gold = 30 });
        Me.wealth!.gold = 1000;
    }

    /// <summary>
    /// The data is static and has no test instance yet, so each opener takes the instance as its
    /// argument.
    /// </summary>
    public static TheoryData<string, Func<LongFrameTests, SceneObject>> Payments => new()
    {
        { "/bossActivity/inspire", static test => test.Boss() },
        { "/fairyland/fairyland", static test => test.Fairyland() },
        { "/guild/holyTreeGrowth", static test => test.Tree() },
        { "/maze/directDeliver", static test => test.Maze() },
    };

    [Theory]
    [MemberData(nameof(Payments))]
    public void A_second_click_pays_for_nothing(string request, Func<LongFrameTests, SceneObject> open)
    {
        var button = open(this);
        Step();
        // Reading Asked empties it, which drops what opening the screen has sent.
        _ = Asked;
        Server.Script(request, PracticeServer.Answers.Reply(static () => new SuccessResponse()), times: 9);
        // No step may come between the clicks, or they would fall into different frames.
        Loop.Click(button);
        Loop.Click(button);
        Step(10);
        Assert.Single(Asked, asked => asked.StartsWith(request, StringComparison.Ordinal));
    }

    /// <summary>
    /// The agreement covers 10, the fee in the rows, and the test confirms nothing after its
    /// clicks.
    /// </summary>
    SceneObject Boss()
    {
        GameTempDateManager.Instance.Agree(nameof(BossLeftController), 10);
        return Open("BossModulePrefab/TopLeftBoss").FindBelow("Add")!;
    }

    SceneObject Fairyland()
    {
        Answer("/fairyland/enter", new FairylandDto { id = 1, remainTimes = 60_000 });
        PlayerModel.Instance.UpdateDongtianFd();
        Step();
        return Open("JuBaoPot/DongTianFudiPrefab").FindBelow("jubao")!;
    }

    SceneObject Tree()
    {
        var tree = Open("GuildModulePrefab/GuildTreeModulePrefab").Get<GuildTreeController>()!;
        tree.Open(new GuildHolyTreeDto { waterCount = 5 });
        tree.goldCheckbox.IsTicked = true;
        return tree.Node.FindBelow("Water")!;
    }

    SceneObject Maze()
    {
        GameTempDateManager.Instance._IsUseGoldToNextMazeScene = true;
        PlayerModel.Instance.Scene = new MazeSceneDto { name = "", playerDtos = [], currentLayer = 1, maxLayer = 3 };
        return Open("PlayerMazePrefab/TopRightMaze").FindBelow("Next")!;
    }

    SceneObject Open(string screen) => Layer.AddChild(Resources.Load<SceneObject>("Prefabs/Module/" + screen)!);
}
