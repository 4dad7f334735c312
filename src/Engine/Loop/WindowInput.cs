using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>
/// Compares the state of mouse and keyboard at each poll with the one before and queues what has happened, and the clicks
/// that were too short for it where the system counts them.
/// </summary>
sealed class WindowInput : IDisposable
{
    /// <summary>Of the left, the right and the middle button.</summary>
    readonly ShortClicks[] _shortClicks = [new(), new(), new()];

    readonly Input _input;
    readonly Action _look;
    readonly Action<MouseButton, bool, bool> _hear;
    readonly List<int> _held = [];
    SystemClicks? _clicks;
    SystemWriting? _writing;
    bool _isWritten;
    Vector2 _pointer = new(-1);

    /// <param name="look">Has the window library look at the system, and calls <see cref="Take"/>.</param>
    public WindowInput(Input input, Action look)
    {
        (_input, _look) = (input, look);
        _hear = (button, isDown, counts) => _shortClicks[(int)button].Hear(isDown, counts);
    }

    /// <summary>F11 or Alt+Enter was pressed. Whoever obeys takes it back.</summary>
    public bool SwitchesScreen { get; set; }

    /// <summary>From now on no click is lost, and input methods work. Takes a moment, so not before the window shows something.</summary>
    public void HearSystem()
    {
        _clicks ??= SystemClicks.Open();
        _writing ??= SystemWriting.Open(_look);
    }

    public void Dispose()
    {
        _clicks?.Dispose();
        _writing?.Dispose();
    }

    public void Take()
    {
        TakePointer();
        _isWritten = _writing?.Take(_input) == true;
        TakeKeys();
        TakeText(int.MaxValue);
    }

    /// <summary>Tells the system where the player writes now.</summary>
    public void TellCaret(bool hasFocus) => _writing?.WriteAt(hasFocus ? CaretSpot.Current : null);

    void TakePointer()
    {
        var mouse = Raylib.GetMousePosition();
        var pointer = mouse with { Y = GameWindow.Size.Height - mouse.Y };
        if (pointer != _pointer)
            _input.Queue(new InputEvent(InputKind.Move, pointer));
        _pointer = pointer;
        _clicks?.Take(_hear);
        for (var button = 0; button < _shortClicks.Length; button++)
        {
            var pressed = Raylib.IsMouseButtonPressed((MouseButton)button);
            if (pressed)
                Queue(InputKind.Press, button);
            if (Raylib.IsMouseButtonReleased((MouseButton)button))
                Queue(InputKind.Release, button);
            if (_clicks is null)
                continue;
            for (var missed = _shortClicks[button].Missed(pressed, Raylib.IsMouseButtonDown((MouseButton)button)); missed > 0; missed--)
            {
                Queue(InputKind.Press, button);
                Queue(InputKind.Release, button);
            }
        }
        var wheel = Raylib.GetMouseWheelMoveV().Y;
        if (wheel != 0)
            _input.Queue(new InputEvent(InputKind.Wheel, pointer, Amount: wheel));
    }

    void Queue(InputKind kind, int button) => _input.Queue(new InputEvent(kind, _pointer, button));

    /// <summary>What keys mean to a text the system tells. But one that is let go may have been held before it.</summary>
    void TellKey(InputEvent told)
    {
        if (!_isWritten || told.Kind == InputKind.KeyUp)
            _input.Queue(told);
        if (_isWritten)
            _writing!.Spare(told);
    }

    void TakeKeys()
    {
        // What was pressed comes before what was let go in the same moment, or a quick Ctrl+A would be an A alone.
        var held = _held.Count;
        for (var key = Raylib.GetKeyPressed(); key != 0; key = Raylib.GetKeyPressed())
        {
            if (key == (int)Key.F11 || key == (int)Key.Enter && (_held.Contains((int)Key.LeftAlt) || _held.Contains((int)Key.RightAlt)))
            {
                SwitchesScreen = true;
                continue;
            }
            TellKey(new InputEvent(InputKind.KeyDown, Code: key));
            if (!_held.Contains(key))
                _held.Add(key);
            // Characters wait in a list of their own. After a long frame an Enter would come before the one typed last.
            if (key is < (int)Key.Escape or >= (int)KeyboardKey.Kp0 and <= (int)KeyboardKey.KpEqual)
                TakeText(1);
        }
        for (var i = held - 1; i >= 0; i--)
        {
            var key = (KeyboardKey)_held[i];
            // A held key comes again at the pace that the player's system sets.
            if (Raylib.IsKeyPressedRepeat(key))
                TellKey(new InputEvent(InputKind.KeyDown, Code: _held[i]));
            if (!Raylib.IsKeyUp(key))
                continue;
            TellKey(new InputEvent(InputKind.KeyUp, Code: _held[i]));
            _held.RemoveAt(i);
        }
    }

    void TakeText(int most)
    {
        while (most-- > 0 && Raylib.GetCharPressed() is not 0 and var character)
            TellKey(new InputEvent(InputKind.Text, Code: character));
    }
}
