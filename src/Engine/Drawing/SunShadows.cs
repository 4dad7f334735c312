using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>The depth picture that the sun sees around the point where the camera looks, for the full painting.</summary>
sealed class SunShadows(MeshDrawer drawer)
{
    const int Size = 2048;
    const float Reach = 60;

    readonly ShaderProgram _plain = new("Shadow", []), _skinned = new("Shadow", ["SKINNED"]);
    uint _framebuffer, _depth;

    /// <summary>Around the point of the ground where a camera looks. Near figures get finer shadows, and less of the land has any.</summary>
    public void Draw(Camera camera)
    {
        var width = camera.IsCloseUp ? 34f : 52f;
        var (eye, forward) = (camera.Node.Position, camera.Node.Forward);
        var distance = forward.Y < -0.05f ? Math.Min(eye.Y / -forward.Y, width / 2) : width / 4;
        Draw(camera, eye + forward * distance, width, map: null);
    }

    /// <param name="map">Leaves out everything but what stands still below this node.</param>
    public void Draw(Camera camera, Vector3 centre, float width, SceneObject? map)
    {
        if (_framebuffer == 0)
            Make();
        var sunView = SunView(centre, width, drawer.Scene.Sun.AsVector3());
        drawer.Scene.SunView = sunView * SceneState.ToDevice;
        drawer.MarkChanged();
        Rlgl.EnableFramebuffer(_framebuffer);
        Rlgl.Viewport(0, 0, Size, Size);
        drawer.ShadowMap = 0;
        drawer.Begin();
        Rlgl.EnableDepthMask();
        Rlgl.ClearScreenBuffers();
        Rlgl.DisableBackfaceCulling();
        var seen = new Frustum(sunView);
        foreach (var renderer in Renderer.Active)
            if (renderer.Mesh is { } mesh && (map is null ? !renderer.IsLeftOut : StillLand.Holds(map, renderer))
                && Layers.Holds(camera.LayerMask, renderer.Node.Layer) && seen.Touches(renderer.WorldBounds))
                Draw(renderer, mesh);
        drawer.End();
        drawer.ShadowMap = _depth;
    }

    public void Free()
    {
        Graphics.FreeFramebuffer(_framebuffer);
        _framebuffer = 0;
    }

    void Draw(Renderer renderer, Mesh mesh)
    {
        var materials = renderer.SharedMaterials;
        for (var part = 0; part < mesh.PartCount && part < materials.Length; part++)
        {
            if (!materials[part].Shader.CastsShadow)
                continue;
            drawer.Use(renderer.IsSkinned ? _skinned : _plain);
            drawer.Draw(mesh, part, renderer.Rows);
        }
    }

    /// <summary>From the world to the sun's picture.</summary>
    static Matrix4x4 SunView(Vector3 centre, float width, Vector3 sun)
    {
        var up = MathF.Abs(sun.Y) > 0.99f ? Vector3.UnitZ : Vector3.UnitY;
        var view = Matrix4x4.CreateLookAtLeftHanded(centre + sun * Reach, centre, up);
        // Whole texels only, or the edges of shadows crawl when the camera moves.
        var texel = width / Size;
        var origin = Vector3.Transform(Vector3.Zero, view);
        view.M41 += MathF.Round(origin.X / texel) * texel - origin.X;
        view.M42 += MathF.Round(origin.Y / texel) * texel - origin.Y;
        return view * Matrix4x4.CreateOrthographicLeftHanded(width, width, 1, 2 * Reach);
    }

    void Make()
    {
        _framebuffer = Rlgl.LoadFramebuffer();
        _depth = Rlgl.LoadTextureDepth(Size, Size, false);
        Rlgl.FramebufferAttach(_framebuffer, _depth, FramebufferAttachType.Depth, FramebufferAttachTextureType.Texture2D, 0);
    }
}
