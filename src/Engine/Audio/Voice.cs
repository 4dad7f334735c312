using System.Text;
using Raylib_cs;

namespace Engine;

/// <summary>One sound on the audio device, or nothing when there is no device.</summary>
sealed class Voice
{
    /// <summary>Decoded ahead, twice: the loop may be late by that much before a sound breaks off.</summary>
    const int ShortBuffer = 8192, LongBuffer = 32768;

    /// <summary>Seconds until the device has played what it was given.</summary>
    public const float Delay = 0.2f;

    readonly AudioClip _clip;
    Music _stream;

    unsafe Voice(AudioClip clip, bool loops)
    {
        _clip = clip;
        Raylib.SetAudioStreamBufferSizeDefault(clip.Length > 5 ? LongBuffer : ShortBuffer);
        fixed (byte* data = clip.Bytes, extension = Encoding.ASCII.GetBytes(clip.Extension + '\0'))
            _stream = Raylib.LoadMusicStreamFromMemory((sbyte*)extension, data, clip.Bytes.Length);
        _stream.Looping = loops;
    }

    /// <returns>Null without an audio device, and when it doesn't understand the clip.</returns>
    public static Voice? Start(AudioClip clip, bool loops, float volume)
    {
        if (!Audio.HasDevice)
            return null;
        var voice = new Voice(clip, loops);
        if (!Raylib.IsMusicValid(voice._stream))
        {
            Log.Warning($"{clip.Name} can't be played");
            return null;
        }
        Raylib.SetMusicVolume(voice._stream, volume);
        Raylib.PlayMusicStream(voice._stream);
        Raylib.UpdateMusicStream(voice._stream);
        return voice;
    }

    public void Update(float volume)
    {
        Raylib.SetMusicVolume(_stream, volume);
        Raylib.UpdateMusicStream(_stream);
    }

    public void Pause() => Raylib.PauseMusicStream(_stream);

    public void Resume() => Raylib.ResumeMusicStream(_stream);

    public void End()
    {
        Raylib.UnloadMusicStream(_stream);
        GC.KeepAlive(_clip);
    }
}
