using SkiaSharp;

namespace ContentBuilder.Land;

/// <summary>Ink that runs down steep rock in long strokes, as painters do it; the rock's own colour comes from its corners.</summary>
static class CliffStrokes
{
    const int Columns = 7, Rows = 4;

    public static void Draw(SKCanvas canvas, SKSize size)
    {
        var dice = new Random(11);
        using var paint = new SKPaint { IsAntialias = true };
        for (var column = 0; column < Columns; column++)
            for (var row = 0; row < Rows; row++)
            {
                var (x, y) = ((column + dice.NextSingle()) / Columns * size.Width, (row + dice.NextSingle()) / Rows * size.Height);
                var (length, lean) = (70 + 130 * dice.NextSingle(), 0.3f * (dice.NextSingle() - 0.5f));
                // A pale wash beside each group, where the brush was pressed down.
                Lay(x + 8, y, length, lean, 9 + 9 * dice.NextSingle(), 34);
                for (var i = dice.Next(1, 4); i > 0; i--)
                {
                    Lay(x, y, length, lean, 1.4f + 2.6f * dice.NextSingle(), (byte)(70 + dice.Next(70)));
                    x += 9 + 12 * dice.NextSingle();
                    y += 50 * (dice.NextSingle() - 0.3f);
                    length *= 0.5f + 0.4f * dice.NextSingle();
                }
            }

        void Lay(float x, float y, float length, float lean, float width, byte strength)
        {
            using var stroke = WaterStrokes.Stroke(x, y, length, lean, width, 14 * (dice.NextSingle() - 0.5f));
            paint.Color = new SKColor(0x3a, 0x46, 0x52, strength);
            canvas.DrawPath(stroke, paint);
        }
    }
}
