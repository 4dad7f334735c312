namespace Engine;

/// <summary>
/// What lies around the game: clipboard, full screen, the end of the process. The window is one; without a window this
/// one only remembers what it was told.
/// </summary>
public class Host
{
    public virtual string Clipboard { get; set; } = "";

    /// <summary>What the system calls the window.</summary>
    public virtual string Title { get; set; } = "";

    public virtual bool FullScreen { get; set; }

    /// <summary>Waits for the screen before a picture is shown, so that it never tears.</summary>
    public virtual bool VerticalSync { get; set; } = true;

    /// <summary>The name of the graphics device; empty without one.</summary>
    public string GraphicsAdapter { get; protected set; } = "";

    public bool HasFocus { get; private set; } = true;

    /// <summary>The game is to end after this frame.</summary>
    public bool QuitAsked { get; private set; }

    /// <summary>The player wants to close the window. When nobody listens the game quits.</summary>
    public event Action? CloseAsked;

    public event Action<bool>? FocusChanged;

    /// <summary>The last frame is over; the scene still stands.</summary>
    public event Action? Ending;

    public void Quit() => QuitAsked = true;

    public void AskToClose()
    {
        if (CloseAsked is { } asked)
            asked();
        else
            Quit();
    }

    public void SetFocus(bool focus)
    {
        if (HasFocus == focus)
            return;
        HasFocus = focus;
        FocusChanged?.Invoke(focus);
    }

    protected void End() => Ending?.Invoke();
}
