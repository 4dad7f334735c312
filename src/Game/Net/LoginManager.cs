using Protocol.Gateway;

namespace Game.Net;

/// <summary>
/// The session with one game server: finds its service behind the gateway, logs in, has the static tables loaded, and
/// comes back after a lost link. However it ends, one of its callbacks or a window says so.
/// </summary>
public sealed partial class LoginManager
{
    const int Attempts = 5;

    /// <summary>How long the gateway may take to name our service.</summary>
    static readonly TimeSpan ServiceLimit = TimeSpan.FromSeconds(30);

    HASocket? _socket;
    ITimer? _timer;
    string? _token;
    string _serverId = "";
    string? _serverDoc;
    int _tryCount;
    bool _isReady;

    /// <summary>The server has let him in over this link.</summary>
    bool _isLoggedIn;

    /// <summary>He can come back after a lost link.</summary>
    bool _isInGame;

    bool _duplicateLogin, _haClose;

    public static LoginManager Instance => Lifetime.Get<LoginManager>();

    /// <summary>The account has logged in on another machine.</summary>
    public static bool DuplicateLogin { get => Instance._duplicateLogin; set => Instance._duplicateLogin = value; }

    /// <summary>The gateway has sent us away.</summary>
    public static bool HAClose { get => Instance._haClose; set => Instance._haClose = value; }

    /// <summary>What is left of the last session has to be forgotten.</summary>
    public event Action? SessionBegins;

    /// <summary>How far the login is, in words.</summary>
    public event Action<string>? loginMessage;

    /// <summary>The session could not be had or can't go on, for the reason given; the player has to begin again.</summary>
    public event Action<string>? loginFatalError;

    /// <summary>Begins a session.</summary>
    /// <param name="token">None when it has to be asked for once the gateway answers.</param>
    /// <param name="serverDoc">Finds the service by what it says of itself, in place of its id.</param>
    public void start(string? token, string ip, int port, int serverId, string? serverDoc = null)
    {
        destroy();
        DuplicateLogin = HAClose = XSocketMsgSyn.isPlayAd = false;
        LinkLoss.Current.EndWait();
        DataManager.Instance.PreLoadDataCache();
        DataCache.ResetSceneLoadedCache();
        Guard.Run(nameof(SessionBegins), SessionBegins);
        _token = token;
        _serverId = serverId.ToString();
        _serverDoc = serverDoc;
        (HaConfiguration.Instance.Host, HaConfiguration.Instance.Port) = (ip, port);
        GameDebuger.Log($"连接服务器 {ip}:{port} {serverId}");
        _socket = XSocket.Current.Open();
        // All others listen when the player is in the game.
        SocketManager.addMessageProcessor(new DuplicateLoginNotifyListener());
        _socket.Joined += OnJoined;
        _socket.ServicesFound += ChooseService;
        _socket.Ready += OnReady;
        _socket.Closed += OnClosed;
        Say(I18nMessagesManager.gettext("连接服务器..."));
        _tryCount = Attempts;
        _socket.Connect();
    }

    /// <summary>Connects again after a lost link and goes on where the player was.</summary>
    public void Relogin()
    {
        DuplicateLogin = HAClose = _isReady = false;
        _tryCount = Attempts;
        if (_socket is not null)
            _socket.Connect();
        else
            // The session was ended while the player was being asked.
            GiveUp();
    }

    /// <summary>Ends the session: requests under way end, and nothing more comes from it.</summary>
    public void destroy()
    {
        RemoveListener();
        DataManager.Instance.Cancel();
        XSocket.Current.destroy();
        _isInGame = false;
    }

    /// <summary>From here on a lost link is nobody's concern.</summary>
    public void RemoveListener()
    {
        _timer?.Dispose();
        _isReady = _isLoggedIn = XSocketMsgSyn.CheckConnected = false;
        if (_socket is null)
            return;
        _socket.Joined -= OnJoined;
        _socket.ServicesFound -= ChooseService;
        _socket.Ready -= OnReady;
        _socket.Closed -= OnClosed;
        _socket = null;
    }

    void OnJoined() => RunLater(ServiceLimit, GiveUp);

    void ChooseService(IReadOnlyList<ServiceInfo> services)
    {
        GameDebuger.Log("onAppServices:" + services.Count);
        var byDoc = !string.IsNullOrEmpty(_serverDoc);
        var service = services.FirstOrDefault(service => byDoc ? service.doc == _serverDoc : service.id == _serverId);
        if (service is not null)
            _socket?.Choose(service);
        else if (services.Count == 0 || _token is not null)
            GiveUp();
    }

    void OnReady()
    {
        _timer?.Dispose();
        _isReady = true;
        LinkLoss.Current.EndWait();
        XSocketMsgSyn.CheckConnected = true;
        Say(I18nMessagesManager.gettext("账号验证中，请稍候。。。"));
        GetToken();
    }

    void OnClosed()
    {
        _timer?.Dispose();
        DataManager.Instance.Cancel();
        _isLoggedIn = false;
        if (_isReady)
            // The player decides how it goes on.
            _isReady = false;
        else if (DuplicateLogin || HAClose || _tryCount-- == 0)
            GiveUp();
        else
            RunLater(TimeSpan.FromSeconds(1 + Random.Shared.NextDouble()), () => _socket?.Connect());
    }

    /// <summary>There is no way to the server. Who was in the game may try again; without one the login begins anew.</summary>
    void GiveUp()
    {
        if (_isInGame && _socket is not null)
        {
            LeaveChoice();
            return;
        }
        Fail(I18nMessagesManager.gettext("网络已断开"), I18nMessagesManager.gettext("服务器连接失败，请重新选择服务器"));
        LinkLoss.Current.TakeLoss(canReconnect: false);
    }

    /// <summary>He has not come back, and is asked again as after any lost link: the server may only need another minute.</summary>
    void LeaveChoice()
    {
        _timer?.Dispose();
        _isReady = XSocket.Current.isConnectedToHA();
        XSocket.Current.disConnect();
        XSocketMsgSyn.CheckConnected = true;
    }

    /// <param name="advice">Tells the player what to do, where the message alone would not help him.</param>
    void Fail(string msg, string? advice = null)
    {
        Say(msg);
        destroy();
        loginFatalError?.Invoke(advice ?? msg);
    }

    void Say(string msg)
    {
        GameDebuger.Log(msg);
        loginMessage?.Invoke(msg);
    }

    void RunLater(TimeSpan delay, Action action)
    {
        _timer?.Dispose();
        _timer = GameLoop.Current.Clock.CreateTimer(_ => action(), null, delay, Timeout.InfiniteTimeSpan);
    }
}
