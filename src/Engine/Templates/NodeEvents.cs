/*
 * Pairs each event attribute with the code that adds a ButtonMessage for it and the argument type
 * that its handler is checked against; TemplateReader.Set looks the attribute up, reads the call
 * and then runs Add.
 */
namespace Engine;

/// <summary>The attributes, such as "click", that add a component which calls an operation.</summary>
public static class NodeEvents
{
    /// <summary>
    /// Case matters here, unlike in member names: "Click" finds nothing.
    /// </summary>
    static readonly Dictionary<string, (Action<SceneObject, Call> Add, Type? Argument)> Known = new()
    {
        ["click"] = (static (node, call) => ButtonMessage.Add(node, call, ButtonEvent.Click), typeof(SceneObject)),
        ["press"] = (static (node, call) => ButtonMessage.Add(node, call, ButtonEvent.Press), typeof(SceneObject)),
        ["release"] = (static (node, call) => ButtonMessage.Add(node, call, ButtonEvent.Release), typeof(SceneObject)),
    };

    internal static (Action<SceneObject, Call> Add, Type? Argument)? Find(string attribute) =>
        Known.TryGetValue(attribute, out var known) ? known : null;
}
