using System.Runtime.InteropServices;
using Raylib_cs;
using static Engine.WindowMessages;

namespace Engine;

/// <summary>
/// What Windows tells the game's window, heard just before the window library hears it: a tap on a touch screen is told as a
/// whole when the finger has left. And while the player holds the window's title or an edge, the program gets nothing back but
/// the beats of a timer, with which the game goes on.
/// </summary>
sealed unsafe partial class WindowClicks : SystemClicks
{
    const string User = "user32.dll";
    const uint LeftDown = 0x201, LeftUp = 0x202, RightDown = 0x204, RightUp = 0x205, MiddleDown = 0x207, MiddleUp = 0x208;
    const uint Beat = 0x113, Order = 0x112;
    const nint Resize = 0xF000, Move = 0xF010, KindOfOrder = 0xFFF0;
    const int LeftButton = 1;

    /// <summary>Any number that the window library doesn't use for a timer of its own.</summary>
    const nint Timer = 0x5156;

    const uint BeatMilliseconds = 10;

    static readonly Queue<(MouseButton Button, bool IsDown)> Heard = [];

    static nint _next;

    /// <summary>The edge or the title that the player has gripped in the middle of a step: the window, the order and the place.</summary>
    static (nint Window, nint Order, nint Place)? _grip;

    public WindowClicks() => _next = WindowMessages.Hear(&Hear);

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

    /// <summary>Comes back when the player has let go.</summary>
    static nint Follow(nint window, nint order, nint place)
    {
        SetTimer(window, Timer, BeatMilliseconds, 0);
        var result = CallWindowProcW(_next, window, Order, order, place);
        KillTimer(window, Timer);
        return result;
    }

    [LibraryImport(User)]
    private static partial nint SetTimer(nint window, nint timer, uint milliseconds, nint procedure);

    [LibraryImport(User)]
    private static partial int KillTimer(nint window, nint timer);
}
