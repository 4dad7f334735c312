namespace Game.Features.Hud;

/// <summary>A button at the edge of the screen that can call the player and count down in place of its caption.</summary>
public sealed class MainUIBtnSprite : Component
{
    public const string onlineRewardTimeStr = "OnlineRewardTime";
    public const string guildBattleTimeStr = "guildBattleTime";

    Action? _callBack;
    string? _caption;
    string _countdown = "";
    long _shown = -1;

    [FromFile] public Sprite btnSprite;

    [FromFile] public Label _timeLbl;

    /// <summary>The glow.</summary>
    [FromFile] public SceneObject effectObj;

    /// <summary>Something can be fetched here.</summary>
    [FromFile] public SceneObject TipMark;

    public event Action? CallChanged;

    /// <summary>Something waits for the player here.</summary>
    public bool Calls { get; private set; }

    /// <summary>It calls for something that the player can have right now, not for an offer.</summary>
    public bool HoldsPresent { get; set; }

    public void SetCircleActive(bool b)
    {
        Calls = b;
        CallChanged?.Invoke();
    }

    /// <summary>Where everything glows, nothing calls: most buttons have to do with a mark, and offers without.</summary>
    public void ShowCall(bool glows) => (effectObj.Active, TipMark.Active) = (Calls && glows, Calls && !glows && HoldsPresent);

    /// <summary>Begins a countdown, or sets the one of that name anew. At its end the button glows.</summary>
    /// <param name="remainTime">In seconds.</param>
    public void SetTimeLbl(string timeName, int remainTime, Action? callBack = null)
    {
        (_callBack, _countdown) = (callBack, timeName);
        var milliseconds = remainTime * 1000L;
        if (!CoolDownManager.Instance.ResetCoolDownTime(timeName, milliseconds))
            CoolDownManager.Instance.SetupCoolDown(timeName, milliseconds, UpdateTime, WhenFinish);
        UpdateTime(milliseconds);
    }

    /// <param name="text">"" brings the caption back.</param>
    public void SetText(string text)
    {
        // Its source: the language may be another one when it comes back.
        _caption ??= I18nMessagesManager.FindSource(_timeLbl.Text);
        if (text == "")
            I18nMessagesManager.SetRuntimeLabelText(_timeLbl, _caption);
        else
            _timeLbl.Text = text;
    }

    protected override void OnDestroyed()
    {
        CoolDownManager.Instance.CancelCoolDown(_countdown);
        CoolDownManager.Instance.CancelCoolDown(onlineRewardTimeStr);
    }

    void UpdateTime(long milliseconds)
    {
        var seconds = milliseconds / 1000;
        if (seconds == _shown)
            return;
        _shown = seconds;
        var time = TimeSpan.FromSeconds(seconds);
        SetText(time.ToString(time.Hours == 0 ? @"mm\:ss" : @"hh\:mm\:ss"));
    }

    void WhenFinish()
    {
        _shown = -1;
        SetCircleActive(true);
        SetText("");
        _callBack?.Invoke();
    }
}
