using System.Reflection;

namespace Protocol.Stories;

/// <summary>How a class of stories lies in the bytes: its own fields, and its derived classes as messages within.</summary>
sealed class StoryClass
{
    static readonly Dictionary<Type, StoryClass> Known = Find();

    StoryClass(Type type)
    {
        Type = type;
        Number = type.GetCustomAttribute<PartAttribute>()?.Number ?? 0;
        var usual = Activator.CreateInstance(type)!;
        Fields = [.. type.GetFields(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly)
            .Select(field => new StoryField(field, field.GetCustomAttribute<FieldAttribute>()!.Number, field.GetValue(usual)))
            .OrderBy(static field => field.Number)];
    }

    public Type Type { get; }

    /// <summary>Of the field that holds it within its base.</summary>
    public int Number { get; }

    /// <summary>In the order of their numbers, like the parts.</summary>
    public StoryField[] Fields { get; }

    public StoryClass[] Parts { get; private set; } = [];

    /// <summary>The class that a message of this type begins with.</summary>
    /// <exception cref="ArgumentException">It belongs to no story.</exception>
    public static StoryClass RootOf(Type type)
    {
        if (!Known.ContainsKey(type))
            throw new ArgumentException($"{type} belongs to no story");
        return Known[type == typeof(SceneStoryInfo) ? type : typeof(BaseStoryInst)];
    }

    static Dictionary<Type, StoryClass> Find()
    {
        var all = typeof(SceneStoryInfo).Assembly.GetTypes()
            .Where(static type => type == typeof(SceneStoryInfo) || type.IsAssignableTo(typeof(BaseStoryInst)))
            .ToDictionary(static type => type, static type => new StoryClass(type));
        foreach (var parts in all.Values.Where(static part => part.Number > 0).GroupBy(static part => part.Type.BaseType!))
            all[parts.Key].Parts = [.. parts.OrderBy(static part => part.Number)];
        return all;
    }
}

/// <param name="Usual">The value that is left out.</param>
sealed record StoryField(FieldInfo Field, int Number, object? Usual);
