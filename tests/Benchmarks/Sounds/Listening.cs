/*
 * Records a game played at real speed. Run opens the device and lets Go play, while Raylib calls
 * Hear with each mixed block of sound. Hear fills s_heard, and a full buffer ends the rounds in
 * Go; then Run writes the recording and paints its picture. KeepTime holds the game's clock to the
 * real one, and Tell prints where in the recording each scene begins.
 */
using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Engine;
using Game.Assets;
using Game.Battle;
using Game.Tests;
using Game.UI;
using Game.World;
using Raylib_cs;

namespace Benchmarks;

/// <summary>
/// Plays like anybody, in real time, and records what comes out of the game. Without a sound card an empty file libasound.so.2 in
/// the LD_LIBRARY_PATH lets the device be imagined.
/// </summary>
sealed class Listening : Traveller
{
    const int Rate = 48000;

    /// <summary>
    /// Left and right samples in turn. Static, because the native callback has no instance to work
    /// on; s_end counts floats, not pairs.
    /// </summary>
    static float[] s_heard = [];
    static int s_end;

    readonly Stopwatch _clock = Stopwatch.StartNew();
    readonly Random _luck = new(1);
    readonly float _minutes;
    /// <summary>
    /// Seconds by which the game has fallen behind for good.
    /// </summary>
    double _lost;

    Listening(float minutes) => _minutes = minutes;

    double Now => Loop.Clock.Frame / (double)GameLoop.FramesPerSecond;

    public static void Run(float minutes, string path)
    {
        Audio.OpenDevice();
        if (!Raylib.IsAudioDeviceReady())
        {
            Console.Error.WriteLine("There is no audio device");
            return;
        }
        using var player = new Listening(minutes);
        player.Go();
        Save(path + ".wav");
        SoundPicture.Save(path + ".png", SoundReport.Read(path + ".wav"));
    }

    unsafe void Go()
    {
        // Has to be there before Hear is attached. One minute takes 60 * 48000 * 2 = 5,760,000
        // floats.
        s_heard = new float[(int)(_minutes * 60 * Rate) * 2];
        Raylib.AttachAudioMixedProcessor(&Hear);
        Begin(makesHeroes: true);
        EachFrame(KeepTime);
        Tell("title");
        Play.Step(12 * GameLoop.FramesPerSecond);
        LogIn("百灵");
        AwaitWorld();
        Tell("village");
        Play.Step(8 * GameLoop.FramesPerSecond);
        // The length is looked at only between rounds; if the buffer fills up within one, Hear
        // drops the rest.
        for (var round = 0; s_end < s_heard.Length; round++)
        {
            LookAround();
            Tell("mission");
            AudioManager.Instance.PlayTune("sound_character/sound_task_01");
            Tell("walk and fight");
            Fight();
            if (round % 3 == 1)
            {
                Tell("weather");
                // Rounds 1, 4 and 7 take 2, 3 and 4, and round 10 begins again with 2.
                WeatherController.Instance?.Take(2 + round / 3 % 3);
            }
        }
        Raylib.DetachAudioMixedProcessor(&Hear);
    }

    /// <summary>Presses a few buttons of the main screen and of what they open.</summary>
    void LookAround()
    {
        Tell("windows");
        // Monsters may have come meanwhile.
        for (var press = 0; press < 6 && !BattleManager.IsBattlePlaying(); press++)
        {
            if (SceneObject.FindAll<Button>().FindAll(static button => button.Node.ActiveInHierarchy && button.Node.Get<ClickSound>() is not null) is [_, ..] buttons)
                Loop.Click(buttons[_luck.Next(buttons.Count)].Node);
            Play.Step(_luck.Next(20, 70));
        }
        UIManager.Instance.CloseOtherModule();
        AwaitWorld();
    }

    /// <summary>
    /// Sleeps while the game is ahead. If the game is at second 10 and the clock at 13, ahead is -3
    /// and _lost becomes 3, so the next frame is paced from there instead of rushing to catch up.
    /// </summary>
    void KeepTime()
    {
        // Loading may have taken longer: what is lost is lost.
        var ahead = Now - _clock.Elapsed.TotalSeconds + _lost;
        if (ahead > 0)
            Thread.Sleep(TimeSpan.FromSeconds(ahead));
        else
            _lost -= ahead;
    }

    static void Tell(string what) => Console.WriteLine($"{s_end / 2.0 / Rate,7:0.0}  {what}");

    /// <summary>
    /// The attribute lets native code call this through a plain function pointer; managed code
    /// can't call it directly.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static unsafe void Hear(void* samples, uint frames)
    {
        // 512 frames are 1024 floats, cut to the room that is left, so the copy always fits and a
        // full buffer takes nothing.
        var count = Math.Min((int)frames * 2, s_heard.Length - s_end);
        new ReadOnlySpan<float>(samples, count).CopyTo(s_heard.AsSpan(s_end));
        s_end += count;
    }

    static unsafe void Save(string path)
    {
        // Pinned while native code reads it. SampleCount is per channel, hence half the length.
        fixed (float* samples = s_heard)
            Raylib.ExportWave(new Wave { SampleCount = (uint)(s_heard.Length / 2), SampleRate = Rate, SampleSize = 32, Channels = 2, Data = samples }, path);
    }
}
