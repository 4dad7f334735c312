using System.Numerics;
using Game.Fx;

namespace Game.World;

/// <summary>
/// What carries the world: the land of the scene, and through all scenes of a session the figures' layer and the camera on
/// its pivot. Which of them can be seen follows from who stands before them.
/// </summary>
public sealed class WorldStage
{
    public WorldStage()
    {
        Cover.Changed += _ => Show();
        FiguresNeeded.Changed += _ => Show();
    }

    public static WorldStage Current => Lifetime.Get<WorldStage>();

    /// <summary>Held by what covers the world altogether: its last picture stays, and nothing of it lives meanwhile.</summary>
    public Holds Cover { get; } = new();

    /// <summary>Held by who changes the figures while they are covered.</summary>
    public Holds FiguresNeeded { get; } = new();

    /// <summary>What a map brings; null between two scenes.</summary>
    public SceneObject? Land
    {
        get => field.IsAlive() ? field : null;
        set
        {
            field = value;
            IsLandHidden = false;
        }
    }

    /// <summary>A battle has a land of its own.</summary>
    public bool IsLandHidden
    {
        get;
        set
        {
            field = value;
            Show();
        }
    }

    /// <summary>A battle or a story has taken the place of the figures.</summary>
    public bool IsLeft
    {
        get;
        set
        {
            field = value;
            Show();
        }
    }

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

    /// <summary>The player logs out.</summary>
    public void Remove()
    {
        RemoveLand();
        Layer?.Destroy();
        StoryLayer?.Destroy();
        Pivot?.Destroy();
        Layer = null;
        StoryLayer = null;
        Pivot = null;
        Camera = null;
        IsLeft = false;
    }

    /// <summary>Takes the land away, and does not keep its models in memory.</summary>
    public void RemoveLand()
    {
        Land?.Destroy();
        Land = null;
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
        Layer.Add<NameLayout>();
        Layer.Add<WeatherController>();
        Layer.Add<WorldClickChecker>();
    }

    void Show()
    {
        if (Land is { } land)
            land.Active = !IsLandHidden && !Cover.IsHeld;
        if (Layer is { } figures)
            figures.Active = !IsLeft && !Cover.IsHeld || FiguresNeeded.IsHeld;
        Camera?.KeepsPicture = Cover.IsHeld;
    }

    static Camera AddCamera(SceneObject parent, string name, int layers)
    {
        var node = parent.AddChild(name);
        node.LocalPosition = Vector3.Zero;
        return (Camera)node.Add(new Camera { FieldOfView = 45, Near = 1, Far = 160, LayerMask = layers });
    }
}
