using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>
/// For the light painting: the ground is painted once, from above and with every care, shadows of houses and trees
/// included. From then on each frame only lays that picture down. A new map or another time of day paints it anew.
/// </summary>
sealed class StillLand(MeshDrawer drawer, SunShadows shadows)
{
    /// <summary>Of the picture, in texels; they are 2 to 4 cm wide, so that lines of ink stay lines.</summary>
    const int SmallSize = 2048, LargeSize = 4096;

    /// <summary>Lands that are wider than this many metres need the large one.</summary>
    const float SmallWidth = 48;

    RenderTarget _picture = new(SmallSize, SmallSize);
    readonly List<Renderer> _land = [];
    SceneObject? _map;
    int _state;

    public void Refresh(Camera camera)
    {
        var state = Gather(camera);
        // One that only paints the background sees no land, and the next one may still need the picture.
        if (state == _state || _land.Count == 0)
            return;
        _state = state;
        Paint(camera);
        drawer.StillLand = _picture.Texture;
    }

    public void Free() => _picture.Free();

    /// <summary>Whether something belongs to the map and never moves.</summary>
    public static bool Holds(SceneObject map, Renderer renderer) => !renderer.IsSkinned && RootOf(renderer.Node) == map;

    /// <summary>Finds the land and tells its state: what it consists of, what stands on it and how it is lit.</summary>
    int Gather(Camera camera)
    {
        _land.Clear();
        _map = null;
        foreach (var renderer in Renderer.Active)
            if (IsLand(renderer) && renderer.Mesh is not null && Layers.Holds(camera.LayerMask, renderer.Node.Layer))
            {
                _land.Add(renderer);
                _map = RootOf(renderer.Node);
            }
        // A sum, as renderers change places when others go. Of meshes, as another copy of the same map looks the same.
        var standing = 0;
        foreach (var renderer in Renderer.Active)
            if (_map is not null && (renderer.SharedMaterial is { Shader.CastsShadow: true } || IsLand(renderer)) && Holds(_map, renderer))
                standing += HashCode.Combine(renderer.Mesh);
        ref readonly var scene = ref drawer.Scene;
        return HashCode.Combine(standing, scene.Sun, scene.Light, scene.Shade, scene.Ink, scene.Air);
    }

    void Paint(Camera camera)
    {
        var area = Bounds.Empty;
        foreach (var renderer in _land)
            area = area.With(renderer.WorldBounds);
        var width = MathF.Max(area.Size.X, area.Size.Z);
        var (left, far) = (area.Centre.X - width / 2, area.Centre.Z + width / 2);
        var size = width > SmallWidth ? LargeSize : SmallSize;
        if (_picture.Width != size)
        {
            _picture.Free();
            _picture = new RenderTarget(size, size);
        }
        var ordinary = drawer.Scene;
        drawer.Painting = Painting.Full;
        shadows.Draw(camera, area.Centre, width * 1.1f, _map);

        drawer.Scene.ViewProjection = FromAbove(area, width);
        drawer.Scene.Distances = new Vector4(1e6f, 2e6f, 1e6f, 2e6f);
        drawer.Scene.Picture = new Vector4(size, size, size / 720f, 0);
        drawer.Scene.Air.W = 1;
        drawer.MarkChanged();
        Rlgl.EnableFramebuffer(_picture.Framebuffer);
        Rlgl.Viewport(0, 0, size, size);
        // Paper, as from afar some of what lies beyond the land's edge is mixed into it.
        Tint paper = (Colour)drawer.Scene.Fog;
        Rlgl.ClearColor(paper.R, paper.G, paper.B, 255);
        Rlgl.ClearScreenBuffers();
        drawer.Begin();
        foreach (var renderer in _land)
            for (var part = 0; part < renderer.SharedMaterials.Length; part++)
                if (renderer.SharedMaterials[part].Shader.IsStill)
                    drawer.Draw(new DrawItem(renderer, part, renderer.SharedMaterials[part], 0), DrawStep.Surface);
        drawer.End();
        _picture.Texture.MakeSmaller();

        drawer.Painting = Painting.Light;
        drawer.Scene = ordinary;
        drawer.Scene.StillLand = new Vector4(1 / width, -1 / width, -left / width, far / width);
        drawer.MarkChanged();
    }

    /// <summary>Petals and pebbles may share a mesh with blades of grass.</summary>
    static bool IsLand(Renderer renderer)
    {
        foreach (var material in renderer.SharedMaterials)
            if (material.Shader.IsStill)
                return true;
        return false;
    }

    /// <summary>x goes right and z up in the picture; the highest point is the nearest.</summary>
    static Matrix4x4 FromAbove(Bounds area, float width)
    {
        var (scale, depth) = (2 / width, 2 / (area.Size.Y + 2));
        // Upside down, as all pictures are.
        return new Matrix4x4(
            scale, 0, 0, 0,
            0, 0, -depth, 0,
            0, -scale, 0, 0,
            -area.Centre.X * scale, area.Centre.Z * scale, area.Centre.Y * depth, 1);
    }

    static SceneObject RootOf(SceneObject node)
    {
        while (node.Parent is { } parent)
            node = parent;
        return node;
    }
}
