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

    /// <summary>
    /// Calls back after every real second, once for each of a gap: for what others count along, however slow or fast the game runs here.
    /// Otherwise it is like <see cref="CallLater"/>.
    /// </summary>
    /// <param name="atOnce">The first call comes with the next frame.</param>
    public void CallEverySecond(Action call, bool atOnce = false)
    {
        if (IsDestroyed)
            return;
        var (second, repeated) = (TimeSpan.FromSeconds(1), new DelayedCall(this, call, 1));
        (_calls ??= []).Add(repeated);
        repeated.Timer = Clock.CreateTimer(_ => repeated.Run(), null, atOnce ? TimeSpan.Zero : second, second);
    }

    /// <param name="method">The name of the method that was given to <see cref="CallLater"/> or <see cref="CallEverySecond"/>.</param>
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

/// <summary>One pending call of a component.</summary>
sealed class DelayedCall(Component owner, Action call, double period)
{
    public string Name => call.Method.Name;
    public bool IsCancelled { get; private set; }
    public double Period => period;

    /// <summary>Runs it by real time; without one the loop does, by the game's.</summary>
    public ITimer? Timer;

    public void Cancel()
    {
        IsCancelled = true;
        Timer?.Dispose();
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
