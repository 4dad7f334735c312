using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>
/// The pictures that one frame consists of. Cameras of the world paint a picture of its own size, which is laid on the
/// screen's with paper under it; everything else goes to the screen's picture at full size.
/// </summary>
sealed class Pictures
{
    /// <summary>The most pixels that the full painting's picture has, and how much wider than the screen it is at most.</summary>
    const float FullPixels = 2560 * 1440, FullScale = 2;

    /// <summary>The fewest pixels that the light painting's picture has, its share of the screen's width, and its pixels where few figures are near. It never has more than the screen.</summary>
    const float LightPixels = 960 * 540, LightScale = 0.75f, ClosePixels = 1280 * 720;

    readonly MeshDrawer _drawer;
    readonly SunShadows _shadows;
    readonly StillLand _land;
    readonly Mesh _sheet = MakeSheet();
    readonly ShaderProgram _copy = new("Copy", ["TURNED"]), _paper = new("Copy", ["PAPER"]), _smoothPaper = new("Copy", ["PAPER", "SMOOTH"]);
    readonly PictureSize _size = new();
    RenderTarget _screen = new(1, 1), _world = new(1, 1);
    bool _worldIsOpen, _hasWorld, _paintsWorld;

    public Pictures(MeshDrawer drawer)
    {
        _drawer = drawer;
        _shadows = new SunShadows(drawer);
        _land = new StillLand(drawer, _shadows);
    }

    /// <param name="keepsWorld">Lays the world's last picture down once more, stretched to the screen; false when there is none.</param>
    public void Begin(Screen size, ref bool keepsWorld)
    {
        _worldIsOpen = keepsWorld &= _hasWorld;
        _paintsWorld = false;
        Resize(ref _screen, size.Width, size.Height);
        var pixels = (float)size.Width * size.Height;
        var scale = _drawer.Painting == Painting.Full
            ? Math.Clamp(MathF.Sqrt(FullPixels / pixels), 1, FullScale)
            : _size.Choose(Camera.Active.Any(static camera => camera is { IsCloseUp: true, PaintsWorld: true })
                ? Math.Min(1, MathF.Sqrt(ClosePixels / pixels))
                : Math.Min(LightScale, MathF.Sqrt(LightPixels / pixels)));
        if (!keepsWorld)
            Resize(ref _world, (int)(size.Width * scale + 0.5f), (int)(size.Height * scale + 0.5f));
        MeshDrawer.SetAlphaBlending();
        Rlgl.EnableFramebuffer(_screen.Framebuffer);
        Rlgl.ClearColor(0, 0, 0, 255);
        Rlgl.ClearScreenBuffers();
    }

    /// <summary>Makes a camera's picture the one that is drawn to, and tells the shaders what the camera sees.</summary>
    public void Open(Camera camera)
    {
        var paints = camera.PaintsWorld;
        if (!paints)
            LayDownWorld();
        _worldIsOpen |= paints;
        _hasWorld |= paints;
        _paintsWorld |= paints;
        SceneState.Write(ref _drawer.Scene, camera);
        if (paints && _drawer.Painting == Painting.Full)
            _shadows.Draw(camera);
        else if (paints)
            _land.Refresh(camera);
        var target = camera.Target ?? (paints ? _world : _screen);
        Rlgl.EnableFramebuffer(target.Framebuffer);
        OpenPart(camera, target);
        _drawer.Scene.Picture = new Vector4(target.Width, target.Height, target.Height / 720f, _drawer.Scene.Picture.W);
        _drawer.MarkChanged();
        // For passes that draw through the sprite batch.
        Rlgl.SetMatrixProjection(Matrix4x4.Transpose(_drawer.Scene.ViewProjection));
        Rlgl.SetMatrixModelView(Matrix4x4.Identity);
    }

    /// <summary>Ends the frame: the screen's picture goes to the window.</summary>
    public void Show()
    {
        LayDownWorld();
        Rlgl.DisableFramebuffer();
        Rlgl.Viewport(0, 0, _screen.Width, _screen.Height);
        Lay(_screen, _copy);
    }

    /// <summary>Hears how long the machine worked on the frame that was shown.</summary>
    public void Took(double seconds)
    {
        if (_paintsWorld && _drawer.Painting == Painting.Light)
            _size.Took(seconds);
    }

    public unsafe byte[] ReadScreen(out int width, out int height)
    {
        (width, height) = (_screen.Width, _screen.Height);
        var pixels = new byte[width * height * 4];
        var data = Rlgl.ReadTexturePixels(_screen.Texture.Id, width, height, PixelFormat.UncompressedR8G8B8A8);
        new ReadOnlySpan<byte>(data, pixels.Length).CopyTo(pixels);
        Raylib.MemFree(data);
        for (var alpha = 3; alpha < pixels.Length; alpha += 4)
            pixels[alpha] = 255;
        return pixels;
    }

    public void Free()
    {
        _screen.Free();
        _world.Free();
        _shadows.Free();
        _land.Free();
    }

    public static void ClearDepth()
    {
        Rlgl.ColorMask(false, false, false, false);
        Rlgl.ClearScreenBuffers();
        Rlgl.ColorMask(true, true, true, true);
    }

    void LayDownWorld()
    {
        if (!_worldIsOpen)
            return;
        _worldIsOpen = false;
        Rlgl.EnableFramebuffer(_screen.Framebuffer);
        Rlgl.Viewport(0, 0, _screen.Width, _screen.Height);
        // The full painting's picture is larger than the screen, which smooths it as well.
        Lay(_world, _drawer.Painting == Painting.Full ? _paper : _smoothPaper);
    }

    /// <summary>Fills the open picture with another one.</summary>
    void Lay(RenderTarget picture, ShaderProgram program)
    {
        _drawer.Begin();
        Rlgl.DisableDepthTest();
        Rlgl.DisableColorBlend();
        _drawer.Use(program);
        ShaderProgram.Bind(0, picture.Texture);
        _drawer.Draw(_sheet, 0, []);
        Rlgl.EnableColorBlend();
        _drawer.End();
    }

    static void OpenPart(Camera camera, RenderTarget target)
    {
        // The first row is the top one.
        var part = camera.Viewport;
        int x = (int)(part.X * target.Width), y = (int)((1 - part.Y - part.Height) * target.Height);
        int width = (int)(part.Width * target.Width), height = (int)(part.Height * target.Height);
        Rlgl.Viewport(x, y, width, height);
        Rlgl.EnableScissorTest();
        Rlgl.Scissor(x, y, width, height);
        Rlgl.EnableDepthMask();
        if (camera.Clear == CameraClear.Colour)
        {
            Tint colour = camera.Background ?? SceneLook.Current.FogColour;
            Rlgl.ClearColor(colour.R, colour.G, colour.B, colour.A);
            Rlgl.ClearScreenBuffers();
        }
        else
        {
            ClearDepth();
        }
        Rlgl.DisableScissorTest();
    }

    static void Resize(ref RenderTarget target, int width, int height)
    {
        if (target.Width == width && target.Height == height)
            return;
        target.Free();
        target = new RenderTarget(width, height);
    }

    static Mesh MakeSheet()
    {
        var sheet = new Mesh("sheet");
        sheet.AddQuad(Corner(-1, -1), Corner(1, -1), Corner(1, 1), Corner(-1, 1));
        return sheet;

        int Corner(float x, float y) => sheet.Add(new Vector3(x, y, 0), new Vector2(x + 1, y + 1) / 2, Tint.White);
    }
}
