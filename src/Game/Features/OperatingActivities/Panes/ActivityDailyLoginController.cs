using System.Globalization;
using static com.zevazozadu.qv.modules.receive.dto.ActivityRewardItemDto;

namespace Game.Features.OperatingActivities;

/// <summary>Rewards for coming back day after day, a row for each day.</summary>
public sealed class ActivityDailyLoginController : BaseActivitesTabContentView
{
    [FromFile] public Label titleLabel;
    [FromFile] public Label timeLabel;
    [FromFile] public Grid itemGroup;

    public override void InitView(ActivityLogicTypeVO logicType, List<ActivityDto> activities)
    {
        titleLabel.Text = I18nMessagesManager.gettext(logicType.lable);
        timeLabel.Text = RewardPeriod(activities.FirstOrDefault());
        if (activities is [var activity, ..])
            new CellList<ActivityDailyLoginRewardCell>(itemGroup, "Prefabs/Module/OperatingActivities/ItemCell/Activity_DailyLoginRewardCell")
                .Fill(activity.rewardItemDto.Index(), (row, day) => row.Show(activity, day.Index));
    }
}

/// <summary>What one day brings.</summary>
public sealed class ActivityDailyLoginRewardCell : Component
{
    ActivityDto _activity = null!;
    ActivityRewardItemDto _day = null!;

    [FromFile] public Label titleLabel;
    [FromFile] public Button rewardButton;
    [FromFile] public Grid itemGrid;

    /// <param name="day">From 0.</param>
    public void Show(ActivityDto activity, int day)
    {
        Node.Name = "Reward_day" + day.ToString(CultureInfo.InvariantCulture);
        (_activity, _day) = (activity, activity.rewardItemDto[day]);
        titleLabel.Text = string.Format(CultureInfo.InvariantCulture, I18nMessagesManager.gettext("连续登入{0}天奖励:"), day + 1);
        ShowState();
        itemGrid.ShowItems(_day);
    }

    void ShowState() => rewardButton.ShowState(_day.receiveState, ActivityRewards.Unreached, ActivityRewards.Unreached);

    void OnReward()
    {
        if (_day.receiveState != ActivityRewardStateEnum_ABLE_RECEIVE)
            return;
        ActivityRewards.Claim(_activity, () =>
        {
            _day.receiveState = ActivityRewardStateEnum_RECEIVED;
            if (!IsDestroyed)
                ShowState();
            ProxyOperatingActivitiesModule.SetActivetyViewState();
        }, ActivityRewards.OnRefused);
    }
}
