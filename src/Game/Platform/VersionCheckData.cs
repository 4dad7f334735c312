using System.Text.Json.Nodes;
using Game.Net;

namespace Game.Platform;

/// <summary>The newest version that a channel has of the game. Nothing in this client asks for it: a desktop's player updates by himself.</summary>
public sealed class VersionCheckData
{
    public int id;
    public int channelId;
    public int ver;

    /// <summary>Older ones have to update.</summary>
    public int limitVer;

    /// <summary>As players read it.</summary>
    public string? showVer = "";

    /// <summary>1 when everybody has to update.</summary>
    public int type;

    /// <summary>In MB.</summary>
    public float sizes;

    public string? appPath = "";

    /// <summary>Of the bundles; 0 when it isn't told.</summary>
    public long resDataVer;
}

/// <summary>Reads and writes the newest version.</summary>
public static class JsonVersionCheckDataParser
{
    public static VersionCheckData DeserializeJson_VersionCheckData(JsonObject jsonData) => ServerJson.ReadEach<VersionCheckData>(jsonData);

    public static JsonObject SerializeJson_VersionCheckData(VersionCheckData objectData) => ServerJson.Write(objectData);
}
