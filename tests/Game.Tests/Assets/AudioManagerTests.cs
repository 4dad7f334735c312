/*
 * Plays short silent files through AudioManager and judges by the scene what is heard: a sound has
 * a node of its own name as long as it plays or waits. Each test first puts its files in place
 * with AddMusic or AddSound, and those that need a configuration call Setup after writing it. Then
 * game time is stepped past the ends of sounds, fades and delays. The files last one second, which
 * is what the waiting times are measured against.
 */
namespace Game.Tests.Assets;

public class AudioManagerTests : GameTest
{
    /// <summary>One second of silence.</summary>
    static readonly byte[] Silence =
    [
        .. "RIFF"u8, 36 + 8, 0, 0, 0, .. "WAVEfmt "u8, 16, 0, 0, 0, 1, 0, 1, 0, 8, 0, 0, 0, 8, 0, 0, 0, 1, 0, 8, 0,
        .. "data"u8, 8, 0, 0, 0, 128, 128, 128, 128, 128, 128, 128, 128,
    ];

    static AudioManager Audio => AudioManager.Instance;

    [Fact]
    public void Music_goes_on_when_it_is_asked_for_again_and_fades_over_to_another()
    {
        AddMusic("a", "b");
        AudioManager.Instance.FadeTo("a");
        Step();
        var first = SceneObject.Find("a");
        AudioManager.Instance.FadeTo("a");
        AudioManager.Instance.FadeTo("unknown", "a");
        // Four seconds are longer than the file, so only music that repeats still has its node,
        // and the same node shows that it was not begun again.
        StepSeconds(4);
        Assert.Same(first, SceneObject.Find("a"));
        Assert.True(Audio.PlayMusic("b", new AudioOption { fadeOutTime = 1 }));
        // The fade takes one second: the old music is still there after 0.5 and gone after 1.1.
        StepSeconds(0.5);
        Assert.NotNull(SceneObject.Find("a"));
        StepSeconds(0.6);
        Assert.Null(SceneObject.Find("a"));
        Audio.StopMusic();
        Assert.Null(SceneObject.Find("b"));
        Assert.True(Audio.PlayMusic("b"));
        Assert.NotNull(SceneObject.Find("b"));
        Assert.False(Audio.PlayMusic("unknown"));
        Assert.Contains("Can not find the music of unknown", Lines);
    }

    [Fact]
    public void Clips_and_effects_have_the_sounds_of_the_configuration()
    {
        AddSound("step", "wind");
        Files.Add("ConfigFiles/SoundConfigFile.json", """
            {
              "modelSounds": { "pet_12": { "animationSoundDic": { "run": [{ "audioName": "step" }, { "audioName": "wind", "delayTime": 2, "isLoop": true }] } } },
              "effectSounds": { "storm": { "audioInfoList": [{ "audioName": "wind", "isLoop": true, "stayTime": 1.5 }] } }
            }
            """);
        // Nothing is configured until Setup has read the file.
        Assert.False(Audio.PlayEffectSound("storm"));
        Audio.Setup();
        // Only the last part of the path counts, which is the name in the configuration.
        AudioManager.Instance.PlayEffectSound("ArtResources/Prefabs/storm");
        // The loop stays for 1.5 seconds, so it is there at 1.4 and gone at 1.6.
        StepSeconds(1.4);
        Assert.NotNull(SceneObject.Find("wind"));
        StepSeconds(0.2);
        Assert.Null(SceneObject.Find("wind"));
        // The number 12 finds the model pet_12. After 1.1 seconds the step is over, while the
        // wind, delayed by 2, has its node already and is stopped before it is heard.
        Assert.True(Audio.PlayAnimationSound("12", "run"));
        StepSeconds(1.1);
        Assert.Null(SceneObject.Find("step"));
        Assert.NotNull(SceneObject.Find("wind"));
        Audio.StopAllLoopSound();
        Assert.Null(SceneObject.Find("wind"));
        Assert.False(Audio.PlayAnimationSound("12", "attack"));
        // The first call gives false, so the second is made as well, and the missing model is
        // still told only once.
        Assert.False(Audio.PlayAnimationSound("13", "run") || Audio.PlayAnimationSound("13", "run"));
        Assert.Single(Lines, "Model : pet_13 's AnimationSound is not Config ");
    }

    /// <summary>
    /// An audioType of 1.5 is no whole number. It costs one error, and the effect is unknown
    /// afterwards although its sound exists.
    /// </summary>
    [Theory]
    [InlineData("2", true)]
    [InlineData("1.5", false)]
    public void A_wrong_number_spoils_the_whole_configuration(string kind, bool isRead)
    {
        AddSound("wind");
        Files.Add("ConfigFiles/SoundConfigFile.json", $$$"""{ "effectSounds": { "storm": { "audioInfoList": [{ "audioName": "wind", "audioType": {{{kind}}} }] } } }""");
        Audio.Setup();
        Assert.Equal(isRead ? 0 : 1, TakeErrors().Count);
        Assert.Equal(isRead, Audio.PlayEffectSound("storm"));
    }

    [Fact]
    public void A_long_sound_is_not_cut_off_by_many_short_ones()
    {
        AddSound([.. Enumerable.Range(0, 20).Select(number => "s" + number)]);
        Audio.PlaySound("s0", new AudioOption { isLoop = true });
        for (var i = 1; i < 20; i++)
        {
            Audio.PlaySound("s" + i);
            // Each short sound ends before the next begins, while s0 repeats through all of them.
            StepSeconds(1.1);
        }
        Assert.NotNull(SceneObject.Find("s0"));
        // The engine no longer plays the oldest short sound by its name, but still the latest, so
        // sounds are let go and the one in use is spared.
        Assert.Null(Engine.Audio.Current.Play("s1"));
        Assert.NotNull(Engine.Audio.Current.Play("s19"));
    }

    [Fact]
    public void What_begins_at_one_moment_is_heard_once()
    {
        AddSound("hit");
        var first = Audio.PlaySound("hit");
        Assert.Same(first, Audio.PlaySound("hit"));
        // A delayed sound begins at another moment, so it is a sound of its own.
        Assert.NotSame(first, Audio.PlaySound("hit", new AudioOption { delayTime = 0.3f }));
        StepSeconds(0.2);
        Assert.NotSame(first, Audio.PlaySound("hit"));
    }

    [Fact]
    public void A_blow_never_sounds_twice_the_same_and_notes_are_always_in_tune()
    {
        AddSound("sound_effect/hit", "sound_effect/hit_2", "sound_effect/hit_3", "sound_effect/caught");
        List<string> heard = [];
        for (var blow = 0; blow < 30; blow++)
        {
            var hit = Audio.PlaySound("sound_effect/hit")!;
            // Within one moment the same variant comes back, and no new one is chosen.
            Assert.Same(hit, Audio.PlaySound("sound_effect/hit"));
            // At the first blow nothing has been heard, and the comparison is with null.
            Assert.True(hit.Item.Varies && hit.Item.Name != heard.LastOrDefault());
            heard.Add(hit.Item.Name);
            // Long enough for the next blow to count as a new one.
            StepSeconds(0.2);
        }
        Assert.Equal(3, heard.Distinct().Count());
        Assert.False(Audio.PlaySound("sound_effect/caught")!.Item.Varies);
    }

    void AddMusic(params string[] names) => Array.ForEach(names, name => Files.Add($"ArtResources/Audio/Music/{name}.wav", Silence));

    void AddSound(params string[] names) => Array.ForEach(names, name => Files.Add($"ArtResources/Audio/Sound/{name}.wav", Silence));
}
