using System.Text.Json;
using System.Text.Json.Nodes;
using Game.Net;

namespace Game.Platform;

/// <summary>What the channel has to tell before the login. The fields are named as in its JSON.</summary>
public sealed class AnnouncementData
{
    public List<AnnouncementItem>? list;
}

/// <summary>One announcement.</summary>
public sealed class AnnouncementItem
{
    public int id;
    public string subject { get; set => field = value ?? ""; } = "";
    public string body { get; set => field = value ?? ""; } = "";
    public string signature { get; set => field = value ?? ""; } = "";
    public string remark { get; set => field = value ?? ""; } = "";
    public long startTime;
    public long endTime;
}

/// <summary>Reads the channel's announcements.</summary>
public static class JsonAnnouncementDataParser
{
    /// <exception cref="JsonException">A number is none, or the announcements are no list.</exception>
    public static AnnouncementData DeserializeJson_AnnouncementData(JsonObject jsonData) => new()
    {
        list = jsonData.TryGetPropertyValue("list", out var list)
            ? ServerJson.ReadAll<AnnouncementItem>(list as JsonArray ?? throw new JsonException("\"list\" is no list"))
            : null,
    };

    /// <summary>The way back. Nothing in this client writes them.</summary>
    public static JsonObject SerializeJson_AnnouncementData(AnnouncementData objectData) => ServerJson.Write(objectData);
}
