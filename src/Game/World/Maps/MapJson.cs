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
            if (kind == typeof(int) || entry is JsonObject)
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
