using System.Text.Json;
using System.Text.Json.Nodes;
using Game.Net;

namespace Game.Platform;

/// <summary>News from the publisher; "&lt;br&gt;" ends a line of its body.</summary>
public sealed class NoticeVO
{
    public int id;
    public string subject = "";
    public string body = "";
}

/// <summary>The news as they are shown, one below the other.</summary>
public sealed class NoticeVOList
{
    public List<NoticeVO>? list;
}

/// <summary>Reads the news that are the same for all channels.</summary>
public static class JsonNoticeVOListParser
{
    /// <exception cref="JsonException">A number is none.</exception>
    public static NoticeVOList DeserializeJson_NoticeVOList(JsonObject jsonData) => new()
    {
        list = ServerJson.ListOf(jsonData, "list", static entry => new NoticeVO
        {
            id = ServerJson.NumberOf(entry, "id"),
            subject = ServerJson.TextOf(entry, "subject"),
            body = ServerJson.TextOf(entry, "body"),
        }),
    };

    /// <summary>The way back. Nothing in this client writes them.</summary>
    public static JsonObject SerializeJson_NoticeVOList(NoticeVOList objectData) => ServerJson.Write(objectData);
}
