using Game.App;

namespace Game.Tests.App;

public class LocalServerTests
{
    [Fact]
    public async Task A_client_on_its_own_finds_a_game_server_beside_it()
    {
        var options = ClientOptions.Parse(["--pay", "http://pay.example.com"]).PlayedOn(new LocalServer().Address);
        Assert.Equal((options.Web, options.Web, "http://pay.example.com"), (options.Service, options.Reports, options.Pay));
        using var http = new HttpClient();
        Assert.Contains("gservice", await http.GetStringAsync(options.Web + "/nox/channel/test/gameservers"));
    }

    [Fact]
    public void Where_no_data_can_be_kept_the_server_plays_all_the_same()
    {
        var file = Path.GetTempFileName();
        var options = ClientOptions.Parse(["--data", Path.Combine(file, "data")]);
        Folders.UseData(options.Data);
        Assert.NotEqual("", new LocalServer(options.World).Address);
        Directory.Delete(Path.GetDirectoryName(Folders.Persistent)!, recursive: true);
        File.Delete(file);
    }
}
