/*
 * Turns the drawings in art/Faces into one job that paints them on a single sheet, a cell each. A
 * face's cell number is its place in the list from Files, which both Names and Draw use, so the
 * index of a name in Names fits Values. A new or renamed file can shift the numbers of those that
 * sort after it.
 */
using System.Text.Json.Nodes;
using ContentBuilder.Art;
using ContentBuilder.Build;

namespace ContentBuilder.Bodies;

/// <summary>Draws all faces into one texture, in cells that a material chooses by number.</summary>
class FaceKind : IContentKind
{
    const string Picture = "ArtResources/Models/Character/faces";
    const int CellSize = 256, Columns = 4;

    public IEnumerable<ContentJob> Jobs(ContentFolders folders)
    {
        var files = Files(folders);
        if (files.Length == 0)
            yield break;
        var output = folders.Resource(Picture, ".png");
        yield return new ContentJob([output], [.. files.SelectMany(Drawing.Sources).Distinct()], "", () => Draw(files, output));
    }

    /// <summary>The names of all faces in the order of their cells.</summary>
    public static string[] Names(ContentFolders folders) => [.. Files(folders).Select(static file => Path.GetFileNameWithoutExtension(file))];

    /// <summary>What a material needs to show a face.</summary>
    public static JsonObject Values(int cell) => new()
    {
        ["textures"] = new JsonObject { ["face"] = Picture },
        ["numbers"] = new JsonObject { ["faceCell"] = cell },
    };

    static string[] Files(ContentFolders folders)
    {
        var folder = Path.Combine(folders.Sources, "art", "Faces");
        // Sorted, since the file system promises no order and the cell numbers depend on it.
        return Directory.Exists(folder) ? [.. Directory.EnumerateFiles(folder, "*.svg").Order(StringComparer.Ordinal)] : [];
    }

    static void Draw(string[] files, string output)
    {
        // Rounds the rows up: five faces give (5 + 3) / 4 = 2 rows.
        var sheet = new Texels(CellSize * Columns, CellSize * ((files.Length + Columns - 1) / Columns));
        for (var i = 0; i < files.Length; i++)
        {
            using var drawn = Art.Picture.Load(files[i]);
            if (drawn.Width != CellSize || drawn.Height != CellSize)
                throw new InvalidDataException($"{files[i]} is {drawn.Width} x {drawn.Height}; a face needs {CellSize} x {CellSize}");
            // Cells run left to right, then down: index 5 goes to 256, 256.
            sheet.Put(Texels.From(drawn), i % Columns * CellSize, i / Columns * CellSize, 0);
        }
        sheet.Save(output);
    }
}
