namespace Engine;

/// <summary>The components that take part in a per-frame step, in order of their creation.</summary>
sealed class StepList(ComponentSteps step)
{
    readonly List<Component> _members = [];
    readonly List<Component> _added = [];

    public void Add(Component component) => _added.Add(component);

    /// <summary>Components added during the walk take part from the next one on.</summary>
    public void Run()
    {
        TakeAdded();
        var kept = 0;
        for (var i = 0; i < _members.Count; i++)
        {
            var component = _members[i];
            if (component.Runs)
                component.Run(step);
            if (component.Runs)
                _members[kept++] = component;
            else if (step == ComponentSteps.Update)
                component.InUpdates = false;
            else
                component.InLateUpdates = false;
        }
        _members.RemoveRange(kept, _members.Count - kept);
    }

    void TakeAdded()
    {
        if (_added.Count == 0)
            return;
        var inOrder = true;
        foreach (var component in _added)
        {
            inOrder &= _members is not [.., var last] || last.Sequence < component.Sequence;
            _members.Add(component);
        }
        _added.Clear();
        if (!inOrder)
            _members.Sort(static (a, b) => a.Sequence.CompareTo(b.Sequence));
    }
}
