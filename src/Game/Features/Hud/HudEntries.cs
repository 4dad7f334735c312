/*
 * Keeps the main screen's entry buttons in step with the player's state, the news and the
 * permissions. OnStart takes hold of the player and the news, subscribes and fills the buttons
 * once; later events lead back to ShowEntries, which sets what is visible, then arranges the strip
 * and shares out the glows. A button whose call changes raises CallChanged, which leads to
 * ShowCalls alone. OnDestroyed unsubscribes from the same objects that OnStart took.
 */
using Game.Features.Activities;
using Game.Features.OperatingActivities;
using Game.Features.Pets;
using Game.Features.Recharge;
using Game.Features.Shop;
using Game.Features.Welfare;
using Game.Model;
using Game.UI;
using Game.World;

namespace Game.Features.Hud;

/// <summary>The main screen's buttons that come and go: each opens a function, as far as that is open itself.</summary>
public sealed partial class HudEntries : Component
{
    /// <summary>How many glow at once at most; beside them the gift for the next level may.</summary>
    const int MostGlows = 2;

    // Of this login; another one may have begun when the screen is removed.
    PlayerModel _player = null!;
    HudNews _news = null!;
    /// <summary>
    /// Length of the strip without any entry, to which Arrange adds one cell for each active one.
    /// </summary>
    float _emptyLength;

    /// <summary>Those that can call the player, the most urgent first.</summary>
    MainUIBtnSprite[] _callers = [];

    /// <summary>What the player needs every day.</summary>
    [FromFile] public Grid TopRightFuncBtnGrid;

    /// <summary>Presents, offers and events.</summary>
    [FromFile] public Grid ActivityGroup;

    /// <summary>The strip behind them; in the file as long as it is for one.</summary>
    [FromFile] public Sprite ActivityGround;

    /// <summary>The gift for a first payment.</summary>
    [FromFile] public MainUIBtnSprite payBtn;

    [FromFile] public MainUIBtnSprite vipBtn;

    [FromFile] public MainUIBtnSprite activityBtn;

    [FromFile] public MainUIBtnSprite activityTipsBtn;

    [FromFile] public MainUIBtnSprite paywelfare;

    [FromFile] public MainUIBtnSprite mallBtnObj;

    [FromFile] public SceneObject dailyBtn;

    [FromFile] public SceneObject dailyTipMark;

    [FromFile] public SceneObject petDrawBtn;

    [FromFile] public SceneObject lymTipMark;

    [FromFile] public SceneObject JournalButton;

    /// <summary>
    /// Unknown as long as the world, its scene or the map is null, so callers need no test of their
    /// own.
    /// </summary>
    static int SceneType => WorldManager.Instance.worldModel?.sceneDto?.sceneMap?.sceneType ?? SceneMap.SceneType_Unknown;

    /// <summary>False in editions that sell nothing.</summary>
    internal static bool SellsGold => GameRules.GetStaticConfigValue(QVStaticConfigs.MI_OPEN, 0) != 0;

    static bool HasDaily => FunctionPermissionConst.dailyVitality(false) || FunctionPermissionConst.dailySign(false)
        || FunctionPermissionConst.dailyInstance(false) || FunctionPermissionConst.dailyBoss(false);

    /// <summary>To be called when a button of the strip has come or gone.</summary>
    internal void Arrange()
    {
        ActivityGroup.IsFlagged = true;
        var count = ActivityGroup.Node.Children.Count(static entry => entry.Active);
        ActivityGround.Node.Active = count > 0;
        // With an empty length of 40 and cells 80 wide, three active entries give 40 + 3 * 80 =
        // 280. The absolute value lets a negative cell width count the same.
        ActivityGround.Size = ActivityGround.Size with { X = _emptyLength + MathF.Abs(ActivityGroup.CellSize.X) * count };
    }

    /// <summary>
    /// Has to run before Arrange first changes the size. A strip of 120 with cells of 80 leaves 40.
    /// </summary>
    protected override void OnCreated() => _emptyLength = ActivityGround.Size.X - MathF.Abs(ActivityGroup.CellSize.X);

    protected override void OnStart()
    {
        (_player, _news) = (PlayerModel.Instance, HudNews.Current);
        // The order decides who glows when more than MostGlows call, so a new button belongs at
        // the place of its urgency.
        _callers = [guildBattleBtn, bossBtn, onLineRewardBtn, paywelfare, newBieBtn, activityBtn, payBtn, mallBtnObj, downLoadBtnObj];
        foreach (var caller in _callers)
            caller.CallChanged += ShowCalls;
        _player.OnPlayerDtoInit += OnPlayerDtoInit;
        _player.OnPlayerUpgrade += OnPlayerUpgrade;
        _news.Changed += ShowEntries;
        PayWelfareModel.Instance.Inquiry.Tell(this, ShowWelfare);
        _player.OnFistPayActivety += ShowEntries;
        _player.OnHasActivety += ShowEntries;
        _player.OnHasActivetyReward += ShowEntries;
        _player.OnFirstPay += CallToMall;
        _player.OnVipChanged += OnVip;
        FollowNewcomer();
        // The events tell only of later changes, so the first fill is made by hand.
        OnPlayerDtoInit(_player.GetPlayer());
    }

    protected override void OnDestroyed()
    {
        // Without OnStart, _player and _news are still null and nothing has been subscribed.
        if (!IsStarted)
            return;
        _player.OnPlayerDtoInit -= OnPlayerDtoInit;
        _player.OnPlayerUpgrade -= OnPlayerUpgrade;
        _news.Changed -= ShowEntries;
        _player.OnFistPayActivety -= ShowEntries;
        _player.OnHasActivety -= ShowEntries;
        _player.OnHasActivetyReward -= ShowEntries;
        _player.OnFirstPay -= CallToMall;
        _player.OnVipChanged -= OnVip;
        LeaveNewcomer();
    }

    void OnPlayerDtoInit(QVPlayerDto dto) => ShowEntries();

    /// <summary>
    /// Sets only the call, while ShowEntries decides whether the button is seen. One sum that is
    /// ready as a reward is enough.
    /// </summary>
    void ShowWelfare()
    {
        paywelfare.HoldsPresent = PayWelfareModel.Instance.Sums.Exists(static sum => sum.stat == GoldWelfareDto.PlayerWelfareStat_Reward);
        paywelfare.SetCircleActive(paywelfare.HoldsPresent);
    }

    void OnPlayerUpgrade(QVPlayerDto dto, int oldGrade) => ShowEntries();

    void OnVip(VipDto vip) => ShowEntries();

    /// <summary>
    /// The order matters: Arrange counts active entries, so ShowNewcomer and ShowEvents come before
    /// it. ShowCalls comes last because switching a node on or off raises no CallChanged.
    /// </summary>
    void ShowEntries()
    {
        payBtn.Node.Active = SellsGold && _player.IsFistPayActivety();
        payBtn.SetCircleActive(true);
        // Never shown together with payBtn, as it waits until the offer for the first payment is
        // gone.
        vipBtn.Node.Active = SellsGold && !_player.isVip() && !_player.IsFistPayActivety();
        activityBtn.Node.Active = SellsGold && _player.HasActivety();
        // HoldsPresent goes before SetCircleActive, which runs ShowCalls at once and there reads
        // it for the mark.
        activityBtn.HoldsPresent = _player.HasActivetyReward();
        activityBtn.SetCircleActive(_player.HasActivetyReward());
        activityTipsBtn.Node.Active = _news.HasActivityTips;
        paywelfare.Node.Active = FunctionPermissionConst.Wealfare();
        mallBtnObj.Node.Active = SellsGold && FunctionPermissionConst.mall();
        dailyBtn.Active = HasDaily;
        dailyTipMark.Active = _news.IsDailyMarked;
        petDrawBtn.Active = FunctionPermissionConst.liangYiMen(false);
        lymTipMark.Active = _news.IsPetDrawMarked;
        JournalButton.Active = FunctionPermissionConst.journal();
        ShowNewcomer();
        ShowEvents();
        Arrange();
        TopRightFuncBtnGrid.IsFlagged = true;
        ShowCalls();
    }

    void ShowCalls()
    {
        var glows = MostGlows;
        // The counter goes down only for buttons that call and are visible, so the others use up
        // no glow. If the guild battle, the boss and the welfare all call, the first two glow and
        // the welfare shows its mark, provided it holds a present.
        foreach (var caller in _callers)
            caller.ShowCall(caller is { Calls: true, Node.Active: true } && glows-- > 0);
    }

    /// <summary>
    /// ShowEntries leaves this call alone, so it lasts until the player opens the mall.
    /// </summary>
    void CallToMall() => mallBtnObj.SetCircleActive(true);

    void OnPayBtnSprite() => ProxyPayModule.OpenFirstPay();

    void OnShowVip() => ProxyVipModule.Open(LayerManager.Layer_Module);

    void OnActivityBtnSprite() => ProxyOperatingActivitiesModule.Open();

    void OnActivityTipsBtnSprite() => ProxyOperatingActivitiesModule.OpenActivityTips();

    void OnPayWelfare() => ProxyPayWelfareMoudle.OpenPayWelfareMoudle();

    void OpenSingleMallView()
    {
        // Ending the call runs ShowCalls, which can pass the glow on to the next caller in line.
        mallBtnObj.SetCircleActive(false);
        ProxySingleMallNavigatorContent.Open();
    }

    void OpenSingleDailyView() => ProxySingleDailyMissionContent.OpenDailyContent("");

    void OnPetDrawBtn() => ProxyPetDrawModule.Open();

    void OnOpenJournalButtonClicked() => ProxyJournalModule.Open();
}
