using System.Globalization;
using static com.zevazozadu.qv.modules.receive.dto.ActivityRewardItemDto;

namespace Game.Features.OperatingActivities;

/// <summary>Rewards for reaching a level, a row for each.</summary>
public sealed class ActivityPlayergGradeController : BaseActivitesTabContentView
{
    [FromFile] public Label titleLabel;
    [FromFile] public Label timeLabel;
    [FromFile] public Grid itemGroup;

    public override void InitView(ActivityLogicTypeVO logicType, List<ActivityDto> activities)
    {
        titleLabel.Text = I18nMessagesManager.gettext(logicType.lable);
        timeLabel.Text = RewardPeriod(activities.FirstOrDefault());
        new CellList<ActivityGradeRewardCell>(itemGroup, "Prefabs/Module/OperatingActivities/ItemCell/Activity_GradeRewardCell")
            .Fill(activities, static (row, activity) => row.Show(activity));
    }
}

/// <summary>What a level brings.</summary>
public sealed class ActivityGradeRewardCell : Component
{
    ActivityDto _activity = null!;

    [FromFile] public Label titleLabel;
    [FromFile] public Button rewardButton;
    [FromFile] public Grid itemGrid;

    ActivityRewardItemDto? Step => _activity.rewardItemDto.FirstOrDefault();

    public void Show(ActivityDto activity)
    {
        _activity = activity;
        Node.Name = "GradeReward_" + activity.id.ToString(CultureInfo.InvariantCulture);
        titleLabel.Text = activity.subject;
        ShowState();
        itemGrid.ShowItems(Step);
    }

    void ShowState()
    {
        if (Step is { } step)
            rewardButton.ShowState(step.receiveState, ActivityRewards.Unreached, ActivityRewards.Unreached);
    }

    void OnReward()
    {
        if (Step is not { receiveState: ActivityRewardStateEnum_ABLE_RECEIVE } step)
            return;
        ActivityRewards.Claim(_activity, () =>
        {
            step.receiveState = ActivityRewardStateEnum_RECEIVED;
            if (!IsDestroyed)
                ShowState();
            ProxyOperatingActivitiesModule.SetActivetyViewState();
        }, ActivityRewards.OnRefused);
    }
}
