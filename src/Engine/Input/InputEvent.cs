using System.Numerics;

namespace Engine;

public enum InputKind { Move, Press, Release, Wheel, KeyDown, KeyUp, Text }

/// <summary>
/// Something the player did. Of what each look at the system finds, the pointer's events come first, and those of the keyboard after
/// them; either are in the order in which they happened.
/// </summary>
/// <param name="Point">The pointer, in screen pixels from the lower left corner.</param>
/// <param name="Code">The pointer's button, the <see cref="Key"/> or the character.</param>
/// <param name="Amount">How far the wheel turned; away from the player is positive.</param>
public readonly record struct InputEvent(InputKind Kind, Vector2 Point = default, int Code = 0, float Amount = 0);

/// <summary>Keys that have a meaning besides the text they type.</summary>
public enum Key
{
    Space = 32,
    A = 65, C = 67, D = 68, S = 83, V = 86, W = 87, X = 88,
    Escape = 256, Enter, Tab, Backspace, Insert, Delete, Right, Left, Down, Up, PageUp, PageDown, Home, End,
    F1 = 290, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
    LeftShift = 340, LeftControl, LeftAlt,
    RightShift = 344, RightControl, RightAlt,
}
