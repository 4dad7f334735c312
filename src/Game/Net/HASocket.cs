using Protocol.Gateway;

namespace Game.Net;

/// <summary>
/// The road to one game service: joins the gateway, asks it for services and sends to the one that was chosen. Everything
/// but <see cref="MessageReceived"/> comes on the main thread.
/// </summary>
public sealed class HASocket
{
    readonly HaConnector _connector;
    uint? _service;

    public HASocket(HaConnector connector)
    {
        _connector = connector;
        connector.onJoinEvent += () =>
        {
            Joined?.Invoke();
            connector.queryServices(HaConfiguration.ServiceType);
        };
        connector.onServiceEvent += services => ServicesFound?.Invoke(services);
        connector.onMessageEvent += block => MessageReceived?.Invoke(block);
        connector.onLeaveEvent += (_, reason) =>
        {
            GameDebuger.Log("onLeaveEvent=" + reason);
            LoginManager.HAClose = true;
            Disconnect();
        };
        connector.onCloseEvent += () =>
        {
            _service = null;
            Closed?.Invoke();
        };
    }

    public event Action? Joined;

    public event Action<IReadOnlyList<ServiceInfo>>? ServicesFound;

    /// <summary>A service has been chosen: requests can be sent.</summary>
    public event Action? Ready;

    /// <summary>A message block, on the link's thread.</summary>
    public event Action<byte[]>? MessageReceived;

    /// <summary>The connection could not be made or has ended, once for each.</summary>
    public event Action? Closed;

    /// <summary>From the choice of the service until the link has ended.</summary>
    public bool IsOnLink => _service is not null;

    public bool IsJoined => _connector.Stage != HaStage.DISCONNECT;

    public void Connect() => _connector.join();

    /// <summary>Ends the connection; <see cref="Closed"/> follows in a later frame.</summary>
    public void Disconnect() => _connector.close();

    /// <summary>Ends the connection and says nothing more.</summary>
    public void Destroy()
    {
        _service = null;
        _connector.destroy();
    }

    public void Choose(ServiceInfo info)
    {
        _service = uint.Parse(info.id);
        Ready?.Invoke();
    }

    /// <returns>False when there is nobody to send to.</returns>
    public bool Send(byte[] block) => _service is { } service && _connector.sendMessage(service, 0, block);
}
