/*
 * Checks playing, limiting, pausing and fading sounds, and how music takes turns. Most clips are
 * silent waves built in memory, since only their length and the time played matter; Tone is a real
 * Ogg file for the entry points that a clip can carry. A test adds items under a name, plays them
 * and steps the loop, then looks at the sound's time and whether it is still alive.
 */
using System.Buffers.Binary;

namespace Engine.Tests;

public class AudioTests : SceneTest
{
    [Fact]
    public void A_sound_lasts_as_long_as_its_clip_also_while_the_game_is_held()
    {
        // The game's clock stands still, yet the sound must go on and end.
        Loop.Clock.Scale = 0;
        Add("hit", 1).Delay = 0.5f;
        var sound = Audio.Play("hit")!;
        // Delay and clip make 1.5 seconds, so the sound is there at 1.4 and gone at 1.6, together
        // with its scene object.
        StepSeconds(1.4);
        Assert.True(sound.IsAlive());
        StepSeconds(0.2);
        Assert.False(sound.IsAlive());
        Assert.Null(SceneObject.Find("hit"));
        Assert.Null(Audio.Play("unknown"));
    }

    [Fact]
    public void Sounds_are_limited_stopped_with_a_fade_and_paused()
    {
        var item = Add("step", 1);
        (item.Loops, item.MostAtOnce) = (true, 2);
        // Two may sound at once, so the third one ends the first.
        var sounds = Enumerable.Range(0, 3).Select(_ => Audio.Play("step")!).ToArray();
        Assert.Equal([false, true, true], sounds.Select(sound => sound.IsAlive()));
        // It begins to fade after 2 seconds and ends after 3. At 2.5 it is ending but still there,
        // the paused 2 seconds do not count, and 0.6 more bring it to 3.1.
        sounds[1].Stop(after: 2, fadeOut: 1);
        StepSeconds(2.5);
        Assert.True(sounds[1] is { IsEnding: true, IsDestroyed: false });
        Audio.PauseAll();
        StepSeconds(2);
        Assert.True(sounds[1].IsAlive());
        Audio.ResumeAll();
        StepSeconds(0.6);
        Assert.False(sounds[1].IsAlive());
        Assert.True(sounds[2].IsAlive());
        // Removing an item also ends those of its sounds that are still playing.
        Audio.Remove("step");
        Assert.False(sounds[2].IsAlive());
        Assert.Null(Audio.Play("step"));
    }

    [Fact]
    public void One_piece_of_music_fades_into_the_next()
    {
        Add("day", 60);
        Add("night", 60);
        (Audio.MusicFadeIn, Audio.MusicFadeOut) = (3, 0.5f);
        var day = Audio.PlayMusic("day")!;
        StepSeconds(4);
        // Asking for the music that is already playing gives the same sound and does not restart
        // it.
        Assert.Same(day, Audio.PlayMusic("day"));
        var night = Audio.PlayMusic("night")!;
        // The old music fades for 0.5 seconds, so both are alive at 0.4 and only the new one at
        // 0.6.
        StepSeconds(0.4);
        Assert.True(day.IsAlive() && day.IsEnding && night.IsAlive());
        StepSeconds(0.2);
        Assert.False(day.IsAlive());
        Assert.NotSame(day, Audio.PlayMusic("day"));
    }

    [Fact]
    public void Looping_music_goes_on_where_it_was_left()
    {
        Add("world", 60).Loops = true;
        Add("battle", 60);
        Audio.PlayMusic("world");
        StepSeconds(20);
        Audio.PlayMusic("battle");
        StepSeconds(10);
        // Looping music was left at 20 seconds and goes on there; the 10 seconds of battle do not
        // count.
        Assert.Equal(20, Audio.PlayMusic("world")!.Time, 1f);
        StepSeconds(5);
        // Music that does not loop starts from the beginning again, although it too was left in
        // the middle.
        Assert.Equal(0, Audio.PlayMusic("battle")!.Time);
        // This clip has not been played before, so there is no place to return to, and it begins
        // at one of its entry points.
        Audio.Add("march", Tone(), Audio.Category("Sound")).Loops = true;
        Assert.Contains(Audio.PlayMusic("march")!.Time, (float[])[0.25f, 0.5f]);
    }

    [Fact]
    public void Music_plays_on_while_everything_else_is_held()
    {
        Add("world", 60);
        Add("bird", 1);
        var (music, bird) = (Audio.PlayMusic("world")!, Audio.Play("bird")!);
        var brook = new SceneObject("brook").Add<SoundSource>();
        brook.Clip = Wave(60);
        StepSeconds(0.5);
        Audio.PauseAll();
        StepSeconds(2);
        // The pause held the bird near 0.5 seconds while the music ran through all 2.5.
        Assert.Equal(2.5f, music.Time, 0.1f);
        Assert.Equal(0.55f, bird.Time, 0.1f);
        // Its land is taken away and comes back after the pause.
        brook.Node.Active = false;
        Audio.ResumeAll();
        StepSeconds(1);
        // The bird had about half a second left, which the second after the pause has used up.
        Assert.False(bird.IsAlive());
        // The brook was inactive when the pause ended. It must not stay paused for that: one
        // second after its return it is one second further on.
        var before = brook.Time;
        brook.Node.Active = true;
        StepSeconds(1);
        Assert.Equal(before + 1, brook.Time, 0.1f);
    }

    [Fact]
    public void Clips_tell_their_length_and_refuse_other_files()
    {
        Assert.Equal(2.5f, Wave(2.5f).Length, 3);
        Assert.Equal(1, Tone().Length, 2);
        // Ends right after a chunk size whose bytes are all 255, which is -1 as a signed number
        // and about 4 GiB as an unsigned one. Neither may lead to a read outside the array.
        byte[] header = [.. "RIFF____WAVEfmt "u8, 255, 255, 255, 255];
        Assert.Throws<InvalidDataException>(() => AudioClip.Read("cut", ".wav", header));
        Package(new MemorySource { { "a.ogg", "no sound" }, { "b.wav", "no sound" } });
        Assert.True(Resources.Load("a") is null && Resources.Load("b") is null);
        Assert.Equal(2, TakeErrors().Count);
    }

    /// <summary>
    /// Written with its namespace because the property hides the type of the same name.
    /// </summary>
    static Engine.Audio Audio => Engine.Audio.Current;

    static AudioItem Add(string name, float seconds) => Audio.Add(name, Wave(seconds), Audio.Category("Sound"));

    /// <summary>One second that may begin after a quarter or a half.</summary>
    static AudioClip Tone()
    {
        using var tone = new MemoryStream();
        typeof(AudioTests).Assembly.GetManifestResourceStream("tone.ogg")!.CopyTo(tone);
        return AudioClip.Read("tone", ".ogg", tone.ToArray());
    }

    /// <summary>
    /// Builds a WAV file of silence: 44 bytes of header, then 16-bit mono samples at 8000 a second.
    /// For 2.5 seconds that is 20000 samples and 40000 bytes. The samples are counted before
    /// doubling, so the size is a whole number of them.
    /// </summary>
    static AudioClip Wave(float seconds)
    {
        const int rate = 8000;
        var size = (int)(seconds * rate) * 2;
        var file = new byte[44 + size];
        "RIFF____WAVEfmt "u8.CopyTo(file);
        // The format chunk is 16 bytes long: format 1 for PCM, one channel, the rate, the bytes
        // per second, 2 bytes a frame and 16 bits a sample. All numbers are little-endian; those
        // written as single bytes fit because the upper byte stays 0.
        BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(16), 16);
        (file[20], file[22]) = (1, 1);
        BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(24), rate);
        BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(28), rate * 2);
        (file[32], file[34]) = (2, 16);
        "data"u8.CopyTo(file.AsSpan(36));
        BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(40), size);
        return AudioClip.Read("wave", ".wav", file);
    }
}
