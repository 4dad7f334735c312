/*
 * Collects input events and turns them into state that can be asked for during a frame. Queue only
 * stores an event; the internal Take, meant to run once at the start of a frame, moves the waiting
 * ones to Events and applies them in order. What is held lasts from frame to frame, while presses,
 * wheel and pointer movement count for one frame. An event queued after Take waits for the next
 * one.
 */
using System.Numerics;

namespace Engine;

/// <summary>What the player does. The window or a test queues events; every frame takes all that have come.</summary>
public sealed class Input
{
    readonly List<InputEvent> _queue = [];
    readonly List<InputEvent> _events = [];
    readonly HashSet<int> _heldKeys = [];
    /// <summary>
    /// One bit for each button: button 2 is 1 &lt;&lt; 2 = 4.
    /// </summary>
    int _heldButtons, _pressed;
    Vector2 _lastPointer;

    /// <summary>This frame's events in order.</summary>
    public IReadOnlyList<InputEvent> Events => _events;

    /// <summary>In screen pixels from the lower left corner.</summary>
    public Vector2 Pointer { get; private set; }

    /// <summary>
    /// The net way since the last Take, however many moves came in between.
    /// </summary>
    public Vector2 PointerDelta => Pointer - _lastPointer;

    public float Wheel { get; private set; }

    public bool IsHeld(int button = 0) => (_heldButtons & (1 << button)) != 0;

    /// <summary>
    /// Stays true for the frame even when the release came in the same batch, where IsHeld is
    /// already false; a quick click isn't lost.
    /// </summary>
    public bool WentDown(int button = 0) => (_pressed & (1 << button)) != 0;

    public bool IsHeld(Key key) => _heldKeys.Contains((int)key);

    /// <summary>
    /// Searches the events rather than the held keys, so a KeyDown that comes again while the key
    /// is held counts too.
    /// </summary>
    public bool WentDown(Key key)
    {
        foreach (var input in _events)
            if (input.Kind == InputKind.KeyDown && input.Code == (int)key)
                return true;
        return false;
    }

    public void Queue(InputEvent input) => _queue.Add(input);

    internal void Take()
    {
        _events.Clear();
        _events.AddRange(_queue);
        _queue.Clear();
        // Has to be kept before the events move Pointer, or PointerDelta would be zero.
        _lastPointer = Pointer;
        _pressed = 0;
        Wheel = 0;
        foreach (var input in _events)
            Take(input);
    }

    void Take(InputEvent input)
    {
        // Text has no case here and leaves the state alone; readers find it in Events.
        switch (input.Kind)
        {
            case InputKind.Move:
                Pointer = input.Point;
                break;
            case InputKind.Press:
                Pointer = input.Point;
                _heldButtons |= 1 << input.Code;
                _pressed |= 1 << input.Code;
                break;
            case InputKind.Release:
                Pointer = input.Point;
                _heldButtons &= ~(1 << input.Code);
                break;
            case InputKind.Wheel:
                // Adds up, so turns of 1 and -1 within a frame cancel out.
                Wheel += input.Amount;
                break;
            case InputKind.KeyDown:
                _heldKeys.Add(input.Code);
                break;
            case InputKind.KeyUp:
                _heldKeys.Remove(input.Code);
                break;
        }
    }
}
