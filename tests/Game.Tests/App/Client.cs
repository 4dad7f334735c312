using System.Diagnostics;

namespace Game.Tests.App;

/// <summary>The real client as a process of its own, in a window on a virtual screen.</summary>
static class Client
{
    /// <summary>Where pictures are kept for people to look at: artifacts/pictures.</summary>
    public static string Pictures(string name) => Path.Combine(Path.GetDirectoryName(Folders.Content)!, "pictures", name);

    /// <returns>What went wrong, or null: the client must end by itself without an error in its log.</returns>
    public static string? Run(TimeSpan limit, params string[] options) => RunProgram("Game.dll", limit, options);

    /// <inheritdoc cref="Run"/>
    public static string? RunProgram(string program, TimeSpan limit, params string[] options)
    {
        // The screen picks a free number itself, so that two of them never meet, and tells it as soon as it answers. It ends
        // when the last program leaves it, as screens may: the client must never leave it while it starts.
        using var screen = Process.Start(new ProcessStartInfo("Xvfb", ["-displayfd", "1", "-screen", "0", "1280x720x24", "-nolisten", "tcp", "-terminate"])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        })!;
        try
        {
            var start = new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, program), .. options])
            {
                RedirectStandardOutput = true,
                RedirectStandardError = true,
            };
            start.Environment["DISPLAY"] = ":" + (screen.StandardOutput.ReadLine()
                ?? throw new InvalidOperationException("No virtual screen: " + screen.StandardError.ReadToEnd()));
            return Run(start, limit);
        }
        finally
        {
            screen.Kill();
        }
    }

    static string? Run(ProcessStartInfo start, TimeSpan limit)
    {
        using var process = Process.Start(start)!;
        var errors = process.StandardError.ReadToEndAsync();
        var output = process.StandardOutput.ReadToEndAsync();
        if (!process.WaitForExit(limit))
        {
            process.Kill(entireProcessTree: true);
            return $"Still running after {limit.TotalSeconds} s";
        }
        _ = output.Result;
        return process.ExitCode == 0 && !errors.Result.Contains("Error: ") ? null : $"Exit code {process.ExitCode}\n{errors.Result}";
    }
}
