using Game.Model;
using Game.Net;
using Game.UI;

namespace Game.Features.Missions;

/// <content>What the player can do here, and what the server says to it.</content>
public sealed partial class BountyMissionsInfoView
{
    void OnPlayerUpgrade(QVPlayerDto player, int oldGrade) => ProxyBountyMissionsModule.Open();

    void MissionUpdate(PlayerMissionDto mission)
    {
        foreach (var item in Shown)
            if (item.Mission!.missionId == mission.missionId)
            {
                item.Mission.status = mission.status;
                item.SetStartState();
            }
    }

    /// <summary>A bounty has been taken, finished or paid.</summary>
    void CallBackOnClickMissionBtn(BountyMissionsItem item)
    {
        HideTip();
        var status = item.Mission!.status;
        if (item == _chosen)
            ShowGiveUp(status);
        if (status != PlayerMissionDto.PlayerMissionStatus_Over)
            return;
        _dto!.overCount++;
        Model.UpdateCycleRefreshMissonDto(_dto);
        ShowCount();
        ShowAward();
    }

    void RefreshBtn()
    {
        HideTip();
        if (Shown.Any() && Shown.All(static item => item.Mission!.status is PlayerMissionDto.PlayerMissionStatus_Progress or PlayerMissionDto.PlayerMissionStatus_Submitable))
        {
            TipManager.AddRedTip(I18nMessagesManager.gettext("所有任务正在进行中，无法进行刷新"));
            return;
        }
        BountyPrice.Current.Pay(GameRules.GetStaticConfigValue(QVStaticConfigs.CYCLEREFRESHMISS_REFRESH_GOLD, 0), BountyPrice.Refreshing,
            () => ServiceRequestAction.requestServer(MissionService.cycleRefresh(), "cycleRefresh", SetData, owner: this));
    }

    void GiveUpMissionBtn()
    {
        if (_chosen is not { } item)
            return;
        var mission = item.Mission!;
        ServiceRequestAction.requestServer(MissionService.drop(mission.missionId), "GiveUpMission", _ =>
        {
            mission.status = PlayerMissionDto.PlayerMissionStatus_Acceptable;
            Model.RemoveMission(mission.missionId);
            if (IsDestroyed)
                return;
            item.SetStartState();
            if (_chosen == item)
                ShowGiveUp(item.Mission!.status);
            HideTip();
        });
    }

    void GetAllRewardBtn()
    {
        if (!HasDoneAll)
            TipManager.AddRedTip(I18nMessagesManager.gettext("需完全所有的任务才能领取"));
        else if (PacketModel.Instance.IsFull())
            TipManager.AddRedTip(I18nMessagesManager.gettext("背包已满"));
        else if (_dto is { } dto)
            ServiceRequestAction.requestServer(MissionService.rewardCycleRefresh(), "", _ =>
            {
                dto.rewarded = true;
                if (!IsDestroyed)
                    ShowAward();
            });
    }

    void OnClickHelpBtn() => AppUtils.ShowHelpWindow(Known.HelpDesc.Bounties);

    void OnCloseBtn() => ProxyBountyMissionsModule.Close();

    void OnClickHideShoItemTip() => HideTip();
}
