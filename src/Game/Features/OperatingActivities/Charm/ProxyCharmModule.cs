using Game.Net;
using Game.UI;

namespace Game.Features.OperatingActivities;

/// <summary>The ranking of the most charming players.</summary>
public static class ProxyCharmModule
{
    static readonly Screen<CharmRankController> Ranking = new("Prefabs/Module/PresentModule/CharmRankModulePrefab");

    /// <param name="showPlayerCount">So many places bring a reward.</param>
    public static void Open(int showPlayerCount) =>
        ServiceRequestAction.requestReadOnly(FriendService.charmList(), I18nMessagesManager.gettext("魅力值排行"), players =>
            Ranking.Open(LayerManager.Layer_SubModule, givesRoom: true)?.Open(players, showPlayerCount), owner: UIManager.Instance.Stay);

    public static void Close() => Ranking.CloseFull();
}
