namespace Engine;

/// <summary>
/// A piece of behaviour on a node. Its steps run in this order: created, enabled, start, then update and late update
/// every frame, disabled, destroyed. On an inactive node the created step waits for the first activation.
/// </summary>
public abstract partial class Component : ILiving
{
    ComponentSteps _steps;
    bool _enabled = true;
    bool _created;
    bool _on;

    protected Component()
    {
        _steps = ComponentStepsOf.Type(GetType());
        Sequence = GameLoop.NextSequence();
    }

    /// <summary>The node that carries this component.</summary>
    public SceneObject Node { get; private set; } = null!;

    public bool IsDestroyed { get; private set; }

    /// <summary>Off means no start step, no update and no late update; routines, delayed calls and messages go on.</summary>
    public bool Enabled
    {
        get => _enabled;
        set
        {
            if (_enabled == value)
                return;
            _enabled = value;
            if (_created && Node.IsAwake)
                SetOn(value);
        }
    }

    /// <summary>Enabled on an active node.</summary>
    public bool IsActive => _enabled && !IsDestroyed && Node is { ActiveInHierarchy: true };

    /// <summary>True once the start step has run.</summary>
    public bool IsStarted { get; private set; }

    /// <summary>The time of the running loop.</summary>
    protected static Clock Clock => GameLoop.Current.Clock;

    internal long Sequence { get; private set; }
    internal bool InUpdates, InLateUpdates, InStarts, InSystem;
    internal Component? Copy;
    internal bool Has(ComponentSteps step) => (_steps & step) != 0;
    internal bool Runs => _on && IsStarted && !IsDestroyed;
    internal bool AwaitsStart => _on && !IsStarted && !IsDestroyed;

    protected internal virtual void OnCreated() { }
    protected internal virtual void OnEnabled() { }
    protected internal virtual void OnStart() { }
    protected internal virtual void OnUpdate() { }
    protected internal virtual void OnLateUpdate() { }
    protected internal virtual void OnDisabled() { }
    protected internal virtual void OnDestroyed() { }

    /// <summary>Runs on a copy, before any of its steps: the place to let go of what only the original may hold.</summary>
    protected internal virtual void OnCopied() { }

    internal void Attach(SceneObject node) => Node = node;

    internal Component CopyTo(SceneObject node)
    {
        var copy = (Component)MemberwiseClone();
        copy.Sequence = GameLoop.NextSequence();
        copy.Node = node;
        copy._created = copy._on = copy.IsStarted = copy.IsDestroyed = false;
        copy.InUpdates = copy.InLateUpdates = copy.InStarts = copy.InSystem = false;
        copy._routines = null;
        copy._calls = null;
        copy.Copy = null;
        return copy;
    }

    /// <summary>The node has become active: the created step, once, then the enabled one.</summary>
    internal void Wake()
    {
        if (IsDestroyed)
            return;
        if (!_created)
        {
            _created = true;
            Run(ComponentSteps.Created);
        }
        if (this is ISeenByCameras)
            GameLoop.Current.Get<VisibilitySystem>().Add(this);
        if (_enabled && Node.IsAwake && !IsDestroyed)
            SetOn(true);
    }

    internal void Sleep()
    {
        EndRoutines();
        if (_created)
            SetOn(false);
    }

    internal void Start()
    {
        IsStarted = true;
        Run(ComponentSteps.Start);
        if (Runs)
            GameLoop.Current.Schedule(this);
    }

    void SetOn(bool on)
    {
        if (_on == on)
            return;
        _on = on;
        if (on)
            GameLoop.Current.Schedule(this);
        Run(on ? ComponentSteps.Enabled : ComponentSteps.Disabled);
    }

    /// <summary>From here on the component tests as absent; its last steps come with <see cref="Remove"/>.</summary>
    internal void MarkDestroyed()
    {
        IsDestroyed = true;
        EndRoutines();
        EndCalls();
    }

    internal void Remove()
    {
        MarkDestroyed();
        if (!_created)
            return;
        SetOn(false);
        _created = false;
        Run(ComponentSteps.Destroyed);
    }

    /// <summary>A failing step is logged and ends alone.</summary>
    internal void Run(ComponentSteps step)
    {
        if (!Has(step))
            return;
        try
        {
            switch (step)
            {
                case ComponentSteps.Created: OnCreated(); break;
                case ComponentSteps.Enabled: OnEnabled(); break;
                case ComponentSteps.Start: OnStart(); break;
                case ComponentSteps.Update: OnUpdate(); break;
                case ComponentSteps.LateUpdate: OnLateUpdate(); break;
                case ComponentSteps.Disabled: OnDisabled(); break;
                case ComponentSteps.Destroyed: OnDestroyed(); break;
            }
        }
        catch (Exception error)
        {
            LogFailure(step.ToString(), error);
        }
    }

    internal void LogFailure(string what, Exception error) =>
        Log.Error($"{Node.Path}: {GetType().Name}, {what}", error);
}
