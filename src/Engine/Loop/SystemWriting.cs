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
    public static SystemWriting? Open() => OperatingSystem.IsWindows() ? new WindowWriting() : OperatingSystem.IsLinux() ? new X11Writing() : null;

    /// <summary>Tells where the player writes: null while he doesn't, or another program has the focus.</summary>
    public abstract void WriteAt(CaretSpot? spot);

    /// <summary>Queues what has been written since the last call.</summary>
    /// <returns>Whether it hears the text. As long as it doesn't, the window library has to tell.</returns>
    public abstract bool Take(Input input);

    public abstract void Dispose();

    /// <summary>A key is let go at once: it can't stay held when the text loses the selection meanwhile.</summary>
    protected static IEnumerable<InputEvent> Press(Key key, bool withControl)
    {
        if (withControl)
            yield return new InputEvent(InputKind.KeyDown, Code: (int)Key.LeftControl);
        yield return new InputEvent(InputKind.KeyDown, Code: (int)key);
        yield return new InputEvent(InputKind.KeyUp, Code: (int)key);
        if (withControl)
            yield return new InputEvent(InputKind.KeyUp, Code: (int)Key.LeftControl);
    }

    /// <summary>Keys that have a meaning of their own come as characters, too.</summary>
    protected static IEnumerable<InputEvent> Characters(string text) =>
        text.EnumerateRunes().Where(static character => !Rune.IsControl(character)).Select(static character => new InputEvent(InputKind.Text, Code: character.Value));
}
