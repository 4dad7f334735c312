namespace Game.Fx;

/// <summary>Makes its node blink until it is told to stop.</summary>
public sealed class SpriteFlicker : Component
{
    /// <summary>Between two changes, in seconds.</summary>
    public float time = 0.5f;

    public bool autoPlay;

    public void Play()
    {
        Stop();
        CallLater(flicker, 0, time);
    }

    /// <summary>The node stays as it is.</summary>
    public void Stop() => CancelCalls(nameof(flicker));

    protected override void OnStart()
    {
        if (autoPlay)
            Play();
    }

    void flicker() => Node.Active = !Node.Active;
}
