namespace ContentBuilder.Sounds;

/// <summary>One note of each instrument, worked out from how it sounds in the world.</summary>
static class Instruments
{
    /// <summary>Over the whole skin the drum's pitches are no harmonics: each with its loudness, and how much faster it dies away than the first.</summary>
    static readonly (float Ratio, float Volume, float Faster)[] Skin =
        [(1, 0.8f, 1), (1.59f, 0.6f, 1.4f), (2.14f, 0.5f, 1.9f), (2.65f, 0.35f, 2.5f), (3.16f, 0.3f, 3), (3.5f, 0.22f, 3.5f), (4.06f, 0.18f, 4.2f), (4.9f, 0.14f, 5)];

    /// <param name="force">0 to 1: what is played harder is brighter, too.</param>
    /// <param name="slide">Semitones below the note from which it is drawn up.</param>
    public static float[] Play(string instrument, float pitch, float seconds, Random random, float force = 0.75f, float slide = 0) => instrument switch
    {
        "zither" => Bend(String(pitch, 5.5f, 0.5f, 0.13f, force, random), slide, seconds > 0.7f ? 0.1f : 0),
        "lute" => Bend(String(pitch, 1.5f, 0.5f, 0.09f, force, random), slide, 0),
        "bass" => String(pitch, 4.5f, 0.16f, 0.24f, force, random),
        "pipes" => Pipes(pitch, seconds, force),
        "bell" => Partials(pitch, 3.2f, force, [(1, 1, 1.6f), (1.003f, 0.6f, 1.5f), (2.76f, 0.45f, 2.8f), (5.4f, 0.2f, 5), (8.9f, 0.06f, 9)]),
        "gong" => Gong(pitch, force, random),
        "wood" => Partials(pitch, 0.2f, force, [(1, 1, 34), (2.57f, 0.4f, 52), (4.2f, 0.15f, 80)]),
        // Deeper than that only those would hear it who own a large loudspeaker.
        "drum" => Drum(pitch * MathF.Pow(2, Math.Max(0, MathF.Ceiling(MathF.Log2(75 / pitch)))), force, random),
        "brush" => Brush(pitch, seconds, force, random),
        "wind" => Outdoors.Wind(seconds, random),
        "rain" => Outdoors.Rain(pitch, seconds, random),
        "stream" => Outdoors.Stream(pitch, seconds, random),
        "drips" => Outdoors.Drips(pitch, seconds, random),
        "sea" => Outdoors.Sea(seconds, random),
        "leaves" => Outdoors.Leaves(seconds, random),
        "cricket" => Outdoors.Cricket(pitch, seconds, random),
        "fire" => Outdoors.Fire(seconds, random),
        _ when Singing.Can(instrument) => Singing.Phrase(instrument, [new Tone(0, pitch, force)], seconds, slide, random),
        _ => throw new FormatException($"There is no instrument \"{instrument}\""),
    };

    /// <summary>A plucked string: a wave runs to and fro, and the wood takes a little of it each time.</summary>
    /// <param name="ring">Seconds until the A of the tuning fork has died away; lower strings ring longer.</param>
    /// <param name="place">Where it is plucked, as a share of its length.</param>
    static float[] String(float pitch, float ring, float brightness, float place, float force, Random random)
    {
        // It acts once for each wave: high strings have many, and would soon be bare whistles.
        var softening = Math.Clamp(20 / pitch, 0.012f, 0.35f);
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
            sound[i] = (value + 0.5f * belly.Next(value) + 0.3f * lid.Next(value)) * loud;
        }
        return Faded(sound, 0.0012f, 0.4f);
    }

    /// <summary>A mouth organ holds still chords, two reeds for each note.</summary>
    static float[] Pipes(float pitch, float seconds, float force)
    {
        float[] partials = [1, 0.45f, 0.4f, 0.16f, 0.1f, 0.05f];
        var (one, other) = (Steady(pitch * 0.9988f, seconds + 0.5f, partials), Steady(pitch * 1.0012f, seconds + 0.5f, partials));
        for (var i = 0; i < one.Length; i++)
            one[i] = (one[i] + other[i]) * 0.16f * force * (1 + 0.08f * MathF.Sin((float)i / Recording.Rate * 4.1f));
        return Faded(one, 0.35f, 0.6f);
    }

    static float[] Partials(float pitch, float seconds, float force, (float Ratio, float Volume, float Decay)[] partials)
    {
        var sound = new float[(int)(seconds * Recording.Rate)];
        foreach (var (ratio, volume, decay) in partials)
            if (pitch * ratio < Recording.Rate * 0.45f)
                Ring(sound, pitch * ratio, 0.35f * volume * MathF.Pow(force, 1 + ratio * 0.2f), decay);
        return Faded(sound, 0.0015f, seconds * 0.3f);
    }

    /// <summary>A skin whose tone drops a little right after the stroke.</summary>
    static float[] Drum(float pitch, float force, Random random)
    {
        var decay = 4.2f + pitch * 0.035f;
        var sound = new float[(int)(5 / decay * Recording.Rate)];
        var stick = Filter.LowPass(900 + 2600 * force);
        pitch *= 0.985f + 0.03f * random.NextSingle();
        foreach (var (ratio, volume, faster) in Skin)
            Ring(sound, pitch * ratio, volume, decay * faster, drop: 0.16f * force, settles: 30);
        var stroke = 0.7f;
        for (var i = 0; i < sound.Length; i++, stroke *= 0.9983f)
            sound[i] = (sound[i] + stick.Next(random.NextSingle() * 2 - 1) * stroke) * 0.8f * force;
        return Faded(sound, 0.001f, 0.1f);
    }

    /// <summary>Hammered bronze: struck it hums, then it opens, and its pitch sinks a little.</summary>
    static float[] Gong(float pitch, float force, Random random)
    {
        var sound = new float[5 * Recording.Rate];
        for (var mode = 1; mode <= 48; mode++)
        {
            var ratio = mode == 1 ? 1 : MathF.Pow(mode, 1.12f) * (0.94f + 0.12f * random.NextSingle());
            if (pitch * ratio > 12000)
                break;
            var octaves = MathF.Log2(ratio);
            Ring(sound, pitch * ratio, 0.16f * MathF.Pow(ratio, -0.75f) * MathF.Pow(force, 1 + 0.3f * octaves), 0.8f + 0.16f * ratio,
                drop: 0.035f, settles: 5, opens: 0.002f + 0.05f * octaves, begins: random.NextSingle());
        }
        return Faded(sound, 0.0015f, 1.5f);
    }

    /// <summary>A stroke over paper or grass: noise around a pitch.</summary>
    static float[] Brush(float pitch, float seconds, float force, Random random)
    {
        var sound = new float[(int)(seconds * Recording.Rate)];
        var band = Filter.Band(pitch, 0.75);
        for (var i = 0; i < sound.Length; i++)
            sound[i] = band.Next(random.NextSingle() * 2 - 1) * force;
        return Faded(sound, seconds * 0.2f, seconds * 0.75f);
    }

    /// <summary>Adds a pure tone that dies away.</summary>
    /// <param name="drop">It begins higher by this share of its pitch, and settles down.</param>
    /// <param name="opens">Seconds in which it comes.</param>
    /// <param name="begins">Where its first wave begins, from 0 to 1.</param>
    static void Ring(float[] sound, float pitch, float volume, float decay, float drop = 0, float settles = 1, float opens = 0, float begins = 0)
    {
        // Worked out once for so many samples; between them the tone turns evenly.
        const int step = 32;
        var (phase, loud) = (PhaseAt(0), LoudAt(0));
        for (var start = 0; start < sound.Length; start += step)
        {
            var time = (start + step) / (float)Recording.Rate;
            var (nextPhase, nextLoud) = (PhaseAt(time), LoudAt(time));
            var (sin, cos) = Math.SinCos(Math.Tau * (phase % 1));
            var (turnSin, turnCos) = Math.SinCos(Math.Tau * (nextPhase - phase) / step);
            var grows = (nextLoud - loud) / step;
            for (var i = start; i < Math.Min(start + step, sound.Length); i++, loud += grows)
            {
                sound[i] += loud * (float)sin;
                (sin, cos) = (sin * turnCos + cos * turnSin, cos * turnCos - sin * turnSin);
            }
            (phase, loud) = (nextPhase, nextLoud);
        }

        double PhaseAt(double time) => begins + pitch * (time + drop / settles * (1 - Math.Exp(-settles * time)));

        float LoudAt(float time) => volume * MathF.Exp(-decay * time) * (opens > 0 ? 1 - MathF.Exp(-time / opens) : 1);
    }

    /// <summary>A steady tone of some partials.</summary>
    static float[] Steady(float pitch, float seconds, float[] partials)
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
        double place = 0, pace = 1;
        for (var i = 0; i < bent.Length && place < sound.Length - 1; i++, place += pace)
        {
            var at = (int)place;
            bent[i] = sound[at] + (sound[at + 1] - sound[at]) * (float)(place - at);
            if (i % 16 > 0)
                continue;
            var time = (float)i / Recording.Rate;
            var semitones = sway * Math.Clamp(time * 2.2f - 0.5f, 0, 1) * MathF.Sin(time * 33) - slide * MathF.Exp(-time * 26) * Math.Clamp(1.6f - time * 8, 0, 1);
            pace = MathF.Pow(2, semitones / 12);
        }
        return bent;
    }

    /// <summary>Lets a note come and go within so many seconds, so that it never clicks.</summary>
    public static float[] Faded(float[] sound, float attack, float release)
    {
        var (first, last) = (attack * Recording.Rate, release * Recording.Rate);
        for (var i = 0; i < Math.Min(first, sound.Length); i++)
            sound[i] *= i / first;
        for (var i = 1; i <= Math.Min(last, sound.Length); i++)
            sound[^i] *= i / last;
        return sound;
    }
}
