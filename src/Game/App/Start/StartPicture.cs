using System.Numerics;

namespace Game.App;

/// <summary>
/// The login's painting, shown as soon as there is a window. Fonts and screens load behind it, and the login then stands
/// in its place without a fade.
/// </summary>
sealed class StartPicture : Component
{
    TextureWidget? _painting;

    public static void Show(GameWindow window)
    {
        var root = new SceneObject(nameof(StartPicture)) { SurvivesSceneLoads = true, Layer = Layers.Of(nameof(StartPicture)) };
        root.Add<InterfaceRoot>();
        var camera = new Camera { Orthographic = true, Size = 1, Near = -1, Far = 1, LayerMask = Layers.Mask(nameof(StartPicture)), DrawsInterface = true, Clear = CameraClear.DepthOnly };
        root.AddChild("Camera").Add(camera);
        var picture = root.Add<StartPicture>();
        picture._painting = root.AddChild("Painting").Add<TextureWidget>();
        picture._painting.Texture = Resources.Load<Texture>("Textures/Login/title");
        // A window that has just opened shows only its second picture.
        window.Step();
        window.Step();
    }

    /// <returns>Whether the picture was still there to be replaced.</returns>
    public static bool Remove()
    {
        if (SceneObject.FindAny<StartPicture>() is not { } picture)
            return false;
        picture.Node.Destroy();
        return true;
    }

    protected override void OnStart() => Fit();

    protected override void OnUpdate() => Fit();

    void Fit()
    {
        if (_painting?.Texture is not { } texture)
            return;
        var screen = GameLoop.Current.Screen.Size * InterfaceRoot.UnitsPerPixelAt(Node);
        _painting.Size = texture.Size * Math.Max(screen.X / texture.Size.X, screen.Y / texture.Size.Y);
    }
}
