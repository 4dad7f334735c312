using Game.Net;

namespace Game.Platform;

/// <content>The player's login with the channel, which comes before the one on a game server.</content>
public sealed partial class ServiceProviderManager
{
    /// <summary>Real seconds after which a kit that says nothing is asked again. What it says later still counts.</summary>
    public const double LoginPatience = 15;

    /// <summary>Real seconds for which a login with the channel lets the player in.</summary>
    const double MAX_STALE_LOGIN_AGE = 300;

    /// <summary>The login screen is there. A kit may speak earlier.</summary>
    bool _isAsked;

    bool _isReady;
    double _asksAgain;
    Action<string?>? _answer;
    ChannelLogin? _login;

    /// <summary>The kit has just been asked.</summary>
    public static bool IsLoggingIn => Now < Current._asksAgain;

    /// <summary>Lets the channel log the player in, unless he has just done so.</summary>
    /// <param name="answer">Gets null once he is, or the reason why not; "" when he needs none.</param>
    public static void Login(Action<string?> answer)
    {
        var self = Current;
        self._isAsked = true;
        if (GetSP() is null)
        {
            TipManager.AddRedTip(I18nMessagesManager.gettext("此版本无法登录渠道账号"));
            answer("");
        }
        else if (self._login is { } login && Now - login.Time <= MAX_STALE_LOGIN_AGE)
        {
            ServerManager.Instance.SetLoginInfo(login.Sid, login.Uid);
            answer(null);
        }
        else
        {
            self._answer = answer;
            if (IsLoggingIn)
                return;
            self._asksAgain = Now + LoginPatience;
            self.AskKit();
        }
    }

    /// <summary>The player wants to log in with another account.</summary>
    public static void Logout()
    {
        Guard.Run("The channel's logout", static () => GetSP()?.Logout());
        Current.Leave();
    }

    /// <summary>No game server takes this session any more.</summary>
    public static void ForgetLogin(string sid)
    {
        if (Current._login?.Sid == sid)
            Current._login = null;
    }

    public static void OnInitSuccess() => Take(static self =>
    {
        if (self._isReady)
            return;
        self._isReady = true;
        if (self._answer is not null)
            self.AskKit();
    });

    /// <param name="sid">The channel's session, which nobody else may learn. Without one the login has failed.</param>
    /// <param name="uid">The account.</param>
    public static void OnLoginSuccess(string? sid, string? uid) => Take(self =>
    {
        if (string.IsNullOrEmpty(sid))
        {
            OnLoginError();
            return;
        }
        uid ??= "";
        GameDebuger.Log("OnLoginSuccess");
        var (answer, last) = (self.EndLogin(), self._login);
        self._login = new(sid, uid, Now);
        if (answer is not null)
            Login(answer);
        else if (last?.Uid != uid)
            self.GoToLogin();
    });

    public static void OnLoginError() => Take(static self => self.EndLogin()?.Invoke("SDK登录失败，请重试"));

    public static void OnLoginCancle() => Take(static self => self.EndLogin()?.Invoke(""));

    /// <summary>The player has logged out at the channel, so nobody plays with his account any longer.</summary>
    public static void OnLogout() => Take(static self =>
    {
        if (self._login is not null)
            self.Leave();
    });

    void AskKit()
    {
        var kit = GetSP()!;
        if (!Guard.Run("The channel's login", _isReady ? kit.Login : kit.Init))
            OnLoginError();
    }

    void Leave()
    {
        EndLogin();
        _login = null;
        GoToLogin();
    }

    void GoToLogin()
    {
        if (_isAsked)
            ExitGameScript.Instance.HanderRelogin();
    }

    /// <returns>Who waits for its end.</returns>
    Action<string?>? EndLogin()
    {
        var answer = _answer;
        (_answer, _asksAgain) = (null, 0);
        return answer;
    }

    /// <param name="Time">Real seconds.</param>
    sealed record ChannelLogin(string Sid, string Uid, double Time);
}
