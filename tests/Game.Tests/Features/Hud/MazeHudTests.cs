/*
 * Checks the pane that a maze puts on the screen: its countdown, the sale of more time, the way to
 * the next layer and the way out. The tests use an Open of their own, which builds the maze pane
 * instead of the main screen, so Hud stays null here. Buttons are worked by sending their messages
 * to the pane.
 */
namespace Game.Tests.Features;

public class MazeHudTests : HudTest
{
    const int Stone = 24036;

    readonly MazeSceneDto _maze = new() { name = "幻竹迷径", playerDtos = [], currentLayer = 1, maxLayer = 3 };

    MazeLeaveEvent Open(int minutes)
    {
        Rows(new StaticConfig { id = QVStaticConfigs.MAZE_DELAY, value = "10" }, new StaticConfig { id = QVStaticConfigs.MAZE_DELAY_FEE, value = "20" },
            new StaticConfig { id = QVStaticConfigs.MAZE_DIRECT_DELIVER_PROP_COUNT, value = "5" }, new Props { id = Stone, name = "天眼石", buyPrice = 30 });
        // The extra half second keeps the full number of minutes on the clock through the first
        // steps.
        _maze.expireAt = SystemTimeManager.time + minutes * 60_000 + 500;
        PlayerModel.Instance.Scene = _maze;
        var pane = Layer.AddChild(Resources.Load<SceneObject>("Prefabs/Module/PlayerMazePrefab/TopRightMaze")!).Get<MazeLeaveEvent>()!;
        pane.SetData();
        Step();
        return pane;
    }

    /// <summary>
    /// The limit is the ten minutes of MAZE_DELAY, and more time is offered below it, not at it.
    /// </summary>
    [Theory]
    [InlineData(9, true)]
    [InlineData(10, false)]
    [InlineData(65, false)]
    public void More_time_is_sold_when_it_gets_short(int minutes, bool isSold) => Assert.Equal(isSold, Open(minutes).delayedBtnObjTransf.Active);

    [Fact]
    public void Each_delay_costs_more_and_moves_the_end()
    {
        _maze.delayTimes = 1;
        var pane = Open(5);
        pane.Receive("OnDelayedBtn");
        // One delay was bought before, so the fee of 20 counts twice.
        Assert.Contains("40元宝", Told[^1]);
        // A window hides the main screen meanwhile.
        pane.Node.Active = false;
        // The pane is inactive when this arrives and must show 5 plus 10 minutes once it is back.
        Push(new MazeDelayResultDto { expireAt = _maze.expireAt + 600_000, delayTimes = 2 });
        pane.Node.Active = true;
        Step();
        Assert.StartsWith("00:15:", pane.remainTimeLbl.Text);
        // The way out is there until the server has closed the maze, and more time may come even then.
        StepSeconds(1000);
        Assert.Equal("00:00:00", pane.remainTimeLbl.Text);
        // The first result has moved the end in _maze as well. That end passed about 100 seconds
        // ago, so 600 more leave some 500, or 00:08:20.
        Push(new MazeDelayResultDto { expireAt = _maze.expireAt + 600_000, delayTimes = 3 });
        Assert.StartsWith("00:08:", pane.remainTimeLbl.Text);
    }

    [Theory]
    [InlineData(5, false, 0, 150, "/maze/directDeliver")]
    [InlineData(3, false, 99, 60, "red: 您身上的天眼石不足")]
    [InlineData(3, true, 60, 60, "/maze/directDeliver")]
    [InlineData(3, true, 59, 60, "red: 元宝不足")]
    public void The_way_on_costs_stones_or_gold_for_those_that_are_missing(int stones, bool paysGold, int gold, int price, string outcome)
    {
        var pane = Open(5);
        Me.wealth!.gold = gold;
        // They lie in two stacks.
        Answer("/backpack/getBackpack", new BackpackDto { capability = 9, dtos = [new() { index = 0, itemId = Stone, count = 1 }, new() { index = 1, itemId = Stone, count = stones - 1 }] });
        PacketModel.Instance.update();
        Step();
        // Reading empties both lists, so that Single below sees just what the click leads to.
        _ = (Asked, TakeTold());
        pane.Receive("OnClickNextMazeScene");
        // Two missing stones at 30 make 60. With none missing the label names the full price of 5,
        // 150.
        Assert.Equal($"道具不足元宝代替（需{price}元宝）", SceneObject.FindAny<WindowCheckBoxView>()!.checkboxLabel.Text);
        Answer("/maze/directDeliver", new SuccessResponse());
        AgreeInDialog(ticksBox: paysGold);
        Assert.Equal(outcome, Asked.Concat(Told).Single());
    }

    [Fact]
    public void On_the_last_layer_no_way_leads_on()
    {
        _maze.currentLayer = 3;
        var pane = Open(5);
        Assert.False(pane.nextSceneObj.Active);
        pane.Receive("OnClickNextMazeScene");
        Assert.Equal("red: 已经到达最高层", Told[^1]);
        pane.Receive("OnClickLeave");
        Answer("/maze/quit", PracticeServer.Answers.Error("雾太浓了"));
        Agree();
        // The server refused to let him go, so he stays and must be able to meet people again.
        Assert.True(NpcView.EnableTrigger);
    }
}
