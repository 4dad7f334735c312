namespace Game.Fx;

/// <summary>Makes its node blink a few times.</summary>
public sealed class SpriteFlickerEx : Component
{
    const int UsualCount = 5;

    int _left;

    /// <summary>In seconds.</summary>
    public float repeatRate = 0.5f;

    public bool autoPlay;

    /// <summary>While it blinks, this only sets how often it still will.</summary>
    /// <param name="delay">In seconds.</param>
    public void Play(int count, float delay = 0)
    {
        _left = count;
        if (!IsCallPending(nameof(flicker)))
            CallLater(flicker, delay, repeatRate);
    }

    public void Stop() => CancelCalls(nameof(flicker));

    protected override void OnStart()
    {
        if (autoPlay)
            Play(UsualCount);
    }

    void flicker()
    {
        Node.Active = _left-- < 1 || !Node.Active;
        if (_left < 0)
            Stop();
    }
}
