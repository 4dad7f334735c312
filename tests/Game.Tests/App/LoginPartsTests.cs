/*
 * Tests the parts behind the login one at a time: the name rule, the opening film, the choice and
 * storage of servers, prices, tokens, announcements, the background picture and the download text.
 * Serve starts a small web server and points CHANNEL_ROOT to it, so it must come before the
 * request under test. Answers arrive while frames are stepped, hence the Await calls.
 * Lifetime.Clear between two halves of a test stands for a new start in which only the stored
 * preferences and files remain.
 */
using System.Text;
using Game.App;
using PracticeServer.Web;

namespace Game.Tests.App;

/// <summary>What stands behind the login screen, piece by piece.</summary>
public class LoginPartsTests : GameTest
{
    /// <summary>
    /// The rows fit a room of eight in which a Chinese character takes two and a letter one, with
    /// the next character counted in. Three characters and "山" make 8 and pass; "云舟abcd" is 8
    /// already and "山" makes it 10. A space or "é" is refused for its kind, whatever the length.
    /// </summary>
    [Theory]
    [InlineData("云舟听雨", "只能是4-8个字符")]
    [InlineData("云舟听", null)]
    [InlineData("云舟abcd", "只能是4-8个字符")]
    [InlineData("", null, '7')]
    [InlineData("", "请输入简体中文,字母,数字", ' ')]
    [InlineData("ab", "请输入简体中文,字母,数字", 'é')]
    public void A_name_has_room_for_four_characters_or_eight_letters(string name, string? fault, char next = '山') =>
        Assert.Equal(fault, NameRule.Fault(name, next));

    /// <summary>
    /// The button shows if the film has been seen or the rule is "1". Only the first row, unseen
    /// with rule "0", has to watch to the end.
    /// </summary>
    [Theory]
    [InlineData("", "0", false)]
    [InlineData("", "1", true)]
    [InlineData("true", "0", true)]
    public void An_opening_film_can_be_left_once_it_has_been_seen_and_ends_in_the_login(string seen, string rule, bool canLeave)
    {
        // The scene needs a Login node, as the end of the film is recognised by its presence.
        Files.Add("Scenes/GameScene.xml", """<node name="GameScene"><node name="Login"/></node>""");
        Rows(new StaticConfig { id = QVStaticConfigs.TITLES_SKIP, value = rule });
        Preferences.Set("PlotStarPass", seen);
        Version.Release = true;
        var button = new SceneObject("CloseButton");
        new SceneObject("film").Add(new OpenAnimationController { CloseButton = button });
        StepSeconds(114);
        // After 114 seconds the film is still running and the stored mark must be unchanged. The
        // button is gone at 115.5 seconds, and at 116.5 the mark is "true" and the login is there.
        Assert.Equal((canLeave, seen), (button.Active, Preferences.GetText("PlotStarPass")));
        StepSeconds(1.5);
        Assert.False(button.Active);
        StepSeconds(1);
        Assert.Equal(("公元前·一零四四年 夏至", "true"), (ScreenFadeInOut.Current.Tip, Preferences.GetText("PlotStarPass")));
        Assert.NotNull(SceneObject.Find("Login"));
    }

    [Fact]
    public void Players_see_new_servers_and_their_own_and_the_last_one_is_chosen()
    {
        // Server 1 is recommended, 5 is in state 2, and the player has heroes on 3 and 5. Servers
        // 2 and 4 are neither new nor his and are not shown.
        ServerInfo[] servers = [Server(1, recommend: 1), Server(2), Server(3), Server(4), Server(5, state: 2)];
        var first = ServerChoice.From(servers, new HashSet<int> { 3, 5 });
        Assert.Equal([1, 3, 5], first.Shown.Select(server => server.serviceId));
        // Of his own servers 3 is chosen, because 5 is in state 2. If 5 is his only one, the
        // choice falls on the recommended 1.
        Assert.Equal((3, 1), (first.Selected?.serviceId, ServerChoice.From(servers, new HashSet<int> { 5 }).Selected?.serviceId));
        // The indexes give servers 2, 4 and 4 again. The list of last servers must then read 4, 2:
        // the newest first, and the repeated one once.
        ServerChoice.SaveLastServerId(servers[1]);
        ServerChoice.SaveLastServerId(servers[3]);
        ServerChoice.SaveLastServerId(servers[3]);
        // His own are there during their maintenance, too.
        foreach (var state in (int[])[1, 2])
        {
            servers[1].dboState = servers[3].dboState = state;
            Assert.Equal([4, 2], ServerChoice.From(servers, new HashSet<int>()).Last.Select(server => server.serviceId));
        }
        // A lone server in state 2 is not selected, so callers have to expect null.
        Assert.Null(ServerChoice.From([servers[4]], new HashSet<int>()).Selected);

        static ServerInfo Server(int id, int recommend = 0, int state = 1) =>
            new() { host = "host", accessId = 7, serviceId = id, recommend = recommend, dboState = state };
    }

    [Fact]
    public void Who_has_turned_the_music_off_hears_none_at_the_next_start()
    {
        Files.Add("Scenes/GameScene.xml", """<node name="GameScene"/>""");
        // The player's id must be set before the volume is saved, as local preferences are kept
        // for that player.
        PlayerPreferences.LocalPlayerId = "7";
        PlayerPreferences.SaveLocalString("MusicVolume", "0");
        // Drops the running state but not the preferences, so the volume found after Begin can
        // only come from storage.
        Lifetime.Clear();
        OriginMain.Begin();
        Assert.Equal(0, AudioManager.Instance.MusicVolume);
    }

    /// <summary>
    /// The digits are read one by one, zeros included: 12 gives "一二" and not "十二". Zero and
    /// negative numbers give no digits and leave the suffix alone.
    /// </summary>
    [Theory]
    [InlineData(12, "一二服 ")]
    [InlineData(305, "三零五服 ")]
    [InlineData(0, "服 ")]
    [InlineData(-5, "服 ")]
    public void A_server_s_number_is_told_digit_for_digit(int id, string told) => Assert.Equal(told, ServerNameGetter.GetServerID(id));

    [Fact]
    public void A_server_can_join_the_list()
    {
        var changes = 0;
        ServerConfig.onServerListRefresh += () => changes++;
        ServerConfig.AddServerInfo("新河", "h", 443, "12");
        ServerConfig.AddServerInfo("旧山", "h", 444, "3");
        ServerConfig.SortServerList();
        // Two additions and one sorting make three refreshes. The order is by number, since as
        // text "12" would come before "3".
        Assert.Equal((3, "3,12,"), (changes, ServerConfig.GetServerListInfo()));
        Assert.True(ServerConfig.serverList[0] is { name: "旧山", host: "h", port: 444, dboState: 1 });
    }

    [Fact]
    public void Each_channel_has_prices_of_its_own()
    {
        // The answer repeats the first part of the requested path, so each set of prices shows
        // which channel it was fetched for.
        using var web = Serve(static target => $$"""{"channelId":"{{target.Split('/')[1]}}"}""");
        List<string?> answers = [];
        foreach (var channel in (string[])["test", "steam", "test"])
        {
            // Noted before the request, so that the wait ends with this channel's answer. The
            // second "test" shows that the prices of "steam" don't stick.
            var known = answers.Count;
            ServiceProviderManager.RequestPayconfigWithComeFrom(channel, prices => answers.Add(prices?.channelId));
            Await(() => answers.Count > known);
        }
        Assert.Equal(["test", "steam", "test"], answers);
    }

    [Fact]
    public void The_last_list_of_servers_serves_until_the_web_has_a_newer_one()
    {
        // The server's answer reads this variable at each request, so assigning a new name later
        // changes what the web delivers.
        var (name, lists) = ("旧山", 0);
        using var web = Serve(target => target.Contains("/test/gameservers?") ? $$"""{"list":[{"name":"{{name}}","host":"h","accessId":7,"serviceId":1}]}""" : null);
        ServerConfig.Setup(() => lists++);
        // With nothing stored, Setup can't call back at once; the list comes only with the web's
        // answer.
        Assert.Equal(0, lists);
        Await(() => lists == 1);
        // The key is made of host, access id and service id. One whose last part is no number
        // finds nothing and does not throw.
        Assert.Equal("旧山", ServerConfig.GetServerInfo("h|7|1")?.name);
        Assert.Null(ServerConfig.GetServerInfo("h|7|x"));

        Lifetime.Clear();
        // The address is set again after the clearing and is the same as before, which is why the
        // stored list may be used.
        GameInfo.CHANNEL_ROOT = web.Address;
        name = "新河";
        ServerConfig.Setup(() => lists++);
        // The stored list is served within the call itself, still with the old name.
        Assert.Equal((2, "旧山"), (lists, ServerConfig.serverList[0].name));
        Await(() => ServerConfig.serverList[0].name == "新河");
        // The newer list replaces the stored one quietly: the callback has run once for each Setup
        // and not again for the web's answer.
        Assert.Equal(2, lists);
    }

    /// <summary>The practice server is elsewhere at each start. An older client has kept a list without saying where it came from.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_list_of_servers_that_came_from_elsewhere_serves_nobody(bool isKnown)
    {
        var lists = 0;
        using (var old = Serve(static _ => List("旧山")))
        {
            ServerConfig.Setup(() => lists++);
            Await(() => lists == 1);
            // Removes only the note of where the list came from, which gives the state an older
            // client leaves behind.
            if (!isKnown)
                Preferences.Delete("ServerConfigCache_test_0_Address");
        }
        Lifetime.Clear();
        // Serve moves CHANNEL_ROOT to another address, so the stored list no longer belongs to the
        // service being asked.
        using var web = Serve(static _ => List("新河"));
        ServerConfig.Setup(() => lists++);
        // No callback and an empty list: the old servers must not show even for the moment until
        // the web answers.
        Assert.Equal((1, 0), (lists, ServerConfig.serverList.Count));
        Await(() => lists == 2);
        Assert.Equal("新河", ServerConfig.serverList[0].name);

        static string List(string name) => $$"""{"list":[{"name":"{{name}}","host":"h","accessId":7,"serviceId":1}]}""";
    }

    [Theory]
    [InlineData(2, "t", null)]
    [InlineData(3, null, "服务器繁忙，请稍候")]
    public void A_busy_server_is_asked_three_times_for_a_token(int busy, string? token, string? error)
    {
        var asked = new List<string>();
        using var web = Serve(target =>
        {
            asked.Add(target);
            // The request is counted before the comparison. With busy at 2 the third one gets the
            // token; with busy at 3 the third is refused as well, and the client gives up with the
            // server's message.
            return asked.Count > busy ? """{"token":"t","uid":"12"}""" : """{"msg":"服务器繁忙，请稍候"}""";
        });
        var servers = ServerManager.Instance;
        servers.SetServerInfo(new ServerInfo { loginUrl = web.Address + "/login", serviceId = 3 });
        servers.SetLoginInfo("a b&c", "5");
        (string?, string?)? answer = null;
        servers.RequestToken((got, fault) => answer = (got, fault));
        Await(() => answer is not null);
        Assert.Equal((token, error), answer);
        Assert.Equal(3, asked.Count);
        // The space and the "&" have to arrive escaped, or the value would break up the query.
        Assert.All(asked, target => Assert.Equal("/login?comeFrom=test&origin=&serviceId=3&sid=a%20b%26c&uid=5&newFlag=venmarol", target));
        // The uid from the answer replaces the one given at login only when a token came with it.
        Assert.Equal(token is null ? "5" : "12", servers.GetUid());
        // The session value must not appear in the log.
        Assert.DoesNotContain(Lines, line => line.Contains("a%20b"));
    }

    [Fact]
    public void A_web_file_of_the_wrong_kind_counts_as_none()
    {
        var answers = new List<AnnouncementData?>();
        // A number where a list belongs makes the whole file count as none, and the callback still
        // gets its answer, null.
        var body = """{"list":5}""";
        using var web = Serve(_ => body);
        ServiceProviderManager.RequestAnnouncements(answers.Add);
        Await(() => answers.Count == 1);
        // Lets the second request go to the web again, where the changed body is waiting.
        ServiceProviderManager.ResetForRelogin();
        // Within a proper list the client is more lenient: the entry 5 is dropped, and the null
        // body becomes an empty text.
        body = """{"list":[{"id":3,"subject":"A","body":null},5]}""";
        ServiceProviderManager.RequestAnnouncements(answers.Add);
        Await(() => answers.Count == 2);
        Assert.Null(answers[0]);
        Assert.Equal([(3, "A", "")], answers[1]!.list!.Select(item => (item.id, item.subject, item.body)));
    }

    [Theory]
    [InlineData("spring.png", true)]
    [InlineData("../spring.png", false)]
    [InlineData("broken.png", false)]
    public void The_channel_s_picture_is_kept_for_the_next_start_if_it_is_one(string name, bool isKept)
    {
        var picture = WhitePixel;
        var isAnswered = false;
        using var web = new WebServer(0);
        _ = web.Run(target =>
        {
            // A name with a slash must not lead to a request for a picture, so for that row the
            // request for the list already counts as the answer.
            isAnswered = target.Contains("progress_image") || name.Contains('/');
            return target.Contains("progress_background") ? Encoding.UTF8.GetBytes($$"""{"files":["{{name}}"]}""") : name == "broken.png" ? [1, 2, 3] : picture;
        });
        GameInfo.CHANNEL_ROOT = web.Address;
        Show();
        Await(() => isAnswered && (!isKept || Preferences.GetText("GameLoadingPicName") == name));
        // Gives a picture that should be refused time to be stored by mistake before the absence
        // is checked. The short sleeps let work on other threads proceed.
        for (var i = 0; i < 50; i++)
        {
            Step();
            Thread.Sleep(1);
        }
        Assert.Equal(isKept ? name : "", Preferences.GetText("GameLoadingPicName"));
        // Without an address nothing can be fetched, so a texture in the second background must
        // come from the stored file.
        GameInfo.CHANNEL_ROOT = "";
        Assert.Equal(isKept, Show().oneTexture.Texture is not null);
    }

    [Fact]
    public void A_picture_that_could_not_be_kept_or_is_lost_is_fetched_again()
    {
        using var web = new WebServer(0);
        _ = web.Run(static target => target.Contains("progress_background") ? """{"files":["spring.png"]}"""u8.ToArray() : WhitePixel);
        GameInfo.CHANNEL_ROOT = web.Address;
        var folder = Path.Combine(Folders.Persistent, "GameLoadingPic");
        // A file where the folder belongs makes storing fail. The picture must be shown all the
        // same and the failure logged.
        File.WriteAllText(folder, "in the way");
        var first = Show();
        Await(() => first.oneTexture.Texture is not null);
        Assert.NotEmpty(TakeErrors());
        File.Delete(folder);
        // The first round follows a failed storing, the second the loss of a folder that had been
        // written. Both must fetch the picture again, and the reset lets them ask the web anew.
        for (var start = 0; start < 2; start++)
        {
            ServiceProviderManager.ResetForRelogin();
            Show();
            Await(() => File.Exists(Path.Combine(folder, "spring.png")));
            Directory.Delete(folder, recursive: true);
        }
    }

    [Fact]
    public void A_download_tells_how_long_it_will_take()
    {
        var progress = new DownloadProgress();
        progress.Begin(1000, 0);
        // With nothing reported and the clock at zero, the display creeps up to 100 of 1000. There
        // is no elapsed time to reckon with, so no estimate is given, not even after the report of
        // 300.
        for (var frame = 0; frame < 200; frame++)
            progress.Step(0);
        Assert.Equal("100/1000KB (10%)  正在计算时间", progress.Text);
        progress.Report(300);
        Assert.Equal("300/1000KB (30%)  正在计算时间", progress.Text);
        // Step takes the clock's reading and not the time since the last call. 300 in 5 seconds is
        // 60 a second, so the remaining 700 take 11.7 seconds, cut to 11. The lower report of 200
        // does not set the progress back.
        progress.Step(5);
        progress.Report(200);
        Assert.Equal("300/1000KB (30%)  预计11秒", progress.Text);
        progress.Step(10);
        progress.Report(305);
        // Between 10 and 15 seconds only 5 arrive, one a second. The remaining 695 seconds are
        // told as 11 minutes, so the estimate follows the recent speed and not the average since
        // the beginning.
        progress.Step(15);
        Assert.Equal("305/1000KB (30%)  预计11分钟", progress.Text);
    }

    static byte[] WhitePixel => Convert.FromBase64String("iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mP8/5+hHgAHggJ/PchI7wAAAABJRU5ErkJggg==");

    /// <summary>
    /// Each call builds a new background as a new start would, and steps one frame so that it can
    /// begin its work before the test looks at it.
    /// </summary>
    LoadingBgChang Show()
    {
        var node = new SceneObject("Background");
        var background = (LoadingBgChang)node.Add(new LoadingBgChang { oneTexture = node.Add<TextureWidget>() });
        Step();
        return background;
    }

    /// <summary>The channel's web service, with files of the test's own.</summary>
    static WebServer Serve(Func<string, string?> file)
    {
        var web = new WebServer(0);
        // A null from the test's function is passed on as null, which means that the service has
        // no such file.
        _ = web.Run(target => file(target) is { } body ? Encoding.UTF8.GetBytes(body) : null);
        GameInfo.CHANNEL_ROOT = web.Address;
        return web;
    }
}
