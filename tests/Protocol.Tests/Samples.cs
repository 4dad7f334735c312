/*
 * Makes test data by reflection for the round trips: Make creates an object and fills its members,
 * Value picks a value for a member's type, and the two call each other for nested records. Density
 * decides how many members are filled, and one seeded Random serves all choices, so a result
 * depends on the calls made before it. Show turns an object into text by a similar recursion, so
 * that two separate objects can be compared by content.
 */
using System.Collections;
using System.Reflection;
using com.zevazozadu.qv.proto;
using Protocol.Declarations;

namespace Protocol.Tests;

/// <summary>Fills records and messages of any class with random values, and compares what came back.</summary>
sealed class Samples(int seed)
{
    readonly Random _random = new(seed);

    /// <summary>What travels by itself, but for plain values.</summary>
    public static readonly Type[] Records =
        [.. typeof(MessageAttribute).Assembly.GetTypes().Where(static type => type.GetCustomAttribute<MessageAttribute>() is { Id: > 0 } && !type.IsSubclassOf(typeof(WireMessage)))];

    public static readonly Type[] Messages =
        [.. typeof(WireMessage).Assembly.GetTypes().Where(t => t.IsSubclassOf(typeof(WireMessage)))];

    /// <summary>How many of the fields hold something: none, all, or a mixture.</summary>
    public double Density { get; set; } = 0.5;

    /// <summary>
    /// Each member is filled when a draw from 0 up to but excluding 1 lies below Density: at 0 none
    /// is, at 1 all are. The rest keep what the constructor gave them.
    /// </summary>
    public object Make(Type type, int depth = 0)
    {
        var value = Activator.CreateInstance(type)!;
        foreach (var field in type.GetFields().Where(f => !f.IsLiteral))
            if (_random.NextDouble() < Density)
                field.SetValue(value, Value(field.FieldType, field.GetCustomAttribute<FieldAttribute>() is { Polymorphic: true }, depth));
        // A wire message offers all its public properties, other classes only those with a
        // FieldAttribute.
        foreach (var property in type.GetProperties().Where(p => p.GetCustomAttribute<FieldAttribute>() is not null || value is WireMessage))
        {
            if (_random.NextDouble() >= Density)
                continue;
            // A property without a setter must already hold a list; the random items are added to
            // that one.
            if (property.CanWrite)
                property.SetValue(value, Value(property.PropertyType, false, depth));
            else
                foreach (var item in (IList)Value(property.PropertyType, false, depth)!)
                    ((IList)property.GetValue(value)!).Add(item);
        }

        if (value is com.zevazozadu.qv.modules.player.data.props.PropsParam_41 param)
            param.probability = 0; // its inherited part stays behind
        return value;
    }

    object? Value(Type type, bool polymorphic, int depth)
    {
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>))
        {
            var list = (IList)Activator.CreateInstance(type)!;
            for (var i = _random.Next(4); i > 0; i--)
                list.Add(Value(type.GenericTypeArguments[0], polymorphic, depth + 1));
            return list;
        }

        // 127 and 128 lie on both sides of the step from one to two bytes in a varint.
        if (type == typeof(int))
            return Pick(0, 1, -1, 127, 128, int.MinValue, int.MaxValue, _random.Next());
        if (type == typeof(long))
            return Pick(0, 1, -1, 1L << 35, long.MinValue, long.MaxValue, _random.NextInt64());
        if (type == typeof(bool))
            return _random.Next(2) == 1;
        if (type == typeof(float))
            return Pick(0, 1.5f, -1, float.NaN, float.NegativeInfinity, float.Epsilon, _random.NextSingle());
        if (type == typeof(double))
            return Pick(0, 0.5, -1, double.NaN, double.MaxValue, _random.NextDouble());
        if (type == typeof(string))
            return Pick("", "a", "契印山河", "x\0\"'", "🐉", new string('长', _random.Next(300)));
        if (type == typeof(byte[]))
            return new byte[_random.Next(5)];
        // Consecutive keys can't collide: start 3 and count 2 give 3 to -3 and 4 to -4.
        if (type == typeof(Dictionary<int, int>))
            return Enumerable.Range(_random.Next(9), _random.Next(5)).ToDictionary(i => i, i => -i);
        if (type.IsEnum)
            return Pick([.. Enum.GetValues(type).Cast<object>()]);
        // The choices are functions, so only the picked one runs; as plain values, each call would
        // build a nested record first. Beyond depth 3 a fixed number ends the nesting.
        if (type == typeof(object))
            return depth > 3 ? 7 : Pick<Func<object>>(() => _random.Next(), () => "text", () => 1.5f, () => true, () => 5L, () => 0.5, () => Make(Records[_random.Next(Records.Length)], depth + 1))();
        // The declared type may be a base, so a random record assignable to it takes its place.
        // There must be one, as Pick fails on an empty array.
        if (polymorphic)
            type = Pick([.. Records.Where(r => r.IsAssignableTo(type))]);
        return Make(type, depth + 1);
    }

    T Pick<T>(params T[] choices) => choices[_random.Next(choices.Length)];

    /// <summary>All that a record holds, as text. A missing text counts as empty, as it does on the way.</summary>
    public static string Show(object? value) => value switch
    {
        null => "-",
        string text => $"'{text}'",
        IDictionary map => $"{{{string.Join(",", map.Keys.Cast<object>().Select(k => $"{k}:{map[k]}"))}}}",
        IEnumerable list => $"[{string.Join(",", list.Cast<object?>().Select(Show))}]",
        _ when value.GetType().IsPrimitive => $"{value}{value.GetType().Name[0]}",
        _ => $"{value.GetType().Name}({string.Join(",", value.GetType().GetFields().Where(f => !f.IsLiteral).OrderBy(f => f.Name).Select(f => Show(f, f.GetValue(value))))})",
    };

    /// <summary>
    /// A null list or map shows like an empty one, so that this difference alone doesn't fail a
    /// comparison. The first letter of the type's name tells Dictionary from List.
    /// </summary>
    static string Show(FieldInfo field, object? value) =>
        field.FieldType == typeof(string) ? Show(value ?? "")
        : field.FieldType.IsGenericType && value is null ? (field.FieldType.Name[0] == 'D' ? "{}" : "[]")
        : Show(value);
}
