using Game.Platform;
using Game.UI;

namespace Game.Features.OperatingActivities;

/// <summary>Rewards for a single payment of some size: a row for each, and the details of the one that was touched.</summary>
public sealed class SinglePayController : BaseActivitesTabContentView
{
    [FromFile] public Label summarylbl;
    [FromFile] public Label timelbl;
    [FromFile] public Grid itemGroup;

    public override void InitView(ActivityLogicTypeVO logicType, List<ActivityDto> activities)
    {
        summarylbl.Text = I18nMessagesManager.gettext(logicType.summary);
        new CellList<RewardCell>(itemGroup, ActivityController.File).Fill(activities, (row, activity) =>
        {
            row.setData(activity);
            row.Chosen = () => ShowDetails(activity);
        });
        if (activities is [var first, ..])
            ShowDetails(first);
    }

    void ShowDetails(ActivityDto activity) =>
        (timelbl.Text, summarylbl.Text) = (Period(activity.rewardBeginTime, activity.rewardEndTime), I18nMessagesManager.gettext(activity.descs));
}
