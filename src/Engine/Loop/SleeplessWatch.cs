using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Tells how much time has passed, and counts while the machine sleeps: the game's servers do, too. The system's own stopwatch stands
/// still then, but for Windows.
/// </summary>
sealed partial class SleeplessWatch
{
    /// <summary>The clock since the machine has started, as each system numbers it.</summary>
    static readonly int Clock = OperatingSystem.IsMacOS() ? 6 : 7;

    TimeSpan _start = Now;

    public TimeSpan Elapsed => Now - _start;

    static TimeSpan Now => !OperatingSystem.IsWindows() && clock_gettime(Clock, out var time) == 0
        ? TimeSpan.FromSeconds(time.Seconds) + TimeSpan.FromMicroseconds(time.Nanoseconds / 1000.0)
        : Stopwatch.GetElapsedTime(0);

    public void Restart() => _start = Now;

    [LibraryImport("libc")]
    private static partial int clock_gettime(int clock, out Time time);

    struct Time
    {
        public nint Seconds, Nanoseconds;
    }
}
