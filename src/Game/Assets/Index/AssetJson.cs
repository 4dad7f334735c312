using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;
using Protocol.Gateway;

namespace Game.Assets;

/// <summary>
/// Reads and writes the records of the asset indexes. What is missing keeps its default; a number or flag of another
/// kind fails the whole read; a list, a table, an entry or a nested record of another kind is left out.
/// </summary>
static class AssetJson
{
    static readonly JsonSerializerOptions Options = new()
    {
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        Converters = { new LowBits<int>(), new LowBits<uint>(), new LowBits<byte>(), new LenientText(), new LenientTables() },
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { LenientTables.LeaveOutOtherKinds } },
    };

    /// <summary>The record in a block as the files and the resource index hold it: one zlib stream of JSON.</summary>
    /// <exception cref="InvalidDataException">The block is damaged or holds no such record.</exception>
    public static T Unpack<T>(byte[] block) where T : class => Read<T>(Zlib.Inflate(block));

    /// <summary>The same for a block that may have no record: an empty one, or a text such as "null" or "[]". Null then.</summary>
    /// <exception cref="InvalidDataException">The block is damaged.</exception>
    public static T? UnpackAny<T>(byte[] block) where T : class
    {
        if (block.Length == 0)
            return null;
        var json = Zlib.Inflate(block);
        return json.AsSpan().TrimStart(" \t\r\n"u8) is [(byte)'{', ..] ? Read<T>(json) : null;
    }

    public static byte[] Pack<T>(T record) => Zlib.Compress(Write(record));

    public static byte[] Write<T>(T record) => JsonSerializer.SerializeToUtf8Bytes(record, Options);

    /// <exception cref="InvalidDataException">The text holds no such record.</exception>
    public static T Read<T>(ReadOnlySpan<byte> json) where T : class
    {
        try
        {
            return JsonSerializer.Deserialize<T>(json, Options) ?? throw new InvalidDataException("The record is missing");
        }
        catch (Exception error) when (error is JsonException or ArgumentException)
        {
            throw new InvalidDataException(error.Message, error);
        }
    }

    /// <inheritdoc cref="Read{T}(ReadOnlySpan{byte})"/>
    public static T Read<T>(JsonObject json) where T : class => Read<T>(JsonSerializer.SerializeToUtf8Bytes(json));
}
