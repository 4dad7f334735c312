namespace Engine;

/// <summary>The attributes, such as "click", that add a component which calls an operation.</summary>
public static class NodeEvents
{
    static readonly Dictionary<string, (Action<SceneObject, Call> Add, Type? Argument)> Known = [];

    /// <param name="argument">What the event passes, against which handlers are checked.</param>
    public static void Register(string attribute, Action<SceneObject, Call> add, Type? argument = null) =>
        Known[attribute] = (add, argument);

    internal static (Action<SceneObject, Call> Add, Type? Argument)? Find(string attribute) =>
        Known.TryGetValue(attribute, out var known) ? known : null;
}
