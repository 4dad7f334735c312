using System.Collections;
using System.Globalization;
using System.Numerics;
using System.Reflection;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Game.World;

/// <summary>
/// Fills records of a map from JSON, field by field of the same name. A field without a value keeps its default. Texts, places
/// and colours of another kind read as none, list entries of another kind are skipped; a wrong number or list is an error.
/// </summary>
static class MapJson
{
    /// <exception cref="InvalidDataException">A number or a list is no such thing.</exception>
    public static T Read<T>(JsonObject json) where T : class, new() => (T)Fill(new T(), json);

    /// <summary>
    /// The way back, for tools that make maps; nothing in this client does. What is null is left out, and all that the record doesn't
    /// have of its file is lost.
    /// </summary>
    public static JsonObject Write(object record) => new(record.GetType().GetFields(BindingFlags.Public | BindingFlags.Instance)
        .Select(field => KeyValuePair.Create(field.Name, ToNode(field.GetValue(record)))).Where(static field => field.Value is not null));

    static JsonNode? ToNode(object? value) => value switch
    {
        null => null,
        string text => text,
        bool flag => flag,
        int number => number,
        // Without an exponent, which would be read as 0.
        float number => decimal.Parse(number.ToString(CultureInfo.InvariantCulture), NumberStyles.Float, CultureInfo.InvariantCulture),
        Vector3 place => new JsonObject { ["x"] = ToNode(place.X), ["y"] = ToNode(place.Y), ["z"] = ToNode(place.Z) },
        Colour colour => new JsonObject { ["r"] = ToNode(colour.R), ["g"] = ToNode(colour.G), ["b"] = ToNode(colour.B), ["a"] = ToNode(colour.A) },
        IEnumerable list => new JsonArray([.. list.Cast<object?>().Select(ToNode).OfType<JsonNode>()]),
        _ => Write(value),
    };

    static object Fill(object record, JsonObject json)
    {
        foreach (var field in record.GetType().GetFields(BindingFlags.Public | BindingFlags.Instance))
            if (json.TryGetPropertyValue(field.Name, out var value))
                field.SetValue(record, Convert(value, field.FieldType, field.Name));
        return record;
    }

    static object? Convert(JsonNode? value, Type type, string name)
    {
        if (type == typeof(string))
            return value is JsonValue text && text.TryGetValue<string>(out var read) ? read : null;
        if (type == typeof(Vector3))
            return new Vector3(Share(value, "x"), Share(value, "y"), Share(value, "z"));
        if (type == typeof(Colour))
            return new Colour(Share(value, "r"), Share(value, "g"), Share(value, "b"), Share(value, "a"));
        if (type == typeof(bool))
            return value?.GetValueKind() switch { JsonValueKind.True => true, JsonValueKind.False => false, _ => throw Wrong(value, name) };
        if (type == typeof(int))
            return Number(value, name, NumberStyles.AllowLeadingSign) is var number and >= int.MinValue and <= int.MaxValue ? (int)number : throw Wrong(value, name);
        if (type == typeof(float))
            return (float)Number(value, name, NumberStyles.Float);
        if (type.IsGenericType)
            return ReadList(value as JsonArray ?? throw Wrong(value, name), type, name);
        return value is JsonObject record ? Fill(Activator.CreateInstance(type)!, record) : null;
    }

    static IList ReadList(JsonArray array, Type type, string name)
    {
        var (list, kind) = ((IList)Activator.CreateInstance(type)!, type.GetGenericArguments()[0]);
        foreach (var entry in array)
            if (kind == typeof(int) || (kind == typeof(string) ? entry?.GetValueKind() == JsonValueKind.String : entry is JsonObject))
                list.Add(Convert(entry, kind, name));
        return list;
    }

    static float Share(JsonNode? value, string key) =>
        value is JsonObject parts && parts.TryGetPropertyValue(key, out var part) ? (float)Number(part, key, NumberStyles.Float) : 0;

    static double Number(JsonNode? value, string name, NumberStyles style)
    {
        if (value?.GetValueKind() != JsonValueKind.Number)
            throw Wrong(value, name);
        var text = value.ToJsonString();
        // The maps' editor writes an exponent only behind a decimal point; a bare one is nothing that it knows.
        if (text.Contains('e', StringComparison.OrdinalIgnoreCase) && !text.Contains('.'))
            return 0;
        return double.TryParse(text, style, CultureInfo.InvariantCulture, out var number) ? number : throw Wrong(value, name);
    }

    static InvalidDataException Wrong(JsonNode? value, string name) => new($"{name} can't be {value?.ToJsonString() ?? "null"}");
}
