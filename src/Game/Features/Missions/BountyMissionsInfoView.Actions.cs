/*
 * Handles the presses on the bounty board and the events that change it. Refreshing and asking
 * anew both send a request whose reply goes to SetData, which rebuilds the board. A change to a
 * single mission goes through MissionUpdate instead, which alters only the matching item and then
 * the counts and buttons.
 */
using Game.Model;
using Game.Net;
using Game.UI;
using Game.World;

namespace Game.Features.Missions;

/// <content>What the player can do here, and what the server says to it.</content>
public sealed partial class BountyMissionsInfoView
{
    void OnPlayerUpgrade(QVPlayerDto player, int oldGrade) => AskAnew();

    void AskAnew() => ServiceRequestAction.AskOnce(MissionService.openCycleRefresh(), "", SetData, owner: this);

    /// <summary>The player has taken a mission, has got further in it, is done with it or has given it up, here or elsewhere.</summary>
    void MissionUpdate(PlayerMissionDto? mission)
    {
        // A null mission matches no item, yet the count and the buttons below are still brought up
        // to date.
        if (Shown.FirstOrDefault(item => item.Mission!.missionId == mission?.missionId) is { } item)
        {
            // A mission that the model no longer holds counts as given up only if its status is
            // not Over. It then becomes acceptable again on the board.
            var isGivenUp = mission!.status != PlayerMissionDto.PlayerMissionStatus_Over && Model.GetPlayerMissionDto(mission.missionId) is null;
            item.Mission!.status = isGivenUp ? PlayerMissionDto.PlayerMissionStatus_Acceptable : mission.status;
            item.SetStartState();
            if (item == _chosen)
                ShowGiveUp(item.Mission.status);
        }
        ShowCount();
        ShowAward();
    }

    void RefreshBtn()
    {
        HideTip();
        // All is true for an empty list, so Any keeps a board without bounties from being refused
        // here. One finished or untaken bounty is enough to fail the second test.
        if (Model.HasTakenAllBounties()
            || Shown.Any() && Shown.All(static item => item.Mission!.status is PlayerMissionDto.PlayerMissionStatus_Progress or PlayerMissionDto.PlayerMissionStatus_Submitable))
        {
            TipManager.AddRedTip(I18nMessagesManager.gettext("所有任务正在进行中，无法进行刷新"));
            return;
        }
        _question = BountyPrice.Pay(GameRules.GetStaticConfigValue(QVStaticConfigs.CYCLEREFRESHMISS_REFRESH_GOLD, 0), BountyPrice.Refreshing,
            () => ServiceRequestAction.requestServer(MissionService.cycleRefresh(), "cycleRefresh", SetData, owner: this));
        // The day brings other ones, too.
        WindowManager.CloseWithDay(_question);
    }

    void GiveUpMissionBtn()
    {
        if (_chosen?.Mission is { } mission)
            MissionManager.Instance.GiveMission(mission, null);
    }

    void GetAllRewardBtn()
    {
        if (!HasDoneAll)
            TipManager.AddRedTip(I18nMessagesManager.gettext("需完全所有的任务才能领取"));
        else
            ServiceRequestAction.requestServer(MissionService.rewardCycleRefresh(), "", _ =>
            {
                // The reply's content is not used. The flag is set here so that ShowAward turns
                // the button and its glow off.
                _dto!.rewarded = true;
                ShowAward();
            }, owner: this);
    }

    void OnClickHelpBtn() => AppUtils.ShowHelpWindow(Known.HelpDesc.Bounties);

    void OnCloseBtn() => ProxyBountyMissionsModule.Close();

    void OnClickHideShoItemTip() => HideTip();
}
