using System.Numerics;
using Game.UI;

namespace Game.App;

/// <summary>The camera that draws the interface over everything else, and what stands on its layer for the whole run.</summary>
static class InterfaceStage
{
    public const string LayerName = "UILayer";

    /// <returns>The node below which screens are put, in interface units.</returns>
    public static SceneObject Build()
    {
        ComponentTypes.Add(typeof(InterfaceStage).Assembly);
        var layer = new SceneObject(LayerName) { Layer = Layers.Of(LayerName), SurvivesSceneLoads = true };
        layer.Add<InterfaceRoot>();
        var node = layer.AddChild("Camera");
        var camera = node.Add<Camera>();
        camera.Orthographic = true;
        camera.Size = 1;
        camera.Near = -10;
        camera.Far = 10;
        camera.Order = 10;
        camera.Clear = CameraClear.DepthOnly;
        camera.DrawsInterface = true;
        camera.LayerMask = Layers.Mask(LayerName);
        var tips = node.AddChild("HudTexts");
        tips.LocalPosition = new Vector3(0, 0, LayerManager.Layer_HUD);
        tips.Add<HudTextRoot>();
        LayerManager.AddScreen("Prefabs/window/ScreenFade", LayerManager.Layer_FadeInOut);
        LayerManager.AddScreen("Prefabs/window/RequestWait", LayerManager.Layer_ResquestLoadingTip);
        layer.Add<MessageColumn>();
        layer.Add<EscapeKey>();
        return node;
    }
}
