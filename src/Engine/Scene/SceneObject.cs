namespace Engine;

/// <summary>
/// A node of the scene: a name, a place, children and components. A template is a tree of nodes outside the scene;
/// none of its steps run and no look-up sees it until it is copied.
/// </summary>
public sealed partial class SceneObject : ILiving
{
    static int _lastId;

    bool _activeSelf = true;
    CopiedOnWrite<SceneObject> _children;
    CopiedOnWrite<Component> _components;

    /// <summary>Makes a node in the running scene, at its root or under a parent whose layer it takes.</summary>
    public SceneObject(string name, SceneObject? parent = null) : this(name, parent, parent?.InScene ?? true)
    {
    }

    SceneObject(string name, SceneObject? parent, bool inScene)
    {
        Name = name;
        Id = Interlocked.Increment(ref _lastId);
        InScene = inScene;
        Parent = parent;
        Layer = parent?.Layer ?? 0;
        Join();
        ActiveInHierarchy = parent?.ActiveInHierarchy ?? true;
        IsAwake = ActiveInHierarchy && inScene;
        GameLoop.TreeChanged();
    }

    /// <summary>Makes the root of a template.</summary>
    public static SceneObject NewTemplate(string name) => new(name, null, inScene: false);

    public string Name { get; set; }

    /// <summary>Unique in the run, never 0 and never used again.</summary>
    public int Id { get; }

    public SceneObject? Parent { get; private set; }

    /// <summary>The children as they stand now; destroying or moving them while walking the list is safe.</summary>
    public Snapshot<SceneObject> Children => _children.Share();

    public int ChildCount => _children.Count;

    public Snapshot<Component> Components => _components.Share();

    public int Layer
    {
        get;
        set
        {
            field = value;
            GameLoop.TreeChanged();
        }
    }

    public string Tag { get; set; } = "Untagged";

    /// <summary>Set on a root: it and what is below it stay when a scene is loaded alone.</summary>
    public bool SurvivesSceneLoads { get; set; }

    public bool IsDestroyed { get; private set; }

    /// <summary>False for templates.</summary>
    public bool InScene { get; private set; }

    /// <summary>The node's own switch; the node is active only when all its ancestors are too.</summary>
    public bool Active
    {
        get => _activeSelf;
        set
        {
            if (_activeSelf == value)
                return;
            _activeSelf = value;
            RefreshActive();
        }
    }

    public bool ActiveInHierarchy { get; private set; }

    /// <summary>The names from the root to this node, for messages to people.</summary>
    public string Path => Parent is null ? Name : $"{Parent.Path}/{Name}";

    /// <summary>Set on the root of what a template file describes, also where another file uses it.</summary>
    internal TemplateInfo? Template { get; set; }

    /// <summary>The components have been told that the node is active.</summary>
    internal bool IsAwake { get; private set; }

    internal ReadOnlySpan<SceneObject> ChildSpan => _children.Span;
    internal ReadOnlySpan<Component> ComponentSpan => _components.Span;

    ref CopiedOnWrite<SceneObject> Siblings => ref Parent is null ? ref GameLoop.Current.RootList : ref Parent._children;

    public SceneObject Child(int index) => _children.Span[index];

    public int SiblingIndex => Siblings.IndexOf(this);

    /// <summary>Moves the node to another place among its siblings, which is the order of drawing and layout.</summary>
    public void SetSiblingIndex(int index)
    {
        ref var siblings = ref Siblings;
        if (!siblings.Remove(this))
            return;
        siblings.Insert(Math.Clamp(index, 0, siblings.Count), this);
        GameLoop.TreeChanged();
    }

    public T Add<T>() where T : Component, new() => (T)Add(new T());

    /// <summary>Adds a component that was just made; its created step runs before this returns, if the node is active.</summary>
    public Component Add(Component component)
    {
        component.Attach(this);
        _components.Add(component);
        if (IsAwake)
            component.Wake();
        return component;
    }

    /// <summary>Moves the node under another parent, or to the scene's root, keeping its place in the world or under its parent.</summary>
    public void SetParent(SceneObject? parent, bool keepWorldPlace = true)
    {
        if (IsDestroyed || parent == Parent)
            return;
        if (parent?.IsWithin(this) is true)
            throw new ArgumentException($"{Path} can't move below itself");
        var (position, rotation, scale) = (Position, Rotation, WorldScale);
        Detach();
        Parent = parent;
        Join();
        if (keepWorldPlace)
            PlaceInWorld(position, rotation, scale);
        MarkMoved();
        RefreshActive();
    }

    /// <summary>From this call on the node and all below it test as absent; their last steps run before drawing.</summary>
    public void Destroy()
    {
        if (!BeginDestroy())
            return;
        if (InScene)
            GameLoop.Current.RemoveLater(this);
    }

    /// <summary>Destroys the node and runs the last steps inside this call.</summary>
    public void DestroyNow()
    {
        if (BeginDestroy())
            Remove();
    }

    public void Destroy(Component component)
    {
        if (!component.IsDestroyed && Forget(component))
            GameLoop.Current.RemoveLater(component);
    }

    public void DestroyNow(Component component)
    {
        if (!component.IsDestroyed && Forget(component))
            component.Remove();
    }

    public void DestroyChildren()
    {
        foreach (var child in Children)
            child.Destroy();
    }

    public override string ToString() => $"{Path} ({Id})";

    /// <summary>
    /// Runs the disabled and destroyed steps of the whole tree, also of what came into it after the destroying call.
    /// What somebody puts below it from now on never wakes.
    /// </summary>
    internal void Remove()
    {
        IsDestroyed = true;
        IsAwake = ActiveInHierarchy = false;
        foreach (var component in _components.Share())
            component.Remove();
        foreach (var child in _children.Share())
            child.Remove();
    }

    bool Forget(Component component)
    {
        component.MarkDestroyed();
        return _components.Remove(component) && InScene;
    }

    bool BeginDestroy()
    {
        if (IsDestroyed)
            return false;
        Detach();
        MarkDestroyed();
        return true;
    }

    void MarkDestroyed()
    {
        IsDestroyed = true;
        foreach (var component in _components.Share())
            component.MarkDestroyed();
        foreach (var child in _children.Share())
            child.MarkDestroyed();
    }

    /// <summary>Takes the last place among the siblings; the root of a template has none.</summary>
    void Join()
    {
        if (Parent is not null || InScene)
            Siblings.Add(this);
    }

    void Detach()
    {
        Siblings.Remove(this);
        GameLoop.TreeChanged();
    }

    /// <summary>Brings the subtree's flags up to date first, so that every step sees them right, then runs the steps.</summary>
    void RefreshActive()
    {
        SetFlags(_activeSelf && (Parent?.ActiveInHierarchy ?? true));
        if (InScene)
            ApplyActive();
        GameLoop.TreeChanged();
    }

    void SetFlags(bool active)
    {
        if (ActiveInHierarchy == active)
            return;
        ActiveInHierarchy = active;
        foreach (var child in _children.Span)
            child.SetFlags(active && child._activeSelf);
    }

    void ApplyActive()
    {
        if (IsAwake == ActiveInHierarchy || IsDestroyed)
            return;
        var awake = IsAwake = ActiveInHierarchy;
        foreach (var component in _components.Share())
        {
            if (awake)
                component.Wake();
            else
                component.Sleep();
            if (IsAwake != awake)
                return;
        }
        foreach (var child in _children.Share())
        {
            child.ApplyActive();
            if (IsAwake != awake)
                return;
        }
    }
}
