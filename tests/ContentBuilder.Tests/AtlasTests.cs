/*
 * Checks the atlas builder from outside: each test draws small SVG files into the art folder, runs
 * a whole ContentBuild and looks at the files it leaves behind. The pictures in art/Signs become
 * Signs.png and Signs.atlas. xUnit makes a new instance for each test, so each has its own
 * temporary folder, deleted by Dispose.
 */
using System.Text.Json;
using SkiaSharp;

namespace ContentBuilder.Tests;

public sealed class AtlasTests : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void Sprites_filter_without_foreign_colours_at_their_edges()
    {
        // The dot covers x from 4 to 12 and y from 0 to 8. Red borrows it from here and same draws
        // it directly, so both come out with equal pixels.
        Draw("parts.svg", 8, """<g id="dot"><path d="M4 0H12V8H4Z"/></g>""");
        Draw("Signs/red.svg", 16, """<use href="../parts.svg#dot" fill="#ff0000"/>""", """ data-slice="1 2 3 4" """);
        Draw("Signs/same.svg", 16, """<path d="M4 0H12V8H4Z" fill="#ff0000"/>""");
        Draw("Signs/green.svg", 16, """<path d="M0 0H16V16H0Z" fill="#00ff00"/>""");

        Assert.Equal(0, Build());

        using var atlas = JsonDocument.Parse(File.ReadAllText(Output("Signs.atlas")));
        var sprites = atlas.RootElement.GetProperty("sprites");
        var red = sprites.GetProperty("red");
        Assert.Equal([1, 2, 3, 4], red.GetProperty("border").EnumerateArray().Select(side => side.GetInt32()));
        var (x, y) = (red.GetProperty("x").GetInt32(), red.GetProperty("y").GetInt32());
        // Equal pictures share one place in the atlas.
        Assert.Equal((x, y), (sprites.GetProperty("same").GetProperty("x").GetInt32(), sprites.GetProperty("same").GetProperty("y").GetInt32()));

        using var codec = SKCodec.Create(Output("Signs.png"));
        // Read without premultiplied alpha, as otherwise the colour of a fully transparent pixel
        // would be lost.
        using var picture = SKBitmap.Decode(codec, codec.Info.WithAlphaType(SKAlphaType.Unpremul));
        Assert.Equal(new SKColor(255, 0, 0), picture.GetPixel(x + 8, y + 4));
        // Below the dot, so transparent, yet still red: filtering blends the colours of neighbours
        // even where they are invisible.
        Assert.Equal(new SKColor(255, 0, 0, 0), picture.GetPixel(x + 8, y + 15));
        // Two pixels above the sprite its top edge goes on, so filtering there meets neither green
        // nor black.
        Assert.Equal(new SKColor(255, 0, 0), picture.GetPixel(x + 8, y - 2));
    }

    [Fact]
    public void A_missing_part_fails_the_atlas()
    {
        Draw("parts.svg", 8, """<g id="dot"/>""");
        // Asks for "dots", while the part is called "dot".
        Draw("Signs/red.svg", 16, """<use href="../parts.svg#dots"/>""");

        Assert.Equal(1, Build());
        Assert.False(File.Exists(Output("Signs.png")));
    }

    int Build() => new ContentBuild(new ContentFolders(_folder, Path.Combine(_folder, "output"))).Run();

    string Output(string file) => Path.Combine(_folder, "output", "Resources", file);

    /// <summary>
    /// The attributes go into the tag as they stand and must bring their own leading space.
    /// </summary>
    void Draw(string file, int size, string shapes, string attributes = "")
    {
        var path = Path.Combine(_folder, "art", file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, $"""<svg xmlns="http://www.w3.org/2000/svg" width="{size}" height="{size}"{attributes}>{shapes}</svg>""");
    }
}
