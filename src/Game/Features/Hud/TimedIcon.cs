namespace Game.Features.Hud;

/// <summary>An icon that tells in short how much time is left.</summary>
public abstract class TimedIcon : Component
{
    const long Second = 1000, Minute = 60 * Second;

    string _countdown = "";
    (long Count, bool IsMinutes) _left;

    [FromFile] public Label Label;

    /// <summary>The same in words.</summary>
    protected string TimeInWords => _left.Count + I18nMessagesManager.WordGap + I18nMessagesManager.gettext(_left.IsMinutes ? "分钟" : "秒");

    /// <summary>To be called before it is removed: the main screen may be hidden, and the icon was never seen.</summary>
    public virtual void Stop()
    {
        CoolDownManager.Instance.CancelCoolDown(_countdown);
        // When it is destroyed, another icon may count under this name.
        _countdown = "";
    }

    protected override void OnDestroyed() => Stop();

    protected void CountDown(string name, long milliseconds)
    {
        _countdown = name;
        UpdateTime(milliseconds);
        if (!CoolDownManager.Instance.ResetCoolDownTime(name, milliseconds))
            CoolDownManager.Instance.SetupCoolDown(name, milliseconds, UpdateTime, WhenTimesUp);
    }

    protected abstract void WhenTimesUp();

    void UpdateTime(long milliseconds)
    {
        // The last second keeps its text.
        if (milliseconds <= Second)
            return;
        var left = milliseconds > Minute ? (milliseconds / Minute, true) : (milliseconds / Second, false);
        if (left == _left)
            return;
        _left = left;
        Label.Text = _left.Count + (_left.IsMinutes ? "m" : "s");
    }
}
