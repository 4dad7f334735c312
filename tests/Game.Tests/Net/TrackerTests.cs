/*
 * Checks the log files about requests and traffic, and the queue of requests that wait for an
 * answer. One test plays a whole login, an answered request and one made after the link was cut,
 * then reads the files; the others use TrackLog and PendingRequests directly. Files are found by a
 * name that contains the player's id, so the id is set before anything is to be logged.
 */
using PracticeServer;

namespace Game.Tests.Net;

/// <summary>What developers read about the link.</summary>
public class TrackerTests : SessionTest
{
    static string[] Logs(string name = "*Log_") => Directory.GetFiles(Folders.Persistent, name + "*");

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Developers_read_how_long_requests_took_but_not_what_they_carried(bool isForDeveloper)
    {
        GameInfo.IsForDeveloper = isForDeveloper;
        LogIn();
        PlayerPreferences.LocalPlayerId = "7";
        var isAnswered = false;
        Play.Server.Script("/test/test", Answers.Reply(() => new SuccessResponse()));
        Ask("/test/test", () => isAnswered = true);
        StepUntil(() => isAnswered);
        Step(GameLoop.FramesPerSecond);
        Cut();
        Step(2);
        // The link is gone by now, so this request is logged with a first time of zeros and a
        // duration of 0.
        Ask("/test/unsent");
        if (!isForDeveloper)
        {
            Assert.Empty(Logs());
            return;
        }
        var actions = File.ReadAllText(Assert.Single(Logs("ActionTrackLog_7_")));
        // The last number has two or three digits, so the answer took from 10 to 999 milliseconds.
        Assert.Matches(@"(?m)^\d\d:\d\d:\d\d \d{3}\|\d\d:\d\d:\d\d \d{3}\|/test/test\|[1-9]\d{1,2}$", actions);
        Assert.Matches(@"(?m)^00:00:00 000\|\d\d:\d\d:\d\d \d{3}\|/test/unsent\|0$", actions);
        // The word is in the parameters of both requests and in the login token as well.
        Assert.DoesNotContain("secret", actions);
        Assert.Matches(@"(?m)^\d\d:\d\d:\d\d\|in: (\d+) \|out: \1$", File.ReadAllText(Assert.Single(Logs("SocketTrackLog_7_"))));

        static void Ask(string action, Action? done = null) => ServiceRequestAction.requestServer(
            new Request<GeneralResponse>(new GeneralRequest { action = action, xparams = ["secret"] }), done: _ => done?.Invoke());
    }

    [Fact]
    public void Each_player_has_a_file_and_old_ones_go()
    {
        var log = new TrackLog("test", "TestLog");
        log.Write("nobody");
        // Without a player nothing is written.
        Assert.Empty(Logs());
        for (var player = 0; player < 15; player++)
        {
            PlayerPreferences.LocalPlayerId = $"../{player}";
            log.Write("a");
            log.Write("b");
        }
        // Of 15 players the files of 10 are left, the last one's among them. The "../" of the id
        // does not lead out of the folder, and both lines of a player go to one file.
        Assert.Equal(10, Logs().Length);
        Assert.Equal(["a", "b"], File.ReadAllLines(Assert.Single(Logs("TestLog_14_"))));

        // Longer than a file's name can be.
        PlayerPreferences.LocalPlayerId = new string('7', 300);
        log.Write("a");
        log.Write("b");
        // Two writes fail, but only one is reported, under the first name given to the log.
        Assert.Single(Lines, static line => line.StartsWith("test: "));
    }

    [Fact]
    public void The_first_request_that_waits_is_known()
    {
        var pending = new PendingRequests();
        // -1 means that nothing waits.
        Assert.Equal(-1, pending.getNextActionCallbackSerial());
        pending.Put(7, null!);
        Assert.Equal(7, pending.getNextActionCallbackSerial());
    }
}
