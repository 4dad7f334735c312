using SkiaSharp;

namespace ContentBuilder.Land;

/// <summary>Groups of long strokes that taper at both ends, white on black: 6 by 4 metres of moving water.</summary>
static class WaterStrokes
{
    const int Groups = 26;

    public static void Draw(SKCanvas canvas, SKSize size)
    {
        var dice = new Random(5);
        using var paint = new SKPaint { Color = SKColors.White, IsAntialias = true };
        for (var group = 0; group < Groups; group++)
        {
            // One in each cell of a grid, or there would be heaps and holes.
            const int columns = 6;
            var x = (group % columns + dice.NextSingle()) / columns * size.Width;
            var y = (group / columns + dice.NextSingle()) / (Groups / columns + 1) * size.Height;
            var length = 50 + 110 * dice.NextSingle();
            var lean = 0.35f * (dice.NextSingle() - 0.5f);
            for (var i = dice.Next(1, 4); i > 0; i--)
            {
                using var stroke = Stroke(x, y, length, lean, 1.5f + 4 * dice.NextSingle() * dice.NextSingle(), 16 * (dice.NextSingle() - 0.5f));
                canvas.DrawPath(stroke, paint);
                x += 14 + 16 * dice.NextSingle();
                y += 40 * (dice.NextSingle() - 0.5f);
                length *= 0.5f + 0.4f * dice.NextSingle();
            }
        }
    }

    /// <summary>One that tapers at both ends.</summary>
    public static SKPath Stroke(float x, float y, float length, float lean, float width, float bow)
    {
        using var path = new SKPathBuilder();
        var foot = new SKPoint(x + lean * length, y + length);
        path.MoveTo(x, y);
        path.CubicTo(x + bow + width, y + length * 0.3f, foot.X - bow + width, y + length * 0.65f, foot.X, foot.Y);
        path.CubicTo(foot.X - bow - width, y + length * 0.65f, x + bow - width, y + length * 0.3f, x, y);
        return path.Detach();
    }
}
