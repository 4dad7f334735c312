using System.Text.Json;
using System.Text.Json.Serialization;

namespace Game.Core;

/// <summary>The settings file of a build.</summary>
sealed record GameSettingData
{
    [JsonConverter(typeof(TextOrNothing))] public string resPath { get; init; } = "";
    [JsonConverter(typeof(TextOrNothing))] public string httpPath { get; init; } = "";
    public bool directResourceDataCheck { get; init; }
    public int clientVersion { get; init; }
    public int loadMode { get; init; }
    public int clientMode { get; init; }
    public bool release { get; init; }
    public bool collectDebugInfo { get; init; }

    /// <summary>An address of another kind is no address, and no reason to drop the other settings.</summary>
    sealed class TextOrNothing : JsonConverter<string>
    {
        public override string Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            if (reader.TokenType == JsonTokenType.String)
                return reader.GetString()!;
            reader.Skip();
            return "";
        }

        public override void Write(Utf8JsonWriter writer, string value, JsonSerializerOptions options) =>
            writer.WriteStringValue(value);
    }
}
