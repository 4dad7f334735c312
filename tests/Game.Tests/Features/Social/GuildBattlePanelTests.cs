/*
 * Checks what the guild battle lets a player do at the ore and at the gate, and what it tells him
 * when he can do nothing. OpenPanel adds the battle panel to the HUD. The local Enter functions
 * replace the player's scene and have the panel read it by SendBelow, as happens after entering or
 * a lost link. Notices then reach the shared GuildBattleModel, and the tests read labels, messages
 * and requests.
 */
namespace Game.Tests.Features;

public class GuildBattlePanelTests : HudTest
{
    const int Vein = 13605001;

    static GuildBattleModel Battle => GuildBattleModel.Instance;

    [Fact]
    public void Who_cannot_act_is_told_why()
    {
        var panel = OpenPanel();
        Enter(GuildBattleSceneDto.GuildBattleStateEnum_READY, 3);
        StepSeconds(1.2);
        Assert.Equal("帮战开始后才可以行动", Touch());
        Battle.playerInfo = new() { reliveCd = 2 };
        // Well over the 3 seconds have passed, but the clock stands at one second because the
        // battle has not begun. The player's own wait has run down to 0 meanwhile, and he is still
        // held back by the state READY.
        StepSeconds(4);
        Assert.Equal(("00:00:01", 0, "帮战开始后才可以行动"), (panel.expirelbl.Text, Battle.playerInfo.reliveCd, Touch()));

        Battle.Begin(600);
        StepSeconds(1.2);
        Assert.False(panel.actionBox.Active);
        Battle.playerInfo = new() { reliveCd = 3 };
        StepSeconds(1.2);
        // Of the 3 seconds 1.2 are gone, and Touch lets another half pass, so he is still waiting.
        // The 3 seconds that follow take him beyond the end.
        Assert.Equal("腿脚酸软，全身无力，暂时无法行动", Touch());
        StepSeconds(3);
        Assert.False(panel.actionBox.Active);

        Answer("/guildBattle/leaveQueue", new SuccessResponse());
        // Player 9 is at the ore first, so the player who comes second guards him instead of
        // digging. Only his own arrival is told.
        Battle.Note(new QueueInNotify { npcId = Vein, playerInfo = new() { playerId = "9" } });
        Push(new QueueInNotify { npcId = Vein, playerInfo = new() { playerId = Me.id } });
        Assert.Equal(["开始保护同盟采集秋明石！"], TakeTold());
        Assert.Equal(("退出守护", "当前正在保护队列中，无法分心"), (panel.actionBtn.Caption!.Text, Touch()));
        // Who guards somebody digs himself when that one has gone.
        Battle.Note(new QueueOutNotify { npcId = Vein, playerInfo = new() { playerId = "9" } });
        Assert.Equal("当前正在采集中，无法分心", Touch());
        Assert.Equal("退出采集", panel.actionBtn.Caption!.Text);
        _ = Asked;
        Loop.Click(panel.actionBtn.Node);
        Step();
        // Leaving is asked about first, and nothing is sent before he agrees.
        Assert.Empty(Asked);
        Agree();
        Assert.Equal(["/guildBattle/leaveQueue"], Asked);

        // Whatever the player opens and closes meanwhile, his hero stays.
        ModuleManager.Instance.FullScreens.Take("window").Dispose();
        // Closing a window would normally bring the joystick back, but he is still digging and
        // must not walk off.
        Assert.False(UIManager.Instance.GetVirtualJoystick()!.Active);
        Battle.SetInAction(true);
        // After a lost link his place is free for others.
        Enter(GuildBattleSceneDto.GuildBattleStateEnum_IN_PROGRESS, 500);
        Assert.True(UIManager.Instance.GetVirtualJoystick()!.Active);
        // Who has had to fight for a place that looked free reads the report of that.
        UIManager.Instance.EnterBattleMode();
        _ = TakeTold();
        Push(new QueueInNotify { npcId = Vein, playerInfo = new() { playerId = Me.id } });
        Assert.Empty(TakeTold());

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
            // Somewhere in the world, where a tap would send the hero.
            StepSeconds(0.5);
            foreach (var half in (ReadOnlySpan<InputKind>)[InputKind.Press, InputKind.Release])
                Loop.Input.Queue(new InputEvent(half, Loop.Screen.Size / 2));
            Step();
            // Demands exactly one message since the last reading and cuts off the "red: " before
            // it.
            return Assert.Single(TakeTold())["red: ".Length..];
        }
    }

    [Fact]
    public void Nobody_is_attacked_who_came_to_the_ore_as_the_player_pressed()
    {
        Open();
        ResourceNpcStateDto ore = new() { remainResources = 9, seats = [new() { npcId = 5, playerInfos = [] }] };
        ProxyGuildModule.OpenGuildBattleResourceCollectOpt(ore);
        StepSeconds(0.5);
        // The seat was empty when the window showed it and now holds a player of another guild. A
        // tap right after the change sends nothing; after half a second the player has had time to
        // see whom he would attack, and the same tap counts.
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

    [Fact]
    public void What_the_ore_offers_follows_who_is_a_friend_and_ends_with_the_ore()
    {
        var panel = OpenPanel();
        GuildModel.Instance.Join(new() { guildId = "1", guildName = "", players = [] });
        // The seat holds a player of guild 7. Its caption depends on the ties to that guild:
        // attack for a stranger, protect for an ally, and collect once the seat is empty.
        ResourceNpcStateDto ore = new() { npcId = Vein, remainResources = 9, seats = [new() { playerInfos = [new() { playerId = "9", guildId = "7" }] }] };
        Enter(ore);
        ProxyGuildModule.OpenGuildBattleResourceCollectOpt(ore);
        var seat = SceneObject.FindAny<GuildBattleResourceCollectOptController>()!.btnList[0].Caption;
        Assert.Equal("攻击", seat.Text);
        // The window is not opened again. It has to follow the change of alliance by itself.
        GuildModel.Instance.addAlliance(new() { guildId = "7" });
        Assert.Equal("保护", seat.Text);
        GuildModel.Instance.dismissAlliance("7");
        Assert.Equal("攻击", seat.Text);
        // After a lost link nobody may be there any more.
        Enter(new() { npcId = Vein, remainResources = 9, seats = [new() { playerInfos = [] }] });
        Assert.Equal("采集", seat.Text);
        // No remaining amount is given, so it is 0: the ore is used up, and the window closes with
        // a message.
        Battle.Note(new ResourcePointUpdateNotify { npcId = Vein });
        Step();
        Assert.Null(SceneObject.FindAny<GuildBattleResourceCollectOptController>());
        Assert.Equal(["red: 当前采集点的秋明石已经枯竭！"], TakeTold());

        void Enter(ResourceNpcStateDto state)
        {
            PlayerModel.Instance.Scene = new GuildBattleSceneDto { playerDtos = [], commonNpcStates = [state] };
            panel.Node.SendBelow("SetData");
        }
    }

    [Fact]
    public void At_a_gate_he_defends_his_friends_and_fights_others()
    {
        Open();
        GuildModel.Instance.Join(new() { guildId = "1", guildName = "", players = [] });
        // The one who stands at the gate belongs to guild 7. Until that guild is an ally the
        // button attacks, and afterwards it defends without the window being opened again.
        ProxyGuildModule.OpenGuildBattleGateOpt(new() { queue = [new() { playerId = "9", guildId = "7" }] });
        var gate = SceneObject.FindAny<GuildBattleGateOptCell>()!;
        Assert.Equal(("AttackBtn", "夺关"), (gate.btnSprite.SpriteName, gate.Caption.Text));
        GuildModel.Instance.addAlliance(new() { guildId = "7" });
        Assert.Equal(("ProtectionBtn", "守关"), (gate.btnSprite.SpriteName, gate.Caption.Text));
    }

    GuildBattleRightController OpenPanel()
    {
        Open();
        Hud.FindBelow("TopRightCopyAnchor")!.AddChild(Resources.Load<SceneObject>("Prefabs/Module/GuildModulePrefab/TopRightGuildBattle")!).Name = "TopRightGuildBattle";
        // Shown is set only when the panel has been added, so it is read last.
        return GuildBattleRightController.Shown!;
    }
}
