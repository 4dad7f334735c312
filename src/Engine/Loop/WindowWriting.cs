/*
 * Queues what the player types from the window's own messages and steers the input method through
 * imm32. The constructor puts a static procedure before the window library's; while messages are
 * polled it gathers events in a static list and passes each message on. Take then hands that list
 * to the game or drops it, depending on whether there is a spot where the player writes. WriteAt
 * sets that spot, gives the window its input method or takes it away when the text changes, and
 * moves the method's windows to the caret.
 */
using System.Runtime.InteropServices;
using Raylib_cs;
using static Engine.WindowMessages;

namespace Engine;

/// <summary>
/// What Windows tells the game's window, heard just before the window library hears it. The input method is on only while a text is
/// written that others may read. Elsewhere it would take the keys, too.
/// </summary>
sealed unsafe partial class WindowWriting : SystemWriting
{
    const string Methods = "imm32.dll";
    const int Shift = 0x10, Control = 0x11, Alt = 0x12;
    const uint KeyDown = 0x100, Character = 0x102;
    const uint UsualMethod = 0x10, Composition = 0x15, Cancelled = 4, AtPoint = 0x02, BesideCaret = 0x80;

    /// <summary>
    /// Static like the procedure that fills it, which the system calls without an instance. Take
    /// empties it at each poll.
    /// </summary>
    static readonly List<InputEvent> Heard = [];

    static nint _next;
    static char _half;

    readonly nint _window = (nint)Raylib.GetWindowHandle();
    CaretSpot? _spot;

    public WindowWriting()
    {
        _next = WindowMessages.Hear(&Hear);
        // A context of 0 leaves the window without an input method until WriteAt brings one for a
        // text that isn't secret.
        _ = ImmAssociateContextEx(_window, 0, 0);
    }

    public override void WriteAt(CaretSpot? spot)
    {
        if (spot == _spot)
            return;
        var (before, text) = (_spot?.Text, spot?.Text);
        _spot = spot;
        // A caret that only moves within its text skips this, so what is being composed there
        // isn't cancelled. From one open text to another both steps run, End first; from an open
        // one to a secret one only End does.
        if (before != text)
        {
            if (before is { IsSecret: false })
                End();
            if (text is { IsSecret: false })
                _ = ImmAssociateContextEx(_window, 0, UsualMethod);
        }
        if (spot is { Text.IsSecret: false } place)
            MoveTo(place);
    }

    public override bool Take(Input input)
    {
        // The spot counts as it is now, not as it was when the key was heard. The answer true
        // makes WindowInput hold back its own key presses and characters, which would otherwise be
        // queued twice.
        if (_spot is not null)
            Heard.ForEach(input.Queue);
        Heard.Clear();
        return _spot is not null;
    }

    public override void Dispose() { }

    /// <summary>Drops what was begun and not chosen.</summary>
    void End()
    {
        var context = ImmGetContext(_window);
        if (context != 0)
        {
            // This must come before the window loses its context below, for the context is reached
            // through the window.
            _ = ImmNotifyIME(context, Composition, Cancelled, 0);
            _ = ImmReleaseContext(_window, context);
        }
        _ = ImmAssociateContextEx(_window, 0, 0);
    }

    void MoveTo(CaretSpot spot)
    {
        var context = ImmGetContext(_window);
        if (context == 0)
            return;
        var composition = new CompositionForm { Style = AtPoint, X = spot.X, Y = spot.Top };
        _ = ImmSetCompositionWindow(context, &composition);
        // The rectangle is the caret, one pixel wide, which the list of candidates is to leave
        // uncovered: at X 200 it reaches from 200 to 201.
        var candidates = new CandidateForm { Style = BesideCaret, X = spot.X, Y = spot.Top, Left = spot.X, Top = spot.Top, Right = spot.X + 1, Bottom = spot.Bottom };
        _ = ImmSetCandidateWindow(context, &candidates);
        _ = ImmReleaseContext(_window, context);
    }

    /// <summary>The system calls it on the game's own thread, whenever that polls.</summary>
    [UnmanagedCallersOnly]
    static nint Hear(nint window, uint message, nint first, nint second)
    {
        if (message == KeyDown)
            HearKey(first);
        else if (message == Character)
            HearCharacter((char)first);
        return CallWindowProcW(_next, window, message, first, second);
    }

    static void HearKey(nint code)
    {
        // Both together are a key of their own that makes further characters.
        var withControl = GetKeyState(Control) < 0 && GetKeyState(Alt) >= 0;
        // Letters count as keys only with Ctrl; without it, or with Ctrl and Alt together, they
        // are left to the character message. Otherwise an A would be heard twice.
        if (KeyOf(code) is not 0 and var key)
            Heard.AddRange(Press(key, withControl, GetKeyState(Shift) < 0));
        else if (withControl && code is >= 'A' and <= 'Z')
            Heard.AddRange(Press((Key)code, true));
    }

    static Key KeyOf(nint code) => code switch
    {
        0x08 => Key.Backspace,
        0x09 => Key.Tab,
        0x0d => Key.Enter,
        0x1b => Key.Escape,
        0x21 => Key.PageUp,
        0x22 => Key.PageDown,
        0x23 => Key.End,
        0x24 => Key.Home,
        0x25 => Key.Left,
        0x26 => Key.Up,
        0x27 => Key.Right,
        0x28 => Key.Down,
        0x2d => Key.Insert,
        0x2e => Key.Delete,
        _ => 0,
    };

    /// <summary>Rare characters come in two halves.</summary>
    static void HearCharacter(char character)
    {
        // U+1F600 comes as D83D, which is only kept, and then DE00, which makes the pair.
        if (char.IsHighSurrogate(character))
            _half = character;
        else
            Heard.AddRange(Characters(char.IsLowSurrogate(character) ? new string([_half, character]) : character.ToString()));
    }

    /// <summary>
    /// The system reads the fields by position, so their order and types must stay.
    /// </summary>
    struct CompositionForm
    {
        public uint Style;
        public int X, Y, Left, Top, Right, Bottom;
    }

    struct CandidateForm
    {
        public uint Index, Style;
        public int X, Y, Left, Top, Right, Bottom;
    }

    [LibraryImport(Methods)]
    private static partial int ImmAssociateContextEx(nint window, nint context, uint flags);

    [LibraryImport(Methods)]
    private static partial nint ImmGetContext(nint window);

    [LibraryImport(Methods)]
    private static partial int ImmReleaseContext(nint window, nint context);

    [LibraryImport(Methods)]
    private static partial int ImmNotifyIME(nint context, uint action, uint index, uint value);

    [LibraryImport(Methods)]
    private static partial int ImmSetCompositionWindow(nint context, CompositionForm* form);

    [LibraryImport(Methods)]
    private static partial int ImmSetCandidateWindow(nint context, CandidateForm* form);
}
