using ContentBuilder.Sounds;
using NVorbis;

namespace ContentBuilder.Tests;

public class SoundTests
{
    /// <summary>So far off, in hundredths of a semitone, everybody hears it.</summary>
    const float Cents = 20;

    [Theory]
    [InlineData("zither", 294)]
    [InlineData("zither", 988)]
    [InlineData("lute", 1175)]
    [InlineData("flute", 988)]
    public void Instruments_are_in_tune_with_each_other(string instrument, float pitch)
    {
        var note = Instruments.Play(instrument, pitch, 1, new Random(1));
        var off = MathF.Pow(2, Cents / 1200);
        Assert.True(Strength(pitch) > Strength(pitch * off) && Strength(pitch) > Strength(pitch / off));

        double Strength(float heard)
        {
            double x = 0, y = 0;
            for (var i = 0; i < note.Length; i++)
            {
                var (sin, cos) = Math.SinCos(Math.Tau * heard * i / Recording.Rate);
                (x, y) = (x + note[i] * cos, y + note[i] * sin);
            }
            return x * x + y * y;
        }
    }

    /// <summary>What the engine gets is neither longer nor shorter than what was played, and at its seam no sample jumps.</summary>
    [Fact]
    public void A_loop_goes_on_without_a_seam()
    {
        var played = Score.Parse("tempo 117\nloop\necho 0.4\nzither 0.5: 1 3 5 1'\nflute 0.3: 5 - 3 -").Play();
        var jumps = Enumerable.Range(-100, 200).Select(i => Math.Abs(At(i) - At(i - 1))).ToArray();
        Assert.True(jumps[100] < 2 * jumps.Average());
        var path = Path.GetTempFileName();
        try
        {
            played.Save(path, loops: true);
            using var reader = new VorbisReader(path);
            var heard = new float[played.Left.Length * 2 + 2];
            var count = 0;
            while (reader.ReadSamples(heard, count, heard.Length - count) is > 0 and var more)
                count += more;
            Assert.Equal(played.Left.Length * 2, count);
            for (var i = -200; i < 200; i++)
                Assert.Equal(At(i), heard[(i + played.Left.Length) % played.Left.Length * 2], 0.03f);
        }
        finally
        {
            File.Delete(path);
        }

        float At(int i) => played.Left[(i + played.Left.Length) % played.Left.Length];
    }
}
