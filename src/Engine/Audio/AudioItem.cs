namespace Engine;

/// <summary>Sounds whose volume is set together.</summary>
public sealed class AudioCategory(string name)
{
    /// <summary>What is left of the category in the background, and the seconds until it is there, and back.</summary>
    const float Background = 0.55f, Going = 0.3f, Coming = 1.5f;

    PlayingSound? _guest;
    float _presence = 1;

    public string Name => name;

    /// <summary>0 to 1.</summary>
    public float Volume { get; set => field = Math.Clamp(value, 0, 1); } = 1;

    internal float Heard => Volume * _presence;

    /// <summary>Leaves the foreground to a sound, and comes back while that dies away.</summary>
    public void StepBackFor(PlayingSound sound) => _guest = sound;

    internal void Advance(float seconds) => _presence = _guest.IsAlive() && _guest.Time < _guest.Item.Clip.Length / 2
        ? Math.Max(Background, _presence - seconds / Going * (1 - Background))
        : Math.Min(1, _presence + seconds / Coming * (1 - Background));
}

/// <summary>A clip that can be played by name, and how it is played.</summary>
public sealed class AudioItem(string name, AudioClip clip, AudioCategory category)
{
    public string Name => name;

    public AudioClip Clip => clip;

    public AudioCategory Category => category;

    /// <summary>How many may sound at the same time: one more ends the oldest. 0 for any number.</summary>
    public int MostAtOnce { get; set; }

    /// <summary>0 to 1, beside others of its category.</summary>
    public float Volume { get; set; } = 1;

    public bool Loops { get; set; }

    /// <summary>Seconds of silence before it begins.</summary>
    public float Delay { get; set; }

    /// <summary>A little higher or lower each time, as it is with voices and blows; notes would be out of tune.</summary>
    public bool Varies { get; set; }

    public bool SurvivesSceneLoads { get; set; }
}
