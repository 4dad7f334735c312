using Game.App;

namespace Game.Features.OperatingActivities;

/// <summary>The publisher's offers, activities and news.</summary>
sealed class PublisherFeature : IFeature
{
    public IEnumerable<BaseDtoListener> Listeners =>
    [
        new ActivityUIShowNotifyListener(),
        new ActivityRewardReceiveNotifyListener(),
    ];

    public void GameStarts()
    {
        var screens = Surroundings.Current;
        screens.PayInfo = static () => PayInfoModel.instance.GetPayInfoVO();
        screens.RequestActivitylabels = ServiceProviderManager.RequestActivitylabels;
        screens.RequestNotices = ServiceProviderManager.RequestNotices;
        WorldNeighbours.Current.WorldBegan += static () => ActivityTipsModel.instance.UpdateActivityTipsList();
    }
}
