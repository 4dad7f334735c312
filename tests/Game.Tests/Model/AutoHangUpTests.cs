/*
 * Checks the automatic hunt in the player model: when it starts, pauses and stops, what it asks of
 * the server, and how the daily limit holds it back. The constructor gives the player a limit of
 * five battles and writes the model's events to one list, so tests can compare their order as well
 * as their number. Requests and messages are read after Step.
 */
using Game.App;

namespace Game.Tests.Model;

public class AutoHangUpTests : ModelTest
{
    /// <summary>
    /// Events of three kinds share this list, which keeps their order relative to each other.
    /// </summary>
    readonly List<string> _heard = [];

    public AutoHangUpTests()
    {
        Me.vip = new VipDto { vip = new Vip { gameOnHookTime = 5 } };
        Model.OnPlayerAutoHangUp += isOn => _heard.Add(isOn ? "on" : "off");
        Model.OnPlayerPauseAutoHangUp += () => _heard.Add("pause");
        Model.HeroGuided += isGuided => _heard.Add(isGuided ? "guided" : "free");
    }

    static PlayerModel Model => PlayerModel.Instance;

    [Fact]
    public void The_hero_hunts_where_monsters_are_until_he_is_stopped()
    {
        Model.SetAutoHangUp(true);
        Step();
        Assert.Equal(["red: 该场景没有妖灵出没"], TakeTold());
        Assert.Equal(["/gameOnHook/startOnHook"], Asked);
        Model.InHuntingGround = true;
        Model.SetAutoHangUp(true);
        Model.PauseAutoHangUp();
        // A pause leaves IsAutoHangUp true, so handing the state back to the setter resumes the
        // hunt.
        Model.SetAutoHangUp(Model.IsAutoHangUp());
        Step();
        Assert.Equal(["/gameOnHook/startOnHook"], Asked);
        // True means that the hunt is on and the action is refused; the check itself tells the
        // player so.
        Assert.True(Model.CheckAutoHangUp());
        Assert.Equal(["red: 挂机状态不能进行该操作,请您停止挂机后再尝试"], Told);
        Model.SetAutoHangUp(false);
        Model.SetAutoHangUp(false);
        Step();
        Assert.Equal(["/gameOnHook/stopOnHook"], Asked);
        // Two "on" stand for three calls that switch on, as the one outside the hunting ground
        // starts no hunt. Switching off twice gives a single "off".
        Assert.Equal(["free", "on", "pause", "free", "on", "guided", "off", "guided"], _heard);
    }

    [Fact]
    public void A_hunt_fights_by_itself_and_goes_on_after_a_lost_link()
    {
        new BattleFeature().PlayerEnters();
        Model.InHuntingGround = true;
        Model.SetAutoHangUp(true);
        // The hunt also hands the battles to the AI, and both must outlast a loss that can be
        // mended.
        Assert.Equal((true, true), (Model.IsAutoHangUp(), BattleController.isAIManagement));
        LinkLoss.Current.TakeLoss(canReconnect: true);
        Assert.True(Model.IsAutoHangUp() && BattleController.isAIManagement);
    }

    [Fact]
    public void Who_has_no_battles_left_is_offered_more()
    {
        // Seven used against a limit of five leaves none, so both attempts below are refused
        // without a request.
        Me.gameOnHookDto!.lastAutoGameTimes = 7;
        Model.AutoGameTimesUsedUp += PlayerAutoHangUpController.OfferMoreTimes;
        Package(new FolderSource(Path.Combine(Folders.Content, "Resources")));
        InterfaceStage.Build();
        Model.SetAutoHangUp(true);
        // Now there is a higher level.
        Me.vip!.vip!.gold = 60;
        // The same attempt now brings the offer instead of the plain refusal, because the level
        // has a price. Accepting it opens the VIP page.
        Model.SetAutoHangUp(true);
        Step();
        Assert.Empty(Asked);
        Assert.Equal(["red: 今日挂机次数已用完", "今日已使用挂机功能7次，剩余次数不足，提升vip等级可获得更多次数"], Told);
        Yes!();
        Assert.Equal(["guided", "guided"], _heard);
        Assert.NotNull(SceneObject.FindAny<VipModuleController>());
    }

    /// <summary>
    /// With a limit of 5, 4 used leaves "1", while 7 used would be -2 but is shown as "0". A limit
    /// of -1 means no limit, so even 99 used leaves battles.
    /// </summary>
    [Theory]
    [InlineData(5, 4, true, "1")]
    [InlineData(5, 7, false, "0")]
    [InlineData(-1, 99, true, "无限")]
    public void The_vip_level_limits_the_battles_of_a_day(int limit, int used, bool isLeft, string shown)
    {
        Me.vip!.vip!.gameOnHookTime = limit;
        Me.gameOnHookDto!.lastAutoGameTimes = used;
        Assert.Equal((isLeft, shown), (Model.hasAutoGameTimes(), Model.GetLastAutoGameTimes()));
    }
}
