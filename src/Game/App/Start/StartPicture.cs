namespace Game.App;

/// <summary>
/// Shown as soon as there is a window: the channel's picture if it has named one, else the login's own painting. Fonts and
/// screens load behind it, and the login then stands in its place without a dark moment.
/// </summary>
sealed class StartPicture : Component
{
    const float FadeTime = 0.6f;

    /// <summary>Over the camera of the interface.</summary>
    const int InFront = 20;

    TextureWidget? _painting;
    Texture? _loginPainting;
    Camera? _camera;

    /// <summary>The login's painting, of which nothing needs a window yet.</summary>
    public static Texture? Read()
    {
        var painting = Resources.Load<Texture>("Textures/Login/title");
        painting?.Prepare();
        return painting;
    }

    public static void Show(GameWindow window, Texture? loginPainting)
    {
        var root = new SceneObject(nameof(StartPicture)) { SurvivesSceneLoads = true, Layer = Layers.Of(nameof(StartPicture)) };
        root.Add<InterfaceRoot>();
        var picture = root.Add<StartPicture>();
        picture._camera = new Camera { Orthographic = true, Size = 1, Near = -1, Far = 1, LayerMask = Layers.Mask(nameof(StartPicture)), DrawsInterface = true, Clear = CameraClear.DepthOnly };
        root.AddChild("Camera").Add(picture._camera);
        var painting = picture._painting = root.AddChild("Painting").Add<TextureWidget>();
        painting.Texture = picture._loginPainting = loginPainting;
        root.Add(new LoadingBgChang { oneTexture = painting });
        window.Step();
    }

    /// <returns>Whether the picture was still there to be replaced.</returns>
    public static bool Remove()
    {
        if (SceneObject.FindAny<StartPicture>() is not { } picture)
            return false;
        picture.GiveWay();
        return true;
    }

    protected override void OnStart() => Fit();

    protected override void OnUpdate() => Fit();

    void GiveWay()
    {
        if (_painting is null || _painting.Texture == _loginPainting)
        {
            Node.Destroy();
            return;
        }
        _camera!.Order = InFront;
        AlphaTween.Begin(_painting.Node, FadeTime, 0).WhenFinished = Node.Destroy;
    }

    void Fit()
    {
        if (_painting?.Texture is not { } texture)
            return;
        var screen = GameLoop.Current.Screen.Size * InterfaceRoot.UnitsPerPixelAt(Node);
        _painting.Size = texture.Size * Math.Max(screen.X / texture.Size.X, screen.Y / texture.Size.Y);
    }
}
