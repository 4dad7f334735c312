namespace Engine;

/// <summary>Steps all active components of a kind, which join when they are enabled; a component joins one such system at most.</summary>
abstract class ComponentSystem<T> : FrameSystem where T : Component
{
    readonly List<T> _members = [];

    public void Add(T component)
    {
        if (component.InSystem)
            return;
        component.InSystem = true;
        _members.Add(component);
    }

    protected abstract void Step(T component);

    /// <summary>Members that join meanwhile take part from the next step on.</summary>
    protected internal override void Step()
    {
        var count = _members.Count;
        for (var i = 0; i < count; i++)
            if (_members[i].IsActive)
                StepGuarded(_members[i]);
        _members.RemoveAll(static member =>
        {
            if (member.IsActive)
                return false;
            member.InSystem = false;
            return true;
        });
    }

    void StepGuarded(T component)
    {
        try
        {
            Step(component);
        }
        catch (Exception error)
        {
            component.LogFailure(GetType().Name, error);
        }
    }
}
