using Game.Platform;
using Game.UI;

namespace Game.Features.OperatingActivities;

/// <summary>
/// The plain pane: a row for each activity. When one activity has several steps, they are the places of a ranking, and a row
/// tells who has the place.
/// </summary>
public sealed class ActivityController : BaseActivitesTabContentView
{
    CellList<RewardCell> _rows = null!;

    [FromFile] public Label titlelbl;

    /// <summary>Says that the time below is for claiming.</summary>
    [FromFile] public Label stateLabel;

    [FromFile] public Label timelbl;
    [FromFile] public Label summarylbl;
    [FromFile] public Grid itemGroup;

    /// <summary>The way to buy gold, which wins no place in a ranking.</summary>
    [FromFile] public SceneObject Pay;

    public override void InitView(ActivityLogicTypeVO logicType, List<ActivityDto> activities)
    {
        titlelbl.Text = I18nMessagesManager.gettext(logicType.subject);
        Pay.Active = activities is not [{ rewardItemDto.Count: > 1 }];
        if (activities is [{ rewardItemDto.Count: > 1 } ranking])
            _rows.Fill(PlacesOf(ranking), (row, place) => row.setData(ranking, place.Step, place.Player));
        else
            _rows.Fill(activities, static (row, activity) => row.setData(activity));
        _rows.BeginWith(static row => row.rewardBtn.IsUsable);
        stateLabel.Node.Active = activities.Count > 0;
        (timelbl.Text, summarylbl.Text) = activities is [var first, ..]
            ? (Period(first.rewardBeginTime, first.rewardEndTime), I18nMessagesManager.gettext(first.descs))
            : (I18nMessagesManager.gettext("不限时"), I18nMessagesManager.gettext(logicType.summary));
    }

    protected override void OnCreated() => _rows = new(itemGroup, File);

    internal const string File = "Prefabs/Module/OperatingActivities/ItemCell/RewardCell";

    /// <summary>Several players may share a place, and one may be free.</summary>
    static IEnumerable<(ActivityRewardItemDto Step, ActivityPlayerRankDto? Player)> PlacesOf(ActivityDto ranking) =>
        from step in ranking.rewardItemDto
        from player in ranking.activityPlayerRanks.Where(player => player.rank == step.rank).DefaultIfEmpty()
        select (step, player);
}
