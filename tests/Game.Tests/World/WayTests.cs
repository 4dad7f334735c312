/*
 * Sends the hero towards NPCs, scenes, missions and other people through the game client's own
 * route finder, and checks where he ends up, what he is asked on the way and when he gives up.
 * Most tests set the scene from the server side, name a goal, step the game loop frame by frame
 * and then read the client: the next NPC on the route, the mission mark, the labels shown or the
 * requests sent. Client and server state meet here, since the client lives in singletons such as
 * the guide and the mission model, while the server holds its own record of the same player. After
 * a change of scene the tests wait for the new scene id and then for the hero before they touch
 * him.
 */
using System.Numerics;
using PracticeServer;
using PracticeServer.Modules;

namespace Game.Tests.World;

/// <summary>How far the hero is led, and what the player is told when it goes no further.</summary>
public class WayTests : WorldTest
{
    /// <summary>
    /// The first four are scene ids, the next three NPC ids, and the last is a mission id.
    /// </summary>
    const int Village = 1340, TeaHill = 1341, GuildLand = 1343, Kunlun = 1500, OldTeaPicker = 13410002, Doorkeeper = 13410031, Rascal = 13406002, Scolding = 1020202;

    /// <summary>Beside one of its gates.</summary>
    static readonly Vector3 EntryOfKunlun = new(-7.4f, 0, 12.9f);

    /// <summary>
    /// xUnit builds a new instance for each test case, so every case, each row of a theory
    /// included, begins with this entry.
    /// </summary>
    public WayTests() => EnterVillage();

    static MissionGuidePathFinder Guide => MissionGuidePathFinder.Instance;

    /// <summary>
    /// The server's side of the player whose id the client holds. Setting something on its record
    /// leaves the client's PlayerModel as it was, so a test that needs both to agree sets both.
    /// </summary>
    Player Me => Play.Server.WithId(PlayerModel.Instance.GetPlayerId());

    /// <summary>
    /// Looks for a part of the text, compared character by character, so a label may hold more than
    /// the words asked for.
    /// </summary>
    static bool Reads(string text) => SceneObject.FindAll<Label>().Exists(label => label.Text.Contains(text, StringComparison.Ordinal));

    [Fact]
    public void A_gate_that_was_closed_is_tried_again()
    {
        // Only the NPC who hands the mission out is filled in, so he is the one goal the guide can
        // take from it.
        var mission = new PlayerMissionDto { mission = new() { acceptNpc = DataCache.getDtoByCls<Npc>(OldTeaPicker) } };
        for (var tap = 0; tap < 2; tap++)
        {
            Play.Server.Script("/scene/enter", Answers.Error("20级才能进入"));
            // Must come before the tap: otherwise the request of the first round would satisfy the
            // wait in the second, and a tap that asks nothing would go unnoticed.
            Play.Asked.Clear();
            Guide.FindPath(mission);
            StepUntil(() => Play.Asked.Exists(static request => request.action == "/scene/enter"));
            Play.Step(5);
            // The refusal has to clear both the route and the mark. The second round then shows
            // that the same tap sends the request again.
            Assert.Equal((false, false), (Guide.IsPathFinding(Hero.Position), Guide.InMissionMark));
        }
    }

    [Fact]
    public void Who_has_been_stopped_on_his_way_sets_out_again_with_a_tap()
    {
        var mission = new PlayerMissionDto { mission = new() { acceptNpc = DataCache.getDtoByCls<Npc>(OldTeaPicker) } };
        var hero = Hero.Get<PlayerView>()!;
        for (var tap = 0; tap < 2; tap++)
        {
            Guide.FindPath(mission);
            Play.Step(5);
            // The second round is the one that matters: the hero was halted without the guide
            // being told, and the same mission must still set him walking.
            Assert.False(hero.IsStop());
            // As a cut to another view does.
            hero.StopAndIdle();
            Play.Step(5);
        }
    }

    /// <summary>He has turned it down, or the other one has thought better of it.</summary>
    [Theory]
    [InlineData("Cancel", true)]
    [InlineData("Ok", true)]
    [InlineData("Cancel", false)]
    public void Who_stands_still_for_a_duel_goes_on_when_there_is_none(string answer, bool isLed)
    {
        var (hero, duels, other) = (Hero.Get<PlayerView>()!, Play.Server.Module<PvpModule>(), Play.Server.Player("谢砚"));
        duels.invite(other, Me.Id);
        Play.Step(3 * GameLoop.FramesPerSecond);
        // One case walks by the guide, the other by a plain order to a point 8 units off, far
        // enough that he is still on his way when he is halted.
        if (isLed)
            Guide.FindNpcWithId(OldTeaPicker);
        else
            hero.WalkToPoint(Hero.Position + new Vector3(0, 0, 8));
        Play.Step(10);
        Loop.Click(SceneObject.Find("GuideLearnButton(Clone)")!);
        Play.Step(30);
        Assert.True(hero.IsStop());
        var place = Hero.Position;
        // The invitation is withdrawn before the player answers, so even "Ok" leads to no duel.
        // That is why both answers expect the same outcome.
        duels.cancelInvite(other, Me.Id);
        Loop.Click(SceneObject.FindAny<WindowView>()!.Node.FindChild(answer)!);
        Play.Step(30);
        // More than 2 units from where he stood means he took up his walk again. The mark must
        // equal isLed, so a plain walk does not turn into a guided one.
        Assert.Equal((true, isLed), (Vector3.Distance(place, Hero.Position) > 2, Guide.InMissionMark));
    }

    [Fact]
    public void Nobody_walks_on_for_a_mission_that_is_gone()
    {
        var (mission, missions) = (new PlayerMissionDto { missionId = Scolding }, MissionManager.Instance.model);
        missions.AddMission(mission);
        Guide.FindNpcWithId(OldTeaPicker);
        missions.RemoveMission(Scolding);
        // This way was asked for by NPC id and not by mission, so taking the mission away leaves
        // it standing.
        Assert.NotNull(Guide.GetNextNpc());
        missions.AddMission(mission);
        Guide.FindPath(mission);
        Play.Step(5);
        Assert.False(Hero.Get<PlayerView>()!.IsStop());
        missions.RemoveMission(Scolding);
        // Now the way came from the mission itself, so its removal has to drop the next NPC and
        // halt the hero at once, with no frame stepped in between.
        Assert.Equal((null, true), (Guide.GetNextNpc(), Hero.Get<PlayerView>()!.IsStop()));
    }

    /// <summary>There the player has something to do himself, and nothing should send him back to his list.</summary>
    [Fact]
    public void A_mission_leads_to_where_a_thing_is_to_be_used_and_no_further()
    {
        var mission = new PlayerMissionDto
        {
            status = PlayerMissionDto.PlayerMissionStatus_Progress,
            mission = new() { sceneId = Village, submitConditions = new() { submitConditionArray = [new SubmitCondition_33 { sceneId = Village, x = 16.6f, y = -17.2f, radius = 4 }] } },
        };
        // True while he is still outside the place. The wait below relies on it turning false once
        // he has arrived.
        Assert.True(MissionGuidePathFinder.LeadsOn(mission));
        Guide.FindPath(mission);
        StepUntil(() => !MissionGuidePathFinder.LeadsOn(mission));
        // The condition's y is the world's Z, and height is left out of the measure. With a radius
        // of 4, a distance of 3 to 4 means he halts just inside the edge and does not go on to the
        // middle.
        Assert.InRange(Vector3.Distance(Hero.Position with { Y = 0 }, new(16.6f, 0, -17.2f)), 3, 4);
    }

    [Fact]
    public void The_hero_makes_no_detour_through_a_scene_that_lies_between()
    {
        const int SouthernRoad = 1700;
        Guide.FindScene(Kunlun, 0, 0);
        // Read without stepping a frame, so FindScene must have picked the first gate already.
        // From the village it has to be the one that leads straight to the southern road.
        Assert.Equal(SouthernRoad, Assert.IsType<NpcDoubleTeleport>(Guide.GetNextNpc()).toSceneId);
    }

    [Fact]
    public void Where_no_road_leads_out_the_hero_is_asked_to_leave_first_and_then_led_on()
    {
        Play.Server.Push(Play.Server.Module<SceneModule>().Bring(Me, GuildLand, 0, 0), Me);
        StepUntil(static () => World.worldModel?.sceneDto?.id == GuildLand);
        AwaitHero();
        Guide.FindNpcWithId(OldTeaPicker);
        Play.Step(5);
        // While the question is open he is not marked as led, though the goal is kept for the
        // answer.
        Assert.Equal((true, false), (Reads("您要离开帮会领地吗?"), Guide.InMissionMark));
        Loop.Click(SceneObject.FindAny<WindowView>()!.Node.FindChild("Ok")!);
        StepUntil(static () => World.worldModel?.sceneDto?.id != GuildLand);
        // Nobody names the goal again after "Ok": the guide has to resume it by itself, and the
        // gate to the tea hill is the next step towards the old tea picker.
        StepUntil(static () => Guide.GetNextNpc() is NpcDoubleTeleport { toSceneId: TeaHill });
    }

    [Fact]
    public void Who_would_rather_stay_is_not_led_on_when_he_has_to_leave()
    {
        const int Lair = 1600;
        Me.Record.grade = 40;
        Play.Server.Module<BossActivityModule>().Open();
        World.Enter(Lair, -1, false);
        Await(Lair);
        Guide.FindNpcWithId(OldTeaPicker);
        Play.Step(5);
        Assert.True(Reads("您确定要退出Boss战吗？"));
        // The click goes to the parent of the cancel label, which is the node that takes it.
        Loop.Click(SceneObject.FindAny<WindowView>()!.cancelLabel.Node.Parent!);
        Play.Step(2);
        // The server takes him out although he declined. He is now where a road to the tea picker
        // exists, so a goal that was kept would show itself within the next 60 frames.
        Play.Server.Push(Play.Server.Module<SceneModule>().Bring(Me, Village, 0, 0), Me);
        Await(Village);
        Play.Step(60);
        Assert.Null(Guide.GetNextNpc());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_is_taken_elsewhere_has_given_up_his_way(bool fromCutOffLand)
    {
        const int Lair = 1600;
        Me.Record.grade = 40;
        Play.Server.Module<BossActivityModule>().Open();
        if (fromCutOffLand)
            Send(GuildLand);
        // There he is asked first whether he wants to leave, and says nothing.
        Guide.FindScene(Kunlun, 0, 0);
        Play.Step(5);
        // In one case he is already walking to a gate, in the other the question about leaving is
        // still unanswered. Entering another scene has to end both.
        World.Enter(Lair, -1, false);
        Await(Lair);
        Play.Step(60);
        Assert.Equal((true, false, false), (Hero.Get<PlayerView>()!.IsStop(), Guide.IsPathFinding(Hero.Position), Guide.InMissionMark));
        // Back in the village the way to Kunlun could be taken up again, so an empty next NPC here
        // shows that the goal was forgotten and not just put off.
        Send(Village);
        Play.Step(60);
        Assert.Null(Guide.GetNextNpc());

        void Send(int scene)
        {
            Play.Server.Push(Play.Server.Module<SceneModule>().Bring(Me, scene, 0, 0), Me);
            Await(scene);
        }
    }

    /// <summary>
    /// Waits for the scene id first and the hero second, after which Hero can be used in the new
    /// scene.
    /// </summary>
    void Await(int scene)
    {
        StepUntil(() => World.worldModel?.sceneDto?.id == scene);
        AwaitHero();
    }

    /// <summary>Nor does he stop at him when he would rather rob somebody whom he sees behind him.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_gate_beside_the_way_to_somebody_does_not_take_him_elsewhere(bool robs)
    {
        const int Novice = 15000002;
        var carrier = Play.Server.Player("谢砚");
        carrier.Record.grade = 40;
        Play.Server.Module<EscortModule>().startEscort(carrier, isSecure: false);
        (carrier.Record.sceneId, carrier.Record.x, carrier.Record.y) = (Kunlun, 5.4f, 12);
        // Called once scene and coordinates are written to the record, since they say where the
        // carrier is to stand.
        Play.Server.Module<SceneModule>().Settle(carrier);
        EnterKunlun();
        People.GetNpcUnit(Novice)!.Trigger();
        if (robs)
            ProxyEscortModule.RoleEscort(World.worldModel!.GetSimpleQVPlayerDto(carrier.Id)!);
        // Leaving Kunlun ends the wait as well. Then both values below are false, which fits
        // neither case, so a gate that took him away fails at the assertion.
        StepUntil(() => NPCDialogue.IsNpcDialogueMode || HasRobbed() || World.worldModel?.sceneDto?.id != Kunlun);
        Assert.Equal((!robs, robs), (NPCDialogue.IsNpcDialogueMode, HasRobbed()));

        bool HasRobbed() => Play.Asked.Exists(static request => request.action == "/escort/rob");
    }

    [Fact]
    public void A_gate_takes_only_who_walks_into_it()
    {
        const int Gate = 15007002;
        EnterKunlun();
        var (hero, gate) = (Hero.Get<HeroView>()!, People.GetNpcUnit(Gate)!.Node.Position);
        // About 1.49 units from the gate along the ground (1.4 and 0.5 as the two sides), so
        // whoever catches the victim stands beside the gate without having walked into it.
        var victim = new SceneObject("victim", LayerManager.getWorldLayer()) { Position = gate + new Vector3(1.4f, 0, -0.5f) };
        var isCaught = false;
        hero.SetFollowTarget(victim, () => isCaught = true);
        StepUntil(() => isCaught);
        // For a battle the world goes away.
        WorldManager.Stop();
        Play.Step(2);
        WorldManager.Start();
        Play.Step(60);
        // Starting the world again while he stands near the gate must not count as walking into
        // it.
        Assert.Equal(Kunlun, World.worldModel?.sceneDto?.id);

        // Later he comes back by himself, and only his last step takes him into it.
        var aside = Vector3.Normalize((EntryOfKunlun - gate) with { Y = 0 });
        // He first goes 4 units off and then to 1.3, which is nearer than the victim stood. The
        // direction has its height removed, so both points lie level with the gate.
        hero.WalkToPoint(gate + 4 * aside);
        Play.Step(60);
        hero.WalkToPoint(gate + 1.3f * aside);
        StepUntil(static () => World.worldModel?.sceneDto?.id != Kunlun, 5);
    }

    [Fact]
    public void Who_runs_after_somebody_gives_up_only_when_he_is_led_elsewhere()
    {
        // A count and not a flag, so that a second call for the same chase would show.
        var (hero, caught) = (Hero.Get<HeroView>()!, 0);
        var other = new SceneObject("other", LayerManager.getWorldLayer()) { Position = Hero.Position + new Vector3(0, 0, -3) };
        hero.SetFollowTarget(other, () => caught++);
        // He gets to where the other one was, who has gone on meanwhile.
        other.Position += new Vector3(0, 0, -3);
        Play.Step(5 * GameLoop.FramesPerSecond);
        // The other one moved from 3 to 6 units away after the chase began, so a hero who only
        // went to the first spot would not have caught him.
        Assert.Equal(1, caught);

        other.Position = Hero.Position + new Vector3(0, 0, 6);
        hero.SetFollowTarget(other, () => caught++);
        Guide.FindNpcWithId(Known.Npc.GuildSteward);
        StepUntil(static () => NPCDialogue.IsNpcDialogueMode);
        // The new chase was replaced by the way to the steward. The dialogue shows that he arrived
        // there, and the unchanged count that the chase ended without its callback.
        Assert.Equal(1, caught);
    }

    /// <summary>The player may be in its land, or has yet to get there.</summary>
    [Fact]
    public void A_guild_s_errands_lead_to_whoever_can_be_reached()
    {
        const int Errands = 13430021;
        (PlayerModel.Instance.GetPlayer().grade, PlayerModel.Instance.GetPlayer().guildId) = (15, "1");
        MissionManager.Instance.model.Forget();
        SceneObject.FindAny<MissionGuideController>()!.Node.Send("OnShowAcceptable");
        MissionManager.Instance.model.TakeProgress(new()
        {
            cycleMissionType = [new() { cycleMissionTypeId = CycleMissionType.CycleMissionTypeEnum_CYCLE_REFRESH, progressCount = 5, submitCount = 5 }],
        });
        Assert.Equal("帮务", SceneObject.FindAny<MissionGuideView>()!.mission_npc_name.Text);
        // Outside the guild's land the errand leads to the steward; once he has been brought
        // inside, the same clicks must lead to the NPC there.
        AssertLedTo(Known.Npc.GuildSteward);
        Play.Server.Push(Play.Server.Module<SceneModule>().Bring(Me, GuildLand, 0, 0), Me);
        StepUntil(static () => World.worldModel?.sceneDto?.id == GuildLand);
        AwaitHero();
        AssertLedTo(Errands);

        // Tries both places a player can tap, the guide's view and the line in the list. The path
        // is cleared in between so that the second check cannot pass on the route left by the
        // first. Single also fails when no active line, or more than one, names the errand.
        static void AssertLedTo(int npc)
        {
            SceneObject.FindAny<MissionGuideView>()!.Node.Send("OnGuidClick");
            Assert.Equal(npc, Guide.GetNextNpc()?.id);
            Guide.ClearNpcPath();
            SceneObject.FindAll<MissionGuideCell>().Single(static line => line.Node.ActiveInHierarchy && line.descLbl.Text.Contains("帮务")).Node.Send("OnClick");
            Assert.Equal(npc, Guide.GetNextNpc()?.id);
            Guide.ClearNpcPath();
        }
    }

    [Fact]
    public void Whoever_wants_something_behind_a_wall_is_led_to_its_gate()
    {
        const int Field = 1360, Ore = 13605004, OreWithin = 13605005, Gate = 13606001, GateFromWithin = 13606002;
        var reached = 0;
        // Keeps the id of the post reached last; 0 stands for none yet.
        World.GuildPostReached += post => reached = post.npcId;
        // Entering the field is answered with a battle in progress, in which both ores have
        // something left and both gates have empty queues.
        Play.Server.Script("/scene/enter", Answers.Reply(static () => new GuildBattleSceneDto
        {
            id = Field,
            name = "",
            playerDtos = [],
            state = GuildBattleSceneDto.GuildBattleStateEnum_IN_PROGRESS,
            personalNpcStates = [],
            commonNpcStates =
            [
                .. new[] { Ore, OreWithin }.Select(static ore => new ResourceNpcStateDto { npcId = ore, remainResources = 9, seats = [new() { playerInfos = [] }] }),
                .. new[] { Gate, GateFromWithin }.Select(static gate => new GateNpcStateDto { npcId = gate, queue = [] }),
            ],
        }));
        World.Enter(Field, -1, false);
        StepUntil(static () => World.worldModel?.sceneDto?.id == Field);
        AwaitHero();
        // Others see him where he can get, though he taps the ground behind the wall or runs after somebody there.
        var hero = Hero.Get<HeroView>()!;
        // The ore is reached for by a tap on the ground, the inner gate by running after it, so
        // both kinds of walk are covered.
        foreach (var post in (ReadOnlySpan<int>)[OreWithin, GateFromWithin])
        {
            var within = People.GetNpcUnit(post)!.Node;
            if (post == OreWithin)
                hero.WalkTowards(within.Position);
            else
                hero.SetFollowTarget(within, static () => { });
            var told = hero.GetSimpleQVPlayerDto()!;
            // What others are told is a flat x and y, so it is put back on the ground as X and Z
            // before asking whether it connects to where he stands. He must also be walking, or
            // his own place would pass.
            Assert.Equal((false, true), (hero.IsStop(), Navigation.Connects(hero.Node.Position, SceneGround.GetSceneStandPosition(new(told.x, 0, told.y)))));
            hero.StopAndIdle();
        }
        // From outside, both posts behind the wall lead to the outer gate, while the ore on this
        // side is reached directly.
        AssertLed(OreWithin, Gate, "闯关");
        AssertLed(GateFromWithin, Gate, "闯关");
        AssertLed(Ore, Ore, "采集");
        var gate = (NpcGate)DataCache.getDtoByCls<Npc>(Gate)!;
        // Puts him where the gate lets people out, behind the wall. From there the results turn
        // round: the inner ore is reached directly, and the outer one by way of the inner gate.
        Play.Server.Push(new PointResetNotify { playerId = Me.Id, sceneId = Field, x = gate.toX, y = gate.toY }, Me);
        Play.Step(2);
        AssertLed(OreWithin, OreWithin, "采集");
        // Nobody has to be beaten on the way out.
        AssertLed(Ore, GateFromWithin, "出关");

        void AssertLed(int wanted, int met, string offered)
        {
            // Reset before the guide is asked, or the wait would end at once with the post from
            // the call before.
            reached = 0;
            Guide.FindNpcWithId(wanted);
            StepUntil(() => reached != 0);
            Assert.Equal((met, true), (reached, Reads(offered)));
            // Both panels are closed so that their text cannot satisfy the next call's check.
            ProxyGuildModule.CloseGuildBattleGateOpt();
            ProxyGuildModule.CloseGuildBattleResourceCollectOpt();
            Play.Step(2);
        }
    }

    [Fact]
    public void A_monster_that_has_gone_is_said_to_be_away()
    {
        var mission = new PlayerMissionDto { missionId = Scolding, status = PlayerMissionDto.PlayerMissionStatus_Progress };
        // The client has to have handled the monster's disappearance before the mission is tapped,
        // hence the frames stepped in between.
        Play.Server.Push(new NpcDisappearNotify { sceneId = Village, npcId = Rascal }, Me);
        Play.Step(2);
        Guide.FindPath(mission);
        Play.Step(2);
        Assert.True(Reads("该Npc还未刷新"));
    }

    [Fact]
    public void From_the_list_of_dungeons_the_hero_gets_to_a_dungeons_door()
    {
        const int Pines = 1342;
        var scenes = Play.Server.Module<SceneModule>();
        // Server and client each hold a grade, and both are raised here.
        Me.Record.grade = PlayerModel.Instance.GetPlayer().grade = 20;
        // No monster has him fight on the way.
        DeveloperSwitches.TestMode = true;
        scenes.Explore(Me, TeaHill);
        Play.Server.Push(scenes.Bring(Me, Pines, 0, 0), Me);
        StepUntil(static () => World.worldModel?.sceneDto?.id == Pines);
        AwaitHero();
        Go();
        StepUntil(static () => World.worldModel?.sceneDto?.id == TeaHill);
        AwaitHero();
        StepUntil(StandsAtDoor);
        // Who is in that land already only has to walk.
        Hero.Get<PlayerView>()!.StopWalk(SceneGround.GetSceneStandPosition(new(0, 0, 0)));
        // The first trip's requests are dropped, so the last check speaks only of the second one.
        Play.Asked.Clear();
        Go();
        StepUntil(StandsAtDoor);
        Assert.DoesNotContain(Play.Asked, static request => request.action == "/scene/transmit");

        // Needs the doorkeeper to be present, so it is asked only after the tea hill has been
        // entered.
        static bool StandsAtDoor() => Vector3.Distance(Hero.Position, People.GetNpcUnit(Doorkeeper)!.Node.Position) < 2;

        // Goes through the list as a player would: opens it, waits until it has entries, gives it
        // 20 more frames and presses the move button of the first.
        void Go()
        {
            ProxySingleDailyMissionContent.OpenDailyContent(ProxySingleDailyMissionContent.type_dailyMission);
            StepUntil(static () => SceneObject.FindAll<CopyItem>().Count > 0);
            Play.Step(20);
            Loop.Click(SceneObject.FindAll<CopyItem>()[0].MoveBtn.Node);
            Play.Step(2);
        }
    }

    /// <summary>
    /// The grade is raised before the move. The server takes x and y, so the entry's Z is passed as
    /// y.
    /// </summary>
    void EnterKunlun()
    {
        Me.Record.grade = 40;
        Play.Server.Push(Play.Server.Module<SceneModule>().Bring(Me, Kunlun, EntryOfKunlun.X, EntryOfKunlun.Z), Me);
        StepUntil(static () => World.worldModel?.sceneDto?.id == Kunlun);
        AwaitHero();
        // Gates don't work at once for who arrives.
        Play.Step(2 * GameLoop.FramesPerSecond);
    }
}
