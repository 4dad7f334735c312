namespace Game.Net;

/// <summary>
/// One request to the game server. It ends once: by its reply, by an error, by running out of time or with the link; then
/// its finish callback runs, whatever has happened.
/// </summary>
public sealed class ServiceRequestAction
{
    const int Patience = 45000, PatienceForBytes = 120000, PatienceForQueries = 15000;

    readonly GeneralRequest _request;
    readonly long _wait;
    IDisposable? _quietWait;
    ILiving? _screen;
    Action<GeneralResponse>? _onSuccess;
    Action<ErrorResponse>? _onError;
    Action? _onFinish;
    Action<byte[]>? _onBytes;
    int _milliseconds = Patience;
    int _retries;
    DeedKind _deed;
    string? _key;
    long? _sent;
    bool _isAwaited;
    bool _movesHero;
    bool _isOver;

    ServiceRequestAction(GeneralRequest request, string tip)
    {
        _request = request;
        _wait = string.IsNullOrWhiteSpace(tip) ? 0 : RequestLoadingTokenManager.Show(tip);
    }

    /// <summary>Sends a request; without a link it runs out of time at once.</summary>
    /// <param name="tip">
    /// Makes the player wait, with this text in the log. "" lets him go on: when he has just clicked for it and one of the callbacks
    /// wants the reply, his button stays down until the end, and a circle appears when that takes long.
    /// </param>
    /// <param name="done">Gets the reply.</param>
    /// <param name="undo">Runs when no reply comes, for whatever reason, or <paramref name="done"/> fails. Takes back what was done in advance.</param>
    /// <param name="ended">Runs last, whatever has happened, and frees what was locked meanwhile.</param>
    /// <param name="refused">
    /// Tells the player why, in place of a tip with the server's text. It hears also when there is <see cref="NoAnswer"/>;
    /// without it that is told as well, unless nothing at all was to come of the request.
    /// </param>
    /// <param name="owner">All that the callbacks touch. Once it is destroyed none of them runs, and errors are shown as tips.</param>
    public static void requestServer<TReply>(Request<TReply> request, string tip = "", Action<TReply>? done = null, Action? undo = null,
        Action? ended = null, Action<ErrorResponse>? refused = null, ILiving? owner = null) where TReply : GeneralResponse
    {
        GeneralRequest plain = request;
        var outcome = new RequestOutcome<TReply>(plain.action, done, undo, ended, owner);
        var isAwaited = done is not null || undo is not null || ended is not null;
        new ServiceRequestAction(plain, tip)
        {
            _quietWait = isAwaited ? QuietWaitFor(tip) : null,
            _onSuccess = reply =>
            {
                outcome.Take(reply);
                if (reply is not TReply)
                    LoginManager.Instance.LookAgain();
            },
            _onError = outcome.Heard(refused),
            _onFinish = outcome.End,
            _isAwaited = isAwaited,
            _deed = request.Deed,
            _movesHero = request.MovesHero,
        }.Begin();
    }

    /// <summary>Asks for a table, whose reply is kept as it came.</summary>
    /// <param name="refused">Runs when none comes, unless the link is lost.</param>
    internal static void requestTable(GeneralRequest request, Action<byte[]> done, Action refused) =>
        new ServiceRequestAction(request, "") { _onBytes = done, _onError = _ => refused(), _milliseconds = PatienceForBytes }.Begin();

    /// <summary>
    /// Asks for something that changes nothing, and asks again when no reply comes. When a screen is its <paramref name="owner"/>,
    /// it is asked anew after a lost link and with each day: then <paramref name="done"/> fills the screen, and leaves the player
    /// what he has chosen there.
    /// </summary>
    /// <inheritdoc cref="requestServer{TReply}"/>
    public static void requestReadOnly<TReply>(Request<TReply> request, string tip = "", Action<TReply>? done = null, Action? undo = null,
        Action? ended = null, Action<ErrorResponse>? refused = null, ILiving? owner = null) where TReply : GeneralResponse
    {
        var isFilled = false;
        if (owner is Component screen)
            Renewal.Current.Enter(screen, request, () =>
            {
                // What the screen shows stays when no newer answer comes.
                if (isFilled)
                    AskOnce(request, "", done, ended: ended, refused: static _ => { }, owner: owner);
                else
                    AskOnce(request, "", Fill, undo, ended, refused, owner);
            });
        AskOnce(request, tip, Fill, undo, ended, refused, owner, QuietWaitFor(tip, owner));

        void Fill(TReply reply)
        {
            done?.Invoke(reply);
            isFilled = true;
        }
    }

    /// <summary>The same for who asks anew by himself.</summary>
    /// <param name="quietWait">The player's; it ends with the request.</param>
    internal static void AskOnce<TReply>(Request<TReply> request, string tip, Action<TReply>? done, Action? undo = null, Action? ended = null,
        Action<ErrorResponse>? refused = null, ILiving? owner = null, IDisposable? quietWait = null) where TReply : GeneralResponse
    {
        GeneralRequest plain = request;
        var outcome = new RequestOutcome<TReply>(plain.action, done, undo, ended, owner);
        new ServiceRequestAction(plain, tip)
        {
            _quietWait = quietWait,
            _screen = owner,
            _onSuccess = outcome.Take,
            _onError = outcome.Heard(refused),
            _onFinish = outcome.End,
            _milliseconds = PatienceForQueries,
            _retries = 1,
        }.Send();
    }

    public override string ToString() => _request.action;

    /// <summary>By <see cref="Clock.AwakeNow"/>.</summary>
    internal double Deadline { get; private set; }

    internal bool WantsBytes => _onBytes is not null;

    internal void Succeed(GeneralResponse reply) => End(() => _onSuccess?.Invoke(reply));

    internal void Succeed(byte[] block) => End(() => _onBytes?.Invoke(block));

    internal void Fail(ErrorResponse error)
    {
        GameDebuger.Log($"onError: action={_request.action} error={error.message}");
        error.message = I18nMessagesManager.gettext(error.message);
        End(() => (_onError ?? TipManager.ShowError)(error));
    }

    internal void TimeOut()
    {
        if (_retries > 0 && XSocket.IsOnLink)
        {
            _retries--;
            GameDebuger.Log($"ServiceRequestAction retry: action={_request.action} remaining={_retries}");
            Send();
            return;
        }
        GameDebuger.Log($"onTimeout: action={_request.action}");
        // Who has waited hears that it was in vain. For a screen that is gone nobody waits any more, unless he can't do anything else.
        var isForNobody = _wait == 0 && _screen is { IsDestroyed: true };
        var isInVain = _wait != 0 || _isAwaited || _quietWait is not null;
        var tell = isForNobody ? null : _onError ?? (isInVain ? TipManager.ShowError : null);
        End(() => tell?.Invoke(new NoAnswer("请求超时")));
        // It may have been done all the same.
        if (_movesHero)
            LoginManager.Instance.ComeBack();
        else if (_isAwaited)
            LoginManager.Instance.LookAgain();
    }

    /// <summary>The link is gone, and the reply with it. The player is told already.</summary>
    internal void Abort()
    {
        LostRequests.Add(_deed);
        End(null);
    }

    internal void Send()
    {
        GameDebuger.Log("ServiceRequestAction _ send " + _request.action);
        Deadline = GameLoop.Current.Clock.AwakeNow + _milliseconds / 1000.0;
        _sent ??= GameLoop.Current.Clock.GetTimestamp();
        if (!XSocket.Current.Send(_request, this))
            TimeOut();
    }

    /// <param name="screen">All that the reply is for, if it does nothing else.</param>
    static IDisposable? QuietWaitFor(string tip, ILiving? screen = null) => string.IsNullOrWhiteSpace(tip) ? QuietWaits.BeginClicked(screen) : null;

    void Begin()
    {
        var key = RepeatedRequests.KeyOf(_request, _deed);
        if (!RepeatedRequests.Enter(key))
        {
            GameDebuger.Log("ServiceRequestAction duplicate dropped: " + _request.action);
            End(() => _onError?.Invoke(new NoAnswer("操作处理中,请勿重复点击")));
            return;
        }
        _key = key;
        if (XSocket.IsOnLink)
            Send();
        else
            TimeOut();
    }

    void End(Action? outcome)
    {
        if (_isOver)
            return;
        _isOver = true;
        ActionTracker.Push(_request.action, _sent);
        RequestLoadingTokenManager.Stop(_wait);
        _quietWait?.Dispose();
        RepeatedRequests.Leave(_key);
        Guard.Run(_request.action, outcome);
        Guard.Run(_request.action, _onFinish);
    }
}

/// <summary>Time ran out, or the same request is under way already.</summary>
public sealed class NoAnswer : ErrorResponse
{
    internal NoAnswer(string text) => message = I18nMessagesManager.gettext(text);
}
