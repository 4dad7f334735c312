/*
 * Lays two copies of the pane over map 1340 and hands each a SceneDto that holds only a name, a
 * short one at the left and a long one at the right, whose map button is also pressed.
 */
using Game.Features.Hud;

namespace Game.App.Gallery;

/// <summary>The small pane with the scene's name, folded and open.</summary>
sealed class MapInfoPage : IGalleryPage
{
    public string Name => "Map info pane";

    public void Build(SceneObject parent)
    {
        new MapPage("1340").Build(parent);
        Add("桃源乡", -280);
        Add("西山昆仑秘境三层", 280).onShowMapBtn();

        MapInfoPaneController Add(string scene, float x)
        {
            var node = parent.AddChild(Resources.Load<SceneObject>("Prefabs/App/MapInfoPane")!);
            node.LocalPosition = new(x, 300, 0);
            var pane = node.Get<MapInfoPaneController>()!;
            pane.OnSceneChanged(new SceneDto { name = scene });
            return pane;
        }
    }
}
