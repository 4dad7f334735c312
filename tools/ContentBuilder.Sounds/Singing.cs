namespace ContentBuilder.Sounds;

/// <summary>A note within a phrase.</summary>
/// <param name="Time">Seconds from the phrase's beginning.</param>
record struct Tone(float Time, float Pitch, float Force);

/// <summary>What plays a whole phrase on one bow or one breath: its notes are a single line, as nobody begins each of them anew.</summary>
static class Singing
{
    /// <summary>Samples from one look at pitch and loudness to the next; between them they change evenly.</summary>
    const int Step = 16;

    static readonly float[] Pipe = [1, 0.5f, 0.42f, 0.24f, 0.2f, 0.14f, 0.11f, 0.07f, 0.05f, 0.035f];

    public static bool Can(string instrument) => instrument is "flute" or "fiddle" or "throat";

    /// <param name="slide">Semitones below the first note from which it is drawn up, if by more than usual.</param>
    public static float[] Phrase(string instrument, Tone[] notes, float seconds, float slide, Random random) => instrument switch
    {
        "flute" => Play(false, notes, seconds, Math.Max(slide, 0.3f), random),
        "fiddle" => Play(true, notes, seconds, Math.Max(slide, 0.5f), random),
        _ => Throat(notes, seconds, random),
    };

    /// <param name="bows">Two strings and a bow; otherwise a flute.</param>
    static float[] Play(bool bows, Tone[] notes, float seconds, float slide, Random random)
    {
        // From note to note: seconds until the new pitch is there, what is taken off the loudness, and how fast that comes back.
        var (glide, dip, back) = bows ? (0.07f, 0.25f, 25) : (0.014f, 0.4f, 45);
        const float approach = 0.1f;
        var sway = bows ? 0.24f : 0.13f;
        var (force, touch, below) = (notes[0].Force, 1f, MathF.Pow(2, -slide / 12));
        double wave = 0;
        var rate = Waver();
        var at = 0;
        return Voice(bows ? 24 : Pipe.Length, seconds + 0.12f, bows ? Bowed : Blown, 11000, 0.3f, Filter.Band(bows ? 2600 : 3400, 0.8), random, time =>
        {
            while (at + 1 < notes.Length && time >= notes[at + 1].Time)
                (at, rate) = (at + 1, Waver());
            var (age, goal) = (time - notes[at].Time, notes[at].Pitch);
            var part = Math.Min(1, age / (at == 0 ? approach : glide));
            var pitch = part < 1 ? Between(at == 0 ? goal * below : notes[at - 1].Pitch, goal, part) : goal;
            if (age > 0.25f)
            {
                wave += rate * Step / Recording.Rate;
                pitch *= 1 + sway / 17.3f * Math.Min(1, age * 2.2f - 0.55f) * MathF.Sin((float)(wave % 1) * MathF.Tau);
            }
            force += (notes[at].Force - force) * 0.03f;
            touch += ((at == 0 ? 1 : 1 - dip * MathF.Exp(-age * back)) - touch) * 0.06f;
            var loudness = force * touch * (0.75f + 0.25f * MathF.Sin(MathF.PI * Math.Min(1, time / seconds)));
            return (pitch, loudness, loudness * (bows ? 0.02f : 0.008f + 0.04f * MathF.Exp(-age * 28)));
        }, bows ? 0.09f : 0.05f, 0.14f);

        float Waver() => 4.8f + 1.1f * random.NextSingle();

        float Blown(int partial, float heard) => Pipe[partial - 1] * MathF.Pow(0.45f + 0.7f * force, partial - 1);

        // Its little drum answers best to these pitches.
        float Bowed(int partial, float heard) =>
            (0.35f + 1.1f * Hill(heard, 650, 0.55f) + 0.8f * Hill(heard, 1500, 0.4f) + 0.7f * Hill(heard, 2900, 0.35f) + 0.25f * Hill(heard, 5200, 0.3f))
            / MathF.Pow(partial, 0.85f) * MathF.Pow(0.8f + 0.2f * force, partial - 1);

        static float Hill(float heard, float top, float width) => MathF.Exp(-MathF.Pow(MathF.Log(heard / top) / width, 2));
    }

    /// <summary>An animal's voice: one breath over several pitches, through a mouth that opens and closes.</summary>
    static float[] Throat(Tone[] notes, float seconds, Random random)
    {
        var middle = notes.Average(static note => note.Pitch);
        // Deep voices growl.
        var rough = Math.Clamp((420 - middle) / 400, 0.06f, 0.7f);
        double growl = 0;
        float waver = 0, open = 0;
        var at = 0;
        return Voice(40, seconds + 0.06f, Mouth, 10000, 0, Filter.Band(middle * 4, 0.8), random, time =>
        {
            while (at + 1 < notes.Length && time >= notes[at + 1].Time)
                at++;
            var (from, to) = (notes[at], notes[Math.Min(at + 1, notes.Length - 1)]);
            var part = to.Time > from.Time ? (time - from.Time) / (to.Time - from.Time) : 0;
            waver += ((random.NextSingle() - 0.5f) * 0.22f - waver) * 0.062f;
            growl += (24 + 20 * waver) * Step / Recording.Rate;
            open = MathF.Sin(MathF.PI * Math.Min(1, time / seconds));
            var loud = 0.4f * notes[0].Force * (0.5f + 0.5f * open);
            var held = 1 - rough * (0.5f + 0.5f * MathF.Sin((float)(growl % 1) * MathF.Tau));
            return (Between(from.Pitch, to.Pitch, part) * (1 + waver), loud * held, loud * 0.12f);
        }, 0.018f, 0.09f);

        float Mouth(int partial, float heard) =>
            (Hill(heard, middle * (1.1f + 1.3f * open), middle * 0.8f) + 0.6f * Hill(heard, middle * (3.4f + 1.6f * open), middle * 1.2f) + 0.05f) / MathF.Sqrt(partial);

        static float Hill(float heard, float top, float width) => 1 / (1 + (heard - top) * (heard - top) / (width * width));
    }

    /// <summary>A tone whose pitch, loudness and colour change while it sounds.</summary>
    /// <param name="most">Harmonics.</param>
    /// <param name="colour">How strong a harmonic is, by its number and its pitch.</param>
    /// <param name="highest">Above this pitch nothing is heard.</param>
    /// <param name="whole">How loud the harmonics are together; 0 leaves them as they are.</param>
    /// <param name="breath">What is let through of the air.</param>
    /// <param name="next">Pitch and loudness at a time, and how loud the air is.</param>
    static float[] Voice(
        int most, float seconds, Func<int, float, float> colour, float highest, float whole, Filter breath, Random random,
        Func<float, (float Pitch, float Loudness, float Air)> next, float attack, float release)
    {
        // The colour changes more slowly than anything else.
        const int steps = 4 * Step;
        var sound = new float[(int)(seconds * Recording.Rate)];
        var (gains, goals, changes) = (new double[most], new double[most], new double[most]);
        double phase = 0;
        var count = 0;
        var now = next(0);
        for (var start = 0; start < sound.Length; start += Step)
        {
            if (start % steps == 0)
                Aim(now.Pitch, start == 0);
            var then = next((float)(start + Step) / Recording.Rate);
            var (grows, more) = ((then.Loudness - now.Loudness) / Step, (then.Air - now.Air) / Step);
            for (var i = start; i < Math.Min(start + Step, sound.Length); i++)
            {
                phase += now.Pitch / Recording.Rate;
                phase -= phase >= 1 ? 1 : 0;
                sound[i] = (float)Harmonics(gains, changes, count, phase) * now.Loudness + breath.Next(random.NextSingle() * 2 - 1) * now.Air;
                (now.Loudness, now.Air) = (now.Loudness + grows, now.Air + more);
            }
            now = then;
        }
        return Instruments.Faded(sound, attack, release);

        void Aim(float pitch, bool atOnce)
        {
            double sum = 0;
            for (var i = 0; i < most; i++)
            {
                var heard = pitch * (i + 1);
                goals[i] = heard < highest ? colour(i + 1, heard) : 0;
                sum += goals[i] * goals[i];
            }
            var share = whole > 0 ? whole / Math.Sqrt(sum) : 1;
            count = 0;
            for (var i = 0; i < most; i++)
            {
                if (atOnce)
                    gains[i] = goals[i] * share;
                changes[i] = (goals[i] * share - gains[i]) / steps;
                if (goals[i] > 0 || gains[i] > 1e-6)
                    count = i / 2 * 2 + 2;
            }
        }
    }

    /// <summary>The sum of all harmonics, which follow from the first one's sine and cosine; even and odd ones side by side, as that is faster.</summary>
    static double Harmonics(double[] gains, double[] changes, int count, double phase)
    {
        var (sin, cos) = Math.SinCos(Math.Tau * phase);
        // Two at a time: sin((k + 2)x) = 2 cos(2x) sin(kx) - sin((k - 2)x).
        var twice = 2 * (2 * cos * cos - 1);
        double odd = 0, oddBefore = 0, even = 0, evenBefore = 0;
        for (var i = count - 2; i >= 0; i -= 2)
        {
            (odd, oddBefore) = ((gains[i] += changes[i]) + twice * odd - oddBefore, odd);
            (even, evenBefore) = ((gains[i + 1] += changes[i + 1]) + twice * even - evenBefore, even);
        }
        return sin * (odd + oddBefore) + 2 * sin * cos * even;
    }

    static float Between(float from, float to, float part) => from == to ? to : from * MathF.Pow(to / from, part * part * (3 - 2 * part));
}
