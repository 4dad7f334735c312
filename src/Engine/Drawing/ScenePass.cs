using System.Numerics;

namespace Engine;

/// <summary>One drawing call: a part of a renderer's mesh with its material.</summary>
/// <param name="Distance">From the camera to the renderer's middle.</param>
public readonly record struct DrawItem(Renderer Renderer, int Part, Material Material, float Distance);

/// <summary>Draws the scene's meshes: what is solid from front to back, then the ink lines, then what is not, from the back.</summary>
public sealed class ScenePass : ICameraPass
{
    /// <summary>From this render queue on, surfaces let something through.</summary>
    const int FirstTransparent = 2500;

    /// <summary>The queue of figures with a rim, which has to lie on whoever stands behind them.</summary>
    const int FirstFromTheBack = 2490;

    /// <summary>Ink lines of what is farther away are lost in the haze.</summary>
    const float FarthestLine = 30;

    readonly List<DrawItem> _items = [];
    readonly MeshDrawer _drawer;
    readonly LooseCards _cards = new();

    internal ScenePass(MeshDrawer drawer) => _drawer = drawer;

    /// <summary>What the camera that collected last sees, in the order of drawing.</summary>
    public IReadOnlyList<DrawItem> Items => _items;

    public void Collect(Camera camera)
    {
        _items.Clear();
        if (camera.DrawsInterface)
            return;
        var frustum = new Frustum(camera.DrawnView * camera.Projection);
        var eye = camera.Node.Position;
        AddCards(camera);
        foreach (var renderer in Renderer.Active)
        {
            if (renderer.IsLeftOut || renderer.Mesh is null || !Layers.Holds(camera.LayerMask, renderer.Node.Layer))
                continue;
            renderer.Prepare(camera);
            var bounds = renderer.WorldBounds;
            if (bounds.IsEmpty || !frustum.Touches(bounds))
                continue;
            var distance = Vector3.Distance(bounds.Centre, eye);
            var materials = renderer.SharedMaterials;
            for (var part = 0; part < renderer.Mesh.PartCount && part < materials.Length; part++)
                _items.Add(new DrawItem(renderer, part, materials[part], distance));
        }
        _items.Sort(static (a, b) =>
        {
            var order = a.Material.RenderQueue.CompareTo(b.Material.RenderQueue);
            if (order == 0)
                order = a.Material.RenderQueue < FirstFromTheBack ? a.Distance.CompareTo(b.Distance) : b.Distance.CompareTo(a.Distance);
            return order != 0 ? order : a.Renderer.Sequence.CompareTo(b.Renderer.Sequence);
        });
    }

    public void Draw(Camera camera)
    {
        if (_items.Count == 0)
            return;
        _drawer.Begin();
        // Ink lines behind a figure with a rim would lie on the rim if they came after it.
        var next = DrawSolid(camera, 0, FirstFromTheBack);
        next = DrawSolid(camera, next, FirstTransparent);
        for (var hidesFaint = false; next < _items.Count; next++)
        {
            // One would see a face inside another body.
            if (!hidesFaint && MeshDrawer.IsFaint(_items[next]))
            {
                for (var i = next; i < _items.Count; i++)
                    if (MeshDrawer.IsFaint(_items[i]))
                        _drawer.Draw(_items[i], DrawStep.Surface, onlyHides: true);
                hidesFaint = true;
            }
            _drawer.Draw(_items[next], DrawStep.Surface);
        }
        _drawer.End();
    }

    /// <summary>Surfaces, then the lines around them.</summary>
    /// <param name="end">The first render queue that is left for later.</param>
    /// <returns>Its first item.</returns>
    int DrawSolid(Camera camera, int first, int end)
    {
        var next = first;
        for (; next < _items.Count && _items[next].Material.RenderQueue < end; next++)
        {
            if (next == 0 || _items[next].Renderer != _items[next - 1].Renderer)
                DrawRim(next);
            if (camera.IsCloseUp || !_drawer.IsPartOfStillLand(_items[next]))
                _drawer.Draw(_items[next], DrawStep.Surface);
        }
        for (var i = first; i < next; i++)
            if (_items[i].Distance < FarthestLine && MeshDrawer.IsOutlined(_items[i]))
                _drawer.Draw(_items[i], DrawStep.Outline);
        return next;
    }

    /// <summary>Around all parts of a figure, before any of them covers what lies within.</summary>
    void DrawRim(int first)
    {
        for (var i = first; i < _items.Count && _items[i].Renderer == _items[first].Renderer && _items[i].Material.Shader.HasRim; i++)
            _drawer.Draw(_items[i], DrawStep.Rim);
    }

    void AddCards(Camera camera)
    {
        _cards.Clear();
        // In the full painting the sun casts the shadows.
        if (_drawer.Painting == Painting.Light)
            _cards.AddShadows(camera);
        _cards.AddHalos(camera);
        foreach (var cards in _cards.Meshes)
            if (cards.Mesh.Vertices.Length > 0)
                _items.Add(new DrawItem(cards, 0, cards.SharedMaterial!, float.MaxValue));
    }
}
