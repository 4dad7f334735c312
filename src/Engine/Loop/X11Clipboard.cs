using System.Runtime.InteropServices;
using System.Text;
using static Engine.X11;

namespace Engine;

/// <summary>
/// Reads the clipboard of an X server. What was copied stays with the program that has copied it, which has to be asked, and the
/// window library would wait for one that hangs, for good. So that only copies.
/// </summary>
sealed unsafe partial class X11Clipboard : IDisposable
{
    const int Answer = 31;

    /// <summary>Text in the letters of Western Europe alone: the oldest programs have no other.</summary>
    const nuint Latin = 31;

    /// <summary>Milliseconds that a program may take to answer, and those for one that hasn't answered the last time.</summary>
    const int Patience = 1000, LittlePatience = 200;

    readonly nint _display = XOpenDisplay(null);
    string _copied = "";

    /// <summary>Stand for those who have copied something: the game, and the program that hasn't answered the last time.</summary>
    nuint _game, _silent;

    /// <summary>Gets the answers.</summary>
    nuint _window;

    long _end;

    /// <summary>Empty, too, when whoever has copied it doesn't answer.</summary>
    public string Text
    {
        get
        {
            var owner = Owner;
            if (owner == _game)
                return _copied;
            // Whoever answers late has come to himself.
            Event late;
            while (XCheckTypedEvent(_display, Answer, &late) != 0)
                _silent = 0;
            _end = Environment.TickCount64 + (owner == _silent ? LittlePatience : Patience);
            _silent = 0;
            try
            {
                var text = Ask(Clipboard, Named("UTF8_STRING")) is { } unicode ? Encoding.UTF8.GetString(unicode)
                    : Ask(Clipboard, Latin) is { } latin ? Encoding.Latin1.GetString(latin)
                    : "";
                // Some end it as C does.
                return text.TrimEnd('\0');
            }
            catch (TimeoutException)
            {
                // A late answer needs the window still: without it the error might end that program.
                (_silent, _window) = (owner, 0);
                return "";
            }
        }
    }

    nuint Clipboard => Named("CLIPBOARD");

    nuint Owner => _display == 0 ? 0 : XGetSelectionOwner(_display, Clipboard);

    /// <summary>The window library has just copied it.</summary>
    public void Keep(string copied) => (_copied, _game) = (copied, Owner);

    /// <summary>
    /// At the end the window library hands what the game has copied to the program that keeps such things on this desktop, and would
    /// wait for that one, too.
    /// </summary>
    public void Dispose()
    {
        if (_display == 0)
            return;
        _end = Environment.TickCount64 + Patience;
        try
        {
            if (_game != 0 && _game == Owner)
                Ask(Named("CLIPBOARD_MANAGER"), Named("TARGETS"));
        }
        catch (TimeoutException)
        {
            _ = XSetSelectionOwner(_display, Clipboard, 0, 0);
        }
        _ = XCloseDisplay(_display);
    }

    /// <returns>Null when there is nothing of the kind.</returns>
    /// <exception cref="TimeoutException">Nobody answers.</exception>
    byte[]? Ask(nuint selection, nuint kind)
    {
        if (_window == 0)
            _window = XCreateSimpleWindow(_display, XDefaultRootWindow(_display), 0, 0, 1, 1, 0, 0, 0);
        _ = XConvertSelection(_display, selection, kind, Clipboard, _window, 0);
        Event answer;
        while (XCheckTypedWindowEvent(_display, _window, Answer, &answer) == 0)
            Wait();
        if (answer.Property == 0)
            return null;
        var whole = Take(out var type);
        if (type != Named("INCR"))
            return whole;
        // A long text comes in pieces, each when the one before has been taken, and an empty one at its end.
        using var pieces = new MemoryStream();
        do
        {
            while ((whole = Take(out type)) is [] && type == 0)
                Wait();
            pieces.Write(whole);
        }
        while (whole is not []);
        return pieces.ToArray();
    }

    void Wait()
    {
        if (Environment.TickCount64 > _end)
            throw new TimeoutException();
        Thread.Sleep(1);
    }

    /// <param name="type">0 when there is nothing.</param>
    byte[] Take(out nuint type)
    {
        nint* data = null;
        _ = XGetWindowProperty(_display, _window, Clipboard, 0, int.MaxValue, 1, 0, out type, out _, out var count, out _, &data);
        var taken = new Span<byte>(data, (int)count).ToArray();
        _ = XFree(data);
        return taken;
    }

    nuint Named(string name) => XInternAtom(_display, name, onlyIfExists: 0);

    /// <summary>With room for any other event.</summary>
    [StructLayout(LayoutKind.Sequential, Size = 192)]
    struct Event
    {
        public int Type;
        public nuint Serial;
        public int IsSent;
        public nint Display;
        public nuint Window, Selection, Kind, Property, Time;
    }

    [LibraryImport(Library)]
    private static partial nuint XGetSelectionOwner(nint display, nuint selection);

    [LibraryImport(Library)]
    private static partial int XSetSelectionOwner(nint display, nuint selection, nuint owner, nuint time);

    [LibraryImport(Library)]
    private static partial int XConvertSelection(nint display, nuint selection, nuint kind, nuint property, nuint window, nuint time);

    [LibraryImport(Library)]
    private static partial nuint XCreateSimpleWindow(nint display, nuint parent, int x, int y, uint width, uint height, uint border, nuint borderColour, nuint colour);

    [LibraryImport(Library)]
    private static partial int XCheckTypedEvent(nint display, int type, Event* heard);

    [LibraryImport(Library)]
    private static partial int XCheckTypedWindowEvent(nint display, nuint window, int type, Event* heard);
}
