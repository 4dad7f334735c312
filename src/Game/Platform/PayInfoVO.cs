using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;
using Game.Net;

namespace Game.Platform;

/// <summary>What can be bought for money where the game is published.</summary>
public sealed class PayInfoVO
{
    public int id;
    public string channelId = "";

    /// <summary>Stands above the packages.</summary>
    public string adContent = "";

    /// <summary>Stands below them.</summary>
    public string floorContent = "";

    /// <summary>Per cent that come back.</summary>
    public int returnRate;

    /// <summary>The packages, separated by ",": yuan, gold, hot, icon, then perhaps product, gift and default, separated by ":".</summary>
    public string body = "";

    /// <summary>What lacks a price, its gold or its icon is left out.</summary>
    public List<PayItemVO> GetBodys() => [.. body.Split(',').Select(Read).OfType<PayItemVO>()];

    static PayItemVO? Read(string package)
    {
        var fields = package.Split(':', StringSplitOptions.TrimEntries);
        if (fields.Length < 4 || !float.TryParse(fields[0], NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out var rmb)
            || Number(fields[1]) is not { } gold || Number(fields.ElementAtOrDefault(5) ?? "0") is not { } addition)
            return null;
        return new()
        {
            rmb = rmb,
            gold = gold,
            isHot = fields[2] == "1",
            iconPath = fields[3],
            commodityId = fields.ElementAtOrDefault(4),
            goldAddition = addition,
            isDefault = fields.ElementAtOrDefault(6) == "1",
        };
    }

    static int? Number(string text) => int.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : null;
}

/// <summary>A package of gold.</summary>
public sealed class PayItemVO
{
    /// <summary>The price in yuan.</summary>
    public float rmb;

    public int gold;
    public bool isHot;
    public string iconPath = "";

    /// <summary>What the channel calls it; null when it has no name for it.</summary>
    public string? commodityId;

    /// <summary>Gold on top; 0 for none.</summary>
    public int goldAddition;

    /// <summary>It is marked when the screen opens.</summary>
    public bool isDefault;
}

/// <summary>Reads the channel's offers.</summary>
public static class JsonPayInfoVOParser
{
    /// <exception cref="JsonException">A number is none.</exception>
    public static PayInfoVO DeserializeJson_PayInfoVO(JsonObject jsonData) => new()
    {
        id = ServerJson.NumberOf(jsonData, "id"),
        channelId = ServerJson.TextOf(jsonData, "channelId"),
        adContent = ServerJson.TextOf(jsonData, "adContent"),
        floorContent = ServerJson.TextOf(jsonData, "floorContent"),
        returnRate = ServerJson.NumberOf(jsonData, "returnRate"),
        body = ServerJson.TextOf(jsonData, "body"),
    };

    /// <summary>The way back. Nothing in this client writes them.</summary>
    public static JsonObject SerializeJson_PayInfoVO(PayInfoVO objectData) => ServerJson.Write(objectData);
}
