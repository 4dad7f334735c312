using System.Collections.Concurrent;
using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>
/// What the system tells the game's window of the pointer's buttons and the wheel, in order, however short the clicks. The window library
/// tells only how the buttons are at each of its looks, where the pointer is by then, and the last notch of the wheel.
/// </summary>
static class SystemClicks
{
    /// <summary>
    /// Points are counted from the window's upper left corner. Some drivers read what the system tells on a thread of their own.
    /// </summary>
    public static ConcurrentQueue<InputEvent> Heard { get; } = [];

    /// <summary>False where the system tells only the window library.</summary>
    public static bool AreTold { get; private set; }

    /// <summary>To be called once a window.</summary>
    public static void Hear()
    {
        if (OperatingSystem.IsWindows())
            WindowClicks.Hear();
        AreTold = OperatingSystem.IsWindows() || OperatingSystem.IsLinux() && X11Clicks.Hear();
    }

    public static void Tell(MouseButton button, bool isDown, Vector2 place) =>
        Heard.Enqueue(new InputEvent(isDown ? InputKind.Press : InputKind.Release, place, (int)button));

    /// <param name="notches">Away from the player is positive.</param>
    public static void TellWheel(float notches, Vector2 place) => Heard.Enqueue(new InputEvent(InputKind.Wheel, place, Amount: notches));
}
