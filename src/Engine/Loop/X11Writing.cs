using System.Collections.Concurrent;
using System.Diagnostics;
using System.Runtime.InteropServices;
using Raylib_cs;
using static Engine.X11;

namespace Engine;

/// <summary>
/// What an X server and its input methods tell, on a thread of its own, as an input method may hang. The game waits for one only at
/// its end, and for the server each time the player begins to write.
/// </summary>
sealed unsafe partial class X11Writing : SystemWriting
{
    const int KeyPress = 2, KeyRelease = 3, PressesAndReleases = 1 | 2;
    const uint Shift = 1, Control = 4, Alt = 8;

    /// <summary>Between two looks while a text is written.</summary>
    static readonly TimeSpan Pause = TimeSpan.FromMilliseconds(4);

    /// <summary>How long the player's first letters, or the end of the game, wait for an input method that doesn't answer.</summary>
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(1);

    /// <summary>Letters by their places on an American keyboard, for keys that have no Latin letter.</summary>
    static readonly Dictionary<uint, Key> Places = new() { [38] = Key.A, [53] = Key.X, [54] = Key.C, [55] = Key.V };

    readonly BlockingCollection<CaretSpot?> _spots = [];

    /// <summary>
    /// Keys are for whatever text is selected when they come. Only a secret stays in its text, and what an input method has made: it may
    /// end a word when its text is gone.
    /// </summary>
    readonly ConcurrentQueue<(WrittenText? Only, InputEvent Event)> _written = new();

    /// <summary>What the window library has told while the thread is behind.</summary>
    readonly List<InputEvent> _spare = [];

    readonly Action _look;
    readonly Thread _thread;

    /// <summary>Where the player writes, as long as the keys come here.</summary>
    CaretSpot? _spot;

    int _told;
    long _behindSince;

    /// <summary>How much of what it was told the thread has done; less than nothing before it is connected.</summary>
    volatile int _done = -1;

    /// <summary>The thread's own, but the game's while nobody writes and the thread isn't behind.</summary>
    nint _display;

    nuint _window;
    WrittenText? _heard;
    X11InputMethod? _chosen, _plain, _method;

    /// <param name="look">Takes what the window library has to tell.</param>
    public X11Writing(Action look)
    {
        _look = look;
        _thread = new Thread(Run) { IsBackground = true, Name = "Writing" };
        _thread.Start();
    }

    bool IsBehind => _done != _told;

    public override void WriteAt(CaretSpot? spot)
    {
        if (spot == _spot)
            return;
        if (_spot is null)
        {
            // Until it can be, the window library tells the keys.
            if (IsBehind || (_window == 0 && (_window = FocusedWindow(_display)) == 0))
                return;
            TakeOver();
        }
        Tell(spot);
    }

    public override bool Take(Input input)
    {
        // There is no input method, or it hangs.
        if (_spot is not null && IsBehind && (!_thread.IsAlive || Stopwatch.GetElapsedTime(_behindSince) > Patience))
        {
            _spare.ForEach(input.Queue);
            Tell(null);
        }
        if (_spot is null || !IsBehind)
            _spare.Clear();
        while (_written.TryDequeue(out var written))
            if (_spot is { } spot && (written.Only is null || written.Only == spot.Text))
                input.Queue(written.Event);
        return _spot is not null;
    }

    public override void Spare(InputEvent told) => _spare.Add(told);

    public override void Dispose()
    {
        _spots.CompleteAdding();
        _thread.Join(Patience);
    }

    /// <summary>
    /// From now on the window's keys come here, each one that the window library hasn't told. What comes while it is being looked at it
    /// may have told or not, so then it has to be looked at again.
    /// </summary>
    void TakeOver()
    {
        _ = XSelectInput(_display, _window, PressesAndReleases);
        _ = XSync(_display, 0);
        do
        {
            // The answer to any question comes behind all keys so far.
            _ = Raylib.GetWindowPosition();
            _look();
        }
        while (DropKeys());
    }

    /// <returns>Whether one was pressed.</returns>
    bool DropKeys()
    {
        var isPressed = false;
        KeyEvent heard;
        _ = XSync(_display, 0);
        while (XPending(_display) > 0)
        {
            _ = XNextEvent(_display, &heard);
            isPressed |= heard.Type == KeyPress;
            // An input method may have ended meanwhile.
            if (heard.Type is not (KeyPress or KeyRelease))
                _ = XFilterEvent(&heard, 0);
        }
        return isPressed;
    }

    void Tell(CaretSpot? spot)
    {
        if (!IsBehind)
            _behindSince = Stopwatch.GetTimestamp();
        _spot = spot;
        _told++;
        _spots.Add(spot);
    }

    void Run()
    {
        _display = XOpenDisplay(null);
        if (_display == 0)
            return;
        ForgiveErrors(_display);
        var done = _done = 0;
        while (!_spots.IsCompleted)
        {
            var isTold = _spots.TryTake(out var spot, _heard is null ? Timeout.InfiniteTimeSpan : Pause);
            if (_heard is not null)
                Hear();
            if (!isTold)
                continue;
            for (done++; _spots.TryTake(out var later); done++)
                spot = later;
            if (spot?.Text != _heard)
                Begin(spot?.Text);
            if (spot is { } place)
            {
                if (_method is null)
                    break;
                _method.MoveTo(place.X, place.Bottom);
            }
            _done = done;
        }
        _ = XCloseDisplay(_display);
    }

    void Begin(WrittenText? text)
    {
        if (text is null)
        {
            _ = XSelectInput(_display, _window, 0);
            _ = XSync(_display, 0);
        }
        var method = text is null ? null : MethodFor(text);
        _method?.End();
        _method = method;
        _method?.Begin();
        _heard = method is null ? null : text;
    }

    /// <summary>
    /// The player's own one stays open, or it would forget that he writes Chinese. One that isn't there, or has ended, may be there
    /// the next time; until then Xlib's own one makes é of two keys.
    /// </summary>
    X11InputMethod? MethodFor(WrittenText text)
    {
        if (!text.IsSecret && _chosen is null or { HasEnded: true })
            _chosen = X11InputMethod.Open(_display, _window, "");
        return (text.IsSecret ? null : _chosen) ?? (_plain ??= X11InputMethod.Open(_display, _window, X11InputMethod.None));
    }

    void Hear()
    {
        KeyEvent heard;
        while (XPending(_display) > 0)
        {
            _ = XNextEvent(_display, &heard);
            var isTaken = XFilterEvent(&heard, 0) != 0;
            if (_method is { HasEnded: true })
                Begin(_heard);
            if (isTaken || heard.Type != KeyPress || _heard is not { } text || _method is null)
                continue;
            var only = heard.Code == 0 || text.IsSecret ? text : null;
            foreach (var input in Read(ref heard))
                _written.Enqueue((only, input));
        }
    }

    IEnumerable<InputEvent> Read(ref KeyEvent press)
    {
        var characters = _method!.Read(ref press, out var symbol);
        // Alt+Enter is for the screen.
        if ((press.State & Alt) != 0)
            return [];
        var withControl = (press.State & Control) != 0;
        if (KeyOf(symbol) is not 0 and var key)
            return Press(key, withControl, (press.State & Shift) != 0);
        if (!withControl)
            return Characters(characters);
        var letter = symbol is >= 'a' and <= 'z' ? (Key)(symbol - 'a' + 'A') : symbol is >= 'A' and <= 'Z' ? (Key)symbol : Places.GetValueOrDefault(press.Code);
        return letter == 0 ? [] : Press(letter, true);
    }

    /// <summary>The number pad has symbols of its own.</summary>
    static Key KeyOf(nuint symbol) => symbol switch
    {
        0xff08 => Key.Backspace,
        0xff09 => Key.Tab,
        0xff0d or 0xff8d => Key.Enter,
        0xff1b => Key.Escape,
        0xff50 or 0xff95 => Key.Home,
        0xff51 or 0xff96 => Key.Left,
        0xff52 or 0xff97 => Key.Up,
        0xff53 or 0xff98 => Key.Right,
        0xff54 or 0xff99 => Key.Down,
        0xff55 or 0xff9a => Key.PageUp,
        0xff56 or 0xff9b => Key.PageDown,
        0xff57 or 0xff9c => Key.End,
        0xff63 or 0xff9e => Key.Insert,
        0xffff or 0xff9f => Key.Delete,
        _ => 0,
    };

    [LibraryImport(Library)]
    private static partial int XSelectInput(nint display, nuint window, nint events);

    [LibraryImport(Library)]
    private static partial int XSync(nint display, int forgets);

    [LibraryImport(Library)]
    private static partial int XFilterEvent(KeyEvent* heard, nuint window);
}
