using System.Net;
using System.Net.Sockets;
using System.Text;

namespace PracticeServer.Web;

/// <summary>Answers plain GET requests on loopback, one for each connection.</summary>
public sealed class WebServer : IDisposable
{
    const int LongestHead = 16384;

    readonly TcpListener _listener;

    public WebServer(int port)
    {
        _listener = new TcpListener(IPAddress.Loopback, port);
        _listener.Start();
    }

    public string Address => $"http://{_listener.LocalEndpoint}";

    /// <summary>Serves until it is disposed of.</summary>
    /// <param name="get">The body for a path with its query; null when there is none.</param>
    public async Task Run(Func<string, byte[]?> get)
    {
        try
        {
            while (true)
                _ = Answer(await _listener.AcceptTcpClientAsync(), get);
        }
        catch (Exception error) when (error is SocketException or ObjectDisposedException)
        {
            // It was stopped.
        }
    }

    public void Dispose() => _listener.Dispose();

    static async Task Answer(TcpClient client, Func<string, byte[]?> get)
    {
        using (client)
            try
            {
                var stream = client.GetStream();
                if (await ReadTarget(stream) is not { } target)
                    return;
                var body = get(target);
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
    static async Task<string?> ReadTarget(NetworkStream stream)
    {
        var head = new byte[LongestHead];
        for (int length = 0, count; length < LongestHead && (count = await stream.ReadAsync(head.AsMemory(length))) > 0;)
        {
            length += count;
            if (head.AsSpan(0, length).IndexOf("\r\n\r\n"u8) >= 0)
                return Encoding.ASCII.GetString(head, 0, length).Split(' ', 3) is ["GET", var target, _] ? target : null;
        }
        return null;
    }
}
