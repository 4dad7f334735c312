using System.Text.Json;
using System.Text.Json.Nodes;
using Game.Net;

namespace Game.Platform;

/// <summary>The chat groups that a channel's players can join, and what they can tell others. The fields are named as in its JSON.</summary>
public sealed class SocialFileDto
{
    public string? qqGroupJoinURL;
    public string? shareGoURL; // for links that have no address of their own; the channel's code follows
    public List<QQGroupDto>? channelQQGroups;
    public List<string>? disableSocialChannels; // codes of channels whose players share nothing
    public List<string>? disableSocialOrigins;
    public List<ShareTemplateDto>? shareTemplates;
}

/// <summary>One chat group.</summary>
public sealed class QQGroupDto
{
    public string? groupNumber;
    public string? name;
    public string? joinCode;
    public string? channelIden; // the code of the channel that it is for
}

/// <summary>Words for an occasion on which a player may want to tell others of the game.</summary>
public sealed class ShareTemplateDto
{
    public int id;
    public string? title;
    public string? summaryTemplate; // {N}: the game's name, {V}: what the player has won
    public string? hardURL;
    public string? imageURL;
    public string? clientIden; // the occasion, as SNSShareController names them
    public string? clientParams; // the numbers of the bosses that it is for
}

/// <summary>Reads the channel's social configuration.</summary>
public static class JsonSocialFileDtoParser
{
    /// <exception cref="JsonException">The groups are no list.</exception>
    public static SocialFileDto DeserializeJson_SocialFileDto(JsonObject jsonData) => new()
    {
        qqGroupJoinURL = TextOf(jsonData["qqGroupJoinURL"]),
        shareGoURL = TextOf(jsonData["shareGoURL"]),
        channelQQGroups = jsonData.TryGetPropertyValue("channelQQGroups", out var groups)
            ? ServerJson.ReadAll<QQGroupDto>(groups as JsonArray ?? throw new JsonException("\"channelQQGroups\" is no list"))
            : null,
        disableSocialChannels = TextsOf(jsonData["disableSocialChannels"]),
        disableSocialOrigins = TextsOf(jsonData["disableSocialOrigins"]),
        shareTemplates = ServerJson.ListOf(jsonData, "shareTemplates", ServerJson.ReadEach<ShareTemplateDto>),
    };

    /// <summary>The way back. Nothing in this client writes it.</summary>
    public static JsonObject SerializeJson_SocialFileDto(SocialFileDto objectData) => ServerJson.Write(objectData);

    static string? TextOf(JsonNode? json) => json is JsonValue value && value.TryGetValue(out string? text) ? text : null;

    static List<string>? TextsOf(JsonNode? json) => json is JsonArray texts ? [.. texts.Select(TextOf).OfType<string>()] : null;
}

/// <summary>Keeps the social configuration of the last login.</summary>
public sealed class SocialFileModel
{
    SocialFileDto? _file;

    /// <summary>Null until it has arrived, and when the deployment has none.</summary>
    public static SocialFileDto? SocialFile { get => Lifetime.Find<SocialFileModel>()?._file; internal set => Lifetime.Get<SocialFileModel>()._file = value; }

    public static void Setup() => ServiceProviderManager.RequestSocial(static file => SocialFile = file);
}
