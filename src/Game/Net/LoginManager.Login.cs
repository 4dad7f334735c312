namespace Game.Net;

public sealed partial class LoginManager
{
    const int GmTest = 10;

    int _round;

    ITimer? _lookPause;
    bool _isLookDue;

    /// <summary>While a lost link is being cleared up, he is no longer: whatever is asked for then would go out over it.</summary>
    bool IsPlaying => _isInGame && _isLoggedIn && XSocket.IsOnLink;

    /// <summary>The login was turned down, with the reason for the player's eyes.</summary>
    public event Action<string>? loginRefused;

    /// <summary>The server is full; the player has a place in its queue, and the session has ended.</summary>
    public event Action<LoginQueuePlayerDto>? loginQueue;

    /// <summary>The player's record has come. What it fills must not fail, or the login does.</summary>
    public event Action<QVPlayerDto>? playerArrived;

    /// <summary>The login is accepted and the static tables are loaded now.</summary>
    public event Action? callOnTokenExit;

    /// <summary>How far the tables are, in words and in percent; -1 before that is known.</summary>
    public event Action<string, int>? loginData;

    /// <summary>The player can enter the game, see <see cref="EnterGame"/>.</summary>
    public event Action? finishedLogin;

    /// <summary>After a lost link the player is back, in this scene.</summary>
    public event Action<SceneDto>? sceneReturned;

    /// <summary>
    /// What the server knows of the player may have changed: while the link was lost, with the day, or by a request without an
    /// answer. Whoever keeps any of it asks anew.
    /// </summary>
    public event Action? _callBackReLoginSuccess;

    /// <summary>Gets a token from the login server and passes on either the token or the reason why there is none.</summary>
    public Action<Action<string?, string?>> TokenSource { get; set; } = static answer => answer(null, "");

    /// <summary>The player whom a game master wants to log in as.</summary>
    public string GmUid { get; set; } = "";

    public string? GetLoginToken() => _token;

    public void CallBackReLogin()
    {
        // Who is on his way back asks when he is there.
        if (_isInGame && !_isLoggedIn)
            return;
        _callBackReLoginSuccess?.Invoke();
        Renewal.Current.AskAnew();
    }

    /// <summary>
    /// The server has been asked for something, and didn't say what has become of it. So the player is shown what it knows now.
    /// A server that is too busy to answer gets no more to do than that once a second.
    /// </summary>
    internal void LookAgain()
    {
        if (!IsPlaying)
            return;
        _isLookDue = _lookPause is not null;
        if (_isLookDue)
            return;
        _lookPause = GameLoop.Current.Clock.CreateTimer(_ =>
        {
            _lookPause = null;
            if (_isLookDue)
                LookAgain();
        }, null, TimeSpan.FromSeconds(1), Timeout.InfiniteTimeSpan);
        // A battle may have begun, or gone on.
        ServiceRequestAction.requestServer(PlayerService.logon());
        CallBackReLogin();
    }

    /// <summary>The same where it may have moved the hero: of that it tells only who comes back over a new link.</summary>
    internal void ComeBack()
    {
        if (IsPlaying)
            LinkLoss.Current.Renew();
    }

    /// <summary>The player goes into the game: from now on he can come back to it after a lost link.</summary>
    /// <returns>False when the link has been lost since his login, which begins anew then.</returns>
    public bool EnterGame() => _isInGame = _isLoggedIn;

    void GetToken()
    {
        var round = ++_round;
        if (!string.IsNullOrEmpty(_token))
            LogIn(_token);
        else
            TokenSource((token, error) =>
            {
                // The link may have been lost since, and the next one asks again.
                if (round == _round && _isReady)
                    TakeToken(token, error);
            });
    }

    void TakeToken(string? token, string? errorMsg)
    {
        _token = token;
        if (string.IsNullOrEmpty(token))
            Fail(I18nMessagesManager.gettext("账号验证失败:") + I18nMessagesManager.gettext(errorMsg));
        else
            LogIn(token);
    }

    void LogIn(string token)
    {
        Say(I18nMessagesManager.gettext("账号登录..."));
        var ip = HaConfiguration.Instance.LocalIp;
        if (_isInGame)
            ServiceRequestAction.requestServer(PlayerService.relogin(token, ip), I18nMessagesManager.gettext("账号重新登录"), OnReturned, refused: OnNotReturned);
        else if (Version.ClientMode != GmTest || GmUid is "" or "uid")
            Ask(PlayerService.newLogin(token, ip));
        else if (int.TryParse(GmUid, out var uid))
            Ask(PlayerService.uidLogin(token, uid, ip));
        else
            Refuse(I18nMessagesManager.gettext("用户无效"));

        void Ask(Request<GeneralResponse> request) =>
            ServiceRequestAction.requestServer(request, I18nMessagesManager.gettext("账号登录"), OnLogin, refused: error => Refuse(error.Reason));
    }

    void OnLogin(GeneralResponse reply)
    {
        switch (reply)
        {
            case QVPlayerDto player:
                UmengAnalyticsHelper.onEvent(I18nMessagesManager.gettext("账号登录成功"));
                Say(I18nMessagesManager.gettext("登录成功"));
                if (TakePlayer(player))
                    LoadData();
                break;
            case LoginQueuePlayerDto place:
                loginMessage?.Invoke("");
                destroy();
                loginQueue?.Invoke(place);
                break;
            default:
                Fail(I18nMessagesManager.gettext("登录数据处理异常，请重试"));
                break;
        }
    }

    bool TakePlayer(QVPlayerDto player)
    {
        SystemTimeManager.TakeLogin();
        try
        {
            playerArrived?.Invoke(player);
            return true;
        }
        catch (Exception error)
        {
            Log.Error("LoginManager.OnLogin 异常", error);
            Fail(I18nMessagesManager.gettext("登录数据处理异常，请重试"));
            return false;
        }
    }

    void Refuse(string reason)
    {
        var text = I18nMessagesManager.gettext("登录失败！({0})").Replace("{0}", reason);
        Say(text);
        destroy();
        loginRefused?.Invoke(text);
    }

    void LoadData()
    {
        callOnTokenExit?.Invoke();
        DataManager.Instance.Initialize(
            (text, percent) => loginData?.Invoke(text, percent),
            FinishLogin,
            () => Fail(I18nMessagesManager.gettext("数据初始化异常，请重试")));
    }

    void FinishLogin()
    {
        UmengAnalyticsHelper.onEvent(I18nMessagesManager.gettext("数据加载完成"));
        Say(I18nMessagesManager.gettext("进入游戏..."));
        _isLoggedIn = true;
        finishedLogin?.Invoke();
    }

    void OnReturned(GeneralResponse reply)
    {
        if (reply is not SceneDto scene)
        {
            OnNotReturned();
            return;
        }
        TipManager.AddGreenTip(I18nMessagesManager.gettext("重新登录成功"));
        LostRequests.Tell();
        _isLoggedIn = true;
        // He would see the old prices, and pay the new ones.
        DataManager.Instance.AskForChanges(static () => SendBack("游戏内容更新了，请重新进入游戏"));
        sceneReturned?.Invoke(scene);
        ServiceRequestAction.requestServer(PlayerService.logon());
        CallBackReLogin();
    }

    void OnNotReturned(ErrorResponse? error = null)
    {
        Log.Warning("重新登录失败 " + error?.message);
        if (error is NoAnswer)
        {
            LeaveChoice();
            return;
        }
        SendBack("重新登陆失败， 请重新进入游戏");
    }

    /// <summary>There is only one way on, whatever becomes of the link.</summary>
    static void SendBack(string reason)
    {
        XSocketMsgSyn.CheckConnected = false;
        SessionScreens.Current.MessageBox(I18nMessagesManager.gettext(reason), LinkLoss.Current.BackToLogin);
    }
}
