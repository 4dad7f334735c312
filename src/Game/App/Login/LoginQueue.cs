namespace Game.App;

/// <summary>The player's place in the queue of a full server. It counts down by the server's estimate, then the login is tried again.</summary>
public sealed class LoginQueue : Component
{
    Action? _onTurn, _chooseServer;
    int _place;

    [FromFile] public Label LoginQueue_number;

    public void Begin(LoginQueuePlayerDto dto, Action onTurn, Action chooseServer)
    {
        _place = dto.waitCount;
        _onTurn = onTurn;
        _chooseServer = chooseServer;
        Node.Active = true;
        CancelCalls();
        Show();
        if (_place < 1)
        {
            End();
            return;
        }
        var seconds = (double)dto.waitCd / dto.waitCount;
        CallLater(MoveUp, seconds, Math.Max(seconds, 0.1));
    }

    /// <summary>The player would rather choose another server.</summary>
    public void ReSelectServer()
    {
        Node.Active = false;
        _chooseServer?.Invoke();
    }

    protected override void OnDisabled() => CancelCalls();

    void MoveUp()
    {
        _place--;
        Show();
        if (_place < 1)
            End();
    }

    void Show() => LoginQueue_number.Text = _place.ToString();

    void End()
    {
        Node.Active = false;
        _onTurn?.Invoke();
    }
}
