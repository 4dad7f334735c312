using Game.App;

namespace Game.Features.OperatingActivities;

/// <summary>The publisher's offers, activities and news.</summary>
sealed class PublisherFeature : IFeature
{
    const int SignBoardPlot = 1101121;

    public IEnumerable<BaseDtoListener> Listeners =>
    [
        new ActivityUIShowNotifyListener(),
        new ActivityRewardReceiveNotifyListener(),
    ];

    public void GameStarts()
    {
        UIManager.Instance.WorldReturned += static _ => ProxyOperatingActivitiesModule.OpenNotice();
        var screens = Surroundings.Current;
        screens.RequestActivitylabels = ServiceProviderManager.RequestActivitylabels;
        screens.RequestNotices = ServiceProviderManager.RequestNotices;
        NpcFunctions.Current.Add(NpcFunction.NpcFunctionType_AUTHCODE, static _ => ProxyAuthcodeModule.Open());
        UIManager.Instance.RoomNeeded += ProxyPayModule.Close;
        UIManager.Instance.RoomNeeded += ProxyPayModule.CloseFirstPay;
        WorldManager.Instance.Began += static () =>
        {
            ProxyOperatingActivitiesModule.SignInShowing = !PlayerModel.Instance.NewPlayerMode;
            ProxyOperatingActivitiesModule.OpenNotice();
        };
        SceneStoryManager.Instance.OnPlotFinish += static plot =>
        {
            if (plot == SignBoardPlot)
                ProxyOperatingActivitiesModule.SignInShowing = false;
        };
        WorldManager.Instance.Began += static () => ActivityTipsModel.instance.UpdateActivityTipsList();
    }
}
