/*
 * Runs whole logins against the practice server and checks which data tables are fetched, what the
 * player is told when an answer fails, and that he is never left waiting. Start begins a login and
 * leaves the stepping to the test, so that it can interfere at a chosen frame, while LogIn is used
 * where the login has to succeed. Play.Asked records the requests and Told what the player sees.
 * Tests that log in twice clear Play.Asked in between to count the second login alone.
 */
using PracticeServer;

namespace Game.Tests.Net;

public class LoginTests : SessionTest
{
    const string Versions = "/staticData/dataTableVersions", Pets = "/staticData/pets";
    const string Lost = "网络中断了，可尝试重新连接继续游戏", Ended = "网络中断了，请重新游戏";

    /// <summary>
    /// Tables fetched since Play.Asked was last cleared. The question for the versions is left out,
    /// because it is no sign that a table was out of date.
    /// </summary>
    int TablesAsked => Play.Asked.Count(request => request.action.StartsWith("/staticData/") && request.action != Versions);

    [Fact]
    public void Later_logins_fetch_only_the_tables_that_have_changed_or_failed()
    {
        Play.Server.Script(Pets, Answers.Error("not now"));
        LogIn();
        // One less than the services, as the question for the versions isn't counted. The refused
        // table is among those asked for, but stays empty.
        Assert.Equal(DataCacheMap.services().Count - 1, TablesAsked);
        Assert.Empty(DataCache.getArrayByCls<Pet>()!);
        Assert.NotEmpty(DataCache.getArrayByCls<Monster>()!);
        Play.Asked.Clear();
        LogIn();
        // The script held for one answer, so the table that failed is fetched now and the others,
        // whose versions are the same, are not.
        Assert.Equal(1, TablesAsked);
        Assert.NotEmpty(DataCache.getArrayByCls<Pet>()!);
    }

    [Fact]
    public void Who_lets_the_machine_sleep_meanwhile_gets_all_tables_too()
    {
        Start();
        StepUntil(() => TablesAsked > 3);
        // A single frame in which an hour of real time passes. Requests under way must not count
        // that hour as waiting for an answer.
        Loop.Step(0.03f, realSeconds: 3600);
        StepUntil(() => Told.Count > 0);
        Assert.Equal((DataCacheMap.services().Count - 1, "in game"), (TablesAsked, Told[0]));
    }

    [Fact]
    public void The_first_login_fetches_only_what_has_changed_since_the_game_was_built()
    {
        Folders.Packaged = null;
        // The list is the server's own except for Pet, whose version differs from the one the game
        // was built with. So pets are the one table fetched.
        Play.Server.Script(Versions, Answers.Reply(() => new DataList
        {
            items = [.. Play.Server.Tables.All<DataListVersion>().Select(static version => new DataListVersion
            {
                type = version.type,
                ver = version.type == nameof(Pet) ? "later" : version.ver,
            })],
        }));
        LogIn();
        Assert.Equal([Pets], Play.Asked.Select(static request => request.action).Where(static action => action.StartsWith("/staticData/") && action != Versions));
        // Monsters were not asked for, so they can only come from what was built with the game.
        Assert.NotEmpty(DataCache.getArrayByCls<Monster>()!);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_table_that_was_damaged_on_the_disk_is_fetched_again(bool byPowerCut)
    {
        LogIn();
        var pets = DataCache.getArrayByCls<Pet>()!.Count;
        var folder = Path.Combine(Folders.Persistent, "data");
        // The versions are written last. The disk may take longer than many frames.
        Assert.True(SpinWait.SpinUntil(() => File.Exists(TableFiles.PathOf(folder, typeof(DataListVersion).FullName!)), TimeSpan.FromMinutes(1)));
        var path = TableFiles.PathOf(folder, typeof(Pet).FullName!);
        var file = File.ReadAllBytes(path);
        // Either the last quarter of the file becomes zeros, or one byte in the middle changes. In
        // both cases the length stays the same, so a check of the length alone wouldn't notice.
        if (byPowerCut)
            file.AsSpan(file.Length * 3 / 4).Clear();
        else
            file[file.Length / 2]++;
        File.WriteAllBytes(path, file);
        Play.Asked.Clear();
        LogIn();
        Assert.Equal(pets, DataCache.getArrayByCls<Pet>()!.Count);
        // The damage costs one request, and the undamaged tables are still read from the disk.
        Assert.Equal(1, TablesAsked);
        Assert.Contains(Lines, static line => line.Contains("is damaged"));
    }

    [Fact]
    public void Without_the_server_s_versions_the_tables_of_an_earlier_login_serve()
    {
        LogIn();
        DataCache.setup2([]);
        // An error and a missing answer are two different ways to have no versions, and the login
        // has to get through both.
        foreach (var answer in (Answer[])[Answers.Error("not now"), Answers.Silence])
        {
            Play.Server.Script(Versions, answer);
            LogIn();
            Assert.NotEmpty(DataCache.getArrayByCls<Pet>()!);
        }
    }

    /// <summary>
    /// Each row holds the request that goes wrong, its answer, and all that the player is told.
    /// Silence about the versions ends the login here because no earlier login has left tables,
    /// while a single table that doesn't come still lets him in.
    /// </summary>
    public static TheoryData<string, Answer, string[]> BadAnswers => new()
    {
        { "/player/newLogin", Answers.Error("no"), ["登录失败！(no)"] },
        { "/player/newLogin", Answers.Silence, ["登录失败！(请求超时)"] },
        { "/player/newLogin", Answers.HalfAPacket, [Lost] },
        { "/player/newLogin", Answers.Reply(() => new SuccessResponse()), ["login failed"] },
        { "/player/newLogin", Answers.Reply(() => new LoginQueuePlayerDto { waitCount = 3 }), ["queue 3"] },
        { "/player/newLogin", Answers.CutLink, [Lost] },
        { Versions, Answers.CutLink, [Lost] },
        { Versions, Answers.Silence, ["login failed"] },
        { Pets, Answers.CutLink, [Lost] },
        { Pets, Answers.Silence, ["in game"] },
    };

    [Theory]
    [MemberData(nameof(BadAnswers))]
    public void Whatever_the_server_answers_the_player_hears_of_it_once(string action, Answer answer, string[] told)
    {
        Play.Server.Script(action, answer);
        Start();
        StepUntil(() => Told.Count > 0);
        // 200 more seconds outlast the waits for an answer, so a second message about the same
        // trouble would be seen.
        Step(200 * GameLoop.FramesPerSecond);
        Assert.Equal(told, Told);
    }

    [Fact]
    public void A_gateway_that_can_t_be_reached_is_tried_six_times()
    {
        IsReachable = false;
        Start();
        StepUntil(() => Told.Count > 1);
        Assert.Equal(["login failed", Ended], Told);
        Assert.Equal(6, Connections);
    }

    [Fact]
    public void A_service_that_the_gateway_does_not_have_ends_the_login()
    {
        Start(server: 8);
        StepUntil(() => Told.Count > 1);
        Assert.Equal(["login failed", Ended], Told);
        Told.Clear();
        // This start fails with one text, without the second that follows when the service is
        // missing.
        Start(token: null, doc: "practice");
        StepUntil(() => Told.Count > 0);
        Assert.Equal(["login failed"], Told);
    }

    [Fact]
    public void A_token_that_comes_too_late_is_not_used()
    {
        // The source keeps the callbacks instead of answering, so the test decides when each token
        // arrives, and for which attempt.
        var waiting = new List<Action<string?, string?>>();
        Session.TokenSource = waiting.Add;
        Start(token: null);
        StepUntil(() => waiting.Count == 1);
        Cut();
        StepUntil(() => Told.Count > 0);
        // The token of the first attempt arrives after its link is lost. No request may follow
        // from it, not even once the second attempt is waiting.
        waiting[0](Token, null);
        Buttons[0]();
        StepUntil(() => waiting.Count == 2);
        Assert.Empty(Play.Asked);
        // The old callback is called again just before the right one. If it counted, there would
        // be two logins instead of one.
        waiting[0](Token, null);
        waiting[1](Token, null);
        StepUntil(() => Told.Contains("in game"));
        Assert.Single(Play.Asked, request => request.action == "/player/newLogin");
    }

    [Fact]
    public void A_link_cut_at_any_moment_of_the_login_never_leaves_the_player_waiting()
    {
        // Cuts after each of the frames 0 to 19, then at 20, 33, 46 and so on up to 137: close
        // together at the start, where much happens within a few frames.
        for (var frames = 0; frames < 150; frames += frames < 20 ? 1 : 13)
        {
            Start();
            Step(frames);
            Cut();
            var asked = 0;
            StepUntil(() =>
            {
                // Counts the questions already answered, so that each gets one press although this
                // condition is checked again and again.
                if (Told.Count(text => text == Lost) > asked)
                {
                    asked++;
                    ReadTables();
                    Buttons[0]();
                }
                return Told.Contains("in game");
            }, seconds: 10);
            // One cut may bring one question at most; a login that needs no button is fine too.
            Assert.InRange(asked, 0, 1);
            Assert.False(RequestLoadingTip.Current.HasCircle);
            Told.Clear();
            // The next round has to go through a whole login again, so the session ends and
            // CleanData is called.
            Session.destroy();
            DataManager.Instance.CleanData();
        }
    }
}
