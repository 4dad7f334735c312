/*
 * Checks that a request ends exactly once, whatever becomes of it: answered, refused, left without
 * an answer, cut off, or never sent. Ask and AskForId send a request through ServiceRequestAction
 * with callbacks that write their names to _log, so the order of the entries shows which ran and
 * that the final one came last. What the player reads goes to Told, which shows whether an error
 * went to the caller or to the screen. The practice server's scripts decide the answers, and long
 * runs of steps bring out late or double callbacks.
 */
using PracticeServer;

namespace Game.Tests.Net;

public class RequestTests : SessionTest
{
    readonly List<string> _log = [];

    /// <summary>What is asked for.</summary>
    DeedKind _deed;

    public RequestTests() => LogIn();

    /// <summary>
    /// The caller gets either refused or undo, never both, so the log tells which way a failure
    /// took.
    /// </summary>
    void Ask(string action, bool handlesErrors = true, params object[] parameters) => ServiceRequestAction.requestServer(
        new Request<GeneralResponse>(new GeneralRequest { action = action, xparams = [.. parameters] }, _deed), "wait", _ => _log.Add("success"),
        undo: handlesErrors ? null : () => _log.Add("give up"), ended: () => _log.Add("finish"),
        refused: handlesErrors ? error => _log.Add("error " + error.message) : null);

    /// <summary>
    /// A cut link calls no refused here, unlike a missing answer, but the end is still reported.
    /// </summary>
    public static TheoryData<Answer, string[]> Outcomes => new()
    {
        { Answers.Reply(() => new SuccessResponse()), ["success", "finish"] },
        { Answers.Error("no"), ["error no", "finish"] },
        { Answers.Silence, ["error 请求超时", "finish"] },
        { Answers.CutLink, ["finish"] },
    };

    [Theory]
    [MemberData(nameof(Outcomes))]
    public void A_request_ends_in_one_way_and_then_its_wait_is_over(Answer answer, string[] outcome)
    {
        Play.Server.Script("/test/test", answer);
        Ask("/test/test");
        // The wait is shown within the call, before any frame has passed.
        Assert.True(RequestLoadingTip.Current.IsShown);
        StepUntil(() => _log.Contains("finish"));
        // A minute more, so that a timeout running on after the answer would add a second outcome.
        Step(60 * GameLoop.FramesPerSecond);
        Assert.Equal(outcome, _log);
        Assert.False(RequestLoadingTip.Current.IsShown);
    }

    void AskForId(string action = "/test/test", ILiving? owner = null, Action<ErrorResponse>? refused = null) => ServiceRequestAction.requestServer(
        new Request<PlayerIdDto>(new GeneralRequest { action = action, xparams = [] }, _deed), "wait",
        done: player => _log.Add(player.id), undo: () => _log.Add("undo"), ended: () => _log.Add("ended"), refused, owner);

    /// <summary>
    /// Without a refused callback the reason goes to the player: the server's own words, or a
    /// general text if these are empty.
    /// </summary>
    public static TheoryData<Answer, string, string[]> Answered => new()
    {
        { Answers.Reply(() => new PlayerIdDto { id = "7" }), "7", [] },
        { Answers.Error("no"), "undo", ["no"] },
        { Answers.Error(""), "undo", ["网络请求失败"] },
        { Answers.Silence, "undo", ["请求超时"] },
        { Answers.CutLink, "undo", ["网络中断了，可尝试重新连接继续游戏"] },
    };

    [Theory]
    [MemberData(nameof(Answered))]
    public void Whoever_does_not_get_his_reply_takes_back_what_he_did(Answer answer, string outcome, string[] told)
    {
        Play.Server.Script("/test/test", answer);
        AskForId();
        StepUntil(() => _log.Count > 0);
        Step(60 * GameLoop.FramesPerSecond);
        Assert.Equal([outcome, "ended"], _log);
        Assert.Equal(told, Told);
    }

    [Fact]
    public void A_reply_of_another_kind_is_none()
    {
        Play.Server.Script("/test/test", Answers.Reply(() => new SuccessResponse()));
        AskForId();
        StepUntil(() => _log.Count > 0);
        Assert.Equal(["undo", "ended"], _log);
        // A reply of the wrong type counts as a failure for the caller, and both types are named
        // in the log for whoever looks for the cause.
        Assert.Contains("/test/test was answered by a SuccessResponse, not by a PlayerIdDto", Assert.Single(TakeErrors()));
    }

    [Fact]
    public void A_screen_that_fails_with_its_reply_gets_its_buttons_back()
    {
        Play.Server.Script("/test/test", Answers.Reply(() => new PlayerIdDto { id = "7" }));
        ServiceRequestAction.requestServer(new Request<PlayerIdDto>(new GeneralRequest { action = "/test/test", xparams = [] }),
            done: _ => throw new InvalidOperationException("no such row"), undo: () => _log.Add("undo"), ended: () => _log.Add("ended"));
        StepUntil(() => _log.Count > 1);
        // The reply did arrive, but done threw, so undo runs after it and the end is reported as
        // usual.
        Assert.Equal(["undo", "ended"], _log);
        Assert.Contains("no such row", Assert.Single(TakeErrors()));
    }

    [Fact]
    public void A_request_that_is_not_sent_is_taken_back_too()
    {
        _deed = DeedKind.Once;
        Play.Server.Script("/test/test", Answers.Silence);
        AskForId();
        AskForId(refused: error => _log.Add(error.message));
        // The first request is still open, so the same one is turned away within the call. The
        // three entries belong to the second request alone.
        Assert.Equal(["操作处理中,请勿重复点击", "undo", "ended"], _log);
        Cut();
        Step(2);
        // The cut has ended the first request too, and its entries would mix with those of the
        // request that follows.
        _log.Clear();
        AskForId();
        Assert.Equal(["undo", "ended"], _log);
    }

    [Fact]
    public void A_screen_that_is_gone_hears_nothing_but_the_player_does()
    {
        var screen = new SceneObject("Screen");
        Play.Server.Script("/test/id", Answers.Reply(() => new PlayerIdDto { id = "7" }));
        Play.Server.Script("/test/no", Answers.Error("钱不够"));
        AskForId("/test/id", screen);
        AskForId("/test/no", screen, refused: error => _log.Add(error.message));
        // The screen goes before the answers come. None of its callbacks may run, not even
        // refused, so the refusal is shown to the player instead.
        screen.Destroy();
        StepUntil(() => Told.Any());
        Step(2);
        Assert.Equal(["钱不够"], Told);
        Assert.Empty(_log);
    }

    [Fact]
    public void Without_a_link_a_request_ends_at_once()
    {
        Cut();
        Step(2);
        Ask("/test/test");
        // Nothing is stepped after Ask: without a link the caller hears at once what he would
        // otherwise hear after the full wait.
        Assert.Equal(["error 请求超时", "finish"], _log);
    }

    [Fact]
    public void An_error_that_nobody_handles_is_shown_to_the_player()
    {
        Play.Server.Script("/test/test", Answers.Error("钱不够"));
        Ask("/test/test", handlesErrors: false);
        StepUntil(() => _log.Count > 0);
        Assert.Equal(["钱不够"], Told);
    }

    [Fact]
    public void A_thousand_requests_under_a_bad_link_end_once_each()
    {
        // The fixed seed gives the same answers in each run, so a failure can be repeated.
        var random = new Random(1);
        var (outcomes, finishes) = (new int[1000], new int[1000]);
        Answer[] answers = [Answers.Silence, Answers.Error("no"), Answers.Reply(() => new SuccessResponse()), Answers.Reply(() => new PlayerIdDto { id = "7" })];
        for (var i = 0; i < 1000; i++)
        {
            // The callbacks run after the loop has moved on. Without a copy they would all count
            // for the last value of i.
            var number = i;
            Play.Server.Script("/test/" + i, answers[random.Next(answers.Length)]);
            ServiceRequestAction.requestServer(new Request<GeneralResponse>(new GeneralRequest { action = "/test/" + i, xparams = [] }),
                done: _ => Fail(number), ended: () => finishes[number]++, refused: _ => outcomes[number]++);
            // The first 701 requests get two frames to be answered before the rest go out, so the
            // later cut meets requests at different stages.
            if (i == 700)
                Step(2);
        }
        Step(3);
        // Makes sure that the cut falls in the middle, with some requests finished and others
        // still open.
        Assert.InRange(finishes.Sum(), 100, 900);
        Cut();
        Step(60 * GameLoop.FramesPerSecond);
        Assert.All(finishes, count => Assert.Equal(1, count));
        // A request lost with the link may end without done or refused, so 0 is allowed, but 2
        // never.
        Assert.All(outcomes, count => Assert.InRange(count, 0, 1));
        Assert.NotEmpty(TakeErrors());

        // A callback that fails keeps nobody else from his.
        void Fail(int number)
        {
            outcomes[number]++;
            throw new InvalidOperationException("a screen that is gone");
        }
    }

    [Fact]
    public void What_costs_something_is_not_sent_twice_at_a_time()
    {
        _deed = DeedKind.Once;
        Play.Server.Script("/shop/buy", Answers.Silence);
        // The first request stays open. The second and third repeat it and are turned away, one by
        // refused and one by undo. The fourth has another parameter, 3 instead of 2, and counts as
        // a different deed.
        Ask("/shop/buy", true, 1, 2);
        Ask("/shop/buy", true, 1, 2);
        Ask("/shop/buy", false, 1, 2);
        Ask("/shop/buy", true, 1, 3);
        Step(2);
        Assert.Equal(["error 操作处理中,请勿重复点击", "finish", "give up", "finish"], _log[..4]);
        Assert.Equal(2, Play.Asked.Count(request => request.action == "/shop/buy"));
        Step(60 * GameLoop.FramesPerSecond);
        // The open requests have timed out by now, so the same purchase may go out again and makes
        // the third at the server.
        Ask("/shop/buy", true, 1, 2);
        Step();
        Assert.Equal(3, Play.Asked.Count(request => request.action == "/shop/buy"));
    }

    [Fact]
    public void A_load_that_holds_the_game_for_minutes_costs_no_request_its_reply()
    {
        Play.Server.Script("/test/test", Answers.Reply(() => new SuccessResponse()));
        Ask("/test/test");
        // One frame of 0.03 seconds of play lasts 400 real seconds. The reply has to be taken
        // before the request could be given up as too old.
        Loop.Step(0.03f, realSeconds: 400);
        Step(2);
        Assert.Equal(["success", "finish"], _log);
        Assert.Empty(Told);
    }

    [Fact]
    public void A_question_without_a_reply_is_asked_once_more()
    {
        // Silence is scripted twice, because a read-only request is repeated by itself once.
        Play.Server.Script("/test/test", Answers.Silence, times: 2);
        ServiceRequestAction.requestReadOnly(new Request<GeneralResponse>(new GeneralRequest { action = "/test/test", xparams = [] }), refused: error => _log.Add(error.message));
        // After 16 seconds the caller has heard nothing. After 32 both attempts have failed, and
        // he hears of it once.
        Step(16 * GameLoop.FramesPerSecond);
        Assert.Empty(_log);
        Step(16 * GameLoop.FramesPerSecond);
        Assert.Equal(["请求超时"], _log);
        Assert.Equal(2, Play.Asked.Count(request => request.action == "/test/test"));
    }

    [Fact]
    public void Why_a_model_is_not_told_something_hears_only_who_looks_at_it()
    {
        Play.Server.Script("/test/test", Answers.Error("今日休息"), times: 99);
        var inquiry = new Inquiry();
        inquiry.Ask(new Request<GeneralResponse>(new GeneralRequest { action = "/test/test", xparams = [] }), static _ => { });
        Step(200 * GameLoop.FramesPerSecond);
        // The inquiry has asked five times in 200 seconds and given up without a word, as nobody
        // was looking.
        Assert.Equal((5, 0), (Play.Asked.Count(static request => request.action == "/test/test"), Told.Count));
        // Now a screen wants the answer, so the refusal is shown to the player, and only once.
        inquiry.Tell(new SceneObject("screen").Add<Grid>(), static () => { });
        Step(200 * GameLoop.FramesPerSecond);
        Assert.Equal(["今日休息"], Told);
    }
}
