namespace Protocol.Gateway;

/// <summary>A two-way stream of bytes, over TCP or in memory.</summary>
public interface ILink
{
    /// <summary>Begins to deliver. Both handlers run one at a time, on the link's own thread.</summary>
    /// <param name="received">Gets bytes that are good until it returns.</param>
    /// <param name="ended">Called once, whoever ends the link, with the reason.</param>
    void Open(Action<ReadOnlyMemory<byte>> received, Action<string> ended);

    /// <summary>Queues bytes in order and never waits; on an ended link they are dropped.</summary>
    void Send(byte[] bytes);

    void Close();
}

/// <summary>Makes links to the gateway.</summary>
public interface ILinkMaker
{
    /// <exception cref="IOException">Nobody answers there.</exception>
    Task<ILink> Connect(string host, int port, CancellationToken cancel);
}
