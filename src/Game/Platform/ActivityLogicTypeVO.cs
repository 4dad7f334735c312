using System.Text.Json;
using System.Text.Json.Nodes;
using Game.Net;

namespace Game.Platform;

/// <summary>A kind of activity that the publisher offers, with its texts and the pane that shows it.</summary>
public sealed class ActivityLogicTypeVO
{
    public int id;

    /// <summary>One of <see cref="ActivityDto"/>'s ActivityLogicEnum_.</summary>
    public int activityTypeId;

    public string name = "";

    /// <summary>The caption of its tab.</summary>
    public string lable = "";

    public string subject = "";

    /// <summary>Told while no activity of the kind runs.</summary>
    public string summary = "";

    public string prefabPath = "";
}

/// <summary>All kinds, in the order of their tabs.</summary>
public sealed class ActivityLogicTypeVOList
{
    public List<ActivityLogicTypeVO>? list;
}

/// <summary>Reads the channel's list of activities.</summary>
public static class JsonActivityLogicTypeVOListParser
{
    /// <exception cref="JsonException">A number is none.</exception>
    public static ActivityLogicTypeVOList DeserializeJson_ActivityLogicTypeVOList(JsonObject jsonData) =>
        new() { list = ServerJson.ListOf(jsonData, "list", DeserializeJson_ActivityLogicTypeVO) };

    static ActivityLogicTypeVO DeserializeJson_ActivityLogicTypeVO(JsonObject entry) => new()
    {
        id = ServerJson.NumberOf(entry, "id"),
        activityTypeId = ServerJson.NumberOf(entry, "activityTypeId"),
        name = ServerJson.TextOf(entry, "name"),
        lable = ServerJson.TextOf(entry, "lable"),
        subject = ServerJson.TextOf(entry, "subject"),
        summary = ServerJson.TextOf(entry, "summary"),
        prefabPath = ServerJson.TextOf(entry, "prefabPath"),
    };

    /// <summary>The way back. Nothing in this client writes them.</summary>
    public static JsonObject SerializeJson_ActivityLogicTypeVOList(ActivityLogicTypeVOList objectData) => ServerJson.Write(objectData);
}
