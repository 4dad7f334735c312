/*
 * Takes one gateway connection through connecting, handshake and session until it ends. Start
 * opens the link and sends the first request; from then on Receive decrypts and frames what
 * arrives, and Handle answers each handshake packet with the next one: open, version, join. Once
 * joined, it passes events and messages to the owning connector. Timers, the link's callbacks and
 * callers meet here on different threads, so sending is serialised by a lock, and End, which runs
 * once, shuts everything down.
 */
using System.Text;
using Protocol.Gateway;

namespace Game.Net;

/// <summary>One connection from its start to its end; the next one starts clean with a new object.</summary>
sealed class GatewayConnection(HaConnector owner)
{
    const string Family = "pormik.ha2.internal";

    readonly Lock _sending = new();
    readonly PacketFramer _framer = new();
    readonly CancellationTokenSource _connecting = new();
    ILink? _link;
    ARC4? _sendCipher, _receiveCipher;
    ITimer? _limit, _keepAlive;
    int _stage = HaStage.DISCONNECT;
    /// <summary>
    /// Goes from 0 to 1 in End and never back.
    /// </summary>
    int _ended;

    HaConfiguration Configuration => owner.Configuration;

    /// <summary>
    /// After the end this reports DISCONNECT, though the field keeps the last stage the gateway
    /// sent.
    /// </summary>
    public int Stage => _ended == 0 ? _stage : HaStage.DISCONNECT;

    public async void Start()
    {
        _limit = Configuration.Time.CreateTimer(_ => End(), null, Configuration.ConnectTimeout, Timeout.InfiniteTimeSpan);
        ILink link;
        try
        {
            link = await Configuration.Links.Connect(Configuration.Host, Configuration.Port, _connecting.Token).ConfigureAwait(false);
        }
        catch (IOException error)
        {
            Log.Info($"The gateway can't be reached: {error.Message}");
            End();
            return;
        }
        lock (_sending)
            _link = link;
        // End may have run while the link was being made. It found no link to close then, so the
        // new one is closed here.
        if (_ended != 0)
        {
            link.Close();
            return;
        }
        link.Open(Receive, reason =>
        {
            Log.Info($"The gateway's link has ended: {reason}");
            End();
        });
        Send((oid, eid) => new SSLOpenRequestInstruction(HaConfiguration.ClientProperties, [1], 0, Encoding.UTF8.GetBytes(Configuration.EncryptKey)).toBytes(oid, eid));
    }

    /// <summary>Packets leave in the order of their key stream, whichever thread writes them.</summary>
    public bool Send(Func<uint, uint, byte[]> packet)
    {
        lock (_sending)
        {
            if (_link is null || _ended != 0)
                return false;
            // The ids are read at the moment of sending, so each packet carries the latest that
            // TakeIds stored.
            var bytes = packet(Configuration.ClientId, Configuration.GateId);
            // Without a cipher the packet leaves plain, as the opening request does.
            _sendCipher?.encrypt(bytes);
            _link.Send(bytes);
            return true;
        }
    }

    /// <summary>Ends the connection once, from any thread and at any stage.</summary>
    public void End()
    {
        if (Interlocked.Exchange(ref _ended, 1) != 0)
            return;
        _connecting.Cancel();
        _limit?.Dispose();
        _keepAlive?.Dispose();
        // Waits for a packet being written, so that its cipher is not disposed halfway.
        lock (_sending)
        {
            _link?.Close();
            _sendCipher?.dispose();
        }
        owner.Closed(this);
    }

    void Receive(ReadOnlyMemory<byte> received)
    {
        try
        {
            if (_receiveCipher is null)
                _framer.Add(received.Span);
            else
            {
                // The cipher works in place and the received memory is read-only, hence the copy.
                // ARC4 is symmetric, so encrypting again decrypts.
                var plain = received.ToArray();
                _receiveCipher.encrypt(plain);
                _framer.Add(plain);
            }
            // Handling a packet can end the connection; the packets behind it are then dropped.
            while (_ended == 0 && _framer.TryTake(out var packet))
                Handle(packet.Span);
        }
        catch (Exception error) when (error is InvalidDataException or ArgumentException or FormatException)
        {
            Log.Warning($"The gateway sent what can't be read: {error.Message}");
            End();
        }
    }

    void Handle(ReadOnlySpan<byte> packet)
    {
        var reader = new PacketReader(packet);
        // Until the join each packet restarts the limit, so with 5 seconds every step gets 5, not
        // the whole handshake.
        if (_stage == HaStage.DISCONNECT)
            _limit?.Change(Configuration.ConnectTimeout, Timeout.InfiniteTimeSpan);
        switch (reader.Header.Type)
        {
            case InstructionDefine.SSL_OPEN_RES:
                Open(reader.Header, SSLOpenResponseInstruction.fromBytes(ref reader));
                break;
            case InstructionDefine.VER:
                Send((oid, eid) => new JoinInstruction(HaConfiguration.ClientProperties, oid, HaConfiguration.ClientName,
                    [HaConfiguration.Loopback], HaConfiguration.Loopback).toBytes(oid, eid));
                break;
            case InstructionDefine.JOIN_RES:
                Join(reader.Header, JoinAckInstruction.fromBytes(ref reader));
                break;
            case InstructionDefine.STATE_EVENT:
                SetStage(StateEventNotifyInstruction.fromBytes(ref reader).stage);
                break;
            case InstructionDefine.LEAVE_EVENT:
                // This only reports the leave; the connection stays up until a listener closes it.
                owner.Left(this, LeaveEventInstruction.fromBytes(ref reader));
                break;
            case InstructionDefine.SERVICE_QUERY_RES:
                owner.Found(this, ServiceQueryResponseInstruction.fromBytes(ref reader).services);
                break;
            case InstructionDefine.DIRECT_MESSAGE:
                owner.Received(this, Zlib.Inflate(DirectMessageInstruction.fromBytes(ref reader).message));
                break;
            case InstructionDefine.GROUP_MESSAGE:
                owner.Received(this, Zlib.Inflate(GroupMessageInstruction.fromBytes(ref reader).message));
                break;
            case InstructionDefine.PING_ACK or InstructionDefine.KEEPALIVE_ACK or InstructionDefine.GET_PROPERTY_RES or InstructionDefine.SET_PROPERTY_RES:
                break;
            default:
                Log.Info($"The gateway sent a packet of the unknown type {reader.Header.Type}");
                break;
        }
    }

    void Open(PacketHeader header, SSLOpenResponseInstruction reply)
    {
        TakeIds(header);
        // Method 0 keeps the link plain. Otherwise each direction gets its own cipher, since the
        // two key streams advance separately, and the version packet below is the first one
        // encrypted.
        if (reply.method != 0)
            lock (_sending)
                (_sendCipher, _receiveCipher) = (new ARC4(reply.encryptkey), new ARC4(reply.encryptkey));
        Send((oid, eid) => new VerInstruction(Family, HaConfiguration.Version, HaConfiguration.Version).toBytes(oid, eid));
    }

    void Join(PacketHeader header, JoinAckInstruction reply)
    {
        TakeIds(header);
        if (reply.externalAddress.Split(':') is not [var host, var text] || !ushort.TryParse(text, out var port))
            throw new FormatException($"\"{reply.externalAddress}\" is no address");
        (Configuration.LocalIp, Configuration.LocalPort) = (host, port);
        // The handshake is over; a limit left running would end the live session.
        _limit?.Dispose();
        SetStage(reply.stage);
        owner.Joined(this);
    }

    /// <summary>
    /// The sender comes first, so the roles swap: a header with Oid 7 and Eid 42 makes later
    /// packets leave with 42 and 7.
    /// </summary>
    void TakeIds(PacketHeader header) => (Configuration.GateId, Configuration.ClientId) = (header.Oid, header.Eid);

    void SetStage(int stage)
    {
        _stage = stage;
        // The timer starts at the first LOGINED only; a later one must not add a second.
        if (stage != HaStage.LOGINED || _keepAlive is not null)
            return;
        _keepAlive = Configuration.Time.CreateTimer(_ => KeepAlive(), null, Configuration.IdleInterval, Configuration.IdleInterval);
        // If End ran before the timer was stored, it could not dispose it.
        if (_ended != 0)
            _keepAlive.Dispose();
    }

    void KeepAlive()
    {
        // The timer keeps ticking in other stages, but sends nothing then.
        if (Stage == HaStage.LOGINED)
            Send((oid, eid) => new KeepaliveInstruction().toBytes(oid, eid));
    }
}
