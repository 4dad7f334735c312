/*
 * Starts the built server as a process of its own, through the dotnet command, and talks to it as
 * a real client would: by the lines it prints, over HTTP and over the game's port. One test
 * follows a login from the list of servers to the tables and then ends the parent process; the
 * other starts the server twice and compares the addresses. Both must end their processes
 * themselves.
 */
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Text.Json;

namespace Game.Tests.Server;

public class ProgramTests
{
    [Fact]
    public async Task The_program_serves_over_the_network_and_ends_with_its_parent()
    {
        // Any process will do as a parent; this one does nothing and outlasts the test.
        using var parent = Process.Start("sleep", "600");
        using var server = Process.Start(new ProcessStartInfo("dotnet",
            [Path.Combine(AppContext.BaseDirectory, "PracticeServer.dll"), "--parent", parent.Id.ToString(), "--heroes"])
        { RedirectStandardOutput = true })!;
        try
        {
            await server.StandardOutput.ReadLineAsync();
            // The first line printed is passed over; the second holds the web address after its
            // first space.
            var web = (await server.StandardOutput.ReadLineAsync())!.Split(' ')[1];
            // A proxy set on the machine could otherwise catch requests to the local server.
            using var http = new HttpClient(new SocketsHttpHandler { UseProxy = false });
            using var list = JsonDocument.Parse(await http.GetStringAsync(web + "/nox/channel/test/gameservers?t=1"));
            var world = list.RootElement.GetProperty("list")[0];
            using var login = JsonDocument.Parse(await http.GetStringAsync(world.GetProperty("loginUrl").GetString() + "?comeFrom=&sid=%E5%AE%89%E5%A8%9C"));
            Assert.Equal(HttpStatusCode.NotFound, (await http.GetAsync(web + "/nothing")).StatusCode);

            using var loop = new GameLoop();
            var caller = new Caller(loop, world.GetProperty("port").GetInt32());
            Assert.Equal("安娜", caller.LogIn(login.RootElement.GetProperty("token").GetString()!).nickname);
            var tables = DataCacheMap.services();
            // One of the client's tables has no entry in the server's list, hence the minus one.
            Assert.Equal(tables.Count - 1, caller.Ask<DataList>(StaticDataService.dataTableVersions()).items.Count);
            Assert.Equal(PracticeServer.Tables.Sample.All<Pet>().Count(), caller.Ask<DataList>(StaticDataService.pets()).items.Count);

            parent.Kill();
            // Waits for the server to leave by itself. After two minutes the wait is cancelled and
            // the test fails.
            await server.WaitForExitAsync(new CancellationTokenSource(TimeSpan.FromMinutes(2)).Token);
            Assert.Equal(0, server.ExitCode);
        }
        finally
        {
            // A failed check must not leave either process running.
            parent.Kill();
            server.Kill();
        }
    }

    [Fact]
    public async Task Players_find_a_server_again_that_comes_back_at_the_same_address()
    {
        // Below the ports that the system gives to whoever asks for any: others may take those meanwhile.
        var http = Enumerable.Range(20_000, 10_000).First(static port => IsFree(port - 1) && IsFree(port));
        // The calls run one after the other on the same port, so equal first lines mean that the
        // address was kept.
        Assert.Equal(await GatewayOfNext(), await GatewayOfNext());

        async Task<string?> GatewayOfNext()
        {
            using var server = Process.Start(new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, "PracticeServer.dll"), "--http", $"{http}"])
            { RedirectStandardOutput = true })!;
            var line = await server.StandardOutput.ReadLineAsync();
            server.Kill();
            // The next start needs the ports, so this one has to be gone completely.
            await server.WaitForExitAsync();
            return line;
        }

        // Tries to listen on the port. Success shows that it is free, and leaving the method
        // releases it again.
        static bool IsFree(int port)
        {
            try
            {
                using var listener = new TcpListener(IPAddress.Loopback, port);
                listener.Start();
                return true;
            }
            catch (SocketException)
            {
                return false;
            }
        }
    }
}
