/*
 * Checks when the marks that call the player to an activity appear and vanish. The tests script
 * the server's answers, let a model ask or push a notice, and read the marks from HudNews. They
 * also compare the requests that went out, since a mark is only as good as the answer behind it.
 */
using PracticeServer;

namespace Game.Tests.Features;

public class ActivityMarkTests : Model.ModelTest
{
    /// <summary>
    /// Compared as a whole with what was asked, so the order counts as well.
    /// </summary>
    static readonly string[] Actions = ["/copy/copys", "/active/info", "/petDraw/enter", "/challenge/enter", "/tower/info", "/cross/enter"];

    static HudNews News => HudNews.Current;

    [Fact]
    public void Each_activity_is_asked_once_whatever_becomes_of_the_others()
    {
        // An error for one activity must not keep the requests after it from going out.
        Answer("/active/info", Answers.Error("稍后再来"));
        Answer("/petDraw/enter", Answers.Silence);
        Answer("/petDraw/enter", new PlayerPetDrawDto { normalRemainFreeTimes = 1 });
        Answer("/cross/enter", new CrossLobby { joinCount = 1 });
        Answer("/tower/info", new TowerDto { remainCount = 2, historyTop = [0, 0] });
        BaseUIInfoManager.Instance.SetUIInfo();
        Step(20);
        Assert.Equal(Actions, Asked);
        Assert.Equal((true, true, false), (News.IsHubMarked, News.IsPetDrawMarked, CrossLobbyUIInfoModel.Instance.showTipMark));
        // The marks go together with the player's data, without waiting for a frame.
        PlayerModel.Forget();
        Assert.Equal((false, false, false), (News.IsHubMarked, News.IsPetDrawMarked, News.IsDailyMarked));
    }

    [Fact]
    public void Who_has_to_wait_for_the_arena_is_called_when_the_time_is_over()
    {
        Answer("/challenge/enter", new ChallengeLobby { challengeInfo = new() { remainCount = 3, coolTime = 120 } });
        ChallengeUIInfoModel.Instance.SendRequestToService(null, showTip: true);
        Step();
        Assert.False(News.IsHubMarked);
        // Reading Asked also empties it, so that the next check sees new requests only.
        _ = Asked;
        // One second before the 120 s of rest are over, nothing may be asked yet.
        StepSeconds(119);
        Assert.Empty(Asked);
        // An answer may be lost.
        Server.Script("/challenge/enter", Answers.Silence, times: 2);
        StepSeconds(55);
        Assert.False(News.IsHubMarked);
        Answer("/challenge/enter", new ChallengeLobby { challengeInfo = new() { remainCount = 3 } });
        // After the lost answers it asks again by itself, and three chances without a rest set the
        // mark.
        StepSeconds(10);
        Assert.True(News.IsHubMarked);
    }

    [Fact]
    public void Activity_points_call_until_there_are_enough()
    {
        // The second event is meant for grade 99 and the box needs 50 points. The player's 20
        // points are too few; the finished event adds 40, and 60 are enough.
        Rows(new ActiveEvent { id = 1, minGrade = 1, point = 40 }, new ActiveEvent { id = 2, minGrade = 99 }, new ActiveProcess { id = 1, needPoint = 50 });
        List<bool> guided = [];
        ActiveManager.instance.BoxesWait += guided.Add;
        Answer("/active/info", new PlayerActiveDto { point = 20, activeEvents = [], activeProcesses = [] });
        ActiveManager.instance.RequestActiveInfo();
        Step();
        Assert.True(News.IsDailyMarked);
        Push(new ActiveEventNotify { activeEventId = 1, count = 1, finish = true });
        Assert.Equal((60, false), (ActiveManager.instance.Point, News.IsDailyMarked));
        Assert.Equal([false, true], guided);

        var done = 0;
        Answer("/active/receive", Answers.Error("此功能尚未开放"));
        Assert.True(ActiveManager.instance.ReceiveActiveProcess(1, () => done++));
        Step();
        // There is no box 2 in the tables, so nothing is sent and the callback is left alone.
        Assert.False(ActiveManager.instance.ReceiveActiveProcess(2, () => done++));
        Assert.Equal("此功能尚未开放", Assert.Single(Told)["red: ".Length..]);
        Assert.Equal(1, done);
        Answer("/active/receive", Answers.CutLink);
        ActiveManager.instance.ReceiveActiveProcess(1, () => done++);
        Step();
        // The callback runs after a refusal and after a cut link too, so that whoever waits for it
        // isn't stuck.
        Assert.Equal(2, done);
    }
}
