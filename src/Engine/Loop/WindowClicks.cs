using System.Runtime.InteropServices;
using Raylib_cs;
using static Engine.WindowMessages;

namespace Engine;

/// <summary>
/// What Windows tells the game's window, heard just before the window library hears it: a tap on a touch screen is told as a
/// whole when the finger has left. And while the player holds the window's title or an edge, the program gets nothing back but
/// the beats of a timer, with which the game goes on.
/// </summary>
static unsafe partial class WindowClicks
{
    const string User = "user32.dll";
    const uint LeftDown = 0x201, LeftUp = 0x202, RightDown = 0x204, RightUp = 0x205, MiddleDown = 0x207, MiddleUp = 0x208, Wheel = 0x20A;
    const uint Beat = 0x113, Order = 0x112;
    const nint Resize = 0xF000, Move = 0xF010, KindOfOrder = 0xFFF0;
    const int LeftButton = 1;
    const float Notch = 120;

    /// <summary>Any number that the window library doesn't use for a timer of its own.</summary>
    const nint Timer = 0x5156;

    const uint BeatMilliseconds = 10;

    static nint _next;

    /// <summary>The edge or the title that the player has gripped in the middle of a step: the window, the order and the place.</summary>
    static (nint Window, nint Order, nint Place)? _grip;

    /// <summary>Lets the game go on while the system keeps the program; false where it can't, in the middle of a step.</summary>
    public static Func<bool>? GoOn { get; set; }

    /// <summary>Between two steps the player may have what he gripped during one, unless he has let go.</summary>
    public static void TakeUpGrip()
    {
        if (_grip is not var (window, order, place))
            return;
        _grip = null;
        if (GetKeyState(LeftButton) < 0)
            Follow(window, order, place);
    }

    public static void Hear() => _next = WindowMessages.Hear(&Hear);

    /// <summary>The system calls it on the game's own thread, whenever that polls.</summary>
    [UnmanagedCallersOnly]
    static nint Hear(nint window, uint message, nint first, nint second)
    {
        if (message is LeftDown or LeftUp)
            Tell(MouseButton.Left, message == LeftDown, second);
        else if (message is RightDown or RightUp)
            Tell(MouseButton.Right, message == RightDown, second);
        else if (message is MiddleDown or MiddleUp)
            Tell(MouseButton.Middle, message == MiddleDown, second);
        else if (message == Wheel)
            TellWheel(window, first, second);
        else if (message == Beat && first == Timer)
        {
            GoOn?.Invoke();
            return 0;
        }
        else if (message == Order)
        {
            if ((first & KindOfOrder) is not (Resize or Move) || GoOn?.Invoke() != false)
                return Follow(window, first, second);
            _grip = (window, first, second);
            return 0;
        }
        return CallWindowProcW(_next, window, message, first, second);
    }

    /// <param name="place">Both numbers in one, each of 16 bits. Left of the window or above it they are less than 0.</param>
    static void Tell(MouseButton button, bool isDown, nint place) =>
        SystemClicks.Tell(button, isDown, new((short)place, (short)(place >> 16)));

    /// <param name="way">In its upper half.</param>
    /// <param name="place">The same two numbers, but counted from the corner of the desktop.</param>
    static void TellWheel(nint window, nint way, nint place)
    {
        var point = new Point((short)place, (short)(place >> 16));
        ScreenToClient(window, &point);
        SystemClicks.TellWheel((short)(way >> 16) / Notch, new(point.X, point.Y));
    }

    /// <summary>Comes back when the player has let go.</summary>
    static nint Follow(nint window, nint order, nint place)
    {
        SetTimer(window, Timer, BeatMilliseconds, 0);
        var result = CallWindowProcW(_next, window, Order, order, place);
        KillTimer(window, Timer);
        return result;
    }

    record struct Point(int X, int Y);

    [LibraryImport(User)]
    private static partial int ScreenToClient(nint window, Point* point);

    [LibraryImport(User)]
    private static partial nint SetTimer(nint window, nint timer, uint milliseconds, nint procedure);

    [LibraryImport(User)]
    private static partial int KillTimer(nint window, nint timer);
}
