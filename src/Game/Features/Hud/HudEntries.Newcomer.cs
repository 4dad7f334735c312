/*
 * Decides when the buttons for the first days, the online reward and the download appear and when
 * they call. ShowNewcomer, a step of ShowEntries, writes static toggles and flags of
 * ProxyNewBiePanel and derives the one shared button from them. The online reward runs apart from
 * that: the reply to a request goes to ShowOnlineReward, which starts the countdown, and a click
 * claims the reward once it is over.
 */
using Game.Features.Downloads;
using Game.Features.Welfare;
using Game.Net;
using Game.UI;

namespace Game.Features.Hud;

/// <content>What a player gets in his first days and for staying, and what he still has to load.</content>
public sealed partial class HudEntries
{
    /// <summary>
    /// True once the countdown has ended or the server reports less than one second left; until
    /// then a click only brings a tip.
    /// </summary>
    bool _getOnlineReward;

    /// <summary>One button for all windows of the first days.</summary>
    [FromFile] public MainUIBtnSprite newBieBtn;

    [FromFile] public MainUIBtnSprite onLineRewardBtn;

    /// <summary>Its cell, in which the tutorial looks for it.</summary>
    [FromFile] public SceneObject DownLoadPanel;

    [FromFile] public MainUIBtnSprite downLoadBtnObj;

    void FollowNewcomer()
    {
        _player.OnNewGuy += ShowEntries;
        _player.OnShowOrHideJuBaoBtnCallBack += ShowEntries;
        _player.FairylandChanged += ShowEntries;
        _player.OnShowOrHideDownLoadBtnCallBack += ShowEntries;
        onLineRewardBtn.Node.Active = false;
        onLineRewardBtn.HoldsPresent = true;
        GetOnLineBonusData();
    }

    void LeaveNewcomer()
    {
        _player.OnNewGuy -= ShowEntries;
        _player.OnShowOrHideJuBaoBtnCallBack -= ShowEntries;
        _player.FairylandChanged -= ShowEntries;
        _player.OnShowOrHideDownLoadBtnCallBack -= ShowEntries;
    }

    void ShowNewcomer()
    {
        var benefit = _player.getNewGuyBenefitDto();
        ProxyNewBiePanel.newGuyTabToggle = benefit is { remainTime: not 0 };
        // The first test also rules out null, so the benefit can be read plainly after it.
        ProxyNewBiePanel.rewardFlags[0] = benefit is { remainTime: not 0 }
            && (benefit is { pointCd: 0, remainPointTimes: > 0 } || benefit.goldCd == 0 && benefit.goldTimes <= benefit.maxGoldTimes);
        if (_player.GetPlayerCornucopiaDto() is not null)
        {
            // A bought cornucopia keeps its tab even when overdue, one not bought only until then.
            // Flag 2 is up while it can still be bought, or when there is a rebate item.
            var (isBought, isOver) = (_player.isBuyCornucopia(), _player.IsCornucopiaOverdue);
            ProxyNewBiePanel.juBaoPotTabToggle = isBought || !isOver;
            ProxyNewBiePanel.rewardFlags[2] = FunctionPermissionConst.JuBaoPotTabToggle() && (!isBought && !isOver || _player.HasRebateItem());
        }
        // A window counts only if it is due and its function is open; one such window is enough to
        // show the button.
        newBieBtn.Node.Active = _player is { DongTianFuDid: > 0, remainTime: > 0 } && FunctionPermissionConst.DongTianFd()
            || ProxyNewBiePanel.newGuyTabToggle && FunctionPermissionConst.NewGuyTabToggle()
            || ProxyNewBiePanel.sevenDayTabToggle && FunctionPermissionConst.SevenDayTabToggle()
            || ProxyNewBiePanel.juBaoPotTabToggle && FunctionPermissionConst.JuBaoPotTabToggle();
        // The cornucopia also calls while it is only for sale.
        newBieBtn.HoldsPresent = ProxyNewBiePanel.rewardFlags[0] || ProxyNewBiePanel.rewardFlags[1] || ProxyNewBiePanel.rewardFlags[3] || _player.HasRebateItem();
        newBieBtn.SetCircleActive(ProxyNewBiePanel.rewardFlags.Contains(true) && FunctionPermissionConst.NewGuyTabToggle());
        DownLoadPanel.Active = ProxyDownloadPanel._needToDownLoad;
        downLoadBtnObj.SetCircleActive(ProxyDownloadPanel._needToDownLoad && ProxyDownloadPanel._needToShowEffect);
    }

    void GetOnLineBonusData() =>
        ServiceRequestAction.requestReadOnly(OnlineBonusService.onlineBonus(), done: ShowOnlineReward, undo: () => ShowOnlineReward(null), owner: this);

    /// <summary>
    /// A reply of another type, or null, hides the button. With remainTime 0 it calls at once under
    /// its caption; with 90 it shows 01:30, and the callback allows the claim when the countdown
    /// ends.
    /// </summary>
    void ShowOnlineReward(GeneralResponse? reply)
    {
        var bonus = reply as PlayerOnlineBonusDto;
        _getOnlineReward = bonus is { remainTime: < 1 };
        onLineRewardBtn.Node.Active = bonus is not null;
        onLineRewardBtn.SetCircleActive(_getOnlineReward);
        if (bonus is { remainTime: > 0 })
            onLineRewardBtn.SetTimeLbl(MainUIBtnSprite.onlineRewardTimeStr, bonus.remainTime, () => _getOnlineReward = true);
        else
            onLineRewardBtn.SetText("");
        // Replies arrive outside ShowEntries, so the strip has to be measured again here.
        Arrange();
    }

    void OnClickOnlineReward()
    {
        // The answer to the claim takes the same way as the first inquiry, so a further bonus
        // starts its own countdown.
        if (_getOnlineReward)
            ServiceRequestAction.requestServer(OnlineBonusService.receive(), "ReceiveOnlineReward", ShowOnlineReward, owner: this);
        else
            TipManager.AddRedTip(I18nMessagesManager.gettext("倒计时结束才可以领取奖励"));
    }

    void OnNewBieView() => ProxyNewBiePanel.Open();

    void OnClickDownLoadBtn() => ProxyDownloadPanel.Open();
}
