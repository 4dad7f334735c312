using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;
using Protocol.Gateway;

namespace Game.Core;

public static partial class Utility
{
    static readonly Encoding StrictUtf8 = new UTF8Encoding(encoderShouldEmitUTF8Identifier: false, throwOnInvalidBytes: true);
    static readonly JsonSerializerOptions Plain = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping, IncludeFields = true };

    /// <exception cref="InvalidDataException">The bytes should be compressed and are not.</exception>
    public static JsonObject? GetJsonFile(byte[]? bytes, bool isUncompress) =>
        DeserializeJsonBytes(isUncompress && bytes is { Length: > 0 } ? Zlib.Inflate(bytes) : bytes);

    /// <summary>The object in a JSON text, in UTF-8 or in the old Chinese encoding; null when there is none.</summary>
    public static JsonObject? DeserializeJsonBytes(byte[]? bytes) => bytes is { Length: > 0 }
        ? ParseObject(bytes, StrictUtf8) ?? ParseObject(bytes, TextEncodings.Gbk)
        : null;

    /// <summary>Writes an object as JSON below the data folder.</summary>
    public static void SaveJsonFile<T>(T obj, string savePath, bool isCompress)
    {
        var json = JsonSerializer.SerializeToUtf8Bytes(obj, Plain);
        SaveFile(savePath, isCompress ? Zlib.Compress(json) : json);
    }

    static JsonObject? ParseObject(byte[] bytes, Encoding encoding)
    {
        try
        {
            var json = JsonNode.Parse(encoding.GetString(bytes).TrimStart('\uFEFF')) as JsonObject;
            ReadWhole(json);
            return json;
        }
        catch (Exception error) when (error is JsonException or ArgumentException or InvalidOperationException)
        {
            return null;
        }
    }

    /// <summary>The parser leaves keys that come twice and texts with half a character to whoever reads them first.</summary>
    static void ReadWhole(JsonNode? node)
    {
        if (node is JsonObject fields)
            foreach (var (_, value) in fields)
                ReadWhole(value);
        else if (node is JsonArray entries)
            foreach (var entry in entries)
                ReadWhole(entry);
        else if (node?.GetValueKind() == JsonValueKind.String)
            node.GetValue<string>();
    }
}
