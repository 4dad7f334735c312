using System.Runtime.InteropServices;

namespace Engine;

/// <summary>An X server, on connections of one's own: what the window library asks for on its own one stays as it is.</summary>
static unsafe partial class X11
{
    public const string Library = "libX11.so.6";

    const string State = "_NET_WM_STATE", FullScreenState = "_NET_WM_STATE_FULLSCREEN";

    const int ClientMessage = 33, ToWindowManager = 1 << 19 | 1 << 20;
    const byte ChangeProperty = 18, GetProperty = 20, SendEvent = 25;

    /// <summary>How many desktops are looked at.</summary>
    const int MostDesktops = 64;

    /// <summary>Stands for whatever window the pointer is in.</summary>
    const nuint PointerRoot = 1;

    static nint _forgiven;
    static delegate* unmanaged<nint, Error*, int> _hearsErrors;

    /// <summary>What panels and docks leave free of all screens together; null where no window manager tells.</summary>
    public static WindowPlace? WorkArea => OnConnection<WindowPlace?>(static display =>
    {
        var root = XDefaultRootWindow(display);
        var desktop = Read(display, root, "_NET_CURRENT_DESKTOP") is [var current, ..] ? (int)current : 0;
        var areas = Read(display, root, "_NET_WORKAREA");
        return desktop >= 0 && areas.Length / 4 > desktop && areas.AsSpan(desktop * 4, 4) is [var x, var y, > 0 and var width, > 0 and var height]
            ? new((int)x, (int)y, (int)width, (int)height)
            : null;
    });

    /// <summary>Whether the window manager gives the game all of the screen; null where none does.</summary>
    public static bool? IsFullScreen => OnConnection<bool?>(static display =>
        ManagedWindow(display) is not 0 and var window ? Has(display, window, State, FullScreenState) : null);

    /// <summary>Asks the window manager to give the game all of the screen, or to take it back.</summary>
    /// <returns>False where none does.</returns>
    public static bool AskForFullScreen(bool isOn) => OnConnection(display =>
    {
        if (ManagedWindow(display) is not (not 0 and var window))
            return false;
        var request = new Request
        {
            Type = ClientMessage,
            Window = window,
            Kind = XInternAtom(display, State, onlyIfExists: 0),
            Bits = 32,
            Action = isOn ? 1 : 0,
            State = XInternAtom(display, FullScreenState, onlyIfExists: 0),
        };
        _ = XSendEvent(display, XDefaultRootWindow(display), 0, ToWindowManager, &request);
        return true;
    });

    [LibraryImport(Library, StringMarshalling = StringMarshalling.Utf8)]
    public static partial nint XOpenDisplay(string? name);

    [LibraryImport(Library)]
    public static partial int XCloseDisplay(nint display);

    [LibraryImport(Library)]
    public static partial nuint XDefaultRootWindow(nint display);

    /// <summary>
    /// Opens the window without the player's input method: the window library would tell the keys that it takes, too. The game has its
    /// own connection to it, on a thread of its own.
    /// </summary>
    public static void WithoutInputMethod(Action open)
    {
        const string variable = "XMODIFIERS";
        var chosen = Environment.GetEnvironmentVariable(variable);
        try
        {
            _ = XInitThreads();
        }
        catch (DllNotFoundException)
        {
            // The window library will say that there is no display.
            chosen = null;
        }
        if (chosen is not null)
            _ = setenv(variable, X11InputMethod.None, 1);
        open();
        // It is for the connection and for programs that the game starts.
        if (chosen is not null)
            _ = setenv(variable, chosen, 1);
    }

    /// <summary>The game's window while it has the focus, else 0.</summary>
    public static nuint FocusedWindow(nint display)
    {
        _ = XGetInputFocus(display, out var window, out _);
        return window > PointerRoot && IsOwn(display, window) ? window : 0;
    }

    /// <summary>
    /// What fails on a connection ends the program unless somebody hears of it. Another program may end just before the window library
    /// gives it what the game has copied, or while the game looks for its own window among all.
    /// </summary>
    public static void HearErrors() => _hearsErrors = XSetErrorHandler(&Forgive);

    /// <summary>An input method that ends makes many errors on its connection.</summary>
    public static void ForgiveErrors(nint display) => _forgiven = display;

    [UnmanagedCallersOnly]
    static int Forgive(nint display, Error* error) =>
        display == _forgiven || error->Request is ChangeProperty or GetProperty or SendEvent ? 0 : _hearsErrors(display, error);

    /// <summary>Asks something on a connection that is there for this alone; without a server nothing is true.</summary>
    static T? OnConnection<T>(Func<nint, T> ask)
    {
        var display = XOpenDisplay(null);
        if (display == 0)
            return default;
        var answer = ask(display);
        _ = XCloseDisplay(display);
        return answer;
    }

    /// <summary>The game's window, whoever has the focus, if there is a window manager that can fill the screen with it; else 0.</summary>
    static nuint ManagedWindow(nint display)
    {
        var root = XDefaultRootWindow(display);
        return Has(display, root, "_NET_SUPPORTED", FullScreenState)
            ? (nuint)Array.Find(Read(display, root, "_NET_CLIENT_LIST"), window => IsOwn(display, (nuint)window))
            : 0;
    }

    static bool IsOwn(nint display, nuint window) => Read(display, window, "_NET_WM_PID") is [var process] && process == Environment.ProcessId;

    /// <summary>Whether a name is among those that a window bears under another one.</summary>
    static bool Has(nint display, nuint window, string list, string name) =>
        Read(display, window, list).Contains((nint)XInternAtom(display, name, onlyIfExists: 0));

    /// <summary>Numbers that a window bears under a name.</summary>
    static nint[] Read(nint display, nuint window, string name)
    {
        var atom = XInternAtom(display, name, onlyIfExists: 1);
        nint* data = null;
        if (atom == 0 || XGetWindowProperty(display, window, atom, 0, 4 * MostDesktops, 0, 0, out _, out var bits, out var count, out _, &data) != 0)
            return [];
        // Whatever their size is called, they come as the machine's own.
        nint[] numbers = bits == 32 ? new Span<nint>(data, (int)count).ToArray() : [];
        _ = XFree(data);
        return numbers;
    }

    /// <summary>What happened to a key, or to a button of the pointer at X and Y in the window; with room for any other event.</summary>
    [StructLayout(LayoutKind.Sequential, Size = 192)]
    public struct KeyEvent
    {
        public int Type;
        public nuint Serial;
        public int IsSent;
        public nint Display;
        public nuint Window, Root, Child, Time;
        public int X, Y, RootX, RootY;
        public uint State, Code;
    }

    [StructLayout(LayoutKind.Sequential)]
    struct Error
    {
        public int Type;
        public nint Display;
        public nuint Window, Serial;
        public byte Code, Request;
    }

    /// <summary>As large as the largest event. The action is 1 to add the state and 0 to take it away.</summary>
    [StructLayout(LayoutKind.Sequential, Size = 192)]
    struct Request
    {
        public int Type;
        public nuint Serial;
        public int IsSent;
        public nint Display;
        public nuint Window, Kind;
        public int Bits;
        public nint Action;
        public nuint State;
    }

    [LibraryImport(Library)]
    private static partial int XGetInputFocus(nint display, out nuint window, out int revertsTo);

    [LibraryImport(Library)]
    private static partial int XSendEvent(nint display, nuint window, int propagates, nint mask, Request* request);

    [LibraryImport(Library, StringMarshalling = StringMarshalling.Utf8)]
    public static partial nuint XInternAtom(nint display, string name, int onlyIfExists);

    [LibraryImport(Library)]
    public static partial int XGetWindowProperty(nint display, nuint window, nuint property, nint offset, nint length, int deletes, nuint wantedType, out nuint type,
        out int bits, out nuint count, out nuint left, nint** data);

    [LibraryImport(Library)]
    public static partial int XPending(nint display);

    [LibraryImport(Library)]
    public static partial int XNextEvent(nint display, void* heard);

    [LibraryImport(Library)]
    public static partial int XFree(void* data);

    [LibraryImport(Library)]
    private static partial int XInitThreads();

    [LibraryImport(Library)]
    private static partial delegate* unmanaged<nint, Error*, int> XSetErrorHandler(delegate* unmanaged<nint, Error*, int> handler);

    [LibraryImport("libc", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int setenv(string name, string value, int overwrites);
}
