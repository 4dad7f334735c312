/*
 * Checks the buttons around the main screen: when they show, glow, carry a mark or a countdown,
 * and what a click on them does. The tests change shared state such as PlayerModel.Instance,
 * HudNews.Current and the new player's proxies, then look the buttons up by name below Hud.
 * Several of them look without a Step in between, so the buttons have to follow those changes at
 * once. Where a click follows another, half a second is often stepped first, because clicks in
 * quick succession are not all obeyed.
 */
namespace Game.Tests.Features;

public class HudEntryTests : HudTest
{
    const string Entries = "TopRightAnchor/ActivityGroup/";

    [Fact]
    public void The_guild_has_a_button_while_the_player_belongs_to_one()
    {
        Open();
        // A function and not a value, so that each check looks at the button again after the guild
        // has changed.
        bool IsThere() => Hud.GetBelow<MainBtnController>()!.guildBtn.Active;
        Assert.False(IsThere());
        PlayerModel.Instance.setGuildIdAndName("1", "青溪会");
        Assert.True(IsThere());
        PlayerModel.Instance.setGuildIdAndName("", "");
        Assert.False(IsThere());
    }

    [Fact]
    public void An_edition_that_sells_nothing_has_no_button_for_it()
    {
        Open();
        PlayerModel.Instance.setActivety(true);
        Assert.Equal((true, true, true), (Shows("vipBtn"), Shows("mallBtnObj"), Shows("activityBtn")));
        // Once the first payment is on offer, payBtn shows and vipBtn gives way to it.
        PlayerModel.Instance.setFistPayActivety(true);
        Assert.Equal((false, true), (Shows("vipBtn"), Shows("payBtn")));
        // Nothing switches the activity flags off between these checks. What takes all four
        // buttons away is the call of Rows without any row.
        Rows();
        PlayerModel.Instance.setActivetyReward(true);
        PlayerModel.Instance.TellFirstPay();
        Assert.DoesNotContain(true, new[] { "payBtn", "vipBtn", "mallBtnObj", "activityBtn" }.Select(Shows));
    }

    [Fact]
    public void The_reward_for_staying_can_be_claimed_when_its_time_is_over()
    {
        Open();
        var button = Hud.FindBelow("onLineRewardBtn")!.Get<MainUIBtnSprite>()!;
        StepSeconds(1);
        // The prefix accepts 50 to 59 seconds, so the check holds wherever in the first seconds of
        // a one-minute wait the label is read.
        Assert.StartsWith("00:5", button._timeLbl.Text);
        Click(Entries + "onLineRewardBtn");
        Assert.Contains("red: 倒计时结束才可以领取奖励", Told);
        // With the second before, 62 seconds have passed, which is more than the first minute. The
        // countdown then turns into a word and the effect comes on.
        StepSeconds(61);
        Assert.Equal((true, "在线"), (button.effectObj.Active, button._timeLbl.Text));
        Click(Entries + "onLineRewardBtn");
        Assert.Equal((false, "5,500"), (button.effectObj.Active, TextOf("TopLeftAnchor/Silver")));
        // The claim starts the next wait, of two minutes this time, and the effect goes out until
        // that is over.
        Assert.StartsWith("01:5", button._timeLbl.Text);
        // A bare success brings no further reward with it, so after this claim the button has
        // nothing left to count and disappears.
        Answer("/onlineBonus/receive", new SuccessResponse());
        StepSeconds(121);
        Click(Entries + "onLineRewardBtn");
        Assert.False(Shows("onLineRewardBtn"));
    }

    /// <summary>
    /// These are seconds, unlike the milliseconds of buffs. Up to 3599 there are minutes and
    /// seconds, from 3600 on hours as well. Whole days are dropped: 90,000 seconds are 25 hours and
    /// show as 01:00:00.
    /// </summary>
    [Theory]
    [InlineData(3599, "59:59")]
    [InlineData(3600, "01:00:00")]
    [InlineData(90_000, "01:00:00")]
    public void Hours_are_shown_from_the_first_on(int seconds, string shown)
    {
        Open();
        HudNews.Current.GuildBattle = new() { remainTime = seconds };
        Assert.Equal(shown, TextOf("TopRightAnchor/ActivityGroup/guildBattleBtn"));
    }

    /// <summary>
    /// One waiting reward is enough, whether it comes first or last, so a later unfinished one must
    /// not put the glow out. A reward already finished does not count.
    /// </summary>
    [Theory]
    [InlineData(GoldWelfareDto.PlayerWelfareStat_UnFinished, GoldWelfareDto.PlayerWelfareStat_Reward, true)]
    [InlineData(GoldWelfareDto.PlayerWelfareStat_Reward, GoldWelfareDto.PlayerWelfareStat_UnFinished, true)]
    [InlineData(GoldWelfareDto.PlayerWelfareStat_Finish, GoldWelfareDto.PlayerWelfareStat_UnFinished, false)]
    public void Any_reward_for_gold_that_waits_glows(int first, int last, bool glows)
    {
        Answer("/goldWelfare/welfare", new PlayerGoldWelfareDto { payWelfares = [new() { stat = first, items = [] }, new() { stat = last, items = [] }], consumeWelfares = [] });
        Open();
        // Asks for the welfare data again; the Step after it lets the answer arrive before the
        // glow is read.
        PayWelfareModel.Instance.Update();
        Step();
        Assert.Equal(glows, Hud.FindChild("TopRightAnchor/ActivityGroup/paywelfare/Glow")!.Active);
    }

    [Fact]
    public void Beside_two_that_glow_others_have_a_mark_only_for_what_can_be_fetched()
    {
        // An empty bonus has no time left to wait for, so its reward can be fetched at once. The
        // unfinished welfare below is the opposite case, with neither glow nor mark.
        Answer("/onlineBonus/onlineBonus", new PlayerOnlineBonusDto());
        Answer("/goldWelfare/welfare", new PlayerGoldWelfareDto { payWelfares = [new() { stat = GoldWelfareDto.PlayerWelfareStat_UnFinished, items = [] }], consumeWelfares = [] });
        Open();
        (HudNews.Current.BossScene, HudNews.Current.GuildBattle) = (1, new() { sceneId = 1340 });
        string[] buttons = ["guildBattleBtn", "bossBtn", "onLineRewardBtn", "paywelfare"];
        // Pairs are glow first, then mark. The battle and the boss take the glow, the online
        // reward has to do with a mark.
        Assert.Equal([(true, false), (true, false), (false, true), (false, false)], buttons.Select(name => (Part(name, "Glow"), Part(name, "TipMark"))));

        // Reads the part's own switch, whereas Shows also asks whether everything above it is
        // active.
        bool Part(string button, string part) => Hud.FindChild(Entries + button + "/" + part)!.Active;
    }

    [Fact]
    public void Newcomers_have_their_button_while_one_of_its_tabs_is_there()
    {
        Open();
        ProxyNewBiePanel.rewardFlags[0] = true;
        // Hands the same record back, so nothing but the flag has changed. A waiting reward alone
        // does not bring the button.
        PlayerModel.Instance.setNewGuyBenefitDto(PlayerModel.Instance.getNewGuyBenefitDto());
        Assert.False(Shows("4_NewBieButton"));
        // Sixty seconds left bring the button. Both cooldowns are still running, so there is
        // nothing to claim and no glow.
        PlayerModel.Instance.setNewGuyBenefitDto(new() { remainTime = 60, pointCd = 9, goldCd = 9 });
        Assert.True(Shows("4_NewBieButton"));
        Assert.False(Hud.FindChild("TopRightAnchor/ActivityGroup/4_NewBieButton/Glow")!.Active);
        // The second argument is what lights the glow: true, true turns it on here, and true,
        // false turns it off below.
        ProxySevenDayActivityModule.SetMainNewGuyAchievementBtn(true, true);
        Assert.True(Hud.FindChild("TopRightAnchor/ActivityGroup/4_NewBieButton/Glow")!.Active);
        // Its last second passes while there is something to claim.
        ProxySevenDayActivityModule.SetMainNewGuyAchievementBtn(true, false);
        PlayerModel.Instance.setNewGuyBenefitDto(new() { remainTime = 1, remainPointTimes = 1, goldCd = 9 });
        Assert.True(Hud.FindChild("TopRightAnchor/ActivityGroup/4_NewBieButton/Glow")!.Active);
        // Two seconds outlast the single one that was left. The glow must go out by itself, as no
        // new record arrives.
        StepSeconds(2);
        Assert.False(Hud.FindChild("TopRightAnchor/ActivityGroup/4_NewBieButton/Glow")!.Active);
        // The bowl calls only whom it is open to.
        foreach (var isClosed in (bool[])[true, false])
        {
            Rows(new FunctionOpen { id = FunctionPermissionConst.Fun_JuBaoPotTabToggle, close = isClosed });
            // Same record in both rounds, so the table row alone makes the difference. The closed
            // round comes first, while the glow is off, which means that the glow of the second
            // round can come from nothing older.
            PlayerModel.Instance.SetCornucopiaDto(new() { bodyDto = [] });
            Assert.Equal(!isClosed, Hud.FindChild("TopRightAnchor/ActivityGroup/4_NewBieButton/Glow")!.Active);
        }
    }

    [Fact]
    public void The_hero_is_taken_to_a_guild_battle_but_asked_in_a_maze()
    {
        Open();
        HudNews.Current.GuildBattle = new() { sceneId = 1340 };
        // Another button might have stood there a moment ago.
        StepSeconds(0.5);
        Click(Entries + "guildBattleBtn");
        Assert.Contains("red: 您还没有加入帮会", Told);
        Me.guildId = "5";
        // The world has to be put in place first, since worldModel is used right after it.
        WorldManager.Instance.Put(new());
        WorldManager.Instance.worldModel!.UpdateSceneDto(new() { playerDtos = [], sceneMap = new() { sceneType = SceneMap.SceneType_Maze } });
        Click(Entries + "guildBattleBtn");
        // In the maze the click merely raises the question; the request leaves after Agree.
        Assert.DoesNotContain("/scene/enter 1340", Asked);
        Agree();
        Assert.Contains("/scene/enter 1340", Asked);
    }

    /// <summary>
    /// An ordinary scene offers the hunt without the boss, a maze the boss without the hunt, a
    /// duplication both, and the boss activity itself neither, although a boss is announced in
    /// every case.
    /// </summary>
    [Theory]
    [InlineData(0, true, false)]
    [InlineData(SceneMap.SceneType_Duplication, true, true)]
    [InlineData(SceneMap.SceneType_Maze, false, true)]
    [InlineData(SceneMap.SceneType_WorldBossActivity, false, false)]
    public void The_buttons_for_the_hunt_and_the_boss_depend_on_the_scene(int scene, bool hunt, bool boss)
    {
        Enter(new SceneDto { sceneMap = new SceneMap { sceneType = scene } });
        HudNews.Current.BossScene = 1;
        Open();
        Assert.Equal((hunt, boss), (Shows("runButton"), Shows("BossBtnSprite")));
    }

    [Fact]
    public void The_hunt_starts_only_where_there_are_monsters()
    {
        Me.vip!.vip = new() { gameOnHookTime = 3 };
        new ActivityFeature().PlayerEnters();
        Open();
        const string button = "TopRightAnchor/TopRightFuncBtnGrid/runButton";
        Click(button);
        Assert.Contains("red: 该场景没有妖灵出没", Told);
        // Takes away the first obstacle, so that the escort set below is what refuses the next
        // click.
        PlayerModel.Instance.InHuntingGround = true;
        Me.buffs.Clear();
        PlayerModel.Instance.InEscort = true;
        StepSeconds(0.5);
        Click(button);
        Assert.Contains("red: 问途中不能使用挂机功能", Told);
        PlayerModel.Instance.InEscort = false;
        // Incense keeps away whom he would meet.
        var incense = new PlayerBuffNotify { buffId = Known.Buffer.Incense };
        Light(true);
        StepSeconds(0.5);
        Click(button);
        Assert.Contains("red: 驱妖香还没散，这里的妖灵都躲着你", Told);
        Assert.False(PlayerModel.Instance.IsAutoHangUp());
        Light(false);
        StepSeconds(0.5);
        Click(button);
        // Incense lit during a hunt ends it, just as it keeps a new one from starting.
        Light(true);
        Assert.False(PlayerModel.Instance.IsAutoHangUp());
        Light(false);
        StepSeconds(0.5);
        // Two clicks without a pause count as one. If the second were obeyed too, it would switch
        // the hunt off again and the next check would fail.
        Click(button);
        Click(button);
        Assert.True(PlayerModel.Instance.IsAutoHangUp());
        Assert.Equal("autoHangUpStop", Hud.FindChild("TopRightAnchor/TopRightFuncBtnGrid/runButton/Icon")!.Get<Sprite>()!.SpriteName);
        // Passing the copy stops a running hunt without any click.
        HudNews.Current.IsCopyPassed = true;
        Assert.False(PlayerModel.Instance.IsAutoHangUp());

        // Changes one shared notice and hands it straight to the player model, not through the
        // server, so the effect is there when it returns.
        void Light(bool burns)
        {
            incense.opType = burns ? PlayerBuffNotify.PlayerBuffOpType_AddOrUpdate : PlayerBuffNotify.PlayerBuffOpType_Remove;
            PlayerModel.Instance.UpdateBuff(incense);
        }
    }
}
