/*
 * Lets JSON with values of an unexpected kind be read as far as it fits, by comparing the first
 * token of a value with the one its type calls for. The factory serves lists and string-keyed
 * tables, while LeaveOutOtherKinds attaches a converter to other class-typed properties. All of
 * them read through TryRead, which hands a fitting value back to the serializer with the same
 * options, so nested lists and tables are treated alike.
 */
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Game.Assets;

/// <summary>Reads lists and tables by name, and leaves out entries that are of another kind than the rest.</summary>
sealed class LenientTables : JsonConverterFactory
{
    public override bool CanConvert(Type type) =>
        type.IsGenericType && (type.GetGenericTypeDefinition() == typeof(Dictionary<,>) && type.GetGenericArguments()[0] == typeof(string)
            || type.GetGenericTypeDefinition() == typeof(List<>));

    public override JsonConverter CreateConverter(Type type, JsonSerializerOptions options)
    {
        // The last argument is the item type of a list and the value type of a table.
        var kind = type.GetGenericArguments()[^1];
        var converter = type.GetGenericTypeDefinition() == typeof(List<>) ? typeof(OfList<>) : typeof(OfTable<>);
        return (JsonConverter)Activator.CreateInstance(converter.MakeGenericType(kind))!;
    }

    /// <summary>Leaves a property empty where the text has something else than its record.</summary>
    public static void LeaveOutOtherKinds(JsonTypeInfo type)
    {
        // Strings count as classes here too. Types that a registered converter takes are passed
        // over, so lists and tables stay with the factory.
        foreach (var property in type.Properties)
            if (property.PropertyType.IsClass && !type.Options.Converters.Any(converter => converter.CanConvert(property.PropertyType)))
                property.CustomConverter = (JsonConverter)Activator.CreateInstance(typeof(OfRecord<>).MakeGenericType(property.PropertyType))!;
    }

    /// <summary>Reads the next entry; false when it is of another kind and was skipped.</summary>
    static bool TryRead<T>(ref Utf8JsonReader reader, JsonSerializerOptions options, out T entry)
    {
        // Either branch leaves the reader on the last token of the value, so the caller's next
        // Read reaches the following entry. Only the kind is checked: for int, "x" is skipped, but
        // 1.5 is a number and still throws.
        entry = default!;
        var isDue = reader.TokenType == TokenOf(typeof(T));
        if (isDue)
            entry = JsonSerializer.Deserialize<T>(ref reader, options)!;
        else
            reader.Skip();
        return isDue;
    }

    /// <summary>
    /// An entry type not named here, such as long or bool, is expected to be an object, so its
    /// plain values would be skipped.
    /// </summary>
    static JsonTokenType TokenOf(Type type) =>
        type == typeof(string) ? JsonTokenType.String
        : type == typeof(int) ? JsonTokenType.Number
        : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? JsonTokenType.StartArray
        : JsonTokenType.StartObject;

    sealed class OfRecord<T> : JsonConverter<T> where T : class
    {
        /// <summary>
        /// This converter sits on the property, not in the options, so deserializing T inside
        /// TryRead does not come back here.
        /// </summary>
        public override T? Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            TryRead<T>(ref reader, options, out var record) ? record : null;

        public override void Write(Utf8JsonWriter writer, T record, JsonSerializerOptions options) =>
            JsonSerializer.Serialize(writer, record, options);
    }

    sealed class OfList<T> : JsonConverter<List<T>>
    {
        public override List<T>? Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            if (reader.TokenType != JsonTokenType.StartArray)
            {
                // The whole value must be consumed before returning, or the serializer rejects the
                // converter.
                reader.Skip();
                return null;
            }
            var list = new List<T>();
            while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
                if (TryRead<T>(ref reader, options, out var item))
                    list.Add(item);
            return list;
        }

        public override void Write(Utf8JsonWriter writer, List<T> list, JsonSerializerOptions options)
        {
            writer.WriteStartArray();
            foreach (var item in list)
                JsonSerializer.Serialize(writer, item, options);
            writer.WriteEndArray();
        }
    }

    sealed class OfTable<T> : JsonConverter<Dictionary<string, T>>
    {
        public override Dictionary<string, T>? Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            if (reader.TokenType != JsonTokenType.StartObject)
            {
                reader.Skip();
                return null;
            }
            var table = new Dictionary<string, T>();
            // For a repeated name the last fitting value wins: {"a":1,"a":2,"a":"x"} read as int
            // gives 2.
            while (reader.Read() && reader.TokenType == JsonTokenType.PropertyName)
            {
                var name = reader.GetString()!;
                reader.Read();
                if (TryRead<T>(ref reader, options, out var entry))
                    table[name] = entry;
            }
            return table;
        }

        public override void Write(Utf8JsonWriter writer, Dictionary<string, T> table, JsonSerializerOptions options)
        {
            writer.WriteStartObject();
            foreach (var (name, entry) in table)
            {
                writer.WritePropertyName(name);
                JsonSerializer.Serialize(writer, entry, options);
            }
            writer.WriteEndObject();
        }
    }
}
