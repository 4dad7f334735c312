namespace Game.Net;

/// <summary>What happens when the link to the game server is lost: the player connects again or goes back to the login.</summary>
public sealed class LinkLoss
{
    bool _reconnects, _renews;

    public static LinkLoss Current => Lifetime.Get<LinkLoss>();

    /// <summary>The hero stands still, and what can't go on without the server ends.</summary>
    public event Action? Lost;

    /// <summary>Logs out and shows the login again.</summary>
    public Action BackToLogin { get; set; } = static () => LoginManager.Instance.destroy();

    /// <summary>The player would lose a battle by leaving, and should be told.</summary>
    public Func<bool> IsInBattle { get; set; } = static () => false;

    /// <summary>Neither a battle nor a story would suffer if the link were left now.</summary>
    public Func<bool> IsInWorld { get; set; } = static () => true;

    /// <summary>
    /// There is a place to which the server could let the player return. Who is still making his hero has none, and may have
    /// one by now without knowing it: a new login tells.
    /// </summary>
    public Func<bool> HasPlace { get; set; } = static () => true;

    /// <summary>There is no link any more. The player decides how it goes on, unless there is only one way.</summary>
    public void TakeLoss(bool canReconnect)
    {
        EndWait();
        Guard.Run(nameof(Lost), Lost);
        if (LoginManager.DuplicateLogin)
            Leave("您的账号在其它地方登录了");
        else if (LoginManager.HAClose)
            Leave("网络中断或使用了加速软件, 请重新进入游戏");
        else if (!canReconnect || !HasPlace())
            Leave("网络中断了，请重新游戏");
        else if (XSocketMsgSyn.isPlayAd)
        {
            XSocketMsgSyn.isPlayAd = false;
            Reconnect();
        }
        else
            SessionScreens.Current.Question(
                I18nMessagesManager.gettext(IsInBattle()
                    ? "网络中断了，可尝试重新连接继续战斗，直接退出游戏战斗"
                    : "网络中断了，可尝试重新连接继续游戏"),
                (I18nMessagesManager.gettext("尝试重连"), Reconnect),
                (I18nMessagesManager.gettext("重新游戏"), BackToLogin));
    }

    /// <summary>Leaves a link that still stands for a new one, once the player is in the world. As behind an advertisement, he isn't asked.</summary>
    public void Renew() => _renews = true;

    /// <summary>Called in each frame of a game that has a link.</summary>
    internal void RenewIfDue()
    {
        if (!_renews || !IsInWorld())
            return;
        _renews = false;
        XSocketMsgSyn.isPlayAd = true;
        XSocket.Current.disConnect();
    }

    /// <summary>The link stands again, or nobody waits for it any more.</summary>
    public void EndWait()
    {
        if (_reconnects)
            RequestLoadingTip.Stop();
        _reconnects = _renews = false;
    }

    void Reconnect()
    {
        RequestLoadingTip.ForceStopAll(nameof(LinkLoss));
        RequestLoadingTip.Show(I18nMessagesManager.gettext("正在连接服务器"));
        _reconnects = true;
        TipManager.AddWhiteTip(I18nMessagesManager.gettext("正在尝试重新连接"));
        LoginManager.Instance.Relogin();
    }

    void Leave(string text) => SessionScreens.Current.MessageBox(I18nMessagesManager.gettext(text), BackToLogin);
}
