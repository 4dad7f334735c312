/*
 * Connects real sockets on the loopback address to check how a link reports its end and which kind
 * of address it chooses. Port 0 lets the system pick a free port, which is then read from the
 * listener.
 */
using System.Net;
using System.Net.Sockets;
using Protocol.Gateway;

namespace Protocol.Tests.Gateway;

public class TcpLinkTests
{
    [Fact]
    public async Task A_link_that_was_closed_before_it_is_opened_still_tells_its_end()
    {
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        var link = await new TcpLinkMaker().Connect("127.0.0.1", ((IPEndPoint)listener.LocalEndpoint).Port, CancellationToken.None);
        link.Close();
        var ends = 0;
        // The count is checked at once, so the end must be reported before Open returns.
        link.Open(_ => { }, _ => ends++);
        Assert.Equal(1, ends);
    }

    /// <summary>On most machines "localhost" has an address of each kind.</summary>
    [Fact]
    public async Task A_gateway_that_has_addresses_of_both_kinds_is_reached_by_IPv4()
    {
        using var listener = TcpListener.Create(0);
        listener.Start();
        var link = await new TcpLinkMaker().Connect("localhost", ((IPEndPoint)listener.LocalEndpoint).Port, CancellationToken.None);
        using var client = await listener.AcceptSocketAsync();
        Assert.Equal(IPAddress.Loopback, ((IPEndPoint)client.RemoteEndPoint!).Address.MapToIPv4());
        link.Close();
    }
}
