namespace Engine;

/// <summary>Something that sounds at a node. It goes on in real time, also while the game is held.</summary>
public abstract class Sound : Component
{
    Voice? _voice;
    bool _isPaused;

    /// <summary>Seconds since its beginning; below 0 while it is still silent.</summary>
    public float Time { get; private protected set; }

    public bool IsPaused
    {
        get => _isPaused;
        set
        {
            if (_isPaused == value)
                return;
            _isPaused = value;
            if (value)
                _voice?.Pause();
            else
                _voice?.Resume();
        }
    }

    private protected abstract AudioClip? Heard { get; }

    private protected abstract bool IsLooping { get; }

    private protected virtual float Pitch => 1;

    protected internal override void OnEnabled() => Audio.Current.Join(this);

    protected internal override void OnDisabled()
    {
        Audio.Current.Leave(this);
        Silence();
    }

    protected internal override void OnCopied() => _voice = null;

    internal void Advance(float seconds)
    {
        if (IsPaused || Heard is not { } clip)
            return;
        Time += seconds;
        var volume = NextVolume(seconds);
        if (IsDestroyed || Time < 0)
            return;
        if (!IsLooping && Time >= clip.Length + (_voice is null ? 0 : Voice.Delay))
            OnOver();
        else if (_voice is null)
            _voice = Voice.Start(clip, IsLooping, volume, Time, Pitch);
        else
            _voice.Update(volume);
    }

    /// <summary>The volume from now on, after so many seconds more.</summary>
    private protected abstract float NextVolume(float seconds);

    /// <summary>The clip has been played to its end.</summary>
    private protected virtual void OnOver() => Silence();

    private protected void Silence()
    {
        if (_voice is not null)
            Audio.Current.FadeOut(_voice);
        _voice = null;
    }
}
