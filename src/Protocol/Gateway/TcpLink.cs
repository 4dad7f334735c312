using System.Net.Sockets;
using System.Threading.Channels;

namespace Protocol.Gateway;

/// <summary>A link over one TCP socket.</summary>
public sealed class TcpLink(Socket socket) : ILink
{
    readonly Channel<byte[]> _sends = Channel.CreateUnbounded<byte[]>(new() { SingleReader = true });
    int _closed;

    public void Open(Action<ReadOnlyMemory<byte>> received, Action<string> ended)
    {
        _ = SendAll();
        _ = Receive(received, ended);
    }

    public void Send(byte[] bytes) => _sends.Writer.TryWrite(bytes);

    public void Close()
    {
        if (Interlocked.Exchange(ref _closed, 1) != 0)
            return;
        _sends.Writer.TryComplete();
        socket.Dispose();
    }

    async Task Receive(Action<ReadOnlyMemory<byte>> received, Action<string> ended)
    {
        var buffer = new byte[8192];
        string reason;
        try
        {
            // Fails when the link has ended already, which has to be told like every other end.
            socket.NoDelay = true;
            int count;
            while ((count = await socket.ReceiveAsync(buffer).ConfigureAwait(false)) > 0)
                received(buffer.AsMemory(0, count));
            reason = "server disconnect";
        }
        catch (Exception error)
        {
            reason = error.Message;
        }
        Close();
        ended(reason);
    }

    async Task SendAll()
    {
        try
        {
            await foreach (var bytes in _sends.Reader.ReadAllAsync().ConfigureAwait(false))
                for (var sent = 0; sent < bytes.Length;)
                    sent += await socket.SendAsync(bytes.AsMemory(sent)).ConfigureAwait(false);
        }
        catch (Exception error) when (error is SocketException or ObjectDisposedException)
        {
            // The receiving side sees the end as well and tells it.
            Close();
        }
    }
}

public sealed class TcpLinkMaker : ILinkMaker
{
    public async Task<ILink> Connect(string host, int port, CancellationToken cancel)
    {
        // Gateways tell a client its address as HOST:PORT, in which an IPv6 address can't be read.
        var socket = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        try
        {
            await socket.ConnectAsync(host, port, cancel).ConfigureAwait(false);
            return new TcpLink(socket);
        }
        catch (Exception error)
        {
            socket.Dispose();
            throw error is OperationCanceledException ? new IOException("No answer in time") : new IOException(error.Message, error);
        }
    }
}
