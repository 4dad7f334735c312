using System.ComponentModel;
using System.Diagnostics;

namespace Game.App;

/// <summary>
/// The practice server that a client starts beside itself when it is pointed at no other. It gets ready while the window opens,
/// writes its errors where the client does, and ends with the client, however that ends.
/// </summary>
sealed class LocalServer
{
    const string Program = "PracticeServer", AddressFollows = "web ";

    readonly Process _process;

    /// <param name="data">Keeps its players and guilds; without it they end with the server.</param>
    /// <param name="isFresh">It begins with a new world.</param>
    /// <exception cref="Win32Exception">It does not lie beside the client.</exception>
    public LocalServer(string? data = null, bool isFresh = false)
    {
        var path = Path.Combine(AppContext.BaseDirectory, Program);
        List<string> options = ["--parent", $"{Environment.ProcessId}"];
        if (data is not null)
            options.AddRange("--data", data);
        if (isFresh)
            options.Add("--fresh");
        if (!I18nMessagesManager.FirstLanguage.StartsWith("zh", StringComparison.Ordinal))
            options.Add("--english");
        // Where the client was started by "dotnet", its own starter might not find the framework.
        var start = Environment.ProcessPath is { } host && Path.GetFileNameWithoutExtension(host) == "dotnet"
            ? new ProcessStartInfo(host, [path + ".dll", .. options])
            : new ProcessStartInfo(path, options);
        start.RedirectStandardOutput = true;
        start.CreateNoWindow = true;
        _process = Process.Start(start)!;
    }

    /// <summary>Where it lists itself; waits until it is ready.</summary>
    /// <exception cref="Win32Exception">It has ended, and said why.</exception>
    public string Address
    {
        get
        {
            while (field is null)
            {
                var line = _process.StandardOutput.ReadLine()
                    ?? throw new Win32Exception("The practice server did not start; --web ADDRESS plays on another one");
                if (line.StartsWith(AddressFollows, StringComparison.Ordinal))
                    field = line[AddressFollows.Length..];
            }
            return field;
        }
    }
}
