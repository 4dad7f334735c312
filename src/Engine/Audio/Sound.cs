namespace Engine;

/// <summary>Something that sounds at a node. It goes on in real time, also while the game is held.</summary>
public abstract class Sound : Component
{
    /// <summary>Seconds until a held sound is silent, and until it is back: what stops at once cracks.</summary>
    const float Going = 0.06f, Coming = 0.12f;

    Voice? _voice;
    float _presence = 1;

    /// <summary>Seconds since its beginning; below 0 while it is still silent.</summary>
    public float Time { get; private protected set; }

    /// <summary>Held sounds fade out, and go on where they were.</summary>
    public bool IsPaused { get; set; }

    private protected abstract AudioClip? Heard { get; }

    private protected abstract bool IsLooping { get; }

    private protected virtual float Pitch => 1;

    protected internal override void OnEnabled()
    {
        // Whoever held it can't have reached it meanwhile.
        IsPaused = false;
        Audio.Current.Join(this);
    }

    protected internal override void OnDisabled()
    {
        Audio.Current.Leave(this);
        Silence();
    }

    protected internal override void OnCopied() => _voice = null;

    internal void Advance(float seconds)
    {
        if (Heard is not { } clip || IsPaused && _presence == 0)
            return;
        if (_presence == 0)
            _voice?.Resume();
        _presence = IsPaused ? Math.Max(0, _presence - seconds / Going) : Math.Min(1, _presence + seconds / Coming);
        Time += seconds;
        var volume = NextVolume(seconds) * _presence;
        if (IsDestroyed || Time < 0)
            return;
        if (!IsLooping && Time >= clip.Length + (_voice is null ? 0 : Voice.Delay))
            OnOver();
        else if (IsLooping && volume == 0 && !IsPaused)
            // Nobody hears it now; it will be heard from where it is then.
            Silence();
        else if (_voice is null)
            _voice = Voice.Start(clip, IsLooping, volume, Time, Pitch);
        else
            _voice.Update(volume);
        if (_presence == 0)
            _voice?.Pause();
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
