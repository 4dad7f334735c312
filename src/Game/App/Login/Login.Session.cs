/*
 * Takes the player from the chosen server into the game. EnterServer checks the server, LoginTo
 * waits for the game's files, and Begin starts the session, which from then on reports through the
 * handlers that Listen has attached: progress, a queue, a refusal, the player's data and the end.
 * FinishedLogin then darkens the screen, and NextScene removes the login and starts the game.
 */
using Game.Assets;
using Game.Model;
using Game.Net;
using Game.Platform;

namespace Game.App;

/// <content>The road into the game, once the player has chosen a server.</content>
public sealed partial class Login
{
    /// <summary>Real seconds for which a login waits for the game's files.</summary>
    const double ResourcePatience = 30;

    /// <summary>A login is under way.</summary>
    bool _isLogined;

    /// <summary>
    /// True only while the routine in LoginTo waits for files; the login itself has not begun then.
    /// </summary>
    bool _awaitsResources;

    static LoginManager Session => LoginManager.Instance;

    static bool IsGameMaster => Version.ClientMode == AgencyPlatform.ClientMode_gmtest;

    void Listen()
    {
        Session.loginMessage += Say;
        Session.loginData += LoginData;
        Session.loginQueue += QueueLogin;
        Session.loginRefused += ShowError;
        Session.loginFatalError += OnGameLoginFatalError;
        Session.playerArrived += TakePlayer;
        Session.finishedLogin += FinishedLogin;
        Session.TokenSource = RequestToken;
    }

    /// <summary>
    /// The session is a shared instance, so handlers left on it would go on being called for a
    /// login screen that is gone. Each event added in Listen needs its counterpart here.
    /// </summary>
    void StopListening()
    {
        Session.loginMessage -= Say;
        Session.loginData -= LoginData;
        Session.loginQueue -= QueueLogin;
        Session.loginRefused -= ShowError;
        Session.loginFatalError -= OnGameLoginFatalError;
        Session.playerArrived -= TakePlayer;
        Session.finishedLogin -= FinishedLogin;
    }

    void EnterServer()
    {
        // Also called when a queue ends, so the server's state is checked anew each time.
        if (serverPanel.Current is { dboState: ServerInfo.Open } server)
            LoginTo(server);
        else
            AskForServers();
    }

    /// <summary>No server lets the player in. One may by now.</summary>
    void AskForServers()
    {
        // An empty list means that there is nothing to choose from yet, so the login check runs
        // again. With a list, the chosen server is missing or not open, and the player is told of
        // maintenance.
        if (ServerConfig.serverList.Count == 0)
            CheckLogin();
        else
            OnGameLoginFatalError("服务器正在维护，请稍后再来");
    }

    /// <summary>Waits for the game's files, but not for ever.</summary>
    void LoginTo(ServerInfo server)
    {
        ServerManager.Instance.SetServerInfo(server);
        ServerChoice.SaveLastServerId(server);
        if (OriginMain.IsStartupResourceReady() || GameSetting.IsLoadLocalBundleAssets)
            Begin(server);
        else
            StartRoutine(WaitStartupResourceReadyThenLogin());

        IEnumerator<Wait?> WaitStartupResourceReadyThenLogin()
        {
            _awaitsResources = true;
            Say(I18nMessagesManager.gettext("检查资源更新，请稍候。。。"));
            // Measured in real time, so the limit doesn't depend on the pace of the game's clock.
            var limit = Clock.RealNow + ResourcePatience;
            yield return Wait.Until(() => OriginMain.IsStartupResourceReady() || Clock.RealNow > limit);
            _awaitsResources = false;
            // Reached when the files are ready or when the time is up; in the second case the
            // login goes ahead without them.
            Begin(server);
        }
    }

    void Begin(ServerInfo server)
    {
        _isLogined = true;
        Session.GmUid = IsGameMaster ? GmAccountInputGroup.uid : "";
        // Only the test mode passes the typed name; in other modes it is null.
        Session.start(Version.ClientMode == AgencyPlatform.ClientMode_test ? GmAccountInputGroup.name : null, server.host ?? "", server.port, server.accessId);
    }

    void RequestToken(Action<string?, string?> answer)
    {
        // Game masters get their token by name and the MD5 of their password; everyone else by the
        // ordinary request.
        if (IsGameMaster)
            ServerManager.Instance.RequestGmToken(answer, GmAccountInputGroup.name, MD5.Md5_str(GmAccountInputGroup.password));
        else
            ServerManager.Instance.RequestToken(answer);
    }

    void LoginData(string message, int percent)
    {
        // A negative percent marks a plain message and hides the bar. With 45, the message follows
        // the loading text and the bar stands at 0.45.
        Say(percent < 0 ? message : I18nMessagesManager.gettext("加载数据") + "  " + message);
        loadingProgress.Node.Active = percent >= 0;
        loadingProgress.Value = percent / 100f;
    }

    void QueueLogin(LoginQueuePlayerDto place)
    {
        _isLogined = false;
        Say("");
        // His login with the channel may be too old to be used again by then, and he away from the machine.
        loginQueuePanel.Begin(place, EnterServer, serverPanel.ReSelectServer);
    }

    void OnGameLoginFatalError(string reason)
    {
        ShowError(reason);
        // The server may have moved or opened since the list was made.
        ServerConfig.Setup(serverPanel.StartServerList);
    }

    void TakePlayer(QVPlayerDto player)
    {
        // Runs as soon as the player's data arrives, before the fade and the change of scene.
        LocalAssetbundleDownLoader.PauseBackgroundCopyForWorldScene();
        PlayerModel.Instance.UpdateDto(player);
        PlayerModel.Instance.SetToken(Session.GetLoginToken() ?? "");
        // A channel has accounts of its own.
        if (ServiceProviderManager.HasSP())
            return;
        ServerManager.Instance.SetLoginInfo("", player.uid.ToString());
        GmAccountInputGroup.Remember();
    }

    /// <summary>
    /// NextScene runs as the fade's callback, so the login disappears behind a dark screen.
    /// </summary>
    void FinishedLogin() => ScreenFadeInOut.FadeOut(NextScene);

    void NextScene()
    {
        // If the session can't enter, the screen is lit again and the login stays, since its node
        // has not been destroyed yet.
        if (!Session.EnterGame())
        {
            ScreenFadeInOut.FadeIn(null, FadeTime);
            return;
        }
        Node.DestroyNow();
        var player = PlayerModel.Instance.GetPlayer();
        // The type must be read before the next line overwrites it: a Mysterious player turns the
        // new player mode on and is Certified from then on.
        PlayerModel.Instance.NewPlayerMode = player.type == QVPlayerDto.QVPlayerType_Mysterious;
        player.type = QVPlayerDto.QVPlayerType_Certified;
        AppManager.InitAppManager();
    }
}
