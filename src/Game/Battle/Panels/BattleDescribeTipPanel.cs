using Game.UI;

namespace Game.Battle;

/// <summary>What a battle's place tells the player, row by row. A tap goes on to the next one.</summary>
public sealed class BattleDescribeTipPanel : Component
{
    const string _timeStr = "BattleDescribeTime";
    const long ShowTime = 5000, ShortShowTime = 2000;
    const float Pause = 0.2f, FadeSpeed = 0.25f;

    readonly Queue<string> _rows = [];
    long _timeCount = ShowTime;
    bool _isShown;
    IDisposable? _line;

    [FromFile] public Label describeLbl;

    /// <summary>The most characters in a row.</summary>
    public int strLength { get; set; } = 30;

    /// <summary>Its words would lie on whom the player is to choose, and under the skills of a pet.</summary>
    public bool GivesWay
    {
        get;
        set
        {
            field = value;
            foreach (var part in Node.Children)
                part.Active = !value;
            Take(_isShown);
        }
    }

    /// <summary>Also while the last words fade.</summary>
    public bool IsVisible => Panel.Alpha > 0;

    Panel Panel => Node.GetOrAdd<Panel>();

    /// <summary>Shows a text when those before it have been read.</summary>
    /// <param name="isAIManagement">Pets that choose for themselves leave less time to read.</param>
    public void SetText(string? text, bool isAIManagement)
    {
        if (string.IsNullOrEmpty(text))
            return;
        _timeCount = isAIManagement ? ShortShowTime : ShowTime;
        text = I18nMessagesManager.gettext(text);
        // Latin letters are narrow and have two lines, and a row ends between two words.
        var most = I18nGettextReader.ContainsCjk(text) ? strLength : 4 * strLength;
        while (text.Length > most)
        {
            var end = text.LastIndexOf(' ', most) is > 0 and var blank ? blank : most;
            _rows.Enqueue(text[..end]);
            text = text[end..].TrimStart(' ');
        }
        _rows.Enqueue(text);
        if (!_isShown)
            ShowNext();
    }

    /// <summary>What stands there fades, and nothing follows.</summary>
    public void ClearAllDescribeStr()
    {
        CancelCalls();
        CoolDownManager.Instance.CancelCoolDown(_timeStr);
        _rows.Clear();
        Take(false);
    }

    /// <summary>The same at once.</summary>
    public void Hide()
    {
        ClearAllDescribeStr();
        Panel.Alpha = 0;
    }

    protected override void OnCreated()
    {
        Panel.Alpha = 0;
        Take(false);
    }

    protected override void OnUpdate()
    {
        if (!_isShown)
            Panel.Alpha = Math.Max(0, Panel.Alpha - FadeSpeed * Clock.Delta);
        if (IsVisible && !GivesWay)
            _line ??= UIManager.Instance.HintLine.Take(Node.Name);
        else
            FreeLine();
    }

    protected override void OnDisabled() => FreeLine();

    protected override void OnDestroyed() => CoolDownManager.Instance.CancelCoolDown(_timeStr);

    void FreeLine()
    {
        _line?.Dispose();
        _line = null;
    }

    void ShowNext()
    {
        Take(true);
        Panel.Alpha = 1;
        describeLbl.Text = _rows.Dequeue();
        if (!CoolDownManager.Instance.ResetCoolDownTime(_timeStr, _timeCount))
            CoolDownManager.Instance.SetupCoolDown(_timeStr, _timeCount, null, WhenFinish);
    }

    void WhenFinish()
    {
        CancelCalls();
        if (_rows.Count > 0)
            CallLater(ShowNext, Pause);
        else
            ClearAllDescribeStr();
    }

    void OnClick() => WhenFinish();

    /// <summary>Takes taps only while there is something to read.</summary>
    void Take(bool isShown)
    {
        _isShown = isShown;
        if (Node.Get<BoxCollider>() is { } box)
            box.Enabled = isShown && !GivesWay;
    }
}
