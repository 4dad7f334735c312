namespace Engine;

/// <summary>A component whose node takes what the player writes.</summary>
public interface IWritable;

/// <summary>A text that the player writes, from its selection to the next one.</summary>
/// <param name="caret">Where its next character goes.</param>
/// <param name="isSecret">No input method gets to know what is typed.</param>
public sealed class WrittenText(Widget? caret, bool isSecret = false)
{
    public Widget? Caret => caret;

    public bool IsSecret => isSecret;
}
