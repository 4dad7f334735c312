using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>What Windows tells the game's window. Several can hear it; whoever began last is told first, and the window library last.</summary>
static unsafe partial class WindowMessages
{
    const string User = "user32.dll";
    const int Procedure = -4;

    /// <summary>
    /// Nobody takes his procedure back: it is there as long as the program, the window goes soon after the game, and others may have
    /// put theirs before it meanwhile.
    /// </summary>
    /// <returns>The one to whom he passes on what he has heard.</returns>
    public static nint Hear(delegate* unmanaged<nint, uint, nint, nint, nint> procedure)
    {
        var window = (nint)Raylib.GetWindowHandle();
        // 32-bit Windows lacks the first one.
        return nint.Size == 8 ? SetWindowLongPtrW(window, Procedure, (nint)procedure) : SetWindowLongW(window, Procedure, (nint)procedure);
    }

    [LibraryImport(User)]
    public static partial nint CallWindowProcW(nint procedure, nint window, uint message, nint first, nint second);

    /// <returns>Less than 0 while it is held.</returns>
    [LibraryImport(User)]
    public static partial short GetKeyState(int key);

    [LibraryImport(User)]
    private static partial nint SetWindowLongPtrW(nint window, int index, nint value);

    [LibraryImport(User)]
    private static partial nint SetWindowLongW(nint window, int index, nint value);
}
