namespace ContentBuilder.Sounds;

/// <summary>One note of each instrument, worked out from how it sounds in the world.</summary>
static class Instruments
{
    /// <param name="force">0 to 1: what is played harder is brighter, too.</param>
    /// <param name="slide">Semitones below the note from which it is drawn up.</param>
    public static float[] Play(string instrument, float pitch, float seconds, Random random, float force = 0.75f, float slide = 0) => instrument switch
    {
        "zither" => Bend(String(pitch, 5.5f, 0.5f, 0.13f, force, random), slide, seconds > 0.7f ? 0.1f : 0),
        "lute" => Bend(String(pitch, 1.5f, 0.75f, 0.09f, force, random), slide, 0),
        "bass" => String(pitch, 4.5f, 0.16f, 0.24f, force, random),
        "flute" => Bend(Flute(pitch, seconds, force, random), Math.Max(slide, 0.3f), 0.13f),
        "fiddle" => Bend(Fiddle(pitch, seconds, force, random), Math.Max(slide, 0.5f), 0.24f),
        "pipes" => Pipes(pitch, seconds, force),
        "bell" => Partials(pitch, 3.2f, force, [(1, 1, 1.6f), (1.003f, 0.6f, 1.5f), (2.76f, 0.45f, 2.8f), (5.4f, 0.2f, 5), (8.9f, 0.06f, 9)]),
        "gong" => Partials(pitch, 4.5f, force, [(1, 1, 0.9f), (1.49f, 0.7f, 1.1f), (1.506f, 0.6f, 1.2f), (2.31f, 0.6f, 1.6f), (3.17f, 0.45f, 2.2f), (4.62f, 0.3f, 3.4f), (6.05f, 0.2f, 5)]),
        "wood" => Partials(pitch, 0.2f, force, [(1, 1, 34), (2.57f, 0.4f, 52), (4.2f, 0.15f, 80)]),
        // Deeper than that it would only be felt.
        "drum" => Drum(pitch < 38 ? pitch * 2 : pitch, force, random),
        "brush" => Brush(pitch, seconds, force, random),
        "wind" => Wind(pitch, seconds, random),
        "rain" => Rain(pitch, seconds, random),
        _ => throw new FormatException($"There is no instrument \"{instrument}\""),
    };

    /// <summary>A plucked string: a wave runs to and fro, and the wood takes a little of it each time.</summary>
    /// <param name="ring">Seconds until the A of the tuning fork has died away; lower strings ring longer.</param>
    /// <param name="place">Where it is plucked, as a share of its length.</param>
    static float[] String(float pitch, float ring, float brightness, float place, float force, Random random)
    {
        const float softening = 0.35f;
        ring = Math.Clamp(ring * MathF.Sqrt(440 / pitch), 0.4f, 8);
        var period = Recording.Rate / pitch - softening;
        var length = (int)(period - 0.3f);
        var rest = period - length;
        // Delays the wave by the part of a sample that is left, whatever its pitch, so that all notes keep their colour.
        var turn = (1 - rest) / (1 + rest);
        var loop = new float[length];
        var wide = (int)Math.Max(1, length * place * (0.9f + 0.2f * random.NextSingle()));
        float soft = 0;
        var sharp = Math.Clamp(brightness * (0.55f + 0.6f * force), 0.05f, 1);
        for (var round = 0; round < 2; round++)
            for (var i = 0; i < length; i++)
                loop[i] = soft += ((i < wide ? 1 - place : -place) + (random.NextSingle() - 0.5f) * 0.25f - soft) * sharp;
        // What isn't in the middle would hum on as long as the string.
        var middle = loop.Average();
        for (var i = 0; i < length; i++)
            loop[i] -= middle;
        var kept = MathF.Pow(10, -3 / (ring * pitch));
        // Short strings would hardly be heard beside long ones.
        var loud = force * MathF.Pow(pitch / 280, 0.35f) * (ring < 2.5f ? 1.4f : 1);
        var sound = new float[(int)(Math.Min(ring * 0.75f, 4.5f) * Recording.Rate)];
        var (belly, lid) = (Filter.Band(205, 3), Filter.Band(520, 4));
        float last = 0, lastIn = 0, lastOut = 0;
        for (int i = 0, at = 0; i < sound.Length; i++, at = at + 1 == length ? 0 : at + 1)
        {
            var value = loop[at];
            var softened = value + (last - value) * softening;
            last = value;
            lastOut = turn * softened + lastIn - turn * lastOut;
            lastIn = softened;
            loop[at] = lastOut * kept;
            sound[i] = (value + 0.5f * belly.Next(value) + 0.3f * lid.Next(value)) * loud * Fade(i, sound.Length, 0.0012f, 0.4f);
        }
        return sound;
    }

    static float[] Flute(float pitch, float seconds, float force, Random random)
    {
        var sound = Tone(pitch, seconds + 0.1f, [1, 0.16f + 0.32f * force, 0.05f + 0.16f * force, 0.07f * force, 0.03f * force]);
        var (breath, lips) = (Filter.Band(pitch * 2, 1.2), Filter.Band(3400, 0.8));
        for (var i = 0; i < sound.Length; i++)
        {
            var time = (float)i / Recording.Rate;
            var noise = random.NextSingle() * 2 - 1;
            var air = breath.Next(noise) * 0.16f + lips.Next(noise) * (0.02f + 0.12f * MathF.Exp(-time * 28));
            var swell = 0.82f + 0.18f * MathF.Sin(MathF.PI * Math.Min(1, time / seconds)) + 0.05f * MathF.Sin(time * 32) * Math.Clamp(time * 2 - 0.6f, 0, 1);
            sound[i] = (sound[i] * 0.34f + air * 0.4f) * swell * force * Fade(i, sound.Length, 0.055f, 0.13f);
        }
        return sound;
    }

    /// <summary>Two strings and a bow.</summary>
    static float[] Fiddle(float pitch, float seconds, float force, Random random)
    {
        // Its little drum answers best to these pitches.
        var partials = new float[Math.Clamp((int)(8500 / pitch), 3, 22)];
        for (var i = 0; i < partials.Length; i++)
        {
            var heard = pitch * (i + 1);
            partials[i] = (0.35f + 1.1f * Hill(heard, 650, 0.55f) + 0.8f * Hill(heard, 1500, 0.4f) + 0.35f * Hill(heard, 2900, 0.3f)) / (i + 1) * MathF.Pow(0.75f + 0.25f * force, i);
        }
        var loud = 0.3f / MathF.Sqrt(partials.Sum(static partial => partial * partial));
        var sound = Tone(pitch, seconds + 0.12f, partials);
        var bow = Filter.Band(2600, 0.9);
        for (var i = 0; i < sound.Length; i++)
        {
            var time = (float)i / Recording.Rate;
            var swell = 0.7f + 0.3f * MathF.Sin(MathF.PI * Math.Min(1, time / seconds * 0.85f + 0.1f));
            sound[i] = (sound[i] * loud + bow.Next(random.NextSingle() * 2 - 1) * 0.02f) * swell * force * Fade(i, sound.Length, 0.09f, 0.14f);
        }
        return sound;

        static float Hill(float pitch, float top, float width) => MathF.Exp(-MathF.Pow(MathF.Log(pitch / top) / width, 2));
    }

    /// <summary>A mouth organ holds still chords, two reeds for each note.</summary>
    static float[] Pipes(float pitch, float seconds, float force)
    {
        float[] partials = [1, 0.45f, 0.4f, 0.16f, 0.1f, 0.05f];
        var (one, other) = (Tone(pitch * 0.9988f, seconds + 0.5f, partials), Tone(pitch * 1.0012f, seconds + 0.5f, partials));
        for (var i = 0; i < one.Length; i++)
            one[i] = (one[i] + other[i]) * 0.16f * force * (1 + 0.08f * MathF.Sin((float)i / Recording.Rate * 4.1f)) * Fade(i, one.Length, 0.35f, 0.6f);
        return one;
    }

    static float[] Partials(float pitch, float seconds, float force, (float Ratio, float Volume, float Decay)[] partials)
    {
        var sound = new float[(int)(seconds * Recording.Rate)];
        foreach (var (ratio, volume, decay) in partials)
        {
            if (pitch * ratio > Recording.Rate * 0.45f)
                continue;
            var bright = volume * MathF.Pow(force, 1 + ratio * 0.2f);
            for (var i = 0; i < sound.Length; i++)
            {
                var time = (float)i / Recording.Rate;
                sound[i] += 0.35f * bright * MathF.Exp(-decay * time) * MathF.Sin(MathF.Tau * pitch * ratio * time);
            }
        }
        for (var i = 0; i < sound.Length; i++)
            sound[i] *= Fade(i, sound.Length, 0.0015f, seconds * 0.3f);
        return sound;
    }

    /// <summary>A skin whose tone drops right after the stroke.</summary>
    static float[] Drum(float pitch, float force, Random random)
    {
        var decay = 4.2f + pitch * 0.035f;
        var sound = new float[(int)(5 / decay * Recording.Rate)];
        var stick = Filter.LowPass(900 + 2600 * force);
        pitch *= 0.985f + 0.03f * random.NextSingle();
        double phase = 0;
        for (var i = 0; i < sound.Length; i++)
        {
            var time = (float)i / Recording.Rate;
            phase += pitch * (1 + (0.4f + force) * MathF.Exp(-time * 42)) / Recording.Rate;
            var turn = (float)(phase % 100) * MathF.Tau;
            var stroke = stick.Next(random.NextSingle() * 2 - 1) * MathF.Exp(-time * 75) * 0.7f;
            var skin = MathF.Sin(turn) * MathF.Exp(-time * decay) + 0.35f * MathF.Sin(turn * 1.59f) * MathF.Exp(-time * decay * 1.9f);
            sound[i] = (skin + stroke) * 0.8f * force * Fade(i, sound.Length, 0.001f, 0.1f);
        }
        return sound;
    }

    /// <summary>A stroke over paper or grass: noise around a pitch.</summary>
    static float[] Brush(float pitch, float seconds, float force, Random random)
    {
        var sound = new float[(int)(seconds * Recording.Rate)];
        var band = Filter.Band(pitch, 0.75);
        for (var i = 0; i < sound.Length; i++)
            sound[i] = band.Next(random.NextSingle() * 2 - 1) * force * Fade(i, sound.Length, seconds * 0.2f, seconds * 0.75f);
        return sound;
    }

    /// <summary>A breath of wind, which whistles higher the stronger it gets.</summary>
    static float[] Wind(float pitch, float seconds, Random random)
    {
        const float longer = 1.5f;
        var sound = new float[(int)(seconds * longer * Recording.Rate)];
        double low = 0, band = 0;
        for (var i = 0; i < sound.Length; i++)
        {
            var strength = MathF.Pow(MathF.Sin(MathF.PI * i / sound.Length), 2);
            var tune = 2 * MathF.Sin(MathF.PI * pitch * (0.7f + 0.8f * strength) / Recording.Rate);
            low += tune * band;
            band += tune * (random.NextSingle() * 2 - 1 - low - 0.45f * band);
            sound[i] = (float)(band + 0.4f * low) * strength * 0.4f;
        }
        return sound;
    }

    /// <summary>Drops on leaves: each a short tone that rises, and what falls farther away is only a rustle.</summary>
    static float[] Rain(float pitch, float seconds, Random random)
    {
        // It begins while another one ends.
        const float turn = 0.6f;
        var sound = new float[(int)((seconds + turn) * Recording.Rate)];
        var (far, near, air) = (Filter.Band(pitch * 2, 0.5), Filter.Band(pitch * 0.5, 0.5), Filter.LowPass(4500));
        float gust = 0.5f, goal = 0.5f;
        for (var i = 0; i < sound.Length; i++)
        {
            if (i % (Recording.Rate / 2) == 0)
                goal = 0.3f + 0.5f * random.NextSingle();
            gust += (goal - gust) * 3e-5f;
            var noise = random.NextSingle() * 2 - 1;
            sound[i] = air.Next(far.Next(noise) * 0.16f + near.Next(noise) * 0.12f) * gust;
        }
        for (var drop = 0; drop < seconds * 34; drop++)
        {
            var (at, high) = (random.Next(sound.Length), pitch * MathF.Pow(2, random.NextSingle() * 2.4f - 1));
            var loud = 0.12f * MathF.Pow(random.NextSingle(), 3);
            var length = (int)((0.008f + 0.03f * random.NextSingle()) * Recording.Rate);
            for (var i = 0; i < length; i++)
            {
                var part = (float)i / length;
                sound[(at + i) % sound.Length] += loud * MathF.Sin(MathF.Tau * high * (1 + 0.3f * part) * i / Recording.Rate) * (1 - part) * (1 - part) * Math.Min(1, part * 12);
            }
        }
        for (var i = 0; i < sound.Length; i++)
            sound[i] *= MathF.Sqrt(Fade(i, sound.Length, turn, turn));
        return sound;
    }

    /// <summary>A steady tone of some partials.</summary>
    static float[] Tone(float pitch, float seconds, float[] partials)
    {
        const int size = 2048;
        var wave = new float[size + 1];
        for (var partial = 1; partial <= partials.Length && pitch * partial < Recording.Rate * 0.45f; partial++)
            for (var i = 0; i <= size; i++)
                wave[i] += partials[partial - 1] * MathF.Sin(MathF.Tau * partial * i / size);
        var sound = new float[(int)(seconds * Recording.Rate)];
        double phase = 0;
        for (var i = 0; i < sound.Length; i++)
        {
            var at = (int)phase;
            sound[i] = wave[at] + (wave[at + 1] - wave[at]) * (float)(phase - at);
            phase = (phase + (double)pitch * size / Recording.Rate) % size;
        }
        return sound;
    }

    /// <summary>Draws a note up to its pitch, and lets a long one sway around it.</summary>
    /// <param name="sway">In semitones.</param>
    static float[] Bend(float[] sound, float slide, float sway)
    {
        if (slide == 0 && sway == 0)
            return sound;
        var bent = new float[sound.Length];
        double place = 0;
        for (var i = 0; i < bent.Length && place < sound.Length - 1; i++)
        {
            var time = (float)i / Recording.Rate;
            var at = (int)place;
            bent[i] = sound[at] + (sound[at + 1] - sound[at]) * (float)(place - at);
            var semitones = sway * Math.Clamp(time * 2.2f - 0.5f, 0, 1) * MathF.Sin(time * 33) - slide * MathF.Exp(-time * 26) * Math.Clamp(1.6f - time * 8, 0, 1);
            place += MathF.Pow(2, semitones / 12);
        }
        return bent;
    }

    /// <summary>Loudness at the start and the end of a note, so that it never clicks.</summary>
    static float Fade(int at, int length, float attack, float release) =>
        Math.Min(1, at / (attack * Recording.Rate)) * Math.Min(1, (length - at) / (release * Recording.Rate));
}
