namespace Engine;

/// <summary>Named sets of attributes: how things look, told once. One style may build on another with "like".</summary>
public sealed class Styles
{
    readonly Dictionary<string, Dictionary<string, string>> _styles = [];

    /// <exception cref="FormatException">A style is named twice or builds on one that does not stand before it.</exception>
    public static Styles Parse(string xml)
    {
        var styles = new Styles();
        foreach (var element in PlainXml.Parse(xml).Root!.Elements())
        {
            var attributes = element.Attributes().ToDictionary(attribute => attribute.Name.LocalName, attribute => attribute.Value);
            if (!attributes.Remove("name", out var name))
                throw new FormatException($"A {element.Name} style has no name");
            if (attributes.Remove("like", out var like))
                foreach (var (key, value) in styles.Find(element.Name.LocalName, like) ?? throw new FormatException($"Style {name} is like {like}, which does not stand before it"))
                    attributes.TryAdd(key, value);
            if (!styles._styles.TryAdd(element.Name + " " + name, attributes))
                throw new FormatException($"Two {element.Name} styles are named {name}");
        }
        return styles;
    }

    public IReadOnlyDictionary<string, string>? Find(string element, string name) => _styles.GetValueOrDefault(element + " " + name);

    public IEnumerable<string> NamesFor(string element) =>
        _styles.Keys.Where(key => key.StartsWith(element + " ", StringComparison.Ordinal)).Select(key => key[(element.Length + 1)..]);
}
