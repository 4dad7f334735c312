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
        link.Open(_ => { }, _ => ends++);
        Assert.Equal(1, ends);
    }
}
