using System.Security.Cryptography;
using Protocol.Gateway;

namespace PracticeServer.Gateway;

/// <summary>The gateway's side of one client's connection: shakes hands, lists the service and carries its messages.</summary>
public sealed class GatewaySession
{
    /// <summary>The id by which clients address the one game service.</summary>
    public const uint ServiceId = 7;

    /// <summary>More than any request of a client needs.</summary>
    const int LargestRequest = 256 << 10;

    const uint GateId = 1;
    static int _lastClient = 100;

    readonly ILink _link;
    readonly Action<GatewaySession> _ended;
    readonly Lock _sending = new();
    readonly PacketFramer _framer = new(LargestRequest);
    readonly uint _clientId = (uint)Interlocked.Increment(ref _lastClient);
    ARC4? _sendCipher, _receiveCipher;

    /// <param name="received">Gets each message block of the client, on the link's thread.</param>
    public GatewaySession(ILink link, Action<GatewaySession, byte[]> received, Action<GatewaySession> ended)
    {
        _link = link;
        Received = received;
        _ended = ended;
    }

    Action<GatewaySession, byte[]> Received { get; }

    /// <summary>What the gateway says of the service; a login may choose it by this text.</summary>
    public string ServiceDoc { get; init; } = "practice";

    public bool UsesCipher { get; init; } = true;

    /// <summary>Begins to deliver. What a quick client has sent already is handled before this returns.</summary>
    public void Begin() => _link.Open(Take, _ => _ended(this));

    /// <summary>Sends the bytes of one record.</summary>
    public void Send(byte[] block) => SendCompressed(Zlib.Compress(block));

    /// <summary>The same for a record that many clients get.</summary>
    public void SendCompressed(byte[] block) => Write(Packet(block));

    /// <summary>Sends the first half of a record's packet.</summary>
    public void SendHalf(byte[] block)
    {
        var packet = Packet(Zlib.Compress(block));
        Write(packet[..(packet.Length / 2)]);
    }

    /// <summary>Tells the client that it has to go.</summary>
    public void SendLeave(string reason) => Write(new LeaveEventInstruction(1, reason).toBytes(GateId, _clientId));

    /// <summary>Sends bytes as they are, good or bad.</summary>
    public void Write(byte[] packet)
    {
        lock (_sending)
        {
            _sendCipher?.encrypt(packet);
            _link.Send(packet);
        }
    }

    public void Cut() => _link.Close();

    byte[] Packet(byte[] block) => new DirectMessageInstruction(_clientId, 0, block).toBytes(ServiceId);

    void Take(ReadOnlyMemory<byte> received)
    {
        var plain = received.ToArray();
        _receiveCipher?.encrypt(plain);
        _framer.Add(plain);
        try
        {
            while (_framer.TryTake(out var packet))
                Answer(packet.Span);
        }
        catch (Exception error) when (error is InvalidDataException or ArgumentException)
        {
            Cut();
        }
    }

    void Answer(ReadOnlySpan<byte> packet)
    {
        var reader = new PacketReader(packet);
        switch (reader.Header.Type)
        {
            case InstructionDefine.SSL_OPEN_REQ:
                Open();
                break;
            case InstructionDefine.VER:
                Write(VerInstruction.fromBytes(ref reader).toBytes(GateId, _clientId));
                break;
            case InstructionDefine.JOIN_REQ:
                Write(new JoinAckInstruction(new Dictionary<string, string>(), 0, GateId, HaStage.LOGINED, "127.0.0.1:4321", []).toBytes(GateId, _clientId));
                break;
            case InstructionDefine.SERVICE_QUERY_REQ:
                var type = ServiceQueryRequestInstruction.fromBytes(ref reader).type;
                var service = new ServiceInfo { type = type, id = ServiceId.ToString(), name = "practice", version = 1, doc = ServiceDoc };
                Write(new ServiceQueryResponseInstruction(new Dictionary<string, string>(), 0, [service]).toBytes(GateId, _clientId));
                break;
            case InstructionDefine.KEEPALIVE:
                Write(new KeepaliveAckInstruction().toBytes(GateId, _clientId));
                break;
            case InstructionDefine.DIRECT_MESSAGE:
                Received(this, DirectMessageInstruction.fromBytes(ref reader).message);
                break;
            case InstructionDefine.LEAVE:
                Cut();
                break;
        }
    }

    /// <summary>The reply still goes out plain; everything after it is enciphered both ways.</summary>
    void Open()
    {
        var key = RandomNumberGenerator.GetBytes(16);
        Write(new SSLOpenResponseInstruction(new Dictionary<string, string>(), 0, UsesCipher ? 1u : 0, key).toBytes(GateId, _clientId));
        if (UsesCipher)
            (_sendCipher, _receiveCipher) = (new ARC4(key), new ARC4(key));
    }
}
