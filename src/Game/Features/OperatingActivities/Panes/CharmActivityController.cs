/*
 * Lists the rewards by rank and claims the one that is open to the player. InitView reads the
 * first activity, fills a row per step, and derives from the steps both the button's look and the
 * step to claim. OnRewardBtn uses that stored step, and the answer marks it as received. The time
 * shown depends on whether the contest is still running. OnCreated must have built the cell list
 * before InitView fills it.
 */
using System.Globalization;
using Game.Goods;
using Game.Net;
using Game.Platform;
using Game.UI;
using static com.zevazozadu.qv.modules.receive.dto.ActivityRewardItemDto;

namespace Game.Features.OperatingActivities;

/// <summary>Rewards for the most charming players, and the way to their ranking.</summary>
public sealed class CharmActivityController : BaseActivitesTabContentView
{
    ActivityDto? _dto;
    /// <summary>
    /// The last step that can be claimed, or null; chosen anew by each InitView.
    /// </summary>
    ActivityRewardItemDto? _rewardItemDto;
    CellList<CharmRewardItemCell> _places = null!;

    [FromFile] public Label titlelbl;

    /// <summary>Whether the time beside it is that of the contest or that of its rewards.</summary>
    [FromFile] public Label stateLabel;

    [FromFile] public Label timelbl;
    [FromFile] public Label summarylbl;
    [FromFile] public Button rewardBtn;
    [FromFile] public Grid rewardInfoGroup;

    public override void InitView(ActivityLogicTypeVO logicType, List<ActivityDto> activities)
    {
        titlelbl.Text = I18nMessagesManager.gettext(logicType.subject);
        _dto = activities.FirstOrDefault();
        // Without an activity the list is empty, so no step is found and the button gets the NULL
        // state.
        var steps = _dto?.rewardItemDto ?? [];
        _places.Fill(steps, static (row, step) => row.Show(step));
        _rewardItemDto = steps.FindLast(static step => step.receiveState == ActivityRewardStateEnum_ABLE_RECEIVE);
        // The last place that says something counts.
        ShowState(steps.FindLast(static step => step.receiveState != ActivityRewardStateEnum_NULL)?.receiveState ?? ActivityRewardStateEnum_NULL);
        summarylbl.Text = I18nMessagesManager.gettext(_dto?.descs ?? logicType.summary);
        if (_dto is not { } activity)
            return;
        // The end itself no longer belongs to the contest: with an end of 1000, a time of 999
        // shows the contest's dates and 1000 those of the rewards.
        var isOn = SystemTimeManager.time < activity.activityEndTime;
        stateLabel.Text = I18nMessagesManager.gettext(isOn ? "活动时间：" : "领奖时间：");
        timelbl.Text = isOn
            ? Period(activity.activityBeginTime, activity.activityEndTime)
            : Period(activity.rewardBeginTime, activity.rewardEndTime);
    }

    protected override void OnCreated() => _places = new(rewardInfoGroup, "Prefabs/Module/OperatingActivities/ItemCell/CharmRewardItemCell");

    void ShowState(int state) => rewardBtn.ShowState(state, ActivityRewards.Unmet);

    void OnRewardBtn()
    {
        if (_rewardItemDto is not { receiveState: ActivityRewardStateEnum_ABLE_RECEIVE } step)
            return;
        // _dto can't be null here, because the step was taken from it in the same InitView.
        ActivityRewards.Claim(_dto!, () =>
        {
            step.receiveState = ActivityRewardStateEnum_RECEIVED;
            // The pane may be gone when the answer comes; the step is marked and the window told
            // regardless.
            if (!IsDestroyed)
                ShowState(ActivityRewardStateEnum_RECEIVED);
            ProxyOperatingActivitiesModule.SetActivetyViewState();
        });
    }

    /// <summary>
    /// The ranking is given the number of reward steps, 0 without an activity.
    /// </summary>
    void OnShowRank() => ProxyCharmModule.Open(_dto?.rewardItemDto.Count ?? 0);
}

/// <summary>A place, and what it brings.</summary>
public sealed class CharmRewardItemCell : Component
{
    [FromFile] public Label rankLabel;
    [FromFile] public Label itemLabel;

    /// <summary>The first thing, by its quality and its picture.</summary>
    [FromFile] public Sprite itemQualitySprite;

    [FromFile] public Sprite itemSprite;

    public void Show(ActivityRewardItemDto step)
    {
        rankLabel.Text = step.rank.ToString(CultureInfo.InvariantCulture);
        if (DataCache.getDtoByCls<GeneralItem>(step.itemId.FirstOrDefault()) is { } first)
        {
            itemSprite.Node.GetOrAdd<IconAtlasSprite>().UpdateIcon(first.icon);
            // Goods that are not a QVItem have no quality to read and count as 0.
            itemQualitySprite.SpriteName = AppUtils.GetIconQualityName((first as QVItem)?.quality ?? 0);
        }
        // Ids without a known item give no line. TrimStart removes leading blanks from the count,
        // so a single space parts it from the name.
        itemLabel.Text = string.Join('\n',
            from thing in step.itemId.Zip(step.itemCount)
            let item = DataCache.getDtoByCls<GeneralItem>(thing.First)
            where item is not null
            select $"{I18nMessagesManager.gettext(item.name)} {I18nMessagesManager.Times(thing.Second).TrimStart()}");
    }
}
