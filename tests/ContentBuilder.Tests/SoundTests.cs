/*
 * Checks how scores become sound: instruments in tune, joined notes, refused scores, signals that
 * fit the music, and loops without a seam. Scores are parsed from text and played into sample
 * arrays, and the tests measure those instead of comparing them with stored recordings. Questions
 * about pitch go through Strength, which tells how much of one frequency a stretch of samples
 * holds. The signal test reads only the notes of the score files, and the loop test also saves its
 * sound and decodes it again.
 */
using ContentBuilder.Sounds;
using NVorbis;

namespace ContentBuilder.Tests;

public class SoundTests
{
    /// <summary>How far off everybody hears it, in hundredths of a semitone.</summary>
    const float Cents = 20;

    /// <summary>
    /// The wanted pitch must be stronger in the note than its neighbours 20 cents above and below.
    /// For 988 Hz these lie at about 999.5 and 976.6 Hz, so a note that is out of tune by more than
    /// half that distance leans towards one of them and fails.
    /// </summary>
    [Theory]
    [InlineData("zither", 294)]
    [InlineData("zither", 988)]
    [InlineData("lute", 1175)]
    [InlineData("flute", 988)]
    public void Instruments_are_in_tune_with_each_other(string instrument, float pitch)
    {
        // The fixed seed gives the same note in each run, so a failure can be repeated.
        var note = Instruments.Play(instrument, pitch, 1, new Random(1));
        var off = MathF.Pow(2, Cents / 1200);
        Assert.True(Strength(note, pitch) > Strength(note, pitch * off) && Strength(note, pitch) > Strength(note, pitch / off));
    }

    /// <summary>A low note and a higher one, a second each: on one breath nobody hears both, or a gap; a rest or a new breath parts them.</summary>
    [Theory]
    [InlineData("flute 1: 1 5", true)]
    [InlineData("fiddle 1: 1 5", true)]
    [InlineData("throat 1: 1 5", true)]
    [InlineData("fiddle 1: 1 5~", false)]
    [InlineData("zither 1: 1 5", false)]
    public void Notes_without_a_rest_are_one_line(string voice, bool isLine)
    {
        // At tempo 60 a beat lasts one second, and key 69 puts degree 1 at 440 Hz and degree 5 at
        // 659.3 Hz, the two pitches measured below.
        var sound = Score.Parse("tempo 60\nkey 69\n" + voice).Play().Left;
        // Just past the first second, where the second note takes over. The slice begins 2000
        // samples later still, so the change itself is not measured.
        const int change = (int)(1.02 * Recording.Rate);
        var after = sound[(change + 2000)..(change + 7000)];
        // Strength is a power, so a hundredth of it is a tenth of the amplitude. On one breath the
        // low note must have sunk below that; otherwise it must still ring on.
        Assert.Equal(isLine, Strength(after, 440) < Strength(after, 659.3f) * 0.01);
        // Sixteen windows of 500 samples around the change must each reach a fifth of the loudest
        // sample, so a short gap is found too. Notes that are not one line skip the loop.
        for (var at = change - 4000; isLine && at < change + 4000; at += 500)
            Assert.True(sound.AsSpan(at, 500).ToArray().Max(Math.Abs) > 0.2 * sound.Max(Math.Abs));
    }

    /// <summary>
    /// A null message means that the score must be accepted. The second score passes although its
    /// zither enters only on the last of the eight beats.
    /// </summary>
    [Theory]
    [InlineData("flute 1: 1+3", "\"1+3\": flute plays one note at a time")]
    [InlineData("order a\npart a\nbass 1: 1 - - - - - - -\nzither 1: 0 0 0 0 0 0 0 5", null)]
    [InlineData("order a a:bass\npart a\nbass 1: 1 - - - - - - -\nzither 1: 1 - - - - - - -", "In \"a\" nobody plays a tune for 8 beats")]
    public void What_nobody_would_want_to_hear_is_refused(string score, string? message) =>
        Assert.Equal(message, Record.Exception(() => Score.Parse(score))?.Message);

    /// <summary>Signals with notes are heard over music of which only these pitches are common to all pieces.</summary>
    [Theory]
    [InlineData("A B C# E F#", "blessing", "boss", "cast_*", "caught", "escaped", "fall", "souond_baoji",
        "asleep", "broken", "dawn", "dizzy", "frost", "heavy", "lullaby", "poisoned", "shield", "spirit", "strength", "swift", "threat", "ward")]
    [InlineData("D E F# A B", "battle", "gate", "light", "mix", "stars", "sound_*", "victory", "defeat", "reward", "forged", "cracked")]
    public void Signals_are_in_tune_with_the_music(string pitches, params string[] names)
    {
        // Starts at C because a pitch number divisible by 12 is a C: 69 % 12 = 9 gives A.
        string[] scale = ["C", "C#", "D", "D#", "E", "F", "F#", "G", "G#", "A", "A#", "B"];
        var known = pitches.Split(' ');
        var folder = Path.Combine(Sources.Folder, "sounds", "ArtResources", "Audio", "Sound");
        foreach (var file in names.SelectMany(name => Directory.GetFiles(folder, name + ".score", SearchOption.AllDirectories)))
            foreach (var pitch in Score.Read(file).Pitches)
                Assert.True(known.Contains(scale[pitch % 12]), $"{Path.GetFileName(file)} plays {scale[pitch % 12]}");
    }

    /// <summary>What the engine gets is neither longer nor shorter than what was played, and at its seam no sample jumps.</summary>
    [Fact]
    public void A_loop_goes_on_without_a_seam()
    {
        var played = Score.Parse("tempo 117\nloop\necho 0.4\norder a a!\npart a\nzither 0.5: 1 3\nflute 0.3: 5 -").Play();
        // How sharply the wave bends: at the seam no more than it does all the time.
        var bends = Enumerable.Range(-100, 200).Select(i => Math.Abs(At(i + 1) - 2 * At(i) + At(i - 1))).ToArray();
        // Entries 99 and 100 belong to i = -1 and i = 0, whose three samples reach across the
        // seam. The 99 entries before them, from i = -100 to -2, lie wholly at the end of the loop
        // and give the measure.
        Assert.True(bends[99..101].Max() < 1.5 * bends[..99].Max());
        var path = Path.GetTempFileName();
        try
        {
            played.Save(path, loops: true, entries: [1]);
            using var reader = new VorbisReader(path);
            Assert.Equal(["1.000"], reader.Tags.GetTagMulti("ENTRY"));
            // Two floats for each stereo frame and one frame to spare, so a file that came out too
            // long shows in the count instead of being cut off by the buffer.
            var heard = new float[played.Left.Length * 2 + 2];
            var count = 0;
            // The reader may hand over fewer samples than asked for, so it is called until it
            // gives none.
            while (reader.ReadSamples(heard, count, heard.Length - count) is > 0 and var more)
                count += more;
            Assert.Equal(played.Left.Length * 2, count);
            // Compares the left channel, every second float, for 200 frames on both sides of the
            // seam. The tolerance is there because Vorbis does not give back the exact samples.
            for (var i = -200; i < 200; i++)
                Assert.Equal(At(i), heard[(i + played.Left.Length) % played.Left.Length * 2], 0.03f);
        }
        finally
        {
            // The reader is declared inside the try block and so is closed before this, which
            // matters where an open file cannot be deleted.
            File.Delete(path);
        }

        // Goes round the loop: -1 is the last sample, and Length is the first again.
        float At(int i) => played.Left[(i + played.Left.Length) % played.Left.Length];
    }

    /// <summary>
    /// Correlates the sound with a cosine and a sine of the pitch and adds the squares, so the
    /// phase of the note does not matter. The sum grows with the number of samples, so only results
    /// from stretches of equal length can be compared.
    /// </summary>
    static double Strength(ReadOnlySpan<float> sound, float pitch)
    {
        double x = 0, y = 0;
        for (var i = 0; i < sound.Length; i++)
        {
            var (sin, cos) = Math.SinCos(Math.Tau * pitch * i / Recording.Rate);
            (x, y) = (x + sound[i] * cos, y + sound[i] * sin);
        }
        return x * x + y * y;
    }
}
