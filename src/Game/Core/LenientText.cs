using System.Text.Json;
using System.Text.Json.Serialization;

namespace Game.Core;

/// <summary>A number, a list or an object in place of a text counts as a missing text, and is no reason to drop all the rest.</summary>
sealed class LenientText : JsonConverter<string>
{
    public override string? Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        if (reader.TokenType == JsonTokenType.String)
            return reader.GetString();
        reader.Skip();
        return null;
    }

    public override void Write(Utf8JsonWriter writer, string value, JsonSerializerOptions options) => writer.WriteStringValue(value);
}
