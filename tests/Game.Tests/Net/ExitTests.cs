/*
 * Checks that leaving the game and going back to the login each happen once, even when asked for
 * repeatedly or when the server is silent. Frames are stepped by hand because both take effect
 * later.
 */
using PracticeServer;

namespace Game.Tests.Net;

public class ExitTests : SessionTest
{
    [Fact]
    public void Leaving_waits_only_a_moment_for_the_server()
    {
        LogIn();
        Play.Server.Script("/player/logout", Answers.Silence);
        ExitGameScript.Instance.HanderExitGame();
        Step(25);
        Assert.False(Loop.Host.QuitAsked);
        Step(10);
        Assert.True(Loop.Host.QuitAsked);
        Assert.Single(Play.Asked, static request => request.action == "/player/logout");
    }

    [Fact]
    public void The_login_comes_back_once_and_a_closed_window_takes_its_place()
    {
        LogIn();
        var exit = ExitGameScript.Instance;
        exit.HanderRelogin();
        exit.HanderRelogin();
        Step(60);
        Assert.Single(Lines, "GotoLoginScene!!!");
        LogIn();
        exit.HanderRelogin();
        exit.HanderExitGame();
        exit.HanderRelogin();
        Step(60);
        // Still one line in all: quitting overrides the login requested before it and the one
        // after.
        Assert.Single(Lines, "GotoLoginScene!!!");
        Assert.True(Loop.Host.QuitAsked);
    }
}
