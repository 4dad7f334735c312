using Game.Tests.Model;

namespace Game.Tests.Story;

public class MissionModelTests : ModelTest
{
    static MissionModel Book => MissionManager.Instance.model;

    [Fact]
    public void Pushes_add_change_and_end_missions()
    {
        Rows(Part(1, 0), Part(2, 0));
        List<string> heard = [];
        Book.callMissionAdd += record => heard.Add("add " + record.missionId);
        Book.callMissionUpdate += record => heard.Add($"update {record.missionId} {record.status}");
        Book.callMissionRemove += record => heard.Add("remove " + record.missionId);
        // The repeated (1, 0) changes nothing and raises no event. Status 3 ends a mission, so 1
        // is removed, while 2, which arrives already ended and was not held, is neither added nor
        // removed.
        foreach (var (id, status) in new[] { (1, 0), (1, 0), (1, 1), (1, 2), (1, 3), (2, 3) })
            Push(new PlayerMissionDto { missionId = id, status = status });
        Assert.Equal(["add 1", "update 1 1", "update 1 2", "remove 1"], heard);
        Assert.Empty(Book.GetPlayerMissionDic());
    }

    /// <summary>Each part is a mission of the main line: its id, the level that it needs and those that it follows.</summary>
    [Theory]
    [InlineData(2, new[] { 1, 25 }, new[] { 2, 22 }, new[] { 3, 23 })]
    [InlineData(3, new[] { 1, 20 }, new[] { 2, 22, 3 }, new[] { 3, 22, 1 }, new[] { 4, 25, 2 })]
    [InlineData(2, new[] { 1, 20 }, new[] { 2, 22, 99, 1 }, new[] { 3, 22, 99 })]
    [InlineData(0, new[] { 1, 20 }, new[] { 2, 26 })]
    public void The_next_part_of_the_main_line_stands_in_until_a_real_one_comes(int expected, params int[][] parts)
    {
        // The expected ids rest on level 20. In the first set part 2 wins, as 22 is the nearest
        // level ahead. In the second, parts 2 and 3 both need 22, but 2 follows 3, so 3 stands in.
        // A predecessor without a row, 99, doesn't rule a part out, and a part at 26 isn't shown
        // yet.
        Me.grade = 20;
        var real = Part(9, 0);
        Rows([real, .. parts.Select(part => Part(part[0], part[1], part[2..]))]);
        Book.VirtualAndGetTrunkMissionDto();
        var shown = Book.tempMissionDtoForForgeDto;
        Assert.Equal(expected, shown?.missionId ?? 0);
        Push(new PlayerMissionDto { missionId = 9 });
        Assert.Equal([9], Book.GetPlayerMissionDic().Keys);
    }

    [Fact]
    public void A_chain_runs_in_rounds_and_its_targets_are_the_players_own()
    {
        Rows(new CycleMissionType { id = 1, maxCount = 20, extraRewardCount = 3 }, new CycleMission { id = 5, name = "", cycleMissionTypeId = 1, type = Mission.MissionType_Cycle });
        // The place starts at 1 before anything is done. With rounds of 3 it runs 1, 2, 3 and
        // returns to 1, while the submitted count goes on to 3.
        List<int> places = [Book.GetCycleProgress(1)];
        for (var i = 0; i < 3; i++)
        {
            Book.AddCycleProgress(1);
            places.Add(Book.GetCycleProgress(1));
        }
        Assert.Equal([1, 2, 3, 1], places);
        Assert.Equal(3, Book.GetCycleSubmitCount(1));
        // The pushed total replaces the count, but the place isn't worked out from it: 7 in rounds
        // of 3 would give place 2, and 1 is expected.
        Push(new CycleMissionProgressNotify { cycleMissionType = [new() { cycleMissionTypeId = 1, submitCount = 7 }] });
        Assert.Equal((1, 7), (Book.GetCycleProgress(1), Book.GetCycleSubmitCount(1)));

        var offered = new PlayerMissionDto { missionId = 5 };
        Book.AddMission(offered);
        MissionManager.Instance.AccetMissionSuccessed(
            offered, new() { missionId = 5, status = 1, completions = new() { submitConditionArray = [new SubmitCondition_26 { id = 26, npcId = 8, talkCount = 1 }] } });
        Assert.IsType<SubmitCondition_26>(Assert.Single(Book.GetPlayerMissionDto(5)!.mission!.submitConditions!.submitConditionArray));
        // The targets belong to the player's copy of the mission. The table row is shared by id,
        // so it must stay without them after the accept.
        Assert.Null(DataCache.getDtoByCls<Mission>(5)!.submitConditions);
    }

    [Fact]
    public void The_way_leads_through_scenes_that_lie_close_together()
    {
        // By way of 1050 it would take two gates, yet the way over 1002 and 1004 with three is
        // expected. Gate 6 leads from 1003 back to itself and must not trap the search. Gates work
        // in one direction, so 1003 to 1001 counts 0 links, as does the unknown scene 7.
        Rows([.. new[] { 1001, 1002, 1003, 1004, 1050 }.Select(static id => new SceneMap { id = id }),
            Gate(1, 1001, 1050), Gate(2, 1050, 1003), Gate(3, 1001, 1002), Gate(4, 1002, 1004), Gate(5, 1004, 1003), Gate(6, 1003, 1003)]);
        var guide = MissionGuidePathFinder.Instance;
        Assert.Equal([1001, 1002, 1004, 1003], guide.GetMapPathList([1001, 1050, 1003]));
        Assert.Equal((3, 0, 0), (guide.GetLinkCount(1001, 1003), guide.GetLinkCount(1003, 1001), guide.GetLinkCount(1001, 7)));

        static NpcDoubleTeleport Gate(int id, int from, int to) => new() { id = id, sceneId = from, toSceneId = to };
    }

    /// <summary>
    /// Builds a main line part with its level condition first and then one condition for each
    /// predecessor: Part(4, 25, 2) needs level 25 and mission 2.
    /// </summary>
    static Mission Part(int id, int grade, params int[] after) => new()
    {
        id = id,
        name = "",
        type = Mission.MissionType_Trunk,
        acceptConditions = new()
        {
            acceptConditionArray = [new AcceptCondition_1 { id = 1, minGrade = grade }, .. after.Select(static before => new AcceptCondition_5 { id = 5, perMissionId = before })],
        },
    };
}
