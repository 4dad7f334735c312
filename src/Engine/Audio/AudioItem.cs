namespace Engine;

/// <summary>Sounds whose volume is set together.</summary>
public sealed class AudioCategory(string name)
{
    public string Name => name;

    /// <summary>0 to 1.</summary>
    public float Volume { get; set => field = Math.Clamp(value, 0, 1); } = 1;
}

/// <summary>A clip that can be played by name, and how it is played.</summary>
public sealed class AudioItem(string name, AudioClip clip, AudioCategory category)
{
    public string Name => name;

    public AudioClip Clip => clip;

    public AudioCategory Category => category;

    /// <summary>How many may sound at the same time: one more ends the oldest. 0 for any number.</summary>
    public int MostAtOnce { get; set; }

    public bool Loops { get; set; }

    /// <summary>Seconds of silence before it begins.</summary>
    public float Delay { get; set; }

    public bool SurvivesSceneLoads { get; set; }
}
