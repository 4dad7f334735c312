/*
 * Makes one JPEG for each map or chart file that has a Chart, as build jobs that draw when they
 * are run. Draw paints from the bottom up: the land, then ripples and tufts, then the landmarks.
 * All of them must agree on the same middle, reach and pixels per metre, or marks would drift off
 * the land beneath.
 */
using System.Numerics;
using ContentBuilder.Art;
using SkiaSharp;

namespace ContentBuilder.Land;

/// <summary>The large pictures of the map window, for every map that names what it shows. Those in charts have no land to walk on.</summary>
class ChartKind : IContentKind
{
    const string Marks = "art/chart.svg";

    /// <summary>Points of the picture for a metre, and how much larger than on the small maps everything is drawn.</summary>
    const int Metre = 24;
    /// <summary>
    /// Goes to both the land and the landmarks, so they grow together. The lengths and widths in
    /// Stroke are plain pixels and follow neither number.
    /// </summary>
    const float Scale = 3.2f;

    const int Quality = 92;

    public IEnumerable<ContentJob> Jobs(ContentFolders folders)
    {
        var marks = Path.Combine(folders.Sources, Marks);
        if (!File.Exists(marks))
            return [];
        // Files are read here only to pick those with a Chart; each job reads its file again when
        // it draws. A missing folder is skipped.
        return from folder in new[] { "maps", "charts" }
               let root = Path.Combine(folders.Sources, folder)
               where Directory.Exists(root)
               from file in Directory.EnumerateFiles(root, "*.json")
               where MapFile.Read(file).Chart is not null
               let output = folders.Resource($"ArtResources/Land/{Path.GetFileNameWithoutExtension(file)}/chart", ".jpg")
               select new ContentJob([output], [file, .. Drawing.Sources(marks)], "", () => Draw(MapFile.Read(file), marks, output));
    }

    static void Draw(MapFile map, string marks, string output)
    {
        // Chart holds the middle, then the full width and height in metres; reach is half of
        // these. A chart 100 metres wide becomes 2400 pixels.
        var (middle, reach) = (new Vector2(map.Chart![0], map.Chart[1]), new Vector2(map.Chart[2], map.Chart[3]) / 2);
        var size = new SKSizeI((int)(reach.X * 2 * Metre), (int)(reach.Y * 2 * Metre));
        var terrain = new Terrain(map, []);
        using var picture = new PlanLand(map, terrain, Scale).Draw(size, middle, reach, Edge);
        using var canvas = new SKCanvas(picture);
        Stroke(canvas, terrain, middle, reach, Pixel);
        new Landmarks(marks, Scale).Draw(canvas, size, Placed.All(map), Pixel);
        using var stream = File.Create(output);
        picture.Encode(stream, SKEncodedImageFormat.Jpeg, Quality);

        // The second axis is flipped because rows of a picture count downwards: a point one metre
        // above the middle lands 24 pixels higher up.
        Vector2 Pixel(Vector2 point) => new Vector2(size.Width, size.Height) / 2 + (point - middle) * new Vector2(1, -1) * Metre;

        // Bare paper along the sides, as many metres at each of them.
        float Edge(Vector2 place)
        {
            // Place runs from -1 to 1 across the picture, so room is metres to the sides. The
            // result is 1 at a side, 0.5 six metres in, and 0 or less from twelve metres on.
            var room = (Vector2.One - Vector2.Abs(place)) * reach;
            return 1 - MathF.Min(room.X, room.Y) / 12;
        }
    }

    /// <summary>Ripples on the water and tufts of grass, so that no part of the paper looks empty.</summary>
    static void Stroke(SKCanvas canvas, Terrain terrain, Vector2 middle, Vector2 reach, Func<Vector2, Vector2> pixel)
    {
        const float PerSquareMetre = 0.55f;
        // The fixed seed gives the same strokes at every build. Each round takes three numbers
        // even if it draws nothing; taking more or fewer shifts all later strokes.
        var hand = new Random(5);
        using var ripple = Brush("F4F6EA", 0.75f, 2.4f);
        using var tuft = Brush("7F9460", 0.6f, 2);
        for (var i = 0; i < reach.X * reach.Y * 4 * PerSquareMetre; i++)
        {
            var point = middle + reach * (new Vector2(hand.NextSingle(), hand.NextSingle()) * 2 - Vector2.One);
            var (at, length, water) = (pixel(point), 7 + 15 * hand.NextSingle(), terrain.Water.Distance(point));
            using var path = new SKPathBuilder();
            // A ripple reaches at most 22 pixels, about 0.9 metres, to either side, so this depth
            // keeps it off the banks.
            if (water < -0.9f)
            {
                path.MoveTo(at.X - length, at.Y);
                path.QuadTo(at.X - length / 2, at.Y - 3.4f, at.X, at.Y);
                path.QuadTo(at.X + length / 2, at.Y + 3.4f, at.X + length, at.Y);
            }
            else if (water > 0.6f && terrain.Paths.Distance(point) > 0.3f && i % 3 == 0)
                foreach (var lean in new[] { -5f, 0, 5 })
                {
                    path.MoveTo(at.X + lean * 0.4f, at.Y);
                    path.LineTo(at.X + lean, at.Y - 8 + MathF.Abs(lean) * 0.5f);
                }
            using var stroke = path.Detach();
            // Near the water's edge, on paths and in two of three rounds on land the path is
            // empty, and nothing appears.
            canvas.DrawPath(stroke, water < 0 ? ripple : tuft);
        }

        static SKPaint Brush(string colour, float alpha, float width) =>
            new() { IsAntialias = true, IsStroke = true, StrokeCap = SKStrokeCap.Round, StrokeWidth = width, Color = SKColor.Parse(colour).WithAlpha((byte)(alpha * 255)) };
    }
}
