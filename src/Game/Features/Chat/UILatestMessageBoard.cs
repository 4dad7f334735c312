namespace Game.Features.Chat;

/// <summary>Shows the latest line of the chat for a while. Time while it can't be seen doesn't count.</summary>
public sealed class UILatestMessageBoard : Component
{
    const string ChatLatestCoolDown = "ChatLatest_CoolDown";
    const long ShowTime = 10000;

    [FromFile] public UIChatLabel label;

    /// <summary>Brings what is further down of a long line.</summary>
    [FromFile] public ScrollBar scrollBar;

    /// <summary>The line's time is over.</summary>
    public Action? onMessageBoardEmpty { get; set; }

    /// <summary>Null when there is none.</summary>
    public ChatRecord? mCurrent { get; private set; }

    public void SetLatestMessage(ChatRecord record)
    {
        mCurrent = label.chatRecord = record;
        label.ForceUpdate();
        scrollBar.Value = 0;
        var timers = CoolDownManager.Instance;
        if (!timers.ResetCoolDownTime(ChatLatestCoolDown, ShowTime))
            timers.SetupCoolDown(ChatLatestCoolDown, ShowTime, onFinished: Expire);
        if (!IsActive)
            timers.PauseCoolDown(ChatLatestCoolDown);
    }

    public void ClearAllLatestMessage()
    {
        mCurrent = label.chatRecord = null;
        scrollBar.Value = 0;
        CoolDownManager.Instance.CancelCoolDown(ChatLatestCoolDown);
    }

    protected override void OnEnabled() => CoolDownManager.Instance.ResumeCoolDown(ChatLatestCoolDown);

    protected override void OnDisabled() => CoolDownManager.Instance.PauseCoolDown(ChatLatestCoolDown);

    protected override void OnDestroyed() => CoolDownManager.Instance.CancelCoolDown(ChatLatestCoolDown);

    void Expire()
    {
        mCurrent = label.chatRecord = null;
        onMessageBoardEmpty?.Invoke();
    }
}
