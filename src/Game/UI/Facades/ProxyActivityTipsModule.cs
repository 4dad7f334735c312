/*
 * Opens the panel on the sub-module layer and hands it the promotion, provided the screen and its
 * controller are found.
 */
namespace Game.UI;

/// <summary>One event that the channel advertises.</summary>
public static class ProxyActivityTipsModule
{
    const string NAME = "Prefabs/Module/ActivityTipsPrefab/ActivityTipsPanelPrefab";

    public static void Open(ActivityTipsVO promotion) =>
        Screens.OpenFull(NAME, LayerManager.Layer_SubModule)?.GetBelow<ActivityTipsPanelController>()?.Open(promotion);

    public static void Close() => Screens.CloseFull(NAME);
}
