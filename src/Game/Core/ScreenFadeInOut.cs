namespace Game.Core;

/// <summary>
/// The black sheet through which the game fades from scene to scene, in real time. A screen draws it by what stands here.
/// Whoever waits for the end of a fade is called back, however it ends. Only a fade with a callback of its own takes his place:
/// he asks himself whether he still matters, while others brighten the screen without knowing of him.
/// </summary>
public sealed partial class ScreenFadeInOut : FrameSystem
{
    Action? _callback;
    string _tip = "";
    double _start;
    double _callbackDue;
    float _duration;
    float _delay;
    float _from;
    float _to;
    bool _isPlaying;

    public static ScreenFadeInOut Current => GameLoop.Current.Get<ScreenFadeInOut>();

    /// <summary>0 is clear, 1 is black.</summary>
    public float Alpha { get; private set; }

    /// <summary>What stands on the black sheet.</summary>
    public string Tip { get; private set; } = "";

    /// <summary>It begins left of the middle, as several lines of a story may, and not in the middle.</summary>
    public bool IsTipLeft { get; private set; }

    public override FramePhase Phase => FramePhase.Tweens;

    /// <summary>From black to clear.</summary>
    /// <param name="callback">Takes the place of an older fade's callback, which then never runs. Without one, that runs at the end of this fade.</param>
    /// <param name="fadeSpeed">In seconds.</param>
    public static void FadeIn(Action? callback, float fadeSpeed = 1, float finishDelayTime = 0) =>
        Current.Begin(0.9f, 0, callback, "", fadeSpeed, finishDelayTime);

    /// <summary>From clear to black. Where another fade has left it darker it goes on from there, or the scene would flash up.</summary>
    /// <param name="tip">Appears on the black sheet when it is closed.</param>
    /// <inheritdoc cref="FadeIn"/>
    public static void FadeOut(Action? callback, string tip = "", float fadeSpeed = 1, float finishDelayTime = 0) =>
        Current.Begin(Current.Alpha, 1, callback, tip, fadeSpeed, finishDelayTime);

    /// <summary>Clears the screen. A fade that this interrupts calls back with the next frame.</summary>
    public static void FadeInAtOnce()
    {
        Current.Alpha = 0;
        Current._isPlaying = false;
        Current._callbackDue = 0;
    }

    /// <summary>Clears the screen too, and does not blacken it. Nothing in this client calls it.</summary>
    public static void FadeOutAtOnce() => FadeInAtOnce();

    /// <summary>Lets tips begin left of the middle until the next fade from black. Nothing in this client does.</summary>
    public static void SetTipLabelPivotToLeft() => Current.IsTipLeft = true;

    public static bool IsNotAllBlack() => Current.Alpha < 1;

    protected override void Step()
    {
        var now = GameLoop.Current.Clock.RealNow;
        StepLogo(now);
        if (_isPlaying)
        {
            var share = _duration > 0 ? (float)Math.Min(1, (now - _start) / _duration) : 1;
            Alpha = _from + (_to - _from) * share;
            if (share == 1)
                End(now);
        }
        if (_isPlaying || _callback is not { } callback || now < _callbackDue)
            return;
        _callback = null;
        Guard.Run(nameof(ScreenFadeInOut), callback);
    }

    void Begin(float from, float to, Action? callback, string tip, float duration, float delay)
    {
        _from = from;
        _to = to;
        _duration = duration;
        _delay = delay;
        // A fade that takes no time is over before anybody sees a frame of it.
        Alpha = duration > 0 ? from : to;
        Tip = "";
        IsTipLeft &= to > 0;
        _tip = tip;
        _callback = callback ?? _callback;
        _start = GameLoop.Current.Clock.RealNow;
        _isPlaying = true;
    }

    void End(double now)
    {
        _isPlaying = false;
        Tip = _tip;
        _callbackDue = now + _delay;
    }
}
