using System.Xml.Linq;
using SkiaSharp;
using Svg.Skia;

namespace ContentBuilder.Art;

/// <summary>Turns a drawing, or an artist's finished picture, into pixels.</summary>
static class Picture
{
    /// <summary>Drawn at twice the size and halved: rough brush edges come out smooth that way.</summary>
    const int Oversampling = 2;

    /// <returns>A premultiplied bitmap; the caller disposes of it.</returns>
    public static SKBitmap Load(string file)
    {
        if (Path.GetExtension(file) != ".svg")
            return SKBitmap.Decode(file) ?? throw new InvalidDataException($"{file} is no picture");
        try
        {
            return Paint(Drawing.Load(file), file);
        }
        catch (Exception error) when (error is not InvalidDataException)
        {
            // Whoever packs hundreds of them needs to know which one it was.
            throw SourceFile.Slip(file, 0, error.Message);
        }
    }

    /// <param name="name">For the message when it is no drawing.</param>
    /// <inheritdoc cref="Load"/>
    public static SKBitmap Paint(XDocument drawing, string name)
    {
        Landscape.Apply(drawing);
        var isPainted = Ink.Apply(drawing);
        using var svg = new SKSvg();
        using var reader = drawing.CreateReader();
        var picture = svg.Load(reader) ?? throw new InvalidDataException($"{name} is no drawing");

        var info = new SKImageInfo(
            (int)MathF.Ceiling(picture.CullRect.Width), (int)MathF.Ceiling(picture.CullRect.Height), SKColorType.Rgba8888, SKAlphaType.Premul);
        using var large = new SKBitmap(info.WithSize(info.Width * Oversampling, info.Height * Oversampling));
        using (var canvas = new SKCanvas(large))
        {
            canvas.Scale(Oversampling);
            canvas.DrawPicture(picture);
            if (isPainted)
            {
                Wash(canvas, info.Width);
                PaintFront(canvas, drawing);
            }
        }
        var result = new SKBitmap(info);
        large.ScalePixels(result, new SKSamplingOptions(SKFilterMode.Linear));
        return result;
    }

    /// <summary>Things of metal and lacquer, a group of class "front", stand clear before the washed picture.</summary>
    static void PaintFront(SKCanvas canvas, XDocument drawing)
    {
        if (drawing.Root!.Elements().All(static element => !IsFront(element)))
            return;
        drawing.Root.Elements().Where(static element => element.Name != Drawing.Svg + "defs" && !IsFront(element)).Remove();
        using var svg = new SKSvg();
        using var reader = drawing.CreateReader();
        canvas.DrawPicture(svg.Load(reader));

        static bool IsFront(XElement element) => (string?)element.Attribute("class") == "front";
    }

    /// <summary>Thins the paint in clouds, as on wet paper; clear parts stay clear.</summary>
    static void Wash(SKCanvas canvas, int width)
    {
        const int LargestCloud = 200;
        var cloud = 1f / Math.Min(width, LargestCloud);
        using var clouds = SKShader.CreatePerlinNoiseFractalNoise(1.56f * cloud, 1.96f * cloud, 4, 7);
        using var paper = SKColorFilter.CreateColorMatrix(
        [
            0, 0, 0, 0, .98f,
            0, 0, 0, 0, .94f,
            0, 0, 0, 0, .84f,
            0, 0, 0, .72f, -.27f,
        ]);
        using var paint = new SKPaint { Shader = clouds, ColorFilter = paper, BlendMode = SKBlendMode.SrcATop };
        canvas.DrawPaint(paint);
    }
}
