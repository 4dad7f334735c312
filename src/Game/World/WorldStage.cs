using System.Numerics;

namespace Game.World;

/// <summary>What carries the world through all scenes of a session: the figures' layer, and the camera on its pivot.</summary>
public sealed class WorldStage
{
    public static WorldStage Current => Lifetime.Get<WorldStage>();

    public SceneObject? Layer { get => field.IsAlive() ? field : null; private set; }

    /// <summary>Where stories put their people and effects; it stays when the figures' layer is hidden.</summary>
    public SceneObject? StoryLayer { get => field.IsAlive() ? field : null; private set; }

    public SceneObject? Pivot { get => field.IsAlive() ? field : null; private set; }

    public Camera? Camera { get => field.IsAlive() ? field : null; private set; }

    /// <summary>Builds what is not there yet.</summary>
    public static void Build()
    {
        if (Current.Layer is null)
            Current.Make();
    }

    public void Remove()
    {
        Layer?.Destroy();
        StoryLayer?.Destroy();
        Pivot?.Destroy();
    }

    void Make()
    {
        Layer = new SceneObject("WorldLayer") { SurvivesSceneLoads = true };
        StoryLayer = new SceneObject("StoryLayer") { SurvivesSceneLoads = true };
        Pivot = new SceneObject("CamPrivot") { SurvivesSceneLoads = true };
        Pivot.Add<CameraMove>();
        Camera = AddCamera(Pivot, "MainCamera", ~Layers.Mask("UILayer", "CustomOverlay"));
        Camera.Node.Add<CameraController>();
        Camera.Node.Add<VertMinusCameraFOV>();
        Camera.Node.Add<CameraShake>();

        // Names are drawn for themselves, as sharp as the interface, whatever the world's picture is like.
        var names = AddCamera(Camera.Node, "PlayerNameCamera", Layers.Mask("CustomOverlay"));
        (names.Order, names.Clear) = (1, CameraClear.DepthOnly);
        Layer.Add<WeatherController>();
        Layer.Add<WorldClickChecker>();
    }

    static Camera AddCamera(SceneObject parent, string name, int layers)
    {
        var node = parent.AddChild(name);
        node.LocalPosition = Vector3.Zero;
        return (Camera)node.Add(new Camera { FieldOfView = 45, Near = 1, Far = 160, LayerMask = layers });
    }
}
