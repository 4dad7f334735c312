namespace Protocol.Gateway;

/// <summary>One end of a link within a process. Bytes wait until <see cref="Deliver"/> hands them over.</summary>
public sealed class MemoryLink : ILink
{
    readonly Queue<byte[]> _arrived = new();
    MemoryLink _other = null!;
    Action<ReadOnlyMemory<byte>>? _received;
    Action<string>? _ended;
    bool _closed;

    /// <summary>The end has been told, and nothing comes any more.</summary>
    public bool IsOver { get; private set; }

    public static (MemoryLink Client, MemoryLink Server) Pair()
    {
        var (client, server) = (new MemoryLink(), new MemoryLink());
        (client._other, server._other) = (server, client);
        return (client, server);
    }

    public void Open(Action<ReadOnlyMemory<byte>> received, Action<string> ended) => (_received, _ended) = (received, ended);

    public void Send(byte[] bytes)
    {
        if (!_closed)
            _other._arrived.Enqueue([.. bytes]);
    }

    public void Close() => _closed = _other._closed = true;

    /// <summary>Hands over what has arrived, then the end if the link was closed.</summary>
    /// <returns>Whether anything came.</returns>
    public bool Deliver()
    {
        if (_received is null)
            return false;
        var any = _arrived.Count > 0;
        while (_arrived.TryDequeue(out var bytes))
            _received(bytes);
        if (!_closed || _ended is not { } ended)
            return any;
        _received = null;
        _ended = null;
        IsOver = true;
        ended("closed");
        return true;
    }
}
