namespace ContentBuilder.Sounds;

/// <summary>What nobody plays: weather, water, fire and small animals, for as long as the note lasts.</summary>
static class Outdoors
{
    /// <summary>It begins while another one ends, so that a loop of it has no seam.</summary>
    const float Turn = 0.6f;

    /// <summary>Gusts between treetops: they come and go by 6 dB within 4 to 8 seconds.</summary>
    public static float[] Wind(float seconds, Random random)
    {
        var (low, high, swell) = (Filter.HighPass(120), Filter.LowPass(520), new Swell(6, 4, 8, random));
        return Lasting(seconds, _ => low.Next(high.Next(Noise(random))) * swell.Next() * 0.8f);
    }

    public static float[] Leaves(float seconds, Random random)
    {
        var (low, high, swell) = (Filter.HighPass(1500), Filter.LowPass(6000), new Swell(6, 4, 8, random));
        return Lasting(seconds, _ => low.Next(high.Next(Noise(random))) * swell.Next() * 0.3f);
    }

    /// <summary>Waves on a beach; what they leave in the sand hisses a little later.</summary>
    public static float[] Sea(float seconds, Random random)
    {
        const int later = (int)(0.8f * Recording.Rate);
        var (deep, low, high, swell) = (Filter.LowPass(900), Filter.HighPass(2000), Filter.LowPass(5000), new Swell(10, 3.5f, 5.5f, random));
        var before = new float[later];
        return Lasting(seconds, i =>
        {
            var loud = swell.Next();
            (var late, before[i % later]) = (before[i % later], loud);
            return deep.Next(Noise(random)) * loud + low.Next(high.Next(Noise(random))) * late * late * 0.16f;
        });
    }

    /// <summary>Water between stones: hundreds of bubbles, each a short tone that rises.</summary>
    public static float[] Stream(float pitch, float seconds, Random random)
    {
        var (low, high) = (Filter.HighPass(300), Filter.LowPass(900));
        var sound = Lasting(seconds, _ => low.Next(high.Next(Noise(random))) * 0.05f);
        for (var bubble = 0; bubble < seconds * 260; bubble++)
        {
            var octaves = random.NextSingle();
            // From 350 to 1900 Hz around the tuning fork's A.
            Drop(sound, random.Next(sound.Length), pitch * 0.8f * MathF.Pow(5.4f, octaves), 0.25f, 0.015f + 0.045f * random.NextSingle(),
                0.06f * random.NextSingle() * (1 - 0.75f * octaves), 5);
        }
        return sound;
    }

    /// <summary>Drops on leaves: each a short tone that rises, and what falls farther away is only a rustle.</summary>
    public static float[] Rain(float pitch, float seconds, Random random)
    {
        var (far, near, air) = (Filter.Band(pitch * 2, 0.5), Filter.Band(pitch * 0.5, 0.5), Filter.LowPass(4500));
        float gust = 0.5f, goal = 0.5f;
        var sound = Lasting(seconds, i =>
        {
            if (i % (Recording.Rate / 2) == 0)
                goal = 0.3f + 0.5f * random.NextSingle();
            gust += (goal - gust) * 3e-5f;
            var noise = Noise(random);
            return air.Next(far.Next(noise) * 0.16f + near.Next(noise) * 0.12f) * gust;
        });
        for (var drop = 0; drop < seconds * 34; drop++)
            Drop(sound, random.Next(sound.Length), pitch * MathF.Pow(2, random.NextSingle() * 2.4f - 1), 0.3f, 0.008f + 0.03f * random.NextSingle(),
                0.12f * MathF.Pow(random.NextSingle(), 3), 3);
        return sound;
    }

    /// <summary>Single drops that fall from high up into a pool, each on its own: one to three seconds apart.</summary>
    public static float[] Drips(float pitch, float seconds, Random random)
    {
        var sound = new float[(int)(seconds * Recording.Rate)];
        for (var time = random.NextSingle(); time < seconds - 0.2f; time += 1 + 2 * random.NextSingle())
            Drop(sound, (int)(time * Recording.Rate), pitch * MathF.Pow(2, random.NextSingle() - 0.5f), 0.6f, 0.05f + 0.04f * random.NextSingle(), 0.15f + 0.15f * random.NextSingle(), 5);
        return sound;
    }

    /// <summary>It chirps three or four times, listens, and chirps again.</summary>
    public static float[] Cricket(float pitch, float seconds, Random random)
    {
        var sound = new float[(int)(seconds * Recording.Rate)];
        pitch *= 0.97f + 0.06f * random.NextSingle();
        for (var time = random.NextSingle(); time < seconds - 0.2f; time += 0.55f + 0.4f * random.NextSingle())
            for (var pulse = random.Next(2); pulse < 4; pulse++)
            {
                var (first, length) = ((int)((time + pulse * 0.033f) * Recording.Rate), (int)(0.016f * Recording.Rate));
                for (var i = 0; i < length; i++)
                    sound[first + i] = 0.3f * MathF.Sin(MathF.PI * i / length) * MathF.Sin(MathF.Tau * (pitch * i / Recording.Rate % 1));
            }
        return sound;
    }

    public static float[] Fire(float seconds, Random random)
    {
        var (low, high, swell) = (Filter.HighPass(60), Filter.LowPass(260), new Swell(5, 0.3f, 1.2f, random));
        var sound = Lasting(seconds, _ => low.Next(high.Next(Noise(random))) * swell.Next() * 1.2f);
        var crackles = new float[sound.Length];
        for (var crackle = 0; crackle < seconds * 14; crackle++)
        {
            var (first, length) = (random.Next(sound.Length), (int)((0.002f + 0.01f * random.NextSingle()) * Recording.Rate));
            var loud = 0.5f * MathF.Pow(random.NextSingle(), 2);
            for (var i = 0; i < length && first + i < sound.Length; i++)
                crackles[first + i] += Noise(random) * loud * MathF.Pow(1 - (float)i / length, 2);
        }
        var dull = Filter.LowPass(5000);
        for (var i = 0; i < sound.Length; i++)
            sound[i] += dull.Next(crackles[i]);
        return sound;
    }

    static float Noise(Random random) => random.NextSingle() * 2 - 1;

    static float[] Lasting(float seconds, Func<int, float> next)
    {
        var sound = new float[(int)((seconds + Turn) * Recording.Rate)];
        for (var i = 0; i < sound.Length; i++)
            sound[i] = next(i);
        // As strong as one of them while both are heard.
        for (var i = 0; i < Turn * Recording.Rate; i++)
        {
            var part = MathF.Sqrt(i / (Turn * Recording.Rate));
            (sound[i], sound[^(i + 1)]) = (sound[i] * part, sound[^(i + 1)] * part);
        }
        return sound;
    }

    /// <param name="rise">The share of its pitch by which it has risen at the end.</param>
    /// <param name="fades">It has fallen to e to the power of minus this.</param>
    static void Drop(float[] sound, int first, float pitch, float rise, float seconds, float loud, float fades)
    {
        var length = (int)(seconds * Recording.Rate);
        var fade = MathF.Exp(-fades / length);
        for (var i = 0; i < length && first + i < sound.Length; i++, loud *= fade)
        {
            var part = (float)i / length;
            sound[first + i] += loud * Math.Min(1, part * 12) * Math.Min(1, (1 - part) * 12) * MathF.Sin(MathF.Tau * (pitch * (1 + rise / 2 * part) * i / Recording.Rate % 1));
        }
    }

    /// <summary>Loudness that comes and goes, each time as slowly as it likes.</summary>
    sealed class Swell(float decibels, float shortest, float longest, Random random)
    {
        float _from = -decibels / 2, _to = decibels / 2;
        int _at, _length = (int)(longest * Recording.Rate);

        public float Next()
        {
            if (_at++ == _length)
            {
                _from = _to;
                _to = (_to > 0 ? -decibels : decibels) * (0.35f + 0.15f * random.NextSingle());
                _at = 1;
                _length = (int)((shortest + (longest - shortest) * random.NextSingle()) * Recording.Rate);
            }
            var part = (float)_at / _length;
            return MathF.Exp((_from + (_to - _from) * part * part * (3 - 2 * part)) * 0.1151f);
        }
    }
}
