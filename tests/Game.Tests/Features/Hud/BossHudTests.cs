/*
 * Checks the boss panes of the main screen without a server fight. Open puts one activity into the
 * player's scene, loads a pane and tells it to read its data; notices then go through
 * BossModel.ExcuteDto, and the tests look at the pane's labels and at the activity itself. The
 * object is shared by the scene, the model and the test, so countdowns can be read straight from
 * _info. Changes to its starting values have to be made before Open.
 */
namespace Game.Tests.Features;

/// <summary>The three panes that the main screen shows before the world's boss.</summary>
public class BossHudTests : HudTest
{
    const string Panes = "Prefabs/Module/BossModulePrefab/";

    /// <summary>
    /// Five seconds are left before the start, and 100 of the boss's 300 health is the player's
    /// damage. Tests rely on both figures.
    /// </summary>
    readonly BossActivityInfoDto _info = new()
    {
        status = BossActivityInfoDto.BossActivityState_READY,
        remainTime = 5,
        bossInfo = new() { bossName = "岁阴", bossGrade = 40, bossHp = 300, bossMaxHp = 300 },
        playerInfo = new() { buffs = [], attackTimes = 1, totalDamage = 100 },
        topList = [],
    };

    /// <summary>
    /// The scene is set before the pane is loaded, because SetData takes the activity from there
    /// and not from an argument.
    /// </summary>
    T Open<T>(string pane) where T : Component
    {
        PlayerModel.Instance.Scene = new BossActivitySceneDto { playerDtos = [], activityInfo = _info };
        var node = Layer.AddChild(Resources.Load<SceneObject>(Panes + pane)!);
        node.SendBelow("SetData");
        return node.Get<T>()!;
    }

    [Theory]
    [InlineData(31, "31/300", false)]
    [InlineData(30, "濒死", false)]
    [InlineData(0, "死亡", true)]
    public void The_bar_tells_how_the_boss_fares(int hp, string text, bool isOver)
    {
        var bar = Open<BossBarController>("CenterBossBar");
        // A tenth of 300 is 30: at 31 the bar still shows figures, at 30 it calls the boss dying.
        // Zero also ends the remaining time.
        BossModel.Instance.ExcuteDto(new BossUpdateNotify { bossHp = hp });
        Assert.Equal((text, isOver), (bar.hpLbl.Text, _info.remainTime == 0));
    }

    /// <summary>Somebody whose fight began before it fell still strikes it.</summary>
    [Fact]
    public void When_it_has_fallen_the_time_until_the_way_home_runs_and_nobody_pays_to_get_up()
    {
        _info.playerInfo!.reliveCd = 20;
        var bar = Open<BossBarController>("CenterBossBar");
        BossModel.Instance.ExcuteDto(new BossActivityEndNotify { killed = true, remainTime = 60 });
        // A health of 0 would by itself set the remaining time to 0. Coming after the end notice,
        // it must leave the 60 seconds until the way home untouched.
        BossModel.Instance.ExcuteDto(new BossUpdateNotify { bossHp = 0 });
        Step(2);
        // The player still has 20 seconds to lie there, yet paying to get up is no longer offered.
        Assert.Equal((60, false), (_info.remainTime, bar.speedUpBtn.Node.Active));
    }

    [Fact]
    public void The_fallen_wait_or_pay()
    {
        (_info.playerInfo!.reliveCd, Me.wealth!.gold) = (2, 50);
        var bar = Open<BossBarController>("CenterBossBar");
        Step(2);
        Assert.Equal("等待复活:00:00:02", bar.resurrectionLbl.Text);
        StepSeconds(2);
        Assert.Equal(("", false), (bar.resurrectionLbl.Text, bar.speedUpBtn.Node.Active));
        // A fresh wait of 30 seconds arrives once the first has run out, so the 0 checked at the
        // end comes from paying and not from waiting.
        BossModel.Instance.ExcuteDto(new PlayerBossActivityInfoDto { buffs = [], reliveCd = 30 });
        Answer("/bossActivity/relive", new SuccessResponse());
        bar.Receive("OnSpeedUpBtn");
        Agree();
        Assert.Equal((0, "复活成功"), (BossModel.Instance.activityInfo!.playerInfo!.reliveCd, Told[^1]));
    }

    [Fact]
    public void The_best_eight_are_shown_and_the_last_seconds_counted()
    {
        var pane = Open<BossRightController>("TopRightBoss");
        // 100 of 300 is shown with one decimal when the pane opens and with two after an update.
        Assert.Equal("33.3%", pane.myTotalDamageLbl.Text);
        BossModel.Instance.ExcuteDto(new PlayerBossActivityInfoDto { buffs = [], totalDamage = 100 });
        Assert.Equal("33.33%", pane.myTotalDamageLbl.Text);
        Rank(12);
        Assert.Equal(8, pane.playerGroup.Node.Children.Count(static row => row.Active));
        // Going from twelve entries to two checks that rows filled earlier are hidden again.
        Rank(2);
        Assert.Equal(2, pane.playerGroup.Node.Children.Count(static row => row.Active));
        // Of five seconds two remain here, and the countdown effect is playing. It is still to be
        // removed when the label says that the start is near, and is gone a second later.
        StepSeconds(3);
        Assert.NotNull(ModuleManager.Instance.GetModule("Prefabs/Module/PlayEffect/PlayEffectPrefab"));
        StepSeconds(3);
        Assert.Equal("准备开始", pane.expirelbl.Text);
        StepSeconds(1);
        Assert.Null(ModuleManager.Instance.GetModule("Prefabs/Module/PlayEffect/PlayEffectPrefab"));

        // Damage falls with rank, from 299 for the first, so the list arrives already in order.
        static void Rank(int count) => BossModel.Instance.ExcuteDto(new BossActivityTopListUpdateNotify
        {
            topList = [.. Enumerable.Range(1, count).Select(static rank => new PlayerBossActivityInfoDto { rank = rank, nickname = "顾听澜", totalDamage = 300 - rank })],
        });
    }

    [Fact]
    public void Fast_battles_do_not_shorten_the_hunt()
    {
        (_info.remainTime, _info.playerInfo!.reliveCd) = (20, 20);
        Open<BossRightController>("TopRightBoss");
        Open<BossBarController>("CenterBossBar");
        // At triple speed 4.5 seconds would be 13.5 of battle time. Both countdowns lose just 5,
        // so they follow real time; both panes are open so that each count runs.
        Loop.Clock.Scale = 3;
        StepSeconds(4.5);
        Assert.Equal((15, 15), (_info.remainTime, _info.playerInfo.reliveCd));
    }

    [Fact]
    public void Pets_are_inspired_ten_times_at_most_and_never_when_all_is_over()
    {
        Rows(new StaticConfig { id = QVStaticConfigs.BOSS_ACTIVITY_INSPIRE_FEE, value = "10" });
        // Exactly the fee, so having no more than the price must be enough.
        Me.wealth!.gold = 10;
        var pane = Open<BossLeftController>("TopLeftBoss");
        Assert.Equal("无激励效果", pane.effectLabel.Text);
        pane.Receive("OnAddPowerBtn");
        AgreeInDialog();
        Assert.Equal(["/bossActivity/inspire"], Asked);
        // Ten layers is the limit, so the next press is refused with a message instead of a
        // dialog.
        BossModel.Instance.ExcuteDto(new PlayerBossActivityInfoDto { buffs = [new() { buffId = 38, buffValue = 1050, size = 10 }] });
        Assert.Equal("38: 10%", pane.effectLabel.Text);
        pane.Receive("OnAddPowerBtn");
        Assert.Equal("已经叠加了10层", Told[^1]);
        // The layers are removed first; otherwise the limit could refuse the press and hide
        // whether the end of the activity does.
        BossModel.Instance.ExcuteDto(new PlayerBossActivityInfoDto { buffs = [] });
        BossModel.Instance.ExcuteDto(new BossActivityEndNotify());
        pane.Receive("OnAddPowerBtn");
        Assert.Equal("red: 活动已经结束", Told[^1]);
    }
}
