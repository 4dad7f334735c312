namespace Game.UI;

/// <summary>One tab of a <see cref="UITabBar"/>.</summary>
public sealed class UITabButton : Component
{
    const float CaptionShift = -8;

    UITabBar? _uiTabBar;
    string _type = "", _caption = "";
    float _captionX, _fullSize;

    [FromFile] public Label Label;

    [FromFile] public Sprite TipMark;

    /// <summary>Ticked is the look of the chosen tab.</summary>
    [FromFile] public CheckBox Look;

    public bool IsSelected { get; private set; }

    float SizeInTwoLines => _fullSize * 0.8f;

    /// <summary>The largest letters with which the caption finds room.</summary>
    public float LargestCaption
    {
        get
        {
            var room = Label.LineWidth;
            Label.LineWidth = 0;
            var width = Label.UnitSize.X;
            Label.LineWidth = room;
            var largest = Label.Text.Contains('\n') ? SizeInTwoLines : _fullSize;
            return width > 0 ? Math.Min(largest, room / width) : largest;
        }
    }

    /// <param name="name">The caption, translated or not.</param>
    public void Init(string name, UITabBar uiTabBar, string type)
    {
        (_uiTabBar, _type) = (uiTabBar, type);
        (_captionX, _fullSize) = (Label.Node.LocalPosition.X, Label.TextHeight);
        _caption = I18nMessagesManager.FindSource(name);
        ShowCaption();
        SetTipMarkActive(TabMarks.IsSet(type));
        TabMarks.Changed += FollowMark;
    }

    /// <summary>Writes it in the language of now.</summary>
    public void ShowCaption()
    {
        I18nMessagesManager.SetRuntimeLabelText(Label, _caption);
        // Two lines are easier to read than one in small letters.
        if (LargestCaption < SizeInTwoLines && Label.Text.LastIndexOf(' ') is > 0 and var gap)
        {
            Label.Text = $"{Label.Text[..gap]}\n{Label.Text[(gap + 1)..]}";
            I18nMessagesManager.RegisterLabelForLanguageSwitch(Label, _caption);
        }
    }

    /// <summary>The tab's key.</summary>
    public string getFunName() => _type;

    public void setSelect(bool b)
    {
        IsSelected = Look.IsTicked = b;
        Label.Node.LocalPosition = Label.Node.LocalPosition with { X = _captionX + (b ? CaptionShift : 0) };
    }

    public void SetTipMarkActive(bool b) => TipMark.Node.Active = b;

    protected override void OnDestroyed() => TabMarks.Changed -= FollowMark;

    void OnClick() => _uiTabBar?.SetSelectTab(this);

    void FollowMark(string type)
    {
        if (type == _type)
            SetTipMarkActive(TabMarks.IsSet(type));
    }
}
