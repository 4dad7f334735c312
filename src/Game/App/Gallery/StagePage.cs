using System.Numerics;

namespace Game.App.Gallery;

/// <summary>A page that shows something of the world behind the interface, and takes it away when it is turned.</summary>
abstract class StagePage(string name) : IGalleryPage
{
    public string Name => name;

    public void Build(SceneObject parent)
    {
        var camera = AddStage(parent);
        Build(camera.Node.Parent!, camera);
    }

    protected abstract void Build(SceneObject world, Camera camera);

    /// <summary>An empty world behind a page, which goes with the page.</summary>
    /// <returns>The camera, which stands in that world.</returns>
    public static Camera AddStage(SceneObject page)
    {
        var stage = page.AddChild("Stage").Add<Stage>();
        stage.World = new SceneObject("World");
        return (Camera)stage.World.AddChild("Camera").Add(new Camera { FieldOfView = 45, Near = 1, Far = 160, Background = null, LayerMask = ~Layers.Mask(InterfaceStage.LayerName) });
    }

    /// <param name="map">The empty battle stage unless given.</param>
    public static void AddMap(SceneObject world, string map = "BattleScene_11")
    {
        if (Resources.Load<SceneObject>("Scenes/" + map) is { } template)
            template.Copy(world);
    }

    /// <summary>Puts the camera where the game's own one stands for a hero at a place.</summary>
    public static void LookAt(Camera camera, Vector3 place, float tilt = 35, float distance = 15)
    {
        camera.Node.LocalAngles = new Vector3(tilt, 0, 0);
        camera.Node.LocalPosition = place - camera.Node.Forward * distance;
    }

    sealed class Stage : Component
    {
        public SceneObject? World;

        protected override void OnDestroyed()
        {
            if (World.IsAlive())
                World.Destroy();
        }
    }
}
