using Game.Goods;
using Game.Model;
using static com.zevazozadu.qv.modules.receive.dto.ActivityRewardItemDto;

namespace Game.Features.OperatingActivities;

/// <summary>One step of an activity, or an activity with one step: the first thing that it brings, and the way to claim it.</summary>
public sealed class RewardCell : Component
{
    ActivityDto _dto = null!;
    ActivityRewardItemDto? _rewardItemDto;

    [FromFile] public ActivityItemCell Item;
    [FromFile] public Label topTipsLbl;
    [FromFile] public Button rewardBtn;

    /// <summary>The activity's details are wanted.</summary>
    public Action? Chosen { get; set; }

    public void setData(ActivityDto activity) =>
        Show(activity, I18nMessagesManager.gettext(activity.subject), activity.rewardItemDto.FirstOrDefault(), ActivityRewards.Unmet);

    /// <param name="player">Who has that place now; null for nobody.</param>
    public void setData(ActivityDto activity, ActivityRewardItemDto step, ActivityPlayerRankDto? player) =>
        Show(activity, Texts.toText(I18nMessagesManager.gettext("第{}名"), $"{step.rank}") + (player is null ? "" : "\n" + player.player?.nickname), step,
            player is null || player.player?.id == PlayerModel.Instance.GetPlayerId() ? ActivityRewards.Unmet : ActivityRewards.OfOthers);

    void Show(ActivityDto activity, string headline, ActivityRewardItemDto? step, string unmet)
    {
        _dto = activity;
        _rewardItemDto = step;
        topTipsLbl.Text = headline;
        Item.Node.Active = rewardBtn.Node.Active = step is not null;
        if (step is null)
            return;
        rewardBtn.ShowState(step.receiveState, unmet);
        Item.setData(step.itemId.FirstOrDefault(), step.itemCount.FirstOrDefault(), step.receiveState, ifShowName: false);
    }

    void OnRewardBtn()
    {
        if (_rewardItemDto is { receiveState: ActivityRewardStateEnum_ABLE_RECEIVE })
            ActivityRewards.Claim(_dto, ProxyOperatingActivitiesModule.RefreshActivities);
    }

    void OnClick() => Chosen?.Invoke();
}
