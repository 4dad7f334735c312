using System.Collections;
using System.Collections.Concurrent;
using System.Globalization;
using System.Reflection;
using System.Security.Cryptography;

namespace ContentBuilder;

/// <summary>Sums up whatever a recipe has described, so that another colour for one person makes only him anew.</summary>
static class Fingerprint
{
    static readonly ConcurrentDictionary<Type, FieldInfo[]> Fields = [];

    /// <summary>Takes in every field of these things, and of all that they hold.</summary>
    public static string Of(params object?[] things)
    {
        using var bytes = new MemoryStream();
        using var writer = new BinaryWriter(bytes);
        Write(writer, things);
        return Convert.ToHexString(SHA256.HashData(bytes.GetBuffer().AsSpan(0, (int)bytes.Length)), 0, 12);
    }

    static void Write(BinaryWriter writer, object? thing)
    {
        switch (thing)
        {
            case null:
                writer.Write("nothing");
                break;
            case float number:
                writer.Write(number);
                break;
            case IConvertible value:
                writer.Write(value.ToString(CultureInfo.InvariantCulture));
                break;
            case IEnumerable list:
                foreach (var item in list)
                    Write(writer, item);
                writer.Write("end");
                break;
            case Delegate:
                throw new ArgumentException("What code does cannot be compared; take what it returns");
            default:
                writer.Write(thing.GetType().Name);
                foreach (var field in Fields.GetOrAdd(thing.GetType(), FieldsOf))
                    Write(writer, field.GetValue(thing));
                break;
        }
    }

    /// <summary>Those of its base types too, which reflection leaves out if they are private.</summary>
    static FieldInfo[] FieldsOf(Type type) =>
    [
        .. type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly),
        .. type.BaseType is { } parent ? FieldsOf(parent) : [],
    ];
}
