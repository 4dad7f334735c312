using System.Text.Json.Nodes;
using Game.Net;

namespace Game.Platform;

/// <summary>An event that the channel advertises.</summary>
public sealed class ActivityTipsVO
{
    /// <summary>The file of the picture in the list.</summary>
    public string iconImg = "";

    public string contentTitle = "";
    public string contentDes = "";

    /// <summary>The file of the large picture, which takes the place of the text.</summary>
    public string contentImg = "";

    public string activityDate = "";

    /// <summary>The ids of the worlds where it takes place, separated by ","; "" or "ALL" for everywhere.</summary>
    public string servers = "";
}

/// <summary>All that the channel advertises.</summary>
public sealed class ActivityTipsMessageList
{
    public List<ActivityTipsVO>? list;
}

/// <summary>Reads what the channel advertises.</summary>
public static class JsonActivityTipsMessageListParser
{
    public static ActivityTipsMessageList DeserializeJson_ActivityTipsMessageList(JsonObject jsonData) => new()
    {
        list = ServerJson.ListOf(jsonData, "promotion_info", static entry => new ActivityTipsVO
        {
            iconImg = ServerJson.TextOf(entry, "icon"),
            contentTitle = ServerJson.TextOf(entry, "title"),
            contentDes = ServerJson.TextOf(entry, "content"),
            contentImg = ServerJson.TextOf(entry, "image"),
            activityDate = $"{ServerJson.TextOf(entry, "startDate")}--{ServerJson.TextOf(entry, "endDate")}",
            servers = ServerJson.TextOf(entry, "servers"),
        }),
    };
}
