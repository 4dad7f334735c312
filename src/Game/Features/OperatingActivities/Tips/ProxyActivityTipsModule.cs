/*
 * Opens the activity tips panel full on the sub-module layer and hands it the promotion; without a
 * controller the promotion is dropped.
 */
using Game.Platform;
using Game.UI;

namespace Game.Features.OperatingActivities;

/// <summary>One event that the channel advertises.</summary>
public static class ProxyActivityTipsModule
{
    static readonly Screen<ActivityTipsPanelController> Panel = new("Prefabs/Module/ActivityTipsPrefab/ActivityTipsPanelPrefab");

    public static void Open(ActivityTipsVO promotion) => Panel.OpenFull(LayerManager.Layer_SubModule)?.Open(promotion);

    public static void Close() => Panel.Close();
}
