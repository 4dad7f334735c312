/*
 * Requests the charm list and opens the ranking once the reply is in, closing over showPlayerCount
 * so that first and renewed lists are cut to the same length.
 */
using Game.Net;
using Game.UI;

namespace Game.Features.OperatingActivities;

/// <summary>The ranking of the most charming players.</summary>
public static class ProxyCharmModule
{
    static readonly Screen<CharmRankController> Ranking = new("Prefabs/Module/PresentModule/CharmRankModulePrefab");

    /// <param name="showPlayerCount">How many places bring a reward.</param>
    public static void Open(int showPlayerCount) =>
        ServiceRequestAction.requestReadOnly(FriendService.charmList(), I18nMessagesManager.gettext("魅力值排行"), players =>
        {
            if (Ranking.Open(LayerManager.Layer_SubModule, givesRoom: true) is not { } screen)
                return;
            screen.Open(players, showPlayerCount);
            // Renewed lists go through the same Open as the first, which keeps the page the player
            // is on where it still exists.
            Renewal.Keep(screen, FriendService.charmList(), renewed => screen.Open(renewed, showPlayerCount));
        }, owner: UIManager.Instance.Stay);

    public static void Close() => Ranking.Close();
}
