/*
 * Turns two server pushes into marks on the player model, then asks for a refresh of the activity
 * window. Both skip the first payment. RefreshSoon is used since pushes can come in quick
 * succession.
 */
using Game.Model;
using Game.Net;

namespace Game.Features.OperatingActivities;

/// <summary>An activity has begun. The first payment has a button of its own.</summary>
sealed class ActivityUIShowNotifyListener : PushListener<ActivityUIShowNotify>
{
    protected override void process(ActivityUIShowNotify record)
    {
        if (record.logicId == ActivityDto.ActivityLogicEnum_FIRST_PAY)
            return;
        PlayerModel.Instance.setActivety(true);
        ProxyOperatingActivitiesModule.RefreshSoon();
    }
}

/// <summary>Something can be claimed.</summary>
sealed class ActivityRewardReceiveNotifyListener : PushListener<ActivityRewardReceiveNotify>
{
    protected override void process(ActivityRewardReceiveNotify record)
    {
        if (record.logicId == ActivityDto.ActivityLogicEnum_FIRST_PAY)
            return;
        // Sets the mark for a waiting reward, apart from the one for a running activity.
        PlayerModel.Instance.setActivetyReward(true);
        ProxyOperatingActivitiesModule.RefreshSoon();
    }
}
