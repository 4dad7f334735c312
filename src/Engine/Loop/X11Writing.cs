using System.Collections.Concurrent;
using System.Runtime.InteropServices;
using static Engine.X11;

namespace Engine;

/// <summary>What an X server and its input methods tell, on a thread of its own: the game never waits for them.</summary>
sealed unsafe partial class X11Writing : SystemWriting
{
    const int KeyPress = 2, PressesAndReleases = 1 | 2;
    const uint Control = 4, Alt = 8;

    /// <summary>Between two looks while a text is written.</summary>
    static readonly TimeSpan Pause = TimeSpan.FromMilliseconds(4);

    /// <summary>How long the end of the game waits for an input method that doesn't answer.</summary>
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(1);

    /// <summary>Letters by their places on an American keyboard, for keys that have no Latin letter.</summary>
    static readonly Dictionary<uint, Key> Places = new() { [38] = Key.A, [53] = Key.X, [54] = Key.C, [55] = Key.V };

    readonly BlockingCollection<CaretSpot?> _spots = [];
    readonly ConcurrentQueue<(WrittenText Text, InputEvent Event)> _written = new();
    readonly Thread _thread;
    CaretSpot? _spot;

    /// <summary>The text whose keys come here.</summary>
    volatile WrittenText? _heard;

    nint _display;
    nuint _window;
    X11InputMethod? _chosen, _plain, _method;

    public X11Writing()
    {
        _thread = new Thread(Run) { IsBackground = true, Name = "Writing" };
        _thread.Start();
    }

    public override void WriteAt(CaretSpot? spot)
    {
        if (spot == _spot)
            return;
        _spot = spot;
        _spots.Add(spot);
    }

    public override bool Take(Input input)
    {
        var text = _spot?.Text;
        while (_written.TryDequeue(out var written))
            // An input method may end a word when its text is gone.
            if (written.Text == text)
                input.Queue(written.Event);
        return text is not null && _heard == text;
    }

    public override void Dispose()
    {
        _spots.CompleteAdding();
        _thread.Join(Patience);
    }

    void Run()
    {
        _display = XOpenDisplay(null);
        if (_display == 0)
            return;
        ForgiveErrors(_display);
        while (!_spots.IsCompleted)
        {
            var isTold = _spots.TryTake(out var spot, _heard is null ? Timeout.InfiniteTimeSpan : Pause);
            Hear();
            if (!isTold)
                continue;
            while (_spots.TryTake(out var later))
                spot = later;
            if (spot?.Text != _heard)
                Begin(spot?.Text);
            if (spot is { } place)
                _method?.MoveTo(place.X, place.Bottom);
        }
        _ = XCloseDisplay(_display);
    }

    void Begin(WrittenText? text)
    {
        if (_window == 0 && text is not null)
            _window = FocusedWindow(_display);
        if (_window == 0)
            return;
        // The window library tells the keys while one is being opened.
        var method = text is null ? null : MethodFor(text);
        _ = XSelectInput(_display, _window, method is null ? 0 : PressesAndReleases);
        _ = XSync(_display, 0);
        // From now on they wait here until it is ready.
        _heard = method is null ? null : text;
        _method?.End();
        _method = method;
        _method?.Begin();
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
            foreach (var input in Read(ref heard))
                _written.Enqueue((text, input));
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
            return Press(key, withControl);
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
