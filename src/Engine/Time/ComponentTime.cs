namespace Engine;

public abstract partial class Component
{
    List<Routine>? _routines;
    List<DelayedCall>? _calls;

    /// <summary>
    /// Runs steps over time; the first one runs inside this call. The routine ends when its node is destroyed or
    /// becomes inactive, and does not start on an inactive node.
    /// </summary>
    public Routine StartRoutine(IEnumerator<Wait?> steps)
    {
        var routine = new Routine(this, steps);
        if (IsDestroyed || !Node.ActiveInHierarchy)
        {
            routine.Stop();
            return routine;
        }
        (_routines ??= []).Add(routine);
        GameLoop.Current.Add(routine);
        routine.Step(Clock);
        return routine;
    }

    public void StopRoutine(Routine? routine) => routine?.Stop();

    /// <summary>Stops every routine of this component that the named method has made.</summary>
    public void StopRoutine(string method)
    {
        if (_routines is null)
            return;
        foreach (var routine in _routines.ToArray())
            if (routine.Name == method)
                routine.Stop();
    }

    public void StopRoutines() => EndRoutines();

    /// <summary>
    /// Calls back after some game seconds, and every <paramref name="period"/> seconds from then on when one is given.
    /// It runs on while the node is inactive or the component disabled, and dies with the component.
    /// </summary>
    public void CallLater(Action call, double seconds, double period = 0)
    {
        if (IsDestroyed)
            return;
        var delayed = new DelayedCall(this, call, period);
        (_calls ??= []).Add(delayed);
        GameLoop.Current.Add(delayed, seconds);
    }

    /// <param name="method">The name of the method that was given to <see cref="CallLater"/>.</param>
    public bool IsCallPending(string method) => _calls?.Exists(call => call.Name == method) ?? false;

    public void CancelCalls(string method)
    {
        if (_calls is null)
            return;
        foreach (var call in _calls.ToArray())
            if (call.Name == method)
                call.Cancel();
    }

    public void CancelCalls() => EndCalls();

    internal void Forget(Routine routine) => _routines?.Remove(routine);

    internal void Forget(DelayedCall call) => _calls?.Remove(call);

    void EndRoutines()
    {
        while (_routines is [.., var last])
            last.Stop();
    }

    void EndCalls()
    {
        while (_calls is [.., var last])
            last.Cancel();
    }
}

/// <summary>One pending call of <see cref="Component.CallLater"/>.</summary>
sealed class DelayedCall(Component owner, Action call, double period)
{
    public string Name => call.Method.Name;
    public bool IsCancelled { get; private set; }
    public double Period => period;

    public void Cancel()
    {
        IsCancelled = true;
        owner.Forget(this);
    }

    public void Run()
    {
        if (period <= 0)
            Cancel();
        try
        {
            call();
        }
        catch (Exception error)
        {
            owner.LogFailure(Name, error);
        }
    }
}
