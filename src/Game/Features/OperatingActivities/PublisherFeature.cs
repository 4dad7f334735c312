/*
 * Ties the activities and news to the game's events. GameStarts subscribes the handlers: beginning
 * a world makes the news due, and arriving or returning to the world shows them. OpenNotice clears
 * the due mark, so repeated events don't show them twice.
 */
using Game.Features.Recharge;
using Game.Model;
using Game.Net;
using Game.Story;
using Game.UI;
using Game.World;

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
        NpcFunctions.Current.Add(NpcFunction.NpcFunctionType_AUTHCODE, static _ => ProxyAuthcodeModule.Open());
        UIManager.Instance.WorldReturned += static _ => ProxyOperatingActivitiesModule.OpenNotice();
        WorldManager.Instance.Began += static () =>
        {
            // In new player mode nothing is due, and OpenNotice returns at once.
            ProxyOperatingActivitiesModule.SignInShowing = !PlayerModel.Instance.NewPlayerMode;
            ActivityTipsModel.instance.UpdateActivityTipsList();
        };
        WorldManager.Instance.Arrived += static (_, _) => ProxyOperatingActivitiesModule.OpenNotice();
        SceneStoryManager.Instance.OnPlotFinish += static plot =>
        {
            if (plot != Known.Plot.SignBoard)
                return;
            // Clearing the mark keeps the next arrival from opening the news again; CloseNotice
            // deals with a window already open.
            ProxyOperatingActivitiesModule.SignInShowing = false;
            ProxyOperatingActivitiesModule.CloseNotice();
        };
    }

    public void LoadNews()
    {
        if (FunctionPermissionConst.Wealfare())
            PayWelfareModel.Instance.Update();
    }
}
