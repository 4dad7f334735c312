using Game.Model;
using Game.UI;
using Protocol.Stories;

namespace Game.Story;

/// <summary>A coloured sheet that covers the scene for a while, with words on it. It lives in game time.</summary>
public sealed class StoryBlackScreen : Component
{
    static readonly Screen<StoryBlackScreen> Sheet = new("Prefabs/window/StoryBlackScreen");

    /// <summary>Before each line in Chinese.</summary>
    const string BLANK_STR = "      ";

    /// <summary>The height of letters: a chapter and a place are announced, all else is told.</summary>
    const float Title = 72, Body = 38;

    BlackScreenInst _inst = new();
    Action? _finishFadeEffect, _currentState;
    Colour _color;
    string _showMsg = "";
    float _alpha, _fadeSpeed, _totalTime;
    double _lastStateTime;
    bool _staysOn;

    [FromFile] public Sprite _bgSprite;
    [FromFile] public Label _msgLabel;

    /// <summary>Behind a title.</summary>
    [FromFile] public Sprite _stroke;

    /// <summary>The one that covers the scene now.</summary>
    public static StoryBlackScreen? blackScreen => Sheet.Found is { Node.ActiveInHierarchy: true } screen ? screen : null;

    /// <param name="onFinish">Called when the scene can be seen again.</param>
    /// <param name="staysOn">Until somebody closes it.</param>
    public static void Show(BlackScreenInst inst, Action? onFinish, bool staysOn = false) =>
        Sheet.Open(LayerManager.Layer_StoryBlackScreen)?.Begin(inst, onFinish, staysOn);

    public static void DestroyIt() => Sheet.Close();

    /// <summary>What comes next waits; a fade under way goes on.</summary>
    public void Pause()
    {
        if (_currentState is null || !IsCallPending(_currentState.Method.Name))
            return;
        _totalTime -= (float)(Clock.Now - _lastStateTime);
        CancelCalls();
    }

    /// <summary>It comes after the time that was left.</summary>
    public void Play()
    {
        if (_currentState is { } state && !IsCallPending(state.Method.Name))
            Await(state, _totalTime);
    }

    /// <summary>Nothing else comes before it goes.</summary>
    public void GoAfter(float seconds)
    {
        Pause();
        Await(CallFinishFadeEffect, seconds);
    }

    protected override void OnUpdate()
    {
        _alpha = Math.Clamp(_alpha + _fadeSpeed * Clock.Delta, 0, _inst.alpha);
        Paint();
    }

    void Begin(BlackScreenInst inst, Action? onFinish, bool staysOn)
    {
        CancelCalls();
        (_inst, _finishFadeEffect, _staysOn) = (inst, onFinish, staysOn);
        _color = Colour.FromBits(inst.color << 8);
        var indent = I18nMessagesManager.CurrentLanguage == I18nMessagesManager.DefaultLanguage ? BLANK_STR : "";
        _showMsg = PlayerModel.HandlerTalkMsg(inst.msg) is { Length: > 0 } text ? indent + text.Replace("\\n", "\n" + indent) : "";
        SetText("");
        _alpha = 0;
        Fade(+1, inst.inTime);
        Await(ChangeToStay, inst.inTime);
    }

    void ChangeToStay()
    {
        _alpha = _inst.alpha;
        SetText(_showMsg);
        if (_staysOn)
            _currentState = null;
        else
            Await(OutBlack, _inst.stayTime);
    }

    void OutBlack()
    {
        SetText("");
        Fade(-1, _inst.outTIme);
        Await(CallFinishFadeEffect, _inst.outTIme);
    }

    void SetText(string text)
    {
        // Sentences have stops or several lines, and stand in from the edge.
        var isTitle = text != "" && _inst.msg?.IndexOfAny(['，', '。', '\\']) < 0;
        _msgLabel.Text = isTitle ? text.Trim() : text;
        _msgLabel.TextHeight = isTitle ? Title : Body;
        _stroke.Node.Active = isTitle;
    }

    void CallFinishFadeEffect()
    {
        _currentState = null;
        Sheet.Hide();
        var finish = _finishFadeEffect;
        _finishFadeEffect = null;
        finish?.Invoke();
    }

    void Await(Action state, float seconds)
    {
        _currentState = state;
        _totalTime = seconds;
        _lastStateTime = Clock.Now;
        CallLater(state, seconds);
    }

    void Fade(int direction, int seconds)
    {
        _fadeSpeed = seconds > 0 ? direction / (float)seconds : 0;
        if (seconds <= 0)
            _alpha = direction > 0 ? _inst.alpha : 0;
        Paint();
    }

    void Paint() => _bgSprite.Colour = _color with { A = _alpha };
}
