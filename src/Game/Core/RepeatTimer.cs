namespace Game.Core;

/// <summary>Calls its handlers again and again, in game time unless it counts seconds. <see cref="TimerManager"/> makes it.</summary>
public sealed class RepeatTimer : Component
{
    Action? _handlers;
    float _first;
    float _interval;
    bool _countsSeconds;
    ITimer? _seconds;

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

    /// <summary>Calls after every real second: the server and other players count along, however slow this device is.</summary>
    public void SetupSeconds(Action handler)
    {
        _countsSeconds = true;
        AddHandler(handler);
    }

    public void AddHandler(Action handler) => _handlers += handler;

    public void RemoveHandler(Action handler) => _handlers -= handler;

    /// <summary>Begins with the first delay, unless it is running already.</summary>
    public void Play()
    {
        if (isPlaying)
            return;
        isPlaying = true;
        if (_countsSeconds)
            _seconds = Clock.CreateTimer(_ => Tick(), null, TimeSpan.FromSeconds(1), TimeSpan.FromSeconds(1));
        else
            CallLater(Tick, _first, _interval);
    }

    public void Stop()
    {
        isPlaying = false;
        CancelCalls();
        _seconds?.Dispose();
        _seconds = null;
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
