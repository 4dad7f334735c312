namespace Game.Tests.Features;

public class GuildBattlePanelTests : HudTest
{
    const int Vein = 13605001;

    static GuildBattleModel Battle => GuildBattleModel.Instance;

    [Fact]
    public void Who_cannot_act_is_told_why()
    {
        Open();
        Hud.FindBelow("TopRightCopyAnchor")!.AddChild(Resources.Load<SceneObject>("Prefabs/Module/GuildModulePrefab/TopRightGuildBattle")!).Name = "TopRightGuildBattle";
        var panel = GuildBattleRightController.Shown!;
        Enter(GuildBattleSceneDto.GuildBattleStateEnum_READY, 3);
        StepSeconds(1.2);
        Assert.Equal("帮战开始后才可以行动", Touch());
        Battle.playerInfo = new() { reliveCd = 2 };
        StepSeconds(4);
        Assert.Equal(("00:00:01", 0, "帮战开始后才可以行动"), (panel.expirelbl.Text, Battle.playerInfo.reliveCd, Touch()));

        Battle.Begin(600);
        StepSeconds(1.2);
        Assert.False(panel.actionBox.Active);
        Battle.playerInfo = new() { reliveCd = 3 };
        StepSeconds(1.2);
        Assert.Equal("腿脚酸软，全身无力，暂时无法行动", Touch());
        StepSeconds(3);
        Assert.False(panel.actionBox.Active);

        Answer("/guildBattle/leaveQueue", new SuccessResponse());
        Battle.Note(new QueueInNotify { npcId = Vein, playerInfo = new() { playerId = "9" } });
        Battle.Note(new QueueInNotify { npcId = Vein, playerInfo = new() { playerId = Me.id } });
        Assert.Equal(("退出守护", "当前正在保护队列中，无法分心"), (panel.actionBtn.Caption!.Text, Touch()));
        // Who guards somebody digs himself when that one has gone.
        Battle.Note(new QueueOutNotify { npcId = Vein, playerInfo = new() { playerId = "9" } });
        Assert.Equal("当前正在采集中，无法分心", Touch());
        Assert.Equal("退出采集", panel.actionBtn.Caption!.Text);
        _ = Asked;
        Loop.Click(panel.actionBtn.Node);
        Step();
        Assert.Empty(Asked);
        Agree();
        Assert.Equal(["/guildBattle/leaveQueue"], Asked);

        // Whatever the player opens and closes meanwhile, his hero stays.
        ModuleManager.Instance.FullScreens.Take("window").Dispose();
        Assert.False(UIManager.Instance.GetVirtualJoystick()!.Active);
        Battle.SetInAction(true);
        // After a lost link his place is free for others.
        Enter(GuildBattleSceneDto.GuildBattleStateEnum_IN_PROGRESS, 500);
        Assert.True(UIManager.Instance.GetVirtualJoystick()!.Active);

        void Enter(int state, int seconds)
        {
            PlayerModel.Instance.Scene = new GuildBattleSceneDto
            {
                state = state,
                remainTime = seconds,
                playerDtos = [],
                commonNpcStates = [new ResourceNpcStateDto { npcId = Vein, seats = [new() { playerInfos = [] }] }],
            };
            panel.Node.SendBelow("SetData");
        }

        string Touch()
        {
            Assert.True(panel.actionBox.Active);
            panel.Node.Send("OnActionBox");
            Step();
            return Assert.Single(TakeTold())["red: ".Length..];
        }
    }

    /// <summary>After a lost link the battlefield has a new record.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Nobody_is_attacked_who_came_to_the_ore_as_the_player_pressed(bool isReturned)
    {
        Open();
        ResourceNpcStateDto ore = new() { seats = [new() { npcId = 5, playerInfos = [] }] };
        ProxyGuildModule.OpenGuildBattleResourceCollectOpt(ore);
        StepSeconds(0.5);
        if (isReturned)
            ore = new() { seats = [new() { npcId = 5, playerInfos = [] }] };
        PlayerModel.Instance.Scene = new GuildBattleSceneDto { playerDtos = [], commonNpcStates = [ore] };
        ore.seats[0].playerInfos.Add(new() { playerId = "9", guildId = "7" });
        ProxyGuildModule.RenewGuildBattleOpts();
        var seat = SceneObject.FindAny<GuildBattleResourceCollectOptCell>()!.Node;
        _ = Asked;
        Loop.Tap(seat);
        Step();
        Assert.Empty(Asked);
        StepSeconds(0.5);
        Loop.Tap(seat);
        Step();
        Assert.Equal(["/guildBattle/collect 5 0"], Asked);
    }
}
