/*
 * Measures sounds and prints the figures as a table, one row for each .ogg or .wav file in order
 * of path. Read decodes a file into two channels of floats. Spectra cuts these into overlapping
 * windows, each turned into pitches by Transform; Brightness and Again work on the result, the
 * other measures on the samples or through Loudness. Listening also uses Read, and SoundPicture
 * uses Spectra.
 */
using System.Numerics;
using System.Text;
using ContentBuilder.Sounds;
using Raylib_cs;

namespace Benchmarks;

/// <summary>What can be said about sounds without ears: one line for each file of a folder.</summary>
static class SoundReport
{
    /// <summary>
    /// Samples in one spectrum. Transform needs a power of two; bin i stands for i * Rate / 2048
    /// Hz.
    /// </summary>
    const int Window = 2048;

    public static void Print(string folder)
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Error);
        Console.WriteLine("                             seconds   LUFS  moment   peak  range  bright   wide  start   end  click     DC   seam  again");
        foreach (var file in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Where(static file => Path.GetExtension(file) is ".ogg" or ".wav").Order())
            Print(Path.GetFileNameWithoutExtension(file), Read(file));
    }

    /// <summary>At the usual rate, in stereo.</summary>
    public static unsafe Recording Read(string file)
    {
        var bytes = File.ReadAllBytes(file);
        // Raylib chooses the decoder by the extension, dot included, and expects a C string, hence
        // the added zero.
        fixed (byte* data = bytes, extension = Encoding.ASCII.GetBytes(Path.GetExtension(file) + '\0'))
        {
            var wave = Raylib.LoadWaveFromMemory((sbyte*)extension, data, bytes.Length);
            // The span below relies on this: only now are the samples 32-bit floats in pairs.
            // SampleCount is read afterwards, since a change of rate changes it.
            Raylib.WaveFormat(ref wave, Recording.Rate, 32, 2);
            var samples = new ReadOnlySpan<float>(wave.Data, (int)wave.SampleCount * 2);
            var sound = new Recording(new float[wave.SampleCount], new float[wave.SampleCount]);
            for (var i = 0; i < sound.Left.Length; i++)
                (sound.Left[i], sound.Right[i]) = (samples[i * 2], samples[i * 2 + 1]);
            // Frees the native samples, so they must have been copied out by now.
            Raylib.UnloadWave(wave);
            return sound;
        }
    }

    static void Print(string name, Recording sound)
    {
        var (left, length) = (sound.Left, sound.Left.Length);
        // Whatever doesn't fade away is meant to begin anew.
        var loops = Power(left.AsSpan(Math.Max(0, length - 900))) + Power(sound.Right.AsSpan(Math.Max(0, length - 900))) > 1e-8;
        var curve = Loudness.Curve(sound).Where(static level => level > Loudness.Silence).Order().ToArray();
        // From the level that a tenth of the moments stay below to the one that 95 in 100 stay
        // below, so single extremes don't count: with 100 levels, curve[95] - curve[10].
        var range = curve.Length == 0 ? 0 : curve[(int)(curve.Length * 0.95)] - curve[(int)(curve.Length * 0.1)];
        // All jumps between neighbouring samples, sorted. The seam is divided by the one at 99
        // percent, so 1.00 means that the loop's joint is no rougher than the sound's own steep
        // places.
        var steps = Enumerable.Range(1, length - 1).Select(i => Math.Abs(left[i] - left[i - 1])).Order().ToArray();
        var spectra = Spectra(sound);
        // A sound that starts or stops away from zero clicks. The end of a loop is left out,
        // because the beginning follows it.
        var click = Math.Max(Math.Abs(left[0]), loops ? 0 : Math.Abs(left[^1]));
        // The jump from the end to the beginning, beside the jumps that it has all the time; and the change of colour, beside that of other places.
        var seam = loops ? $"{Math.Abs(left[0] - left[^1]) / steps[(int)(steps.Length * 0.99)],6:0.00}" : "     -";
        Console.WriteLine($"{name,-28} {length / (float)Recording.Rate,7:0.00} {Loudness.Whole(sound),6:0.0} {Loudness.Loudest(sound),7:0.0} {Loudness.Peak(sound),6:0.0} {range,6:0.0} {Brightness(spectra),7:0} "
            + $"{Width(sound),6:0.00} {Silent(left, 1),6:0.000} {Silent(left, -1),5:0.00} {click,6:0.000} {left.Average(),6:0.000} {seam} {Again(spectra),6:0.00}");
    }

    /// <summary>
    /// The mean of the squares, not its root.
    /// </summary>
    static double Power(ReadOnlySpan<float> samples)
    {
        double sum = 0;
        foreach (var sample in samples)
            sum += sample * sample;
        return sum / samples.Length;
    }

    /// <summary>Seconds of silence at the beginning or the end.</summary>
    static float Silent(float[] samples, int way)
    {
        // Counts from the front if way is positive, otherwise from the back. A sound that is
        // silent throughout gives its whole length.
        var at = 0;
        while (at < samples.Length && Math.Abs(samples[way > 0 ? at : samples.Length - 1 - at]) < 1e-3f)
            at++;
        return at / (float)Recording.Rate;
    }

    /// <summary>0 when both ears hear the same, 1 when they have nothing in common.</summary>
    static double Width(Recording sound)
    {
        // The tiny starting values prevent a division by zero; silence thus gives 1. Channels that
        // mirror each other with opposite sign give 2.
        double both = 0, one = 1e-12, other = 1e-12;
        for (var i = 0; i < sound.Left.Length; i++)
        {
            both += sound.Left[i] * sound.Right[i];
            one += sound.Left[i] * sound.Left[i];
            other += sound.Right[i] * sound.Right[i];
        }
        return 1 - both / Math.Sqrt(one * other);
    }

    /// <summary>The pitch in the middle of what is heard.</summary>
    static double Brightness(List<float[]> spectra)
    {
        // A mean of the frequencies weighted by their strength. Bin 0, the constant part, is
        // skipped, and silence gives 0.
        double sum = 0, weight = 1e-12;
        foreach (var spectrum in spectra)
            for (var i = 1; i < spectrum.Length; i++)
                (sum, weight) = (sum + spectrum[i] * i * Recording.Rate / Window, weight + spectrum[i]);
        return sum / weight;
    }

    /// <summary>How much the sound is like itself some seconds later, at the distance at which it is most so: 1 is a copy.</summary>
    static double Again(List<float[]> spectra)
    {
        const int bands = 48;
        // Every second spectrum is enough: those windows adjoin without overlapping, so one frame
        // lasts Window / Rate seconds.
        var frames = spectra.Where(static (_, at) => at % 2 == 0).Select(static spectrum =>
        {
            var frame = new float[bands];
            // Spreads nine octaves over the 48 bands: bin 2 falls into band 0, bin 4 into 5, bin
            // 1023 into 47. Bin 1 would give a negative index.
            for (var i = 2; i < spectrum.Length; i++)
                frame[Math.Min(bands - 1, (int)(Math.Log2(i / 2.0) * bands / 9))] += spectrum[i];
            return frame;
        }).ToList();
        // Without taking away the mean, a steady sound would resemble itself at any distance.
        var means = Enumerable.Range(0, bands).Select(band => frames.Average(frame => frame[band])).ToArray();
        foreach (var frame in frames)
            for (var band = 0; band < bands; band++)
                frame[band] -= means[band];
        double most = 0;
        // Starts about four seconds away, so that a held note doesn't pass for a repetition, and
        // stops at half the length, so that at least half the frames are compared. Sounds under
        // about eight seconds give 0.
        for (var away = 2 * Recording.Rate / Window * 2; away < frames.Count / 2; away++)
        {
            double both = 0, one = 1e-12, other = 1e-12;
            for (var at = 0; at + away < frames.Count; at++)
                for (var band = 0; band < bands; band++)
                {
                    var (x, y) = (frames[at][band], frames[at + away][band]);
                    both += x * y;
                    one += x * x;
                    other += y * y;
                }
            most = Math.Max(most, both / Math.Sqrt(one * other));
        }
        return most;
    }

    /// <summary>How strong each pitch is, at moments that overlap by half.</summary>
    public static List<float[]> Spectra(Recording sound)
    {
        var spectra = new List<float[]>();
        var wave = new Complex[Window];
        // The first window is always taken, filled up with zeros if the sound is shorter; later
        // ones only if they fit whole. 5000 samples give windows at 0, 1024 and 2048.
        for (var start = 0; start == 0 || start + Window <= sound.Left.Length; start += Window / 2)
        {
            // Adds both channels and fades the window in and out, since hard edges would smear
            // over all pitches.
            for (var i = 0; i < Window; i++)
                wave[i] = start + i < sound.Left.Length ? (sound.Left[start + i] + sound.Right[start + i]) * (0.5 - 0.5 * Math.Cos(Math.Tau * i / Window)) : 0;
            Transform(wave);
            // For real samples the upper half only mirrors the lower one. The copy matters too, as
            // wave is used again for the next window.
            spectra.Add([.. wave.Take(Window / 2).Select(static value => (float)value.Magnitude)]);
        }
        return spectra;
    }

    /// <summary>
    /// A fast Fourier transform that overwrites its input; the length must be a power of two.
    /// </summary>
    static void Transform(Span<Complex> wave)
    {
        // Puts each value where its index read backwards in bits points: of 8 values, 1 swaps with
        // 4 and 3 with 6. Here j counts in reversed bits, and i < j keeps a pair from being
        // swapped back.
        for (int i = 1, j = 0; i < wave.Length; i++)
        {
            var bit = wave.Length >> 1;
            for (; (j & bit) != 0; bit >>= 1)
                j ^= bit;
            j ^= bit;
            if (i < j)
                (wave[i], wave[j]) = (wave[j], wave[i]);
        }
        // Joins neighbouring transforms of half the size into one, from pairs up to the whole
        // length. This works only on the order made above.
        for (var size = 2; size <= wave.Length; size <<= 1)
        {
            var turn = Complex.FromPolarCoordinates(1, -Math.Tau / size);
            for (var start = 0; start < wave.Length; start += size)
            {
                var factor = Complex.One;
                for (var i = start; i < start + size / 2; i++)
                {
                    var other = wave[i + size / 2] * factor;
                    (wave[i], wave[i + size / 2]) = (wave[i] + other, wave[i] - other);
                    // Turns the factor one step further round the circle, which saves a sine and
                    // cosine for each value.
                    factor *= turn;
                }
            }
        }
    }
}
