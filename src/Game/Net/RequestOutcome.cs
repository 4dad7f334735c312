namespace Game.Net;

/// <summary>Sorts the ends of a request for a caller who wants to know only whether he got what he asked for.</summary>
sealed class RequestOutcome<TReply>(string action, Action<TReply>? done, Action? undo, Action? ended, ILiving? owner) where TReply : GeneralResponse
{
    bool _isDone;

    bool IsHeard => owner is not { IsDestroyed: true };

    public void Take(GeneralResponse reply)
    {
        if (reply is not TReply expected)
        {
            Log.Error($"{action} was answered by a {reply.GetType().Name}, not by a {typeof(TReply).Name}");
            return;
        }
        if (IsHeard)
            done?.Invoke(expected);
        _isDone = true;
    }

    /// <summary>The callback for errors, as long as somebody hears it.</summary>
    public Action<ErrorResponse>? Heard(Action<ErrorResponse>? refused) =>
        refused is null ? null : error => (IsHeard ? refused : TipManager.ShowError)(error);

    public void End()
    {
        if (!IsHeard)
            return;
        if (!_isDone)
            Guard.Run(action, undo);
        ended?.Invoke();
    }
}
