/*
 * Cuts each screen down to what the system's bars leave free, and keeps the order of the screens.
 * Windows is asked about each one separately; X11 tells a single area for all of them, which is
 * intersected with each. Where nothing is told, a screen stays whole.
 */
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>What the system's own bars leave free of a screen. They lie above all windows.</summary>
static unsafe partial class WorkArea
{
    const string User = "user32.dll";
    const uint Nearest = 2;

    /// <summary>
    /// On Linux a screen that shares nothing with the area stays whole, too, or it would have no
    /// size.
    /// </summary>
    public static WindowPlace[] Of(IEnumerable<WindowPlace> screens)
    {
        if (OperatingSystem.IsWindows())
            return [.. screens.Select(OnWindows)];
        // macOS keeps windows off its bars itself.
        return OperatingSystem.IsLinux() && X11.WorkArea is { } area
            ? [.. screens.Select(screen => screen.Shared(area) is { Width: > 0, Height: > 0 } free ? free : screen)]
            : [.. screens];
    }

    static WindowPlace OnWindows(WindowPlace screen)
    {
        var edges = new Edges { Left = screen.X, Top = screen.Y, Right = screen.X + screen.Width, Bottom = screen.Y + screen.Height };
        // The system refuses to fill the structure unless its size is set beforehand.
        var monitor = new Monitor { Size = (uint)sizeof(Monitor) };
        if (GetMonitorInfoW(MonitorFromRect(&edges, Nearest), &monitor) == 0)
            return screen;
        var free = monitor.Free;
        return new(free.Left, free.Top, free.Right - free.Left, free.Bottom - free.Top);
    }

    struct Edges
    {
        public int Left, Top, Right, Bottom;
    }

    struct Monitor
    {
        public uint Size;
        public Edges Whole, Free;
        public uint Flags;
    }

    [LibraryImport(User)]
    private static partial nint MonitorFromRect(Edges* edges, uint otherwise);

    [LibraryImport(User)]
    private static partial int GetMonitorInfoW(nint monitor, Monitor* told);
}
