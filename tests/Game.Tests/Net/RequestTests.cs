using PracticeServer;

namespace Game.Tests.Net;

public class RequestTests : SessionTest
{
    readonly List<string> _log = [];

    public RequestTests() => LogIn();

    void Ask(string action, bool handlesErrors = true, params object[] parameters) => ServiceRequestAction.requestServer(
        new GeneralRequest { action = action, xparams = [.. parameters] }, "wait", _ => _log.Add("success"),
        handlesErrors ? error => _log.Add("error " + error.message) : null, onGiveUp: () => _log.Add("give up"), onFinish: () => _log.Add("finish"));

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
        Assert.True(RequestLoadingTip.Current.IsShown);
        StepUntil(() => _log.Contains("finish"));
        Step(60 * GameLoop.FramesPerSecond);
        Assert.Equal(outcome, _log);
        Assert.False(RequestLoadingTip.Current.IsShown);
    }

    [Fact]
    public void Without_a_link_a_request_ends_at_once()
    {
        Cut();
        Step(2);
        Ask("/test/test");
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
        var random = new Random(1);
        var (outcomes, finishes) = (new int[1000], new int[1000]);
        Answer[] answers = [Answers.Silence, Answers.Error("no"), Answers.Reply(() => new SuccessResponse()), Answers.Reply(() => new PlayerIdDto { id = "7" })];
        for (var i = 0; i < 1000; i++)
        {
            var number = i;
            Play.Server.Script("/test/" + i, answers[random.Next(answers.Length)]);
            ServiceRequestAction.requestServer(new GeneralRequest { action = "/test/" + i, xparams = [] }, "",
                _ => Fail(number), _ => outcomes[number]++, () => outcomes[number]++, null, () => finishes[number]++);
            if (i == 700)
                Step(2);
        }
        Step(3);
        Assert.InRange(finishes.Sum(), 100, 900);
        Cut();
        Step(60 * GameLoop.FramesPerSecond);
        Assert.All(finishes, count => Assert.Equal(1, count));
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
        Play.Server.Script("/shop/buy", Answers.Silence);
        Ask("/shop/buy", true, 1, 2);
        Ask("/shop/buy", true, 1, 2);
        Ask("/shop/buy", false, 1, 2);
        Ask("/shop/buy", true, 1, 3);
        Step(2);
        Assert.Equal(["error 操作处理中,请勿重复点击", "finish", "give up", "finish"], _log[..4]);
        Assert.Equal(2, Play.Asked.Count(request => request.action == "/shop/buy"));
        Step(60 * GameLoop.FramesPerSecond);
        Ask("/shop/buy", true, 1, 2);
        Step();
        Assert.Equal(3, Play.Asked.Count(request => request.action == "/shop/buy"));
    }

    [Fact]
    public void A_load_that_holds_the_game_for_minutes_costs_no_request_its_reply()
    {
        Play.Server.Script("/test/test", Answers.Reply(() => new SuccessResponse()));
        Ask("/test/test");
        Loop.Step(0.03f, realSeconds: 400);
        Step(2);
        Assert.Equal(["success", "finish"], _log);
        Assert.Empty(Told);
    }

    [Fact]
    public void A_question_without_a_reply_is_asked_once_more()
    {
        Play.Server.Script("/test/test", Answers.Silence, times: 2);
        ServiceRequestAction.requestReadOnly(new GeneralRequest { action = "/test/test", xparams = [] }, "", null, error => _log.Add(error.message));
        Step(16 * GameLoop.FramesPerSecond);
        Assert.Empty(_log);
        Step(16 * GameLoop.FramesPerSecond);
        Assert.Equal(["请求超时"], _log);
        Assert.Equal(2, Play.Asked.Count(request => request.action == "/test/test"));
    }
}
