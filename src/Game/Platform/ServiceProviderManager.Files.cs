using System.Text.Json.Nodes;
using Game.Net;

namespace Game.Platform;

/// <content>The small JSON files that the channel keeps on the web, each fetched once and then remembered.</content>
public sealed partial class ServiceProviderManager
{
    const int TestServer = 1000;

    /// <summary>A web or a kit that says nothing must not keep the player from everything else.</summary>
    static readonly TimeSpan LockTime = TimeSpan.FromSeconds(3);

    readonly Dictionary<string, JsonObject> _files = [];

    static bool IsOnTestServer => ServerManager.Instance.GetServerInfo()?.serviceId == TestServer;

    static ServiceProviderManager Current => Lifetime.Get<ServiceProviderManager>();

    static long Ticks => GameLoop.Current.Clock.GetLocalNow().Ticks;

    /// <summary>The game servers, asked for anew each time.</summary>
    public static void RequestServerList(Action<ServerMessageList?> callback)
    {
        if (Version.ClientMode == AgencyPlatform.ClientMode_gmtest)
            RequestJson(AddressOf("inner/gameservers"), "inner/gameservers", Reader(JsonServerMessageListParser.DeserializeJson_ServerMessageList, callback), refresh: true);
        else
            RequestChannelJson("gameservers", JsonServerMessageListParser.DeserializeJson_ServerMessageList, callback, refresh: true);
    }

    public static void RequestAnnouncements(Action<AnnouncementData?> callback) =>
        RequestChannelJson("announcements", JsonAnnouncementDataParser.DeserializeJson_AnnouncementData, callback);

    public static void RequestSocial(Action<SocialFileDto?> callback) =>
        RequestJson(AddressOf("social"), "social", Reader(JsonSocialFileDtoParser.DeserializeJson_SocialFileDto, callback));

    /// <summary>The file name of the picture for the next start, or null.</summary>
    public static void RequestGameLoadingPic(Action<string?> callback) =>
        RequestJson(AddressOf("progress_background"), "progress_background",
            json => callback((json?["files"] as JsonArray)?.FirstOrDefault() is JsonValue name && name.TryGetValue(out string? text) ? text : null));

    /// <summary>Somebody has pressed a button for it, and hears when there is nothing to open.</summary>
    public static void RequestActivitylabels(Action<ActivityLogicTypeVOList?> callback) =>
        RequestChannelJson("activitylabels", JsonActivityLogicTypeVOListParser.DeserializeJson_ActivityLogicTypeVOList, labels =>
        {
            if (labels is null)
                TipManager.AddRedTip(I18nMessagesManager.gettext("网络请求失败"));
            callback(labels);
        }, needLock: true);

    public static void RequestPayconfig(Action<PayInfoVO?> callback) => RequestPayconfigWithComeFrom(Version.GetComeFrom(), callback);

    /// <summary>The prices of any channel.</summary>
    public static void RequestPayconfigWithComeFrom(string comeFrom, Action<PayInfoVO?> callback) =>
        RequestJson(AddressOf(comeFrom + "/payconfig"), comeFrom + "/payconfig", Reader(JsonPayInfoVOParser.DeserializeJson_PayInfoVO, callback));

    /// <summary>What the channel advertises; nothing on the test server.</summary>
    public static void RequestActivityTipsMessageList(Action<ActivityTipsMessageList?> callback)
    {
        if (IsOnTestServer)
            callback(null);
        else
            RequestChannelJson("promotion_info", JsonActivityTipsMessageListParser.DeserializeJson_ActivityTipsMessageList, callback);
    }

    /// <summary>The news for all channels; nothing on the test server.</summary>
    public static void RequestNotices(Action<NoticeVOList?> callback)
    {
        if (IsOnTestServer)
            callback(null);
        else
            RequestJson(AddressOf("global_announcements"), "global_announcements", Reader(JsonNoticeVOListParser.DeserializeJson_NoticeVOList, callback), needLock: true);
    }

    /// <summary>A file that each channel has of its own, as the record that a reader makes of it.</summary>
    /// <param name="callback">Called once; with null when there is no such file or it can't be read.</param>
    /// <param name="needLock">The player waits for it, though not for long.</param>
    /// <param name="refresh">Fetches it again though it is known.</param>
    public static void RequestChannelJson<T>(string jsonName, Func<JsonObject, T> reader, Action<T?> callback, bool needLock = false, bool refresh = false)
        where T : class =>
        RequestJson(AddressOf($"{Version.GetComeFrom()}/{jsonName}"), jsonName, Reader(reader, callback), needLock, refresh);

    /// <summary>Any JSON object of the web.</summary>
    /// <param name="url">"" when the deployment has no such place.</param>
    /// <param name="jsonName">What it is remembered by.</param>
    /// <inheritdoc cref="RequestChannelJson"/>
    public static void RequestJson(string url, string jsonName, Action<JsonObject?> callback, bool needLock = false, bool refresh = false)
    {
        var files = Current._files;
        if (!refresh && files.TryGetValue(jsonName, out var known))
        {
            callback(known);
            return;
        }
        if (url == "")
        {
            callback(null);
            return;
        }
        GameDebuger.Log("RequestJson " + url.Split('?')[0]);
        var wait = needLock ? Lock() : 0;
        HttpController.Instance.DownLoad(url, body => End(Utility.GetJsonFile(body, false), "no JSON object"),
            errorCallBack: error => End(null, error.Message), type: ConnectionType.Short_Connect);

        void End(JsonObject? json, string fault)
        {
            RequestLoadingTokenManager.Stop(wait);
            if (json is null)
            {
                files.Remove(jsonName);
                Log.Warning($"{jsonName}: {fault}");
            }
            else
            {
                files[jsonName] = json;
            }
            Guard.Run(jsonName, callback, json);
        }
    }

    /// <summary>The next session asks for everything again.</summary>
    public static void ResetForRelogin()
    {
        var self = Current;
        self._files.Clear();
        // Many a channel lets nobody in twice with the same session. Whose it was is still needed, to tell when another account comes.
        self._login = self._login is { } login ? login with { Time = double.NegativeInfinity } : null;
    }

    /// <summary>Nothing can be clicked for a moment.</summary>
    static long Lock()
    {
        var wait = RequestLoadingTokenManager.Show("", showCircle: false);
        GameLoop.Current.Clock.CreateTimer(_ => RequestLoadingTokenManager.Stop(wait), null, LockTime, Timeout.InfiniteTimeSpan);
        return wait;
    }

    static string AddressOf(string file) => GameInfo.CHANNEL_ROOT == "" ? "" : $"{GameInfo.CHANNEL_ROOT}/{file}?t={Ticks}";

    static Action<JsonObject?> Reader<T>(Func<JsonObject, T> reader, Action<T?> callback) where T : class => json =>
    {
        T? record = null;
        try
        {
            record = json is null ? null : reader(json);
        }
        catch (Exception error)
        {
            // Whatever the web has sent, somebody waits for an answer.
            Log.Warning($"{typeof(T).Name}: {error.Message}");
        }
        callback(record);
    };
}
