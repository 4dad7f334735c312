/*
 * Takes errands and talks with villagers through a slow, silent or broken link and checks where
 * the client ends up. Each test enters through the base class, opens a talk or submits a mission,
 * and cuts, delays or scripts the practice server's answers in between. Frames are stepped by
 * hand, so the order of calls decides what is still unanswered when the link goes. The results are
 * read from the mission model, the dialogue's state and the log of requests.
 */
using System.Numerics;
using PracticeServer;

namespace Game.Tests.Links;

/// <summary>Errands on a line that is slow or breaks.</summary>
public class LostErrandTests : LostLinkTest
{
    const int Greeting = 1010101, Guard = 13400002;

    static MissionManager Missions => MissionManager.Instance;

    static SceneObject Hero => WorldManager.Instance.GetHeroView()!;

    [Fact]
    public void A_talk_that_begins_as_the_link_breaks_counts()
    {
        Enter("云舟");
        Missions.AcceptMission(Greeting);
        Play.Step(5);
        Cut();
        Play.Step();
        // The talk opens one frame after the cut. Return then cuts once more, notes the logons so
        // far and waits for a further one, so the errand is submitted over a new link.
        Assert.True(NPCDialogue.ShowDialogue(DataCache.getDtoByCls<Npc>(Guard)!, Hero, null));
        Return();
        Missions.SubmitMission(Missions.model.GetPlayerMissionDto(Greeting));
        Play.Step(5);
        Assert.Null(Missions.model.GetPlayerMissionDto(Greeting));
    }

    [Fact]
    public void A_mission_that_is_taken_after_the_link_broke_ends_the_talk()
    {
        const int Elder = 13400001;
        Enter("云舟");
        Assert.True(NPCDialogue.ShowDialogue(DataCache.getDtoByCls<Npc>(Elder)!, Hero, null));
        Click();
        Return();
        // Stops as soon as the model holds the mission in a state other than acceptable. A mission
        // that is missing (null) or still acceptable keeps the clicks going, up to five.
        for (var line = 0; line < 5 && Missions.model.GetPlayerMissionDto(Greeting) is not { status: not PlayerMissionDto.PlayerMissionStatus_Acceptable }; line++)
            Click();
        Assert.False(NPCDialogue.IsNpcDialogueMode);

        void Click()
        {
            Play.Step(GameLoop.FramesPerSecond);
            if (SceneObject.FindAny<NPCDialogue>() is { } talk)
                Loop.Click(talk.missionCellAnchor.Child(0));
            Play.Step(5);
        }
    }

    [Fact]
    public void Who_ends_a_talk_hears_no_more_of_it()
    {
        Enter("云舟");
        List<string> told = [];
        TipManager.Current.Told += (text, _, _) => told.Add(text);
        Play.Server.Script("/scene/talk", Answers.Silence, 2);
        Assert.True(NPCDialogue.ShowDialogue(DataCache.getDtoByCls<Npc>(Guard)!, Hero, null));
        Play.Step(5);
        NPCDialogue.CloseDialogue();
        Play.Step(32 * GameLoop.FramesPerSecond);
        // Two requests are expected from one talk: the unanswered one is repeated even though the
        // talk was closed after five frames, but no timeout is told.
        Assert.Equal((2, 0), (Play.Asked.Count(static request => request.action == "/scene/talk"), told.Count(static text => text == "请求超时")));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_next_errand_of_a_chain_leads_only_who_waits_for_it(bool isElsewhere)
    {
        Enter("百灵");
        Play.Step(60);
        var errand = DataCache.getArrayByCls<Mission>()!.OfType<CycleMission>().First(static mission => mission is { type: Mission.MissionType_Cycle, acceptNpc: NpcCycleMission, submitNpc: not null });
        Play.Server.Script("/mission/submit", Answers.Reply(static () => new SuccessResponse()));
        Play.Server.Script("/scene/talk", Answers.Reply(() => new NpcTalkDto { acceptables = [Record(PlayerMissionDto.PlayerMissionStatus_Acceptable)], acceptedmissions = [] }));
        Play.Server.Script("/mission/accept", Answers.Reply(() => Record(PlayerMissionDto.PlayerMissionStatus_Submitable)));
        Missions.SubmitMission(Record(PlayerMissionDto.PlayerMissionStatus_Submitable));
        Play.Step();
        // Set only after the submit has had its frame, so it is the answers after that which come
        // late, and he can walk off before them.
        Play.Delay = 10;
        var (hero, goal) = (Hero.Get<PlayerView>()!, Hero.Position + new Vector3(0, 0, 3));
        if (isElsewhere)
            hero.WalkToPoint(goal);
        Play.Step(20);
        Assert.NotNull(Missions.model.GetPlayerMissionDto(errand.id));
        // Who stands still must have a next NPC or an open dialog. Who walks must have neither,
        // and must still reach his own goal below.
        Assert.Equal(!isElsewhere, MissionGuidePathFinder.Instance.GetNextNpc() is not null || SceneObject.FindAny<DialogView>() is not null);
        if (isElsewhere)
            StepUntil(() => Vector3.Distance(goal, Hero.Position) < 0.5f, seconds: 10);

        PlayerMissionDto Record(int status) => new() { missionId = errand.id, status = status };
    }
}
