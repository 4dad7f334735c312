using SkiaSharp;

namespace ContentBuilder.Land;

/// <summary>
/// Five ranges of mountains, each darkest at its line and melting into the paper below. Red is how much paint there is,
/// green how near the range.
/// </summary>
static class Ridges
{
    const int Ranges = 5, Step = 4;

    public static void Draw(SKCanvas canvas, SKSize size)
    {
        using var paint = new SKPaint { IsAntialias = true };
        canvas.ClipRect(SKRect.Create(size));
        for (var range = 0; range < Ranges; range++)
        {
            var near = range / (Ranges - 1f);
            var (foot, height) = (size.Height * (0.62f + 0.29f * near), size.Height * (0.36f - 0.10f * near));
            using var outline = new SKPathBuilder();
            outline.MoveTo(0, size.Height);
            var top = size.Height;
            for (var x = 0; x <= (int)size.Width; x += Step)
            {
                var y = foot - height * Profile(x / size.Width, range);
                top = MathF.Min(top, y);
                outline.LineTo(x, y);
            }
            outline.LineTo(size.Width, size.Height);
            using var path = outline.Detach();
            // What lies behind disappears in the mist before this range.
            paint.Shader = Fade(top, foot, near, 0.62f + 0.38f * near);
            canvas.DrawPath(path, paint);
            paint.IsStroke = true;
            paint.StrokeWidth = 2 + 2 * near;
            canvas.DrawPath(path, paint);
            paint.IsStroke = false;
            paint.Shader.Dispose();
            paint.Shader = null;
        }
    }

    /// <summary>Peaks of several sizes that fit into the picture's width, from 0 to 1.</summary>
    static float Profile(float x, int range)
    {
        ReadOnlySpan<int> peaks = [3, 7, 13, 31, 67];
        float height = 0, share = 0.5f;
        for (var i = 0; i < peaks.Length; i++)
        {
            var slope = 1 - MathF.Abs(MathF.Sin(MathF.PI * ((peaks[i] + range % 2 * 2) * x + 0.37f * range + 0.61f * i)));
            // Large ones have round tops.
            height += share * (i < 3 ? slope * slope * (3 - 2 * slope) : slope);
            share *= 0.46f;
        }
        return height;
    }

    static SKShader Fade(float top, float foot, float near, float strength)
    {
        var green = (byte)(near * 255);
        return SKShader.CreateLinearGradient(new SKPoint(0, top), new SKPoint(0, foot + 24),
            [Tone(strength), Tone(strength * 0.66f), Tone(strength * 0.22f), Tone(0)], [0, 0.35f, 0.75f, 1], SKShaderTileMode.Clamp);

        SKColor Tone(float share) => new((byte)(share * 255), green, 0);
    }
}
