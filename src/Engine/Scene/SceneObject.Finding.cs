namespace Engine;

public sealed partial class SceneObject
{
    /// <summary>
    /// The first active node of the scene with a name, or with a path "A/B/C" whose first part may be anywhere.
    /// Keep what you find if you mean to switch it off: inactive nodes are not seen.
    /// </summary>
    public static SceneObject? Find(string path)
    {
        foreach (var root in GameLoop.Current.RootList.Span)
            if (root.FindActive(path) is { } found)
                return found;
        return null;
    }

    /// <summary>The first component of a kind on an active node of the scene.</summary>
    public static T? FindAny<T>() where T : class
    {
        foreach (var root in GameLoop.Current.RootList.Span)
            if (root.GetBelow<T>(withInactive: false) is { } found)
                return found;
        return null;
    }

    public static List<T> FindAll<T>() where T : class
    {
        var found = new List<T>();
        foreach (var root in GameLoop.Current.RootList.Span)
            root.Collect(found, withInactive: false);
        return found;
    }

    /// <summary>A node below this one, each part of the path a direct child, inactive ones too.</summary>
    public SceneObject? FindChild(string path) => FindChild(path, withInactive: true);

    /// <summary>The first node with a name in the tree below, this one included.</summary>
    public SceneObject? FindBelow(string name, bool withInactive = true)
    {
        if (!withInactive && !ActiveInHierarchy)
            return null;
        if (Name == name)
            return this;
        foreach (var child in _children.Span)
            if (child.FindBelow(name, withInactive) is { } found)
                return found;
        return null;
    }

    /// <summary>This is the other node, or one below it.</summary>
    public bool IsWithin(SceneObject other)
    {
        for (var above = this; above is not null; above = above.Parent)
            if (above == other)
                return true;
        return false;
    }

    /// <summary>This node and all below it, depth first.</summary>
    public List<SceneObject> AllBelow(bool withInactive = true)
    {
        var nodes = new List<SceneObject>();
        Walk(this);
        return nodes;

        void Walk(SceneObject node)
        {
            if (!withInactive && !node.ActiveInHierarchy)
                return;
            nodes.Add(node);
            foreach (var child in node._children.Span)
                Walk(child);
        }
    }

    /// <summary>The first component of a class, base class or interface on this node.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var component in _components.Span)
            if (component is T wanted)
                return wanted;
        return null;
    }

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    /// <summary>The first such component on this node or below.</summary>
    public T? GetBelow<T>(bool withInactive = true) where T : class
    {
        if (!withInactive && !ActiveInHierarchy)
            return null;
        if (Get<T>() is { } own)
            return own;
        foreach (var child in _children.Span)
            if (child.GetBelow<T>(withInactive) is { } found)
                return found;
        return null;
    }

    /// <summary>All such components on this node and below.</summary>
    public List<T> GetAllBelow<T>(bool withInactive = true) where T : class
    {
        var found = new List<T>();
        Collect(found, withInactive);
        return found;
    }

    /// <summary>The first such component on this node or an ancestor.</summary>
    public T? GetAbove<T>() where T : class => Get<T>() ?? Parent?.GetAbove<T>();

    public void SetLayerBelow(int layer)
    {
        Layer = layer;
        foreach (var child in _children.Span)
            child.SetLayerBelow(layer);
    }

    void Collect<T>(List<T> found, bool withInactive) where T : class
    {
        if (!withInactive && !ActiveInHierarchy)
            return;
        foreach (var component in _components.Span)
            if (component is T wanted)
                found.Add(wanted);
        foreach (var child in _children.Span)
            child.Collect(found, withInactive);
    }

    SceneObject? FindChild(ReadOnlySpan<char> path, bool withInactive)
    {
        foreach (var child in _children.Span)
            if ((withInactive || child.ActiveInHierarchy) && child.Match(path, withInactive) is { } found)
                return found;
        return null;
    }

    SceneObject? FindActive(ReadOnlySpan<char> path)
    {
        if (!ActiveInHierarchy)
            return null;
        if (Match(path, withInactive: false) is { } match)
            return match;
        foreach (var child in _children.Span)
            if (child.FindActive(path) is { } found)
                return found;
        return null;
    }

    /// <summary>The node at the end of a path that begins with this one.</summary>
    SceneObject? Match(ReadOnlySpan<char> path, bool withInactive)
    {
        var slash = path.IndexOf('/');
        if (slash < 0)
            return path.SequenceEqual(Name) ? this : null;
        return path[..slash].SequenceEqual(Name) ? FindChild(path[(slash + 1)..], withInactive) : null;
    }
}
