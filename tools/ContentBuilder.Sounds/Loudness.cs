namespace ContentBuilder.Sounds;

/// <summary>How loud people hear a recording, in LUFS, by ITU-R BS.1770.</summary>
static class Loudness
{
    /// <summary>Below this nobody hears anything.</summary>
    public const double Silence = -70;

    /// <summary>Tenths of a second that the ear takes together.</summary>
    const int Span = 4;

    /// <summary>Of all of it but its pauses.</summary>
    public static double Whole(Recording sound)
    {
        var loud = Spans(sound).Where(static power => Level(power) > Silence).ToList();
        if (loud.Count == 0)
            return Silence;
        var gate = Level(loud.Average()) - 10;
        return Level(loud.Where(power => Level(power) > gate).Average());
    }

    /// <summary>Of its loudest moment.</summary>
    public static double Loudest(Recording sound) => Level(Spans(sound).Max());

    /// <summary>Ten times a second.</summary>
    public static double[] Curve(Recording sound) => [.. Spans(sound).Select(Level)];

    /// <summary>The highest point that the wave reaches, also between two samples; in decibels.</summary>
    public static double Peak(Recording sound) => 20 * Math.Log10(Math.Max(1e-5, Math.Max(Peak(sound.Left), Peak(sound.Right))));

    static double Peak(float[] samples)
    {
        double peak = 0;
        for (var i = 3; i < samples.Length - 4; i++)
        {
            peak = Math.Max(peak, Math.Abs(samples[i]));
            if (Math.Abs(samples[i]) < peak * 0.7)
                continue;
            for (var part = 0.25; part < 1; part += 0.25)
            {
                double sum = 0;
                for (var tap = -3; tap <= 4; tap++)
                {
                    var x = Math.PI * (part - tap);
                    sum += samples[i + tap] * Math.Sin(x) / x * (0.5 + 0.5 * Math.Cos(x / 4.5));
                }
                peak = Math.Max(peak, Math.Abs(sum));
            }
        }
        return peak;
    }

    static double Level(double power) => power <= 0 ? double.NegativeInfinity : -0.691 + 10 * Math.Log10(power);

    static double[] Spans(Recording sound)
    {
        const int tenth = Recording.Rate / 10;
        var powers = new double[Math.Max(Span, (sound.Left.Length + tenth - 1) / tenth)];
        foreach (var side in (float[][])[sound.Left, sound.Right])
        {
            var (head, low) = (Filter.HighShelf(1681.97, 4, 0.7072), Filter.HighPass(38.14, 0.5003));
            for (var i = 0; i < side.Length; i++)
            {
                var heard = low.Next(head.Next(side[i]));
                powers[i / tenth] += heard * heard / tenth;
            }
        }
        return [.. Enumerable.Range(0, powers.Length - Span + 1).Select(at => powers.AsSpan(at, Span).ToArray().Average())];
    }
}
