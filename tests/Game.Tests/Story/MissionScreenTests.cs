/*
 * Plays the mission tracker, its button and the bounty board through the HUD. Each test loads its
 * rows, calls Open, and then mixes server messages (Push), prepared replies (Answer) and clicks,
 * with Step or StepSeconds in between so that frames run and replies arrive. What the player sees
 * is read back from the live cells through Listed and Titles. The timing of clicks matters, as
 * several tests check that a tap that comes too soon does nothing.
 */
using Game.Tests.Features;
using PracticeServer;

namespace Game.Tests.Story;

public class MissionScreenTests : HudTest
{
    static MissionModel Book => MissionManager.Instance.model;

    /// <summary>
    /// Looked up at each use and present only once the HUD stands, so Open must have run before
    /// this, Listed or Titles is read.
    /// </summary>
    MissionGuideController Tracker => Hud.GetBelow<MissionGuideController>()!;

    /// <summary>The missions in the tracker from above, by their ids; 0 for the bounties.</summary>
    IEnumerable<string> Listed => Tracker.missionTable.Node.Children.Where(static cell => cell.Active)
        .OrderByDescending(static cell => cell.LocalPosition.Y).Select(static cell => cell.Name.Split('_')[^1]);

    /// <summary>What the missions in the tracker are called there.</summary>
    IEnumerable<string> Titles => Tracker.missionTable.Node.Children.Where(static cell => cell.Active).Select(static cell => cell.GetBelow<Label>()!.Text.Split('\n')[0]);

    [Fact]
    public void The_tracker_lists_what_matters_most_first()
    {
        Rows([.. Gives(Mission.MissionType_Trunk, 100, 20), .. Gives(Mission.MissionType_Branch, 3, 7), .. Gives(Mission.MissionType_Newbie, 4)]);
        Open();
        // Status 2 puts 3 on top, above the main line missions 100 and 20, and the newbie mission
        // 4 comes last. Mission 7 has status 0 and is missing here, because it belongs on the page
        // of missions to accept.
        foreach (var (id, status) in new[] { (4, 1), (3, 2), (20, 1), (100, 1), (7, 0) })
            Push(new PlayerMissionDto { missionId = id, status = status });
        Assert.Equal(["3", "100", "20", "4"], Listed);
        // The button names 20 although 3 and 100 stand above it, so it doesn't simply repeat the
        // top row.
        Assert.Equal("任务20", TextOf("BottomRight/MissionGuideButton"));

        // During auto fighting a click is refused with a message and must not change whom the
        // tracker follows. The same click works after it is switched off and moves 100 to the top.
        PlayerModel.Instance.SetAutoHangUpActive(true);
        ClickRow("100");
        Assert.Equal("red: 挂机状态不能进行该操作,请您停止挂机后再尝试", Assert.Single(TakeTold()));
        PlayerModel.Instance.SetAutoHangUpActive(false);
        ClickRow("100");
        Assert.Equal(["100", "3", "20", "4"], Listed);
        Assert.Equal("任务100", TextOf("BottomRight/MissionGuideButton"));
        // The followed mission ends, so nothing is lifted to the top any more and the earlier
        // order returns.
        Push(new PlayerMissionDto { missionId = 100, status = 3 });
        Assert.Equal(["3", "20", "4"], Listed);
        StepSeconds(0.5);
        Click("TopLeftAnchor/MissionGuideAnchor/MissionGroup/TitleGroup/AcceptableBtn");
        Assert.Equal(["7"], Listed);
        // Makes 4 the followed mission without a click. It therefore leads the list below, which
        // also shows that the tracker has gone back to the accepted page by itself.
        MissionGuidePathFinder.Instance.UpdateMissioGuide(Book.GetPlayerMissionDto(4)!);
        // Who takes one there sees next what to do for it.
        Push(new PlayerMissionDto { missionId = 7, status = 1 });
        Assert.Equal(["4", "3", "20", "7"], Listed);
    }

    [Fact]
    public void Who_reaches_for_a_mission_that_moves_up_sets_out_for_no_other()
    {
        Rows([.. Gives(Mission.MissionType_Branch, 3, 7, 8, 9)]);
        Open();
        foreach (var id in (int[])[3, 7, 8, 9])
            Push(new PlayerMissionDto { missionId = id, status = 1 });
        // Kept before anything moves, to prove later that 8 has taken the very place where 7
        // stood.
        var second = RowOf("7").Position;
        foreach (var page in (string[])["AcceptableBtn", "AcceptedBtn"])
        {
            StepSeconds(1);
            Click("TopLeftAnchor/MissionGuideAnchor/MissionGroup/TitleGroup/" + page);
        }
        StepSeconds(0.2);
        // With 3 gone, 7 moves up to first place and 8 to second. A finger that was aiming at 7
        // would now hit 8.
        Push(new PlayerMissionDto { missionId = 3, status = 3 });
        StepSeconds(0.1);
        Assert.Equal(second.Y, RowOf("8").Position.Y, 0.001);
        // Only a tenth of a second has passed since the rows moved, so this tap must be ignored.
        // Had it counted, 8 would stand first.
        Loop.Tap(RowOf("8"));
        Step();
        // Whom he follows stands first.
        Assert.Equal(["7", "8", "9"], Listed);
        // After another half second the rows have rested long enough, and the same tap makes 8 the
        // followed mission.
        StepSeconds(0.5);
        Loop.Tap(RowOf("8"));
        Step();
        Assert.Equal(["8", "7", "9"], Listed);
    }

    [Fact]
    public void Who_takes_an_errand_sees_what_to_do_for_it()
    {
        // Two kinds of errand, each with an NPC that gives it. Type 1 has rounds of 5 within a day
        // of 9, so after 5 submissions it must still be on offer. The other kind belongs to the
        // guild.
        Rows(new CycleMissionType { id = 1, name = "跑腿", cycleMissionTypeId = 1, minGrade = 1, maxGrade = 99, maxCount = 9, extraRewardCount = 5 },
            new NpcCycleMission { id = 50, cycleMissionTypeId = 1 },
            new CycleMissionType { id = CycleMissionType.CycleMissionTypeEnum_GUILD, minGrade = 1, maxGrade = 99, maxCount = 9 },
            new NpcCycleMission { id = 51, cycleMissionTypeId = CycleMissionType.CycleMissionTypeEnum_GUILD },
            new CycleMission { id = 9, name = "送信", type = Mission.MissionType_Cycle, cycleMissionTypeId = 1 });
        Open();
        // A round is over, but not the day.
        Push(new CycleMissionProgressNotify { cycleMissionType = [new() { cycleMissionTypeId = 1, submitCount = 5 }] });
        Click("TopLeftAnchor/MissionGuideAnchor/MissionGroup/TitleGroup/AcceptableBtn");
        // An errand on offer has no mission yet, so its row ends in 0 too. The guild's errand is
        // missing until the player has joined one.
        Assert.Equal(["0"], Listed);
        PlayerModel.Instance.setGuildIdAndName("1", "听松阁");
        Assert.Equal(["0", "0"], Listed);
        Push(new PlayerMissionDto { missionId = 9, status = 1 });
        Assert.Equal(["9"], Listed);
        // The title counts the errand in hand: 5 submitted and this one make 6 of 9.
        Assert.Equal("[f8c460]【跑腿】：送信[-] (6/9)", Assert.Single(Titles));
    }

    [Fact]
    public void With_the_last_mission_goes_its_mark()
    {
        Rows([.. Gives(Mission.MissionType_Branch, 7)]);
        Open();
        var button = Hud.GetBelow<MissionGuideView>()!;
        Push(new PlayerMissionDto { missionId = 7, status = 2 });
        Assert.Equal("mission_submitable", button.mission_acceptable.SpriteName);
        // Status 3 takes away the only mission, so both sprites must return to their resting
        // pictures instead of keeping that of the last mission.
        Push(new PlayerMissionDto { missionId = 7, status = 3 });
        Assert.Equal(("mission_acceptable", "mission_npc"), (button.mission_acceptable.SpriteName, button.mission_npc.SpriteName));
    }

    [Fact]
    public void A_bounty_that_ends_counts_in_the_lines_of_the_others()
    {
        Rows(new CycleMissionType { id = 4, cycleMissionTypeId = 4, maxCount = 5 }, Bounty(1), Bounty(2), Bounty(3));
        Open();
        foreach (var id in (int[])[1, 2, 3])
            Push(new PlayerMissionDto { missionId = id, status = 2 });
        // The reply carries two reward lists, 2 for one and 3 in the male one. The player is
        // female, so the message must say x2, and the gender is asserted along with it to keep
        // that premise visible.
        Answer("/mission/submit", new SubmitRewards { rewardArray = [Tokens(2)], maleRewardArray = [Tokens(3)] });
        MissionManager.Instance.SubmitMission(Book.GetPlayerMissionDto(1));
        Step();
        Assert.Equal((QVPlayerDto.Gender_Female, "凌云签 x2"), (Me.gender, Told[^1]));
        // One bounty is done, so the two others each show 2/5, the one done plus itself. Giving
        // one up afterwards doesn't raise that number.
        Assert.Equal(["[f8c460]【悬赏】：送伞[-] (2/5)", "[f8c460]【悬赏】：送伞[-] (2/5)"], Titles);
        Answer("/mission/drop", new SuccessResponse());
        MissionManager.Instance.GiveMission(Book.GetPlayerMissionDto(2)!, null);
        Step();
        Assert.Equal(["[f8c460]【悬赏】：送伞[-] (2/5)"], Titles);

        static CycleMission Bounty(int id) => new() { id = id, name = "送伞", type = Mission.MissionType_Cycle_Daily_Refresh, cycleMissionTypeId = 4 };

        static ItemDto Tokens(int count) => new() { itemId = QVVirtualItem.VirtualItemEnum_COPPER, itemCount = count };
    }

    [Fact]
    public void A_board_of_bounties_is_worked_off()
    {
        // Exactly the price for finishing one bounty, and enough for a refresh at 10.
        Me.wealth!.gold = 20;
        // The pet stands in the first lineup to receive the experience. Its next level needs 999,
        // so the 305 it earns stays readable as exp.
        var pet = new PetDto { id = "1", petId = 1, grade = 1 };
        PetCageModel.Instance.addPet([pet]);
        Me.lineupDto!.first = [new() { petDto = pet }];
        // The keeper ties the rows together: his function 10 is the value in the config, and the
        // level interval names his id as the giver.
        var keeper = new NpcGeneral { id = 7, name = "铁山", npcFunctionId = [10] };
        Rows(new CycleMissionType { id = 4, cycleMissionTypeId = 4, maxCount = 2 }, new CycleRefreshRewardLevel { id = 2, level = 2, expFactor1 = 10, expFactor2 = 5, sliverFactor2 = 420, itemConfigId = 3 },
            new ItemConfig { id = 3, itemId = [QVVirtualItem.VirtualItemEnum_SLIVER, 20003], itemCount = [300, 3] }, new Props { id = 20003 }, Bounty(1), Bounty(2),
            new StaticConfig { id = QVStaticConfigs.CYCLEREFRESHMISS_REFRESH_GOLD, value = "10" }, new StaticConfig { id = QVStaticConfigs.CYCLE_REFRESH_MISSION_NPCFUN, value = "10" },
            new CycleRefreshGradeInterval { id = 1, minGrade = 1, maxGrade = 99, accpetMissionNpcId = keeper.id }, keeper,
            new Pet { id = 1, population = 1 }, new PetGrade { id = 1, needExp = [999] });
        Open();
        // The 5000 are milliseconds until new bounties come by themselves, which the wait of 5
        // seconds below relies on.
        Answer("/mission/openCycleRefresh", One(5000));
        ProxyBountyMissionsModule.Open();
        Step();
        var board = SceneObject.FindAny<BountyMissionsInfoView>()!;
        var bounty = Assert.Single(board.missionItemTable.Node.Children).Get<BountyMissionsItem>()!;
        // Reward level 2 shows as two stars. The award can't be taken yet, as none of the day's 2
        // bounties is done.
        Assert.Equal(("接受任务", 2, "[549686]经验: [-]305", false), (bounty.immedFinishBtnLbl.Text, bounty.startTable.Node.Children.Count(static star => star.Active), board.expLbl.Text, board.awardBtn.IsUsable));
        // Silver from both sources is summed: 300 from the item list and 420 from the factor give
        // 720. It then leaves the list, so only item 20003 remains as a thing.
        Assert.Equal(("[549686]铜贝: [-]720", 1), (board.sliverLbl.Text, board.rewardTable.Cells.Node.Children.Count(static thing => thing.Active)));

        // Others come by themselves while he is asked whether to pay for them.
        Press(board.refreshBtn);
        Assert.NotNull(SceneObject.FindAny<WindowCheckBoxView>());
        // The next reply sets the time to 90,000,000 milliseconds, 25 hours, so no further change
        // comes by itself during the test.
        Answer("/mission/openCycleRefresh", One(90_000_000));
        StepSeconds(5);
        Assert.Null(SceneObject.FindAny<WindowCheckBoxView>());

        Take(bounty);
        Assert.Equal(("立即完成", 1), (bounty.immedFinishBtnLbl.Text, Book.GetPlayerMissionDto(1)!.status));
        AssertNoneNew();
        Answer("/mission/drop", new SuccessResponse());
        // Giving up puts the board back as it was before: the bounty can be accepted again and the
        // model no longer holds it.
        Press(board.giveUpBtn);
        Assert.Equal(("接受任务", false, null), (bounty.immedFinishBtnLbl.Text, board.giveUpBtn.Node.Active, Book.GetPlayerMissionDto(1)));
        Take(bounty);
        Finish(bounty);
        Assert.Equal(305, pet.exp);
        // One of two is done, so there is no award yet, but a refresh is allowed again because
        // nothing on the board is under way.
        Assert.Equal((false, true, false), (board.awardBtn.IsUsable, board.refreshBtn.IsUsable, bounty.immedFinishBtn.Node.Active));
        // The mark at the NPC, the row in the tracker and the proposal on its button must agree.
        // They stay while a bounty is left for the day and vanish together after the second.
        Assert.Equal((true, true, true), Offered());

        // The last one of the day.
        Server.Script("/mission/cycleRefresh", Answers.Reply(static () => new CycleRefreshMissonDto
        {
            missions = [new() { missionId = 1, rewardLevel = 2, orderId = 1, status = PlayerMissionDto.PlayerMissionStatus_Over }, new() { missionId = 2, rewardLevel = 2, orderId = 2 }],
            overCount = 1,
        }), times: 2);
        Press(board.refreshBtn);
        // He is still asked before gold finishes one.
        Agree("刷新任务需要消耗10元宝", forGood: true);
        // Reading Asked also empties it, so the first refresh doesn't turn up in the list compared
        // below.
        _ = Asked;
        // He wants no more questions, but has yet to see what has come.
        Press(board.refreshBtn);
        Step();
        // The box was ticked, so the press before this sent its request without a question. This
        // tap follows at once and must not send a second one.
        Loop.Tap(board.refreshBtn.Node);
        Step();
        Assert.Equal(["/mission/cycleRefresh"], Asked);
        bounty = board.missionItemTable.Node.Children[1].Get<BountyMissionsItem>()!;
        Take(bounty);
        // One bounty is over and the other under way, so there is still nothing to exchange and
        // the refresh is refused.
        AssertNoneNew();
        Finish(bounty);
        Assert.Equal((false, false, false), Offered());
        // Now 2 of 2 are done: the award opens, and neither a refresh nor a finish is left.
        Assert.Equal((true, false, false), (board.awardBtn.IsUsable, board.refreshBtn.IsUsable, bounty.immedFinishBtn.Node.Active));
        Assert.Null(Book.GetPlayerMissionDto(2));
        Answer("/mission/rewardCycleRefresh", new SuccessResponse());
        Press(board.awardBtn);
        Assert.False(board.awardBtn.IsUsable);

        // What hangs there now is for tomorrow.
        foreach (var (done, isOffered) in ((int, bool)[])[(2, false), (0, true)])
        {
            // The same fresh bounty is shown with 2 and then 0 done. At 2 it can't be accepted and
            // no time is shown; at 0 both are there.
            board.SetData(new() { missions = [new() { missionId = 1, rewardLevel = 2, orderId = 1 }], overCount = done, remainRefreshTimes = 90_000_000 });
            StepSeconds(1.5);
            Assert.Equal((isOffered, isOffered), (board.missionItemTable.Node.Children[0].Get<BountyMissionsItem>()!.immedFinishBtn.IsUsable, board.refreshTimeLbl.Text != ""));
        }

        static CycleMission Bounty(int id) => new() { id = id, name = "送伞", type = Mission.MissionType_Cycle_Daily_Refresh, cycleMissionTypeId = 4, autoSubmitGold = 20 };

        static CycleRefreshMissonDto One(long left) => new() { missions = [new() { missionId = 1, rewardLevel = 2, orderId = 1 }], remainRefreshTimes = left };

        // The tracker goes on to what he has taken; he turns it back to what he can take.
        void Take(BountyMissionsItem item)
        {
            Answer("/mission/accept", new PlayerMissionDto { missionId = item.Mission!.missionId, status = PlayerMissionDto.PlayerMissionStatus_Progress });
            Press(item.immedFinishBtn);
            Assert.True(item.selectSprite.Active);
            // The button finishes it for gold now, and a second press isn't meant for that.
            Step();
            // Sent without the half second that Press waits. If it counted, the question about
            // gold would open, which the next check rules out.
            Loop.Tap(item.immedFinishBtn.Node);
            Step();
            Assert.Null(SceneObject.FindAny<WindowCheckBoxView>());
            // Offered reads the bounty row from the page of missions to accept, so the tracker
            // must be turned back to it.
            Tracker.Node.Send("OnShowAcceptable");
        }

        void Finish(BountyMissionsItem item)
        {
            // The reply has to be ready before Agree confirms, because the request goes out then.
            // The question names 20 gold, the autoSubmitGold of the bounty.
            Answer("/mission/autoFinish", new SuccessResponse());
            Press(item.immedFinishBtn);
            Agree("一键提交任务需要消耗20元宝，是否继续");
        }

        void Agree(string question, bool forGood = false)
        {
            var dialog = SceneObject.FindAny<WindowCheckBoxView>()!;
            Assert.Equal(question, dialog.infoLabel.Text);
            if (forGood)
                Loop.Click(dialog.checkbox.Node);
            Press(dialog.Node.FindChild("Ok")!.Get<Button>()!);
        }

        void AssertNoneNew()
        {
            // Drops older messages, so that the refusal is the only one compared.
            TakeTold();
            Press(board.refreshBtn);
            Assert.Equal(["red: 所有任务正在进行中，无法进行刷新"], TakeTold());
        }

        (bool Mark, bool Line, bool Proposal) Offered() => (MissionManager.Instance.HasCycleFor(keeper), Listed.Contains("0"), Hud.GetBelow<MissionGuideView>()!.LeadsOn);
    }

    /// <summary>
    /// The name carries the id, which is how the button's text shows the mission it stands for.
    /// </summary>
    static IEnumerable<Mission> Gives(int type, params int[] ids) => ids.Select(id => new Mission { id = id, name = "任务" + id, type = type });

    /// <summary>Clicks a mission below its last line.</summary>
    void ClickRow(string id)
    {
        Loop.Click(RowOf(id));
        Step();
    }

    /// <summary>
    /// The underscore keeps id 0 from matching a cell that ends in _100. Single fails the test if
    /// the mission has no visible row or more than one.
    /// </summary>
    SceneObject RowOf(string id) => Tracker.missionTable.Node.Children.Single(cell => cell.Active && cell.Name.EndsWith("_" + id)).FindChild("Rule")!;

    /// <summary>
    /// Waits first, because a tap too soon after the last one is ignored. The step afterwards lets
    /// the answer take effect.
    /// </summary>
    void Press(Button button)
    {
        StepSeconds(0.5);
        Loop.Click(button.Node);
        Step();
    }
}
