namespace Game.Core;

/// <summary>
/// Counts what the player has to wait for. A screen draws the indicator by what stands here: nothing may be clicked
/// while it is shown, and its circle appears when the wait takes long.
/// </summary>
public sealed class RequestLoadingTip : FrameSystem
{
    const double CircleDelay = 1, AutoCloseDelay = 3, HideDelay = 0.05, MAX_REQUEST_LOADING_TIME = 90;

    readonly Queue<double> _autoCloses = [];
    int _count;
    double _hides;
    double _lastShow;
    bool _wantsCircle;

    /// <summary>From now on nothing may be clicked; the next click may come in the same frame.</summary>
    public event Action? Begun;

    public static RequestLoadingTip Current => GameLoop.Current.Get<RequestLoadingTip>();

    /// <summary>Goes on for a moment after the last wait, so that it doesn't flicker between two requests.</summary>
    public bool IsShown => _count > 0 || Now < _hides;

    public bool HasCircle => _count > 0 && _wantsCircle && Now >= _lastShow + CircleDelay || QuietWaits.HasCircle;

    public override FramePhase Phase => FramePhase.Input;

    internal bool IsWaiting => _count > 0;

    static double Now => GameLoop.Current.Clock.RealNow;

    /// <param name="tip">Says in the log what the wait is for.</param>
    /// <param name="autoClose">Ends this wait by itself after three seconds.</param>
    public static void Show(string tip, bool showCircle = true, bool autoClose = false)
    {
        var self = Current;
        self._count++;
        self._lastShow = Now;
        self._wantsCircle = showCircle;
        if (autoClose)
            self._autoCloses.Enqueue(Now + AutoCloseDelay);
        GameDebuger.Log($"RequestLoadingTipShow {tip} {self._count}");
        self.Begun?.Invoke();
    }

    /// <summary>Ends one wait.</summary>
    public static void Stop()
    {
        var self = Current;
        if (self._count == 0)
            return;
        self._count--;
        self._hides = Now + HideDelay;
        GameDebuger.Log($"RequestLoadingTipStop {self._count}");
    }

    /// <summary>Ends all waits at once.</summary>
    public static void ForceStopAll(string reason)
    {
        var self = Current;
        if (self._count > 0)
            GameDebuger.Log($"RequestLoadingTipForceStopAll {reason} {self._count}");
        self._count = 0;
        self._hides = 0;
        self._autoCloses.Clear();
        RequestLoadingTokenManager.ForceClearAllTokens();
    }

    protected override void Step()
    {
        while (_autoCloses.TryPeek(out var due) && due <= Now)
        {
            _autoCloses.Dequeue();
            Stop();
        }
        if (_count == 0 || Now <= _lastShow + MAX_REQUEST_LOADING_TIME)
            return;
        Log.Warning($"RequestLoadingTip 超时 {MAX_REQUEST_LOADING_TIME}s 未Stop，强制清理");
        ForceStopAll("timeout");
    }
}
