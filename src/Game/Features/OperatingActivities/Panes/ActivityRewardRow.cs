/*
 * Draws one reward step and claims it. A derived row calls the protected Show, which keeps the
 * activity and step for the button. OnReward later sends the claim, and its answer marks the step,
 * redraws the row and refreshes the activity window.
 */
using Game.Goods;
using Game.Net;
using static com.zevazozadu.qv.modules.receive.dto.ActivityRewardItemDto;

namespace Game.Features.OperatingActivities;

/// <summary>What one step of an activity brings, with the button that claims it.</summary>
public abstract class ActivityRewardRow : Component
{
    ActivityDto _activity = null!;
    ActivityRewardItemDto? _step;

    [FromFile] public Label titleLabel;
    [FromFile] public Button rewardButton;
    [FromFile] public Grid itemGrid;

    protected void Show(ActivityDto activity, ActivityRewardItemDto? step, string title)
    {
        _activity = activity;
        _step = step;
        titleLabel.Text = title;
        ShowState();
        itemGrid.ShowItems(step);
    }

    void ShowState()
    {
        if (_step is not null)
            rewardButton.ShowState(_step.receiveState, ActivityRewards.Unreached, ActivityRewards.Unreached);
    }

    void OnReward()
    {
        // The local keeps the claimed step, so the answer marks that one even if Show has
        // meanwhile given the row another.
        if (_step is not { receiveState: ActivityRewardStateEnum_ABLE_RECEIVE } step)
            return;
        ActivityRewards.Claim(_activity, () =>
        {
            step.receiveState = ActivityRewardStateEnum_RECEIVED;
            if (!IsDestroyed)
                ShowState();
            // The server may have given those of other rows, too.
            ProxyOperatingActivitiesModule.RefreshActivities();
        }, TipManager.ShowError);
    }
}
