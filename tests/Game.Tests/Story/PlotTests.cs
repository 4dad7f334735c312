/*
 * Checks when SceneStoryManager starts a story, what it asks the server and what it records. Begin
 * loads the plot rows and sets the manager up with the stories already seen, and must come before
 * any trigger. A story without a file ends at once, so a single trigger runs through its start,
 * its record and its consequence. Tests that need a real story build a SceneStoryInfo, or put
 * bytes into the package.
 */
using Game.Tests.Model;
using PracticeServer;
using Protocol.Stories;

namespace Game.Tests.Story;

/// <summary>When stories begin and what follows them. Most have no file here: they count as seen at once.</summary>
public class PlotTests : ModelTest
{
    /// <summary>
    /// Held is a mission the player has, added by the constructor; Unknown is one the model doesn't
    /// hold.
    /// </summary>
    const int Held = 5, Unknown = 6;

    public PlotTests() => Missions.AddMission(new() { missionId = Held });

    static SceneStoryManager Stories => SceneStoryManager.Instance;

    static MissionModel Missions => MissionManager.Instance.model;

    /// <summary>
    /// Types and params pair up by position. Submit and accept with two real missions go out as a
    /// single /plot/end, but with 0 as the second param only the submit is left. Opening a window
    /// asks the server nothing.
    /// </summary>
    public static TheoryData<int[], int[], string> Ends => new()
    {
        { [Plot.PlotEndType_SubmitMission], [Held], "/mission/submit 5" },
        { [Plot.PlotEndType_AcceptMission], [Held], "/mission/accept 5" },
        { [Plot.PlotEndType_AcceptMission], [Unknown], "/mission/accept 6" },
        { [Plot.PlotEndType_Battle], [9], "/plot/ready 9" },
        { [Plot.PlotEndType_SubmitMission, Plot.PlotEndType_AcceptMission], [Held, Unknown], "/plot/end 1" },
        { [Plot.PlotEndType_SubmitMission, Plot.PlotEndType_AcceptMission], [Held, 0], "/mission/submit 5" },
        { [Plot.PlotEndType_OpenWindow], [3], "" },
    };

    [Theory]
    [MemberData(nameof(Ends))]
    public void What_follows_a_story_is_done_once(int[] type, int[] param, string asked)
    {
        Begin(new Plot { id = 1, triggerType = 4, triggerParam = 31, type = [.. type], param = [.. param] });
        Answer("/plot/end", new PlotMissionDto { acceptMission = new() { missionId = Unknown } });
        // Silence leaves these requests unanswered, so the missions stay as they were. Only the
        // reply to /plot/end changes them.
        Answer("/plot/ready", Answers.Silence);
        Answer("/mission/submit", Answers.Silence);
        Answer("/mission/accept", Answers.Silence);
        // The second trigger finds the story already seen, so each request may appear only once.
        for (var i = 0; i < 2; i++)
        {
            Stories.TriggerStory(4, 31);
            Step();
        }
        Assert.Equal(["/plot/doing 1", "/plot/record 1", .. asked == "" ? Array.Empty<string>() : [asked]], Asked);
        // The reply to /plot/end swaps the missions: Held is gone and Unknown is the only one. In
        // the other cases Held stays alone.
        Assert.Equal(asked == "/plot/end 1" ? Unknown : Held, Assert.Single(Missions.GetPlayerMissionDic()).Key);
        Assert.Equal([1], Me.playerPlots);
        // A story that hands in 5 and accepts 6 yields 6 when asked about 5. With one type, or 0
        // as the second param, it yields 0.
        Assert.Equal(type.Length == 2 && param[1] > 0 ? Unknown : 0, Stories.GetStoryAcceptMission(Held));
    }

    [Fact]
    public void The_first_of_two_with_the_same_trigger_plays_and_the_hero_goes_where_it_leads()
    {
        Begin(new Plot { id = 1, triggerType = 1, triggerParam = 8, plotScene = "1341", type = [], param = [] }, new Plot { id = 2, triggerType = 1, triggerParam = 8, type = [], param = [] });
        Answer("/scene/plot", Answers.Silence);
        Stories.TriggerStory(1, 8);
        // No plot has the param 9, so this trigger must add no request.
        Stories.TriggerStory(1, 9);
        Step();
        Assert.Equal(["/plot/doing 1", "/plot/record 1", "/scene/plot 1"], Asked);
        // The land that he leaves isn't shown again.
        Step(30);
        // The server stays silent, so the hero hasn't arrived, and the screen must still be black
        // after 30 frames.
        Assert.Equal(1, ScreenFadeInOut.Current.Alpha);
    }

    [Fact]
    public void Who_cannot_go_where_a_story_leads_sees_where_he_is()
    {
        Begin(new Plot { id = 1, triggerType = 1, triggerParam = 8, plotScene = "1341", type = [], param = [] });
        Answer("/scene/plot", new ErrorResponse { message = "山路断了" });
        Stories.TriggerStory(1, 8);
        // A refusal means that no new scene will come, so the screen has to clear again within
        // these frames.
        Step(60);
        Assert.Equal(0, ScreenFadeInOut.Current.Alpha);
    }

    [Fact]
    public void A_story_of_another_map_waits_and_a_broken_one_holds_nothing_up()
    {
        Begin(new Plot { id = 1, type = [], param = [] }, new Plot { id = 2, type = [], param = [] });
        var (story, file) = (new SceneStoryInfo { id = 1, sceneId = 1341, totalTime = 3 }, Path.Combine(Folder, "1.story"));
        Assert.True(GameStoryUtility.SaveGameStoryData(file, story));
        // The path is a folder and can't be written as a file. The save reports that by returning
        // false and logging one error instead of throwing.
        Assert.False(GameStoryUtility.SaveGameStoryData(Folder, story));
        Assert.StartsWith("Save Game Story Data Error : ", Assert.Single(TakeErrors()));
        Files["ConfigFiles/Story/1.story.bytes"] = File.ReadAllBytes(file);
        Files["ConfigFiles/Story/2.story.bytes"] = [0x22, 0xFF];
        Package(Files);
        // Both calls return false, but for different reasons. Story 1 is set in scene 1341 and
        // isn't recorded, so it can still play there. Story 2 can't be read and is recorded as
        // seen, so that nothing waits for it.
        Assert.False(Stories.PlayStory(1, testMode: false));
        Assert.False(Stories.PlayStory(2, testMode: false));
        Assert.Contains("2.story is malformed", Assert.Single(TakeErrors()));
        Assert.Equal([2], Me.playerPlots);
    }

    [Fact]
    public void The_story_in_which_the_player_left_comes_back_once()
    {
        Begin(new Plot { id = 1, type = [], param = [] });
        var told = new List<int>();
        Stories.OnPlotFinish += told.Add;
        // The record names the story in which the player left. The first check brings it back and
        // the second finds nothing more to do.
        Me.plotId = 1;
        Stories.CheckLastPlot();
        Assert.False(Stories.CheckLastPlot());
        Stories.PlayStory(1, testMode: true);
        Stories.AddFinishPlot(1);
        // 0 stands for no story, so it is neither told nor recorded. Story 1 is told twice but
        // recorded once.
        Stories.AddFinishPlot(0);
        Assert.Equal([1, 1], told);
        Assert.Equal([1], Me.playerPlots);
    }

    [Fact]
    public void The_record_knows_the_stories_seen_before_and_after_a_lost_link()
    {
        Begin(new Plot { id = 1, type = [], param = [] }, new Plot { id = 2, type = [], param = [] });
        Stories.AddFinishPlot(1);
        // The player's record arrives anew, as after a lost link. A story finished later must
        // reach the record that the model holds now, beside the one from before.
        Push(Me);
        Stories.AddFinishPlot(2);
        Assert.Equal([1, 2], PlayerModel.Instance.GetPlayer().playerPlots);
    }

    /// <summary>Whom it is about may have been beaten before anybody has asked for that.</summary>
    [Theory]
    [InlineData(PlayerMissionDto.PlayerMissionStatus_Acceptable, false)]
    [InlineData(PlayerMissionDto.PlayerMissionStatus_Progress, true)]
    public void A_story_that_hands_a_mission_in_waits_for_it(int status, bool plays)
    {
        Begin(new Plot { id = 1, type = [Plot.PlotEndType_SubmitMission], param = [Held] });
        Missions.GetPlayerMissionDto(Held)!.status = status;
        // Play gets the story directly, so no file is needed. It refuses while the mission is only
        // acceptable, since there would be nothing to hand in at the end.
        Assert.Equal(plays, Stories.Play(new SceneStoryInfo { id = 1, sceneId = 1340, totalTime = 3 }, testMode: false, replayMode: false));
    }

    /// <summary>
    /// The rows come first, because Setup is given only the list of seen stories and no plots.
    /// </summary>
    void Begin(params Plot[] plots)
    {
        Rows(plots);
        Stories.Setup(Me.playerPlots);
    }
}
