/*
 * Lays the face drawings into a grid of equal cells, where a file's index in the result of
 * FaceCells.Files alone decides its place. Jobs names the inputs and the output, and Draw does the
 * work when the job runs.
 */
namespace ContentBuilder.Art;

/// <summary>Draws all faces into one texture.</summary>
class FaceKind : IContentKind
{
    const int CellSize = 256, Columns = 4;

    public IEnumerable<ContentJob> Jobs(ContentFolders folders)
    {
        var files = FaceCells.Files(folders);
        if (files.Length == 0)
            yield break;
        var output = folders.Resource(FaceCells.Picture, ".png");
        yield return new ContentJob([output], [.. files.SelectMany(Drawing.Sources).Distinct()], "", () => Draw(files, output));
    }

    static void Draw(string[] files, string output)
    {
        // Rounded up to full rows: 5 faces need (5 + 3) / 4 = 2, so 1024 x 512.
        var sheet = new Texels(CellSize * Columns, CellSize * ((files.Length + Columns - 1) / Columns));
        for (var i = 0; i < files.Length; i++)
        {
            using var drawn = Picture.Load(files[i]);
            if (drawn.Width != CellSize || drawn.Height != CellSize)
                throw new InvalidDataException($"{files[i]} is {drawn.Width} x {drawn.Height}; a face needs {CellSize} x {CellSize}");
            // Index 5 goes to column 1 of row 1, at 256, 256.
            sheet.Put(Texels.From(drawn), i % Columns * CellSize, i / Columns * CellSize, 0);
        }
        sheet.Save(output);
    }
}
