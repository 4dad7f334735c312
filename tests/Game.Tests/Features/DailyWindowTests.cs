/*
 * Tests the window of daily things and missions: signing in, activity boxes, great monsters,
 * dungeons, and the missions taken or on offer. OpenTab and OpenMissions open the window at a tab
 * and return its pane, which the tests then read and tap. Server answers are either scripted for
 * one request or come from the practice server, and reading Asked returns the requests since the
 * last reading and empties the list. Some tests change the client's own records directly to reach
 * a state quickly. Pass moves the clock, which the tests of the new day rest on.
 */
using PracticeServer;
using PracticeServer.Modules;

namespace Game.Tests.Features;

public class DailyWindowTests : PetScreenTest
{
    /// <summary>
    /// The client's own record of the month, not a copy, so a test that writes to it changes what
    /// the board goes by.
    /// </summary>
    static PlayerCheckInDto Month => ProxySignBoardModule.checkInfoDto!;

    [Fact]
    public void A_day_is_signed_once_and_many_days_open_boxes()
    {
        var board = OpenTab<SignBoardInfo>(ProxySingleDailyMissionContent.type_sign);
        Assert.Equal(("签到领奖", true, "0"), (board.DailyBtn.Caption!.Text, board.DailyBtn.IsUsable, board.AccumulativeInMonth.Text));
        Tap("DailyBtn");
        Assert.Equal(("已领取", false, "1"), (board.DailyBtn.Caption.Text, board.DailyBtn.IsUsable, board.AccumulativeInMonth.Text));
        Assert.True(Reads("签到奖励领取成功！"));
        Assert.StartsWith("[2aff00]√", board.rewardLbl.Text, StringComparison.Ordinal);
        Assert.EndsWith(" ([ffc939]额外奖励[-])\n", board.rewardLbl.Text, StringComparison.Ordinal);

        // A box that is not due only tells what is inside.
        var box = board.accumulativeTable.Node.GetAllBelow<SignBoardBoxController>()[0];
        // Opening and claiming have sent requests of their own; reading them here leaves the list
        // empty for the box.
        _ = Asked;
        Loop.Click(box.Node);
        Step();
        Assert.True(board.showTipController.Node.ActiveInHierarchy);
        // A box's row id is the number of signed days it needs, so this makes the first box due.
        // The same click that just showed the tip now claims it.
        Month.accumulateCount = box.Row!.id;
        Server.Script("/checkIn/accumulateReward", Answers.Reply(static () => new SuccessResponse()));
        Loop.Click(box.Node);
        Step();
        Assert.Equal([$"/checkIn/accumulateReward {box.Row.id}"], Asked);
        Assert.True(box.receivedSprite.Active);
        foreach (var reached in board.accumulativeTable.Node.GetAllBelow<SignBoardBoxController>())
        {
            // Each turn sets the count to exactly what one box needs, so the bar should end at
            // that box. Clicking the last day of the calendar gives the board a reason to draw
            // itself again.
            Month.accumulateCount = reached.Row!.id;
            StepSeconds(0.5);
            Loop.Click(board.calendarPanel.Node.GetAllBelow<SignDayItem>()[^1].Node);
            Step();
            AssertReaches(board.loadingSprite, reached.Node);
        }
    }

    [Fact]
    public void A_claim_that_the_line_swallowed_is_sent_again_and_a_refused_one_is_not()
    {
        OpenTab<SignBoardInfo>(ProxySingleDailyMissionContent.type_sign);
        _ = Asked;
        // This text is taken for a lost line, so the claim is saved and tried again. The refusal
        // scripted below is a real answer and ends the matter.
        Server.Script("/checkIn/dailyReward", Answers.Error("网络超时"));
        Tap("DailyBtn");
        Assert.True(Reads("网络连接失败，已保存请求，网络恢复后自动重试"));
        Server.Script("/checkIn/dailyReward", Answers.Error("今日已经领取"));
        StepSeconds(2.5);
        // Before claiming again the client asks how the month stands, since the first claim may
        // have arrived after all.
        Assert.Equal(["/checkIn/dailyReward", "/checkIn/myCheckIn", "/checkIn/dailyReward"], Asked);
        Assert.True(Reads("今日已经领取"));
        StepSeconds(5);
        // Five more seconds are twice the time in which the first retry came, so a claim still
        // saved would have shown up.
        Assert.Empty(Asked);
    }

    [Fact]
    public void A_claim_of_which_only_the_answer_was_lost_is_not_sent_again()
    {
        var board = OpenTab<SignBoardInfo>(ProxySingleDailyMissionContent.type_sign);
        _ = Asked;
        Server.Script("/checkIn/dailyReward", Answers.Error("网络超时"));
        // The server says that today's reward has been received. The saved claim must then be
        // dropped, and the board must take over the new state.
        Server.Script("/checkIn/myCheckIn", Answers.Reply(static () => new PlayerCheckInDto { receiveDaily = true, accumulateCount = 1, checkInDays = [1], fallCheckInDays = [], receiveAccumulateDays = [] }));
        Tap("DailyBtn");
        StepSeconds(5);
        // There is no second dailyReward here: the look at the month was enough to settle it.
        Assert.Equal(["/checkIn/dailyReward", "/checkIn/myCheckIn"], Asked);
        Assert.Equal(("已领取", "1"), (board.DailyBtn.Caption!.Text, board.AccumulativeInMonth.Text));
    }

    [Fact]
    public void Who_has_no_room_for_the_reward_is_shown_his_bag_and_comes_back()
    {
        const int Cloak = 22022;
        // Replaces today's reward with a single cloak, so the outcome does not depend on the day
        // of the month on which the test runs.
        Rows(new ItemConfig { id = DataCache.getDtoByCls<CheckInDaily>(SystemTimeManager.GetDateTime().Day)!.itemConfigId, itemId = [Cloak], itemCount = [1] });
        OpenTab<SignBoardInfo>(ProxySingleDailyMissionContent.type_sign);
        // The bag is made just as large as what is in it, which leaves no free place.
        Server.Push(new BackpackCapabillityNotify { newCapability = PacketModel.Instance.getItemCount() });
        Step();
        _ = Asked;
        Tap("DailyBtn");
        // The client judges the room by itself and sends no claim. The board makes way for the
        // bag.
        Assert.DoesNotContain("/checkIn/dailyReward", Asked);
        Assert.Null(SceneObject.FindAny<SignBoardInfo>());
        // Closing the bag brings the board back without the player opening it again.
        ProxyMainModule.Close();
        Step();
        Assert.NotNull(SceneObject.FindAny<SignBoardInfo>());

        // There are gourds in his bag already.
        Rows(new ItemConfig { id = DataCache.getDtoByCls<CheckInDaily>(SystemTimeManager.GetDateTime().Day)!.itemConfigId, itemId = [QVVirtualItem.VirtualItemEnum_SLIVER, 20029], itemCount = [300, 3] });
        Tap("DailyBtn");
        // The bag is as full as before, but money takes no place and the gourds join those he has,
        // so the claim goes out.
        Assert.Contains("/checkIn/dailyReward", Asked);
    }

    [Fact]
    public void Activity_points_open_the_boxes_one_after_the_other()
    {
        ActiveManager.instance.RequestActiveInfo();
        // What a box holds may fit all the same.
        Server.Push(new BackpackCapabillityNotify());
        var pane = OpenTab<ActiveController>(ProxySingleDailyMissionContent.type_active);
        _ = Asked;
        Loop.Click(pane.Boxes[0].Node);
        Step();
        // Too few points: the click shows what is inside and sends nothing.
        Assert.Empty(Asked);
        Assert.True(pane.Tip.Node.ActiveInHierarchy);
        Loop.Click(pane.TipVeil);
        Step();
        Assert.False(pane.Tip.Node.ActiveInHierarchy);

        // Finishes the first and the last event worth at least 10 points, which is enough for the
        // first box.
        ActiveManager.instance.OnActiveEventChanged(new() { activeEventId = DataCache.getArrayByCls<ActiveEvent>()!.First(row => row.point >= 10).id, count = 99, finish = true });
        ActiveManager.instance.OnActiveEventChanged(new() { activeEventId = DataCache.getArrayByCls<ActiveEvent>()!.Last(row => row.point >= 10).id, count = 99, finish = true });
        Assert.True(pane.Boxes[0].Glow.Active);
        Server.Script("/active/receive", Answers.Reply(static () => new SuccessResponse()));
        Loop.Click(pane.Boxes[0].Node);
        Step();
        // Claiming swaps the glow for the mark of a received box; both must change together.
        Assert.Equal((true, false), (pane.Boxes[0].Received.Active, pane.Boxes[0].Glow.Active));
        foreach (var box in pane.Boxes)
        {
            // The server reports exactly the points that each box needs in turn, so the end of the
            // bar can be compared with the place of the box.
            Server.Script("/active/info", Answers.Reply(() => new PlayerActiveDto { point = box.point, activeEvents = [], activeProcesses = [] }));
            ActiveManager.instance.RequestActiveInfo();
            Step();
            AssertReaches(pane.Fill, box.Node);
        }
    }

    [Fact]
    public void Great_monsters_come_back_when_their_time_is_over()
    {
        // The practice data supplies two great monsters, so no ids are written down here.
        var ids = DataCache.getArrayByCls<Npc>()!.OfType<NpcMonster>().Where(static npc => npc.variableType == 1).Select(static npc => npc.id).ToList();
        Server.Script("/scene/sceneBossInfo", Answers.Reply(() => new DataList
        {
            items =
            [
                new SceneBossDto { sceneBossId = ids[0], status = SceneBossDto.SceneBossStatusEnum_Killed, killedByName = "阿驰", refreshTimeRemain = 20_000, bossRefreshTime = 30_000 },
                new SceneBossDto { sceneBossId = ids[1], status = SceneBossDto.SceneBossStatusEnum_Alive, killedByName = "" },
            ],
        }));
        var pane = OpenTab<TabBossListController>(ProxySingleDailyMissionContent.type_bossList);
        var rows = pane.bossItemTable.Node.GetAllBelow<BossListItem>();
        // The server named the killed one first. The list puts the living one above it.
        Assert.Equal([ids[1], ids[0]], rows.Select(static row => row.Boss!.sceneBossId));
        Loop.Click(rows[1].Node);
        Step();
        Assert.Contains("阿驰", pane.killerName.Text, StringComparison.Ordinal);
        Assert.Equal("killed", rows[1]._stateSprite.SpriteName);
        Assert.Equal(("5", "blue"), (pane.petTexture.levelSprte.SpriteName, pane.petTexture.qualitySprite.SpriteName));
        // A reward darkens as long as it tells what it is.
        var reward = pane.Rewards.Cells.Node.GetAllBelow<ShowItemPrefabController>()[0];
        // The first tap shows the tip and the second hides it. Tip, colour and size must change
        // together, and the half second lets the change finish.
        foreach (var isChosen in (bool[])[true, false])
        {
            Loop.Tap(reward.Node);
            StepSeconds(0.5);
            Assert.Equal((isChosen, isChosen, isChosen), (pane.Rewards.Tip.Node.Active, reward.icon.Colour != Colour.White, reward.Node.LocalScale.X < 1));
        }
        // He goes on reading when the monster comes back, until he turns to another one.
        Loop.Tap(reward.Node);
        // The monster was due in 20,000 milliseconds, so after 21 seconds the row must have turned
        // by itself, with its time gone and the tip still open.
        StepSeconds(21);
        Assert.Equal(("unKill", ""), (rows[1]._stateSprite.SpriteName, rows[1]._refreshTimeLbl.Text));
        Assert.True(pane.Rewards.Tip.Node.Active);
        // Choosing another monster closes the tip and gives the reward its colour back, so no
        // darkened cell is left behind.
        Loop.Click(rows[0].Node);
        StepSeconds(0.5);
        Assert.Equal((false, Colour.White), (pane.Rewards.Tip.Node.Active, reward.icon.Colour));
    }

    [Fact]
    public void A_dungeon_that_no_magic_reaches_can_still_be_walked_to()
    {
        var pane = OpenTab<TabCopyInfoController>(ProxySingleDailyMissionContent.type_dailyMission);
        var row = pane.itemTable.Node.GetAllBelow<CopyItem>()[0];
        var easy = row.countLbl.Text;
        // The same row is kept and filled anew when the tab changes, which is why its old text was
        // saved first.
        Tap("dyTab");
        Assert.NotEqual(easy, row.countLbl.Text);
        Assert.Contains("地狱", row.nameLbl.Text, StringComparison.Ordinal);
        Server.Script("/scene/transmit", Answers.Error("遁地失败"));
        Loop.Click(row.MoveBtn.Node);
        Step();
        Assert.True(Reads("遁地失败"));
        // The refusal is told, yet the window closes as for a journey that has begun, leaving the
        // player free to walk.
        Assert.Null(SceneObject.FindAny<TabCopyInfoController>());
    }

    /// <summary>Marks stand in the order of the tabs: normal, hard and hell.</summary>
    [Theory]
    [InlineData(1, false, 0, "marked - -")]
    [InlineData(1, true, 0, "marked marked -")]
    [InlineData(0, true, 0, "- - -")]
    [InlineData(0, true, Copy.CopyDifficultyType_Hard, "- begun -")]
    [InlineData(1, true, Copy.CopyDifficultyType_Hell, "marked marked begun")]
    public void A_dungeon_is_marked_where_one_can_go_in(int visits, bool hasPassed, int begun, string expected)
    {
        const int Blossoms = 1010;
        Server.Script("/copy/copys", Answers.Reply(() => new PlayerCopyListDto
        {
            keepCopyId = begun > 0 ? Blossoms : 0,
            copys = [new() { copyId = Blossoms, lastTimes = visits, hasPassedBase = hasPassed }],
        }));
        // The list tells just which dungeon is kept, while the way comes from this answer. That is
        // how one tab out of three can show as begun.
        Server.Script("/copy/openCopy", Answers.Reply(() => new PlayerCopyDto { copyId = Blossoms, keepCopyId = Blossoms, challengeType = begun }));
        var row = OpenTab<TabCopyInfoController>(ProxySingleDailyMissionContent.type_dailyMission).itemTable.Node.GetBelow<CopyItem>()!;
        Step();
        Assert.Equal(expected, string.Join(' ', ((string[])["ptTab", "knTab", "dyTab"]).Select(tab =>
        {
            Tap(tab);
            // Mark and caption are read as a pair, and a pair that does not belong together
            // becomes a question mark and fails the test. With no visits left and a hard one
            // begun, the result is "- begun -".
            return (row._tipMark.Active, row.MoveBtn.Caption!.Text) switch { (true, "进行中") => "begun", (true, "前往") => "marked", (false, "前往") => "-", _ => "?" };
        })));
    }

    /// <summary>Whoever goes on with a visit has paid for it.</summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(1010, true)]
    public void Without_energy_only_a_dungeon_that_was_left_is_marked(int kept, bool isMarked)
    {
        Server.Script("/copy/copys", Answers.Reply(() => new PlayerCopyListDto { keepCopyId = kept, copys = [new() { copyId = 1010, lastTimes = 1 }] }));
        new ActivityFeature().PlayerEnters();
        DailyCopyUIInfoModel.Instance.AskAnew();
        Step();
        // Energy goes down, up and down again, so the mark must follow each change of wealth and
        // not just the list that was asked for once.
        foreach (var (energy, expected) in ((int, bool)[])[(0, isMarked), (100, true), (0, isMarked)])
        {
            PlayerModel.Instance.UpDateWealth(new() { point = energy });
            Assert.Equal(expected, DailyCopyUIInfoModel.Instance.showTipMark);
        }
    }

    [Fact]
    public void At_the_last_level_no_window_promises_experience()
    {
        // Level 60 is the last one, where experience has nothing left to fill.
        PlayerModel.Instance.GetPlayer().grade = 60;
        // Taken straight from the practice server's module, so that the mission put into the list
        // below is the same one that the bounty board shows.
        var bounty = Server.Module<MissionModule>().openCycleRefresh(Server.Player(Collector.Account)).missions[0];
        ProxyEscortModule.Open();
        ProxyBountyMissionsModule.Open();
        Step();
        Assert.Equal("0", SceneObject.FindAny<EscortInfoController>()!.ExpLbl.Text);
        var board = SceneObject.FindAny<BountyMissionsInfoView>()!;
        Assert.Equal("[549686]经验: [-]0", board.expLbl.Text);
        var things = ThingsOf(board.rewardTable);
        // Without this check two empty strips would pass as equal further down.
        Assert.NotEmpty(things);

        // The list of missions tells the same.
        MissionManager.Instance.model.UpdateMission(new PlayerCycleRefreshMissonDto { missionId = bounty.missionId, rewardLevel = bounty.rewardLevel, status = PlayerMissionDto.PlayerMissionStatus_Progress });
        var pane = OpenMissions<PlayerMissionTaskInfo>(ProxySingleDailyMissionContent.type_accepted);
        Assert.Equal("0", pane.Sheet.eXPLbl.Text);
        Assert.Equal(things, ThingsOf(pane.Sheet.Rewards));

        // Name and count make a reward comparable between two windows that have cells of their
        // own.
        static List<string> ThingsOf(RewardStrip strip) =>
            strip.Cells.Node.GetAllBelow<ShowItemPrefabController>(withInactive: false).ConvertAll(static cell => $"{cell.generalItem!.name} {cell.countLbl.Text}");
    }

    [Theory]
    [InlineData(0, 0, false)]
    [InlineData(1, 0, true)]
    [InlineData(1, 2, false)]
    public void Energy_is_offered_to_those_who_may_buy_some(int vip, int bought, bool isOffered)
    {
        var me = PlayerModel.Instance.GetPlayer();
        // Both the id and its row are set, since the player's record holds the two side by side.
        me.vip = new() { vipId = vip, vip = DataCache.getDtoByCls<Vip>(vip) };
        me.boughtPointTime = bought;
        // With no energy left the offer has a reason to show. A player without vip gets none, the
        // first vip level gets it, and two purchases already use it up.
        me.wealth!.point = 0;
        var pane = OpenTab<TabCopyInfoController>(ProxySingleDailyMissionContent.type_dailyMission);
        Assert.Equal(isOffered, pane.itemTable.Node.GetAllBelow<CopyItem>()[0].addBtnObj.Active);
    }

    /// <summary>Its harder ways begin later, but the door is the same.</summary>
    [Fact]
    public void Nobody_is_sent_to_a_dungeon_that_is_shut_to_him()
    {
        PlayerModel.Instance.GetPlayer().grade = 20;
        var pane = OpenTab<TabCopyInfoController>(ProxySingleDailyMissionContent.type_dailyMission);
        Tap("knTab");
        var rows = pane.itemTable.Node.GetAllBelow<CopyItem>();
        // At level 20 the first three are open even on the hard tab, because the row goes by the
        // level for entering the dungeon and not by that of the way.
        Assert.Equal([true, true, true, false, false, false, false], rows.Select(static row => row.MoveBtn.LooksUsable));
        _ = Asked;
        // The button looks shut but still takes the click, so that it can tell the level needed.
        // No journey is asked for and the window stays.
        Loop.Click(rows[3].MoveBtn.Node);
        Step();
        Assert.True(Reads("24级才能进入"));
        Assert.Empty(Asked);
        Assert.NotNull(SceneObject.FindAny<TabCopyInfoController>());
    }

    [Fact]
    public void The_main_story_is_not_given_up()
    {
        // A female player makes the two reward lists tell apart: she is to see the common 7, not
        // the 8 meant for male players.
        PlayerModel.Instance.GetPlayer().gender = QVPlayerDto.Gender_Female;
        var trunk = new Mission { type = Mission.MissionType_Trunk, submitRewards = new() { rewardArray = [Experience(7)], maleRewardArray = [Experience(8)] } };
        var pane = OpenMissions<PlayerMissionTaskInfo>(ProxySingleDailyMissionContent.type_accepted);
        Assert.Contains("日行千里", pane.tipLbl.Text, StringComparison.Ordinal);
        // With no mission taken there is just a hint, and the buttons that act on a mission are
        // hidden.
        Assert.False(pane.Actions.Active);
        MissionManager.Instance.model.UpdateMission(new() { mission = trunk, status = PlayerMissionDto.PlayerMissionStatus_Progress });
        Step();
        Assert.Equal(("", false, "7"), (pane.tipLbl.Text, pane.giveUpBtn.LooksUsable, pane.Sheet.eXPLbl.Text));
        _ = Asked;
        // The greyed button still answers with the reason, and nothing is sent.
        Tap("giveUpBtn");
        Assert.True(Reads("主线任务不能放弃"));
        Assert.Empty(Asked);

        static ItemDto Experience(int count) => new() { itemId = QVVirtualItem.VirtualItemEnum_EXP, itemCount = count };
    }

    [Fact]
    public void A_hasty_second_press_gives_up_no_other_mission()
    {
        // Two side missions are needed, because giving up the first moves the second into its
        // place under the same button.
        var missions = DataCache.getArrayByCls<Mission>()!.Where(static mission => mission.type == Mission.MissionType_Branch).Take(2).ToList();
        missions.ForEach(static mission => MissionManager.Instance.model.UpdateMission(new() { missionId = mission.id, status = PlayerMissionDto.PlayerMissionStatus_Progress }));
        OpenMissions<PlayerMissionTaskInfo>(ProxySingleDailyMissionContent.type_accepted);
        Server.Script("/mission/drop", Answers.Reply(static () => new SuccessResponse()));
        _ = Asked;
        for (var i = 0; i < 3; i++)
            Tap("giveUpBtn");
        // Three quick presses count as one; otherwise the second would have struck the mission
        // that moved up.
        Assert.Equal([$"/mission/drop {missions[0].id}"], Asked);
        // After the pause a press is meant again, and it gives up the second mission.
        StepSeconds(0.5);
        Tap("giveUpBtn");
        Assert.Equal([$"/mission/drop {missions[1].id}"], Asked);
        // A mission that was given up can be taken again, and the request names it by the same id.
        MissionManager.Instance.AcceptMission(missions[0].id);
        Step();
        Assert.Equal([$"/mission/accept {missions[0].id}"], Asked);
    }

    [Fact]
    public void The_chosen_mission_stays_when_all_are_told_anew()
    {
        var offers = OpenMissions<PlayerAcceptAboutMissionInfo>(ProxySingleDailyMissionContent.type_acceptable);
        // Titles are remembered and not rows, since the rows are filled anew when the missions are
        // told again.
        var titles = Rows().ConvertAll(static row => row.Entry!.Title);
        // With a single offer the choice could not jump to another one, and the test would prove
        // nothing.
        Assert.True(titles.Count > 1);
        foreach (var title in titles)
        {
            Rows().Find(row => row.Entry!.Title == title)!.Node.Send("OnClick");
            // Has all missions told again while one is chosen. The sheet must still show that one
            // and not fall back to the first.
            MissionManager.Instance.model.Start();
            Step();
            Assert.Equal(title, offers.Sheet.Title.Text);
        }

        List<PlayerAcceptedItem> Rows() => offers.Rows.Node.GetAllBelow<PlayerAcceptedItem>(withInactive: false);
    }

    [Fact]
    public void The_open_window_turns_from_the_day_to_the_missions()
    {
        OpenTab<ActiveController>(ProxySingleDailyMissionContent.type_active);
        Assert.NotNull(OpenMissions<PlayerMissionTaskInfo>(ProxySingleDailyMissionContent.type_accepted));
        // The pane of the day is gone, so the missions took its place in the window and did not
        // open beside it.
        Assert.Null(SceneObject.FindAny<ActiveController>());
        // The tabs change along with the pane: these are the two of the missions.
        Assert.Equal(["已接", "可接"], SceneObject.FindAny<SingleDailyMissionContent>()!.tabBar.Node.GetAllBelow<UITabButton>().Select(static tab => tab.Node.GetBelow<Label>()!.Text));
        ProxySingleDailyMissionContent.OpenAcceptAboutMission();
        Step();
        Assert.NotNull(SceneObject.FindAny<PlayerAcceptAboutMissionInfo>());
    }

    [Fact]
    public void The_new_day_shows_on_whatever_is_open()
    {
        WorldView.FirstEnter = false;
        new MissionFeature().Load();
        // Lets the client hear the server's time once before the day turns, so that midnight is a
        // change from something known.
        Pass(TimeSpan.FromMinutes(1));
        var board = OpenTab<SignBoardInfo>(ProxySingleDailyMissionContent.type_sign);
        Tap("DailyBtn");
        // Both are read before midnight, because the same board shows other values afterwards.
        var (yesterday, claimed) = (Today(), board.DailyBtn.Caption!.Text);
        PassMidnight();
        Assert.Equal(("已领取", "签到领奖"), (claimed, board.DailyBtn.Caption.Text));
        Assert.NotEqual(yesterday, Today());

        var points = OpenTab<ActiveController>(ProxySingleDailyMissionContent.type_active);
        // Any event worth points will do; the aim is a total above 0 that midnight can wipe out.
        ActiveManager.instance.OnActiveEventChanged(new() { activeEventId = DataCache.getArrayByCls<ActiveEvent>()!.First(static row => row.point > 0).id, count = 99, finish = true });
        Assert.NotEqual("0", points.Points.Text);
        PassMidnight();
        Assert.Equal("0", points.Points.Text);

        var dungeons = DailyCopyUIInfoModel.Instance;
        OpenTab<TabCopyInfoController>(ProxySingleDailyMissionContent.type_dailyMission);
        // Uses up all visits in the client's own record and has the mark judged again, so that
        // just the new day can bring it back.
        dungeons.Record!.copys.ForEach(static copy => copy.lastTimes = 0);
        dungeons.Judge();
        Assert.False(dungeons.showTipMark);
        PassMidnight();
        Assert.True(dungeons.showTipMark);

        // So many finished bounties leave none on offer, which is checked before midnight brings
        // them back.
        MissionManager.Instance.model.UpdateCycleRefreshMissonDto(new() { overCount = 99 });
        var offers = OpenMissions<PlayerAcceptAboutMissionInfo>(ProxySingleDailyMissionContent.type_acceptable);
        Assert.False(HasBounties());
        PassMidnight();
        Assert.True(HasBounties());

        ProxySingleDailyMissionContent.Close();
        TowerModel.Instance.OnClickTowerBtn();
        Step();
        var tower = SceneObject.FindAny<TowerEntryViewContent>()!;
        // The number before entering is kept. Beginning the challenge uses up an entry, and
        // midnight must restore the same number.
        var entries = tower.remainCountLbl.Text;
        Tap("BeginChallengeBtn");
        ProxyTowerModule.CloseChallengeViewName();
        // Opens the entry view from the record that the client holds. The view is looked up again
        // below, since the first one was left behind.
        ProxyTowerModule.OpenEntryView(TowerUIInfoModel.Instance.Record!);
        tower = SceneObject.FindAny<TowerEntryViewContent>()!;
        Assert.NotEqual(entries, tower.remainCountLbl.Text);
        PassMidnight();
        Assert.Equal(entries, tower.remainCountLbl.Text);

        // Single also makes sure that exactly one day is marked as today, so yesterday's mark must
        // be gone.
        string Today() => board.calendarPanel.Node.GetAllBelow<SignDayItem>().Single(static day => day.curShow.ActiveInHierarchy).dayLbl.Text;
        bool HasBounties() => offers.Rows.Node.GetAllBelow<PlayerAcceptedItem>().Exists(static row => row.Node.Active && row.mainLbl.Text.Contains("悬赏", StringComparison.Ordinal));
    }

    [Fact]
    public void Chains_tell_what_they_pay_before_one_takes_a_mission()
    {
        var offers = OpenMissions<PlayerAcceptAboutMissionInfo>(ProxySingleDailyMissionContent.type_acceptable);
        // An entry without a record is an offer that the player has not taken, so its pay cannot
        // come from a mission in progress.
        var chains = offers.Rows.Node.GetAllBelow<PlayerAcceptedItem>().FindAll(static row => row is { Node.Active: true, Entry.Record: null });
        Assert.NotEmpty(chains);
        Assert.All(chains, row =>
        {
            row.Node.Send("OnClick");
            // Both experience and money must be above nothing for each chain. The title is handed
            // over as the message, so a failure names the chain at fault.
            Assert.True((offers.Sheet.Title.Text, offers.Sheet.eXPLbl.Text, offers.Sheet.moneyLabel.Text) is (_, not "0", not "0"), offers.Sheet.Title.Text);
        });
    }

    /// <summary>Outside of the guild's land somebody else stands for who gives them.</summary>
    [Fact]
    public void A_guilds_missions_tell_their_own_pay_wherever_the_player_is()
    {
        PlayerModel.Instance.GetPlayer().guildId = "1";
        // Puts the player into a scene of the test's own choice, away from the guild's land,
        // before the missions are opened.
        var world = new WorldModel();
        world.SetSceneDto(new SceneDto { id = 1340, name = "", playerDtos = [], sceneMap = DataCache.getDtoByCls<SceneMap>(1340) });
        WorldManager.Instance.Put(world);
        var offers = OpenMissions<PlayerAcceptAboutMissionInfo>(ProxySingleDailyMissionContent.type_acceptable);
        offers.Rows.Node.GetAllBelow<PlayerAcceptedItem>().Find(static row => row.mainLbl.Text.Contains("帮务", StringComparison.Ordinal))!.Node.Send("OnClick");
        // Assets and contribution have a group of their own on the sheet, which must be shown
        // along with the right numbers.
        Assert.Equal((true, "24", "12"), (offers.Sheet.guildRewardGroup.Active, offers.Sheet.assetsLabel.Text, offers.Sheet.contributionLabel.Text));
    }

    /// <summary>
    /// A full day crosses midnight once, whatever the hour at which the test starts.
    /// </summary>
    void PassMidnight() => Pass(TimeSpan.FromDays(1));

    /// <summary>The server tells its time once a minute; after a day the client has much to hear.</summary>
    void Pass(TimeSpan time)
    {
        // The whole span goes by in one step, 86,400 seconds for a day, in place of millions of
        // frames. The five seconds after it run as usual, so that requests and answers can pass.
        Loop.Step(1f / 30, (float)time.TotalSeconds);
        StepSeconds(5);
    }

    /// <summary>The bar ends where the box stands.</summary>
    static void AssertReaches(Sprite bar, SceneObject box) => Assert.Equal(bar.Node.ToLocal(box.Position).X + 0.5f, bar.FillAmount, 0.01f);

    /// <summary>
    /// The step lets the pane come up before it is looked for. If it does not, the result is null
    /// and the test fails at its first use.
    /// </summary>
    T OpenTab<T>(string tab) where T : Component
    {
        ProxySingleDailyMissionContent.OpenDailyContent(tab);
        Step();
        return SceneObject.FindAny<T>()!;
    }

    /// <summary>
    /// Does the same for the missions, which have an opening call of their own although they share
    /// the window with the day.
    /// </summary>
    T OpenMissions<T>(string tab) where T : Component
    {
        ProxySingleDailyMissionContent.OpenMissionContent(tab);
        Step();
        return SceneObject.FindAny<T>()!;
    }
}
