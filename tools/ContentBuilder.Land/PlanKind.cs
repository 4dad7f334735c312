using System.Numerics;
using SkiaSharp;

namespace ContentBuilder.Land;

/// <summary>The round picture of each map that the main screen shows: its water, paths and terraces, and what stands out on them.</summary>
class PlanKind : IContentKind
{
    const string Marks = "art/plan.svg";
    const int Size = 256;

    /// <summary>Metres of land around what is walkable, and how far the middle lies north of its own: houses stand behind their streets.</summary>
    const float Margin = 3.5f, North = 2.5f;

    public IEnumerable<ContentJob> Jobs(ContentFolders folders)
    {
        var (maps, marks) = (Path.Combine(folders.Sources, "maps"), Path.Combine(folders.Sources, Marks));
        if (!Directory.Exists(maps) || !File.Exists(marks))
            return [];
        return from file in Directory.EnumerateFiles(maps, "*.json")
               let name = Path.GetFileNameWithoutExtension(file)
               where MapFile.IdOf(name) > 0
               let output = folders.Resource($"ArtResources/Land/{name}/plan", ".png")
               select new ContentJob([output], [file, marks], "", () => Draw(MapFile.Read(file), marks, output));
    }

    static void Draw(MapFile map, string marks, string output)
    {
        var low = new Vector2(map.Walkable.Min(static point => point[0]), map.Walkable.Min(static point => point[1]));
        var high = new Vector2(map.Walkable.Max(static point => point[0]), map.Walkable.Max(static point => point[1]));
        var (middle, radius) = ((low + high) / 2 + new Vector2(0, North), MathF.Max(high.X - low.X, high.Y - low.Y) / 2 + Margin);
        using var picture = new PlanLand(map, new Terrain(map, [])).Draw(new(Size, Size), middle, new(radius), static place => place.Length());
        using var canvas = new SKCanvas(picture);
        new Landmarks(marks).Draw(canvas, new(Size, Size), Placed.All(map), point => new Vector2(Size / 2f) + (point - middle) * new Vector2(1, -1) * (Size / 2f / radius));
        Cut(canvas);
        using var stream = File.Create(output);
        picture.Encode(stream, SKEncodedImageFormat.Png, 100);
    }

    /// <summary>Leaves a round picture.</summary>
    static void Cut(SKCanvas canvas)
    {
        using var layer = new SKPaint { BlendMode = SKBlendMode.DstIn };
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.Black };
        canvas.SaveLayer(layer);
        canvas.DrawCircle(Size / 2f, Size / 2f, Size / 2f - 1.5f, paint);
        canvas.Restore();
    }
}
