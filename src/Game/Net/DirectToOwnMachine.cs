using System.Net;

namespace Game.Net;

/// <summary>The player's own proxy, except for servers on his machine: a proxy would look for them on its own.</summary>
sealed class DirectToOwnMachine : IWebProxy
{
    public ICredentials? Credentials { get => HttpClient.DefaultProxy.Credentials; set => HttpClient.DefaultProxy.Credentials = value; }

    public Uri? GetProxy(Uri destination) => HttpClient.DefaultProxy.GetProxy(destination);

    public bool IsBypassed(Uri host) => host.IsLoopback || HttpClient.DefaultProxy.IsBypassed(host);
}
