namespace Game.UI;

/// <summary>The ranking of the most charming players.</summary>
public static class ProxyCharmModule
{
    const string NAME = "Prefabs/Module/PresentModule/CharmRankModulePrefab";

    /// <param name="showPlayerCount">So many places bring a reward.</param>
    public static void Open(int showPlayerCount) =>
        ServiceRequestAction.requestServer(FriendService.charmList(), I18nMessagesManager.gettext("魅力值排行"), reply =>
            Screens.Open(NAME, LayerManager.Layer_SubModule)?.GetBelow<ICharmRankController>()?.Open(reply as DataList, showPlayerCount));

    public static void Close() => Screens.CloseFull(NAME);
}

interface ICharmRankController
{
    void Open(DataList? list, int showPlayerCount);
}
