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
    readonly Action<MouseButton, bool, bool> _hear;
    readonly List<int> _held = [];
    SystemClicks? _clicks;
    SystemWriting? _writing;
    Vector2 _pointer = new(-1);

    public WindowInput(Input input)
    {
        _input = input;
        _hear = (button, isDown, counts) => _shortClicks[(int)button].Hear(isDown, counts);
    }

    /// <summary>F11 or Alt+Enter was pressed. Whoever obeys takes it back.</summary>
    public bool SwitchesScreen { get; set; }

    /// <summary>From now on no click is lost, and input methods work. Takes a moment, so not before the window shows something.</summary>
    public void HearSystem()
    {
        _clicks ??= SystemClicks.Open();
        _writing ??= SystemWriting.Open();
    }

    public void Dispose()
    {
        _clicks?.Dispose();
        _writing?.Dispose();
    }

    public void Take()
    {
        TakePointer();
        var isWritten = _writing?.Take(_input) == true;
        TakeKeys(isWritten);
        TakeText(int.MaxValue, isWritten);
    }

    /// <summary>Tells the system where the player writes now.</summary>
    public void TellCaret(bool hasFocus) => _writing?.WriteAt(hasFocus ? CaretSpot.Current : null);

    void TakePointer()
    {
        var mouse = Raylib.GetMousePosition();
        var pointer = mouse with { Y = Raylib.GetScreenHeight() - mouse.Y };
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

    /// <param name="isWritten">The system has told already what they mean to a text.</param>
    void TakeKeys(bool isWritten)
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
            if (!isWritten)
                _input.Queue(new InputEvent(InputKind.KeyDown, Code: key));
            if (!_held.Contains(key))
                _held.Add(key);
            // Characters wait in a list of their own. After a long frame an Enter would come before the one typed last.
            if (key is < (int)Key.Escape or >= (int)KeyboardKey.Kp0 and <= (int)KeyboardKey.KpEqual)
                TakeText(1, isWritten);
        }
        for (var i = held - 1; i >= 0; i--)
        {
            var key = (KeyboardKey)_held[i];
            // A held key comes again at the pace that the player's system sets.
            if (!isWritten && Raylib.IsKeyPressedRepeat(key))
                _input.Queue(new InputEvent(InputKind.KeyDown, Code: _held[i]));
            if (!Raylib.IsKeyUp(key))
                continue;
            _input.Queue(new InputEvent(InputKind.KeyUp, Code: _held[i]));
            _held.RemoveAt(i);
        }
    }

    void TakeText(int most, bool isWritten)
    {
        while (most-- > 0 && Raylib.GetCharPressed() is not 0 and var character)
            if (!isWritten)
                _input.Queue(new InputEvent(InputKind.Text, Code: character));
    }
}
