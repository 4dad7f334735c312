using System.Text.Json;
using System.Text.Json.Nodes;

namespace Game.World;

/// <summary>A list of models that somebody goes through, each under a key of its own. Nothing in this client keeps one.</summary>
public sealed class ModelCheckData
{
    /// <summary>Null when there is no such list.</summary>
    public Dictionary<string, OneModelCheckInfo>? modelCheckDataDic;
}

/// <summary>One model, and whether it has been checked.</summary>
public sealed class OneModelCheckInfo
{
    public string? modelName = "";
    public bool isCheck;

    public OneModelCheckInfo()
    {
    }

    /// <summary>A model that has just been checked.</summary>
    public OneModelCheckInfo(string modelName) => (this.modelName, isCheck) = (modelName, true);
}

/// <summary>Reads and writes lists of checked models.</summary>
public static class JsonModelCheckDataParser
{
    /// <exception cref="JsonException">Whether a model has been checked is neither true nor false.</exception>
    public static ModelCheckData? DeserializeJson_ModelCheckData(JsonObject? json) => json is null ? null : new()
    {
        modelCheckDataDic = (json[nameof(ModelCheckData.modelCheckDataDic)] as JsonObject)?.Where(static entry => entry.Value is JsonObject)
            .ToDictionary(static entry => entry.Key, static entry => DeserializeJson_OneModelCheckInfo(entry.Value!.AsObject())!),
    };

    /// <inheritdoc cref="DeserializeJson_ModelCheckData"/>
    public static OneModelCheckInfo? DeserializeJson_OneModelCheckInfo(JsonObject? json)
    {
        if (json is null)
            return null;
        var info = new OneModelCheckInfo();
        if (json.TryGetPropertyValue(nameof(info.modelName), out var name))
            info.modelName = name is JsonValue text && text.TryGetValue(out string? read) ? read : null;
        if (json.TryGetPropertyValue(nameof(info.isCheck), out var check))
            info.isCheck = check is JsonValue value && value.TryGetValue(out bool isCheck) ? isCheck : throw new JsonException("\"isCheck\" is neither true nor false");
        return info;
    }

    public static JsonObject? SerializeJson_ModelCheckData(ModelCheckData? data)
    {
        if (data is null)
            return null;
        var json = new JsonObject();
        if (SerializeJson_Dict_OneModelCheckInfo(data.modelCheckDataDic) is { } models)
            json[nameof(data.modelCheckDataDic)] = models;
        return json;
    }

    public static JsonObject? SerializeJson_Dict_OneModelCheckInfo(Dictionary<string, OneModelCheckInfo>? models) => models is null ? null
        : [.. from model in models
              where model.Value is not null
              select KeyValuePair.Create<string, JsonNode?>(model.Key, SerializeJson_OneModelCheckInfo(model.Value))];

    public static JsonObject? SerializeJson_OneModelCheckInfo(OneModelCheckInfo? info)
    {
        if (info is null)
            return null;
        var json = new JsonObject();
        if (info.modelName is not null)
            json[nameof(info.modelName)] = info.modelName;
        json[nameof(info.isCheck)] = info.isCheck;
        return json;
    }
}
