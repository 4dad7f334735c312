namespace Game.UI;

/// <summary>What happens between the moment when a screen is about to appear and the one when it has.</summary>
public class UIViewTransition
{
    Action? _finished;

    public bool isTransiting { get; private set; }

    /// <summary>Runs on the target and ends with it; while it runs, another call changes nothing.</summary>
    public void Transit(Component transitionTarget, Action? completion)
    {
        if (isTransiting)
            return;
        isTransiting = true;
        _finished = completion;
        transitionTarget.StartRoutine(BeginTransit());
    }

    public void EndTransit()
    {
        isTransiting = false;
        _finished?.Invoke();
    }

    /// <summary>Called when all is over.</summary>
    public virtual void Clear() { }

    /// <summary>Ends with <see cref="EndTransit"/>.</summary>
    protected virtual IEnumerator<Wait?> BeginTransit()
    {
        yield return null;
        EndTransit();
    }
}

/// <summary>No movement at all.</summary>
public class UINormalTransition : UIViewTransition;
