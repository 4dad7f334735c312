using ProtobufUtilsNet = com.zevazozadu.qv.proto.ProtobufUtilsNet;

namespace Game.Net;

/// <summary>Sends requests to the game server and hands what it sends to those who wait for it.</summary>
public sealed class XSocket
{
    readonly PendingRequests _pending = new();

    HASocket? _socket;
    int _nextSerial = 1;

    public static XSocket Current => Lifetime.Get<XSocket>();

    /// <summary>Requests can be sent: the gateway has joined us to the game service.</summary>
    public static bool IsOnLink => Lifetime.Find<XSocket>()?._socket is { IsOnLink: true };

    /// <summary>Counts the sessions. It stays the same while a player is in the game, also over lost links.</summary>
    internal int Round { get; private set; }

    public bool isConnectedToHA() => _socket is { IsJoined: true };

    /// <summary>Leaves the old road to the gateway, if there was one, for a new one that has yet to connect.</summary>
    public HASocket Open()
    {
        Leave();
        var loop = GameLoop.Current;
        var pump = loop.Get<XSocketMsgSyn>();
        _socket = new HASocket(new HaConnector(HaConfiguration.Instance, loop.Post));
        _socket.MessageReceived += pump.Add;
        _socket.Closed += EndRequests;
        return _socket;
    }

    /// <summary>Ends the session. Whoever listens to pushes has to register again.</summary>
    public void destroy()
    {
        Leave();
        SocketManager.RemoveAll();
    }

    public void disConnect() => _socket?.Disconnect();

    /// <returns>False when the request can't be sent; it is not waited for then.</returns>
    internal bool Send(GeneralRequest request, ServiceRequestAction action)
    {
        if (_socket is null || !isConnectedToHA())
        {
            GameDebuger.Log("have not connect to ha yet!!");
            return false;
        }
        request.serial = _nextSerial++;
        _pending.Put(request.serial, action);
        if (ProtobufUtilsNet.packIntoData(request) is { } block && _socket.Send(block))
            return true;
        Log.Warning("XSocket send failed: " + request.action);
        _pending.Take(request.serial);
        return false;
    }

    internal void EndOverdueRequests() => _pending.EndOverdue();

    internal void Take(byte[] block)
    {
        if (TableReply.SerialOf(block) is { } serial && _pending.Find(serial) is { WantsBytes: true })
        {
            _pending.Take(serial)?.Succeed(block);
            return;
        }
        switch (ProtobufUtilsNet.parseTypedMessageFrom(block))
        {
            case null:
                Log.Warning("XSocket onData = null");
                break;
            case GeneralResponse { serial: >= 1 } reply:
                Answer(reply, _pending.Take(reply.serial), block);
                break;
            case ErrorResponse error:
                GameDebuger.Log("ErrorResponse = " + error.message);
                break;
            case var push:
                SocketManager.HandOut(push);
                break;
        }
    }

    static void Answer(GeneralResponse reply, ServiceRequestAction? request, byte[] block)
    {
        if (request is null)
            GameDebuger.Log("XSocket ignore stale response, serial=" + reply.serial);
        else if (reply is ErrorResponse error)
            request.Fail(error);
        else if (request.WantsBytes)
            request.Succeed(block);
        else
            request.Succeed(reply);
    }

    void Leave()
    {
        _socket?.Destroy();
        _socket = null;
        Round++;
        GameLoop.Current.Get<XSocketMsgSyn>().Clear();
        EndRequests();
    }

    void EndRequests()
    {
        _nextSerial = 1;
        _pending.EndAll();
    }
}
