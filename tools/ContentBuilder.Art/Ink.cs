using System.Globalization;
using System.Xml.Linq;
using SkiaSharp;

namespace ContentBuilder.Art;

/// <summary>
/// Turns flat shapes into brush drawings, so that a source holds nothing but its shapes and colours.
/// In a drawing with data-ink="3", each element of class "ink" gets a contour 3 wide and a shade below right.
/// The first shape of an inked group is its body; the others are painted onto the body, below the contour.
/// </summary>
class Ink(float width)
{
    const string Colour = "#2b2530";
    const string Shade = "#3a3f6e";
    const float ShadeOpacity = .26f;

    /// <summary>A flat nib, held like a writer's: strokes to the upper right are thin, those to the lower right are thick.</summary>
    static readonly SKMatrix Nib = SKMatrix.CreateRotationDegrees(-50).PreConcat(SKMatrix.CreateScale(1, .36f));

    int _clips;

    /// <returns>Whether the drawing is one for the brush.</returns>
    public static bool Apply(XDocument drawing)
    {
        if (drawing.Root!.Attribute("data-ink") is not { } width)
            return false;
        var ink = new Ink((float)width);
        foreach (var element in drawing.Descendants().Where(element => (string?)element.Attribute("class") == "ink").ToList())
            element.ReplaceWith(ink.Draw(element));
        return true;
    }

    XElement Draw(XElement element)
    {
        var isGroup = element.Name == Drawing.Svg + "g";
        var body = isGroup ? element.Elements().First() : element;
        using var path = Outline(body);
        var result = new XElement(Drawing.Svg + "g", element.Attribute("transform"), element.Attribute("opacity"));
        if ((string?)body.Attribute("fill") == "none")
        {
            var line = (float)body.Attribute("stroke-width")!;
            result.Add(Stroke(path, line + width * 1.5f, width * .2f), Plain(body));
            return result;
        }

        result.Add(Stroke(path, width * 1.5f, width * .4f), Plain(body), Crescent(path));
        if (isGroup)
        {
            var clip = "ink" + _clips++;
            result.Add(
                new XElement(Drawing.Svg + "clipPath", new XAttribute("id", clip), Shape(path, Colour)),
                new XElement(Drawing.Svg + "g", new XAttribute("clip-path", $"url(#{clip})"), element.Elements().Skip(1)));
        }
        result.Add(Contour(path));
        return result;
    }

    static XElement Plain(XElement body) =>
        new(body.Name, body.Attributes().Where(attribute => attribute.Name.LocalName is not ("class" or "transform" or "opacity")));

    /// <summary>The ink below a shape, a little to the lower right, gives the line its weight there.</summary>
    static XElement Stroke(SKPath path, float thickness, float shift) =>
        new(Drawing.Svg + "path", new XAttribute("d", path.ToSvgPathData()), new XAttribute("fill", "none"), new XAttribute("stroke", Colour),
            new XAttribute("stroke-width", thickness), new XAttribute("stroke-linejoin", "round"), new XAttribute("stroke-linecap", "round"),
            new XAttribute("transform", FormattableString.Invariant($"translate({shift} {shift * 1.6f})")));

    XElement Crescent(SKPath path)
    {
        using var light = new SKPath(path);
        light.Transform(SKMatrix.CreateTranslation(-2.2f * width, -2.2f * width));
        using var shade = path.Op(light, SKPathOp.Difference) ?? new SKPath();
        return Shape(shade, Shade, ShadeOpacity);
    }

    XElement Contour(SKPath path)
    {
        using var pen = new SKPaint { IsStroke = true, StrokeWidth = width * 1.12f, StrokeJoin = SKStrokeJoin.Round, StrokeCap = SKStrokeCap.Round };
        using var flat = new SKPath(path);
        flat.Transform(Nib.Invert());
        using var contour = pen.GetFillPath(flat, 8f);
        contour.Transform(Nib);
        return Shape(contour, Colour);
    }

    static XElement Shape(SKPath path, string colour, float opacity = 1) =>
        new(Drawing.Svg + "path", new XAttribute("d", path.ToSvgPathData()), new XAttribute("fill", colour), new XAttribute("fill-opacity", opacity));

    static SKPath Outline(XElement shape)
    {
        if (shape.Name == Drawing.Svg + "path")
            return SKPath.ParseSvgPathData((string)shape.Attribute("d")!) ?? throw SourceFile.Slip(shape, $"no path: {shape}");

        using var path = new SKPathBuilder();
        if (shape.Name == Drawing.Svg + "rect")
        {
            var corner = Number("rx");
            path.AddRoundRect(SKRect.Create(Number("x"), Number("y"), Number("width"), Number("height")), corner, corner);
        }
        else if (shape.Name == Drawing.Svg + "circle")
            path.AddCircle(Number("cx"), Number("cy"), Number("r"));
        else if (shape.Name == Drawing.Svg + "ellipse")
            path.AddOval(new SKRect(
                Number("cx") - Number("rx"), Number("cy") - Number("ry"), Number("cx") + Number("rx"), Number("cy") + Number("ry")));
        else
            throw SourceFile.Slip(shape, $"the brush knows paths, rectangles, circles and ellipses, not {shape}");
        return path.Detach();

        float Number(string name) => float.Parse((string?)shape.Attribute(name) ?? "0", CultureInfo.InvariantCulture);
    }
}
