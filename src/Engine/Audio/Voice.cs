using System.Text;
using Raylib_cs;

namespace Engine;

/// <summary>One sound on the audio device, or nothing when there is no device.</summary>
abstract class Voice
{
    /// <summary>Seconds until the device has played what it was given.</summary>
    public const float Delay = 0.2f;

    /// <summary>Seconds; a sound that breaks off at once cracks.</summary>
    const float Release = 0.12f;

    float _volume, _left = 1;

    /// <param name="from">Seconds; only a loop begins elsewhere than at its beginning.</param>
    /// <returns>Null without an audio device, and when it doesn't understand the clip.</returns>
    public static Voice? Start(AudioClip clip, bool loops, float volume, float from, float pitch)
    {
        if (!Audio.HasDevice || clip.IsBroken)
            return null;
        Voice voice = loops || clip.Length > ShortVoice.Longest ? new StreamedVoice(clip, loops, from) : new ShortVoice(clip);
        if (!voice.IsValid)
        {
            Log.Warning($"{clip.Name} can't be played");
            clip.IsBroken = true;
            return null;
        }
        voice.SetVolume(voice._volume = volume);
        voice.SetPitch(pitch);
        voice.Play();
        return voice;
    }

    public void Update(float volume) => SetVolume(_volume = volume);

    /// <returns>False once nothing is heard of it any more.</returns>
    public bool FadeOut(float seconds)
    {
        _left -= seconds / Release;
        SetVolume(_volume * Math.Max(0, _left));
        return _left > 0;
    }

    public abstract void Pause();

    public abstract void Resume();

    /// <summary>Gives back what it holds of the device.</summary>
    public abstract void End();

    protected abstract bool IsValid { get; }

    protected abstract void Play();

    protected abstract void SetVolume(float volume);

    protected abstract void SetPitch(float pitch);

    /// <summary>Reads a clip from memory, which stays where it is.</summary>
    internal static unsafe T Read<T>(AudioClip clip, Func<nint, nint, int, T> read)
    {
        fixed (byte* data = clip.Bytes, extension = Encoding.ASCII.GetBytes(clip.Extension + '\0'))
            return read((nint)extension, (nint)data, clip.Bytes.Length);
    }
}

/// <summary>
/// Decoded while it plays, on a thread of its own: the system may hold the game's, as Windows does while its window is moved. What
/// doesn't loop loses its last moments, since the device stops when it has been given them.
/// </summary>
sealed class StreamedVoice : Voice
{
    /// <summary>Decoded ahead, twice: the thread may be late by that much before a sound breaks off.</summary>
    const int ShortBuffer = 8192, LongBuffer = 65536;

    const int MillisecondsBetween = 50;

    /// <summary>All that play. Whoever decodes or ends one of them holds the list.</summary>
    static readonly List<StreamedVoice> Playing = [];

    static bool _isDecoding;

    readonly AudioClip _clip;
    Music _stream;

    public unsafe StreamedVoice(AudioClip clip, bool loops, float from)
    {
        _clip = clip;
        Raylib.SetAudioStreamBufferSizeDefault(clip.Length > 5 ? LongBuffer : ShortBuffer);
        _stream = Read(clip, static (extension, data, size) => Raylib.LoadMusicStreamFromMemory((sbyte*)extension, (byte*)data, size));
        _stream.Looping = loops;
        // What has just begun is not cut.
        if (loops && from > 1 && IsValid)
            Raylib.SeekMusicStream(_stream, from % clip.Length);
    }

    protected override bool IsValid => Raylib.IsMusicValid(_stream);

    public override void Pause() => Raylib.PauseMusicStream(_stream);

    public override void Resume() => Raylib.ResumeMusicStream(_stream);

    public override void End()
    {
        lock (Playing)
        {
            Playing.Remove(this);
            Raylib.UnloadMusicStream(_stream);
        }
        GC.KeepAlive(_clip);
    }

    protected override void Play()
    {
        Raylib.PlayMusicStream(_stream);
        lock (Playing)
        {
            // Heard at once.
            Raylib.UpdateMusicStream(_stream);
            Playing.Add(this);
            if (!_isDecoding)
                new Thread(Decode) { Name = "Music", IsBackground = true }.Start();
            _isDecoding = true;
        }
    }

    protected override void SetVolume(float volume) => Raylib.SetMusicVolume(_stream, volume);

    protected override void SetPitch(float pitch) => Raylib.SetMusicPitch(_stream, pitch);

    /// <summary>Ends with the last voice.</summary>
    static void Decode()
    {
        while (true)
        {
            lock (Playing)
            {
                foreach (var voice in Playing)
                    Raylib.UpdateMusicStream(voice._stream);
                _isDecoding = Playing.Count > 0;
                if (!_isDecoding)
                    return;
            }
            Thread.Sleep(MillisecondsBetween);
        }
    }
}

/// <summary>Decoded once for all who play the clip, and heard to its very end.</summary>
sealed class ShortVoice : Voice
{
    /// <summary>In seconds.</summary>
    public const float Longest = 8;

    readonly Samples _samples;
    readonly Raylib_cs.Sound _sound;

    public ShortVoice(AudioClip clip)
    {
        _samples = clip.Samples ??= new Samples(clip);
        _sound = IsValid ? Raylib.LoadSoundAlias(_samples.Sound) : default;
    }

    protected override bool IsValid => Raylib.IsSoundValid(_samples.Sound);

    public override void Pause() => Raylib.PauseSound(_sound);

    public override void Resume() => Raylib.ResumeSound(_sound);

    public override void End()
    {
        Raylib.UnloadSoundAlias(_sound);
        GC.KeepAlive(_samples);
    }

    protected override void Play() => Raylib.PlaySound(_sound);

    protected override void SetVolume(float volume) => Raylib.SetSoundVolume(_sound, volume);

    protected override void SetPitch(float pitch) => Raylib.SetSoundPitch(_sound, pitch);

    /// <summary>Live as long as the clip and those who play it.</summary>
    internal sealed class Samples
    {
        public readonly Raylib_cs.Sound Sound;

        public unsafe Samples(AudioClip clip)
        {
            var wave = Read(clip, static (extension, data, size) => Raylib.LoadWaveFromMemory((sbyte*)extension, (byte*)data, size));
            Sound = Raylib.LoadSoundFromWave(wave);
            Raylib.UnloadWave(wave);
        }

        ~Samples() => Audio.FreeLater(Sound);
    }
}
