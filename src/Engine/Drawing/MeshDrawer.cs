using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>A rim is a line of a colour around all of a figure; it is drawn first, so that none of it shows within.</summary>
enum DrawStep { Surface, Outline, Rim }

/// <summary>Hands meshes to the device one by one, changing its state only where the next one needs it.</summary>
sealed unsafe class MeshDrawer
{
    const int CullFront = 0, CullBack = 1;

    /// <summary>How far the hole reaches in what stands before somebody, in metres; "opening.glsl" cuts it.</summary>
    const float HoleRadius = 0.84f;

    /// <summary>Nobody is lost behind what is narrower, such as a post with a lantern, and half of it would look torn.</summary>
    const float HidingWidth = 1;

    ShaderProgram? _program, _still;
    Blending _blending;
    long _stamp;

    public SceneUniforms Scene;

    public Painting Painting { get; set; }

    /// <summary>The sun's depth picture, in the full painting.</summary>
    public uint ShadowMap { get; set; }

    /// <summary>The ground as seen from above, in the light painting.</summary>
    public Texture? StillLand { get; set; }

    /// <summary>How much of the next meshes shows, from 0 to 1.</summary>
    public float Shown
    {
        get => Scene.Sun.W;
        set
        {
            if (Scene.Sun.W == value)
                return;
            Scene.Sun.W = value;
            MarkChanged();
        }
    }

    /// <summary>The scene's state has changed: every program takes it anew.</summary>
    public void MarkChanged() => _stamp++;

    /// <summary>Colours by straight alpha, while the picture's own alpha adds up: a preview stays solid where something is.</summary>
    public static void SetAlphaBlending()
    {
        Rlgl.SetBlendFactorsSeparate(Rlgl.SRC_ALPHA, Rlgl.ONE_MINUS_SRC_ALPHA, Rlgl.ONE, Rlgl.ONE_MINUS_SRC_ALPHA, Rlgl.FUNC_ADD, Rlgl.FUNC_ADD);
        Rlgl.SetBlendMode(BlendMode.CustomSeparate);
    }

    /// <summary>Takes the device over from the sprite batch.</summary>
    public void Begin()
    {
        Rlgl.DrawRenderBatchActive();
        Rlgl.EnableDepthTest();
        ShaderProgram.Bind(ShaderProgram.GrainSlot, Grain.Texture);
        // Only one of them is ever needed.
        ShaderProgram.Bind(ShaderProgram.ShadowSlot, Painting == Painting.Full ? ShadowMap : StillLand?.Id ?? 0);
        _program = null;
        _blending = Blending.Alpha;
    }

    /// <summary>Leaves the device as the other passes expect it.</summary>
    public void End()
    {
        SetBlending(Blending.Alpha);
        Rlgl.EnableDepthMask();
        Rlgl.DisableDepthTest();
        Rlgl.DisableBackfaceCulling();
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        for (var slot = ShaderProgram.LightMapSlot; slot >= 0; slot--)
            ShaderProgram.Bind(slot, 0);
    }

    /// <param name="onlyHides">Draws nothing of a faint figure, but hides what is drawn behind it from now on.</param>
    public void Draw(in DrawItem item, DrawStep step, bool onlyHides = false)
    {
        var (renderer, material, mesh) = (item.Renderer, item.Material, item.Renderer.Mesh!);
        var shader = material.Shader;
        if (shader.TwoSided && step == DrawStep.Surface)
            Rlgl.DisableBackfaceCulling();
        else
            Rlgl.EnableBackfaceCulling();
        // Front sides are clockwise, but pictures are drawn upside down, so that their first row is on top.
        Rlgl.SetCullFace(step == DrawStep.Surface ? CullBack : CullFront);
        SetBlending(shader.Blending == Blending.None && Shown < 1 ? Blending.Alpha : shader.Blending);
        if (shader.WritesDepth && step != DrawStep.Rim)
            Rlgl.EnableDepthMask();
        else
            Rlgl.DisableDepthMask();
        if (shader is { IsStill: true, IsFlat: false } && Painting == Painting.Light && StillLand is not null)
        {
            Use(_still ??= new ShaderProgram("Still", []));
        }
        else
        {
            Use(shader.Program(renderer.IsSkinned, step, Painting, shader.Opens && IsInTheWay(renderer)));
            _program!.Take(material);
            SetLightMap(renderer);
        }
        if (IsFaint(item))
            HideInside(mesh, item.Part, renderer.Rows);
        if (!onlyHides)
            Draw(mesh, item.Part, renderer.Rows);
    }

    /// <summary>Whether some of it may stand between the eye and whom the player has to see, or right before the eye.</summary>
    bool IsInTheWay(Renderer renderer)
    {
        var distance = Scene.Focus.W;
        if (distance == 0)
            return false;
        var bounds = renderer.WorldBounds;
        var (eye, radius) = (Scene.Eye.AsVector3(), bounds.Extents.Length());
        var (way, axis) = (bounds.Centre - eye, (Scene.Focus.AsVector3() - eye) / distance);
        var along = Vector3.Dot(way, axis);
        return way.Length() - radius < distance / 2
            || MathF.Max(bounds.Size.X, bounds.Size.Z) > HidingWidth && along - radius < distance && (way - axis * along).Length() - radius < HoleRadius;
    }

    /// <summary>Keeps the far side and the parts under the clothes of a figure from showing through it.</summary>
    void HideInside(Mesh mesh, int part, ReadOnlySpan<Vector4> rows)
    {
        Rlgl.EnableDepthMask();
        Rlgl.ColorMask(false, false, false, false);
        Draw(mesh, part, rows);
        Rlgl.ColorMask(true, true, true, true);
    }

    /// <summary>A figure that lets something through.</summary>
    public static bool IsFaint(in DrawItem item) => item.Renderer.IsSkinned && item.Material.Shader.Blending != Blending.None;

    public static bool IsOutlined(in DrawItem item) => item.Material.Shader.IsOutlined;

    /// <summary>From afar, the ground's picture shows it as well as it would itself.</summary>
    public bool IsPartOfStillLand(in DrawItem item) => item.Material.Shader.IsFlat && Painting == Painting.Light && StillLand is not null;

    public void Use(ShaderProgram program)
    {
        if (_program == program)
            return;
        _program = program;
        program.Use(Scene, _stamp);
    }

    public void Draw(Mesh mesh, int part, ReadOnlySpan<Vector4> rows)
    {
        var (first, count) = mesh.Part(part);
        if (count == 0)
            return;
        _program!.SetBones(rows);
        mesh.Buffers.Bind(mesh);
        Rlgl.DrawVertexArrayElements(first, count, null);
    }

    void SetLightMap(Renderer renderer)
    {
        var maps = SceneLook.Current.LightMaps;
        if (renderer.LightMapIndex < 0 || renderer.LightMapIndex >= maps.Count)
        {
            _program!.SetLightMap(Vector4.Zero);
            return;
        }
        ShaderProgram.Bind(ShaderProgram.LightMapSlot, maps[renderer.LightMapIndex]);
        _program!.SetLightMap(renderer.LightMapPlace);
    }

    void SetBlending(Blending blending)
    {
        if (_blending == blending)
            return;
        if (blending == Blending.None)
            Rlgl.DisableColorBlend();
        else if (_blending == Blending.None)
            Rlgl.EnableColorBlend();
        _blending = blending;
        if (blending == Blending.Additive)
            Rlgl.SetBlendMode(BlendMode.Additive);
        else if (blending == Blending.Alpha)
            SetAlphaBlending();
    }
}
