/*
 * GameSetting deserializes the packaged JSON into this record; a key that is absent keeps its
 * default, so loadMode stays 0, packaged resources.
 */
using System.Text.Json.Serialization;

namespace Game.Core;

/// <summary>The settings file of a build.</summary>
sealed record GameSettingData
{
    /// <summary>
    /// LenientText returns null for a value that isn't text, which the setter turns into "".
    /// </summary>
    [JsonConverter(typeof(LenientText))] public string resPath { get; init => field = value ?? ""; } = "";
    [JsonConverter(typeof(LenientText))] public string httpPath { get; init => field = value ?? ""; } = "";
    public bool directResourceDataCheck { get; init; }
    public int clientVersion { get; init; }
    public int loadMode { get; init; }
    public int clientMode { get; init; }
    public bool release { get; init; }
    public bool collectDebugInfo { get; init; }
}
