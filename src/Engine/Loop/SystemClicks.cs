using System.Collections.Concurrent;
using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>A button of the pointer went down or up.</summary>
/// <param name="Place">In pixels from the window's upper left corner.</param>
readonly record struct SystemClick(MouseButton Button, bool IsDown, Vector2 Place);

/// <summary>
/// What the system tells the game's window of the pointer's buttons, in order, however short the clicks. The window library tells only
/// how the buttons are at each of its looks, and where the pointer is by then.
/// </summary>
static class SystemClicks
{
    /// <summary>Some drivers read what the system tells on a thread of their own. Always empty where it tells only the window library.</summary>
    public static ConcurrentQueue<SystemClick> Heard { get; } = [];

    /// <summary>To be called once a window.</summary>
    public static void Hear()
    {
        if (OperatingSystem.IsWindows())
            WindowClicks.Hear();
        else if (OperatingSystem.IsLinux())
            X11Clicks.Hear();
    }
}
