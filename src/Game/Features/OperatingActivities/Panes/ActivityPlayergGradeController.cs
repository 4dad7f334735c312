/*
 * Shows a row for each activity it is given, not for each step of one activity. InitView fills the
 * cell list that OnCreated has built, so OnCreated must come first. The claim itself is handled by
 * ActivityRewardRow, from which the rows derive.
 */
using System.Globalization;
using Game.Platform;
using Game.UI;

namespace Game.Features.OperatingActivities;

/// <summary>Rewards for reaching a level, a row for each.</summary>
public sealed class ActivityPlayergGradeController : BaseActivitesTabContentView
{
    CellList<ActivityGradeRewardCell> _grades = null!;

    [FromFile] public Label titleLabel;
    [FromFile] public Label timeLabel;
    [FromFile] public Grid itemGroup;

    public override void InitView(ActivityLogicTypeVO logicType, List<ActivityDto> activities)
    {
        titleLabel.Text = I18nMessagesManager.gettext(logicType.lable);
        timeLabel.Text = RewardPeriod(activities.FirstOrDefault());
        _grades.Fill(activities, static (row, activity) => row.Show(activity));
        _grades.BeginWith(static row => row.rewardButton.IsUsable);
    }

    protected override void OnCreated() => _grades = new(itemGroup, "Prefabs/Module/OperatingActivities/ItemCell/Activity_GradeRewardCell");
}

/// <summary>What a level brings.</summary>
public sealed class ActivityGradeRewardCell : ActivityRewardRow
{
    public void Show(ActivityDto activity)
    {
        Node.Name = "GradeReward_" + activity.id.ToString(CultureInfo.InvariantCulture);
        // Just the first step is shown. An activity without steps passes null, which leaves the
        // button's state unset.
        Show(activity, activity.rewardItemDto.FirstOrDefault(), I18nMessagesManager.gettext(activity.subject));
    }
}
