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

    /// <summary>As the server numbers them, from 1. Those behind them are the wheel's.</summary>
    static readonly MouseButton[] Buttons = [MouseButton.Left, MouseButton.Middle, MouseButton.Right];

    static delegate* unmanaged<nint, KeyEvent*, void*, int> _read;

    public static void Hear()
    {
        try
        {
            var display = glXGetCurrentDisplay();
            if (display == 0)
                return;
            // Nobody may read a click before it is known who has read them so far.
            XLockDisplay(display);
            _read = XESetWireToEvent(display, Press, &Hear);
            _ = XESetWireToEvent(display, Release, &Hear);
            XUnlockDisplay(display);
        }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException)
        {
            Log.Warning("Very short clicks may be lost: " + error.Message);
        }
    }

    /// <summary>
    /// Nothing of Xlib or of the window library may be called here: whoever reads holds the connection, and the game would wait for itself.
    /// </summary>
    [UnmanagedCallersOnly]
    static int Hear(nint display, KeyEvent* heard, void* sent)
    {
        var isRead = _read(display, heard, sent);
        if (isRead != 0 && heard->Code <= Buttons.Length)
            SystemClicks.Heard.Enqueue(new(Buttons[heard->Code - 1], heard->Type == Press, new(heard->X, heard->Y)));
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
