namespace Game.Assets;

/// <summary>The sounds that belong to the clips of models and to effects.</summary>
sealed record SoundConfigData
{
    /// <summary>By "pet_" and the model's style.</summary>
    public Dictionary<string, AnimationSoundConfigData> modelSounds { get; init; } = [];

    /// <summary>By the effect's name.</summary>
    public Dictionary<string, EffectSoundConfigData> effectSounds { get; init; } = [];
}

sealed record AnimationSoundConfigData
{
    /// <summary>By the clip's name.</summary>
    public Dictionary<string, List<AudioInfo>> animationSoundDic { get; init; } = [];
}

sealed record EffectSoundConfigData
{
    public List<AudioInfo> audioInfoList { get; init; } = [];
}

/// <summary>One sound, and when it is heard.</summary>
sealed record AudioInfo
{
    public string audioName { get; init; } = "";

    /// <summary>A whole number that nothing in this client goes by.</summary>
    public int audioType { get; init; } = 1;

    public bool isLoop { get; init; }
    public float delayTime { get; init; }
    public float stayTime { get; init; }
    public float fadeOutTime { get; init; }
}
