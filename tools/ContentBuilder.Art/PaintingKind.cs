using SkiaSharp;

namespace ContentBuilder.Art;

/// <summary>
/// Whole pictures: what lies in a folder under paintings becomes a resource of the same path. One with clear parts says
/// data-clear="true" on its root. Drawings in paintings itself are parts that others use.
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
               let isClear = (bool?)SourceFile.Xml(file).Root!.Attribute("data-clear") is true
               let output = folders.Resource(Path.ChangeExtension(Path.GetRelativePath(root, file), null), isClear ? ".png" : ".jpg")
               select new ContentJob([output], [.. Drawing.Sources(file)], "", () => Paint(file, output, isClear));
    }

    static void Paint(string file, string output, bool isClear)
    {
        using var painting = Picture.Load(file);
        using var stream = File.Create(output);
        painting.Encode(stream, isClear ? SKEncodedImageFormat.Png : SKEncodedImageFormat.Jpeg, Quality);
    }
}
