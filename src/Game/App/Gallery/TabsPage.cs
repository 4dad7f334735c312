/*
 * Shows a window beside a bar of seven tabs. The page's XML lays out the nodes, and Fill then
 * finds the bar and the place for panes by the names given there, adds a tab for each caption and
 * opens the first. The refresh button carries a PaneRefresher, which its click calls by method
 * name.
 */
using Game.UI;

namespace Game.App.Gallery;

/// <summary>A window's tabs, each with a pane that tells its name.</summary>
sealed class TabsPage() : FilePage("Tabs beside a window")
{
    static readonly string[] Captions = ["属性", "装备", "特技一览", "坐骑", "称号", "时装", "设置"];

    public override bool FillsScreen => true;

    protected override string Xml => """
        <node name="Tabs">
          <use name="Frame" at="58,34" template="Prefabs/ui/Window" title="云中谁寄锦书来"><set node="CloseButton" active="false"/></use>
          <use name="Bar" template="Prefabs/Module/MainView/TabBar_left"/>
          <node name="Place" at="58,66"/>
          <use name="Refresh" at="697,-265" template="Prefabs/ui/Button" size="192,84" text="刷新" component="PaneRefresher" click="Refresh"/>
        </node>
        """;

    protected override void Fill(SceneObject page)
    {
        // The callback renames each pane's node to its tab's type, such as "Tab_Test_3".
        var panes = new TabPanes(page.FindChild("Bar")!.Get<UITabBar>()!, page.FindChild("Place")!, static (type, pane) => pane.Node.Name = type);
        foreach (var (i, caption) in Captions.Index())
            panes.Add($"Tab_Test_{i + 1}", caption, "Prefabs/Module/MainView/TabView/TestNavigatorContent");
        panes.ShowFirst();
    }
}

/// <summary>Tells the pane beside it that what it shows has changed.</summary>
sealed class PaneRefresher : Component
{
    /// <summary>
    /// Searches from the button's parent, since the panes are not below the button itself; without
    /// a view there, nothing happens.
    /// </summary>
    void Refresh() => Node.Parent!.GetBelow<BaseTabContentView>()?.UpDateView();
}
