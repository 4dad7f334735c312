/*
 * Paints a texture of roof tiles in shades of grey. Draw goes column by column and gives DrawTile
 * one paint and one random generator to share, then covers the borders of the columns with lines.
 * DrawInSnow runs Draw first and veils its result.
 */
using SkiaSharp;

namespace ContentBuilder.Land;

/// <summary>Columns of round tiles in shades of grey; the roof's own colour comes from its corners.</summary>
static class RoofTiles
{
    const int Columns = 4, Rows = 6;

    public static void Draw(SKCanvas canvas, SKSize size)
    {
        // The fixed seed gives the same picture on each run. A roll added or left out changes all
        // tiles after it.
        var dice = new Random(3);
        float width = size.Width / Columns, height = size.Height / Rows;
        using var paint = new SKPaint { IsAntialias = true };
        for (var column = 0; column < Columns; column++)
        {
            // No column ends at the height of its neighbour.
            var shift = dice.NextSingle() * height;
            for (var row = 0; row < Rows; row++)
                DrawTile(canvas, paint, dice, new SKPoint(column * width, row * height + shift), width, height);
        }
        paint.IsStroke = true;
        paint.Color = Grey(0.50f);
        paint.StrokeWidth = width * 0.11f;
        for (var column = 0; column < Columns; column++)
            canvas.DrawLine(column * width, 0, column * width, size.Height, paint);
    }

    /// <summary>Little enough snow that the tiles can still be counted.</summary>
    public static void DrawInSnow(SKCanvas canvas, SKSize size)
    {
        Draw(canvas, size);
        // An alpha of 150 covers about 59 percent: a grey of 100 becomes about 191.
        using var snow = new SKPaint { Color = SKColors.White.WithAlpha(150) };
        canvas.DrawRect(0, 0, size.Width, size.Height, snow);
    }

    static void DrawTile(SKCanvas canvas, SKPaint paint, Random dice, SKPoint at, float width, float height)
    {
        paint.IsStroke = false;
        var tone = 0.88f + 0.12f * dice.NextSingle();
        // The gradient is in canvas coordinates, so it has to start at the tile's own left edge.
        paint.Shader = SKShader.CreateLinearGradient(new SKPoint(at.X, 0), new SKPoint(at.X + width, 0),
            [Grey(tone * 0.72f), Grey(tone * 0.92f), Grey(tone), Grey(tone * 0.90f), Grey(tone * 0.74f)], [0, 0.28f, 0.42f, 0.6f, 1], SKShaderTileMode.Clamp);
        // The extra unit overlaps the neighbours, so that no hairline shows between smoothed
        // edges.
        canvas.DrawRect(at.X, at.Y, width + 1, height + 1, paint);
        // While a shader is set, it decides the colour. It has to go before the lip and the lines
        // can use Color.
        paint.Shader.Dispose();
        paint.Shader = null;

        using var lip = new SKPathBuilder();
        lip.MoveTo(at.X + width * 0.08f, at.Y + height * 0.02f);
        lip.QuadTo(at.X + width * 0.5f, at.Y + height * (0.16f + 0.08f * dice.NextSingle()), at.X + width * 0.92f, at.Y + height * 0.02f);
        lip.QuadTo(at.X + width * 0.5f, at.Y + height * 0.07f, at.X + width * 0.08f, at.Y + height * 0.02f);
        using var path = lip.Detach();
        paint.Color = Grey(0.36f + 0.14f * dice.NextSingle());
        canvas.DrawPath(path, paint);
    }

    static SKColor Grey(float tone) => new((byte)(tone * 255), (byte)(tone * 255), (byte)(tone * 255));
}
