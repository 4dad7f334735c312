using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Game.Tests.Assets;

/// <summary>Serves files over HTTP on this machine, and can fail like any server.</summary>
sealed class FileServer : IDisposable
{
    readonly TcpListener _listener = new(IPAddress.Loopback, 0);

    public FileServer()
    {
        _listener.Start();
        _ = Task.Run(Listen);
    }

    public ConcurrentDictionary<string, byte[]> Files { get; } = [];

    /// <summary>The paths asked for, without what follows a "?".</summary>
    public ConcurrentQueue<string> Requests { get; } = [];

    /// <summary>The last request as it came.</summary>
    public string LastRequest { get; private set; } = "";

    /// <summary>Answers whatever has no file.</summary>
    public byte[]? Rest { get; set; }

    /// <summary>The path for which it says that it is overloaded.</summary>
    public string? Overload { get; set; }

    /// <summary>The path for which it sends for ever, so many bytes at a time.</summary>
    public (string Path, int Bytes) Endless { get; set; }

    /// <summary>Cuts the next answers in their middle.</summary>
    public int Cuts;

    /// <summary>Leaves the next requests without an answer.</summary>
    public int Silences;

    public string Root => $"http://127.0.0.1:{((IPEndPoint)_listener.LocalEndpoint).Port}/";

    public void Dispose() => _listener.Dispose();

    async Task Listen()
    {
        try
        {
            while (true)
                _ = Task.Run(Answer(await _listener.AcceptTcpClientAsync()));
        }
        catch (Exception error) when (error is SocketException or ObjectDisposedException)
        {
            // The test is over.
        }
    }

    Func<Task> Answer(TcpClient client) => async () =>
    {
        using (client)
        {
            var stream = client.GetStream();
            var request = new StringBuilder();
            var block = new byte[4096];
            while (!IsWhole(request.ToString()) && await stream.ReadAsync(block) is > 0 and var count)
                request.Append(Encoding.Latin1.GetString(block, 0, count));
            // Others may come at the same time.
            var asked = LastRequest = request.ToString();
            var path = asked.Split(' ')[1].Split('?')[0].TrimStart('/');
            Requests.Enqueue(path);
            if (Interlocked.Decrement(ref Silences) >= 0)
            {
                // Ends when the client gives up.
                _ = await stream.ReadAsync(block);
                return;
            }
            if (path == Endless.Path)
            {
                await stream.WriteAsync("HTTP/1.1 200 OK\r\nConnection: close\r\n\r\n"u8.ToArray());
                while (true)
                {
                    await stream.WriteAsync(new byte[Endless.Bytes]);
                    await Task.Delay(1);
                }
            }
            var isPost = asked.StartsWith("POST");
            var isRefused = path == Overload;
            var isKnown = (Files.TryGetValue(path, out var body) || (body = Rest) is not null) && !isRefused;
            var status = isRefused ? "503 Service Unavailable" : isKnown || isPost ? "200 OK" : "404 Not Found";
            var head = $"HTTP/1.1 {status}\r\nContent-Length: {body?.Length ?? 0}\r\nConnection: close\r\n\r\n";
            await stream.WriteAsync(Encoding.ASCII.GetBytes(head));
            var isCut = isKnown && Interlocked.Decrement(ref Cuts) >= 0;
            await stream.WriteAsync(body.AsMemory(0, isCut ? body!.Length / 2 : body?.Length ?? 0));
        }
    };

    static bool IsWhole(string request)
    {
        var end = request.IndexOf("\r\n\r\n", StringComparison.Ordinal);
        if (end < 0)
            return false;
        var length = request.IndexOf("Content-Length: ", StringComparison.OrdinalIgnoreCase);
        return length < 0 || request.Length - end - 4 >= int.Parse(request[(length + 16)..request.IndexOf('\r', length)]);
    }
}
