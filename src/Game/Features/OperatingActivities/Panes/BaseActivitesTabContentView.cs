using Game.Features.Recharge;
using Game.Platform;
using Game.UI;

namespace Game.Features.OperatingActivities;

/// <summary>Base of the panes for one kind of activity. By itself it shows nothing.</summary>
public class BaseActivitesTabContentView : Component
{
    /// <summary>Called right after the pane was made, and with each later answer: what the player has chosen stays.</summary>
    /// <param name="activities">Those of the kind, in the server's order.</param>
    public virtual void InitView(ActivityLogicTypeVO logicType, List<ActivityDto> activities) { }

    public void Destroy() => Node.Destroy();

    /// <summary>From when to when, above what is told about it.</summary>
    protected static string Period(long begin, long end) => Period("{} 至 {}\n\n", begin, end);

    /// <summary>When its rewards can be claimed; "" for no activity.</summary>
    protected static string RewardPeriod(ActivityDto? activity) =>
        activity is null ? "" : Period("活动时间: {} 至 {}", activity.rewardBeginTime, activity.rewardEndTime);

    protected void OnPayBtn()
    {
        if (!ProxyPayModule.CheckOpen())
            return;
        ProxyOperatingActivitiesModule.Close();
        ProxyPayModule.Open(LayerManager.Layer_Module, back: ProxyOperatingActivitiesModule.Open);
    }

    static string Period(string text, long begin, long end) =>
        Texts.toText(I18nMessagesManager.gettext(text), DateUtil.getActivityDate(begin), DateUtil.getActivityDate(end));
}
