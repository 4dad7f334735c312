using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Runtime.InteropServices;
using System.Text;
using Microsoft.Data.Sqlite;
using PracticeServer;
using PracticeServer.Modules;
using PracticeServer.Storage;
using PracticeServer.Web;
using Protocol.Gateway;

const string Usage = """
    PracticeServer [--port N] [--http N] [--parent PID] [--data FOLDER] [--fresh] [--heroes] [--english]
      --port    where the gateway listens on this machine; 0 takes a free port; the one below --http unless given
      --http    where the server list and the other web files are; 0 takes a free port
      --parent  ends when that process ends
      --data    where players and guilds are kept; without it they end with the server
      --fresh   begins with a new world and puts the old one aside
      --heroes  new players have a hero already and start in the village
      --english the players of its own have English names, and speak and write English
      --pack    only writes the tables that clients bring along to that file
    The account "百灵", or "Lark", starts far ahead, with many pets.
    """;

Engine.BackgroundJob.Allow();
if (OperatingSystem.IsWindows())
    Console.OutputEncoding = Encoding.UTF8;
if (args is ["--help" or "-h", ..])
{
    Terminal.Say(Usage);
    return 0;
}
int? port = null;
ushort http = 0;
var parent = 0;
string? data = null, package = null;
bool isFresh = false, heroes = false, isEnglish = false;
for (var i = 0; i < args.Length; i++)
{
    var isKnown = args[i] switch
    {
        "--port" => (port = ushort.TryParse(args.ElementAtOrDefault(++i), out var number) ? number : null) is not null,
        "--http" => ushort.TryParse(args.ElementAtOrDefault(++i), out http),
        "--parent" => int.TryParse(args.ElementAtOrDefault(++i), out parent),
        "--data" => (data = args.ElementAtOrDefault(++i)) is { Length: > 0 },
        "--fresh" => isFresh = true,
        "--heroes" => heroes = true,
        "--english" => isEnglish = true,
        "--pack" => (package = args.ElementAtOrDefault(++i)) is not null,
        _ => false,
    };
    if (isKnown)
        continue;
    Terminal.Complain(Usage);
    return 2;
}

ProtobufUtilsNet.OnException = Terminal.Complain;
if (package is not null)
{
    try
    {
        Tables.Sample.Pack(package);
        return 0;
    }
    catch (InvalidDataException error)
    {
        // Whoever mended the copy beside the program would have it back with the next build.
        Terminal.Complain(error.Message.Replace(Path.Combine(AppContext.BaseDirectory, "tables"), "content/tables"));
        return 1;
    }
}
// They take longest; meanwhile the database opens.
var tables = Task.Run(static () => Tables.Sample);
Database? database;
try
{
    database = data is null ? null : Database.Open(data, isFresh, Terminal.Complain);
}
catch (Exception error) when (error is SqliteException or IOException or UnauthorizedAccessException or NewerWorldException)
{
    // The client that has started this server tells its player why.
    Terminal.Say(error is NewerWorldException ? "refused newer" : Database.IsTaken(error) ? "refused taken" : "refused unusable");
    Terminal.Complain($"The world in {data} can't be opened. {error.Message}");
    return 1;
}
// Nobody would look for the old one whom no window told of it.
if (database?.Damaged is { } damaged)
    Terminal.Say($"damaged {Path.GetFileName(damaged)}");
var server = new GameServer(await tables, TimeProvider.System, database) { MakesHeroes = heroes, IsEnglish = isEnglish };
var isInhabited = false;
// The people of a new world take their names from the language of the first player, who may still be choosing it.
if (server.Players.Count > 0)
    Populate();
_ = new BossSeason(server);
_ = new Sky(server);
server.KeepSaving();
TcpListener gateway;
WebServer web;
try
{
    gateway = OpenGateway();
    web = new WebServer(http);
}
catch (SocketException error)
{
    Terminal.Complain($"The server can't listen there; perhaps it is running already. {error.Message}");
    server.Close();
    return 1;
}
var files = new WebFiles(server, web.Address, ((IPEndPoint)gateway.LocalEndpoint).Port);
_ = web.Run(files.Get, (path, body) => WebFiles.Order(path, body) ?? TakeLanguage(path, body) ?? TakeReport(path, body));
var end = new TaskCompletionSource();
using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
using var terminated = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);
using var hungUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, End);
if (parent != 0)
    _ = EndOf(parent).ContinueWith(_ => end.TrySetResult(), TaskScheduler.Default);
Terminal.Say($"gateway {gateway.LocalEndpoint}");
Terminal.Say($"web {web.Address}");
while (true)
{
    var next = gateway.Next();
    if (await Task.WhenAny(next, end.Task) == end.Task)
        break;
    var link = new TcpLink(await next);
    // Shaking hands takes no time, and clients don't wait long for it. The first one's login waits for the people.
    server.Do(() =>
    {
        server.Accept(link);
        Populate();
    });
}
server.Close();
return 0;

// Clients who have lost the link look for it where it was, so a server that comes again takes the same port.
TcpListener OpenGateway()
{
    try
    {
        return Listen(port ?? Math.Max(0, http - 1));
    }
    catch (SocketException) when (port is null)
    {
        // Somebody else has it.
        return Listen(0);
    }
}

static TcpListener Listen(int port)
{
    var listener = new TcpListener(IPAddress.Loopback, port);
    listener.Start();
    return listener;
}

void End(PosixSignalContext signal)
{
    signal.Cancel = true;
    end.TrySetResult();
}

void Populate()
{
    if (isInhabited)
        return;
    isInhabited = true;
    server.Do(() =>
    {
        var folk = Folk.Usual(server);
        _ = new Folk(server, folk);
        // Their talks are written for three.
        _ = new Gossip(server, folk[1..]);
        _ = new Society(server, folk);
    });
}

// The client that has started this server says what its player reads.
byte[]? TakeLanguage(string path, byte[] body)
{
    if (path != "/language")
        return null;
    server.IsEnglish = !Encoding.UTF8.GetString(body).StartsWith("zh", StringComparison.Ordinal);
    return [];
}

static byte[]? TakeReport(string path, byte[] body)
{
    if (Reports.Read(path, body) is not { } report)
        return null;
    Terminal.Complain($"{path}: {report}");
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
