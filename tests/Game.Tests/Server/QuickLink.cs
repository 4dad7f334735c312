using PracticeServer;
using PracticeServer.Gateway;
using Protocol.Gateway;
using ProtobufUtilsNet = com.zevazozadu.qv.proto.ProtobufUtilsNet;

namespace Game.Tests.Server;

/// <summary>
/// A client whose request is answered before the call returns, for tests that ask ten thousand things. It logs in as soon as
/// the server listens.
/// </summary>
sealed class QuickLink : ILink
{
    readonly string _account;
    Action<ReadOnlyMemory<byte>> _received = null!;
    GeneralResponse? _reply;

    public QuickLink(GameServer server, string account)
    {
        _account = account;
        server.Accept(this);
        Ask(SceneService.enter(server.Player(account).Record.sceneId));
    }

    public GeneralResponse Ask(GeneralRequest request)
    {
        (request.serial, _reply) = (1, null);
        _received(new DirectMessageInstruction(GatewaySession.ServiceId, 0, ProtobufUtilsNet.packIntoData(request)!).toBytes(1));
        return _reply ?? throw new InvalidOperationException($"{request.action} was not answered");
    }

    void ILink.Open(Action<ReadOnlyMemory<byte>> received, Action<string> ended)
    {
        _received = received;
        Ask(PlayerService.newLogin(_account, ""));
    }

    /// <summary>The reply comes first, and nobody reads the rest.</summary>
    void ILink.Send(byte[] bytes)
    {
        if (_reply is not null)
            return;
        var reader = new PacketReader(bytes);
        if (ProtobufUtilsNet.parseTypedMessageFrom(Zlib.Inflate(DirectMessageInstruction.fromBytes(ref reader).message)) is GeneralResponse { serial: 1 } reply)
            _reply = reply;
    }

    void ILink.Close() { }
}
