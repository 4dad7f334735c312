using Game.Features.Recharge;
using Game.Platform;
using Game.UI;

namespace Game.App;

/// <summary>
/// The login screen: from the choice of a server to the moment when the game's shell takes over. While there is something
/// to tell, the words stand where the buttons are otherwise.
/// </summary>
public sealed partial class Login : Component
{
    public const string LoginUIRootStr = "Prefabs/Module/LoginPrefab/LoginUIRootNew2";

    /// <summary>Real seconds.</summary>
    const double CHECK_LOGIN_TIMEOUT = 30, ErrorTime = 3;

    /// <summary>Shorter than other fades: it is the first thing that a player waits for.</summary>
    const float FadeTime = 0.6f;

    bool _awaitsServers;

    [FromFile] public Label loadingLabel;
    [FromFile] public Sprite circleSpirte;
    [FromFile] public SceneObject loginingPanel;
    [FromFile] public Slider loadingProgress;
    [FromFile] public SceneObject serverStartPanel;
    [FromFile] public Label CurrentServer;
    [FromFile] public Sprite CurrentLamp;
    [FromFile] public Label LastLogin;
    [FromFile] public Label VersionLabel;
    [FromFile] public ServerPanel serverPanel;
    [FromFile] public LoginQueue loginQueuePanel;
    [FromFile] public GmAccountInputController GmAccountInputGroup;
    [FromFile] public AnnouncementController Announcement;

    /// <summary>Shows the screen, also after a logout.</summary>
    public static void StartLogin()
    {
        if (SceneObject.FindAny<Login>() is { IsDestroyed: false } shown)
            shown.CheckLogin();
        else if (LayerManager.AddScreen(LoginUIRootStr, LayerManager.Layer_Module) is { } screen)
            screen.Name = "LoginManager";
        else
            OriginMain.Refuse(WorldFault.Incomplete);
        // Nothing that waited for the dark goes on, be it a battle or a login that was about to leave the screen.
        if (!StartPicture.Remove())
            ScreenFadeInOut.FadeIn(static () => { }, FadeTime);
    }

    /// <summary>The red button.</summary>
    public void OnLoginClick()
    {
        if (_isLogined || _awaitsResources)
            return;
        if (ServiceProviderManager.HasSP())
            LoginSP(EnterServer);
        else if (!GmAccountInputGroup.IsComplete)
            GmAccountInputGroup.Open(OnLoginClick);
        else
            EnterServer();
    }

    /// <summary>Another server, if there is one.</summary>
    public void OnServerClick()
    {
        if (serverPanel.IsEmpty)
            AskForServers();
        else
            serverPanel.ReSelectServer();
    }

    public void OnAccountClick()
    {
        if (ServiceProviderManager.HasSP())
            ServiceProviderManager.Logout();
        else
            GmAccountInputGroup.Open(serverPanel.RefreshServerListItem);
    }

    protected override void OnStart()
    {
        VersionLabel.Text = GameInfo.IsForDeveloper ? Version.GetShowVersion() : "v" + Version.sp_version;
        GmAccountInputGroup.Setup();
        serverPanel.Changed += ShowChoice;
        serverPanel.IsSameAccount = () => GmAccountInputGroup.IsRemembered;
        Listen();
        CheckLogin();
    }

    protected override void OnUpdate()
    {
        if (loginingPanel.Active)
            circleSpirte.Spin();
    }

    protected override void OnDestroyed() => StopListening();

    /// <summary>Gets the list of servers and then lets the player choose.</summary>
    void CheckLogin()
    {
        StopRoutines();
        _isLogined = _awaitsResources = false;
        _awaitsServers = true;
        loginQueuePanel.Node.Active = false;
        Say(I18nMessagesManager.gettext("正在获取服务器列表，请稍候。。。"));
        StartRoutine(GiveUpLater());
        ServerConfig.Setup(OnServerListReturn, GiveUp);
        PayInfoModel.instance.Setup();
        SocialFileModel.Setup();

        IEnumerator<Wait?> GiveUpLater()
        {
            yield return Wait.RealSeconds(CHECK_LOGIN_TIMEOUT);
            if (!_awaitsServers)
                yield break;
            Log.Warning("Login.CheckLogin 服务器列表请求超时 (30s)，强制恢复");
            ServerConfig.GiveUp();
            GiveUp();
        }

        void GiveUp()
        {
            if (!IsDestroyed && _awaitsServers)
                ShowError("服务器连接失败，请重新选择服务器");
        }
    }

    void OnServerListReturn()
    {
        // A list that comes late still serves.
        if (IsDestroyed)
            return;
        _awaitsServers = false;
        if (!_isLogined)
            Say("");
        serverPanel.StartServerList();
        if (ServiceProviderManager.HasSP() && !_isLogined)
            LoginSP(serverPanel.StartServerList);
    }

    /// <summary>
    /// Lets the channel log the player in. Who takes his time over it gets the buttons back meanwhile, and is not taken anywhere
    /// when he is done: he may be choosing another server.
    /// </summary>
    void LoginSP(Action then)
    {
        StopRoutines();
        if (ServiceProviderManager.IsLoggingIn || ServiceProviderManager.GetSP() is { IsLoginBtnRemains: false })
            Say(I18nMessagesManager.gettext("加载登陆页面，请稍候。。。"));
        StartRoutine(GiveButtonsBack());
        ServiceProviderManager.Login(fault =>
        {
            if (IsDestroyed)
                return;
            StopRoutines();
            Say("");
            if (fault is null)
                then();
            else if (fault != "")
                ShowError(fault);
        });

        IEnumerator<Wait?> GiveButtonsBack()
        {
            yield return Wait.RealSeconds(ServiceProviderManager.LoginPatience);
            then = serverPanel.StartServerList;
            Say("");
        }
    }

    void ShowChoice()
    {
        var server = serverPanel.Current;
        CurrentServer.Text = server is null ? I18nMessagesManager.gettext("无") : ServerNameGetter.GetServerName(server);
        CurrentLamp.SpriteName = server is null ? "dot_grey" : ServerNameGetter.GetServerLamp(server);
        var (text, name) = serverPanel.Character is { } character
            ? ("上次登录：{0}", $"{character.nickname}  Lv {character.grade}")
            : ("账号：{0}", GmAccountInputGroup.ShownName);
        LastLogin.Text = name == "" ? "" : I18nMessagesManager.gettext(text).Replace("{0}", name);
    }

    /// <summary>"" gives the buttons back.</summary>
    void Say(string message)
    {
        loadingLabel.Text = message;
        loginingPanel.Active = message != "";
        serverStartPanel.Active = message == "";
        loadingProgress.Node.Active = false;
    }

    /// <summary>Lets the player begin anew, after he has read what went wrong.</summary>
    void ShowError(string message)
    {
        StopRoutines();
        _isLogined = _awaitsResources = _awaitsServers = false;
        Say(I18nMessagesManager.gettext(message));
        StartRoutine(ClearLater());

        IEnumerator<Wait?> ClearLater()
        {
            yield return Wait.RealSeconds(ErrorTime);
            Say("");
            ShowChoice();
        }
    }
}
