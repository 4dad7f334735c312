using System.Text.Json.Nodes;
using Game.Model;
using Game.Net;

namespace Game.Platform;

/// <summary>Asks the web addresses of the chosen game server for login tokens and orders. Tokens are never logged.</summary>
public sealed class ServerManager
{
    const int REQUEST_TOKEN_BUSY_RETRY_MAX = 2;

    /// <summary>Remembers the account for the next start, so that its characters can be shown before the login.</summary>
    const string UidKey = "channel_uid";

    string _sid = "";
    string? _uid;
    ServerInfo? _serverInfo;

    public static ServerManager Instance => Lifetime.Get<ServerManager>();

    public void SetServerInfo(ServerInfo info) => _serverInfo = info;

    /// <summary>The server that the player has chosen.</summary>
    public ServerInfo? GetServerInfo() => _serverInfo;

    /// <summary>Who has logged in: the channel's session and the account's id.</summary>
    public void SetLoginInfo(string sid, string uid)
    {
        (_sid, _uid) = (sid, uid);
        Preferences.Set(UidKey, uid);
    }

    public string GetUid() => _uid ??= Preferences.GetText(UidKey);

    /// <summary>Asks for a token for the channel's session; a busy server is asked three times.</summary>
    /// <param name="callback">Gets the token, or null and the reason.</param>
    public void RequestToken(Action<string?, string?> callback) => RequestToken(callback, REQUEST_TOKEN_BUSY_RETRY_MAX);

    /// <param name="password">Its digest, never the text itself.</param>
    /// <inheritdoc cref="RequestToken(Action{string?, string?})"/>
    public void RequestGmToken(Action<string?, string?> callback, string name, string password) =>
        Get($"?name={Escape(name)}&password={Escape(password)}&serviceId={_serverInfo?.serviceId}", callback,
            json => callback(TextOf(json, "token"), TextOf(json, "msg") ?? ""));

    /// <summary>Asks for the number of a new order.</summary>
    /// <param name="callback">Gets the number, or null and the reason. It is "" for a server that numbers no orders.</param>
    public void RequestOrderId(Action<string?, string?> callback)
    {
        if (_serverInfo?.payUrl is not { Length: > 0 } payUrl)
        {
            callback("", null);
            return;
        }
        GameDebuger.Log($"RequestOrderId url={payUrl}/order/id");
        var (player, comeFrom) = (PlayerModel.Instance, Escape(Version.GetComeFrom()));
        HttpController.Instance.DownLoad(
            $"{payUrl}/order/id?token={Escape(player.GetToken())}&comefrom={comeFrom}&serviceId={_serverInfo.serviceId}&uid={Escape(GetUid())}"
                + $"&payWay={comeFrom}&accountId={player.GetPlayer().uid}",
            body =>
            {
                GameDebuger.Log("RequestOrderJson");
                var json = Utility.GetJsonFile(body, false);
                if (TextOf(json, "orderId") is { } orderId)
                    callback(orderId.Trim(), null);
                else
                    callback(null, TextOf(json, "errorMsg") ?? "");
            },
            errorCallBack: error =>
            {
                callback(null, I18nMessagesManager.gettext("网络请求失败"));
                Log.Warning("RequestOrderId Error :" + error.Message);
            },
            type: ConnectionType.Short_Connect);
    }

    static bool IsTokenBusyMessage(string msg) => msg.Contains("服务器繁忙");

    static string Escape(string text) => Uri.EscapeDataString(text);

    static string? TextOf(JsonObject? json, string key) => json?[key] is JsonValue value && value.TryGetValue(out string? text) ? text : null;

    void RequestToken(Action<string?, string?> callback, int retries)
    {
        var sid = _sid;
        // The server checks the keys in this order.
        Get($"?comeFrom={Escape(Version.GetComeFrom())}&origin={Escape(ServiceProviderManager.GetOrigin())}&serviceId={_serverInfo?.serviceId}"
                + $"&sid={Escape(sid)}&uid={Escape(GetUid())}&newFlag=venmarol",
            callback, json =>
            {
                if (TextOf(json, "token") is { } token)
                {
                    // Another account may have logged in since.
                    if (sid == _sid)
                        SetLoginInfo(sid, TextOf(json, "uid") ?? "");
                    callback(token, null);
                }
                else if (retries > 0 && TextOf(json, "msg") is { } msg && IsTokenBusyMessage(msg))
                {
                    GameDebuger.Log($"RequestToken server busy retry {REQUEST_TOKEN_BUSY_RETRY_MAX - retries + 1}/{REQUEST_TOKEN_BUSY_RETRY_MAX}, msg={msg}");
                    RequestToken(callback, retries - 1);
                }
                else
                {
                    ServiceProviderManager.ForgetLogin(sid);
                    callback(null, TextOf(json, "msg") ?? "");
                }
            });
    }

    void Get(string query, Action<string?, string?> callback, Action<JsonObject?> answer)
    {
        GameDebuger.Log($"RequestToken url={_serverInfo?.loginUrl}");
        HttpController.Instance.DownLoadAnyThread(_serverInfo?.loginUrl + query, body => answer(Utility.GetJsonFile(body, false)),
            errorCallBack: error =>
            {
                callback(null, I18nMessagesManager.gettext(" 网络请求失败"));
                Log.Warning("DoRequestToken Error :" + error.Message);
            },
            type: ConnectionType.Short_Connect);
    }
}
