/*
 * Lists the jobs that draw the land's pictures and save them as PNG files. The first Job overload
 * wraps a drawing so that its edges meet, and passes it to the second, which owns the bitmap and
 * the file. The writing goes straight to the second, as its cells need no seamless edges.
 */
using ContentBuilder.Art;
using SkiaSharp;

namespace ContentBuilder.Land;

/// <summary>The pictures that go on without a seam: strokes on water and rock, tiles on the roofs, mountains. And what is written in the land.</summary>
class TileKind : IContentKind
{
    public const string Folder = "ArtResources/Land/Tiles/";

    public IEnumerable<ContentJob> Jobs(ContentFolders folders)
    {
        yield return Job(folders, "strokes", 768, 512, WaterStrokes.Draw);
        yield return Job(folders, "roof", 256, 512, RoofTiles.Draw);
        yield return Job(folders, "white roof", 256, 512, RoofTiles.DrawInSnow);
        yield return Job(folders, "cliff", 512, 512, CliffStrokes.Draw, SKColors.White);
        yield return Job(folders, "ridges", 2048, 640, Ridges.Draw);
        var font = UsualFont.FileFor(folders);
        // A font that is found counts as a source of the picture; without one the list is empty
        // and Writing uses the default typeface.
        yield return Job(folders, "writing", Writing.Width, Writing.Height, font is null ? [] : [font], canvas => Writing.Draw(canvas, font));
    }

    static ContentJob Job(ContentFolders folders, string name, int width, int height, Action<SKCanvas, SKSize> draw, SKColor? paper = null) => Job(folders, name, width, height, [], canvas =>
    {
        canvas.Clear(paper ?? SKColors.Black);
        // What sticks out on one side comes in on the other.
        for (var across = -1; across <= 1; across++)
            for (var down = -1; down <= 1; down++)
            {
                using var restore = new SKAutoCanvasRestore(canvas);
                // With a width of 768, what is drawn at x = 780 also lands at 12. This works if
                // draw gives the same strokes in all nine calls, as WaterStrokes does with its
                // fixed seed.
                canvas.Translate(across * width, down * height);
                draw(canvas, new SKSize(width, height));
            }
    });

    static ContentJob Job(ContentFolders folders, string name, int width, int height, string[] sources, Action<SKCanvas> draw)
    {
        var output = folders.Resource(Folder + name, ".png");
        return new ContentJob([output], sources, "", () =>
        {
            using var picture = new SKBitmap(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque);
            using var canvas = new SKCanvas(picture);
            draw(canvas);
            // Opened after drawing, so a drawing that throws leaves an earlier file as it was.
            using var stream = File.Create(output);
            picture.Encode(stream, SKEncodedImageFormat.Png, 100);
        });
    }
}
