using System.Xml.Linq;

namespace ContentBuilder.Art;

/// <summary>
/// An SVG source with every use replaced by a copy of what it names: a part of the same drawing ("#ear"), a part of
/// another ("../frames.svg#pet") or all of another ("../mail.svg").
/// </summary>
static class Drawing
{
    public static readonly XNamespace Svg = "http://www.w3.org/2000/svg";

    public static XDocument Load(string file) => Resolve(SourceFile.Xml(file), file);

    /// <param name="file">Where names without a file are looked up.</param>
    public static XDocument Resolve(XDocument drawing, string file)
    {
        while (Uses(drawing).FirstOrDefault() is { } use)
        {
            var (source, id) = Reference(use, file);
            var part = source == file ? drawing : Load(source);
            var shapes = id == "" ? part.Root!.Elements() : part.Descendants().Where(element => (string?)element.Attribute("id") == id);
            XElement[] copies = [.. shapes.Select(shape => new XElement(shape))];
            if (copies.Length == 0)
                throw SourceFile.Slip(use, $"{Path.GetFileName(source)} has no part \"{id}\"");
            foreach (var copy in copies.Where(_ => id != ""))
                copy.SetAttributeValue("id", null);
            use.ReplaceWith(new XElement(Svg + "g", use.Attributes().Where(attribute => attribute.Name != "href"), copies));
            if (source != file && id != "")
                drawing.Root!.AddFirst(part.Root!.Elements(Svg + "defs"));
        }
        return drawing;
    }

    /// <summary>The file itself and every file that it takes parts from.</summary>
    public static IEnumerable<string> Sources(string file) =>
        Path.GetExtension(file) == ".svg"
            ? Uses(SourceFile.Xml(file)).Select(use => Reference(use, file).File).Where(source => source != file).Distinct().SelectMany(Sources).Prepend(file)
            : [file];

    static IEnumerable<XElement> Uses(XDocument drawing) => drawing.Descendants(Svg + "use");

    static (string File, string Id) Reference(XElement use, string file)
    {
        var reference = ((string?)use.Attribute("href"))?.Split('#') ?? throw SourceFile.Slip(use, "a use needs a href");
        var source = reference[0] == "" ? file : Path.GetFullPath(reference[0], Path.GetDirectoryName(file)!);
        return File.Exists(source) ? (source, reference.ElementAtOrDefault(1) ?? "") : throw SourceFile.Slip(use, $"there is no {reference[0]}");
    }
}
