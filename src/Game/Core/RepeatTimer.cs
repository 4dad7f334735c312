namespace Game.Core;

/// <summary>Calls its handlers again and again, in game time. <see cref="TimerManager"/> makes it.</summary>
public sealed class RepeatTimer : Component
{
    Action? _handlers;
    float _first;
    float _interval;

    public bool isPlaying { get; private set; }

    /// <summary>Sets the seconds between two calls; the first one comes at once.</summary>
    public void Setup(float time, Action handler)
    {
        _interval = time;
        AddHandler(handler);
    }

    /// <summary>Sets the seconds between two calls and before the first one.</summary>
    public void Setup2Time(float time, Action handler)
    {
        _first = time;
        Setup(time, handler);
    }

    public void AddHandler(Action handler) => _handlers += handler;

    public void RemoveHandler(Action handler) => _handlers -= handler;

    /// <summary>Begins with the first delay, unless it is running already.</summary>
    public void Play()
    {
        if (isPlaying)
            return;
        isPlaying = true;
        CallLater(Tick, _first, _interval);
    }

    public void Stop()
    {
        isPlaying = false;
        CancelCalls();
    }

    /// <summary>Stops and forgets the handlers.</summary>
    public void Reset()
    {
        Stop();
        _handlers = null;
    }

    protected override void OnDestroyed() => Stop();

    void Tick() => _handlers?.Invoke();
}
