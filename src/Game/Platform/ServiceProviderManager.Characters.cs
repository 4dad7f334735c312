using Game.Net;

namespace Game.Platform;

/// <content>The characters that the account has on the game servers.</content>
public sealed partial class ServiceProviderManager
{
    /// <summary>Asks the game service for the characters of whoever logged in here last.</summary>
    /// <param name="callback">Called once; with null when nobody has, or the service does not answer.</param>
    public static void RequestPlayerMessage(Action<ServerPlayerMessageList?> callback)
    {
        var uid = ServerManager.Instance.GetUid();
        if (uid == "" || GameInfo.SERVICE_ROOT == "")
        {
            callback(null);
            return;
        }
        var address = $"{GameInfo.SERVICE_ROOT}/player/players.json?uid={Uri.EscapeDataString(uid)}&comefrom={Version.GetComeFrom()}&t={Ticks}";
        RequestJson(address, "serverplayermsg" + uid, Reader(JsonServerPlayerMessageListParser.DeserializeJson_ServerPlayerMessageList, callback), refresh: true);
    }
}
