/*
 * Runs an iterator step by step across frames. Step moves it on and keeps the wait it yields;
 * StepIfDue steps again only once that wait is over. A routine that waits for the end of the frame
 * is passed over there and shows itself through AwaitsEndOfFrame instead. The last step, Stop and
 * an exception all set IsOver and make the owner forget the routine.
 */
namespace Engine;

/// <summary>A running sequence of steps with waits between them, started with <see cref="Component.StartRoutine"/>.</summary>
public sealed class Routine
{
    readonly Component _owner;
    readonly IEnumerator<Wait?> _steps;
    Wait? _wait;
    long _firstFrame;

    internal Routine(Component owner, IEnumerator<Wait?> steps)
    {
        _owner = owner;
        _steps = steps;
    }

    /// <summary>True after its last step, and when it was stopped.</summary>
    public bool IsOver { get; private set; }

    internal bool AwaitsEndOfFrame => !IsOver && _wait == Wait.EndOfFrame;

    /// <summary>The name of the method that makes the steps.</summary>
    internal string Name
    {
        get
        {
            // An iterator method Blink has a type named like "<Blink>d__5", which gives "Blink";
            // another enumerator gives its type's name.
            var type = _steps.GetType().Name;
            var end = type.IndexOf('>');
            return type.StartsWith('<') && end > 0 ? type[1..end] : type;
        }
    }

    internal void Stop()
    {
        IsOver = true;
        _owner.Forget(this);
    }

    internal void StepIfDue(Clock clock)
    {
        if (IsOver || clock.Frame < _firstFrame || _wait == Wait.EndOfFrame)
            return;
        try
        {
            if (_wait is not null && !_wait.IsOver(clock))
                return;
        }
        catch (Exception error)
        {
            Fail(error);
            return;
        }
        Step(clock);
    }

    internal void Step(Clock clock)
    {
        try
        {
            if (!_steps.MoveNext())
            {
                // The step that just ran may have stopped the routine itself.
                if (!IsOver)
                    Stop();
                return;
            }
        }
        catch (Exception error)
        {
            Fail(error);
            return;
        }
        _wait = _steps.Current;
        // After a step in frame 7 it is not due before frame 8, even if its wait is already over.
        _firstFrame = clock.Frame + 1;
    }

    void Fail(Exception error)
    {
        _owner.LogFailure(Name, error);
        Stop();
    }
}
