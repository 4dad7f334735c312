namespace Game.Assets;

/// <summary>How a sound or a piece of music is played; times in seconds.</summary>
public sealed record AudioOption
{
    /// <summary>Ends a sound after this time; 0 plays it out.</summary>
    public float stayTime { get; init; }

    /// <summary>Of music.</summary>
    public float fadeInTime { get; init; } = 1;

    /// <summary>Of music, and of a sound that ends after its <see cref="stayTime"/>.</summary>
    public float fadeOutTime { get; init; } = 1;

    public bool isLoop { get; init; }

    public float delayTime { get; init; }

    /// <inheritdoc cref="AudioItem.Volume"/>
    public float volume { get; init; } = 1;
}
