/*
 * Shows the days of a login activity and lets the player claim them. InitView takes the first
 * activity of the list alone and makes a row of each of its reward steps. The rows inherit the
 * button and the claim from ActivityRewardRow. OnCreated builds the cell list, so it must have run
 * before InitView.
 */
using System.Globalization;
using Game.Platform;
using Game.UI;

namespace Game.Features.OperatingActivities;

/// <summary>Rewards for coming back day after day, a row for each day.</summary>
public sealed class ActivityDailyLoginController : BaseActivitesTabContentView
{
    CellList<ActivityDailyLoginRewardCell> _days = null!;

    [FromFile] public Label titleLabel;
    [FromFile] public Label timeLabel;
    [FromFile] public Grid itemGroup;

    public override void InitView(ActivityLogicTypeVO logicType, List<ActivityDto> activities)
    {
        titleLabel.Text = I18nMessagesManager.gettext(logicType.lable);
        timeLabel.Text = RewardPeriod(activities.FirstOrDefault());
        if (activities is [var activity, ..])
            _days.Fill(activity.rewardItemDto.Index(), (row, day) => row.Show(activity, day.Index));
        _days.BeginWith(static row => row.rewardButton.IsUsable);
    }

    protected override void OnCreated() => _days = new(itemGroup, "Prefabs/Module/OperatingActivities/ItemCell/Activity_DailyLoginRewardCell");
}

/// <summary>What one day brings.</summary>
public sealed class ActivityDailyLoginRewardCell : ActivityRewardRow
{
    /// <param name="day">From 0.</param>
    public void Show(ActivityDto activity, int day)
    {
        Node.Name = "Reward_day" + day.ToString(CultureInfo.InvariantCulture);
        // The index counts from 0 and the title from 1, so index 0 is announced as day 1.
        Show(activity, activity.rewardItemDto[day], string.Format(CultureInfo.InvariantCulture, I18nMessagesManager.gettext("连续登入{0}天奖励:"), day + 1));
    }
}
