/*
 * Turns texts into boxed values by a table of readers, one for each type, which Register can
 * extend or override. Read and CanRead both look a type up through ReaderOf, which first gives it
 * the chance to register itself, and enums without a reader are read by their names. Numbers are
 * read in the invariant culture, so a file means the same on every machine.
 */
using System.Collections.Concurrent;
using System.Globalization;
using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>Reads plain values from the texts in files.</summary>
public static class Values
{
    static readonly ConcurrentDictionary<Type, Func<string, object>> Readers = new()
    {
        [typeof(string)] = text => text.Replace("\\n", "\n"),
        [typeof(bool)] = text => bool.Parse(text),
        [typeof(int)] = text => int.Parse(text, CultureInfo.InvariantCulture),
        [typeof(long)] = text => long.Parse(text, CultureInfo.InvariantCulture),
        [typeof(float)] = text => Number(text),
        [typeof(double)] = text => double.Parse(text, CultureInfo.InvariantCulture),
        [typeof(Vector2)] = text => Numbers(text) is [var x, var y] ? new Vector2(x, y) : throw new FormatException(),
        [typeof(Vector3)] = text => Numbers(text) switch
        {
            [var x, var y] => new Vector3(x, y, 0),
            [var x, var y, var z] => new Vector3(x, y, z),
            _ => throw new FormatException(),
        },
        [typeof(Rect)] = text => Numbers(text) is [var x, var y, var w, var h] ? new Rect(x, y, w, h) : throw new FormatException(),
    };

    /// <summary>Lets files write values of a type of one's own.</summary>
    public static void Register<T>(Func<string, T> reader) where T : notnull => Readers[typeof(T)] = text => reader(text);

    /// <summary>
    /// May run the type's static constructor on the way. Ask this before Read, which throws an
    /// ArgumentException for a type that is neither an enum nor has a reader.
    /// </summary>
    public static bool CanRead(Type type) => type.IsEnum || ReaderOf(type) is not null;

    /// <exception cref="FormatException">The text is no such value.</exception>
    public static object Read(string text, Type type)
    {
        // A registered reader comes before the names of an enum.
        if (ReaderOf(type) is { } reader)
            return reader(text);
        return Enum.TryParse(type, text, ignoreCase: true, out var value) ? value
            : throw new FormatException($"one of {string.Join(", ", Enum.GetNames(type))}");
    }

    /// <summary>A type registers its reader in its static constructor, which may not have run yet.</summary>
    static Func<string, object>? ReaderOf(Type type)
    {
        // The runtime runs a static constructor only once, so asking again for a type without a
        // reader does no harm.
        if (!Readers.ContainsKey(type) && !type.IsEnum)
            RuntimeHelpers.RunClassConstructor(type.TypeHandle);
        return Readers.GetValueOrDefault(type);
    }

    /// <summary>What a value of the type looks like, for people who wrote another.</summary>
    public static string Example(Type type) =>
        type == typeof(Vector2) ? "two numbers, as in 200,72"
        : type == typeof(Vector3) ? "two or three numbers, as in 0,170"
        : type == typeof(Rect) ? "left, bottom, width and height"
        : type.IsEnum ? $"one of {string.Join(", ", Enum.GetNames(type))}"
        : type == typeof(bool) ? "true or false"
        : type.IsPrimitive ? "a number"
        : $"a {type.Name}";

    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    /// <summary>
    /// Blanks around a number are accepted, but an empty piece, as in "1,,2", throws a
    /// FormatException.
    /// </summary>
    static float[] Numbers(string text) => [.. text.Split(',').Select(Number)];
}
