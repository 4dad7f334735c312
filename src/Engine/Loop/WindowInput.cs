using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>Compares the state of mouse and keyboard at each poll with the one before and queues what has happened.</summary>
sealed class WindowInput(Input input)
{
    const int Buttons = 3;

    readonly List<int> _held = [];
    Vector2 _pointer = new(-1);

    public void Take()
    {
        TakePointer();
        TakeKeys();
        for (var character = Raylib.GetCharPressed(); character != 0; character = Raylib.GetCharPressed())
            input.Queue(new InputEvent(InputKind.Text, Code: character));
    }

    void TakePointer()
    {
        var mouse = Raylib.GetMousePosition();
        var pointer = mouse with { Y = Raylib.GetScreenHeight() - mouse.Y };
        if (pointer != _pointer)
            input.Queue(new InputEvent(InputKind.Move, pointer));
        _pointer = pointer;
        for (var button = 0; button < Buttons; button++)
        {
            if (Raylib.IsMouseButtonPressed((MouseButton)button))
                input.Queue(new InputEvent(InputKind.Press, pointer, button));
            if (Raylib.IsMouseButtonReleased((MouseButton)button))
                input.Queue(new InputEvent(InputKind.Release, pointer, button));
        }
        var wheel = Raylib.GetMouseWheelMoveV().Y;
        if (wheel != 0)
            input.Queue(new InputEvent(InputKind.Wheel, pointer, Amount: wheel));
    }

    void TakeKeys()
    {
        for (var i = _held.Count - 1; i >= 0; i--)
        {
            var key = (KeyboardKey)_held[i];
            // A held key comes again at the pace that the player's system sets.
            if (Raylib.IsKeyPressedRepeat(key))
                input.Queue(new InputEvent(InputKind.KeyDown, Code: _held[i]));
            if (!Raylib.IsKeyUp(key))
                continue;
            input.Queue(new InputEvent(InputKind.KeyUp, Code: _held[i]));
            _held.RemoveAt(i);
        }
        for (var key = Raylib.GetKeyPressed(); key != 0; key = Raylib.GetKeyPressed())
        {
            input.Queue(new InputEvent(InputKind.KeyDown, Code: key));
            if (!_held.Contains(key))
                _held.Add(key);
        }
    }
}
