/*
 * Rewrites an SVG drawing in place, swapping elements marked by their class for groups of plain
 * shapes and gradients. Picture.Paint calls Apply before it renders, so the renderer meets only
 * ordinary SVG. Apply walks the drawing in document order with one instance, whose random numbers
 * and gradient counter are shared by all ranges and waters of that drawing. Mountains samples the
 * ridge into points, which set the span of the gradients and the places of the strokes; Water
 * scatters its ripples straight from the rectangle's numbers.
 */
using System.Globalization;
using System.Text;
using System.Xml.Linq;
using SkiaSharp;

namespace ContentBuilder.Art;

/// <summary>
/// Paints scenery from its outlines. A path of class "mountains" is a ridge from left to right: it fades from its fill
/// to its color and on into mist. A rectangle of class "water" gets ripples that grow towards the viewer.
/// </summary>
class Landscape
{
    const string Gold = "#e2ae4e";
    const int StrokesOnPeak = 9;
    const int Ripples = 100;

    /// <summary>
    /// The fixed seed gives the same picture on every build. An element added early in a drawing
    /// shifts the strokes and ripples of those after it.
    /// </summary>
    readonly Random _hand = new(7);
    /// <summary>
    /// Numbers the gradient ids, so that two ranges in one drawing do not share colours.
    /// </summary>
    int _ranges;

    public static void Apply(XDocument drawing)
    {
        var landscape = new Landscape();
        // The list is taken first because ReplaceWith changes the tree that Descendants walks.
        foreach (var element in drawing.Descendants().Where(element => element.Attribute("class") is not null).ToList())
            switch ((string)element.Attribute("class")!)
            {
                case "mountains":
                    element.ReplaceWith(landscape.Mountains(element));
                    break;
                case "water":
                    element.ReplaceWith(landscape.Water(element));
                    break;
            }
    }

    XElement Mountains(XElement element)
    {
        var outline = (string)element.Attribute("d")!;
        using var path = SKPath.ParseSvgPathData(outline);
        var ridge = Points(path);
        // Y grows downwards, so the smallest is the summit. A path without length yields no
        // points, and Min throws.
        float top = ridge.Min(point => point.Y), foot = ridge.Max(point => point.Y);
        var far = (string)element.Attribute("fill")!;
        var near = (string)element.Attribute("color")!;
        // The fill must be a hex colour, since it is parsed here; the color passes into the
        // gradient as text.
        var line = Darker(SKColor.Parse(far));
        var id = "range" + _ranges++;
        return new XElement(Drawing.Svg + "g", element.Attribute("opacity"),
            Fade(id, top, foot, (0, far, 1), (.5f, near, 1), (.8f, near, .55f), (1, near, 0)),
            Fade(id + "line", top, foot, (0, line, 1), (.6f, line, .9f), (1, line, 0)),
            Fade(id + "gold", top, foot, (0, Gold, .75f), (.6f, Gold, .55f), (1, Gold, 0)),
            Filled(FormattableString.Invariant($"{outline}V{foot}H{ridge[0].X}Z"), $"url(#{id})", 1),
            Filled(Strokes(ridge), $"url(#{id}line)", .5f),
            new XElement(Drawing.Svg + "g", new XAttribute("transform", "translate(0 5)"), Stroked(outline, $"url(#{id}gold)", 2.2f)),
            Stroked(outline, $"url(#{id}line)", 4.6f));
    }

    /// <summary>
    /// Samples the path every 6 units of its length, not of its width, so steep parts get points
    /// closer together in X.
    /// </summary>
    static List<SKPoint> Points(SKPath path)
    {
        const float Step = 6;
        using var measure = new SKPathMeasure(path);
        List<SKPoint> points = [];
        for (var distance = 0f; distance < measure.Length; distance += Step)
            points.Add(measure.GetPosition(distance));
        return points;
    }

    /// <summary>Short strokes that run down from each peak and lean the way the slope does.</summary>
    string Strokes(List<SKPoint> ridge)
    {
        const int Reach = 8;
        var strokes = new StringBuilder();
        for (var i = Reach; i < ridge.Count - Reach; i++)
        {
            // A peak is the highest of 17 samples, 8 to either side. The second test picks only
            // the left end of a flat top.
            var isPeak = ridge[(i - Reach)..(i + Reach + 1)].Min(point => point.Y) == ridge[i].Y && ridge[i - 1].Y > ridge[i].Y;
            if (!isPeak)
                continue;
            for (var k = 0; k < StrokesOnPeak; k++)
            {
                // Offsets run from -28 to 28 samples, shifted by up to 2. The check below keeps
                // both neighbours readable for the slope.
                var at = i + (k - StrokesOnPeak / 2) * 7 + _hand.Next(-2, 3);
                if (at < 1 || at >= ridge.Count - 1)
                    continue;
                var (x, y) = (ridge[at].X, ridge[at].Y + 12 + 14 * _hand.NextSingle());
                // Strokes left of the peak lean left, those right of it lean right, and one on it
                // hangs straight. Neighbours 10 units apart in X give .5, so a stroke of 60 ends
                // 30 aside.
                var lean = Math.Clamp((ridge[at + 1].X - ridge[at - 1].X) * Math.Sign(at - i) * .05f, -.6f, .6f);
                var length = 46 + 60 * _hand.NextSingle();
                strokes.Append(CultureInfo.InvariantCulture,
                    $"M{x} {y}Q{x + 8 + lean * length * .4f} {y + length * .4f} {x + lean * length} {y + length}Q{x - 3 + lean * length * .2f} {y + length * .5f} {x} {y}Z");
            }
        }
        return strokes.ToString();
    }

    XElement Water(XElement element)
    {
        float left = Number("x"), top = Number("y"), width = Number("width"), height = Number("height");
        StringBuilder light = new(), dark = new();
        for (var i = 0; i < Ripples; i++)
        {
            // One ripple falls in each hundredth of the height, which leaves no bare bands.
            // Halfway down, ripples are 53 to 125 long and about 2.7 thick.
            var near = (i + _hand.NextSingle()) / Ripples;
            var (x, y) = (left + width * _hand.NextSingle(), top + height * near);
            var length = (24 + 130 * near) * (.6f + .8f * _hand.NextSingle());
            var thickness = 1.4f + 2.6f * near;
            var sway = thickness * (2 * _hand.NextSingle() - 1);
            (_hand.Next(3) == 0 ? dark : light).Append(CultureInfo.InvariantCulture,
                $"M{x} {y}Q{x + length * .4f} {y - thickness + sway} {x + length} {y - sway}Q{x + length * .5f} {y + thickness + sway} {x} {y}Z");
        }
        // The copy loses its class, so another Apply would pass it by.
        return new XElement(Drawing.Svg + "g",
            new XElement(element.Name, element.Attributes().Where(attribute => attribute.Name != "class")),
            Filled(dark.ToString(), "#3f7483", .4f),
            Filled(light.ToString(), "#f1f3e2", .6f));

        float Number(string name) => (float)element.Attribute(name)!;
    }

    /// <summary>
    /// Red loses most and blue least, which cools the shade: #c8c8c8 becomes #788c96.
    /// </summary>
    static string Darker(SKColor colour) =>
        $"#{colour.Red * 3 / 5:x2}{colour.Green * 7 / 10:x2}{colour.Blue * 3 / 4:x2}";

    /// <summary>
    /// User space ties the fade to the ridge's heights; by default it would stretch over the bounds
    /// of whichever shape uses it.
    /// </summary>
    static XElement Fade(string id, float top, float foot, params (float At, string Colour, float Opacity)[] stops) =>
        new(Drawing.Svg + "linearGradient", new XAttribute("id", id), new XAttribute("gradientUnits", "userSpaceOnUse"),
            new XAttribute("x1", 0), new XAttribute("x2", 0), new XAttribute("y1", top), new XAttribute("y2", foot),
            stops.Select(stop => new XElement(Drawing.Svg + "stop",
                new XAttribute("offset", stop.At), new XAttribute("stop-color", stop.Colour), new XAttribute("stop-opacity", stop.Opacity))));

    static XElement Filled(string outline, string colour, float opacity) =>
        new(Drawing.Svg + "path", new XAttribute("d", outline), new XAttribute("fill", colour), new XAttribute("opacity", opacity));

    static XElement Stroked(string outline, string colour, float width) =>
        new(Drawing.Svg + "path", new XAttribute("d", outline), new XAttribute("fill", "none"),
            new XAttribute("stroke", colour), new XAttribute("stroke-width", width), new XAttribute("stroke-linejoin", "round"));
}
