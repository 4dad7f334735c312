using Protocol.Gateway;

namespace Game.Net;

/// <summary>
/// The one connection to the gateway: connects, shakes hands, keeps the session alive and passes packets on. Messages
/// are raised on the link's thread, everything else on the main one, and nothing of a connection after it was left.
/// </summary>
public sealed class HaConnector(HaConfiguration configuration, Action<Action> post)
{
    GatewayConnection? _connection;

    /// <summary>The session stands and services can be asked for.</summary>
    public event Action? onJoinEvent;

    /// <summary>The gateway has ended the session, with a code and a reason.</summary>
    public event Action<uint, string>? onLeaveEvent;

    public event Action<IReadOnlyList<ServiceInfo>>? onServiceEvent;

    /// <summary>A message block from a service, inflated.</summary>
    public event Action<byte[]>? onMessageEvent;

    /// <summary>The connection has failed or ended, once for each.</summary>
    public event Action? onCloseEvent;

    public HaConfiguration Configuration => configuration;

    /// <summary>One of <see cref="HaStage"/>.</summary>
    public int Stage => _connection?.Stage ?? HaStage.DISCONNECT;

    /// <summary>Connects to the configured address; a connection that still stands is left without a word.</summary>
    public void join()
    {
        var old = _connection;
        _connection = new GatewayConnection(this);
        old?.End();
        _connection.Start();
    }

    public void queryServices(string type) =>
        _connection?.Send((oid, eid) => new ServiceQueryRequestInstruction(HaConfiguration.ClientProperties, type).toBytes(oid, eid));

    /// <returns>False when there is no session.</returns>
    public bool sendMessage(uint serviceId, uint routeType, byte[] message) =>
        _connection?.Send((oid, _) => new DirectMessageInstruction(serviceId, routeType, message).toBytes(oid)) ?? false;

    /// <summary>Asks the gateway to end the session. Nothing in this client does: it ends the connection.</summary>
    public void leave() => _connection?.Send(static (oid, eid) => new LeaveInstruction().toBytes(oid, eid));

    /// <summary>Ends the connection, whatever its stage; the close event follows.</summary>
    public void close() => _connection?.End();

    /// <summary>Ends the connection and says nothing more.</summary>
    public void destroy()
    {
        var old = _connection;
        _connection = null;
        old?.End();
    }

    internal void Joined(GatewayConnection from) => Raise(from, () => onJoinEvent?.Invoke());

    internal void Left(GatewayConnection from, LeaveEventInstruction leave) => Raise(from, () => onLeaveEvent?.Invoke(leave.result, leave.reason));

    internal void Found(GatewayConnection from, IReadOnlyList<ServiceInfo> services) => Raise(from, () => onServiceEvent?.Invoke(services));

    internal void Closed(GatewayConnection from) => Raise(from, () => onCloseEvent?.Invoke());

    internal void Received(GatewayConnection from, byte[] message)
    {
        if (from == _connection && from.Stage != HaStage.DISCONNECT)
            onMessageEvent?.Invoke(message);
    }

    void Raise(GatewayConnection from, Action raise) => post(() =>
    {
        if (from == _connection)
            raise();
    });
}
