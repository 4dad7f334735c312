/*
 * Joins a real connector to real gateway sessions through pairs of memory links, so that tests
 * need no network. The connector calls Connect as its link maker, which creates a session for the
 * far end; its events come back through the loop and are written to Log as text. Nothing moves by
 * itself: Step carries the bytes across and then runs a frame.
 */
using PracticeServer.Gateway;
using Protocol.Gateway;

namespace Game.Tests.Net;

/// <summary>A connector and the gateway's sessions in one process, joined by memory.</summary>
sealed class GatewayLink : ILinkMaker, IDisposable
{
    readonly List<MemoryLink> _ends = [];

    public GatewayLink()
    {
        Connector = new HaConnector(new HaConfiguration { Links = this, Time = Loop.Clock }, Loop.Post);
        Connector.onJoinEvent += () => Log.Add("join");
        Connector.onCloseEvent += () => Log.Add("close");
        Connector.onLeaveEvent += (_, reason) => Log.Add("leave " + reason);
        Connector.onServiceEvent += services => Log.Add("services " + string.Join(",", services.Select(service => service.id)));
        Connector.onMessageEvent += message => Log.Add("message " + message.Length);
    }

    public GameLoop Loop { get; } = new();
    public HaConnector Connector { get; }
    public List<string> Log { get; } = [];
    public List<GatewaySession> Sessions { get; } = [];
    public List<int> Blocks { get; } = [];
    public bool Answers { get; set; } = true;
    /// <summary>Accepts connections and says nothing.</summary>
    public bool IsSilent { get; init; }

    /// <summary>Every byte arrives by itself.</summary>
    public bool IsSlow { get; init; }

    public bool UsesCipher { get; init; } = true;

    /// <summary>
    /// The newest session; after a second join the earlier one is still in the list.
    /// </summary>
    public GatewaySession Session => Sessions[^1];

    public Task<ILink> Connect(string host, int port, CancellationToken cancel)
    {
        if (!Answers)
        {
            // This task ends by cancellation alone, so the connector's own time limit has to end
            // the wait.
            var never = new TaskCompletionSource<ILink>();
            cancel.Register(() => never.SetException(new IOException("No answer in time")));
            return never.Task;
        }
        var (client, server) = MemoryLink.Pair();
        // The far end is dropped here, without a session, so nothing will ever reply.
        if (IsSilent)
            return Task.FromResult<ILink>(client);
        _ends.AddRange([client, server]);
        Sessions.Add(new GatewaySession(server, (_, block) => Blocks.Add(block.Length), _ => { }) { UsesCipher = UsesCipher });
        Session.Begin();
        return Task.FromResult<ILink>(IsSlow ? new SlowLink(client) : client);
    }

    /// <summary>Delivers every byte under way, then lets the client work.</summary>
    public void Step(int frames = 1)
    {
        for (var i = 0; i < frames; i++)
        {
            // Repeats until a whole round delivers nothing, as one delivery can cause another. The
            // single | makes each end deliver in each round, where || would skip the call. ToList
            // guards against a connection being added meanwhile.
            while (_ends.ToList().Aggregate(false, (any, end) => end.Deliver() | any)) { }
            Loop.Step();
        }
    }

    public void Dispose() => Loop.Dispose();

    sealed class SlowLink(ILink link) : ILink
    {
        /// <summary>
        /// Cuts what arrives into single bytes, so that a packet is never complete in one delivery.
        /// </summary>
        public void Open(Action<ReadOnlyMemory<byte>> received, Action<string> ended) => link.Open(bytes =>
        {
            for (var i = 0; i < bytes.Length; i++)
                received(bytes.Slice(i, 1));
        }, ended);

        public void Send(byte[] bytes) => link.Send(bytes);

        public void Close() => link.Close();
    }
}
