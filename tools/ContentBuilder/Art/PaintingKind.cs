using ContentBuilder.Build;
using SkiaSharp;

namespace ContentBuilder.Art;

/// <summary>
/// Whole pictures without clear parts: what lies in a folder under paintings becomes a resource of the same path.
/// Drawings in paintings itself are parts that others use.
/// </summary>
class PaintingKind : IContentKind
{
    const int Quality = 92;

    public IEnumerable<ContentJob> Jobs(ContentFolders folders)
    {
        var root = Path.Combine(folders.Sources, "paintings");
        if (!Directory.Exists(root))
            return [];
        return from folder in Directory.EnumerateDirectories(root)
               from file in Directory.EnumerateFiles(folder, "*.svg", SearchOption.AllDirectories)
               let output = folders.Resource(Path.ChangeExtension(Path.GetRelativePath(root, file), null), ".jpg")
               select new ContentJob([output], [.. Drawing.Sources(file)], "", () => Paint(file, output));
    }

    static void Paint(string file, string output)
    {
        using var painting = Picture.Load(file);
        using var stream = File.Create(output);
        painting.Encode(stream, SKEncodedImageFormat.Jpeg, Quality);
    }
}
