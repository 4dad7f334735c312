using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>
/// What Windows tells the game's window, heard just before the window library hears it: a tap on a touch screen is told as a
/// whole when the finger has left.
/// </summary>
sealed unsafe partial class WindowClicks : SystemClicks
{
    const string User = "user32.dll";
    const int Procedure = -4;
    const uint LeftDown = 0x201, LeftUp = 0x202, RightDown = 0x204, RightUp = 0x205, MiddleDown = 0x207, MiddleUp = 0x208;

    static readonly Queue<(MouseButton Button, bool IsDown)> Heard = [];

    static nint _library;

    /// <summary>
    /// Nobody takes the procedure back: it is there as long as the program, the window goes soon after the game, and others may have
    /// put theirs before it meanwhile.
    /// </summary>
    public WindowClicks()
    {
        var window = (nint)Raylib.GetWindowHandle();
        var procedure = (nint)(delegate* unmanaged<nint, uint, nint, nint, nint>)&Hear;
        // 32-bit Windows lacks the first one.
        _library = nint.Size == 8 ? SetWindowLongPtrW(window, Procedure, procedure) : SetWindowLongW(window, Procedure, procedure);
    }

    public override void Take(Action<MouseButton, bool, bool> told)
    {
        while (Heard.TryDequeue(out var heard))
            told(heard.Button, heard.IsDown, true);
    }

    /// <summary>The system calls it on the game's own thread, whenever that polls.</summary>
    [UnmanagedCallersOnly]
    static nint Hear(nint window, uint message, nint first, nint second)
    {
        if (message is LeftDown or LeftUp)
            Heard.Enqueue((MouseButton.Left, message == LeftDown));
        else if (message is RightDown or RightUp)
            Heard.Enqueue((MouseButton.Right, message == RightDown));
        else if (message is MiddleDown or MiddleUp)
            Heard.Enqueue((MouseButton.Middle, message == MiddleDown));
        return CallWindowProcW(_library, window, message, first, second);
    }

    [LibraryImport(User)]
    private static partial nint SetWindowLongPtrW(nint window, int index, nint value);

    [LibraryImport(User)]
    private static partial nint SetWindowLongW(nint window, int index, nint value);

    [LibraryImport(User)]
    private static partial nint CallWindowProcW(nint procedure, nint window, uint message, nint first, nint second);
}
