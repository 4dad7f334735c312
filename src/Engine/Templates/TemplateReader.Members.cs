/*
 * Decides what an attribute's text means and puts the result into the node. Set picks the
 * receiver; for a component's member, SetMember has ReadMember choose by the member's type between
 * a call, a plain value, a list and a reference. Whatever can't be resolved goes to Complain and
 * comes back as null, which leaves a single member untouched. SetMember notes in Filled what
 * attributes have named, and BindFields relies on that, so it must run after the attributes are
 * set and the nodes of the file stand in _nodes.
 */
using System.Numerics;
using System.Xml.Linq;

namespace Engine;

/// <summary>How attributes become values, references and handlers of components.</summary>
public sealed partial class TemplateReader
{
    /// <summary>Sets an attribute on a node: a parameter of the template it comes from, a handler, or a component's member.</summary>
    void Set(FileNode made, SceneObject node, XElement element, string name, string text, float lengths)
    {
        // Parameters go first and lead to another Set on the inner node. The last test stops a
        // parameter that stands for itself on the same node from calling Set forever; it goes on
        // below as an ordinary attribute. Lengths change units on the way in: with 880 units in
        // the template and 1760 here, a factor of 1 becomes 0.5.
        if (node.Template is { } template && template.Parameters.TryGetValue(name, out var inner)
            && (inner.Node == "" ? node : node.FindChild(inner.Node)) is { } target && (target != node || inner.Attribute != name))
        {
            // What lies inside is measured in the template's own units.
            Set(made, target, element, inner.Attribute, text, target == node ? lengths : lengths * template.Units / _units);
            return;
        }
        // Such a name never reaches the events or members below, even if a component has a member
        // called so.
        if (IsPlace(name))
        {
            SetPlace(made, node, name, text, lengths);
            return;
        }
        // A component's own member wins over an event of the same name.
        if (NodeEvents.Find(name) is { } add && !node.Components.Any(component => Member.Of(component.GetType()).ContainsKey(name)))
        {
            if (ReadCall(made, element, name, text, add.Argument) is { } call)
                add.Add(node, call);
            return;
        }
        // Only the first component with such a member gets the value, so the order of components
        // decides.
        foreach (var component in node.Components)
            if (Member.Of(component.GetType()).ContainsKey(name))
            {
                SetMember(made, component, element, name, text, lengths);
                return;
            }
        var known = node.Components.SelectMany(component => Member.Of(component.GetType()).Keys).Concat(node.Template?.Parameters.Keys ?? Enumerable.Empty<string>());
        Complain(element, $"nothing here has \"{name}\"{NearestName.Hint(name, known)}");
    }

    void SetMember(FileNode made, Component component, XElement element, string name, string text, float lengths)
    {
        if (!Member.Of(component.GetType()).TryGetValue(name, out var member))
        {
            Complain(element, $"{component.GetType().Name} has no field \"{name}\"{NearestName.Hint(name, Member.Of(component.GetType()).Keys)}");
            return;
        }
        // Noted before the text is read, so that "none" or a failed reading also counts as filled
        // and BindFields does not complain again. It takes member.Name because the file may write
        // the name in another case.
        made.Filled.Add((component, member.Name));
        // For a string "none" is ordinary text, and value types have to read it themselves.
        if (text == "none" && !member.Type.IsValueType && member.Type != typeof(string))
            return;
        if (ReadMember(made, component, element, member, text) is { } value)
            member.Set(component, member.IsLength && lengths != 1 ? Scaled(value, lengths) : value);
    }

    /// <summary>
    /// Other types pass unchanged even when marked as a length, lists of numbers among them.
    /// </summary>
    static object Scaled(object value, float factor) => value switch
    {
        float number => number * factor,
        Vector2 size => size * factor,
        Vector3 size => size * factor,
        _ => value,
    };

    object? ReadMember(FileNode made, Component component, XElement element, Member member, string text)
    {
        var type = member.Type;
        if (type == typeof(Call))
            return ReadCall(made, element, member.Name, text, member.Passes);
        // Nullable types are read as what they wrap, "float?" as float. This comes before the test
        // for lists, so a collection that Values can read itself is not split at commas.
        if (Values.CanRead(Nullable.GetUnderlyingType(type) ?? type))
            return ReadValue(made, member.Name, text, Nullable.GetUnderlyingType(type) ?? type, null!);
        if (ItemType(type) is { } item)
            return ReadList(made, component.Node, element, member.Name, text, type, item);
        return ReadReference(component.Node, element, member.Name, text, type);
    }

    /// <summary>
    /// List&lt;float&gt; and float[] both give float; any other collection gives null and is then
    /// read as a reference.
    /// </summary>
    static Type? ItemType(Type type) =>
        type.IsArray ? type.GetElementType()
        : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? type.GetGenericArguments()[0]
        : null;

    /// <summary>Entries in order, with commas between them; "Group/*" stands for all children of a node.</summary>
    object ReadList(FileNode made, SceneObject from, XElement element, string name, string text, Type type, Type item)
    {
        var values = new List<object?>();
        // "A, ,B" gives two entries and an empty text an empty list. An entry that fails still
        // takes its place, as null or the item type's default, so that the others keep their
        // positions; a missing group adds nothing.
        foreach (var entry in text.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
            if (Values.CanRead(item))
                values.Add(ReadValue(made, name, entry, item, null!));
            else if (entry.EndsWith("/*", StringComparison.Ordinal))
            {
                if (ReadReference(from, element, name, entry[..^2], typeof(SceneObject)) is SceneObject group)
                    foreach (var child in group.Children)
                        values.Add(AsType(element, name, child, item));
            }
            else
                values.Add(ReadReference(from, element, name, entry, item));
        // The array needs the exact item type, known only at run time: the member's setter or the
        // constructor of List<T> would not take an object[].
        var array = Array.CreateInstance(item, values.Count);
        for (var i = 0; i < values.Count; i++)
            array.SetValue(values[i], i);
        return type.IsArray ? array : Activator.CreateInstance(type, array)!;
    }

    /// <summary>A node or component by its path in this file, or an asset by its path in the package.</summary>
    object? ReadReference(SceneObject from, XElement element, string name, string text, Type type)
    {
        // An interface is looked for among the components of a node, never among the assets.
        if (type == typeof(SceneObject) || type.IsAssignableTo(typeof(Component)) || type.IsInterface)
        {
            // Only a SceneObject member can hold a template; for a component type the same text is
            // taken as a node's path.
            if (text.StartsWith("template:", StringComparison.Ordinal) && type == typeof(SceneObject))
            {
                if (_sources.Template(text["template:".Length..]) is { } template)
                    return template;
                Complain(element, $"there is no template \"{text["template:".Length..]}\" for {name}");
                return null;
            }
            if (Node(from, text) is { } node)
                return AsType(element, name, node, type);
            Complain(element, $"{name}: there is no node \"{text}\"{NearestName.Hint(text, _nodes.Select(made => made.Node.Name))}");
            return null;
        }
        if (_sources.Asset(text, type) is { } asset)
            return asset;
        var mistake = $"{name}: there is no {type.Name} \"{text}\"";
        // A release may bring large pictures and sounds later than its screens, which can do without.
        if (type == typeof(Texture) || type == typeof(AudioClip))
            Log.Error(Mistake(element, mistake));
        else
            Complain(element, mistake);
        return null;
    }

    /// <summary>"." is the node itself, "/A/B" starts at the file's root, anything else below the node.</summary>
    SceneObject? Node(SceneObject from, string path) =>
        path == "." ? from
        : path == "/" ? _nodes[0].Node
        : path.StartsWith('/') ? _nodes[0].Node.FindChild(path[1..])
        : from.FindChild(path);

    object? AsType(XElement element, string name, SceneObject node, Type type)
    {
        if (OfType(node, type) is { } found)
            return found;
        Complain(element, $"{name}: the node \"{node.Name}\" has no {type.Name}");
        return null;
    }

    static object? OfType(SceneObject node, Type type)
    {
        if (type == typeof(SceneObject))
            return node;
        // Subclasses and implementations of an interface match too; the first found is taken, and
        // null means none.
        return node.GetAllBelow<Component>().Find(type.IsInstanceOfType);
    }

    /// <summary>
    /// "OnOk" is an operation of the nearest component above that has it, "Path:OnOk" one of another node, and
    /// "BattleController:OnOk" one of a component whose node code sets later.
    /// </summary>
    Call? ReadCall(FileNode made, XElement element, string name, string text, Type? argument)
    {
        // Event attributes come here straight from Set, without the test for "none" in SetMember.
        if (text == "none")
            return null;
        // The last colon divides: "A:B:OnOk" gives "A:B" and "OnOk". Without one the index is -1,
        // so the operation starts at 0 and is the whole text.
        var colon = text.LastIndexOf(':');
        var operation = text[(colon + 1)..];
        // A component class wins over a node of the same name, and a missing handler does not lead
        // back to the node. The call has no target yet.
        if (colon >= 0 && ComponentTypes.Named(text[..colon]) is { } later)
        {
            if (Messages.Has(later, operation, argument))
                return new Call(null, operation);
            Complain(element, $"{name}: {later.Name} has no handler \"{operation}\"{NearestName.Hint(operation, Messages.Names(later))}");
            return null;
        }
        if (colon >= 0)
        {
            // The path starts at the node of the element, and the node found must answer itself;
            // its parents are not asked.
            if (Node(made.Node, text[..colon]) is { } target && Answers(target))
                return new Call(target, operation);
        }
        else
        {
            // Starts with the node itself and climbs only through nodes of this file; the nearest
            // that answers becomes the target.
            for (var above = made; above is not null; above = above.Parent)
                if (Answers(above.Node))
                    return new Call(above.Node, operation);
        }
        // Hints leave out the handlers of the engine's own components.
        var handlers = Above(made).SelectMany(node => node.Components).Where(component => component.GetType().Assembly != typeof(Component).Assembly)
            .SelectMany(component => Messages.Names(component.GetType()));
        Complain(element, $"{name}: no component here has a handler \"{operation}\"{NearestName.Hint(operation, handlers)}");
        return null;

        bool Answers(SceneObject node) => node.Components.Any(component => Messages.Has(component.GetType(), operation, argument));
    }

    static IEnumerable<SceneObject> Above(FileNode made)
    {
        for (var above = made; above is not null; above = above.Parent)
            yield return above.Node;
    }

    /// <summary>Fills the marked fields that no attribute has filled with the nodes of the same name.</summary>
    void BindFields(FileNode made)
    {
        // Components that come with a used template are not in Own, so their open fields are not
        // reported here.
        foreach (var component in made.Own)
            foreach (var member in Member.Of(component.GetType()).Values)
            {
                if (!member.IsFromFile || made.Filled.Contains((component, member.Name)))
                    continue;
                // Exactly one node below must bear the name, in the same case, though attributes
                // may differ in case. For a field "title", a node "Title" does not count and the
                // field is reported as open; the component's own node never counts.
                var named = _nodes.Where(other => other.Node.Name == member.Name && other.IsBelow(made)).ToList();
                if (named.Count > 1)
                    Complain(made.Element, $"{component.GetType().Name}.{member.Name}: {named.Count} nodes have this name");
                else if (named.Count == 0)
                    Complain(made.Element, $"{component.GetType().Name}.{member.Name} is open: name a node so, or write {member.Name}=\"none\"");
                else if (OfType(named[0].Node, member.Type) is { } value)
                    member.Set(component, value);
                else
                    Complain(named[0].Element, $"{component.GetType().Name}.{member.Name}: the node has no {member.Type.Name}");
            }
    }
}
