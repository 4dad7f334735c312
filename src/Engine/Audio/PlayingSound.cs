namespace Engine;

/// <summary>A sound that was started by name, on a node of its own which ends with it and can be put anywhere.</summary>
public sealed class PlayingSound : Sound
{
    float _volume = 1;
    float _volumePerSecond;
    float _left = float.PositiveInfinity;
    float _fadeOut;

    PlayingSound(AudioItem item) => Item = item;

    public AudioItem Item { get; }

    /// <summary>It goes on while everything else is held.</summary>
    internal bool IsMusic { get; set; }

    /// <summary>It is fading out.</summary>
    public bool IsEnding => _volumePerSecond < 0;

    private protected override AudioClip Heard => Item.Clip;

    private protected override bool IsLooping => Item.Loops;

    private protected override float Pitch => Item.Varies ? 0.94f + 0.12f * Random.Shared.NextSingle() : 1;

    /// <summary>Ends it after some real seconds, by fading out from then on.</summary>
    public void Stop(float after = 0, float fadeOut = 0)
    {
        (_left, _fadeOut) = (after, fadeOut);
        if (after <= 0)
            End();
    }

    internal static PlayingSound Start(AudioItem item, float fadeIn, float from)
    {
        var node = new SceneObject(item.Name) { SurvivesSceneLoads = item.SurvivesSceneLoads };
        var sound = new PlayingSound(item) { Time = from > 0 ? from : -item.Delay };
        if (fadeIn > 0)
            (sound._volume, sound._volumePerSecond) = (0, 1 / fadeIn);
        node.Add(sound);
        return sound;
    }

    private protected override float NextVolume(float seconds)
    {
        if (Time >= 0)
            _volume = Math.Clamp(_volume + _volumePerSecond * seconds, 0, 1);
        if (_volume == 0 && IsEnding)
            Node.Destroy();
        else if (!IsEnding && (_left -= seconds) <= 0)
            End();
        return _volume * Item.Volume * Item.Category.Heard;
    }

    private protected override void OnOver() => Node.Destroy();

    void End()
    {
        if (_fadeOut > 0 && Time >= 0)
            _volumePerSecond = -1 / _fadeOut;
        else
            Node.Destroy();
    }
}
