using System.Reflection;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace PracticeServer.Storage;

/// <summary>
/// Turns what is kept into bytes and back: records as they travel, everything else into JSON by its fields. A field that was
/// not there yet keeps the value with which it begins, and one that is no more is passed over.
/// </summary>
static class Packing
{
    static readonly JsonSerializerOptions Options = new()
    {
        IncludeFields = true,
        PreferredObjectCreationHandling = JsonObjectCreationHandling.Populate,
        Converters = { new RecordConverters() },
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { KeptFields } },
    };

    public static byte[] Pack(object value) =>
        IsRecord(value.GetType()) ? ProtobufUtilsNet.packIntoData(value)! : JsonSerializer.SerializeToUtf8Bytes(value, value.GetType(), Options);

    /// <exception cref="JsonException">The bytes hold nothing of that class.</exception>
    public static object Unpack(byte[] packed, Type type) => (IsRecord(type) ? Record(packed, type) : JsonSerializer.Deserialize(packed, type, Options)) ?? throw new JsonException("Nothing is there");

    static bool IsRecord(Type type) => type.IsDefined(typeof(MessageAttribute), inherit: false);

    static object Record(byte[] packed, Type type) =>
        ProtobufUtilsNet.parseTypedMessageFrom(packed) is { } record && type.IsInstanceOfType(record) ? record : throw new JsonException($"This is no {type.Name}");

    /// <summary>Properties follow from the fields.</summary>
    static void KeptFields(JsonTypeInfo info)
    {
        if (info is { Kind: JsonTypeInfoKind.Object, CreateObject: null, Type.IsValueType: false })
            throw new NotSupportedException($"{info.Type.Name} can't be kept, only its id");
        for (var i = info.Properties.Count; --i >= 0;)
            if (info.Properties[i].AttributeProvider is not FieldInfo field || field.IsDefined(typeof(PassingAttribute)))
                info.Properties.RemoveAt(i);
    }

    sealed class RecordConverters : JsonConverterFactory
    {
        public override bool CanConvert(Type type) => IsRecord(type);

        public override JsonConverter CreateConverter(Type type, JsonSerializerOptions options) => DataCacheMap.services().Keys.Any(table => table.IsAssignableFrom(type))
            ? throw new NotSupportedException($"A row of {type.Name} can't be kept, only its id")
            : (JsonConverter)Activator.CreateInstance(typeof(RecordConverter<>).MakeGenericType(type))!;
    }

    sealed class RecordConverter<T> : JsonConverter<T> where T : class
    {
        public override T Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => (T)Record(reader.GetBytesFromBase64(), type);

        public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) => writer.WriteBase64StringValue(ProtobufUtilsNet.packIntoData(value));
    }
}
