using System.Numerics;

namespace Game.Features.Chat;

/// <summary>
/// The line that the player is writing. It looks as it will in the chat, and its end can always be seen. What the font can't
/// draw or what would make it too long doesn't get in.
/// </summary>
public sealed class UIChatInput : Component, IWritable
{
    const int Margin = 12;
    const double BlinkSeconds = 0.5;
    const float MarkAlpha = 0.35f;

    ChatRecord mData = null!;
    bool mChanged, _isMarked;
    double _blinksFrom;
    float _caretWidth;

    /// <summary>Shows as much of the line as there is room for.</summary>
    [FromFile] public Panel clipObject;

    /// <summary>Its budget is the most that a line may hold.</summary>
    [FromFile] public UIChatLabel label;

    /// <summary>Covers the whole line when that is marked.</summary>
    [FromFile] public Widget caret;

    /// <summary>Seen while the player can write, as a brighter frame.</summary>
    [FromFile] public Widget mark;

    /// <summary>The player has pressed Enter.</summary>
    [InFile("submit")] public Call? Submit { get; set; }

    /// <summary>The line is no longer the same.</summary>
    public Action? Changed { get; set; }

    public bool selected
    {
        get => InterfaceInput.Current.Selected == Node;
        set
        {
            if (selected != value)
                InterfaceInput.Current.Selected = value ? Node : null;
        }
    }

    public float visibleWidth => label.maxWidth;

    /// <summary>What is sent; null while the line is empty.</summary>
    public string? OrignalJsonText => label.ToJson();

    /// <summary>Makes the window of the line so wide.</summary>
    public void SetVisibleWidth(float width)
    {
        label.maxWidth = width;
        FitWindow();
    }

    public void SetColour(Colour colour)
    {
        label.colour = colour;
        label.ForceUpdate();
    }

    /// <summary>Adds what has been typed or pasted, all of it or nothing.</summary>
    public void Append(string text)
    {
        text = string.Concat(text.EnumerateRunes().Where(label.CanShow));
        if (text == "" || !MakeRoom(text))
            return;
        if (mData.AllData is [.., ChatGeneralData last])
            last.Content += text;
        else
            mData.AddData(new ChatGeneralData { Content = text });
        Show();
    }

    public void AppendEmoji(string spriteName)
    {
        if (!MakeRoom("　"))
            return;
        mData.AddData(new ChatEmojiData { SpriteName = spriteName });
        Show();
    }

    /// <summary>Takes the last character away.</summary>
    public void ClearContent()
    {
        if (mData.AllData is not [.., var last])
            return;
        if (last is ChatGeneralData { Content: { Length: > 0 } text } words)
            words.Content = text[..^(text.Length > 1 && char.IsLowSurrogate(text[^1]) ? 2 : 1)];
        if (last is not ChatGeneralData { Content.Length: > 0 })
            mData.AllData.RemoveAt(mData.AllData.Count - 1);
        Show();
    }

    public void ClearAll()
    {
        mData.Clear();
        Show();
    }

    /// <summary>Shows a line that was begun before, in place of what stands there; null for none.</summary>
    public void Restore(string? json)
    {
        if (json == OrignalJsonText)
            return;
        mData.Clear();
        ChatController.ParseJson(json, false)?.AllData?.ForEach(mData.AddData);
        Show();
    }

    protected override void OnCreated()
    {
        _caretWidth = caret.Size.X;
        label.hasNoMaxWidthLimit = true;
        label.chatRecord = mData = new();
        FitWindow();
    }

    protected override void OnDisabled() => selected = false;

    protected override void OnLateUpdate()
    {
        mark.Alpha = selected ? 1 : 0;
        caret.Alpha = !selected ? 0 : _isMarked ? MarkAlpha : (Clock.RealNow - _blinksFrom) % (2 * BlinkSeconds) < BlinkSeconds ? 1 : 0;
        if (!mChanged)
            return;
        mChanged = false;
        var width = Math.Max(0, label.Node.BoundsOfWidgets(label.Node).Max.X);
        var room = visibleWidth - _caretWidth;
        label.Node.LocalPosition = label.Node.LocalPosition with { X = Math.Min(0, room - width) };
        caret.Node.LocalPosition = caret.Node.LocalPosition with { X = _isMarked ? 0 : Math.Min(width, room) };
        caret.Size = caret.Size with { X = _isMarked ? Math.Min(width, room) : _caretWidth };
    }

    /// <summary>What comes takes the place of a marked line, but a line stays when nothing comes.</summary>
    bool MakeRoom(string text)
    {
        if (!label.TestLimitForTest(text, takesPlace: _isMarked))
        {
            TipManager.AddRedTip(I18nMessagesManager.gettext("这句话太长了"));
            return false;
        }
        if (_isMarked)
            mData.Clear();
        return true;
    }

    void Show()
    {
        _isMarked = false;
        label.MarkAsChanged();
        label.ForceUpdate();
        _blinksFrom = Clock.RealNow;
        mChanged = true;
        Changed?.Invoke();
    }

    void FitWindow()
    {
        var size = new Vector2(visibleWidth, label.fontSize + Margin);
        var middle = size * new Vector2(0.5f, -0.5f);
        (clipObject.ClipCentre, clipObject.ClipSize) = (middle, size);
        var box = Node.GetOrAdd<BoxCollider>();
        (box.Centre, box.Size) = (new Vector3(middle, box.Centre.Z), new Vector3(size, box.Size.Z));
        mChanged = true;
    }

    void OnSelect(bool isSelected)
    {
        if (isSelected)
            InterfaceInput.Current.Text = new WrittenText(caret);
        Mark(false);
    }

    /// <summary>Whoever clicks writes on at the end, and how often he clicks costs nothing of what he has written.</summary>
    void OnPress(bool isDown)
    {
        if (isDown)
            Mark(false);
    }

    void OnMarkAll() => Mark(true);

    /// <summary>What comes next takes the place of the whole line, or joins its end.</summary>
    void Mark(bool isMarked) => (_isMarked, mChanged) = (isMarked && mData.AllData is { Count: > 0 }, true);

    /// <summary>Takes the words; pictures stay behind.</summary>
    void OnCopy(bool isCut)
    {
        if (!_isMarked)
            return;
        GameLoop.Current.Host.Clipboard = string.Concat(mData.AllData!.OfType<ChatGeneralData>().Select(static words => words.Content));
        if (isCut)
            OnKey(Key.Delete);
    }

    void OnInput(string text)
    {
        if (IsActive)
            Append(text);
    }

    void OnKey(Key key)
    {
        if (!IsActive)
            return;
        switch (key)
        {
            case Key.Backspace or Key.Delete when _isMarked: ClearAll(); break;
            case Key.Backspace: ClearContent(); break;
            case Key.Left or Key.Right or Key.Home or Key.End: Mark(InterfaceInput.Current.HasShift); break;
            case Key.Enter: Submit?.Run(); break;
            // With nothing written he means to close the chat.
            case Key.Escape when OrignalJsonText is null: selected = false; break;
        }
    }
}
