/*
 * Holds a list of widgets for each camera and sends its batches to the graphics device. Collect
 * brings the shared tree up to date and then the camera's list; Draw goes through the batches that
 * this left, and does nothing for a camera without a list. Quads go through a shader program of
 * the pass and meshes through the draw system, in the order of the list.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Raylib_cs;

namespace Engine;

/// <summary>Draws the widgets that a camera sees, and for cameras of the interface the meshes among them.</summary>
public sealed unsafe class WidgetPass : ICameraPass
{
    readonly DrawSystem _drawing;
    readonly WidgetTree _tree = new();
    /// <summary>
    /// A list goes when its camera does, without being removed; its own reference to the camera
    /// doesn't keep that alive here.
    /// </summary>
    readonly ConditionalWeakTable<Camera, WidgetList> _lists = [];
    ShaderProgram? _program;
    int _matrix, _edges, _steepness;

    internal WidgetPass(DrawSystem drawing) => _drawing = drawing;

    /// <summary>What a camera drew last, from the back to the front.</summary>
    public ReadOnlySpan<DrawnWidget> DrawnBy(Camera camera) => _lists.TryGetValue(camera, out var list) ? list.Drawn : [];

    /// <summary>How often the graphics device is asked to draw for a camera.</summary>
    public int CallsFor(Camera camera) => _lists.TryGetValue(camera, out var list) ? list.Batches.Batches.Length : 0;

    public void Collect(Camera camera)
    {
        _tree.Refresh();
        _lists.GetValue(camera, static camera => new WidgetList(camera)).Refresh(_tree);
    }

    public void Draw(Camera camera)
    {
        if (!_lists.TryGetValue(camera, out var list) || list.Batches.Batches.Length == 0)
            return;
        // What raylib has gathered so far is drawn now, or it would come later and cover the
        // widgets.
        Rlgl.DrawRenderBatchActive();
        var isOpen = false;
        foreach (ref readonly var batch in list.Batches.Batches)
        {
            if (batch.Mesh is { } mesh)
            {
                DrawMesh(mesh, batch, camera);
                // The next quads bind program and buffer again after a mesh: quads, quads, mesh,
                // quads opens twice.
                isOpen = false;
                continue;
            }
            if (!isOpen)
                Open(list);
            isOpen = true;
            Draw(batch, list.Buffer);
        }
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        for (var slot = WidgetBatch.Slots - 1; slot >= 0; slot--)
            ShaderProgram.Bind(slot, 0);
    }

    void DrawMesh(Renderer mesh, in WidgetBatch batch, Camera camera)
    {
        if (batch.Clip.Cuts)
        {
            // Edges are left, lower, right and upper. With (0.25, 0.5, 0.75, 1) in a view of
            // 1280x720 that fills the picture, the scissor starts at (320, 0) and is 640x360.
            // Fades play no part for meshes.
            var (edges, view) = (Vector4.Clamp(batch.Clip.Edges, Vector4.Zero, Vector4.One), camera.PixelRect);
            var height = camera.Target?.Height ?? GameLoop.Current.Screen.Height;
            Rlgl.EnableScissorTest();
            // The picture's first row is the top one.
            Rlgl.Scissor(
                (int)(view.X + edges.X * view.Width),
                (int)(height - view.Y - edges.W * view.Height),
                (int)((edges.Z - edges.X) * view.Width),
                (int)((edges.W - edges.Y) * view.Height));
        }
        _drawing.DrawAlone(mesh, camera, batch.Alpha, batch.IsNewModel);
        Rlgl.DisableScissorTest();
    }

    void Open(WidgetList list)
    {
        if (_program is null)
        {
            _program = new ShaderProgram("Widgets", []);
            _matrix = _program.Locate("camera");
            _edges = _program.Locate("edges");
            _steepness = _program.Locate("steepness");
            for (var slot = 0; slot < WidgetBatch.Slots; slot++)
                _program.SetSlot($"pages[{slot}]", slot);
        }
        _program.Use();
        // Takes the matrices that Rlgl holds at this moment, so the camera's must be set before
        // Draw.
        Rlgl.SetUniformMatrix(_matrix, Rlgl.GetMatrixProjection() * Rlgl.GetMatrixModelview());
        list.Buffer.Bind(list.Batches);
    }

    void Draw(in WidgetBatch batch, WidgetBuffer buffer)
    {
        for (var slot = 0; slot < batch.TextureCount; slot++)
            ShaderProgram.Bind(slot, batch.Textures[slot]!);
        var edges = batch.Clip.Edges;
        // A fade of 0.02 gives 50. The lower bound turns a fade of 0 into 100000, a practically
        // hard edge, instead of a division by zero.
        var steepness = Vector4.One / Vector4.Max(batch.Clip.Fades, new Vector4(1e-5f));
        Rlgl.SetUniform(_edges, &edges, (int)ShaderUniformDataType.Vec4, 1);
        Rlgl.SetUniform(_steepness, &steepness, (int)ShaderUniformDataType.Vec4, 1);
        buffer.Draw(batch.First, batch.Count);
    }
}
