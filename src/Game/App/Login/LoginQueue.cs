namespace Game.App;

/// <summary>The player's place in the queue of a full server. It counts down by the server's estimate, then the login is tried again.</summary>
public sealed class LoginQueue : Component
{
    Action? _onTurn, _chooseServer;
    int _place;
    double _end, _pace;

    [FromFile] public Label LoginQueue_number;

    public void Begin(LoginQueuePlayerDto dto, Action onTurn, Action chooseServer)
    {
        _place = dto.waitCount;
        _pace = Math.Max((double)dto.waitCd / Math.Max(1, _place), 0.1);
        _end = Clock.RealNow + _pace * _place;
        _onTurn = onTurn;
        _chooseServer = chooseServer;
        Node.Active = true;
        Show();
    }

    /// <summary>The player would rather choose another server.</summary>
    public void ReSelectServer()
    {
        Node.Active = false;
        _chooseServer?.Invoke();
    }

    protected override void OnUpdate()
    {
        _place = Math.Min(_place, (int)Math.Ceiling((_end - Clock.RealNow) / _pace));
        Show();
        if (_place > 0)
            return;
        Node.Active = false;
        _onTurn?.Invoke();
    }

    void Show() => LoginQueue_number.Text = _place.ToString();
}
