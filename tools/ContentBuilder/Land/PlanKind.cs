/*
 * Makes one PNG for each map from its JSON file and a shared drawing of marks. Draw fits a circle
 * around the walkable land and paints the ground, then bridges and steps, then the marks that
 * found room, and at last cuts the picture round. Its local function Pixel turns metres into
 * picture points and is handed to Cross and Standing, so that both agree on place and scale.
 */
using System.Numerics;
using System.Xml.Linq;
using ContentBuilder.Art;
using ContentBuilder.Build;
using SkiaSharp;

namespace ContentBuilder.Land;

/// <summary>The round picture of each map that the main screen shows: its water, paths and terraces, and what stands out on them.</summary>
class PlanKind : IContentKind
{
    const string Marks = "art/plan.svg";
    const int Size = 256;

    /// <summary>Metres of land around what is walkable, and how far the middle lies north of its own: houses stand behind their streets.</summary>
    const float Margin = 3.5f, North = 2.5f;

    /// <summary>What is drawn, what matters most first, and how much room it wants to itself.</summary>
    static readonly (string Thing, string Mark, float Room)[] Shown =
    [
        ("tower", "tower", 20), ("inn", "house", 20), ("teahouse", "house", 20), ("house", "house", 24), ("hut", "house", 20), ("pavilion", "pavilion", 20),
        ("gate", "gate", 20), ("waterfall", "waterfall", 10), ("peak", "peak", 26), ("crag", "peak", 26), ("hill", "hill", 26), ("tea", "tea", 17),
        ("ginkgo", "ginkgo", 17), ("blossom", "blossom", 17), ("pine", "pine", 17), ("bamboo", "bamboo", 17), ("wood pine", "pine", 19), ("grove", "pine", 19),
    ];

    public IEnumerable<ContentJob> Jobs(ContentFolders folders)
    {
        var (maps, marks) = (Path.Combine(folders.Sources, "maps"), Path.Combine(folders.Sources, Marks));
        if (!Directory.Exists(maps) || !File.Exists(marks))
            return [];
        // The marks are a source of each job, so a change in them redraws the pictures of all
        // maps.
        return from file in Directory.EnumerateFiles(maps, "*.json")
               let name = Path.GetFileNameWithoutExtension(file)
               where MapFile.IdOf(name) > 0
               let output = folders.Resource($"ArtResources/Land/{name}/plan", ".png")
               select new ContentJob([output], [file, marks], "", () => Draw(MapFile.Read(file), marks, output));
    }

    static void Draw(MapFile map, string marks, string output)
    {
        // The corners of the walkable land; Min and Max throw if it has no points.
        var low = new Vector2(map.Walkable.Min(static point => point[0]), map.Walkable.Min(static point => point[1]));
        var high = new Vector2(map.Walkable.Max(static point => point[0]), map.Walkable.Max(static point => point[1]));
        // The radius is half the longer side plus the margin: land from 0,0 to 20,10 gives a
        // middle of 10,7.5 and a radius of 13.5.
        var (middle, radius) = ((low + high) / 2 + new Vector2(0, North), MathF.Max(high.X - low.X, high.Y - low.Y) / 2 + Margin);
        var things = Placed.All(map);
        var land = new PlanLand(map, new Terrain(map, []));
        using var picture = land.Draw(Size, middle, radius);
        using var canvas = new SKCanvas(picture);
        // Comes before the standing marks, so that these cover the bridges.
        foreach (var bridge in things.Where(static thing => thing.Kind.Way is not null))
            Cross(canvas, bridge, Pixel);
        using var standing = Picture.Paint(Standing(things, marks, Pixel), marks);
        canvas.DrawBitmap(standing, 0, 0, new SKSamplingOptions());
        // Comes last, since it trims all that was drawn before.
        Cut(canvas);
        using var stream = File.Create(output);
        picture.Encode(stream, SKEncodedImageFormat.Png, 100);

        // Picture rows count downwards, hence the -1 for north. With a radius of 13.5, a point
        // 13.5 metres north of the middle lands at 128,0.
        Vector2 Pixel(Vector2 point) => new Vector2(Size / 2f) + (point - middle) * new Vector2(1, -1) * (Size / 2f / radius);
    }

    /// <summary>A stroke from end to end: red for bridges, of stone for steps.</summary>
    static void Cross(SKCanvas canvas, Placed thing, Func<Vector2, Vector2> pixel)
    {
        // Way is not null here, as Draw passes only things that have one.
        var length = thing.Kind.Way!.HalfLength;
        var (from, to) = (End(-length), End(length));
        using var paint = new SKPaint { IsAntialias = true, IsStroke = true, StrokeCap = SKStrokeCap.Round };
        // The wide dark stroke goes first and stays visible for 1.75 pixels on either side of the
        // coloured one.
        foreach (var (colour, width) in new[] { ("2b2530", 12f), (thing.Name == "bridge" ? "c8442f" : "d3cab8", 8.5f) })
        {
            (paint.Color, paint.StrokeWidth) = (SKColor.Parse(colour), width);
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
    static XDocument Standing(List<Placed> things, string marks, Func<Vector2, Vector2> pixel)
    {
        // Filled in the order of Shown: what comes first keeps its place, and a later thing too
        // close to it is left out.
        var taken = new List<(Vector2 At, float Room, string Mark)>();
        foreach (var (name, mark, room) in Shown)
            foreach (var thing in things.Where(thing => thing.Name == name))
            {
                var at = pixel(thing.At);
                // The distance must exceed the larger of the two rooms: a pine wants 17, but next
                // to a house it needs more than 24 pixels.
                if (Vector2.Distance(at, new Vector2(Size / 2f)) < Size / 2f && taken.TrueForAll(other => Vector2.Distance(other.At, at) > MathF.Max(other.Room, room)))
                    taken.Add((at, room, mark));
            }
        var drawing = XDocument.Load(marks);
        var root = drawing.Root!;
        // Inside defs the marks show only where a use element names them. A smaller Y lies further
        // north and is drawn first; the 6 moves each mark down from its point.
        root.ReplaceNodes(new XElement(Drawing.Svg + "defs", root.Nodes()), taken.OrderBy(static mark => mark.At.Y).Select(static mark =>
            new XElement(Drawing.Svg + "use", new XAttribute("href", "#" + mark.Mark), new XAttribute("transform", FormattableString.Invariant($"translate({mark.At.X} {mark.At.Y + 6})")))));
        root.SetAttributeValue("width", Size);
        root.SetAttributeValue("height", Size);
        root.SetAttributeValue("data-ink", 1.5f);
        return Drawing.Resolve(drawing, marks);
    }

    /// <summary>Leaves a round picture.</summary>
    static void Cut(SKCanvas canvas)
    {
        // DstIn keeps the picture only where the layer is filled, so Restore clears what lies
        // outside the circle, which ends 1.5 pixels before the edge.
        using var layer = new SKPaint { BlendMode = SKBlendMode.DstIn };
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.Black };
        canvas.SaveLayer(layer);
        canvas.DrawCircle(Size / 2f, Size / 2f, Size / 2f - 1.5f, paint);
        canvas.Restore();
    }
}
