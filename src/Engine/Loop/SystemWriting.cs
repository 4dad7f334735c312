using System.Text;

namespace Engine;

/// <summary>
/// Hears what the player writes in the selected text, keys and characters in the order in which they came: by his input method,
/// whose characters to choose from stand below the caret, and by the letters on his keyboard. The window library tells even the keys
/// that an input method has taken, knows letters by their American places and forgets all characters of a moment after the sixteenth.
/// </summary>
abstract class SystemWriting : IDisposable
{
    /// <summary>Null where only the window library tells.</summary>
    /// <param name="look">Takes what the window library has to tell.</param>
    public static SystemWriting? Open(Action look) =>
        OperatingSystem.IsWindows() ? new WindowWriting() : OperatingSystem.IsLinux() ? new X11Writing(look) : null;

    /// <summary>Tells where the player writes: null while he doesn't, or another program has the focus.</summary>
    public abstract void WriteAt(CaretSpot? spot);

    /// <summary>Queues what has been written since the last call.</summary>
    /// <returns>Whether it hears the text. As long as it doesn't, the window library has to tell.</returns>
    public abstract bool Take(Input input);

    /// <summary>Gets what the window library tells of a text that is heard here: its last resort.</summary>
    public virtual void Spare(InputEvent told) { }

    public abstract void Dispose();

    /// <summary>A key is let go at once: it can't stay held when the text loses the selection meanwhile.</summary>
    protected static IEnumerable<InputEvent> Press(Key key, bool withControl, bool withShift = false)
    {
        List<Key> keys = [key];
        if (withShift)
            keys.Insert(0, Key.LeftShift);
        if (withControl)
            keys.Insert(0, Key.LeftControl);
        return keys.Select(static key => new InputEvent(InputKind.KeyDown, Code: (int)key))
            .Concat(Enumerable.Reverse(keys).Select(static key => new InputEvent(InputKind.KeyUp, Code: (int)key)));
    }

    /// <summary>Keys that have a meaning of their own come as characters, too.</summary>
    protected static IEnumerable<InputEvent> Characters(string text) =>
        text.EnumerateRunes().Where(static character => !Rune.IsControl(character)).Select(static character => new InputEvent(InputKind.Text, Code: character.Value));
}
