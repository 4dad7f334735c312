using PracticeServer.Gateway;
using Protocol.Gateway;

namespace PracticeServer;

/// <summary>One connected client, and the player whom it has logged in.</summary>
public sealed class Client
{
    readonly GatewaySession _session;

    internal Client(ILink link, Action<Client, GeneralRequest> asked, Action<Client> ended) =>
        _session = new GatewaySession(link, (_, block) => asked(this, Read(block)), _ => ended(this));

    public Player? Player { get; internal set; }

    /// <summary>From now on he is heard.</summary>
    internal void Begin() => _session.Begin();

    /// <summary>Answers a request; whoever sent it without waiting for a reply gets none.</summary>
    public void Reply(GeneralRequest request, GeneralResponse reply)
    {
        if (request.serial > 0)
            _session.Send(Pack(reply, request.serial));
    }

    /// <summary>Sends the first half of a reply, and nothing after it.</summary>
    public void ReplyHalf(GeneralRequest request, GeneralResponse reply) => _session.SendHalf(Pack(reply, request.serial));

    /// <summary>Tells the client to go, by way of the gateway.</summary>
    public void Dismiss(string reason) => _session.SendLeave(reason);

    /// <summary>Ends the link without a word.</summary>
    public void Cut() => _session.Cut();

    /// <summary>Sends a record that nobody asked for.</summary>
    /// <param name="push">As <see cref="PackPush"/> makes it.</param>
    internal void Push(byte[] push) => _session.SendCompressed(push);

    /// <summary>Packs a record once for all who get it.</summary>
    internal static byte[] PackPush(object record) => Zlib.Compress(Pack(record));

    /// <summary>A record without a serial counts as a push, whatever its class.</summary>
    static byte[] Pack(object record, int serial = 0)
    {
        if (record is GeneralResponse response)
            response.serial = serial;
        return ProtobufUtilsNet.packIntoData(record) ?? throw new ArgumentException($"{record.GetType().Name} can't travel");
    }

    static GeneralRequest Read(byte[] block) =>
        ProtobufUtilsNet.parseTypedMessageFrom(block) as GeneralRequest ?? throw new InvalidDataException("A client sends requests only");
}
