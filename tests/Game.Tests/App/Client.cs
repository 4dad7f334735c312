using System.Diagnostics;
using System.Text;

namespace Game.Tests.App;

/// <summary>The real client as a process of its own, in a window on a virtual screen.</summary>
static class Client
{
    /// <summary>Where pictures are kept for people to look at: artifacts/pictures.</summary>
    public static string Pictures(string name) => Path.Combine(Path.GetDirectoryName(Folders.Content)!, "pictures", name);

    /// <param name="patience">How long it may be silent. It may take longer in all, on a busy machine.</param>
    /// <returns>What went wrong, or null: the client must end by itself without an error in its log.</returns>
    public static string? Run(TimeSpan patience, params string[] options) => RunProgram("Game.dll", patience, options);

    /// <inheritdoc cref="Run"/>
    public static string? RunProgram(string program, TimeSpan patience, params string[] options) => RunIn([], program, patience, options);

    /// <summary>With variables of its own: other tests start clients at the same time.</summary>
    /// <inheritdoc cref="Run"/>
    public static string? RunIn(Dictionary<string, string> variables, string program, TimeSpan patience, params string[] options)
    {
        // The screen picks a free number itself, so that two of them never meet, and tells it as soon as it answers. It ends
        // when the last program leaves it, as screens may: the client must never leave it while it starts.
        using var screen = Process.Start(new ProcessStartInfo("Xvfb", ["-displayfd", "1", "-screen", "0", "2560x1080x24", "-nolisten", "tcp", "-terminate"])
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
            foreach (var (name, value) in variables)
                start.Environment[name] = value;
            return Run(start, patience);
        }
        finally
        {
            screen.Kill();
        }
    }

    static string? Run(ProcessStartInfo start, TimeSpan patience)
    {
        using var process = new Process { StartInfo = start };
        var (errors, heardAt) = (new StringBuilder(), Stopwatch.GetTimestamp());
        process.OutputDataReceived += (_, _) => Volatile.Write(ref heardAt, Stopwatch.GetTimestamp());
        process.ErrorDataReceived += (_, line) =>
        {
            Volatile.Write(ref heardAt, Stopwatch.GetTimestamp());
            errors.AppendLine(line.Data);
        };
        process.Start();
        process.BeginOutputReadLine();
        process.BeginErrorReadLine();
        while (!process.WaitForExit(TimeSpan.FromSeconds(1)))
            if (Stopwatch.GetElapsedTime(Volatile.Read(ref heardAt)) > patience)
            {
                process.Kill(entireProcessTree: true);
                return $"Nothing was heard of it for {patience.TotalSeconds} s";
            }
        // Its last lines.
        process.WaitForExit();
        var said = errors.ToString();
        return process.ExitCode == 0 && !said.Contains("Error: ") ? null : $"Exit code {process.ExitCode}\n{said}";
    }
}
