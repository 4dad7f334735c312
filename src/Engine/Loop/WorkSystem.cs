namespace Engine;

/// <summary>Work that the loop carries on by a piece in each frame, beginning with the next one.</summary>
public abstract class SteppedOperation : AsyncOperation
{
    protected SteppedOperation() => GameLoop.Current.Get<WorkSystem>().Add(this);

    /// <summary>Does the next piece; sets <see cref="AsyncOperation.IsDone"/> with the last one.</summary>
    protected abstract void Step();

    /// <summary>What fails is over, so that nobody waits for it for ever.</summary>
    internal void StepGuarded()
    {
        try
        {
            Step();
        }
        catch (Exception error)
        {
            Log.Error(GetType().Name, error);
            IsDone = true;
        }
    }
}

/// <summary>Carries on all running operations side by side.</summary>
sealed class WorkSystem : FrameSystem
{
    readonly List<SteppedOperation> _running = [];

    public override FramePhase Phase => FramePhase.Input;

    public void Add(SteppedOperation operation) => _running.Add(operation);

    protected internal override void Step()
    {
        var count = _running.Count;
        for (var i = 0; i < count; i++)
            _running[i].StepGuarded();
        _running.RemoveAll(static operation => operation.IsDone);
    }
}
