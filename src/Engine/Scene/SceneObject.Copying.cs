using System.Numerics;

namespace Engine;

public sealed partial class SceneObject
{
    SceneObject? _copy;

    /// <summary>
    /// Copies a template or a live node into the scene, with all below it. References inside the tree point into the
    /// copy, others stay. The created steps of active nodes have run when this returns.
    /// </summary>
    /// <param name="name">The name of the original and "(Clone)" when none is given.</param>
    public SceneObject Copy(SceneObject? parent = null, string? name = null)
    {
        var copy = CopyTree(null);
        copy.Name = name ?? Name + "(Clone)";
        Rewire();
        copy.EnterScene(parent);
        return copy;
    }

    /// <summary>Copies a template below this node: at its place, without a turn, at scale 1 and on its layer.</summary>
    public SceneObject AddChild(SceneObject template)
    {
        var copy = template.CopyTree(null);
        copy.Name = template.Name + "(Clone)";
        template.Rewire();
        copy.LocalPosition = Vector3.Zero;
        copy.LocalRotation = Quaternion.Identity;
        copy.LocalScale = Vector3.One;
        copy.SetLayerBelow(Layer);
        copy.EnterScene(this);
        return copy;
    }

    public SceneObject AddChild(string name) => new(name, this);

    /// <summary>Copies what is below this template to the scene's root; all of it is there before the first step runs.</summary>
    internal void CopyChildrenToRoot()
    {
        var copy = CopyTree(null);
        Rewire();
        foreach (var root in copy.Children)
        {
            root.Parent = null;
            MarkInScene(root);
            root.Join();
            root.SetFlags(root._activeSelf);
        }
        foreach (var root in copy.Children)
            root.ApplyActive();
        GameLoop.TreeChanged();
    }

    /// <summary>Copies a template into a template.</summary>
    internal SceneObject CopyAsTemplate(SceneObject? parent, string name)
    {
        var copy = CopyTree(null);
        copy.Name = name;
        Rewire();
        copy.Parent = parent;
        copy.Join();
        copy.RefreshActive();
        return copy;
    }

    internal static SceneObject? CopyOf(SceneObject? node) => node?._copy ?? node;

    SceneObject CopyTree(SceneObject? parent)
    {
        var copy = new SceneObject(Name, null, inScene: false)
        {
            Layer = Layer,
            Tag = Tag,
            Template = Template,
            Parent = parent,
            _activeSelf = _activeSelf,
            _position = _position,
            _rotation = _rotation,
            _scale = _scale,
        };
        parent?._children.Add(copy);
        copy.ActiveInHierarchy = _activeSelf && (parent?.ActiveInHierarchy ?? true);
        _copy = copy;
        foreach (var component in _components.Span)
        {
            component.Copy = component.CopyTo(copy);
            copy._components.Add(component.Copy);
        }
        foreach (var child in _children.Span)
            child.CopyTree(copy);
        return copy;
    }

    /// <summary>Turns the copies' references into the tree to the copies, then forgets which copy was whose.</summary>
    void Rewire()
    {
        Walk(this, static component => References.Rewire(component.Copy!));
        Walk(this, static component =>
        {
            var copy = component.Copy!;
            component.Copy = null;
            copy.OnCopied();
        });
        Forget(this);

        static void Walk(SceneObject node, Action<Component> visit)
        {
            foreach (var component in node._components.Span)
                visit(component);
            foreach (var child in node._children.Span)
                Walk(child, visit);
        }

        static void Forget(SceneObject node)
        {
            node._copy = null;
            foreach (var child in node._children.Span)
                Forget(child);
        }
    }

    void EnterScene(SceneObject? parent)
    {
        Parent = parent;
        if (parent?.InScene ?? true)
            MarkInScene(this);
        Join();
        RefreshActive();
    }

    static void MarkInScene(SceneObject node)
    {
        node.InScene = true;
        foreach (var child in node._children.Span)
            MarkInScene(child);
    }
}
