using Game.App;

namespace Game.Features.OperatingActivities;

/// <summary>Does what other areas ask of the publisher's offers, activities and news.</summary>
static class PublisherHooks
{
    /// <summary>Called once, when the game starts.</summary>
    public static void HookIn()
    {
        var screens = Surroundings.Current;
        screens.PayInfo = static () => PayInfoModel.instance.GetPayInfoVO();
        screens.RequestActivitylabels = ServiceProviderManager.RequestActivitylabels;
        screens.RequestNotices = ServiceProviderManager.RequestNotices;
        WorldNeighbours.Current.WorldBegan += static () => ActivityTipsModel.instance.UpdateActivityTipsList();
    }
}
