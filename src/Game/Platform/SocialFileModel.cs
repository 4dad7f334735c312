using System.Text.Json;
using System.Text.Json.Nodes;
using Game.Net;

namespace Game.Platform;

/// <summary>The chat groups that a channel's players can join. The fields are named as in its JSON.</summary>
public sealed class SocialFileDto
{
    public string? qqGroupJoinURL;
    public List<QQGroupDto>? channelQQGroups;
}

/// <summary>One chat group.</summary>
public sealed class QQGroupDto
{
    public string? groupNumber;
    public string? name;
    public string? joinCode;
    public string? channelIden; // the code of the channel that it is for
}

/// <summary>Reads the channel's social configuration. What it says of sharing concerns phones only.</summary>
public static class JsonSocialFileDtoParser
{
    /// <exception cref="JsonException">The groups are no list.</exception>
    public static SocialFileDto DeserializeJson_SocialFileDto(JsonObject jsonData) => new()
    {
        qqGroupJoinURL = jsonData["qqGroupJoinURL"] is JsonValue url && url.TryGetValue(out string? text) ? text : null,
        channelQQGroups = jsonData.TryGetPropertyValue("channelQQGroups", out var groups)
            ? ServerJson.ReadAll<QQGroupDto>(groups as JsonArray ?? throw new JsonException("\"channelQQGroups\" is no list"))
            : null,
    };

    /// <summary>The way back. Nothing in this client writes it.</summary>
    public static JsonObject SerializeJson_SocialFileDto(SocialFileDto objectData) => ServerJson.Write(objectData);
}

/// <summary>Keeps the social configuration of the last login.</summary>
public sealed class SocialFileModel
{
    SocialFileDto? _file;

    /// <summary>Null until it has arrived, and when the deployment has none.</summary>
    public static SocialFileDto? SocialFile => Lifetime.Find<SocialFileModel>()?._file;

    public static void Setup()
    {
        var self = Lifetime.Get<SocialFileModel>();
        ServiceProviderManager.RequestSocial(file => self._file = file);
    }
}
