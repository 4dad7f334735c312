using Raylib_cs;

namespace Engine;

/// <summary>
/// Tells of each press and release of the pointer's buttons, however short the click. The window library tells only how they are
/// at each of its looks.
/// </summary>
abstract class SystemClicks : IDisposable
{
    /// <summary>Null where the system doesn't tell.</summary>
    public static SystemClicks? Open() => OperatingSystem.IsWindows() ? new WindowClicks() : OperatingSystem.IsLinux() ? X11Clicks.Connect() : null;

    /// <summary>Takes what has happened since the last call.</summary>
    /// <param name="told">Is given the button, whether it went down, and whether it did so over the game's window.</param>
    public abstract void Take(Action<MouseButton, bool, bool> told);

    public virtual void Dispose() { }
}
