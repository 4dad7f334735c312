/*
 * Decides which entry buttons of the main screen are visible or marked, and opens what lies behind
 * them. ShowEntries works the buttons out anew from the player model, the news and the function
 * permissions, so its events may come in any order. FollowEntries and LeaveEntries are a pair: a
 * handler added in one has to be removed in the other, and both pass the call on to the newcomer
 * and event entries. ReceivePayFinish stands apart, as its mark depends on an answer from the
 * server.
 */
namespace Game.Features.Hud;

/// <content>The buttons that open a function, as far as it is open itself.</content>
public sealed partial class PlayerInfoPaneController
{
    /// <summary>What goes on for a while; the grid beside it holds what is always there.</summary>
    [FromFile] public Grid ActivityGroup;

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
    /// One button leads to four functions, so it shows as soon as one of them is open.
    /// </summary>
    static bool HasDaily => FunctionPermissionConst.dailyVitality(false) || FunctionPermissionConst.dailySign(false)
        || FunctionPermissionConst.dailyInstance(false) || FunctionPermissionConst.dailyBoss(false);

    /// <summary>Rewards for gold that was bought may wait.</summary>
    public void ReceivePayFinish()
    {
        paywelfare.Node.Active = FunctionPermissionConst.Wealfare();
        if (!paywelfare.Node.Active)
            return;
        // The mark goes out until the answer is there. As a failed request is passed over in
        // silence, an old mark would otherwise stay.
        paywelfare.SetCircleActive(false);
        ServiceRequestAction.requestReadOnly(GoldWelfareService.welfare(), onSuccess: reply =>
        {
            // The last welfare in the list alone decides. An empty list or another kind of reply
            // fails the pattern and leaves the mark off; IsAlive is asked because the button may
            // have been removed while the request ran.
            if (reply is PlayerGoldWelfareDto { payWelfares: [.., var last] } && paywelfare.IsAlive())
                paywelfare.SetCircleActive(last.stat == GoldWelfareDto.PlayerWelfareStat_UnFinished);
        }, onError: static _ => { });
    }

    void FollowEntries()
    {
        _player.OnFistPayActivety += ShowEntries;
        _player.OnHasActivety += ShowEntries;
        _player.OnHasActivetyReward += ShowEntries;
        _player.OnFirstPay += CallToMall;
        FollowNewcomer();
        FollowEvents();
    }

    void LeaveEntries()
    {
        _player.OnFistPayActivety -= ShowEntries;
        _player.OnHasActivety -= ShowEntries;
        _player.OnHasActivetyReward -= ShowEntries;
        _player.OnFirstPay -= CallToMall;
        LeaveNewcomer();
        LeaveEvents();
    }

    void ShowEntries()
    {
        payBtn.Node.Active = SellsGold && _player.IsFistPayActivety();
        // This button follows on the one for the first payment and is never shown with it: payBtn
        // while that activity lasts, then vipBtn until the player is a VIP. Where no gold is sold,
        // both are hidden.
        vipBtn.Node.Active = SellsGold && !_player.isVip() && !_player.IsFistPayActivety();
        activityBtn.Node.Active = SellsGold && _player.HasActivety();
        activityBtn.SetCircleActive(_player.HasActivetyReward());
        activityTipsBtn.Node.Active = _news.HasActivityTips;
        mallBtnObj.Node.Active = SellsGold && FunctionPermissionConst.mall();
        dailyBtn.Active = HasDaily;
        dailyTipMark.Active = _news.IsDailyMarked;
        petDrawBtn.Active = FunctionPermissionConst.liangYiMen(false);
        lymTipMark.Active = _news.IsPetDrawMarked;
        JournalButton.Active = FunctionPermissionConst.journal();
        ShowNewcomer();
        ShowEvents();
        // The layout comes after the buttons, when it is settled which of them take up room.
        ActivityGroup.IsFlagged = true;
        UIManager.Instance.ResetTopRightFuncGrid();
    }

    /// <summary>
    /// ShowEntries sets only whether the mall button is seen, not its mark; OpenSingleMallView
    /// takes the mark off when the player goes there.
    /// </summary>
    void CallToMall() => mallBtnObj.SetCircleActive(true);

    void OnPayBtnSprite() => ProxyPayModule.OpenFirstPay();

    void OnShowVip() => ProxyMainModule.OpenVip();

    void OnActivityBtnSprite() => ProxyOperatingActivitiesModule.Open();

    void OnActivityTipsBtnSprite() => ProxyOperatingActivitiesModule.OpenActivityTips();

    void OnPayWelfare() => ProxyPayWelfareMoudle.OpenPayWelfareMoudle();

    void OpenSingleMallView()
    {
        mallBtnObj.SetCircleActive(false);
        ProxySingleMallNavigatorContent.Open();
    }

    void OpenSingleDailyView() => ProxySingleDailyMissionContent.OpenDailyContent("");

    void OnPetDrawBtn() => ProxyPetDrawModule.Open();

    void OnOpenJournalButtonClicked() => ProxyJournalModule.Open();
}
