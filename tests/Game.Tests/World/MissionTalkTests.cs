/*
 * Plays missions through the client's own screens against the practice server: how they are
 * offered, marked over people's heads, talked through, followed and handed in. A test usually
 * enters the village, puts missions into the server's module or the client's MissionManager model,
 * sends the hero off with MissionGuidePathFinder and steps the game until a dialogue opens or the
 * server's state changes. The helpers read whatever dialogue and marks the scene holds at that
 * moment, so they work only after EnterVillage. Texts, sprite names and ids are compared with the
 * game's tables, so a change to those tables can break a test.
 */
using System.Numerics;
using PracticeServer;
using PracticeServer.Modules;

namespace Game.Tests.World;

public class MissionTalkTests : WorldTest
{
    const int FirstMission = 1010101, Elder = 13400001, Guard = 13400002, Courier = 13400021;

    /// <summary>
    /// Looked up by the client's player id at each use, so it is of use only once the client has
    /// entered.
    /// </summary>
    Player Me => Play.Server.WithId(PlayerModel.Instance.GetPlayerId());

    static NPCDialogue Talk => SceneObject.FindAny<NPCDialogue>()!;

    /// <summary>
    /// Fails unless the dialogue shows exactly one cell. Where several missions are on offer, a
    /// test has to go through the anchor's children instead.
    /// </summary>
    static SceneObject Cell => Assert.Single(Talk.missionCellAnchor.Children);

    [Fact]
    public void A_mission_is_taken_line_by_line_followed_and_handed_in_for_its_reward()
    {
        EnterVillage();
        // Two lines put in place of the table's fix the number of clicks: one opens the mission
        // with the first line, one turns to the second, and one accepts.
        DataCache.getDtoByCls<MissionDialog>(FirstMission)!.acceptNpcDialog = ["又来了一位年轻的契印师，好，好啊。", "去渡口见见铁山吧，他脸冷心热。"];
        StepUntil(() => MarkOver(Elder) is not null);
        Assert.Equal(("YellowAccept", null), (MarkOver(Elder), MarkOver(Guard)));
        // A mission that is merely on offer has no row in the tracker yet.
        Assert.DoesNotContain(Tracker.missionTable.Node.Children, static cell => cell.Active);

        MissionGuidePathFinder.Instance.FindNpcWithId(Elder);
        StepUntil(() => NPCDialogue.IsNpcDialogueMode);
        Play.Step(2);
        Assert.Equal("初到青溪", Cell.FindChild("NameLabel")!.Get<Label>()!.Text);
        // A double click skips nothing.
        Click();
        // Comes 0.1 seconds after the last click and is ignored: the first line still stands. The
        // 0.2 seconds further down are enough for a click to count.
        Click(0.1);
        Assert.Equal(("又来了一位年轻的契印师，好，好啊。", "我这就去。"), (Talk.contentLabel.Text, Cell.FindChild("InfoLabel")!.Get<Label>()!.Text));
        Click();
        Assert.Equal("接受任务", Cell.FindChild("InfoLabel")!.Get<Label>()!.Text);
        // Whoever clicks through quickly loses nothing.
        Click(0.2);
        Play.Step(3);
        Assert.False(NPCDialogue.IsNpcDialogueMode);
        Assert.Null(MarkOver(Elder));

        var row = Assert.Single(Tracker.missionTable.Node.Children, static cell => cell.Active);
        Assert.Equal("[f8c460]【主线】：初到青溪[-]\n与青溪村(青溪)渡口守卫铁山对话 0/1", row.GetBelow<Label>()!.Text);
        // The tracker's row is a link: clicking it has to bring the hero to the guard, with no
        // call to the path finder here.
        Loop.Click(row.FindChild("Rule")!);
        StepUntil(() => NPCDialogue.IsNpcDialogueMode);
        Play.Step(2);
        Assert.Equal("YellowSubmit", MarkOver(Guard));
        // Taken before the clicks that hand the mission in, as the reward is measured against
        // them.
        var (exp, silver) = (PlayerModel.Instance.GetPlayer().exp, PlayerModel.Instance.GetWealth().silver);
        while (NPCDialogue.IsNpcDialogueMode)
            Click();
        Play.Step(5);
        Assert.Null(MissionManager.Instance.model.GetPlayerMissionDto(FirstMission));
        Assert.True(PlayerModel.Instance.GetPlayer().exp > exp);
        Assert.Equal(silver + 300, PlayerModel.Instance.GetWealth().silver);
        // The guard's mark turns from YellowSubmit to YellowAccept, because handing this mission
        // in makes one of his own available.
        Assert.Equal("YellowAccept", MarkOver(Guard));
    }

    [Fact]
    public void Nobody_offers_a_mission_for_which_the_player_has_yet_to_grow()
    {
        EnterVillage();
        StepUntil(() => MarkOver(Elder) is not null);
        var (model, elder) = (MissionManager.Instance.model, DataCache.getDtoByCls<Npc>(Elder)!);
        // Without this the elder would still have the first mission to offer, and his mark would
        // prove nothing about the later one.
        model.RemoveMission(FirstMission);
        // Searched for in the table, not named by id: any mission of the elder with a grade above
        // 1 will do, and the test fails here if there is none.
        var later = DataCache.getArrayByCls<Mission>()!.First(static mission => mission.acceptNpcId == Elder && MissionModel.GetTrunkMissonLimitGrade(mission) > 1);
        model.AddMission(MissionModel.TurnMissionToPlayerMissionDto(later));
        Play.Step(3);
        Assert.Equal((null, null), (MarkOver(Elder), model.GetNpcState(elder)));
        // Changed in the client's model alone. GetNpcState works out its answer when asked, so no
        // step is needed before the next line.
        PlayerModel.Instance.GetPlayer().grade = MissionModel.GetTrunkMissonLimitGrade(later);
        Assert.Equal(later, model.GetNpcState(elder)?.mission);
    }

    [Fact]
    public void Who_follows_a_mission_to_its_plants_picks_one()
    {
        const int Dewgrass = 20008, MissionForIt = 1010102;
        EnterVillage();
        var mission = new PlayerMissionDto { missionId = MissionForIt, status = PlayerMissionDto.PlayerMissionStatus_Progress };
        MissionManager.Instance.model.AddMission(mission);
        MissionGuidePathFinder.Instance.Lead(mission);
        // Looks into the server's backpack, not the client's, so the hero must really have arrived
        // and the server must have granted the herb.
        StepUntil(() => Play.Server.Module<BackpackModule>().Count(Play.Server.WithId(PlayerModel.Instance.GetPlayerId()), Dewgrass) > 0);
    }

    [Fact]
    public void The_list_of_missions_leads_to_the_nearest_herb_for_an_errand_too()
    {
        const int Dewgrass = 20008, Errand = 1030101;
        EnterVillage();
        // Sorted by distance from the hero, nearest first. The errand below names the last of
        // them, yet the way has to lead to the first, so the test tells something only while the
        // scene has more than one.
        var herbs = People.GetNpcs().Values.Where(static unit => unit.GetNpc() is NpcCollection { logicParam: NpcCollectionParam_1 { itemId: Dewgrass } })
            .OrderBy(static herb => Vector3.Distance(herb.Node.Position, Hero.Position)).Select(static herb => herb.GetNpc().id).ToList();
        MissionManager.Instance.model.AddMission(new()
        {
            missionId = Errand,
            status = PlayerMissionDto.PlayerMissionStatus_Progress,
            completions = new() { submitConditionArray = [new SubmitCondition_24 { sceneId = 1340, npcCollectionId = herbs[^1], itemCount = 1 }] },
        });
        ProxySingleDailyMissionContent.OpenMissionContent(ProxySingleDailyMissionContent.type_accepted);
        Play.Step(20);
        Loop.Click(SceneObject.FindAny<PlayerMissionTaskInfo>()!.Node.FindChild("Actions/Track")!);
        Play.Step(2);
        // Only the chosen target is checked, not the arrival, so two steps after the click are
        // enough.
        Assert.Equal(herbs[0], MissionGuidePathFinder.Instance.GetPathNpc()?.id);
    }

    [Fact]
    public void Each_click_on_an_errand_for_herbs_leads_to_another_one()
    {
        const int Dewgrass = 20008, Herb = 13405001, Errand = 1030101;
        EnterVillage();
        var errand = new PlayerMissionDto
        {
            missionId = Errand,
            status = PlayerMissionDto.PlayerMissionStatus_Progress,
            completions = new() { submitConditionArray = [new SubmitCondition_24 { sceneId = 1340, npcCollectionId = Herb, itemCount = 3 }] },
        };
        // The same record is led to three times and names one herb throughout, so finding the next
        // plant is up to the path finder.
        MissionManager.Instance.model.AddMission(errand);
        for (var picked = 1; picked <= 3; picked++)
        {
            MissionGuidePathFinder.Instance.Lead(errand);
            // Asks for the exact count: the first pass ends at 1, the second at 2, the third at 3.
            // A pass that brought two herbs at once would not meet it.
            StepUntil(() => Play.Server.Module<BackpackModule>().Count(Me, Dewgrass) == picked);
            Play.Step(2);
        }
    }

    [Fact]
    public void Who_hands_a_mission_in_is_offered_the_next_one_of_the_same_person()
    {
        const int HotTea = 1010103, TeaSeller = 13400006;
        EnterVillage();
        Me.Record.grade = 2;
        // Reach and accept run on the server behind the client's back. Starting the client's model
        // afterwards makes it take up the result.
        var missions = Play.Server.Module<MissionModule>();
        missions.Reach(Me, HotTea);
        missions.accept(Me, HotTea);
        MissionManager.Instance.model.Start();
        Play.Step(2);
        MissionGuidePathFinder.Instance.FindNpcWithId(TeaSeller);
        StepUntil(static () => NPCDialogue.IsNpcDialogueMode);
        Play.Step(2);
        Assert.Equal(["一碗热茶", "新茶的消息"], Offers());
        Loop.Click(Talk.missionCellAnchor.Child(0).FindChild("Sprite (missionCell)")!);
        Play.Step(2);
        // Asks the server whether the mission is done instead of counting clicks. The answers are
        // delayed by 10, and the 15 steps after each click leave room for one to come back before
        // the next.
        while (!MissionModule.HasDone(Me, HotTea))
        {
            Play.Delay = 10;
            Click();
            Play.Step(15);
        }
        // The dialogue has stayed open and now lists two more missions, ahead of the one that was
        // there before.
        Assert.Equal(["召灵之术", "送给阿荷的茶", "新茶的消息"], Offers());
        // He has waited for them, and can go on at once.
        Loop.Tap(Talk.missionCellAnchor.Child(1).FindChild("Sprite (missionCell)")!);
        Play.Step(2);
        // Picking one offer leaves its cell alone in the dialogue, as the others make way for its
        // lines.
        Assert.Single(Offers());

        static IEnumerable<string> Offers() => Talk.missionCellAnchor.Children.Select(static cell => cell.FindChild("NameLabel")!.Get<Label>()!.Text);
    }

    [Fact]
    public void He_goes_on_talking_while_the_server_confirms_that_he_does()
    {
        EnterVillage();
        Play.Server.Module<MissionModule>().accept(Me, FirstMission);
        MissionManager.Instance.model.Start();
        Play.Step(2);
        MissionGuidePathFinder.Instance.FindNpcWithId(Guard);
        StepUntil(static () => NPCDialogue.IsNpcDialogueMode);
        // Set before the click, so that the confirmation is still on its way when the words are
        // noted and arrives in the middle of the talk.
        Play.Delay = 15;
        Loop.Click(Cell.FindChild("Sprite (missionCell)")!);
        Play.Step(2);
        var (words, confirmed) = (Talk.contentLabel.Text, 0);
        // Counts changes of the model from here on; the first of them is the confirmation that the
        // test waits for.
        MissionManager.Instance.model.Changed += _ => confirmed++;
        StepUntil(() => confirmed > 0);
        Play.Step(2);
        // An empty name label shows that the cell still holds an answer in the talk. Had the list
        // of offers come back, it would bear the mission's title.
        Assert.Equal((words, ""), (Talk.contentLabel.Text, Cell.FindChild("NameLabel")!.Get<Label>()!.Text));
    }

    /// <summary>
    /// The table asks for 3, so 2 leaves the mission under way and 3 makes it ready. The condition
    /// for the talk itself is unmet in both cases and must not count against it, since this very
    /// talk meets it.
    /// </summary>
    [Theory]
    [InlineData(2, "(进行中)")]
    [InlineData(3, "(可提交)")]
    public void The_talk_that_a_mission_asks_for_ends_it_when_all_else_is_done(int herbs, string state)
    {
        EnterVillage();
        DataCache.getDtoByCls<Mission>(FirstMission)!.submitConditions!.submitConditionArray.Add(new SubmitCondition_2 { itemCount = 3 });
        MissionManager.Instance.model.UpdateMission(new()
        {
            missionId = FirstMission,
            status = PlayerMissionDto.PlayerMissionStatus_Progress,
            completions = new() { submitConditionArray = [new SubmitCondition_13(), new SubmitCondition_2 { currentCount = herbs }] },
        });
        MissionGuidePathFinder.Instance.FindNpcWithId(Guard);
        StepUntil(() => NPCDialogue.IsNpcDialogueMode);
        Play.Step(2);
        Assert.Equal(state, Cell.FindChild("StateLabel")!.Get<Label>()!.Text);
    }

    [Fact]
    public void Who_hunts_for_an_errand_is_led_to_where_it_says()
    {
        const int Lark = 18006001;
        EnterVillage();
        // Three units from the hero and set on the ground, so that the place can be reached. The
        // condition below carries the world's Z in its y.
        var place = SceneGround.GetSceneStandPosition(Hero.Position + new Vector3(0, 0, -3));
        MissionGuidePathFinder.Instance.FindPath(new PlayerMissionDto
        {
            status = PlayerMissionDto.PlayerMissionStatus_Progress,
            mission = new() { submitConditions = new() { submitConditionArray = [new SubmitCondition_23 { npcMonsterId = Lark, sceneId = 1340, x = place.X, y = place.Z }] } },
        });
        Play.Step(90);
        // The arrival is measured with a tolerance of 0.5, as a walk needn't end on the very
        // point.
        Assert.True(Vector3.Distance(place, Hero.Position) < 0.5f, $"{Hero.Position} instead of {place}");
    }

    [Fact]
    public void Who_hands_out_errands_knows_the_one_that_is_under_way()
    {
        EnterVillage();
        Play.Server.Module<PlayerModule>().Gain(Play.Server.WithId(PlayerModel.Instance.GetPlayerId()), QVVirtualItem.VirtualItemEnum_EXP, 50000, 0);
        Play.Step(2);
        // The first meeting is clicked through to take the errand; the second must show the same
        // errand as under way instead of offering a new one.
        Meet();
        while (NPCDialogue.IsNpcDialogueMode)
            Click();
        // Closing the talk isn't enough: the accepted errand reaches the client's model only with
        // the server's answer.
        StepUntil(static () => MissionManager.Instance.model.GetAcceptedmissions().Count == 1);
        Meet();
        Assert.Equal("(进行中)", Cell.FindChild("StateLabel")!.Get<Label>()!.Text);

        void Meet()
        {
            MissionGuidePathFinder.Instance.FindNpcWithId(Courier);
            StepUntil(() => NPCDialogue.IsNpcDialogueMode);
            Play.Step(2);
        }
    }

    [Fact]
    public void Whom_an_errand_seeks_thanks_for_it_and_gets_an_answer()
    {
        const int Errand = 1030101, ToTalk = 26, OtherMission = 1010102;
        EnterVillage();
        // Goes through the tables first: each person whom such an errand may name needs exactly
        // one line of thanks and one answer, which is what the pattern [_] demands. The last click
        // below relies on that single line.
        Assert.All(DataCache.getArrayByCls<Mission>()!.OfType<CycleMission>().Where(static errand => errand.submitLogicId == ToTalk).SelectMany(static errand => errand.randomTargetId),
            static id => Assert.True(DataCache.getDtoByCls<MissionDialog>(id) is { submitNpcDialog: [_], submitPlayerDialog: [_] }, $"{id} has no thanks"));
        MissionManager.Instance.model.AddMission(new PlayerMissionDto
        {
            missionId = Errand,
            status = PlayerMissionDto.PlayerMissionStatus_Progress,
            completions = new() { submitConditionArray = [new SubmitCondition_26 { npcId = Guard, talkCount = 1 }] },
        });
        // The guard goes straight into his thanks, with no mission to pick from a list first.
        MissionGuidePathFinder.Instance.FindNpcWithId(Guard);
        StepUntil(() => NPCDialogue.IsNpcDialogueMode);
        Play.Step(2);
        // What else he has for the hero doesn't cut him short.
        MissionManager.Instance.model.AddMission(new PlayerMissionDto { missionId = OtherMission });
        Assert.Equal(("话带到了，我记住了。多谢。回去过桥慢些走。", "别吵醒灵鲤。"), (Talk.contentLabel.Text, Cell.FindChild("InfoLabel")!.Get<Label>()!.Text));
        Click();
        Assert.False(NPCDialogue.IsNpcDialogueMode);
    }

    [Fact]
    public void A_talk_goes_on_when_another_mission_is_refused_and_the_hero_stands_before_him()
    {
        EnterVillage();
        StepSeconds(1.5);
        var elder = People.GetNpcUnit(Elder)!;
        // The player steers him on, into the other one.
        for (var distance = 1.6f; distance > 0.2f; distance -= 0.1f)
        {
            Hero.Position = elder.Node.Position + new Vector3(0, 0, -distance);
            Play.Step();
        }
        elder.Trigger();
        // Opening the talk has to move the hero back to a fitting distance, at once and without a
        // step.
        Assert.InRange(Vector3.Distance(Hero.Position, elder.Node.Position), 0.7f, 1.2f);
        // Stands for the server's refusal of another mission, which must not close the talk that
        // is open.
        MissionManager.Instance.MissionError(new ErrorResponse { message = "" });
        Assert.True(NPCDialogue.IsNpcDialogueMode);
    }

    [Fact]
    public void A_new_level_is_not_celebrated_before_somebody_s_face()
    {
        EnterVillage();
        PlayerUpgradeEffect.NeedEffect = true;
        // Shows that the effect is visible at all outside a talk; without this, its absence
        // further down would prove nothing.
        StepUntil(IsCelebrating);
        MissionGuidePathFinder.Instance.FindNpcWithId(Elder);
        StepUntil(() => NPCDialogue.IsNpcDialogueMode);
        PlayerUpgradeEffect.NeedEffect = true;
        Play.Step(5);
        Assert.False(IsCelebrating());
        NPCDialogue.CloseDialogue();
        // The wish raised during the talk is put off, not lost: once the dialogue closes, the
        // effect must come within 2 seconds.
        StepUntil(IsCelebrating, seconds: 2);

        // Takes an active particle system below the hero for the celebration, so another effect on
        // him would count as well.
        static bool IsCelebrating() => Hero.GetAllBelow<ParticleSystem>(withInactive: false).Count > 0;
    }

    /// <summary>The courier gives chains of errands. What others show of theirs doesn't change with them.</summary>
    [Fact]
    public void A_letter_taken_from_the_courier_changes_no_other_mark()
    {
        const int Errand = 1030101;
        EnterVillage();
        StepUntil(() => MarkOver(Elder) is not null);
        var book = MissionManager.Instance.model;
        // Two side missions of the guard, one to be accepted and one under way. The one to be
        // accepted decides his mark.
        foreach (var (id, status) in (ReadOnlySpan<(int, int)>)[(1, PlayerMissionDto.PlayerMissionStatus_Acceptable), (2, PlayerMissionDto.PlayerMissionStatus_Progress)])
            book.AddMission(new() { missionId = id, status = status, mission = Of(id, Mission.MissionType_Branch, Guard) });
        StepUntil(() => MarkOver(Guard) == "YellowAccept");
        // The list of the scene's people says the same.
        Assert.Equal(PlayerMissionDto.PlayerMissionStatus_Acceptable, book.GetNpcState(DataCache.getDtoByCls<Npc>(Guard)!)?.status);
        // No step follows before the mark is read, here or below, so the mark has to follow the
        // model within the call itself.
        book.AddMission(new() { missionId = Errand, status = PlayerMissionDto.PlayerMissionStatus_Progress, mission = Of(Errand, Mission.MissionType_Cycle, Courier) });
        Assert.Equal("YellowAccept", MarkOver(Guard));
        book.AddMission(new() { missionId = 4, status = PlayerMissionDto.PlayerMissionStatus_Progress, mission = Of(4, Mission.MissionType_Branch, Guard, takenBackBy: Elder) });
        // His own chain has its mark, until he gives something else.
        book.AddMission(new() { missionId = 3, status = PlayerMissionDto.PlayerMissionStatus_Progress, mission = Of(3, Mission.MissionType_Cycle, Guard) });
        // With his own cycle mission under way, the mark is YellowProgress, although mission 1 is
        // still there to be accepted.
        Assert.Equal("YellowProgress", MarkOver(Guard));
        // What he gave and somebody else takes back is nothing new of his.
        book.RemoveMission(4);
        Assert.Equal("YellowProgress", MarkOver(Guard));

        // Builds a mission that needs no row in the tables, as it travels inside the player's
        // record. A takenBackBy of 0 means that the giver takes it back himself.
        static Mission Of(int id, int type, int npc, int takenBackBy = 0) => new()
        {
            id = id,
            name = "",
            type = type,
            repeatType = Mission.MissionRepeatType_Once,
            acceptNpcId = npc,
            submitNpcId = takenBackBy == 0 ? npc : takenBackBy,
            submitConditions = new() { submitConditionArray = [] },
        };
    }

    static MissionGuideController Tracker => SceneObject.FindAny<MissionGuideController>()!;

    /// <summary>
    /// Null when no mark hangs over the person. Somebody who isn't in the scene makes it throw, so
    /// a test has to wait until people have appeared.
    /// </summary>
    static string? MarkOver(int npc) => People.GetNpcUnit(npc)!.Node.Get<NpcNameAndMissionMark>()?.Mark?.FindChild("missionMark")!.Get<Sprite>()!.SpriteName;

    /// <summary>
    /// Waits first and clicks afterwards, since the talk ignores a click that follows too soon on
    /// another; the default of 0.5 seconds is long enough. Needs exactly one cell in the dialogue.
    /// </summary>
    void Click(double after = 0.5)
    {
        StepSeconds(after);
        Loop.Click(Cell.FindChild("Sprite (missionCell)")!);
        Play.Step(2);
    }
}
