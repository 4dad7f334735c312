using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>
/// Compares the state of mouse and keyboard at each poll with the one before and queues what has happened. Clicks it takes from the
/// system, where that tells them.
/// </summary>
sealed class WindowInput : IDisposable
{
    readonly Input _input;
    readonly Action _look;
    readonly List<int> _held = [];

    /// <summary>The left, the right and the middle button, as the game was told last.</summary>
    readonly bool[] _isDown = new bool[3];

    SystemWriting? _writing;
    bool _isWritten;
    Vector2 _pointer = new(-1);

    /// <summary>Where the window library saw the pointer last.</summary>
    Vector2 _seen = new(-1);

    /// <param name="look">Has the window library look at the system, and calls <see cref="Take"/>.</param>
    public WindowInput(Input input, Action look) => (_input, _look) = (input, look);

    /// <summary>F11 or Alt+Enter was pressed, and not a second time since. Whoever obeys takes it back.</summary>
    public bool SwitchesScreen { get; set; }

    /// <summary>From now on no click is lost, and input methods work. Takes a moment, so not before the window shows something.</summary>
    public void HearSystem()
    {
        // A click up to now was for what nobody had seen yet.
        _look();
        SystemClicks.Hear();
        _writing = SystemWriting.Open(_look);
    }

    public void Dispose() => _writing?.Dispose();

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
        // What the system has just told, the library may know only at its next look.
        if (SystemClicks.Heard.IsEmpty)
            Compare();
        while (SystemClicks.Heard.TryDequeue(out var heard))
            Tell(heard with { Point = FromBelow(heard.Point) });
        if (!SystemClicks.AreTold && Raylib.GetMouseWheelMoveV().Y is not 0 and var notches)
            Tell(new InputEvent(InputKind.Wheel, _pointer, Amount: notches));
    }

    /// <summary>
    /// Where the pointer is, the library always tells, and how its buttons are where the system tells nobody else. It also lets go of a
    /// button that is held when another program comes to the front.
    /// </summary>
    void Compare()
    {
        // When the window has changed, or a click was heard, it may still see the pointer where it was before.
        var seen = Raylib.GetMousePosition();
        if (seen != _seen)
            MoveTo(FromBelow(_seen = seen));
        for (var button = 0; button < _isDown.Length; button++)
            if (Raylib.IsMouseButtonDown((MouseButton)button) != _isDown[button])
                Tell(new InputEvent(_isDown[button] ? InputKind.Release : InputKind.Press, _pointer, button));
    }

    void Tell(InputEvent told)
    {
        MoveTo(told.Point);
        if (told.Kind != InputKind.Wheel)
            _isDown[told.Code] = told.Kind == InputKind.Press;
        _input.Queue(told);
    }

    void MoveTo(Vector2 point)
    {
        if (point != _pointer)
            _input.Queue(new InputEvent(InputKind.Move, _pointer = point));
    }

    static Vector2 FromBelow(Vector2 place) => place with { Y = GameWindow.Size.Height - place.Y };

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
                SwitchesScreen = !SwitchesScreen;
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
