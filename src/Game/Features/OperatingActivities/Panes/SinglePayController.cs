/*
 * Lists activities as rows and shows the dates and description of one of them. InitView fills the
 * rows, ties their Chosen callback to ShowDetails and then picks the activity to show. ShowDetails
 * remembers its id, so a later InitView can stay with it.
 */
using Game.Platform;
using Game.UI;

namespace Game.Features.OperatingActivities;

/// <summary>Rewards for a single payment of some size: a row for each, and the details of the one that was touched.</summary>
public sealed class SinglePayController : BaseActivitesTabContentView
{
    CellList<RewardCell> _rows = null!;
    int _shown;

    [FromFile] public Label summarylbl;
    [FromFile] public Label timelbl;
    [FromFile] public Grid itemGroup;

    public override void InitView(ActivityLogicTypeVO logicType, List<ActivityDto> activities)
    {
        // Stays just when there is no activity; otherwise ShowDetails replaces it.
        summarylbl.Text = I18nMessagesManager.gettext(logicType.summary);
        _rows.Fill(activities, (row, activity) =>
        {
            row.setData(activity);
            row.Chosen = () => ShowDetails(activity);
        });
        _rows.BeginWith(static row => row.rewardBtn.IsUsable);
        var waits = activities.Find(static activity => activity.rewardItemDto is [{ receiveState: ActivityRewardItemDto.ActivityRewardStateEnum_ABLE_RECEIVE }, ..]);
        // The activity shown before comes first, then one that can be claimed, then the first of
        // the list.
        if ((activities.Find(activity => activity.id == _shown) ?? waits ?? activities.FirstOrDefault()) is { } shown)
            ShowDetails(shown);
    }

    protected override void OnCreated() => _rows = new(itemGroup, ActivityController.File);

    void ShowDetails(ActivityDto activity)
    {
        _shown = activity.id;
        timelbl.Text = Period(activity.rewardBeginTime, activity.rewardEndTime);
        summarylbl.Text = I18nMessagesManager.gettext(activity.descs);
    }
}
