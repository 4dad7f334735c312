using System.Text.Json;
using System.Text.Json.Nodes;

namespace Game.Net;

/// <summary>Reads and writes the list of the account's characters.</summary>
public static class JsonServerPlayerMessageListParser
{
    /// <exception cref="JsonException">A number is none or has a fraction, or the characters are no list.</exception>
    public static ServerPlayerMessageList DeserializeJson_ServerPlayerMessageList(JsonObject jsonData) => new()
    {
        players = jsonData.TryGetPropertyValue("players", out var players)
            ? ServerJson.ReadAll<ServerPlayerMessage>(players as JsonArray ?? throw new JsonException("\"players\" is no list"))
            : null,
    };

    /// <exception cref="ArgumentException">It has no list, not even an empty one.</exception>
    public static JsonObject SerializeJson_ServerPlayerMessageList(ServerPlayerMessageList objectData) => objectData.players is null
        ? throw new ArgumentException("The characters are missing")
        : ServerJson.Write(objectData);
}
