using System.Globalization;
using System.Text.Json;

namespace ContentBuilder.Art;

/// <summary>
/// Packs each folder of drawings under art into one texture and a list of its sprites.
/// Drawings that lie in art itself are parts that sprites share by reference.
/// </summary>
class AtlasKind : IContentKind
{
    /// <summary>How often a sprite's outermost texels are repeated around it.</summary>
    const int Margin = 2;

    /// <summary>Painted onto heads; its cells have fixed places, so it is no atlas.</summary>
    const string Faces = "Faces";

    record Sprite(int X, int Y, int W, int H, int[] Border);

    record Atlas(int Width, int Height, SortedDictionary<string, Sprite> Sprites);

    public IEnumerable<ContentJob> Jobs(ContentFolders folders)
    {
        var root = Path.Combine(folders.Sources, "art");
        if (!Directory.Exists(root))
            yield break;
        foreach (var folder in Directory.EnumerateDirectories(root, "*", SearchOption.AllDirectories))
        {
            var path = Path.GetRelativePath(root, folder);
            var sprites = Pictures(folder);
            if (path == Faces || sprites.Length == 0)
                continue;
            string picture = folders.Resource(path, ".png"), list = folders.Resource(path, ".atlas");
            yield return new ContentJob([picture, list], [.. sprites.SelectMany(Drawing.Sources).Distinct()], "", () => Pack(sprites, picture, list));
        }
    }

    static string[] Pictures(string folder) =>
        [.. Directory.EnumerateFiles(folder).Where(file => Path.GetExtension(file) is ".svg" or ".png").Order(StringComparer.Ordinal)];

    static void Pack(string[] files, string picture, string list)
    {
        var sprites = new Texels[files.Length];
        Parallel.For(0, files.Length, i =>
        {
            using var drawn = Picture.Load(files[i]);
            sprites[i] = Texels.From(drawn);
        });
        var pictures = sprites.DistinctBy(sprite => sprite.Fingerprint).ToArray();
        var sheet = SpriteSheet.Arrange([.. pictures.Select(sprite => (sprite.Width, sprite.Height))], Margin);
        var texels = new Texels(sheet.Width, sheet.Height);
        var places = new Dictionary<string, (int X, int Y)>();
        foreach (var (sprite, place) in pictures.Zip(sheet.Places))
        {
            texels.Put(sprite, place.X, place.Y, Margin);
            places.Add(sprite.Fingerprint, place);
        }
        var atlas = new Atlas(sheet.Width, sheet.Height, new(StringComparer.Ordinal));
        foreach (var (file, sprite) in files.Zip(sprites))
        {
            var (x, y) = places[sprite.Fingerprint];
            atlas.Sprites.Add(Path.GetFileNameWithoutExtension(file), new(x, y, sprite.Width, sprite.Height, Border(file)));
        }
        texels.Save(picture);
        File.WriteAllText(list, JsonSerializer.Serialize(atlas, JsonSerializerOptions.Web));
    }

    /// <summary>The part on the left, top, right and bottom that keeps its size when the sprite is stretched.</summary>
    static int[] Border(string file)
    {
        if (Path.GetExtension(file) != ".svg")
            return [0, 0, 0, 0];
        if (SourceFile.Xml(file).Root!.Attribute("data-slice") is not { } slice)
            return [0, 0, 0, 0];
        int[] border = [.. slice.Value.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(static side => int.TryParse(side, CultureInfo.InvariantCulture, out var width) ? width : -1)];
        return border.Length == 4 && !border.Contains(-1) ? border : throw SourceFile.Slip(slice, "data-slice needs left, top, right and bottom");
    }
}
