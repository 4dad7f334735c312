using System.Text.Json;

namespace Game.Assets;

/// <summary>Plays the game's music and sounds by name, and those that belong to a model's clip or to an effect.</summary>
public sealed class AudioManager
{
    const string ConfigPath = "ConfigFiles/SoundConfigFile";
    const string MusicPath = "ArtResources/Audio/Music/";
    const string SoundPath = "ArtResources/Audio/Sound/";

    readonly RecentSounds _music = new(3);
    readonly RecentSounds _sounds = new(11);
    readonly Takes _takes = new(static name => ResourceLoader.IsAssetExist(SoundPath + name));
    readonly HashSet<string> _silent = [];
    SoundConfigData? _config;
    AudioItem? _currentMusic;

    public static AudioManager Instance => Lifetime.Get<AudioManager>();

    /// <summary>0 to 1.</summary>
    public float MusicVolume { get => Music.Volume; set => Music.Volume = value; }

    /// <summary>Of everything but music, 0 to 1.</summary>
    public float SoundVolume
    {
        get => Sounds.Volume;
        set => Sounds.Volume = Audio.Current.ClickVolume = Audio.Current.SourceVolume = value;
    }

    static AudioCategory Music => Audio.Current.Category("Music");

    static AudioCategory Sounds => Audio.Current.Category("Sound");

    /// <summary>Reads which sounds belong to clips and effects.</summary>
    public void Setup()
    {
        try
        {
            if (Utility.DeserializeJsonBytes(ResourceLoader.Load<TextAsset>(ConfigPath)?.Bytes).Deserialize<SoundConfigData>() is { } config)
                _config = config;
            else
                Log.Error($"{ConfigPath} holds no sounds");
        }
        catch (JsonException error)
        {
            Log.Error($"{ConfigPath} can't be read", error);
        }
    }

    /// <summary>Fades over to a piece of music; one that is playing already goes on.</summary>
    /// <returns>False when there is no such music.</returns>
    public bool PlayMusic(string musicName, AudioOption? option = null)
    {
        if (Find(_music, MusicPath, musicName, "Music") is not { } clip)
            return false;
        option ??= new AudioOption();
        var audio = Audio.Current;
        (audio.MusicFadeIn, audio.MusicFadeOut) = (option.fadeInTime, option.fadeOutTime);
        if (_currentMusic?.Name != musicName)
            _currentMusic = audio.Add(musicName, clip, Music);
        Apply(option, _currentMusic);
        if (audio.PlayMusic(musicName) is { } playing)
            _music.Add(playing);
        return true;
    }

    /// <summary>Fades slowly over to a piece of music and repeats it; the other one is played when there is no such music.</summary>
    public void FadeTo(string name, string defaultMusic = "")
    {
        var option = new AudioOption { fadeInTime = 3, fadeOutTime = 3, isLoop = true };
        if (!PlayMusic(name, option) && defaultMusic != "")
            PlayMusic(defaultMusic, option);
    }

    /// <returns>Null when there is no such sound.</returns>
    public PlayingSound? PlaySound(string soundName, AudioOption? option = null)
    {
        if (string.IsNullOrEmpty(soundName))
            return null;
        option ??= new AudioOption();
        // Five who are hit at once are not five times as loud.
        foreach (var other in _takes.Of(soundName))
            if (_sounds.BegunAt(other, option.delayTime) is { } same)
                return same;
        var take = _takes.Next(soundName);
        if (Find(_sounds, SoundPath, take, "Sound") is not { } clip)
            return null;
        var item = Audio.Current.Add(take, clip, Sounds);
        item.Varies = Takes.Varies(soundName);
        Apply(option, item);
        var playing = Audio.Current.Play(take)!;
        if (option.stayTime > 0)
            playing.Stop(after: option.stayTime, fadeOut: option.fadeOutTime);
        _sounds.Add(playing);
        return playing;
    }

    /// <summary>Plays a few notes that tell the player something; the music steps back for them.</summary>
    public void PlayTune(string soundName)
    {
        if (PlaySound(soundName) is { } tune)
            Music.StepBackFor(tune);
    }

    /// <summary>Plays the sounds of a model's clip.</summary>
    /// <param name="change">How they are played this time, if otherwise than usual.</param>
    /// <returns>False when it has none.</returns>
    public bool PlayAnimationSound(string model, string animation, Func<AudioOption, AudioOption>? change = null)
    {
        var key = "pet_" + model;
        if (_config?.modelSounds.GetValueOrDefault(key) is not { } sounds)
            return IsSilent($"Model : {key} 's AnimationSound is not Config ");
        if (!sounds.animationSoundDic.TryGetValue(animation, out var list))
            return false;
        list.ForEach(info => Play(info, change));
        return true;
    }

    /// <param name="effect">Its name, or its path.</param>
    /// <returns>False when it has none.</returns>
    public bool PlayEffectSound(string effect)
    {
        effect = effect[(effect.LastIndexOf('/') + 1)..];
        if (_config?.effectSounds.GetValueOrDefault(effect) is not { } sounds)
            return IsSilent($"Effect : {effect} 's EffectSound is not Config ");
        sounds.audioInfoList.ForEach(info => Play(info));
        return true;
    }

    public void StopMusic()
    {
        if (_currentMusic is not null)
            _music.Remove(_currentMusic.Name);
        _currentMusic = null;
    }

    public void StopSound(string soundName) => Array.ForEach(_takes.Of(soundName), _sounds.Remove);

    public void StopAllLoopSound() => _sounds.StopLoops();

    public void StopAll() => Audio.Current.StopAll();

    void Play(AudioInfo info, Func<AudioOption, AudioOption>? change = null)
    {
        var option = new AudioOption { stayTime = info.stayTime, fadeOutTime = info.fadeOutTime, delayTime = info.delayTime, isLoop = info.isLoop };
        PlaySound(info.audioName, change?.Invoke(option) ?? option);
    }

    static void Apply(AudioOption option, AudioItem item)
    {
        item.Delay = option.delayTime;
        item.Loops = option.isLoop;
        item.Volume = option.volume;
        item.SurvivesSceneLoads = true;
    }

    static AudioClip? Find(RecentSounds recent, string folder, string name, string kind)
    {
        if (string.IsNullOrEmpty(name))
            return null;
        if ((recent.ClipOf(name) ?? ResourceLoader.Load<AudioClip>(folder + name)) is { } clip)
            return clip;
        Log.Warning($"Can not find the {kind.ToLowerInvariant()} of {name}");
        return null;
    }

    /// <summary>Says once what has no sound.</summary>
    bool IsSilent(string line)
    {
        if (_silent.Add(line))
            Log.Info(line);
        return false;
    }
}
