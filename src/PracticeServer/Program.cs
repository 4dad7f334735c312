using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using PracticeServer;
using PracticeServer.Modules;
using PracticeServer.Web;
using Protocol.Gateway;

const string Usage = """
    PracticeServer [--port N] [--http N] [--parent PID] [--heroes]
      --port    where the gateway listens on this machine; 0 takes a free port
      --http    where the server list and the other web files are; 0 takes a free port
      --parent  ends when that process ends
      --heroes  new players have a hero already and start in the village
    The account "百灵" starts far ahead, with many pets.
    """;

int port = 0, http = 0, parent = 0;
var heroes = false;
for (var i = 0; i < args.Length; i++)
{
    var value = 0;
    if (args[i] != "--heroes" && (i + 1 == args.Length || !int.TryParse(args[i + 1], out value)))
    {
        Console.Error.WriteLine(Usage);
        return 2;
    }
    switch (args[i])
    {
        case "--port": port = value; i++; break;
        case "--http": http = value; i++; break;
        case "--parent": parent = value; i++; break;
        case "--heroes": heroes = true; break;
        default:
            Console.Error.WriteLine(Usage);
            return 2;
    }
}

var server = new GameServer(Tables.Sample, TimeProvider.System) { MakesHeroes = heroes };
_ = new Folk(server, "云舟", "苏小满", "顾听澜", "江疏影");
_ = new Gossip(server, "苏小满", "顾听澜", "江疏影");
_ = new Society(server);
_ = new BossSeason(server);
_ = new Sky(server);
using var gateway = new TcpListener(IPAddress.Loopback, port);
gateway.Start();
using var web = new WebServer(http);
var files = new WebFiles(server, web.Address, ((IPEndPoint)gateway.LocalEndpoint).Port);
_ = web.Run(files.Get, static (path, body) => WebFiles.Order(path, body) ?? TakeReport(path, body));
Console.WriteLine($"gateway {gateway.LocalEndpoint}");
Console.WriteLine($"web {web.Address}");

var end = parent == 0 ? Task.Delay(Timeout.Infinite) : EndOf(parent);
while (true)
{
    var next = gateway.AcceptSocketAsync();
    if (await Task.WhenAny(next, end) == end)
        return 0;
    server.Accept(new TcpLink(await next));
}

static byte[]? TakeReport(string path, byte[] body)
{
    if (Reports.Read(path, body) is not { } report)
        return null;
    Console.Error.WriteLine($"{path}: {report}");
    return [];
}

static Task EndOf(int process)
{
    try
    {
        return Process.GetProcessById(process).WaitForExitAsync();
    }
    catch (ArgumentException)
    {
        return Task.CompletedTask;
    }
}
