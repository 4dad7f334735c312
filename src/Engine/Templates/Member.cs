/*
 * Turns a component class, by reflection, into a table of the members that files may set, each
 * with its type, marks and setter. Of serves the table from a cache, which Read fills by passing
 * each member to Make. Callers get the cached dictionary itself and must only read it.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

/// <summary>A property or field of a component that files may set.</summary>
sealed record Member(string Name, Type Type, bool IsFromFile, bool IsLength, Type? Passes, Action<object, object?> Set)
{
    static readonly ConcurrentDictionary<Type, Dictionary<string, Member>> Known = new();

    /// <summary>By the name in files, whatever its case.</summary>
    public static Dictionary<string, Member> Of(Type component) => Known.GetOrAdd(component, Read);

    static Dictionary<string, Member> Read(Type component)
    {
        var members = new Dictionary<string, Member>(StringComparer.OrdinalIgnoreCase);
        // Reflection on a derived type leaves out the private members of its bases, so each class
        // is asked in turn. TryAdd keeps the first, so a derived member hides a base one of the
        // same name, whatever its case.
        for (var type = component; type is not null && type != typeof(object); type = type.BaseType)
            foreach (var info in type.GetMembers(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
                if (Make(info) is { } member)
                    members.TryAdd(member.Name, member);
        return members;
    }

    static Member? Make(MemberInfo info)
    {
        var fromFile = info.IsDefined(typeof(FromFileAttribute));
        var name = info.GetCustomAttribute<InFileAttribute>()?.Name ?? info.Name;
        var length = info.IsDefined(typeof(LengthAttribute));
        var passes = info.GetCustomAttribute<PassesAttribute>()?.Type;
        // A member that is not public counts only with FromFile, even if InFile names it.
        return info switch
        {
            FieldInfo field when (field.IsPublic || fromFile) && !field.IsInitOnly =>
                new Member(name, field.FieldType, fromFile, length, passes, field.SetValue),
            PropertyInfo { CanWrite: true } property when (property.SetMethod!.IsPublic || fromFile) && property.GetIndexParameters().Length == 0 =>
                new Member(name, property.PropertyType, fromFile, length, passes, property.SetValue),
            _ => null,
        };
    }
}
