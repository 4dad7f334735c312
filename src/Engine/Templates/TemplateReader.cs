/*
 * Turns the XML of a template into a tree of scene objects, in passes over one reader's shared
 * lists. Read parses the text and hands the root to ReadRoot, which needs the units before
 * anything else. ReadNode then walks down the elements, making each node with its components and
 * place and keeping the extras for later. Only when the tree stands do SetMembers, BindFields and
 * the pins get their turn. Mistakes go through Complain into one list, and ReadRoot throws them
 * together at the end, so a template with mistakes is not handed out.
 */
using System.Numerics;
using System.Xml;
using System.Xml.Linq;

namespace Engine;

/// <summary>Where a template file gets what it names; both give null for what is not there.</summary>
public interface ITemplateSources
{
    Styles Styles { get; }

    /// <summary>Another template, by its path.</summary>
    SceneObject? Template(string path);

    /// <summary>A picture, material, sound or any other asset.</summary>
    object? Asset(string path, Type type);
}

/// <summary>Makes a template of an XML file. It collects all mistakes before it gives up.</summary>
public sealed partial class TemplateReader
{
    /// <summary>The width for which styles and shared templates are drawn.</summary>
    public const float UsualUnits = 1760;

    readonly string _file;
    readonly ITemplateSources _sources;
    readonly List<string> _mistakes = [];
    /// <summary>
    /// In the order of the file, a parent before its children. Nodes that came inside a copied
    /// template are not in it; only those with an element of their own are.
    /// </summary>
    readonly List<FileNode> _nodes = [];
    /// <summary>
    /// From a parameter's name to the path of its node below the root and the name of what it sets
    /// there.
    /// </summary>
    readonly Dictionary<string, (string, string)> _parameters = [];
    /// <summary>
    /// Set once in ReadRoot, before any node is made. Its share of the usual units is the factor
    /// for styles and sprites: 880 units give 0.5.
    /// </summary>
    float _units = UsualUnits;

    TemplateReader(string file, ITemplateSources sources) => (_file, _sources) = (file, sources);

    /// <param name="file">The file's name for messages.</param>
    /// <exception cref="TemplateException">The file has mistakes; the message lists them all.</exception>
    public static SceneObject Read(string xml, string file, ITemplateSources sources)
    {
        XElement root;
        try
        {
            root = PlainXml.Parse(xml).Root!;
        }
        catch (XmlException error)
        {
            // Broken XML leaves no tree to go on with, so this one mistake is thrown at once.
            throw new TemplateException([$"{file}({error.LineNumber}): {error.Message}"]);
        }
        return new TemplateReader(file, sources).ReadRoot(root);
    }

    SceneObject ReadRoot(XElement root)
    {
        if (root.Attribute("units") is { } units)
            _units = (float)ReadValue(new FileNode(root, null!, null), "units", units.Value, typeof(float), UsualUnits);
        var node = ReadNode(root, null);
        if (node is not null)
        {
            // Each pass ends for all nodes before the next begins, because extras can still add
            // components and change inner nodes during this one.
            foreach (var made in _nodes)
                SetMembers(made);
            foreach (var made in _nodes)
                BindFields(made);
            foreach (var pin in node.GetAllBelow<Pin>())
                pin.Place();
            // A template that is another one with changes takes the same parameters.
            foreach (var (name, inner) in node.Template?.Parameters ?? [])
                _parameters.TryAdd(name, inner);
            // Replaces the info that came along when the root is a copy. Its parameters were added
            // only where this file has none of the same name, so the file's own win.
            node.Template = new TemplateInfo(_units, _parameters);
        }
        // The node is null only after MakeNode has complained, so null never gets out.
        return _mistakes.Count == 0 ? node! : throw new TemplateException(_mistakes);
    }

    /// <summary>Makes the node with its place and components; members wait until the whole tree stands.</summary>
    SceneObject? ReadNode(XElement element, FileNode? parent)
    {
        // Without a node the element's children are not read either, so mistakes inside a failed
        // "use" show up only once its template is found.
        var node = MakeNode(element, parent?.Node);
        if (node is null)
            return null;
        var made = new FileNode(element, node, parent);
        _nodes.Add(made);
        AddComponents(made);
        SetPlace(made);
        foreach (var child in element.Elements())
            switch (child.Name.LocalName)
            {
                case "component" or "set" or "parameter":
                    // Kept back because an extra may name a node further down, which is not made
                    // yet.
                    made.Extras.Add(child);
                    break;
                default:
                    ReadNode(child, made);
                    break;
            }
        return node;
    }

    SceneObject? MakeNode(XElement element, SceneObject? parent)
    {
        var name = element.Attribute("name")?.Value;
        // A root always has a name from here on, the file's if it gives none; a "use" further down
        // falls back to its template's name instead.
        if (parent is null)
            name ??= System.IO.Path.GetFileNameWithoutExtension(_file);
        if (element.Name.LocalName != "use")
            return parent?.AddChild(name ?? element.Name.LocalName) ?? SceneObject.NewTemplate(name!);
        var path = element.Attribute("template")?.Value ?? "";
        if (_sources.Template(path) is not { } template)
        {
            Complain(element, $"there is no template \"{path}\"");
            return null;
        }
        var copy = template.CopyAsTemplate(parent, name ?? template.Name);
        // Fits a template drawn for other units into this one: with 880 units here and 1760 there
        // the copy is scaled by 0.5, and so is the size of its touch area.
        var smaller = _units / (template.Template?.Units ?? UsualUnits);
        copy.LocalScale *= smaller;
        if (copy.Get<TouchArea>() is { Touch.Size: { } touch } area)
            area.Touch = new TouchSize(touch * smaller);
        return copy;
    }

    void AddComponents(FileNode made)
    {
        var element = made.Element;
        var kind = element.Name.LocalName;
        // The else below belongs to the inner if: "node" and "use" pass without a component, while
        // an unknown element gets a complaint but keeps its node, so that its children are checked
        // too.
        if (kind is not ("node" or "use"))
            if (ComponentTypes.OfElement(kind) is { } type)
                made.Add(Make(type));
            else
                Complain(element, $"there is no element \"{kind}\"{NearestName.Hint(kind, [.. ComponentTypes.Elements, "node", "use"])}");
        // Blanks and commas both part the names, and empty pieces are dropped, so "A, B" gives
        // two.
        foreach (var name in (element.Attribute("component")?.Value ?? "").Split([' ', ','], StringSplitOptions.RemoveEmptyEntries))
            AddNamed(made, element, name);
        // The area must be there before SetMembers, which passes "touch" on to Set like any other
        // member. One that the node already has is kept.
        if (element.Attribute("touch") is not null && made.Node.Get<TouchArea>() is null)
            made.Add(new TouchArea());
    }

    Component? AddNamed(FileNode made, XElement element, string name)
    {
        if (ComponentTypes.Named(name) is { } type)
            return made.Add(Make(type));
        Complain(element, $"there is no component {name}{NearestName.Hint(name, ComponentTypes.Names)}");
        return null;
    }

    Component Make(Type type)
    {
        // Needs a public constructor without parameters; otherwise CreateInstance throws, and that
        // is not collected as a mistake.
        var component = (Component)Activator.CreateInstance(type)!;
        // Pictures are drawn for the usual units.
        if (component is Sprite sprite)
            sprite.PixelSize = _units / UsualUnits;
        return component;
    }

    void SetPlace(FileNode made)
    {
        foreach (var attribute in made.Element.Attributes())
            SetPlace(made, made.Node, attribute.Name.LocalName, attribute.Value, 1);
    }

    void SetPlace(FileNode made, SceneObject node, string name, string text, float lengths)
    {
        // Names without a case are skipped in silence here, as SetMembers deals with them.
        switch (name)
        {
            case "at": node.LocalPosition = Read<Vector3>(made, name, text) * lengths; break;
            case "turn": node.LocalAngles = Read<Vector3>(made, name, text); break;
            // Multiplies instead of setting, so that the factor for units from MakeNode stays: "2"
            // on a copy scaled by 0.5 gives 1. A single number counts for all three axes.
            case "scale": node.LocalScale *= text.Contains(',') ? Read<Vector3>(made, name, text) : new Vector3(Read<float>(made, name, text)); break;
            case "active": node.Active = Read<bool>(made, name, text); break;
            case "layer": node.SetLayerBelow(Layers.Of(text)); break;
            case "tag": node.Tag = text; break;
        }
    }

    /// <summary>
    /// The cast unboxes, so reader and fallback must both give exactly a T.
    /// </summary>
    T Read<T>(FileNode made, string name, string text) where T : struct => (T)ReadValue(made, name, text, typeof(T), default(T));

    object ReadValue(FileNode made, string name, string text, Type type, object fallback)
    {
        try
        {
            return Values.Read(text, type);
        }
        catch (Exception error) when (error is FormatException or OverflowException)
        {
            // The fallback only lets reading go on to find further mistakes; ReadRoot throws in
            // the end. Exceptions of other kinds are not caught here.
            Complain(made.Element, $"{name}=\"{text}\" is not {Values.Example(type)}");
            return fallback;
        }
    }

    void SetMembers(FileNode made)
    {
        var element = made.Element;
        // The style goes first and the extras last, so that an element's own attributes are set
        // after those of its style.
        if (element.Attribute("style") is { } style)
            ApplyStyle(made, style.Value);
        foreach (var attribute in element.Attributes())
            if (!IsPlace(attribute.Name.LocalName))
                Set(made, made.Node, made.Element, attribute.Name.LocalName, attribute.Value, 1);
        foreach (var extra in made.Extras)
            ReadExtra(made, extra);
    }

    static bool IsPlace(string name) =>
        name is "name" or "component" or "template" or "style" or "units" or "at" or "turn" or "scale" or "active" or "layer" or "tag";

    void ApplyStyle(FileNode made, string style)
    {
        var kind = made.Element.Name.LocalName;
        if (_sources.Styles.Find(kind, style) is { } attributes)
            foreach (var (name, value) in attributes)
                Set(made, made.Node, made.Element, name, value, _units / UsualUnits);
        else
            Complain(made.Element, $"there is no {kind} style \"{style}\"{NearestName.Hint(style, _sources.Styles.NamesFor(kind))}");
    }

    void ReadExtra(FileNode made, XElement extra)
    {
        switch (extra.Name.LocalName)
        {
            case "component":
                // A missing name becomes "", which AddNamed looks up and reports like any other
                // name.
                if (AddNamed(made, extra, extra.Attribute("name")?.Value ?? "") is { } component)
                    foreach (var attribute in extra.Attributes().Where(attribute => attribute.Name.LocalName != "name"))
                        SetMember(made, component, extra, attribute.Name.LocalName, attribute.Value, 1);
                break;
            case "set":
                var path = extra.Attribute("node")?.Value ?? "";
                if (made.Node.FindChild(path) is not { } inner)
                {
                    Complain(extra, $"there is no node \"{path}\"");
                    break;
                }
                // Pairs the inner node with the "set" element, so that its attributes are read and
                // mistakes point to its line.
                SetPlace(new FileNode(extra, inner, made));
                foreach (var attribute in extra.Attributes().Where(attribute => attribute.Name.LocalName != "node" && !IsPlace(attribute.Name.LocalName)))
                    Set(made, inner, extra, attribute.Name.LocalName, attribute.Value, 1);
                break;
            case "parameter":
                // A name given twice keeps the later entry. Without "sets" the parameter sets the
                // member of its own name.
                _parameters[extra.Attribute("name")?.Value ?? ""] =
                    (PathFromRoot(made.Node, extra.Attribute("node")?.Value ?? ""), extra.Attribute("sets")?.Value ?? extra.Attribute("name")?.Value ?? "");
                break;
        }
    }

    static string PathFromRoot(SceneObject node, string path)
    {
        // Stops at the root, whose name is left out: "Icon" from node B in A below the root gives
        // "A/B/Icon", and the root itself with no path gives "".
        for (; node.Parent is not null; node = node.Parent)
            path = path == "" ? node.Name : $"{node.Name}/{path}";
        return path;
    }

    void Complain(XElement element, string what) => _mistakes.Add(Mistake(element, what));

    string Mistake(XElement element, string what)
    {
        // An element without a name borrows its parent's, so a "set" is reported with the node
        // around it.
        var name = element.Attribute("name")?.Value ?? element.Parent?.Attribute("name")?.Value;
        return $"{_file}({((IXmlLineInfo)element).LineNumber}): {element.Name.LocalName}{(name is null ? "" : $" \"{name}\"")}: {what}";
    }
}
