/*
 * Plays the newcomer screens through against the practice server: the tabbed panel, the timed
 * benefits, the star goals, the treasure bowl and the fairyland hunt. A test first prepares
 * PlayerModel, the static toggles of the proxies or the server's record, then opens a screen,
 * steps the loop and reads labels and buttons from the scene. Requests are answered while the loop
 * steps, so a Step stands between asking and asserting. Server.Script replaces the answer for a
 * path and has to be called before the request it is meant for.
 */
using PracticeServer;
using PracticeServer.Modules;

namespace Game.Tests.Features;

public class NewcomerTests : PetScreenTest
{
    /// <summary>
    /// In milliseconds, 86,400,000, the unit in which SystemTimeManager.time and the expiry times
    /// below are given.
    /// </summary>
    const long Day = 24 * 60 * 60 * 1000;

    /// <summary>
    /// The client's clock starts from the server's, because expiry times built here from
    /// SystemTimeManager.time are compared with it.
    /// </summary>
    public NewcomerTests() => SystemTimeManager.UpdateTime(Server.Time.GetUtcNow().ToUnixTimeMilliseconds());

    static PlayerModel Me => PlayerModel.Instance;

    [Fact]
    public void The_window_begins_with_the_first_tab_that_calls()
    {
        (ProxyNewBiePanel.newGuyTabToggle, ProxyNewBiePanel.sevenDayTabToggle) = (true, true);
        // Entry 1 belongs to the second tab and entry 2 to the third. With both raised and entry 0
        // left alone, the panel has to pick the second rather than the first tab or the last
        // flagged one.
        ProxyNewBiePanel.rewardFlags[1] = ProxyNewBiePanel.rewardFlags[2] = true;
        ProxyNewBiePanel.Open();
        Step();
        // Brackets mark the selected tab, so one comparison covers order, captions and selection.
        Assert.Equal(["福利", "[目标]", "聚宝盆"], SceneObject.FindAll<UITabButton>().Select(static tab => tab.IsSelected ? $"[{tab.Label.Text}]" : tab.Label.Text));
        Assert.NotNull(SceneObject.FindAny<SevenDayActivityController>());
        // Object names count from one: TabButton_1 is the first tab, although rewardFlags[1] is
        // the second one's mark. Its content has to replace the old, hence the check that the
        // seven-day screen is gone.
        Tap("TabButton_1");
        Assert.Equal((true, true), (SceneObject.FindAny<NewGuyController>() is not null, SceneObject.FindAny<SevenDayActivityController>() is null));
        Tap("Frame/CloseButton");
        Assert.Null(SceneObject.FindAny<NewGuyController>());

        // The bowl goes, as it has said, unless he has put something into it.
        foreach (var bowls in (List<PlayerCornucopiaBodyDto>[])[[], [new() { id = 1, finishs = [], rewards = [] }]])
        {
            // Both rounds use the same age of three days and differ in the bowls alone, so the
            // list's length, 0 or 1, is also the number of bowl tabs expected.
            Me.SetCornucopiaDto(new() { createPLayerTimes = 3 * Day, bodyDto = bowls });
            ProxyNewBiePanel.Open();
            Step();
            Assert.Equal(bowls.Count, SceneObject.FindAll<UITabButton>().Count(static tab => tab.Label.Text == "聚宝盆"));
            ProxyNewBiePanel.Close();
            Step();
        }
    }

    [Fact]
    public void A_tab_that_got_no_answer_can_be_touched_again()
    {
        ProxyNewBiePanel.newGuyTabToggle = true;
        // The scripted error serves one request. The first opening uses it up, and the tap below
        // gets the server's usual answer.
        Server.Script("/newGuy/myNewGuyBenefit", Answers.Error("山门起雾"));
        ProxyNewBiePanel.Open();
        Step();
        Assert.Null(SceneObject.FindAny<NewGuyController>());
        // This tab is already the selected one, so the tap has to ask again even though the
        // selection does not change.
        Tap("TabButton_1");
        Assert.NotNull(SceneObject.FindAny<NewGuyController>());
    }

    [Fact]
    public void What_answers_too_late_does_not_open()
    {
        ProxyNewBiePanel.newGuyTabToggle = true;
        Me.UpdateDongtianFd();
        Step();
        ProxyNewBiePanel.Open();
        // A single loop step builds the tabs but leaves the request for the first one unanswered.
        Loop.Step();
        Assert.Equal(3, SceneObject.FindAll<UITabButton>().Count);
        // Clicking through Loop keeps this request pending too, whereas Tap is followed elsewhere
        // by direct checks of its result. The panel then closes with both answers outstanding, and
        // neither may open its screen.
        Loop.Click(SceneObject.FindAll<UITabButton>()[1].Node);
        ProxyNewBiePanel.Close();
        Step();
        Assert.Equal((null, null), (SceneObject.FindAny<NewGuyController>(), SceneObject.FindAny<DongTianFuDIController>()));
    }

    /// <summary>
    /// Gold can be claimed up to and including the third time: goldTimes 3 offers 80, while 4
    /// exceeds maxGoldTimes and reads as finished. A wait of 90 seconds shows as 00:01:30. A wait
    /// that is not shorter than remainTime can't end in time, so 100 and 120 against 100 both read
    /// as finished, and remainTime 0 ends everything even with no wait. With goldTimes 0 there is
    /// no amount to name, so a wait shows as a clock instead of tomorrow's sum.
    /// </summary>
    [Theory]
    [InlineData(0, 2, 0, 3, "还可以领取[FFC731]2[-]次", true, "点击领取[FFC731]80[-]元宝", true)]
    [InlineData(90, 2, 60, 2, "00:01:30", false, "明天领取[FFC731]40[-]元宝", false)]
    [InlineData(90, 0, 60, 4, "领取完毕", false, "领取完毕", false)]
    [InlineData(0, 0, 0, 4, "领取完毕", false, "领取完毕", false)]
    [InlineData(0, 1, 0, 0, "还可以领取[FFC731]1[-]次", true, "点击领取[无数据]元宝", true)]
    [InlineData(0, 1, 60, 0, "还可以领取[FFC731]1[-]次", true, "00:01:00", false)]
    [InlineData(100, 1, 120, 2, "领取完毕", false, "领取完毕", false)]
    [InlineData(0, 1, 0, 2, "领取完毕", false, "领取完毕", false, 0)]
    public void Benefits_say_when_they_can_be_had(
        int pointCd, int points, int goldCd, int goldTimes, string pointText, bool hasPoints, string goldText, bool hasGold, int remainTime = 100)
    {
        var screen = OpenBenefits(new() { remainTime = remainTime, pointCd = pointCd, remainPointTimes = points, goldCd = goldCd, goldTimes = goldTimes, maxGoldTimes = 3 });
        // The expected flag is given twice because the button and its glow have to agree.
        Assert.Equal((pointText, hasPoints, hasPoints), (screen.pointCdLabel.Text, screen.pointBtn.IsUsable, screen.effPoint.Active));
        Assert.Equal((goldText, hasGold, hasGold), (screen.goldCdLabel.Text, screen.goldBtn.IsUsable, screen.effGold.Active));
    }

    [Fact]
    public void A_claimed_benefit_makes_the_player_wait()
    {
        // The benefits are fetched into the model first. Without the step the getter below would
        // have nothing to hand over.
        Me.upDateNewGuy();
        Step();
        var screen = OpenBenefits(Me.getNewGuyBenefitDto()!);
        var gold = Me.GetWealth().gold;
        Tap("goldBtn");
        Tap("pointBtn");
        Assert.Equal((gold + 20, "明天领取[FFC731]40[-]元宝", false), (Me.GetWealth().gold, screen.goldCdLabel.Text, screen.pointBtn.IsUsable));
        // Frames for ten minutes and one second, enough to outlast the wait that the claim began.
        Step(GameLoop.FramesPerSecond * 601);
        Assert.Equal("还可以领取[FFC731]4[-]次", screen.pointCdLabel.Text);
    }

    [Fact]
    public void Stars_are_claimed_from_the_first_finished_one_on()
    {
        ProxySevenDayActivityModule.Open();
        Step();
        var screen = SceneObject.FindAny<SevenDayActivityController>()!;
        Assert.Equal(("完成天枢星的考验可获得：", "剩余时间:[2aff00] 6 [-]天", true), (screen.introduceLbl.Text, screen.remainTimeLbl.Text, screen.getAwardBtn.IsUsable));
        // The refusal is used up by the first tap and must leave the button usable; the second tap
        // then reaches the server's own answer.
        Server.Script("/newGuyAchievement/reward", Answers.Error("背包已满"));
        Tap("getAwardBtn");
        Assert.True(Reads("背包已满"));
        Assert.True(screen.getAwardBtn.IsUsable);
        Tap("getAwardBtn");
        Assert.Equal(("已领取", false), (screen.getAwardBtn.Caption!.Text, screen.getAwardBtn.IsUsable));
        // The second row counts as well.
        Tap("Star5");
        Assert.True(Reads("有3只妖灵上阵[f8c460] (已完成)"));
        Tap("Star4");
        // One condition is met and the other is not, so the caption still offers the reward but
        // the button stays locked.
        Assert.Equal(("领取", false), (screen.getAwardBtn.Caption!.Text, screen.getAwardBtn.IsUsable));
        Assert.True(Reads("1 ) 角色达到10级[f8c460] (已完成)[-]"));
        Assert.True(Reads("一起照料圣树[7e7e7e] (未完成)[-]"));

        // He does while he looks at it.
        Server.Module<GuildModule>().Found(Server.Player(Collector.Account), "听松阁");
        // Nothing is tapped after the guild is founded on the server, so the open screen has to
        // learn of it by itself within these six seconds.
        StepSeconds(6);
        Assert.True(screen.getAwardBtn.IsUsable);
    }

    [Fact]
    public void The_stars_go_down_with_their_last_second()
    {
        var screen = LayerManager.AddScreen("Prefabs/Module/SevenDayActivityPrefab/SevenDayActivityPrefab", -10)!.Get<SevenDayActivityController>()!;
        // Less than a day is left, so the label turns from days to a clock: 23 hours and 5 minutes
        // give 23:05. The extra 900 milliseconds keep a small advance of time from making it
        // 23:04.
        screen.SetData(new() { achievements = [new() { achievementId = 9, state = 1, conditions = [] }], expireAt = SystemTimeManager.time + Day * 23 / 24 + 5 * 60_000 + 900 });
        Assert.Equal("剩余时间[2aff00]: 23:05", screen.remainTimeLbl.Text);
        // Half a second remains, and the steps below have to carry the screen past it.
        screen.SetData(new() { achievements = [], expireAt = SystemTimeManager.time + 500 });
        Step(20);
        Assert.True(Reads("活动已过期"));
    }

    [Fact]
    public void Stars_that_have_gone_down_take_their_mark_along()
    {
        ProxySevenDayActivityModule.SetMainNewGuyAchievementBtn(true, true);
        // A bare success without achievements is how the server says that they are over.
        Server.Script("/newGuyAchievement/myAchievement", Answers.Reply(static () => new SuccessResponse()));
        ProxyNewBiePanel.Open();
        Step();
        Assert.True(Reads("活动已过期"));
        Assert.Equal((null, false, false), (SceneObject.FindAny<NewBiePanelController>(), ProxyNewBiePanel.sevenDayTabToggle, ProxyNewBiePanel.rewardFlags[1]));

        // They go down while he plays, too.
        Server.Script("/newGuyAchievement/myAchievement", Answers.Reply(static () => new PlayerNewGuyAchievementDto
        {
            achievements = [new() { achievementId = 1, state = NewGuyAchievementDto.NewGuyAchievementStateEnum_FINISH, conditions = [] }],
            expireAt = SystemTimeManager.time + 2000,
        }));
        // Asks without opening the panel, so toggle and mark have to come back from the answer
        // alone. It expires two seconds later.
        ProxySevenDayActivityModule.CheckNewGuyAciviement();
        Step();
        Assert.Equal((true, true), (ProxyNewBiePanel.sevenDayTabToggle, ProxyNewBiePanel.rewardFlags[1]));
        // Scripted before the expiry, because the client asks again when the time runs out. Three
        // seconds of stepping reach past the two that were left.
        Server.Script("/newGuyAchievement/myAchievement", Answers.Reply(static () => new SuccessResponse()));
        StepSeconds(3);
        Assert.Equal((false, false), (ProxyNewBiePanel.sevenDayTabToggle, ProxyNewBiePanel.rewardFlags[1]));
    }

    [Fact]
    public void The_bowl_gives_back_what_is_due_and_larger_ones_are_for_VIPs()
    {
        Me.UpdateCornucopia();
        Step();
        ProxyJuBaoPotModule.Open();
        Step();
        var screen = SceneObject.FindAny<JuBaoPotController>()!;
        Assert.Equal(("已聚宝 [00FF00]3[-] 天", false, true), (screen.timeTipLbl.Text, screen.juBaoBtn.IsUsable, screen.vipTipsLbl.Active));
        // Five days: the first claimed, the next two ready, the last two to come, which fits the
        // three days in the label.
        Assert.Equal("xRR  ", States);
        // It is shown as claimed even when no new list comes.
        Server.Script("/cornucopia/meCornucopia", Answers.Error("稍后再试"));
        // Claims the second day. Since the list request fails, the cross can come only from the
        // client's own handling of the claim.
        Tap("RebateItem/getButtonGO");
        Assert.True(Reads("领取到24 元宝"));
        Assert.Equal("xRx  ", States);

        Tap("Tabs/Middle");
        Assert.Equal(("     ", "如果没有宝物，聚宝盆将在 [FFC731]23小时59分钟[-] 后消失"), (States, screen.timeTipLbl.Text));
        Tap("juBaoBtn");
        Assert.True(Reads("当前的权限不足"));
        Tap("WindowPrefab/Cancel");
        // Both sides need the new rank: the server decides on the purchase by its record, and the
        // screen hides its tip by the model.
        Server.Players[^1].Record.vip!.vipId = 2;
        Me.UpdateVip(new() { vipId = 2 });
        Assert.False(screen.vipTipsLbl.Active);
        var gold = Me.GetWealth().gold;
        Tap("juBaoBtn");
        Confirm();
        Assert.True(Reads("聚宝成功,记得来收获奖励哦"));
        Assert.Equal(("R    ", "已聚宝"), (States, screen.juBaoBtn.Caption!.Text));
        Tap("RebateItem/getButtonGO");
        // The gold was read before the purchase, so 500 for the bowl and 130 from the first day
        // leave it 370 lower.
        Assert.Equal(("x    ", gold - 500 + 130), (States, Me.GetWealth().gold));
    }

    [Fact]
    public void Treasure_is_hunted_place_after_place()
    {
        Me.UpdateDongtianFd();
        Step();
        ProxyDongtianFuDiModule.Open();
        Step(12);
        var screen = SceneObject.FindAny<DongTianFuDIController>()!;
        Assert.Equal("30", screen.cost.Text);
        Server.Players[^1].Record.grade = 20;
        Tap("DongTianFudiPrefab/jubao");
        Assert.Equal((true, false, false), (Reads("今天已经探过了，明天再来"), screen.jubao.IsUsable, screen.Effect.Active));
        // The find is random; the pattern accepts 30 to 59, or 60.
        Assert.Matches("^今天已经探过了，明天再来\n\n这次找到：元宝x([3-5][0-9]|60)", screen.desc.Text);
        // The next place opens while he waits.
        Loop.Clock.Start = Loop.Clock.Start.AddDays(1);
        // The server's day has moved on, but the client still waits on its own timer. Cutting that
        // short lets it run out within the steps below and ask for the next place, which costs 60
        // instead of 30.
        CoolDownManager.Instance.ResetCoolDownTime("DongTiRemainTimer", 100);
        Step(12);
        Assert.Equal(("60", true, false), (screen.cost.Text, screen.jubao.IsUsable, screen.desc.Text.Contains("这次找到")));
        // It may lead on at once, and he has yet to read what that costs.
        Server.Script("/fairyland/fairyland", Answers.Reply(static () => new SuccessResponse()), times: 2);
        Server.Script("/fairyland/enter", Answers.Reply(static () => new FairylandDto { id = 3, remainTimes = 60_000 }));
        // Reading Asked also empties it, so the comparison below sees the requests of the two taps
        // alone.
        _ = Asked;
        Tap("DongTianFudiPrefab/jubao");
        // The second tap comes too soon after the first and must send nothing. Half a second later
        // a tap counts again.
        Tap("DongTianFudiPrefab/jubao");
        Assert.Equal(["/fairyland/fairyland", "/fairyland/enter"], Asked);
        StepSeconds(0.5);
        // A place without an id means that no further one follows.
        Server.Script("/fairyland/enter", Answers.Reply(static () => new FairylandDto()));
        Tap("DongTianFudiPrefab/jubao");
        Assert.Equal((true, false, false), (Reads("洞天福地所有阶段已完成！"), screen.jubao.IsUsable, screen.Effect.Active));
    }

    [Fact]
    public void A_fairyland_that_can_t_be_entered_is_not_offered()
    {
        Me.UpdateDongtianFd();
        Step();
        ProxyDongtianFuDiModule.Open();
        Step(12);
        Server.Script("/fairyland/enter", Answers.Error("山门起雾"));
        // The first opening had entered a place. The refused second one has to clear its id to 0
        // rather than go on offering it.
        ProxyDongtianFuDiModule.Open();
        Step(12);
        Assert.Equal((true, 0), (Reads("山门起雾"), Me.DongTianFuDid));
        // It is not said to be over, nor to open tomorrow.
        var screen = SceneObject.FindAny<DongTianFuDIController>()!;
        Assert.Equal(("山门起雾", false), (screen.desc.Text, screen.jubao.IsUsable));
    }

    /// <summary>Of each day: claimed, ready or still to come.</summary>
    string States => string.Concat(SceneObject.FindAll<RebateItem>().Select(static item => item.cutline.Active ? 'x' : item.getButtonGO.Node.Active ? 'R' : ' '));

    /// <summary>
    /// Shows the benefits without asking the server. The dto has to be in the model before
    /// showInfo, which takes its figures from there.
    /// </summary>
    NewGuyController OpenBenefits(NewGuyBenefitDto dto)
    {
        var screen = LayerManager.AddScreen("Prefabs/Module/NewGuyPrefab/NewGuyModulePrefab", -10)!.Get<NewGuyController>()!;
        Me.setNewGuyBenefitDto(dto);
        screen.showInfo();
        Step();
        return screen;
    }
}
