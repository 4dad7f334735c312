/*
 * Reads a JSON number as a long, then cuts it down to the width of T.
 */
using System.Numerics;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Game.Core;

/// <summary>Whole numbers that are too long for their field keep their low bits.</summary>
sealed class LowBits<T> : JsonConverter<T> where T : struct, IBinaryInteger<T>
{
    /// <summary>
    /// For a byte, 300 becomes 44; a fraction, a text or a number beyond long throws.
    /// </summary>
    public override T Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
        reader.TokenType == JsonTokenType.Number && reader.TryGetInt64(out var number)
            ? T.CreateTruncating(number)
            : throw new JsonException("A whole number is due");

    /// <summary>
    /// Unlike reading, this throws on overflow, as for a ulong above long.MaxValue.
    /// </summary>
    public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) => writer.WriteNumberValue(long.CreateChecked(value));
}
