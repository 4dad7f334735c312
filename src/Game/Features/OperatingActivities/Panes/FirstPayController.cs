/*
 * Shows the first step of the first activity with all its items, and claims it. InitView stores
 * both for OnRewardBtn and gives the button and the item cells the same receive state. After a
 * claim they are switched to received in place, without filling the cells again. OnCreated must
 * have built the cell list before.
 */
using Game.Goods;
using Game.Model;
using Game.Platform;
using Game.UI;
using static com.zevazozadu.qv.modules.receive.dto.ActivityRewardItemDto;

namespace Game.Features.OperatingActivities;

/// <summary>One activity with one step: all that it brings, large, and the way to claim it.</summary>
public sealed class FirstPayController : BaseActivitesTabContentView
{
    ActivityDto? _dto;
    ActivityRewardItemDto? _rewardItemDto;
    CellList<ActivityItemCell> _itemCells = null!;

    [FromFile] public Label summarylbl;
    [FromFile] public Grid itemGroup;
    [FromFile] public Button rewardBtn;

    public override void InitView(ActivityLogicTypeVO logicType, List<ActivityDto> activities)
    {
        summarylbl.Text = I18nMessagesManager.gettext(logicType.summary);
        _dto = activities.FirstOrDefault();
        _rewardItemDto = _dto?.rewardItemDto.FirstOrDefault();
        var state = _rewardItemDto?.receiveState ?? ActivityRewardStateEnum_NULL;
        rewardBtn.ShowState(state, ActivityRewards.Unmet);
        // Ids and counts are paired by position; without a step the cells are not filled.
        if (_rewardItemDto is { } step)
            _itemCells.Fill(step.itemId.Zip(step.itemCount), (cell, item) => cell.setData(item.First, item.Second, state, ifShowName: true));
    }

    protected override void OnCreated() => _itemCells = new(itemGroup, ActivityItemCell.File);

    void OnRewardBtn()
    {
        if (_rewardItemDto is not { receiveState: ActivityRewardStateEnum_ABLE_RECEIVE } step)
            return;
        ActivityRewards.Claim(_dto!, () =>
        {
            step.receiveState = ActivityRewardStateEnum_RECEIVED;
            // The window and the player model are told before the check below, since they need the
            // news even if this pane has been destroyed meanwhile.
            ProxyOperatingActivitiesModule.SetActivetyViewState();
            PlayerModel.Instance.TellFirstPay();
            if (IsDestroyed)
                return;
            rewardBtn.ShowState(ActivityRewardStateEnum_RECEIVED, ActivityRewards.Unmet);
            foreach (var cell in _itemCells.Shown)
                cell.setState(ActivityRewardStateEnum_RECEIVED);
        });
    }
}
