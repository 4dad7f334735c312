using System.Net;
using System.Net.Sockets;
using System.Text;

namespace PracticeServer.Web;

/// <summary>Answers plain GET and POST requests on loopback, one for each connection.</summary>
public sealed class WebServer : IDisposable
{
    const int LongestHead = 16384, LongestBody = 8 << 20;

    readonly TcpListener _listener;

    public WebServer(int port)
    {
        _listener = new TcpListener(IPAddress.Loopback, port);
        _listener.Start();
    }

    public string Address => $"http://{_listener.LocalEndpoint}";

    /// <summary>Serves until it is disposed of.</summary>
    /// <param name="get">The body for a path with its query; null when there is none.</param>
    /// <param name="post">Answers what is posted to a path; null when it can't.</param>
    public async Task Run(Func<string, byte[]?> get, Func<string, byte[], byte[]?>? post = null)
    {
        try
        {
            while (true)
                _ = Answer(await _listener.Next(), request =>
                    request.Posted is { } posted ? post?.Invoke(request.Target, posted) : get(request.Target));
        }
        catch (Exception error) when (error is SocketException or ObjectDisposedException)
        {
            // It was stopped.
        }
    }

    public void Dispose() => _listener.Dispose();

    static async Task Answer(Socket client, Func<Request, byte[]?> answer)
    {
        using var stream = new NetworkStream(client, ownsSocket: true);
        try
        {
            if (await Read(stream) is not { } request)
                return;
            var body = answer(request);
            var head = $"HTTP/1.1 {(body is null ? "404 Not Found" : "200 OK")}\r\nContent-Type: application/json\r\n"
                + $"Content-Length: {body?.Length ?? 0}\r\nConnection: close\r\n\r\n";
            await stream.WriteAsync(Encoding.ASCII.GetBytes(head));
            await stream.WriteAsync(body ?? []);
        }
        catch (IOException)
        {
            // The client has gone, and nobody else wants the answer.
        }
    }

    /// <summary>What is asked for; null when it is no request that can be answered.</summary>
    static async Task<Request?> Read(NetworkStream stream)
    {
        var bytes = new byte[LongestHead];
        for (int length = 0, count; length < LongestHead && (count = await stream.ReadAsync(bytes.AsMemory(length))) > 0;)
        {
            length += count;
            var end = bytes.AsSpan(0, length).IndexOf("\r\n\r\n"u8);
            if (end < 0)
                continue;
            var lines = Encoding.ASCII.GetString(bytes, 0, end).Split("\r\n");
            return lines[0].Split(' ', 3) switch
            {
                ["GET", var target, _] => new Request(target, null),
                ["POST", var target, _] when LengthOf(lines) is { } size and >= 0 and <= LongestBody =>
                    new Request(target, await ReadBody(stream, bytes.AsMemory(end + 4, length - end - 4), size)),
                _ => null,
            };
        }
        return null;
    }

    static int? LengthOf(string[] lines) =>
        lines.FirstOrDefault(line => line.StartsWith("Content-Length:", StringComparison.OrdinalIgnoreCase)) is { } line
            && int.TryParse(line.AsSpan("Content-Length:".Length), CultureInfo.InvariantCulture, out var length) ? length : null;

    /// <param name="start">What has come with the head.</param>
    static async Task<byte[]> ReadBody(NetworkStream stream, Memory<byte> start, int length)
    {
        var body = new byte[length];
        start = start[..Math.Min(length, start.Length)];
        start.CopyTo(body);
        await stream.ReadExactlyAsync(body.AsMemory(start.Length));
        return body;
    }

    /// <param name="Posted">Null for a request that only asks.</param>
    sealed record Request(string Target, byte[]? Posted);
}
