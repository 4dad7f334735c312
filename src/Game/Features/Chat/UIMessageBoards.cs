namespace Game.Features.Chat;

/// <summary>Shows chat lines one by one, each for a while, and hides when there are no more. No screen of this client has one.</summary>
public sealed class UIMessageBoards : Component
{
    const float ShowTime = 10;

    readonly Queue<ChatRecord> _records = new();
    bool _isShowing;

    [FromFile] public UIChatLabel mChatLabel;

    public bool empty { get; private set; } = true;

    /// <returns>True when nothing was left to show: then the caller shows the board.</returns>
    public bool AddMessage(ChatRecord record)
    {
        _records.Enqueue(record);
        var wasEmpty = empty;
        empty = false;
        return wasEmpty;
    }

    protected override void OnUpdate()
    {
        if (empty || _isShowing)
            return;
        _isShowing = _records.TryDequeue(out var next);
        mChatLabel.chatRecord = next;
        mChatLabel.Rebuild();
        if (_isShowing)
            CallLater(GoOn, ShowTime);
        else
        {
            empty = true;
            Node.Active = false;
        }
    }

    void GoOn() => _isShowing = false;
}
