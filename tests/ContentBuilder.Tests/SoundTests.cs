using ContentBuilder.Sounds;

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
                var (sin, cos) = Math.SinCos(Math.Tau * heard * i / Wave.Rate);
                (x, y) = (x + note[i] * cos, y + note[i] * sin);
            }
            return x * x + y * y;
        }
    }
}
