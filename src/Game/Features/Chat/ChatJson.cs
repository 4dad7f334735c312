/*
 * Turns the text of a chat message into a ChatRecord. EscapeControls first makes raw control
 * characters acceptable, then the JSON parser reads the result, and Part builds the data for one
 * element of the content array at a time. A null from Read refuses the whole message, while a null
 * from Part skips one element.
 */
using System.Text;
using System.Text.Json;

namespace Game.Features.Chat;

/// <summary>Reads chat messages as players' clients write them. They may hold anything.</summary>
static class ChatJson
{
    /// <returns>Null for what is no chat message; parts of an unknown kind are passed over.</returns>
    public static ChatRecord? Read(string? text, bool fromMe)
    {
        if (text is null)
            return null;
        // Broken syntax throws JsonException, a value of the wrong kind InvalidOperationException,
        // and a type that is a fraction or too big for 64 bits FormatException. Each of them
        // refuses the whole message, not just its part.
        try
        {
            using var json = JsonDocument.Parse(EscapeControls(text));
            if (json.RootElement is not { ValueKind: JsonValueKind.Object } root
                || !root.TryGetProperty(ChatController.CHAT_CONTENT_NAME, out var content) || content.ValueKind != JsonValueKind.Array)
                return null;
            var record = new ChatRecord();
            foreach (var element in content.EnumerateArray())
            {
                if (element.ValueKind != JsonValueKind.Object)
                    return null;
                if (!element.TryGetProperty(ChatController.CHAT_TYPE_NAME, out var type))
                    continue;
                // Only the low 32 bits of the type count, so 4294967297 is read as 1 instead of
                // failing.
                if (Part(element, unchecked((int)type.GetInt64())) is { } part)
                {
                    part.messageFromMe = fromMe;
                    record.AddData(part);
                }
            }
            return record;
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException or FormatException)
        {
            return null;
        }
    }

    static ChatData? Part(JsonElement element, int type)
    {
        switch (type)
        {
            case ChatData.ChatType_General when element.TryGetProperty(ChatController.CHAT_TEXT_NAME, out var text):
                return new ChatGeneralData { Content = text.GetString() };
            case ChatData.ChatType_Emoji when element.TryGetProperty(ChatController.CHAT_SPRITENAME_NAME, out var name):
                return new ChatEmojiData { SpriteName = name.GetString() };
            case ChatData.ChatType_Equipment when element.TryGetProperty(ChatController.CHAT_EQUIPMENTID_NAME, out var id)
                && element.TryGetProperty(ChatController.CHAT_EQUIPMENTNAME_NAME, out var name):
                return new ChatEquipmentData { EquipmentId = TextOrNull(id), EquipmentName = TextOrNull(name) };
            default:
                return null;
        }
    }

    static string? TextOrNull(JsonElement value) => value.ValueKind == JsonValueKind.String ? value.GetString() : null;

    /// <summary>Clients leave line breaks and their like as they are inside of strings, which strict readers refuse.</summary>
    static string EscapeControls(string text)
    {
        if (!text.AsSpan().ContainsAnyInRange('\0', '\x1F'))
            return text;
        var escaped = new StringBuilder(text.Length + 16);
        var (isInString, isEscaped) = (false, false);
        foreach (var character in text)
        {
            // Outside of strings a line break or tab is legal white space and stays as it is.
            if (isInString && character < ' ')
                escaped.Append($"\\u{(int)character:x4}");
            else
                escaped.Append(character);
            // A quote opens or closes a string unless a backslash escapes it. In "a\"b" the
            // backslash sets isEscaped, so the second quote changes nothing and the third one
            // closes the string. Two backslashes in a row cancel each other.
            isInString ^= character == '"' && !isEscaped;
            isEscaped = character == '\\' && !isEscaped && isInString;
        }
        return escaped.ToString();
    }
}
