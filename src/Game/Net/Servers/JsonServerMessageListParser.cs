using System.Text.Json;
using System.Text.Json.Nodes;

namespace Game.Net;

/// <summary>Reads and writes the list of game servers.</summary>
public static class JsonServerMessageListParser
{
    /// <exception cref="JsonException">A number is none, or has a fraction.</exception>
    public static ServerMessageList DeserializeJson_ServerMessageList(JsonObject jsonData)
    {
        var result = new ServerMessageList
        {
            gservice = jsonData.TryGetPropertyValue("gservice", out var service) ? service?.ToString() ?? "" : null,
        };
        if (!jsonData.TryGetPropertyValue("list", out var list))
            return result;
        if (list is JsonArray servers)
        {
            result.list = ServerJson.ReadAll<ServerInfo>(servers);
            GameDebuger.Log($"result.list.count---{result.list.Count}, gservice={result.gservice}");
        }
        else
            Log.Error("Unexpected list type: " + (list?.GetValueKind().ToString() ?? "null"));
        return result;
    }

    /// <exception cref="ArgumentException">It has no list, not even an empty one.</exception>
    public static JsonNode SerializeJson_ServerMessageList(ServerMessageList objectData) => objectData.list is null
        ? throw new ArgumentException("The servers are missing")
        : ServerJson.Write(objectData);
}
