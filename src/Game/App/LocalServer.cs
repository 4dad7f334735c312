using System.ComponentModel;
using System.Diagnostics;
using System.Net;

namespace Game.App;

/// <summary>
/// The practice server that a client starts beside itself when it is pointed at no other. It gets ready while the window opens,
/// writes its errors into the client's log, and ends with the client, however that ends. Should it end before, it comes again
/// at the same address, so that the player can reconnect.
/// </summary>
sealed class LocalServer : IDisposable
{
    const string Program = "PracticeServer", InEnglish = "--english", GatewayFollows = "gateway ", AddressFollows = "web ", ReasonFollows = "refused ", DamagedFollows = "damaged ";

    /// <summary>How Windows and Linux say that there is no such file, and how Windows says that a virus scanner keeps it.</summary>
    const int NoFile = 2, Infected = 225;

    /// <summary>One that ends sooner would only end again.</summary>
    static readonly TimeSpan ShortLife = TimeSpan.FromSeconds(5);

    static readonly TimeSpan Patience = TimeSpan.FromSeconds(2);

    readonly List<string> _options = ["--parent", $"{Environment.ProcessId}"];
    Process _process;
    bool _isDisposed;

    /// <param name="data">Keeps its players and guilds; without it they end with the server.</param>
    /// <param name="isFresh">It begins with a new world.</param>
    /// <exception cref="NoWorldException">It does not lie beside the client, or the system does not let it start.</exception>
    public LocalServer(string? data = null, bool isFresh = false)
    {
        if (data is not null)
            _options.AddRange("--data", data);
        if (!I18nMessagesManager.FirstLanguage.StartsWith("zh", StringComparison.Ordinal))
            _options.Add(InEnglish);
        _process = Start(isFresh ? [.. _options, "--fresh"] : _options);
    }

    /// <summary>Where it lists itself; waits until it is ready.</summary>
    /// <exception cref="NoWorldException">It has ended.</exception>
    public string Address
    {
        get
        {
            while (field is null)
            {
                var line = _process.StandardOutput.ReadLine() ?? throw new NoWorldException(WorldFault.NotStarted);
                if (line.StartsWith(ReasonFollows, StringComparison.Ordinal))
                    throw new NoWorldException(line[ReasonFollows.Length..] switch
                    {
                        "taken" => WorldFault.Taken,
                        "newer" => WorldFault.Newer,
                        _ => WorldFault.Unusable,
                    });
                if (line.StartsWith(DamagedFollows, StringComparison.Ordinal))
                    DamagedWorld = line[DamagedFollows.Length..];
                if (line.StartsWith(GatewayFollows, StringComparison.Ordinal))
                    _options.AddRange("--port", $"{IPEndPoint.Parse(line[GatewayFollows.Length..]).Port}");
                if (line.StartsWith(AddressFollows, StringComparison.Ordinal))
                    field = line[AddressFollows.Length..];
                if (field is null)
                    continue;
                _options.AddRange("--http", $"{new Uri(field).Port}");
                BringBack();
            }
            return field;
        }
    }

    /// <summary>The name of the old world's file, where that was damaged and a new world has begun. Known with the address.</summary>
    public string? DamagedWorld { get; private set; }

    /// <summary>Its own people write in the player's language. Those of a new world come with the first login, and take their names from it.</summary>
    /// <param name="language">The code of a language.</param>
    public void Speak(string language)
    {
        _options.Remove(InEnglish);
        if (!language.StartsWith("zh", StringComparison.Ordinal))
            _options.Add(InEnglish);
        try
        {
            using var web = new HttpClient(new SocketsHttpHandler { UseProxy = false }) { Timeout = Patience };
            using var order = new HttpRequestMessage(HttpMethod.Post, Address + "/language") { Content = new StringContent(language) };
            web.Send(order).Dispose();
        }
        catch (Exception error) when (error is HttpRequestException or TaskCanceledException)
        {
            // It is not there, and learns it when it comes again.
        }
    }

    /// <summary>Ends it at once, and what was played last may be lost. By itself it ends after the client and keeps everything.</summary>
    public void Dispose()
    {
        _isDisposed = true;
        _process.Kill();
        _process.WaitForExit();
        _process.Dispose();
    }

    static Process Start(IEnumerable<string> options)
    {
        var path = Path.Combine(AppContext.BaseDirectory, Program);
        if (!File.Exists(path + ".dll"))
            throw new NoWorldException(WorldFault.Incomplete);
        // Where the client was started by "dotnet", its own starter might not find the framework.
        var start = Environment.ProcessPath is { } host && Path.GetFileNameWithoutExtension(host) == "dotnet"
            ? new ProcessStartInfo(host, [path + ".dll", .. options])
            : new ProcessStartInfo(path, options);
        start.RedirectStandardOutput = start.RedirectStandardError = true;
        start.CreateNoWindow = true;
        try
        {
            var process = Process.Start(start)!;
            process.ErrorDataReceived += static (_, said) =>
            {
                if (said.Data is { } line)
                    Log.Warning($"{Program}: {line}");
            };
            process.BeginErrorReadLine();
            return process;
        }
        catch (Win32Exception error)
        {
            throw new NoWorldException(error.NativeErrorCode is NoFile or Infected ? WorldFault.Incomplete : WorldFault.NotStarted, error);
        }
    }

    void BringBack()
    {
        var began = Stopwatch.GetTimestamp();
        _process.Exited += (_, _) =>
        {
            if (_isDisposed || Stopwatch.GetElapsedTime(began) < ShortLife)
                return;
            try
            {
                _process = Start(_options);
                BringBack();
            }
            catch (NoWorldException error)
            {
                // The player learns that the link is lost.
                Log.Error("The server can't come again", error);
            }
        };
        _process.EnableRaisingEvents = true;
    }
}
