using System.Numerics;
using System.Xml.Linq;
using ContentBuilder.Art;
using SkiaSharp;

namespace ContentBuilder.Land;

/// <summary>Draws what stands out on a map onto the picture of its land: bridges, houses, trees and mountains.</summary>
/// <param name="marks">The file with their drawings.</param>
/// <param name="size">How large they are there; 1 is a house 30 wide.</param>
class Landmarks(string marks, float size = 1)
{
    const string Bridge = "bridge";

    /// <summary>
    /// What is drawn, what matters most first, and how much room it wants to itself. Where the file has no drawing of a thing, the other
    /// one that is named here stands for it, if any.
    /// </summary>
    static readonly (string Thing, string Instead, float Room)[] Shown =
    [
        (Bridge, "", 24),
        ("tower", "tower", 20), ("inn", "house", 20), ("teahouse", "house", 20), ("house", "house", 24), ("hut", "house", 20), ("pavilion", "pavilion", 20),
        ("gate", "gate", 20), ("pillars", "gate", 20), ("arch", "gate", 20), ("pass", "gate", 20), ("bell", "pavilion", 20), ("waterfall", "waterfall", 10), ("peak", "peak", 26), ("crag", "peak", 26), ("hill", "hill", 26), ("tea", "tea", 17),
        ("ginkgo", "ginkgo", 17), ("blossom", "blossom", 17), ("pine", "pine", 17), ("bamboo", "bamboo", 17), ("wood pine", "pine", 19), ("grove", "pine", 19),
        ("cave wall", "peak", 26), ("plum", "blossom", 17), ("willow", "pine", 17), ("old bamboo", "bamboo", 17), ("boat", "", 14), ("lotus", "", 14),
    ];

    /// <param name="pixel">Where a place on the map lies in the picture.</param>
    public void Draw(SKCanvas canvas, SKSizeI picture, List<Placed> things, Func<Vector2, Vector2> pixel)
    {
        var drawing = SourceFile.Xml(marks);
        var drawn = drawing.Root!.Elements().Select(static mark => (string?)mark.Attribute("id")).ToHashSet();
        foreach (var way in things.Where(thing => thing.Kind.Way is not null && !drawn.Contains(thing.Name)))
            Cross(canvas, way, pixel);
        using var standing = Picture.Paint(Standing(drawing, drawn, picture, things, pixel), marks);
        canvas.DrawBitmap(standing, 0, 0, new SKSamplingOptions());
    }

    /// <summary>A stroke from end to end: red for bridges, of stone for steps.</summary>
    void Cross(SKCanvas canvas, Placed thing, Func<Vector2, Vector2> pixel)
    {
        var length = thing.Kind.Way!.HalfLength;
        var (from, to) = (End(-length), End(length));
        using var paint = new SKPaint { IsAntialias = true, IsStroke = true, StrokeCap = SKStrokeCap.Round };
        foreach (var (colour, width) in new[] { ("2b2530", 12f), (thing.Name == Bridge ? "c8442f" : "d3cab8", 8.5f) })
        {
            (paint.Color, paint.StrokeWidth) = (SKColor.Parse(colour), width * size);
            canvas.DrawLine(from, to, paint);
        }

        SKPoint End(float right)
        {
            var point = thing.Point(right, 0);
            var at = pixel(new Vector2((float)point.x, (float)point.y));
            return new SKPoint(at.X, at.Y);
        }
    }

    /// <summary>A drawing of everything that finds room, the northernmost first, since others stand before it.</summary>
    XDocument Standing(XDocument drawing, HashSet<string?> drawn, SKSizeI picture, List<Placed> things, Func<Vector2, Vector2> pixel)
    {
        var taken = new List<(Vector2 At, float Room, string Mark)>();
        foreach (var (name, instead, room) in Shown)
            foreach (var thing in things.Where(thing => thing.Name == name))
            {
                var mark = drawn.Contains(name) ? name : instead;
                if (mark == "")
                    continue;
                var at = pixel(thing.At);
                if (at.X > 0 && at.Y > 0 && at.X < picture.Width && at.Y < picture.Height && taken.TrueForAll(other => Vector2.Distance(other.At, at) > MathF.Max(other.Room, room) * size))
                    taken.Add((at, room, mark));
            }
        var root = drawing.Root!;
        root.ReplaceNodes(new XElement(Drawing.Svg + "defs", root.Nodes()), taken.OrderBy(static mark => mark.At.Y).Select(mark =>
            new XElement(Drawing.Svg + "use", new XAttribute("href", "#" + mark.Mark), new XAttribute("transform", FormattableString.Invariant($"translate({mark.At.X} {mark.At.Y + 6 * size})")))));
        root.SetAttributeValue("width", picture.Width);
        root.SetAttributeValue("height", picture.Height);
        return Drawing.Resolve(drawing, marks);
    }
}
