using System.Reflection;

namespace Engine;

/// <summary>The component classes that files may name, and the elements that stand for some of them.</summary>
public static class ComponentTypes
{
    static readonly Dictionary<string, Type> ByName = [];
    static readonly Dictionary<string, Type> ByElement = [];
    static readonly HashSet<Assembly> Known = [];

    static ComponentTypes() => Add(typeof(Component).Assembly);

    public static IEnumerable<string> Names => ByName.Keys;

    public static IEnumerable<string> Elements => ByElement.Keys;

    /// <summary>Lets files name the component classes of an assembly; their simple names must be unique.</summary>
    public static void Add(Assembly assembly)
    {
        if (!Known.Add(assembly))
            return;
        foreach (var type in assembly.GetTypes())
        {
            if (type.IsAbstract || type.ContainsGenericParameters || !type.IsAssignableTo(typeof(Component)))
                continue;
            if (!ByName.TryAdd(type.Name, type))
                throw new InvalidOperationException($"Two components are named {type.Name}: {type} and {ByName[type.Name]}");
            if (type.GetCustomAttribute<InFileAttribute>(inherit: false) is { } element)
                ByElement.Add(element.Name, type);
        }
    }

    public static Type? Named(string name) => ByName.GetValueOrDefault(name);

    public static Type? OfElement(string element) => ByElement.GetValueOrDefault(element);
}
