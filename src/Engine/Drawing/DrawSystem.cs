using Raylib_cs;

namespace Engine;

/// <summary>Lets every active camera, back to front, run the passes that draw its picture.</summary>
public sealed class DrawSystem : FrameSystem
{
    readonly List<ICameraPass> _passes;
    readonly MeshDrawer _drawer = new();
    Pictures? _pictures;

    public DrawSystem()
    {
        Scene = new ScenePass(_drawer);
        Widgets = new WidgetPass(this);
        _passes = [Scene, Widgets];
    }

    public override FramePhase Phase => FramePhase.Drawing;

    public SceneLook Look { get; } = new();

    public ScenePass Scene { get; }

    public WidgetPass Widgets { get; }

    /// <summary>How the world is drawn; the window chooses it by what the device can do.</summary>
    public Painting Painting
    {
        get => _drawer.Painting;
        set => _drawer.Painting = value;
    }

    /// <summary>Called between the pictures of a frame: on a slow device the next one has to wait for the last.</summary>
    internal Action? WhenWaiting { get; set; }

    /// <summary>
    /// Draws one mesh for a pass that sorts meshes among its own things. It hides itself where it is thick, and the
    /// meshes before it when it goes on with their model, but nothing else.
    /// </summary>
    /// <param name="shown">How much of it shows, from 0 to 1.</param>
    public void DrawAlone(Renderer renderer, Camera camera, float shown = 1, bool isNewModel = true)
    {
        renderer.Prepare(camera);
        if (renderer.Mesh is not { } mesh)
            return;
        _drawer.Shown = shown;
        _drawer.Begin();
        if (isNewModel)
            Pictures.ClearDepth();
        Draw(renderer, mesh, DrawStep.Surface);
        Draw(renderer, mesh, DrawStep.Outline);
        _drawer.End();
    }

    protected internal override void Step()
    {
        var draws = GameLoop.Current.Draws && Graphics.IsReady;
        var cameras = Camera.Active;
        var keepsWorld = false;
        for (var i = 0; i < cameras.Count; i++)
            keepsWorld |= cameras[i].KeepsPicture;
        if (draws)
            Begin(ref keepsWorld);
        for (var i = 0; i < cameras.Count; i++)
        {
            if (keepsWorld && cameras[i].PaintsWorld)
                continue;
            foreach (var pass in _passes)
                pass.Collect(cameras[i]);
            if (draws)
                Draw(cameras[i]);
        }
        if (!draws)
            return;
        WhenWaiting?.Invoke();
        _pictures!.Show();
    }

    protected internal override void End() => _pictures?.Free();

    /// <summary>Hears how long the machine worked on a frame that it drew; a slow one gets a smaller picture of the world.</summary>
    internal void Took(double seconds) => _pictures?.Took(seconds);

    /// <summary>The last picture's pixels from the upper left corner, four bytes each.</summary>
    internal byte[] ReadScreen(out int width, out int height)
    {
        var screen = GameLoop.Current.Screen;
        (width, height) = (screen.Width, screen.Height);
        return _pictures?.ReadScreen(out width, out height) ?? new byte[width * height * 4];
    }

    internal Texture CopyScreen()
    {
        var pixels = ReadScreen(out var width, out var height);
        return new Texture("screen", width, height, TextureFormat.Colour, pixels);
    }

    void Draw(Renderer renderer, Mesh mesh, DrawStep step)
    {
        var materials = renderer.SharedMaterials;
        for (var part = 0; part < mesh.PartCount && part < materials.Length; part++)
        {
            var item = new DrawItem(renderer, part, materials[part], 0);
            if (step == DrawStep.Surface || MeshDrawer.IsOutlined(item))
                _drawer.Draw(item, step);
        }
    }

    void Begin(ref bool keepsWorld)
    {
        Graphics.FreeLeft();
        _pictures ??= new Pictures(_drawer);
        _pictures.Begin(GameLoop.Current.Screen, ref keepsWorld);
    }

    void Draw(Camera camera)
    {
        WhenWaiting?.Invoke();
        _pictures!.Open(camera);
        foreach (var pass in _passes)
            pass.Draw(camera);
        Rlgl.DrawRenderBatchActive();
    }
}
