using Game.Assets;

namespace Game.Fx;

/// <summary>
/// How long an effect from a pool lasts. Then it goes back there, and begins anew when it is handed out again.
/// </summary>
public sealed class EffectTime : Component
{
    readonly List<ParticleSystem> _particles = [];
    readonly List<TimedObjectDestructor> _hiders = [];
    float _delayTime;
    int _loopCount;
    bool _isPlayering, _isReset;

    /// <summary>Seconds from <see cref="Play"/> until it counts as begun.</summary>
    public float delayTime;

    /// <summary>Seconds of one loop.</summary>
    public float time = 5;

    /// <summary>0 for an effect that somebody else ends, less than that for one without an end.</summary>
    public int loopCount = 1;

    /// <summary>The effect is over, however it ended. Handlers hear this once and are forgotten.</summary>
    public event Action? OnEffectDestroy;

    /// <summary>The effect has ended by itself. Called once and forgotten.</summary>
    public Action<EffectTime>? OnEffectDestroyWithSelf { get; private set; }

    public void SetEffectDestoryWithSelf(Action<EffectTime>? callback) => OnEffectDestroyWithSelf = callback;

    /// <summary>Takes the settings over and lets everything in the effect begin anew.</summary>
    public void Reset()
    {
        (_delayTime, _isReset) = (delayTime, true);
        foreach (var system in _particles)
            if (system.IsAlive())
                system.Restart();
        foreach (var hider in _hiders)
            hider.Reset();
    }

    public void Play()
    {
        // Nobody has taken the settings over yet.
        if (!IsStarted && !_isReset)
            Reset();
        _isPlayering = true;
        if (IsCallPending(nameof(DoPlay)))
            return;
        CancelCalls();
        CallLater(DoPlay, _delayTime);
    }

    /// <summary>Gives the effect back to its pool.</summary>
    public void DestroyObject()
    {
        End()?.Invoke();
        if (!IsInPool)
            ResourcePoolManager.Instance.Despawn(Node);
    }

    public void DestroyObjectBySelf()
    {
        var callback = OnEffectDestroyWithSelf;
        OnEffectDestroyWithSelf = null;
        callback?.Invoke(this);
        DestroyObject();
    }

    protected override void OnStart()
    {
        _particles.AddRange(Node.GetAllBelow<ParticleSystem>(withInactive: false));
        _hiders.AddRange(Node.GetAllBelow<TimedObjectDestructor>());
        // Whoever hides it until its time has come has begun its run already.
        if (!_isPlayering)
            Begin();
    }

    protected override void OnEnabled()
    {
        if (IsStarted && !_isPlayering)
            Begin();
    }

    /// <summary>Somebody else may have given the effect back: its next user must not find a clock that runs.</summary>
    protected override void OnDisabled()
    {
        // The pool is still busy with it, so whoever waits hears it a little later.
        if (_isPlayering && IsInPool)
            TellLater();
    }

    /// <summary>With the place where it plays, which may be hidden already.</summary>
    protected override void OnDestroyed() => TellLater();

    bool IsInPool => Node.Get<PoolMember>() is { Place: < 0 };

    void TellLater()
    {
        if (End() is { } handlers)
            GameLoop.Current.Post(handlers);
    }

    void Begin()
    {
        Reset();
        Play();
    }

    /// <returns>Who is to be told.</returns>
    Action? End()
    {
        _isPlayering = false;
        CancelCalls();
        var handlers = OnEffectDestroy;
        (OnEffectDestroy, OnEffectDestroyWithSelf) = (null, null);
        return handlers;
    }

    void DoPlay()
    {
        // Whoever spawns an effect sets it up after the pool has handed it out.
        if (_isReset)
            _loopCount = loopCount;
        _isReset = false;
        Show();
    }

    void Show()
    {
        Node.Active = true;
        if (_loopCount == 0)
            return;
        CallLater(_loopCount == 1 ? DestroyObjectBySelf : NextLoop, time);
    }

    void NextLoop()
    {
        // What is shown again plays from the start.
        Node.Active = false;
        _loopCount--;
        Show();
    }
}
