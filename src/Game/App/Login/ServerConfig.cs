using System.Globalization;
using System.Text.Json;
using Game.Net;
using Game.Platform;

namespace Game.App;

/// <summary>
/// The game servers to choose from. What is known from an earlier start, or packaged, serves at once; the web's list takes
/// its place when it arrives.
/// </summary>
public sealed class ServerConfig
{
    const string BaselinePath = "Setting/ServerConfigBaseline", LocalPath = "Setting/LocalServerConfig";

    List<ServerInfo> _servers = [];
    Action? _whenReady, _whenFailed, _refreshed;
    bool _isFetching;
    int _asked;

    /// <summary>The list has changed.</summary>
    public static event Action? onServerListRefresh { add => Current._refreshed += value; remove => Current._refreshed -= value; }

    public static IReadOnlyList<ServerInfo> serverList => Current._servers;

    static ServerConfig Current => Lifetime.Get<ServerConfig>();

    static string CacheKey => $"ServerConfigCache_{Version.GetComeFrom()}_{Version.ClientMode}";

    /// <summary>Where the kept list came from.</summary>
    static string CacheAddressKey => CacheKey + "_Address";

    static bool HasWebList => Version.ClientMode != AgencyPlatform.ClientMode_test || GameInfo.CHANNEL_ROOT != "";

    /// <summary>Gets the list, in the background when an older one can serve meanwhile.</summary>
    /// <param name="onServerListReturn">Called once, as soon as there is a list; never when there is none to be had.</param>
    /// <param name="onFailure">Called when the web has answered, but not with a list, and nobody knows an older one.</param>
    public static void Setup(Action onServerListReturn, Action? onFailure = null)
    {
        var self = Current;
        if (!HasWebList)
            self.Take(ReadPackaged(LocalPath));
        else if (self._servers.Count == 0)
            self.Take(ReadCache() ?? ReadPackaged(BaselinePath));
        if (self._servers.Count > 0)
            onServerListReturn();
        else
            (self._whenReady, self._whenFailed) = (onServerListReturn, onFailure);
        if (HasWebList)
            self.Fetch();
    }

    /// <summary>Nobody waits any longer for what was asked: the next <see cref="Setup"/> asks anew. A list that comes late is still taken.</summary>
    public static void GiveUp() => Current._isFetching = false;

    /// <summary>A server by what the client remembers it by: its host, access id and, in newer notes, its service id.</summary>
    public static ServerInfo? GetServerInfo(string name) =>
        serverList.FirstOrDefault(server => server.GetServerUID() == name || $"{server.host}|{server.accessId}" == name);

    /// <summary>Adds an open server behind all others. Nothing in this client does.</summary>
    /// <param name="serverId">Its world's number.</param>
    public static void AddServerInfo(string name, string ip, int port, string serverId) => Current.Take(new()
    {
        list = [.. serverList, new ServerInfo { name = name, host = ip, port = port, serviceId = int.Parse(serverId, CultureInfo.InvariantCulture) }],
    });

    /// <summary>Puts the servers in the order of their worlds. Nothing in this client does.</summary>
    public static void SortServerList() => Current.Take(new() { list = [.. serverList.OrderBy(static server => server.serviceId)] });

    /// <summary>The worlds' numbers, each with a comma behind it. Nothing in this client asks for them.</summary>
    public static string GetServerListInfo() => string.Concat(serverList.Select(static server => $"{server.serviceId},"));

    void Fetch()
    {
        if (_isFetching)
            return;
        _isFetching = true;
        var (number, address) = (++_asked, GameInfo.CHANNEL_ROOT);
        ServiceProviderManager.RequestServerList(answer =>
        {
            // Nobody waits for an earlier one any longer.
            var isAwaited = number == _asked;
            _isFetching &= !isAwaited;
            if (answer?.list is not { Count: > 0 })
            {
                if (isAwaited && _servers.Count == 0)
                    _whenFailed?.Invoke();
                return;
            }
            Preferences.Set(CacheKey, JsonServerMessageListParser.SerializeJson_ServerMessageList(answer).ToJsonString());
            Preferences.Set(CacheAddressKey, address);
            Take(answer);
            var ready = _whenReady;
            _whenReady = null;
            ready?.Invoke();
        });
    }

    void Take(ServerMessageList? answer)
    {
        if (answer?.list is not { Count: > 0 } servers)
            return;
        GameDebuger.Log($"ServerConfig count={servers.Count}");
        _servers = servers;
        _refreshed?.Invoke();
    }

    static ServerMessageList? ReadCache()
    {
        // Another web has other servers, and a practice server is elsewhere at each start.
        if (Preferences.GetText(CacheAddressKey) != GameInfo.CHANNEL_ROOT)
            return null;
        var text = Preferences.GetText(CacheKey);
        var list = text == "" ? null : Read("ServerConfig persistent cache invalid", System.Text.Encoding.UTF8.GetBytes(text));
        if (list is null)
            Preferences.Delete(CacheKey);
        return list;
    }

    static ServerMessageList? ReadPackaged(string path) =>
        Resources.Exists(path) && Resources.Load<TextAsset>(path) is { } file ? Read("ServerConfig packaged baseline invalid", file.Bytes) : null;

    static ServerMessageList? Read(string fault, byte[] json)
    {
        try
        {
            return Utility.DeserializeJsonBytes(json) is { } servers ? JsonServerMessageListParser.DeserializeJson_ServerMessageList(servers) : null;
        }
        catch (JsonException error)
        {
            Log.Warning($"{fault}: {error.Message}");
            return null;
        }
    }
}
