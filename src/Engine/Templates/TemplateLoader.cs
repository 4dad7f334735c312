using System.Text;
using System.Xml;

namespace Engine;

/// <summary>Packaged XML files: screens and other trees of nodes become templates, anything else stays text.</summary>
sealed class TemplateLoader : IAssetLoader, ITemplateSources
{
    const string StylesPath = "Styles";

    public IReadOnlyList<string> Extensions => [".xml"];

    public Styles Styles => Resources.Load<Styles>(StylesPath) ?? new Styles();

    public object Load(AssetFile file)
    {
        var text = new TextAsset(file.Name, file.Bytes);
        return RootOf(file.Bytes) switch
        {
            "styles" => Styles.Parse(text.Text),
            "node" or "use" => TemplateReader.Read(text.Text, file.Path + file.Extension, this),
            { } element when ComponentTypes.OfElement(element) is not null => TemplateReader.Read(text.Text, file.Path + file.Extension, this),
            _ => text,
        };
    }

    public SceneObject? Template(string path) => Resources.Load<SceneObject>(path);

    public object? Asset(string path, Type type) =>
        type == typeof(AtlasSprite) ? AtlasSprite.Load(path)
        : type == typeof(Mesh) ? Template(path)?.GetBelow<Renderer>()?.Mesh
        : Resources.Load(path) is { } asset && type.IsInstanceOfType(asset) ? asset : null;

    /// <summary>The name of the first element; a file that is no XML is read whole, and its reader tells what is wrong.</summary>
    static string? RootOf(byte[] xml)
    {
        try
        {
            using var reader = XmlReader.Create(new StringReader(Encoding.UTF8.GetString(xml).TrimStart('\ufeff')), new XmlReaderSettings { DtdProcessing = DtdProcessing.Ignore });
            return reader.MoveToContent() == XmlNodeType.Element ? reader.Name : null;
        }
        catch (XmlException)
        {
            return "node";
        }
    }
}
