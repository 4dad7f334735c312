using System.Numerics;
using System.Text;

namespace Engine;

/// <summary>
/// Takes what the player types while its node is selected. The value stands apart from the label, which shows the
/// hint while there is none.
/// </summary>
[InFile("input")]
public sealed class TextInput : Component, IWritable
{
    const double BlinkSeconds = 0.5;
    const float MarkAlpha = 0.35f;

    string _value = "";
    int _caret;
    bool _isMarked, _isFull, _isEntered;
    double _blinksFrom;
    Colour? _textColour;
    Vector2? _caretSize;

    public Label? Label { get; set; }

    /// <summary>Stands where the next character will go while the input is selected, and covers a text that is marked.</summary>
    public Widget? Caret { get; set; }

    /// <summary>Seen while the input is selected, as a brighter frame.</summary>
    public Widget? Mark { get; set; }

    public string Hint { get; set { field = value; Show(); } } = "";

    /// <summary>The text's own colour when none is given.</summary>
    public Colour? HintColour { get; set; }

    /// <summary>The most characters; 0 for any number.</summary>
    public int Limit { get; set; }

    /// <summary>How high a text of several lines may get; 0 for any height.</summary>
    [Length]
    public float Room { get; set; }

    /// <summary>The player can write as soon as it appears, without a click.</summary>
    public bool StartsSelected { get; set; }

    /// <summary>A text that the player hasn't chosen. While it stands there and he is at the input, it is marked until he mends it.</summary>
    public string Proposal { get; private set; } = "";

    /// <summary>Nobody can read or copy what is typed.</summary>
    public bool IsSecret { get; set; }

    /// <summary>The Enter key begins a new line.</summary>
    public bool HasLines { get; set; }

    /// <summary>
    /// Gets the text so far and the next character, and returns the one to take, or 0 for none. When there are several,
    /// each gets what the one before has returned.
    /// </summary>
    public event Func<string, char, char>? Validating;

    /// <summary>The text is another one.</summary>
    public event Action? Changed;

    /// <summary>The text has found no room for more; told once, until some of it goes.</summary>
    public event Action? Filled;

    public string Value
    {
        get => _value;
        set
        {
            if (_value == value)
                return;
            _isMarked = _isFull = false;
            Write(value ?? "", value?.Length ?? 0);
            Show();
        }
    }

    public bool IsSelected
    {
        get => Node is not null && InterfaceInput.Current.Selected == Node;
        set
        {
            if (IsSelected != value)
                InterfaceInput.Current.Selected = value ? Node : null;
        }
    }

    protected internal override void OnCreated()
    {
        if (Label.IsAlive())
            Label.ReadsTags = false;
        Show();
        Blink();
    }

    protected internal override void OnEnabled() => IsSelected |= StartsSelected;

    protected internal override void OnUpdate() => Blink();

    protected internal override void OnDisabled() => IsSelected = false;

    void OnSelect(bool isSelected)
    {
        if (isSelected)
            InterfaceInput.Current.Text = new WrittenText(Caret, IsSecret);
        _isMarked = _isEntered = false;
        if (isSelected)
            MarkProposal();
        Show();
        Blink();
    }

    void OnPress(bool isDown)
    {
        if (!isDown || !Enabled || !Label.IsAlive() || _value == "")
            return;
        var comes = !_isEntered;
        _isEntered = true;
        if (comes && _isMarked && _value == Proposal)
            return;
        _isMarked = false;
        _caret = CaretPlace.Nearest(Label, Label.Node.FromScreen(InterfaceInput.Current.Pointer));
        if (InterfaceInput.Current.IsPressedAgain)
            MarkLine();
        Show();
    }

    void OnDrag() => MarkLine();

    /// <summary>Puts a text there that gives way to what the player types, also when he is at the input already.</summary>
    public void Propose(string text)
    {
        Value = Proposal = text;
        if (IsSelected)
            MarkProposal();
    }

    /// <summary>What comes next takes the place of the whole text.</summary>
    public void OnMarkAll()
    {
        _isMarked = IsActive && _value != "";
        Show();
    }

    /// <summary>
    /// For all habits that mark a word or a part of a text. In a letter one of them would cost all that he has written, but nothing
    /// of a proposal is his own.
    /// </summary>
    void MarkLine()
    {
        if (!HasLines || _value == Proposal)
            OnMarkAll();
    }

    void MarkProposal()
    {
        if (_value == Proposal)
            OnMarkAll();
    }

    void OnCopy(bool isCut)
    {
        if (!_isMarked || IsSecret)
            return;
        GameLoop.Current.Host.Clipboard = _value;
        if (isCut)
            OnKey(Key.Delete);
    }

    void OnInput(string text)
    {
        if (!IsActive)
            return;
        var (old, wasMarked) = (_value, _isMarked);
        if (wasMarked)
            (_value, _caret, _isFull) = ("", 0, false);
        foreach (var character in text.EnumerateRunes())
            if ((!Rune.IsControl(character) || (HasLines && character.Value == '\n')) && !Insert(character))
            {
                if (!_isFull)
                    Filled?.Invoke();
                _isFull = true;
                break;
            }
        // Where nothing has got in, nothing gives way.
        _isMarked = wasMarked && _value == "";
        if (_isMarked)
            (_value, _caret) = (old, old.Length);
        Show();
    }

    void OnKey(Key key)
    {
        if (!IsActive)
            return;
        if (key is Key.Left or Key.Right or Key.Home or Key.End && InterfaceInput.Current.HasShift && !HasLines)
        {
            OnMarkAll();
            return;
        }
        var wasMarked = _isMarked;
        // A letter's key comes before the letter, which takes the place of a marked text.
        _isMarked &= key is not (Key.Backspace or Key.Delete or Key.Left or Key.Right or Key.Home or Key.End or Key.Enter);
        switch (key)
        {
            case Key.Backspace or Key.Delete when wasMarked: Value = ""; break;
            case Key.Backspace: Remove(StepBack()); break;
            case Key.Delete: Remove(StepOn()); break;
            case Key.Left: _caret = wasMarked ? 0 : StepBack(); break;
            case Key.Right: _caret = wasMarked ? _value.Length : StepOn(); break;
            case Key.Home: _caret = 0; break;
            case Key.End: _caret = _value.Length; break;
            case Key.Enter when HasLines:
                _isMarked = wasMarked;
                OnInput("\n");
                break;
            case Key.Enter: IsSelected = false; break;
        }
        Show();
    }

    /// <returns>False when it has found no room.</returns>
    bool Insert(Rune character)
    {
        Span<char> units = stackalloc char[2];
        units = units[..character.EncodeToUtf16(units)];
        if (Limit > 0 && _value.Length + units.Length > Limit)
            return true;
        foreach (ref var unit in units)
        {
            unit = Validate(unit);
            if (unit == 0)
                return true;
        }
        var longer = _value.Insert(_caret, units.ToString());
        if (!HasRoom(longer))
            return false;
        Write(longer, _caret + units.Length);
        return true;
    }

    bool HasRoom(string text)
    {
        if (Room == 0 || !Label.IsAlive())
            return true;
        Label.Text = text;
        return Label.UnitSize.Y * Label.TextHeight <= Room;
    }

    char Validate(char next)
    {
        foreach (var validator in Delegate.EnumerateInvocationList(Validating))
            if (next != 0)
                next = validator(_value, next);
        return next;
    }

    /// <summary>Removes what lies between the caret and another place.</summary>
    void Remove(int to)
    {
        _isFull = false;
        var start = Math.Min(_caret, to);
        Write(_value.Remove(start, Math.Abs(_caret - to)), start);
    }

    void Write(string text, int caret)
    {
        var isNew = text != _value;
        (_value, _caret) = (text, caret);
        if (isNew)
            Changed?.Invoke();
    }

    int StepBack() => Math.Max(0, _caret - (_caret > 1 && char.IsLowSurrogate(_value[_caret - 1]) ? 2 : 1));

    int StepOn() => Math.Min(_value.Length, _caret + (_caret < _value.Length && char.IsHighSurrogate(_value[_caret]) ? 2 : 1));

    void Show()
    {
        if (!Label.IsAlive() || Node is not { InScene: true })
            return;
        var normal = _textColour ??= Label.Colour;
        Label.Text = _value == "" ? Hint : IsSecret ? new string('•', _value.Length) : _value;
        Label.Colour = _value == "" ? HintColour ?? normal : normal;
        _blinksFrom = Clock.RealNow;
        if (!IsSelected || !Caret.IsAlive())
            return;
        _caretSize ??= Caret.Size;
        Caret.Size = _caretSize.Value;
        if (_isMarked)
            CaretPlace.Cover(Caret, Label);
        else
            CaretPlace.Put(Caret, Label, _value == "" ? 0 : _caret);
    }

    void Blink()
    {
        if (Mark.IsAlive())
            Mark.Alpha = IsSelected ? 1 : 0;
        if (Caret.IsAlive())
            Caret.Alpha = IsSelected && _isMarked ? MarkAlpha : IsSelected && (Clock.RealNow - _blinksFrom) % (2 * BlinkSeconds) < BlinkSeconds ? 1 : 0;
    }
}
