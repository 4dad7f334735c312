namespace Game.App;

/// <summary>The camera that draws the interface over everything else, and the root of what it shows.</summary>
static class InterfaceStage
{
    public const string LayerName = "UILayer";

    /// <returns>The node below which screens are put, in interface units.</returns>
    public static SceneObject Build()
    {
        var layer = new SceneObject(LayerName) { Layer = Layers.Of(LayerName) };
        layer.Add<InterfaceRoot>();
        var node = layer.AddChild("Camera");
        var camera = node.Add<Camera>();
        (camera.Orthographic, camera.Size, camera.Near, camera.Far) = (true, 1, -10, 10);
        (camera.Order, camera.Clear, camera.DrawsInterface) = (10, CameraClear.DepthOnly, true);
        camera.LayerMask = Layers.Mask(LayerName);
        return node;
    }
}
