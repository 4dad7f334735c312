using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;
using static Engine.X11;

namespace Engine;

/// <summary>
/// An input method of an X server, which shows itself what is being composed. It is a program of its own and may end at any moment;
/// nothing that was made with it may be touched then.
/// </summary>
sealed unsafe partial class X11InputMethod
{
    /// <summary>Xlib's own one, which only makes one character of several keys.</summary>
    public const string None = "@im=none";

    const nint ShowsItself = 0x0008 | 0x0400;
    const int TooLong = -1, Characters = 2, SymbolAndCharacters = 4;

    readonly nint _method, _context;
    (int, int) _place = (-1, -1);
    byte[] _buffer = new byte[256];

    X11InputMethod(nint method, nuint window)
    {
        _method = method;
        var whenEnded = new Callback { Data = GCHandle.ToIntPtr(GCHandle.Alloc(this)), Function = &End };
        _ = XSetIMValues(method, Name("destroyCallback"u8), &whenEnded, 0);
        _context = XCreateIC(method, Name("inputStyle"u8), ShowsItself, Name("clientWindow"u8), window, Name("focusWindow"u8), window, 0);
    }

    public bool HasEnded { get; private set; }

    /// <param name="modifiers">Names the input method; empty for the one that the player has chosen.</param>
    /// <returns>Null when it isn't there.</returns>
    public static X11InputMethod? Open(nint display, nuint window, string modifiers)
    {
        _ = XSetLocaleModifiers(modifiers);
        var method = XOpenIM(display, 0, 0, 0);
        if (method == 0)
            return null;
        var opened = new X11InputMethod(method, window);
        if (opened._context != 0)
            return opened;
        if (!opened.HasEnded)
            _ = XCloseIM(method);
        return null;
    }

    public void Begin()
    {
        if (!HasEnded)
            XSetICFocus(_context);
    }

    /// <summary>Shows the characters to choose from below a point of the window.</summary>
    public void MoveTo(int x, int y)
    {
        // It answers, which takes a while.
        if (HasEnded || _place == (x, y))
            return;
        _place = (x, y);
        var point = new Point { X = (short)x, Y = (short)y };
        var place = XVaCreateNestedList(0, Name("spotLocation"u8), &point, 0);
        _ = XSetICValues(_context, Name("preeditAttributes"u8), place, 0);
        _ = XFree(place);
    }

    /// <summary>Drops what was begun and not chosen.</summary>
    public void End()
    {
        if (HasEnded)
            return;
        _ = XFree(Xutf8ResetIC(_context));
        if (!HasEnded)
            XUnsetICFocus(_context);
    }

    /// <summary>What a press writes that the input method has left or made.</summary>
    public string Read(ref KeyEvent press, out nuint symbol)
    {
        while (true)
        {
            var length = Xutf8LookupString(_context, ref press, _buffer, _buffer.Length, out symbol, out var told);
            if (told != TooLong)
                return told is Characters or SymbolAndCharacters ? Encoding.UTF8.GetString(_buffer, 0, length) : "";
            _buffer = new byte[length];
        }
    }

    /// <summary>Xlib calls it while it is asked for events or waits for an answer.</summary>
    [UnmanagedCallersOnly]
    static void End(nint method, nint data, nint told) => ((X11InputMethod)GCHandle.FromIntPtr(data).Target!).HasEnded = true;

    /// <summary>Xlib keeps the pointer for a while. Literals stay where they are, with a zero behind them.</summary>
    static byte* Name(ReadOnlySpan<byte> literal) => (byte*)Unsafe.AsPointer(ref MemoryMarshal.GetReference(literal));

    struct Callback
    {
        public nint Data;
        public delegate* unmanaged<nint, nint, nint, void> Function;
    }

    struct Point
    {
        public short X, Y;
    }

    [LibraryImport(Library, StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XSetLocaleModifiers(string modifiers);

    [LibraryImport(Library)]
    private static partial nint XOpenIM(nint display, nint resources, nint name, nint kind);

    [LibraryImport(Library)]
    private static partial int XCloseIM(nint method);

    [LibraryImport(Library)]
    private static partial nint XSetIMValues(nint method, byte* name, void* value, nint end);

    [LibraryImport(Library)]
    private static partial nint XCreateIC(nint method, byte* styleName, nint style, byte* clientName, nuint client, byte* focusName, nuint focus, nint end);

    [LibraryImport(Library)]
    private static partial void* XVaCreateNestedList(int unused, byte* name, void* value, nint end);

    [LibraryImport(Library)]
    private static partial nint XSetICValues(nint context, byte* name, void* value, nint end);

    [LibraryImport(Library)]
    private static partial void XSetICFocus(nint context);

    [LibraryImport(Library)]
    private static partial void XUnsetICFocus(nint context);

    [LibraryImport(Library)]
    private static partial void* Xutf8ResetIC(nint context);

    [LibraryImport(Library)]
    private static partial int Xutf8LookupString(nint context, ref KeyEvent press, byte[] characters, int room, out nuint symbol, out int told);
}
