using System.Reflection;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;

namespace Game.Net;

/// <summary>
/// How servers and characters stand in JSON. A text of another kind counts as missing, a number of another kind fails the
/// whole list.
/// </summary>
static class ServerJson
{
    public static readonly JsonSerializerOptions Options = new()
    {
        IncludeFields = true,
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
        Converters = { new LenientText(), new LowBits<int>() },
    };

    /// <summary>Whatever is no object is left out.</summary>
    public static List<T> ReadAll<T>(JsonArray entries) => [.. entries.OfType<JsonObject>().Select(entry => entry.Deserialize<T>(Options)!)];

    /// <summary>The objects of a list, each made a record; null without the key. What is no list counts as an empty one.</summary>
    public static List<T>? ListOf<T>(JsonObject json, string key, Func<JsonObject, T> read) =>
        json.ContainsKey(key) ? [.. (json[key] as JsonArray ?? []).OfType<JsonObject>().Select(read)] : null;

    /// <summary>
    /// A record of which one part can be wrong without the others: a number of another kind keeps its default, and so does a text
    /// that must not be null.
    /// </summary>
    public static T ReadEach<T>(JsonObject json) where T : new()
    {
        var (record, nulls) = (new T(), new NullabilityInfoContext());
        foreach (var field in typeof(T).GetFields().Where(field => json.ContainsKey(field.Name)))
            try
            {
                var value = json[field.Name].Deserialize(field.FieldType, Options);
                if (value is not null || nulls.Create(field).WriteState == NullabilityState.Nullable)
                    field.SetValue(record, value);
            }
            catch (JsonException)
            {
                // It has its default.
            }
        return record;
    }

    /// <summary>What a record is read from; texts and lists that are null are left out.</summary>
    public static JsonObject Write<T>(T record) => JsonSerializer.SerializeToNode(record, Options)!.AsObject();

    /// <summary>"" when it is missing or no text.</summary>
    public static string TextOf(JsonObject json, string key) => json[key] is JsonValue value && value.TryGetValue(out string? text) ? text : "";

    /// <summary>0 when it is missing.</summary>
    /// <exception cref="JsonException">It is no whole number.</exception>
    public static int NumberOf(JsonObject json, string key) => json.ContainsKey(key) ? json[key].Deserialize<int>(Options) : 0;
}
