using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;
using static Engine.X11;

namespace Engine;

/// <summary>
/// What an X server tells the game's window of the pointer's buttons: heard just as it is read from the window library's own
/// connection, since it tells nobody else.
/// </summary>
static unsafe partial class X11Clicks
{
    const int Press = 4, Release = 5;

    /// <summary>The server takes a notch of the wheel for a click.</summary>
    const uint WheelAway = 4, WheelBack = 5;

    /// <summary>As the server numbers them, from 1.</summary>
    static readonly MouseButton[] Buttons = [MouseButton.Left, MouseButton.Middle, MouseButton.Right];

    static delegate* unmanaged<nint, KeyEvent*, void*, int> _read;

    /// <returns>False where it tells nothing.</returns>
    public static bool Hear()
    {
        try
        {
            var display = glXGetCurrentDisplay();
            if (display == 0)
                return false;
            // Nobody may read a click before it is known who has read them so far.
            XLockDisplay(display);
            _read = XESetWireToEvent(display, Press, &Hear);
            _ = XESetWireToEvent(display, Release, &Hear);
            XUnlockDisplay(display);
            return true;
        }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException)
        {
            Log.Warning("Very short clicks may be lost: " + error.Message);
            return false;
        }
    }

    /// <summary>
    /// Nothing of Xlib or of the window library may be called here: whoever reads holds the connection, and the game would wait for itself.
    /// </summary>
    [UnmanagedCallersOnly]
    static int Hear(nint display, KeyEvent* heard, void* sent)
    {
        var isRead = _read(display, heard, sent);
        if (isRead == 0)
            return isRead;
        var (button, isDown, place) = (heard->Code, heard->Type == Press, new Vector2(heard->X, heard->Y));
        // Another program may make up any number.
        if (button >= 1 && button <= Buttons.Length)
            SystemClicks.Tell(Buttons[button - 1], isDown, place);
        else if (isDown && button is WheelAway or WheelBack)
            SystemClicks.TellWheel(button == WheelAway ? 1 : -1, place);
        return isRead;
    }

    [LibraryImport("libGL.so.1")]
    private static partial nint glXGetCurrentDisplay();

    [LibraryImport(Library)]
    private static partial void XLockDisplay(nint display);

    [LibraryImport(Library)]
    private static partial void XUnlockDisplay(nint display);

    /// <returns>Who has read events of this type so far.</returns>
    [LibraryImport(Library)]
    private static partial delegate* unmanaged<nint, KeyEvent*, void*, int> XESetWireToEvent(nint display, int type,
        delegate* unmanaged<nint, KeyEvent*, void*, int> reads);
}
