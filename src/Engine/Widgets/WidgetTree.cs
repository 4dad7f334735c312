using System.Runtime.InteropServices;

namespace Engine;

/// <summary>All widgets, panels and meshes of the scene in the order of the tree.</summary>
sealed class WidgetTree
{
    readonly List<Item> _items = [];
    int _version = -1;

    /// <param name="Place">The node whose z counts: for the meshes of a model the model's root.</param>
    /// <param name="Panel">The index of the panel around it; -1 for none.</param>
    public readonly record struct Item(Component Source, SceneObject Place, int Panel);

    /// <summary>Grows when the items are others than before.</summary>
    public int Version => _version;

    public ReadOnlySpan<Item> Items => CollectionsMarshal.AsSpan(_items);

    public void Refresh()
    {
        if (_version == GameLoop.TreeVersion)
            return;
        _version = GameLoop.TreeVersion;
        _items.Clear();
        foreach (var root in GameLoop.Current.RootList.Span)
            Walk(root, -1, null);
    }

    void Walk(SceneObject node, int panel, SceneObject? model)
    {
        if (!node.ActiveInHierarchy)
            return;
        foreach (var component in node.ComponentSpan)
            if (component is Panel { Enabled: true })
            {
                _items.Add(new Item(component, node, panel));
                panel = _items.Count - 1;
            }
        foreach (var component in node.ComponentSpan)
            switch (component)
            {
                case Widget { Enabled: true }:
                    _items.Add(new Item(component, node, panel));
                    break;
                case Renderer { Enabled: true }:
                    _items.Add(new Item(component, model ?? node, panel));
                    break;
                case AnimationPlayer:
                    model ??= node;
                    break;
            }
        foreach (var child in node.ChildSpan)
            Walk(child, panel, model);
    }
}
