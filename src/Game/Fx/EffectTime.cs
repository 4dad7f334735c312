namespace Game.Fx;

/// <summary>
/// How long an effect from a pool lasts. Then it goes back there, and begins anew when it is handed out again.
/// </summary>
public sealed class EffectTime : Component
{
    bool _isPlaying;
    int _loops;

    /// <summary>Seconds before it is shown.</summary>
    public float delayTime;

    /// <summary>Seconds of one loop.</summary>
    public float time = 5;

    /// <summary>0 for an effect that somebody else ends, less than that for one without an end.</summary>
    public int loopCount = 1;

    /// <summary>The effect is over, however it ended. Handlers hear this once and are forgotten.</summary>
    public event Action? OnEffectDestroy;

    public void Play()
    {
        if (IsCallPending(nameof(Show)))
            return;
        _isPlaying = true;
        _loops = loopCount;
        CancelCalls();
        CallLater(Show, delayTime);
    }

    public void DestroyObject()
    {
        var handlers = OnEffectDestroy;
        OnEffectDestroy = null;
        _isPlaying = false;
        CancelCalls();
        ResourcePoolManager.Instance.Despawn(Node);
        handlers?.Invoke();
    }

    protected override void OnEnabled()
    {
        if (!_isPlaying)
            Play();
    }

    void Show()
    {
        Node.Active = true;
        if (_loops != 0)
            CallLater(EndLoop, time);
    }

    void EndLoop()
    {
        if (_loops == 1)
        {
            DestroyObject();
            return;
        }
        _loops--;
        // What is shown again plays from the start.
        Node.Active = false;
        Show();
    }
}
