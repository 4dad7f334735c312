namespace Game.Net;

/// <summary>
/// The one way out of the game and the one way back to its login. Both tell the server first, but wait only a moment for
/// its answer.
/// </summary>
public sealed class ExitGameScript
{
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(1);

    /// <summary>Where the logout under way leads.</summary>
    Action? _next;

    ITimer? _limit;
    bool _isEnding;

    public static ExitGameScript Instance => Lifetime.Get<ExitGameScript>();

    /// <summary>The server has let the player go, and the login should come back.</summary>
    public event Action? LoggedOut;

    /// <summary>The last moment of the game.</summary>
    public event Action? GameEnds;

    /// <summary>Closing the window and giving up a lost link come here.</summary>
    public static void HookIn()
    {
        GameLoop.Current.Host.CloseAsked += Instance.HanderExitGame;
        LinkLoss.Current.BackToLogin = Instance.HanderRelogin;
    }

    /// <summary>Logs the player out and ends the game.</summary>
    public void HanderExitGame()
    {
        _isEnding = true;
        Logout(() =>
        {
            GameDebuger.Log("Exit Game!!!");
            Guard.Run(nameof(GameEnds), GameEnds);
            XSocket.Current.disConnect();
            GameLoop.Current.Host.Quit();
        });
    }

    /// <summary>Logs the player out and shows the login, unless he has closed the window.</summary>
    public void HanderRelogin()
    {
        if (_isEnding)
            return;
        LoginManager.DuplicateLogin = LoginManager.HAClose = false;
        Logout(() =>
        {
            GameDebuger.Log("GotoLoginScene!!!");
            LoggedOut?.Invoke();
        });
    }

    void Logout(Action next)
    {
        var isUnderWay = _next is not null;
        _next = next;
        if (isUnderWay)
            return;
        LoginManager.Instance.RemoveListener();
        if (!XSocket.IsOnLink)
        {
            GoOn();
            return;
        }
        _limit = GameLoop.Current.Clock.CreateTimer(_ => GoOn(), null, Patience, Timeout.InfiniteTimeSpan);
        ServiceRequestAction.requestServer(PlayerService.logout(), refused: static _ => { }, ended: GoOn);
    }

    void GoOn()
    {
        _limit?.Dispose();
        _limit = null;
        if (_next is not { } next)
            return;
        _next = null;
        next();
    }
}
