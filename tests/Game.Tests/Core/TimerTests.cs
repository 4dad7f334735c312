/*
 * Steps the game loop by hand to test countdowns, which CoolDownManager keeps by name in
 * milliseconds, and the repeating timers of TimerManager. Countdowns run on while the clock's
 * scale is 0, whereas timers stand still. Callbacks write to _calls, so its content shows who was
 * called, how often and in which order.
 */
namespace Game.Tests.Core;

public class TimerTests : GameTest
{
    readonly List<string> _calls = [];

    static CoolDownManager CoolDowns => CoolDownManager.Instance;

    [Fact]
    public void A_countdown_tells_every_frame_and_ends_once()
    {
        Assert.True(CoolDowns.SetupCoolDown("a", 50, left => _calls.Add(left.ToString()), () => _calls.Add("over")));
        // A name already counting down is refused, and so is a length of 0.
        Assert.False(CoolDowns.SetupCoolDown("a", 9000));
        Assert.False(CoolDowns.SetupCoolDown("b", 0));
        Loop.Clock.Scale = 0;
        for (var i = 0; i < 6; i++)
            Loop.Step(0.016f);
        // Each step takes 16 ms from 50: 34, 18, 2, then 0 instead of -14, with the end told in
        // that same frame. The last two steps add nothing.
        Assert.Equal(["34", "18", "2", "0", "over"], _calls);
        Assert.Equal(-1, CoolDowns.GetRemainTime("a"));
    }

    [Theory]
    [InlineData("change", 60000)]
    [InlineData("reset", -1)]
    [InlineData("fail", -1)]
    public void Only_a_change_in_its_finish_callback_starts_a_countdown_anew(string action, long left)
    {
        CoolDowns.SetupCoolDown("a", 3000, onFinished: () =>
        {
            if (action == "change")
                CoolDowns.ChangeCoolDown("a", 60000);
            else if (action == "reset")
                CoolDowns.ResetCoolDownTime("a", 60000);
            else
                throw new InvalidOperationException("handler");
        });
        // Change adds to what is left: 3000 - 5000 is below zero, so the next step finishes the
        // countdown. A change made in the callback counts from 0 and leaves 60000; a reset made
        // there is lost, and a throwing callback is logged while its countdown still ends.
        CoolDowns.ChangeCoolDown("a", -5000);
        Step();
        Assert.Equal(left, CoolDowns.GetRemainTime("a"));
        Assert.Equal(action == "fail" ? 1 : 0, TakeErrors().Count);
    }

    [Fact]
    public void A_long_gap_leaves_the_last_second_and_a_pause_counts_not_at_all()
    {
        CoolDowns.SetupCoolDown("a", 22_000);
        CoolDowns.SetupCoolDown("held", 5000);
        CoolDowns.PauseCoolDown("held");
        Loop.Step(0.03f, 20);
        // The 20 seconds come off "a" in full, 22000 to 2000, while "held" is paused. The next 20
        // would use up both, so each is left with 1000.
        Assert.Equal((2000, 5000), (CoolDowns.GetRemainTime("a"), CoolDowns.GetRemainTime("held")));
        CoolDowns.ResumeCoolDown("held");
        Loop.Step(0.03f, 20);
        Assert.Equal((1000, 1000), (CoolDowns.GetRemainTime("a"), CoolDowns.GetRemainTime("held")));
    }

    [Fact]
    public void What_a_callback_cancels_is_not_called_any_more()
    {
        CoolDowns.SetupCoolDown("old", 100, _ => _calls.Add("old"));
        CoolDowns.SetupCoolDown("new", 100, _ =>
        {
            _calls.Add("new");
            // "new" is called before "old" although it was set up later, so clearing here must
            // keep "old" from being called in the same frame.
            CoolDowns.ClearAllCoolDownData();
            CoolDowns.SetupCoolDown("next", 100, _ => _calls.Add("next"));
        });
        Step(2);
        Assert.Equal(["new", "next"], _calls);
    }

    [Fact]
    public void A_repeating_timer_follows_game_time_and_is_shared_by_name()
    {
        var timer = TimerManager.GetTimer("a");
        timer.Setup2Time(1, Tick);
        Assert.Same(timer, TimerManager.GetTimer("a"));
        timer.Play();
        // A second Play doesn't double the ticks: three seconds still give three.
        timer.Play();
        StepSeconds(3);
        Assert.Equal(3, _calls.Count);
        Loop.Clock.Scale = 0;
        StepSeconds(3);
        Loop.Clock.Scale = 1;
        timer.Stop();
        timer.Play();
        StepSeconds(0.9);
        Assert.Equal(3, _calls.Count);

        TimerManager.ResetForRelogin();
        var other = TimerManager.GetTimer("a");
        Assert.NotSame(timer, other);
        // The reset frees the name but doesn't stop the old timer: its 0.9 seconds and these 0.2
        // pass one second and make the fourth tick.
        StepSeconds(0.2);
        Assert.Equal(4, _calls.Count);
        // Removal goes by the timer and not by its name, so the new "a" stays.
        TimerManager.RemoveTimer(timer);
        Assert.Same(other, TimerManager.GetTimer("a"));
        other.Setup(1, Tick);
        other.Play();
        Step(2);
        Assert.Equal(5, _calls.Count);
    }

    void Tick() => _calls.Add("tick");
}
