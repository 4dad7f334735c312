/*
 * Squeezes the whole recording into 1600 columns, each standing for an equal share of its time.
 * The upper part takes its colours from SoundReport.Spectra, the lower one its green bars from
 * Loudness.Curve, over lines drawn every 10 decibels.
 */
using ContentBuilder.Sounds;
using Raylib_cs;

namespace Benchmarks;

/// <summary>Paints a recording: above which pitches are heard, below how loud it is.</summary>
static class SoundPicture
{
    const int Width = 1600, High = 520, Low = 160;

    public static void Save(string path, Recording sound)
    {
        var image = Raylib.GenImageColor(Width, High + Low, Color.Black);
        var spectra = SoundReport.Spectra(sound);
        for (var x = 0; x < Width; x++)
        {
            // Takes at least one spectrum, even if there are fewer than columns: with 100 of them,
            // column 0 gets 0..1 and column 1599 gets 99..100.
            var (from, to) = (x * spectra.Count / Width, Math.Max(x * spectra.Count / Width + 1, (x + 1) * spectra.Count / Width));
            for (var y = 0; y < High; y++)
            {
                // From 40 Hz to 16 kHz, each octave equally high.
                var pitch = 40 * Math.Pow(400, 1 - y / (double)High);
                // The row above gives 16 kHz at y = 0 and 800 Hz halfway down. The spectrum holds
                // half a window, hence the 2.
                var bin = Math.Min(spectra[0].Length - 1, (int)(pitch * spectra[0].Length * 2 / Recording.Rate));
                // The strongest moment of the column counts. The 1e-6 keeps the logarithm finite
                // in silence; a magnitude of 500 is 0 dB, and -80 dB or less turns black.
                var level = 20 * Math.Log10(1e-6 + spectra.Take(from..to).Max(spectrum => spectrum[bin]) / 500);
                var heat = (float)Math.Clamp((level + 80) / 80, 0, 1);
                Raylib.ImageDrawPixel(ref image, x, y, Raylib.ColorFromHSV(260 - 220 * heat, 0.85f, heat));
            }
        }
        var curve = Loudness.Curve(sound);
        for (var decibels = -60; decibels <= 0; decibels += 10)
            Raylib.ImageDrawLine(ref image, 0, At(decibels), Width, At(decibels), decibels == -20 ? Color.Gray : Color.DarkGray);
        for (var x = 0; x < Width; x++)
        {
            var level = curve[x * curve.Length / Width];
            if (level > -60)
                Raylib.ImageDrawLine(ref image, x, High + Low - 1, x, At(level), Color.Green);
        }
        Raylib.ExportImage(image, path);
        Raylib.UnloadImage(image);

        // 0 dB lies on row 520, -20 on 573 and -60 on 679, the last row.
        static int At(double decibels) => High + (int)(-decibels / 60 * (Low - 1));
    }
}
