using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// A program that was started in a terminal may go on in its background. The runtime sets the terminal up again then, for which the
/// system would stop the program and all that it has started.
/// </summary>
public static partial class BackgroundJob
{
    const int Block = 0, TerminalOutput = 22;

    /// <summary>Comes before all else: only threads and programs that start later take it over.</summary>
    public static void Allow()
    {
        if (OperatingSystem.IsLinux())
            _ = pthread_sigmask(Block, [1UL << (TerminalOutput - 1), .. new ulong[15]], 0);
    }

    [LibraryImport("libc")]
    private static partial int pthread_sigmask(int how, ReadOnlySpan<ulong> signals, nint old);
}
