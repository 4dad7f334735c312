/*
 * Starts the game server that a client runs for itself, and checks the options and data folders
 * that go with it. A server is made with or without a world folder, and reading its Address brings
 * out whether it could start. The folder tests put a file or folder in the way of what belongs
 * there, so that a damaged world, a place that can't be written and a world out of reach are told
 * apart. Servers that have started are disposed before their folders are deleted.
 */
using System.Text.Json;
using System.Text.RegularExpressions;
using Game.App;
using Game.Tests.Server;

namespace Game.Tests.App;

public class LocalServerTests
{
    [Fact]
    public async Task A_client_on_its_own_finds_a_game_server_beside_it()
    {
        using var server = new LocalServer();
        // The service and the reports follow the local web address, while an address given by
        // hand, here the one for payment, is kept.
        var options = ClientOptions.Parse(["--pay", "http://pay.example.com"]).PlayedOn(server.Address);
        Assert.Equal((options.Web, options.Web, "http://pay.example.com"), (options.Service, options.Reports, options.Pay));
        // A proxy set on the machine must not come between the test and its local server.
        using var http = new HttpClient(new SocketsHttpHandler { UseProxy = false });
        Assert.Contains("gservice", await http.GetStringAsync(options.Web + "/nox/channel/test/gameservers"));
    }

    [Fact]
    public async Task A_new_world_speaks_the_language_in_which_its_first_player_logs_in()
    {
        // Picks the language that is not this machine's first one, so the default can't pass by
        // chance. With "zh-CN" as first language the world must speak English and the player be
        // called "Lark".
        var (language, name) = I18nMessagesManager.FirstLanguage.StartsWith("zh", StringComparison.Ordinal) ? ("en", "Lark") : ("zh-CN", "百灵");
        using var server = new LocalServer();
        using var http = new HttpClient(new SocketsHttpHandler { UseProxy = false });
        using var list = JsonDocument.Parse(await http.GetStringAsync(server.Address + "/nox/channel/test/gameservers"));
        // The language has to be told before the first login, as that login decides the names in
        // the world.
        server.Speak(language);
        using var loop = new GameLoop();
        var caller = new Caller(loop, list.RootElement.GetProperty("list")[0].GetProperty("port").GetInt32());
        // The login name is "Lark" in both cases, and only the nickname tells which language the
        // world took.
        Assert.Equal(name, caller.LogIn("Lark").nickname);
    }

    /// <summary>The system would end the program without a word that helps.</summary>
    [Theory]
    [InlineData("--size", "99999x99999")]
    [InlineData("--painting", "7")]
    public void A_value_that_can_not_be_is_refused_with_those_that_can(string option, string value) =>
        Assert.Contains(option + " is", Assert.Throws<FormatException>(() => ClientOptions.Parse([option, value])).Message, StringComparison.Ordinal);

    [Fact]
    public void The_help_names_programs_that_are_there()
    {
        // Catches the path after each "dotnet" in the help. File.Exists takes a relative path from
        // the working directory, so the test depends on where it is run.
        var programs = Regex.Matches(ClientOptions.Help, @"dotnet (\S+)");
        Assert.Equal(2, programs.Count);
        Assert.All(programs, static program => Assert.True(File.Exists(program.Groups[1].Value)));
    }

    [Fact]
    public void A_world_that_had_to_begin_anew_is_told_with_the_name_of_the_old_file()
    {
        var folder = Directory.CreateTempSubdirectory("world-").FullName;
        // Plain text can't be opened as a database, which stands for a damaged world.
        File.WriteAllText(Path.Combine(folder, "world.db"), "Nobody can read this any more.");
        using (var server = new LocalServer(folder))
        {
            // The address is read first, because the server has to be up before it can say what
            // became of the old world.
            Assert.NotEqual("", server.Address);
            Assert.Equal("world.old1.db", server.DamagedWorld);
            Assert.True(File.Exists(Path.Combine(folder, server.DamagedWorld!)));
        }
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void Where_no_data_can_be_kept_the_server_plays_all_the_same()
    {
        var folder = Directory.CreateTempSubdirectory("world-").FullName;
        var options = ClientOptions.Parse(["--data", folder]);
        // In the way of a folder that belongs there. An empty one is no world.
        File.WriteAllText(Path.Combine(folder, "files"), "");
        Directory.CreateDirectory(Path.Combine(folder, "server"));
        Folders.UseData(options.Data);
        Assert.Null(options.World);
        using var server = new LocalServer(options.World);
        Assert.NotEqual("", server.Address);
        // The persistent folder lies elsewhere in this case, so its parent has to be deleted apart
        // from the test's own folder.
        Directory.Delete(Path.GetDirectoryName(Folders.Persistent)!, recursive: true);
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void No_new_world_takes_the_place_of_an_old_one_that_is_out_of_reach()
    {
        var folder = Directory.CreateTempSubdirectory("world-").FullName;
        var options = ClientOptions.Parse(["--data", folder]);
        // Both are in the way of what belongs there.
        File.WriteAllText(Path.Combine(folder, "files"), "");
        // Here something does stand at the world's place, a folder that can't be opened as a file.
        // That is the difference from an empty server folder.
        Directory.CreateDirectory(Path.Combine(folder, "server", "world.db"));
        Folders.UseData(options.Data);
        Assert.True(Folders.IsTemporary);
        using var server = new LocalServer(options.World);
        // The constructor does not throw; the fault comes out when the address is read. It must be
        // this fault and not a fresh world, which would look to the player like lost progress.
        Assert.Equal(WorldFault.Unusable, Assert.Throws<NoWorldException>(() => server.Address).Fault);
        Directory.Delete(folder, recursive: true);
    }
}
