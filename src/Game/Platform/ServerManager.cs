using System.Text.Json.Nodes;

namespace Game.Platform;

/// <summary>Asks the web address of the chosen game server for login tokens. What it gets and sends is never logged.</summary>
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
            json => callback(TextOf(json, "token"), TextOf(json, "msg")));

    static bool IsTokenBusyMessage(string? msg) => msg?.Contains("服务器繁忙") ?? false;

    static string Escape(string text) => Uri.EscapeDataString(text);

    static string? TextOf(JsonObject? json, string key) => json?[key] is JsonValue value && value.TryGetValue(out string? text) ? text : null;

    void RequestToken(Action<string?, string?> callback, int retries) =>
        // The server checks the keys in this order.
        Get($"?comeFrom={Escape(Version.GetComeFrom())}&origin=&serviceId={_serverInfo?.serviceId}&sid={Escape(_sid)}&uid={Escape(GetUid())}&newFlag=venmarol",
            callback, json =>
            {
                if (TextOf(json, "token") is { } token)
                {
                    SetLoginInfo(_sid, TextOf(json, "uid") ?? "");
                    callback(token, null);
                }
                else if (retries > 0 && IsTokenBusyMessage(TextOf(json, "msg")))
                    RequestToken(callback, retries - 1);
                else
                    callback(null, TextOf(json, "msg") ?? "");
            });

    void Get(string query, Action<string?, string?> callback, Action<JsonObject?> answer)
    {
        GameDebuger.Log($"RequestToken url={_serverInfo?.loginUrl}");
        HttpController.Instance.DownLoadAnyThread(_serverInfo?.loginUrl + query, body => answer(Utility.GetJsonFile(body, false)),
            errorCallBack: _ => callback(null, I18nMessagesManager.gettext(" 网络请求失败")), type: ConnectionType.Short_Connect);
    }
}
