/*
 * Checks what the player sees while he waits: screen fades, the logo, the loading tip and the
 * error dialogs. Each test starts one of them, lets the frame loop run for some time with Step or
 * StepSeconds, and then compares the state on the screen with the number of callbacks. That number
 * is kept in _calls, which Call raises, so a callback that comes twice or too early shows up in
 * the count.
 */
namespace Game.Tests.Core;

public class WaitingTests : GameTest
{
    const string OnePixel = "iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==";

    int _calls;

    [Fact]
    public void A_fade_ends_in_its_callback_also_while_the_game_is_held()
    {
        // Game time stands still at scale 0, so the fade has to run on real time.
        Loop.Clock.Scale = 0;
        ScreenFadeInOut.FadeOut(Call, "三个月后", 0.6f);
        StepSeconds(0.5);
        Assert.True(ScreenFadeInOut.IsNotAllBlack());
        // The tip stays empty until the screen is black: after 0.5 s of 0.6 s there is neither tip
        // nor callback, after 0.7 s there are both.
        Assert.Equal((0, ""), (_calls, ScreenFadeInOut.Current.Tip));
        StepSeconds(0.2);
        Assert.False(ScreenFadeInOut.IsNotAllBlack());
        Assert.Equal((1, "三个月后"), (_calls, ScreenFadeInOut.Current.Tip));
        // The light is back after 1 s, but the callback waits another 0.5 s: none at 1.1 s, one at
        // 1.6 s.
        ScreenFadeInOut.FadeIn(Call, 1, 0.5f);
        StepSeconds(1.1);
        Assert.Equal((1, 0, ""), (_calls, ScreenFadeInOut.Current.Alpha, ScreenFadeInOut.Current.Tip));
        StepSeconds(0.5);
        Assert.Equal(2, _calls);
    }

    [Fact]
    public void A_scene_does_not_flash_up_when_a_fade_to_black_follows_one_from_black()
    {
        // Another may follow in the same frame.
        ScreenFadeInOut.FadeOut(null, "", 0);
        // A duration of 0 makes the screen black at once. The second fade has to go on from that
        // alpha; if it began at 0, the scene would show for a moment.
        ScreenFadeInOut.FadeOut(null, "", 0.6f);
        Assert.Equal(1, ScreenFadeInOut.Current.Alpha);
        Step();
        ScreenFadeInOut.FadeIn(null, 0.6f);
        Step();
        // Taken in the middle of a fade, to see that the next one starts from this very alpha.
        var dark = ScreenFadeInOut.Current.Alpha;
        ScreenFadeInOut.FadeOut(Call, "", 0.1f);
        Assert.Equal(dark, ScreenFadeInOut.Current.Alpha);
        StepSeconds(0.2);
        Assert.Equal((1, 1), (_calls, ScreenFadeInOut.Current.Alpha));
    }

    /// <summary>Whoever brings the light back knows nothing of a battle that has just begun to fade.</summary>
    [Fact]
    public void Only_a_fade_with_a_callback_of_its_own_takes_another_one_s_place()
    {
        // Were this callback to survive its replacement, the count would jump by 100.
        ScreenFadeInOut.FadeOut(() => _calls += 100);
        Step();
        ScreenFadeInOut.FadeOut(Call);
        Step();
        // Without a callback of its own, this turns the fade round but keeps the waiting Call,
        // which runs once the 0.6 s are over. The later FadeIn finds nothing left to call.
        ScreenFadeInOut.FadeIn(null, 0.6f);
        StepSeconds(0.5);
        Assert.Equal(0, _calls);
        StepSeconds(0.2);
        Assert.Equal((1, 0), (_calls, ScreenFadeInOut.Current.Alpha));
        ScreenFadeInOut.FadeIn(null);
        StepSeconds(1.1);
        Assert.Equal(1, _calls);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void An_interrupted_fade_calls_back_at_once(bool isIn)
    {
        // The finish delay of 2 s still holds the callback back at both moments of interruption.
        ScreenFadeInOut.FadeOut(Call, finishDelayTime: 2);
        StepSeconds(isIn ? 0.5 : 1.5);
        if (isIn)
            ScreenFadeInOut.FadeInAtOnce();
        else
            ScreenFadeInOut.FadeOutAtOnce();
        // Either way the screen is clear immediately, while the callback comes with the next
        // frame.
        Assert.Equal((0, 0), (_calls, ScreenFadeInOut.Current.Alpha));
        Step();
        Assert.Equal((1, 0), (_calls, ScreenFadeInOut.Current.Alpha));
    }

    [Fact]
    public void The_logo_comes_stays_and_goes_before_it_calls_back()
    {
        // Without a picture in the package there is nothing to wait for, and the callback comes
        // within the call itself.
        ScreenFadeInOut.ShowLogo(Call);
        Assert.Equal(1, _calls);
        Files.Add("ArtResources/Images/LoadingStart/loading_start.png", Convert.FromBase64String(OnePixel));
        Package(Files);
        Loop.Clock.Scale = 0;
        ScreenFadeInOut.ShowLogo(Call);
        var seen = new List<float>();
        // The sums are 1, 2, 4, 6 and 6.9 s. The alphas fit a first second without the logo, two
        // seconds of rising, two of staying and two of falling, so that the callback is due at
        // about 7 s.
        foreach (var seconds in (double[])[1, 1, 2, 2, 0.9])
        {
            StepSeconds(seconds);
            seen.Add(MathF.Round(ScreenFadeInOut.Current.LogoAlpha, 2));
        }
        Assert.Equal([0, 0.5f, 1, 0.5f, 0.05f], seen);
        Assert.Equal(1, _calls);
        StepSeconds(0.2);
        Assert.Equal((2, null), (_calls, ScreenFadeInOut.Current.Logo));

        ScreenFadeInOut.ShowLogo(Call);
        StepSeconds(3);
        // Removing the logo hides it in the next frame but doesn't hurry the callback, which still
        // comes in its time.
        ScreenFadeInOut.RemoveLogo();
        Step();
        Assert.Equal((2, 0), (_calls, ScreenFadeInOut.Current.LogoAlpha));
        StepSeconds(5);
        Assert.Equal(3, _calls);
    }

    [Fact]
    public void The_wait_ends_with_its_last_request()
    {
        var first = RequestLoadingTokenManager.Show("a");
        var second = RequestLoadingTokenManager.Show("b");
        RequestLoadingTokenManager.Stop(first);
        // Stopping a token twice, or one that was not given out, must not be counted against the
        // second request.
        RequestLoadingTokenManager.Stop(first);
        RequestLoadingTokenManager.Stop(0);
        Assert.Equal((true, false), Shown());
        StepSeconds(1.1);
        Assert.Equal((true, true), Shown());
        RequestLoadingTokenManager.Stop(second);
        // The circle goes at once, the tip itself within two more frames.
        Assert.Equal((true, false), Shown());
        Step(2);
        Assert.Equal((false, false), Shown());
    }

    [Fact]
    public void A_forgotten_wait_ends_by_itself()
    {
        RequestLoadingTip.Show("payment", autoClose: true);
        StepSeconds(3.2);
        Assert.Equal((false, false), Shown());
        var lost = RequestLoadingTokenManager.Show("lost");
        StepSeconds(91);
        Assert.Equal((false, false), Shown());
        RequestLoadingTip.Show("next", showCircle: false);
        // The token of the wait that has already timed out must not close the tip that came after
        // it.
        RequestLoadingTokenManager.Stop(lost);
        StepSeconds(2);
        Assert.Equal((true, false), Shown());
    }

    [Fact]
    public async Task Errors_of_any_thread_open_their_dialogs_in_turn()
    {
        List<string> dialogs = [];
        // Calling back at once stands for a player who closes the dialog, so that the next one can
        // open.
        ErrorManager.ShowErrorTipsAndQuit = (text, callback) =>
        {
            dialogs.Add(text);
            callback?.Invoke();
        };
        // The reset drops the dialog that this error is waiting for, but not its log entry. The
        // unknown type 9 opens no dialog either, which leaves two dialogs for four entries.
        ErrorManager.LogError(ErrorType.SeverListError, "dropped");
        ErrorManager.ResetForRelogin();
        await Task.Run(() => ErrorManager.LogError(ErrorType.AssetIOError, "disk"));
        ErrorManager.LogError((ErrorType)9, "unknown");
        ErrorManager.LogError(ErrorType.ApplicationDownLoadError, "package", Call);
        // Logging only queues a dialog. It opens in a frame of the loop, whatever thread the error
        // came from.
        Assert.Empty(dialogs);
        Step();
        Assert.Equal(["文件读写错误。。。", "应用程序包加载错误"], dialogs);
        Assert.Equal((1, 4), (_calls, TakeErrors().Count));
    }

    void Call() => _calls++;

    /// <summary>
    /// The tip itself comes first, then its circle, which appears only after about a second.
    /// </summary>
    static (bool, bool) Shown() => (RequestLoadingTip.Current.IsShown, RequestLoadingTip.Current.HasCircle);
}
