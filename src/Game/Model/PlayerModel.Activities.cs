using Game.Net;

namespace Game.Model;

/// <content>Which marks the menu shows for the activities of the day.</content>
public sealed partial class PlayerModel
{
    readonly Inquiry _activities = new();
    bool _isFistPayActivety;
    bool _hasActivity;
    bool _hasActivityReward;

    /// <summary>The first payment has a reward that was not claimed yet.</summary>
    public bool IsFistPayActivety() => _isFistPayActivety;

    public bool HasActivety() => _hasActivity;

    public bool HasActivetyReward() => _hasActivityReward;

    public void setFistPayActivety(bool b)
    {
        _isFistPayActivety = b;
        OnFistPayActivety?.Invoke();
    }

    public void setActivety(bool b)
    {
        _hasActivity = b;
        OnHasActivety?.Invoke();
    }

    public void setActivetyReward(bool b)
    {
        _hasActivityReward = b;
        OnHasActivetyReward?.Invoke();
    }

    public void upDateActivity() => _activities.Ask(ActivityService.enter(), list => TakeActivities(list.activities));

    void TakeActivities(List<ActivityDto> activities)
    {
        _isFistPayActivety = false;
        foreach (var activity in activities)
            if (activity.logicId == ActivityDto.ActivityLogicEnum_FIRST_PAY)
                setFistPayActivety(activity.rewardItemDto.Exists(step => step.receiveState != ActivityRewardItemDto.ActivityRewardStateEnum_RECEIVED));
        TakeOffers(activities);
    }

    /// <summary>Notes whether anything runs beside the first payment, and whether any step of it can be claimed.</summary>
    public void TakeOffers(List<ActivityDto> activities)
    {
        var offers = activities.FindAll(static activity => activity.logicId != ActivityDto.ActivityLogicEnum_FIRST_PAY);
        setActivety(offers.Count > 0);
        setActivetyReward(offers.Exists(static offer => offer.rewardItemDto.Exists(static step => step.receiveState == ActivityRewardItemDto.ActivityRewardStateEnum_ABLE_RECEIVE)));
    }
}
