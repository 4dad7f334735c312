using System.Collections.Concurrent;
using Raylib_cs;

namespace Engine;

/// <summary>
/// Plays sounds by name and one piece of music at a time. Without an audio device everything takes its time all the
/// same, in silence.
/// </summary>
public sealed class Audio : FrameSystem
{
    /// <summary>Sounds that nobody holds any more are collected on any thread, but only the game's thread may talk to the device.</summary>
    static readonly ConcurrentQueue<Raylib_cs.Sound> Left = new();

    static readonly TimeSpan MostToClose = TimeSpan.FromSeconds(1);

    readonly Dictionary<string, AudioCategory> _categories = [];
    readonly Dictionary<string, AudioItem> _items = [];
    readonly AudioCategory _clicks = new("Clicks");
    readonly List<Sound> _sounds = [];
    readonly List<Voice> _fading = [];
    readonly Dictionary<string, float> _places = [];
    PlayingSound? _music;

    public static Audio Current => GameLoop.Current.Get<Audio>();

    public override FramePhase Phase => FramePhase.Animation;

    /// <summary>In seconds; 0 begins at full volume.</summary>
    public float MusicFadeIn { get; set; } = 1;

    public float MusicFadeOut { get; set; } = 1;

    /// <summary>Of all button clicks, whatever the categories are set to.</summary>
    public float ClickVolume { get => _clicks.Volume; set => _clicks.Volume = value; }

    /// <summary>0 to 1, of all that sounds from its place in the world.</summary>
    public float SourceVolume { get; set => field = Math.Clamp(value, 0, 1); } = 1;

    internal static bool HasDevice { get; private set; }

    /// <summary>Opens the computer's audio device, if it has one; the program does it once, when it has a window.</summary>
    public static void OpenDevice()
    {
        Raylib.InitAudioDevice();
        HasDevice = Raylib.IsAudioDeviceReady();
    }

    /// <summary>The category of a name, which is made when it is first asked for.</summary>
    public AudioCategory Category(string name)
    {
        if (!_categories.TryGetValue(name, out var category))
            _categories.Add(name, category = new AudioCategory(name));
        return category;
    }

    /// <summary>Makes a clip known under a name, in the place of an older one.</summary>
    public AudioItem Add(string name, AudioClip clip, AudioCategory category) =>
        _items[name] = new AudioItem(name, clip, category);

    /// <returns>Null when no item has the name.</returns>
    public PlayingSound? Play(string name) => _items.TryGetValue(name, out var item) ? Play(item, 0) : null;

    /// <summary>
    /// Fades from the present piece of music to this one; the piece that is playing already goes on. One that loops begins where it
    /// was left, or who is often called away would only know its first bars; one that knows where it can begin does so there.
    /// </summary>
    public PlayingSound? PlayMusic(string name)
    {
        if (!_items.TryGetValue(name, out var item))
            return null;
        if (_music.IsAlive() && _music.Item == item && !_music.IsEnding)
            return _music;
        if (_music.IsAlive())
        {
            _places[_music.Item.Name] = _music.Time;
            _music.Stop(fadeOut: MusicFadeOut);
        }
        var from = item.Clip.Entries is [_, ..] entries ? entries[Random.Shared.Next(entries.Count)] : item.Loops ? _places.GetValueOrDefault(name) : 0;
        _music = Play(item, MusicFadeIn, from);
        _music.IsMusic = true;
        return _music;
    }

    /// <summary>A button's click.</summary>
    public void Click(AudioClip clip) => Play(new AudioItem(clip.Name, clip, _clicks), 0);

    public void Stop(string name)
    {
        foreach (var sound in Playing())
            if (sound.Item.Name == name)
                sound.Stop();
    }

    /// <summary>Stops an item and forgets it.</summary>
    public void Remove(string name)
    {
        Stop(name);
        _items.Remove(name);
    }

    public void StopAll()
    {
        foreach (var sound in Playing())
            sound.Stop();
    }

    /// <summary>Holds all that sounds now but the music; what is started later is heard.</summary>
    public void PauseAll() => _sounds.ForEach(static sound => sound.IsPaused = sound is not PlayingSound { IsMusic: true });

    public void ResumeAll() => _sounds.ForEach(static sound => sound.IsPaused = false);

    protected internal override void Step()
    {
        var seconds = GameLoop.Current.Clock.RealDelta;
        foreach (var category in _categories.Values)
            category.Advance(seconds);
        for (var i = _fading.Count - 1; i >= 0; i--)
            if (!_fading[i].FadeOut(seconds))
            {
                _fading[i].End();
                _fading.RemoveAt(i);
            }
        while (Left.TryDequeue(out var left))
            Raylib.UnloadSound(left);
        var count = _sounds.Count;
        for (var i = 0; i < count; i++)
            if (_sounds[i].IsActive)
                _sounds[i].Advance(seconds);
    }

    protected internal override void End()
    {
        if (!HasDevice)
            return;
        _fading.ForEach(static voice => voice.End());
        // What is cleared away later no longer asks the device.
        HasDevice = false;
        // It waits for the system's sound server, which may have gone: then the system clears up after the program.
        var closing = new Thread(Raylib.CloseAudioDevice) { Name = "Audio end", IsBackground = true };
        closing.Start();
        if (!closing.Join(MostToClose))
            Log.Warning("The audio device doesn't close");
    }

    internal static void FreeLater(Raylib_cs.Sound sound) => Left.Enqueue(sound);

    internal void FadeOut(Voice voice) => _fading.Add(voice);

    internal void Join(Sound sound) => _sounds.Add(sound);

    internal void Leave(Sound sound) => _sounds.Remove(sound);

    PlayingSound Play(AudioItem item, float fadeIn, float from = 0)
    {
        var others = Playing().Where(sound => sound.Item == item && !sound.IsEnding).ToList();
        if (item.MostAtOnce > 0 && others.Count >= item.MostAtOnce)
            others[0].Stop();
        return PlayingSound.Start(item, fadeIn, from);
    }

    List<PlayingSound> Playing() => [.. _sounds.OfType<PlayingSound>().Where(sound => sound.IsAlive())];
}
