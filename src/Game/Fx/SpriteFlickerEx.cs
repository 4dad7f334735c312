namespace Game.Fx;

/// <summary>Makes its node blink a few times.</summary>
public sealed class SpriteFlickerEx : Component
{
    int _left;

    /// <summary>In seconds.</summary>
    public float repeatRate { get; set; } = 0.5f;

    /// <summary>While it blinks, this only sets how often it still will.</summary>
    public void Play(int count)
    {
        _left = count;
        if (!IsCallPending(nameof(flicker)))
            CallLater(flicker, 0, repeatRate);
    }

    public void Stop() => CancelCalls(nameof(flicker));

    void flicker()
    {
        Node.Active = _left-- < 1 || !Node.Active;
        if (_left < 0)
            Stop();
    }
}
