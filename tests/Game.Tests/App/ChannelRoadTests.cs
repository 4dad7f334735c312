/*
 * Takes a channel build's login from the start to the world, with a ChannelKit that stands in for
 * the channel and a local web server that changes its session for a token. A test chooses in
 * _kit.Enters what happens when the kit is asked to log in, then calls Begin and LogIn, and judges
 * by _kit.Asked, _tokens and WorldsEntered. The web server answers beside the game, which moves on
 * only when stepped; _givesTokens holds its answers back where a test needs that moment.
 */
using System.Collections.Concurrent;
using System.Text;
using System.Web;
using Game.App;
using PracticeServer;
using PracticeServer.Web;

namespace Game.Tests.App;

/// <summary>The login of a build that belongs to a publishing channel.</summary>
public class ChannelRoadTests : RoadTest
{
    const int Channel = 33;
    const string WaitsForKit = "加载登陆页面，请稍候。。。";

    readonly ChannelKit _kit = new();
    readonly WebServer _web = new(0);
    /// <summary>
    /// The token requests in the order they came, written by the web server while the test reads
    /// them.
    /// </summary>
    readonly ConcurrentQueue<string> _tokens = [];
    /// <summary>
    /// Open from the start; a test resets it to keep a token under way.
    /// </summary>
    readonly ManualResetEventSlim _givesTokens = new(true);

    /// <summary>
    /// Sent instead of a token for as long as it isn't null.
    /// </summary>
    string? _refusal;

    public ChannelRoadTests()
    {
        GameInfo.CHANNEL_ROOT = GameInfo.SERVICE_ROOT = _web.Address;
        ServiceProviderManager.Setup(_kit);
        _ = _web.Run(target =>
        {
            // Other requests get the usual files. WebFiles is made for each of them, so
            // Play.Server is read only when one comes.
            if (!target.StartsWith("/login"))
                return new WebFiles(Play.Server, _web.Address, 1).Get(target);
            // Noted before the wait, so a test can see that a request is there while its answer is
            // held back.
            _tokens.Enqueue(target);
            _givesTokens.Wait();
            // The account comes back as the token, and with " here" as the uid: "second" gives
            // "second" and "second here". So a test can tell the channel's uid from the one that
            // came with the token.
            var account = HttpUtility.ParseQueryString(target)["uid"];
            return Encoding.UTF8.GetBytes(_refusal ?? $$"""{"token":"{{account}}","uid":"{{account}} here"}""");
        });
    }

    int Logins => _kit.Asked.Count(static asked => asked == "Login");

    public override void Dispose()
    {
        // Comes first, since a request still held back would go on waiting while the server is
        // taken down.
        _givesTokens.Set();
        _web.Dispose();
        base.Dispose();
    }

    [Fact]
    public void The_channel_s_session_is_changed_for_a_token()
    {
        (_kit.Origin, _kit.Enters) = ("7 8", static () => ServiceProviderManager.OnLoginSuccess("s&cret", "a b"));
        Begin(makesHeroes: true, Channel);
        LogIn();
        StepUntil(() => WorldsEntered == 1);
        Assert.Equal(["/login?comeFrom=steam&origin=7%208&serviceId=1&sid=s%26cret&uid=a%20b&newFlag=venmarol"], _tokens);
        Assert.Equal("a b here", ServerManager.Instance.GetUid());
        // Neither the session nor the bare account may be logged. "a b here" is allowed, as it
        // doesn't end with "a b".
        Assert.DoesNotContain(Lines, static line => line.Contains("cret") || line.EndsWith("a b"));
        ExitGameScript.Instance.HanderExitGame();
        StepSeconds(2);
        Assert.Equal(["Init", "Login", "Exit"], _kit.Asked);
    }

    /// <summary>
    /// Without an origin its underscore goes too, and the test mode shows no origin even if there
    /// is one.
    /// </summary>
    [Theory]
    [InlineData(Channel, "7", "v1.0.1_steam_7")]
    [InlineData(Channel, "", "v1.0.1_steam")]
    [InlineData(AgencyPlatform.ClientMode_test, "7", "v1.0.1_test")]
    public void Developers_read_where_the_game_comes_from(int clientMode, string origin, string label)
    {
        (GameInfo.IsForDeveloper, _kit.Origin) = (true, origin);
        ServiceProviderManager.Setup(_kit);
        Begin(makesHeroes: true, clientMode);
        Assert.Equal(label, Screen.VersionLabel.Text);
    }

    /// <summary>
    /// Five minutes are 300 seconds: at 299 the login made at the start still serves, at 301 the
    /// kit is asked a second time.
    /// </summary>
    [Theory]
    [InlineData(299, 1)]
    [InlineData(301, 2)]
    public void A_login_with_the_channel_serves_for_five_minutes(int age, int logins)
    {
        var time = 0.0;
        // Added to what Enters does already, so the login still succeeds and its time is noted.
        _kit.Enters += () => time = Loop.Clock.RealNow;
        Begin(makesHeroes: true, Channel);
        Play.Slowness = 10;
        StepUntil(() => Loop.Clock.RealNow >= time + age);
        Play.Slowness = 1;
        LogIn();
        StepUntil(() => WorldsEntered == 1);
        Assert.Equal(logins, Logins);
    }

    [Fact]
    public void Who_takes_his_time_at_the_channel_gets_the_buttons_back()
    {
        _kit.Enters = static () => { };
        Begin(makesHeroes: true, Channel, whenStarted: () => StepUntil(static () => Message == WaitsForKit));
        Assert.Equal(1, Logins);
        LogIn();
        Assert.Equal((WaitsForKit, 2), (Message, Logins));
        // Still waiting after 14 seconds and no longer after 16, so the limit lies between them.
        StepSeconds(14);
        Assert.Equal(WaitsForKit, Message);
        StepSeconds(2);
        Assert.Equal("", Message);

        // He may be choosing another server by now.
        ServiceProviderManager.OnLoginSuccess("a session", "first");
        // The same answer again must not count as another login.
        ServiceProviderManager.OnLoginSuccess("a session", "first");
        StepSeconds(2);
        // The late session is kept, but no token is asked for until the player presses the button.
        Assert.Equal(("", "first", 0), (Message, ServerManager.Instance.GetUid(), _tokens.Count));
        LogIn();
        StepUntil(() => WorldsEntered == 1);
        // Still the two from before: the kept session serves, and the kit isn't asked a third
        // time.
        Assert.Equal(2, Logins);
    }

    [Fact]
    public void A_channel_can_leave_the_buttons_where_they_are()
    {
        (_kit.KeepsButtons, _kit.Enters) = (true, static () => { });
        Begin(makesHeroes: true, Channel);
        // Begin must not sit out the wait for the kit, which never answers here.
        Assert.InRange(Loop.Clock.RealNow, 0, 10);
        LogIn();
        // The login asked for at the start is still open, so pressing the button only shows the
        // wait and doesn't ask again.
        Assert.Equal((WaitsForKit, 1), (Message, Logins));
        ServiceProviderManager.OnLoginSuccess("a session", "first");
        // The player has pressed the button already, so the answer takes him on without another
        // press.
        StepUntil(() => WorldsEntered == 1);
    }

    /// <summary>
    /// Who cancels is told nothing. An answer without a session and a kit that throws count as
    /// errors.
    /// </summary>
    public static TheoryData<Action, string> Failures => new()
    {
        { ServiceProviderManager.OnLoginError, "SDK登录失败，请重试" },
        { ServiceProviderManager.OnLoginCancle, "" },
        { static () => ServiceProviderManager.OnLoginSuccess(null, null), "SDK登录失败，请重试" },
        { static () => throw new DllNotFoundException(), "SDK登录失败，请重试" },
    };

    [Theory]
    [MemberData(nameof(Failures))]
    public void Who_does_not_get_in_at_the_channel_can_try_again(Action failure, string reason)
    {
        var success = _kit.Enters;
        _kit.Enters = failure;
        Begin(makesHeroes: true, Channel, whenStarted: () => StepUntil(() => Message == reason));
        _kit.Enters = success;
        LogIn();
        StepUntil(() => WorldsEntered == 1);
        Assert.Equal(2, Logins);
        // Only the kit that throws may leave errors; with an empty list this passes.
        Assert.All(TakeErrors(), static error => Assert.Contains(nameof(DllNotFoundException), error));
    }

    [Fact]
    public void A_channel_can_log_in_before_the_login_screen_is_there()
    {
        // Before Begin, so the answer comes while there is no login screen. It must be kept, and
        // the kit asked for nothing.
        _kit.Enters();
        Begin(makesHeroes: true, Channel);
        LogIn();
        StepUntil(() => WorldsEntered == 1);
        Assert.Empty(_kit.Asked);
        Assert.DoesNotContain("GotoLoginScene!!!", Lines);
    }

    [Fact]
    public void A_session_that_is_refused_is_not_used_again()
    {
        Begin(makesHeroes: true, Channel);
        _refusal = """{"msg":"请先登录渠道账号"}""";
        LogIn();
        StepUntil(static () => Message == "账号验证失败:请先登录渠道账号");
        AwaitLogin();
        _refusal = null;
        LogIn();
        StepUntil(() => WorldsEntered == 1);
        // One login at the start and one after the refusal: the refused session is dropped
        // although it is fresh.
        Assert.Equal(2, Logins);
    }

    /// <summary>Many a channel takes a session once only.</summary>
    [Fact]
    public void Who_logs_in_again_gets_a_new_session()
    {
        var sessions = 0;
        _kit.Enters = () => ServiceProviderManager.OnLoginSuccess($"session {++sessions}", "first");
        Begin(makesHeroes: true, Channel);
        for (var logins = 1; logins <= 2; logins++)
        {
            LogIn();
            StepUntil(() => WorldsEntered == logins);
            Leave();
        }
        // The sid of each token request shows which session was really used, which a count of
        // logins would not.
        Assert.Equal(["session 1", "session 2"], _tokens.Select(static asked => HttpUtility.ParseQueryString(asked)["sid"]));
    }

    /// <summary>
    /// The account changes at four places on the way, either by a logout or by a new session that
    /// comes unasked.
    /// </summary>
    [Theory]
    [InlineData("login", true)]
    [InlineData("login", false)]
    [InlineData("token", true)]
    [InlineData("token", false)]
    [InlineData("queue", true)]
    [InlineData("world", true)]
    [InlineData("world", false)]
    public void Another_account_begins_at_the_login(string place, bool logsOut)
    {
        Begin(makesHeroes: true, Channel);
        // Closed before LogIn, or the token might be there before the account changes.
        if (place == "token")
            _givesTokens.Reset();
        if (place == "queue")
            Play.Server.Script("/player/newLogin", Answers.Reply(static () => new LoginQueuePlayerDto { waitCd = 30, waitCount = 10 }));
        if (place != "login")
            LogIn();
        StepUntil(() => place switch
        {
            "token" => !_tokens.IsEmpty,
            "queue" => Screen.loginQueuePanel.Node.Active,
            "world" => WorldsEntered == 1,
            _ => true,
        });
        // 1 if the first account was in the world already, otherwise 0. It must not grow until the
        // second one logs in.
        var worlds = WorldsEntered;
        _kit.Enters = static () => ServiceProviderManager.OnLoginSuccess("another session", "second");
        if (logsOut)
            ServiceProviderManager.OnLogout();
        else
            _kit.Enters();
        StepSeconds(2);
        AwaitLogin();
        // What is still under way belongs to the first account.
        _givesTokens.Set();
        // The held answer comes in real time from the web server, so each frame sleeps a little;
        // steps alone might be over before it arrives.
        for (var frame = 0; frame < 50; frame++)
        {
            Thread.Sleep(1);
            Play.Step();
        }
        // The bare "second" shows that no late answer for the first account has replaced the uid.
        Assert.Equal(("second", worlds, false), (ServerManager.Instance.GetUid(), WorldsEntered, Screen.loginQueuePanel.Node.Active));
        LogIn();
        StepUntil(() => WorldsEntered == worlds + 1);
        // After a logout the kit is asked again. A session that came by itself is used as it is,
        // so the login at the start stays the only one.
        Assert.Equal(("second here", logsOut ? 2 : 1), (ServerManager.Instance.GetUid(), Logins));
        Assert.Equal("second", PlayerModel.Instance.GetToken());
    }

    [Fact]
    public void The_account_button_leads_to_another_account()
    {
        Begin(makesHeroes: true, Channel);
        _kit.Enters = static () => ServiceProviderManager.OnLoginSuccess("another session", "second");
        Click("AccountPlace/AccountBtn");
        AwaitLogin();
        Assert.Equal(["Init", "Login", "Logout", "Login"], _kit.Asked);
        Assert.Equal("second", ServerManager.Instance.GetUid());
    }

    [Fact]
    public void A_link_that_breaks_before_the_token_comes_is_made_anew()
    {
        Begin(makesHeroes: true, Channel);
        _givesTokens.Reset();
        LogIn();
        StepUntil(() => !_tokens.IsEmpty);
        Cut();
        StepUntil(static () => SceneObject.FindAny<DialogView>() is not null);
        // Opened before the dialog is confirmed, so that the second request isn't held back as
        // well.
        _givesTokens.Set();
        StepSeconds(0.5);
        Click("Ok");
        StepUntil(() => WorldsEntered == 1);
        // Two token requests with one login: the channel's session outlives the broken link.
        Assert.Equal((2, 1), (_tokens.Count, Logins));
    }

    [Fact]
    public void Who_has_waited_long_in_the_queue_gets_in_all_the_same()
    {
        Begin(makesHeroes: true, Channel);
        Play.Server.Script("/player/newLogin", Answers.Reply(static () => new LoginQueuePlayerDto { waitCd = 400, waitCount = 2 }));
        LogIn();
        StepUntil(static () => Screen.loginQueuePanel.Node.Active);
        var begun = Loop.Clock.RealNow;
        Play.Slowness = 40;
        StepUntil(static () => !Screen.loginQueuePanel.Node.Active);
        Play.Slowness = 1;
        // More than 300 seconds in the queue, longer than a channel login serves, and yet the kit
        // isn't asked again below.
        Assert.InRange(Loop.Clock.RealNow - begun, 301, 500);
        StepUntil(() => WorldsEntered == 1);
        Assert.Equal(1, Logins);
    }

    [Fact]
    public void Without_a_channel_its_kit_rests()
    {
        Begin(makesHeroes: true);
        LogIn("云舟");
        StepUntil(() => WorldsEntered == 1);
        // What the kit reports now must neither change the account nor lead out of the world.
        ServiceProviderManager.OnLoginSuccess("a session", "first");
        ServiceProviderManager.OnLogout();
        StepSeconds(2);
        Assert.Null(SceneObject.FindAny<Login>());
        Assert.Equal("云舟", PlayerModel.Instance.GetToken());
        Assert.Empty(_kit.Asked);
    }

    [Fact]
    public void A_channel_without_its_kit_lets_nobody_in()
    {
        // Takes away what the constructor has set up, before Begin looks for it.
        Lifetime.Drop<ServiceProviderManager>();
        List<string> told = [];
        TipManager.Current.Told += (text, _, _) => told.Add(text);
        Begin(makesHeroes: true, Channel);
        LogIn();
        StepSeconds(2);
        // Told twice: once for the login at the start and once for the button.
        Assert.Equal(["此版本无法登录渠道账号", "此版本无法登录渠道账号"], told);
        Assert.True(IsAtLogin);
    }
}
