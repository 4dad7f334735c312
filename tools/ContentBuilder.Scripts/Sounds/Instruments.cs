namespace ContentBuilder.Sounds;

/// <summary>One note of each instrument, worked out from how it sounds in the world.</summary>
static class Instruments
{
    public static float[] Play(string instrument, float pitch, float seconds, Random random) => instrument switch
    {
        "zither" => String(pitch, 2.8f, 0.996f, 0.55f, random),
        "lute" => String(pitch, 0.9f, 0.985f, 0.85f, random),
        "bass" => String(pitch, 2.5f, 0.997f, 0.25f, random),
        "flute" => Flute(pitch, seconds, random),
        "bell" => Partials(pitch, 2.4f, [(1, 1, 2.2f), (2.76f, 0.55f, 3.5f), (5.4f, 0.3f, 6), (8.9f, 0.12f, 9)]),
        "wood" => Partials(pitch, 0.16f, [(1, 1, 38), (2.57f, 0.5f, 55), (4.2f, 0.2f, 80)]),
        "drum" => Drum(pitch, random),
        "brush" => Brush(pitch, seconds, random),
        _ => throw new FormatException($"There is no instrument \"{instrument}\""),
    };

    /// <summary>A plucked string: a burst of noise runs round a loop as long as the string's period and grows softer.</summary>
    static float[] String(float pitch, float seconds, float kept, float brightness, Random random)
    {
        // Softening the loop holds it up by half a sample, which would let high strings sound flat.
        var period = Wave.Rate / pitch - 0.5f;
        var length = (int)period;
        var fraction = period - length;
        var loop = new float[length + 1];
        float soft = 0;
        for (var i = 0; i < loop.Length; i++)
            loop[i] = soft += (random.NextSingle() * 2 - 1 - soft) * brightness;
        // What isn't in the middle would hum on as long as the string.
        var middle = loop.Average();
        for (var i = 0; i < loop.Length; i++)
            loop[i] -= middle;
        var sound = new float[(int)(seconds * Wave.Rate)];
        float last = 0;
        for (int i = 0, at = 0; i < sound.Length; i++, at = (at + 1) % loop.Length)
        {
            var next = loop[(at + 1) % loop.Length];
            var value = loop[at] * fraction + next * (1 - fraction);
            loop[at] = (value + last) / 2 * kept;
            last = value;
            sound[i] = value * 0.6f * Fade(i, sound.Length, 0.002f, 0.15f);
        }
        return sound;
    }

    static float[] Flute(float pitch, float seconds, Random random)
    {
        var sound = new float[(int)((seconds + 0.12f) * Wave.Rate)];
        double phase = 0;
        float breath = 0;
        for (var i = 0; i < sound.Length; i++)
        {
            var time = (float)i / Wave.Rate;
            var sway = 1 + 0.006f * MathF.Sin(time * 31) * Math.Clamp((time - 0.25f) * 3, 0, 1);
            phase += pitch * sway / Wave.Rate;
            breath += ((random.NextSingle() * 2 - 1) - breath) * 0.25f;
            var turn = (float)(phase % 1) * MathF.Tau;
            var tone = MathF.Sin(turn) + 0.28f * MathF.Sin(2 * turn) + 0.1f * MathF.Sin(3 * turn);
            sound[i] = (tone + breath * 0.22f) * 0.3f * Fade(i, sound.Length, 0.07f, 0.12f);
        }
        return sound;
    }

    static float[] Partials(float pitch, float seconds, (float Ratio, float Volume, float Decay)[] partials)
    {
        var sound = new float[(int)(seconds * Wave.Rate)];
        for (var i = 0; i < sound.Length; i++)
        {
            var time = (float)i / Wave.Rate;
            foreach (var (ratio, volume, decay) in partials)
                sound[i] += 0.4f * volume * MathF.Exp(-decay * time) * MathF.Sin(MathF.Tau * pitch * ratio * time);
            sound[i] *= Fade(i, sound.Length, 0.001f, 0.05f);
        }
        return sound;
    }

    /// <summary>A skin whose tone drops right after the stroke.</summary>
    static float[] Drum(float pitch, Random random)
    {
        var sound = new float[(int)(0.5f * Wave.Rate)];
        double phase = 0;
        for (var i = 0; i < sound.Length; i++)
        {
            var time = (float)i / Wave.Rate;
            phase += pitch * (1 + 1.4f * MathF.Exp(-time * 45)) / Wave.Rate;
            var stroke = (random.NextSingle() * 2 - 1) * MathF.Exp(-time * 160) * 0.4f;
            sound[i] = (MathF.Sin((float)(phase % 1) * MathF.Tau) * MathF.Exp(-time * 9) + stroke) * 0.8f * Fade(i, sound.Length, 0.001f, 0.1f);
        }
        return sound;
    }

    /// <summary>A stroke over paper or grass: noise around a pitch.</summary>
    static float[] Brush(float pitch, float seconds, Random random)
    {
        var sound = new float[(int)(seconds * Wave.Rate)];
        var tune = 2 * MathF.Sin(MathF.PI * pitch / Wave.Rate);
        float low = 0, band = 0;
        for (var i = 0; i < sound.Length; i++)
        {
            low += tune * band;
            band += tune * (random.NextSingle() * 2 - 1 - low - 0.7f * band);
            sound[i] = band * 0.5f * Fade(i, sound.Length, seconds * 0.2f, seconds * 0.75f);
        }
        return sound;
    }

    /// <summary>Loudness at the start and the end of a note, so that it never clicks.</summary>
    static float Fade(int at, int length, float attack, float release) =>
        Math.Min(1, at / (attack * Wave.Rate)) * Math.Min(1, (length - at) / (release * Wave.Rate));
}
