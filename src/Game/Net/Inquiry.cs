namespace Game.Net;

/// <summary>
/// What a model has to know of the server: the player's pets, his goods, his friends. As long as no answer comes it asks again,
/// after longer and longer pauses, and at once when he opens a screen that shows it.
/// </summary>
public sealed class Inquiry
{
    static readonly int[] PausesInSeconds = [3, 10, 30, 100];

    readonly List<(Component Screen, Action Show)> _screens = [];
    Action<string>? _ask;
    ITimer? _pause;
    int _round, _failures;
    bool _isOpen, _isKnown, _isRenewed;

    /// <summary>Asks in place of what was asked before.</summary>
    /// <param name="awaited">Makes the player wait for the first try, with this text in the log.</param>
    public void Ask<TReply>(Request<TReply> request, Action<TReply> done, string awaited = "") where TReply : GeneralResponse
    {
        _isKnown &= _round == XSocket.Current.Round;
        _round = XSocket.Current.Round;
        _failures = 0;
        _isOpen = true;
        _ask = tip => ServiceRequestAction.AskOnce(request, tip, reply =>
        {
            (_isOpen, _isKnown) = (false, true);
            done(reply);
        }, undo: AskLater, ended: Hand, refused: error =>
        {
            // While nobody waits, only a server that never answers is worth a word, and that at the end.
            if (_isOpen && (tip != "" || error is NoAnswer && _failures == PausesInSeconds.Length))
                TipManager.ShowError(error);
        });
        _ask(awaited);
    }

    /// <summary>The player looks at the answer. If there has never been one, he waits for it now, and hears why it doesn't come.</summary>
    public void Insist()
    {
        if (_isOpen && !_isKnown)
            _ask?.Invoke(I18nMessagesManager.gettext("加载数据"));
    }

    /// <summary>A screen shows the answer, and each new one, as long as it is there.</summary>
    public void Tell(Component screen, Action show)
    {
        ForgetClosed();
        _screens.Add((screen, show));
        Insist();
    }

    /// <summary>
    /// A push has changed what the server answered. Screens show it anew, once for all pushes that come in one moment; while an answer
    /// is under way they wait for that.
    /// </summary>
    public void Renew()
    {
        if (_isRenewed)
            return;
        _isRenewed = true;
        GameLoop.Current.Post(() =>
        {
            _isRenewed = false;
            Hand();
        });
    }

    void AskLater()
    {
        _pause?.Dispose();
        if (!_isOpen || _failures == PausesInSeconds.Length)
            return;
        _pause = GameLoop.Current.Clock.CreateTimer(_ =>
        {
            // Another player may be here by now.
            if (!_isOpen || _round != XSocket.Current.Round)
                return;
            if (XSocket.IsOnLink)
                _ask?.Invoke("");
            else
                AskLater();
        }, null, TimeSpan.FromSeconds(PausesInSeconds[_failures]), Timeout.InfiniteTimeSpan);
        // Without a link nobody has failed to answer.
        if (XSocket.IsOnLink)
            _failures++;
    }

    void Hand()
    {
        if (_isOpen)
            return;
        ForgetClosed();
        foreach (var (_, show) in _screens.ToList())
            Guard.Run(nameof(Inquiry), show);
    }

    /// <summary>Else each window that was ever opened would stay in memory.</summary>
    void ForgetClosed() => _screens.RemoveAll(static entry => entry.Screen.IsDestroyed);
}
