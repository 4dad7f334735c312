/*
 * Checks the order of work in a frame and the ways of waiting: routines, delayed and repeating
 * calls, and timers. Tests schedule work on a `Diary` component, advance the loop by steps or
 * seconds, and compare the log. Setting the clock's scale to 0 separates game time from real time.
 * Hiding, disabling or destroying the owner shows what each kind of waiting depends on.
 */
namespace Engine.Tests.Scene;

public class TimeTests : SceneTest
{
    readonly List<string> _log = [];

    /// <summary>
    /// Empties the static list, which may still hold lines of an earlier test.
    /// </summary>
    public TimeTests() => Diary.Take();

    [Fact]
    public void A_frame_runs_its_steps_in_the_fixed_order()
    {
        var diary = new SceneObject("n").Add<Diary>();
        diary.StartRoutine(Steps());
        diary.CallLater(() => diary.Write("delayed call"), 0);
        Loop.Post(() => diary.Write("posted"));
        // Drops the created and enabled lines. The routine has already run up to its first yield
        // inside `StartRoutine`, so its next part falls into the frame under test.
        Diary.Take();
        Step();
        Assert.Equal(["posted", "start", "update", "delayed call", "routine", "late", "end of frame"], Diary.Take());

        IEnumerator<Wait?> Steps()
        {
            yield return null;
            diary.Write("routine");
            yield return Wait.EndOfFrame;
            diary.Write("end of frame");
        }
    }

    [Fact]
    public void At_time_scale_0_game_waits_stand_and_frame_and_real_waits_go_on()
    {
        var diary = new SceneObject("n").Add<Diary>();
        diary.CallLater(() => _log.Add("call"), 1);
        diary.StartRoutine(After(Wait.Seconds(1), "game"));
        diary.StartRoutine(After(Wait.RealSeconds(1), "real"));
        diary.StartRoutine(After(Wait.Frames(3), "frames"));
        Loop.Clock.Scale = 0;
        StepSeconds(2);
        // Two real seconds pass while game time stays at 0. Three frames are over sooner than one
        // real second, hence the order.
        Assert.Equal(["frames", "real"], _log);
        Assert.Equal(0, Loop.Clock.Now);
        Loop.Clock.Scale = 1;
        StepSeconds(1);
        // Both are due at 1 s of game time; delayed calls run before routines.
        Assert.Equal(["frames", "real", "call", "game"], _log);
    }

    [Fact]
    public void A_routine_begins_inside_the_call_and_waits_for_the_following_frame()
    {
        var diary = new SceneObject("n").Add<Diary>();
        diary.Updated = _ =>
        {
            diary.Updated = null;
            diary.StartRoutine(Steps());
            _log.Add("after call");
        };
        Step();
        // Routines go on after the updates of a frame, yet one begun during an update must wait
        // for the next frame.
        Assert.Equal(["first", "after call"], _log);
        Step();
        Assert.Equal(["first", "after call", "second"], _log);

        IEnumerator<Wait?> Steps()
        {
            _log.Add("first");
            yield return null;
            _log.Add("second");
        }
    }

    [Fact]
    public void A_routine_ends_with_its_node_s_activity_but_not_with_the_component_s()
    {
        var hidden = new SceneObject("hidden").Add<Diary>();
        hidden.StartRoutine(After(null, "hidden"));
        hidden.Node.Active = false;
        // Showing the node again does not revive the routine; hiding ended it for good.
        hidden.Node.Active = true;
        var disabled = new SceneObject("disabled").Add<Diary>();
        disabled.StartRoutine(After(null, "disabled"));
        disabled.Enabled = false;
        var destroyed = new SceneObject("destroyed").Add<Diary>();
        destroyed.StartRoutine(After(null, "destroyed"));
        destroyed.Node.Destroy();
        Step(2);
        Assert.Equal(["disabled"], _log);
    }

    [Fact]
    public void Routines_stop_by_handle_and_by_name_and_wait_for_one_another()
    {
        var diary = new SceneObject("n").Add<Diary>();
        var inner = diary.StartRoutine(Loops());
        diary.StartRoutine(After(Wait.For(inner), "inner over"));
        Step();
        Assert.DoesNotContain("inner over", _log);
        // The name is that of the iterator method. A stopped routine counts as over, so the one
        // waiting for it goes on.
        diary.StopRoutine(nameof(Loops));
        Assert.True(inner.IsOver);
        Step(2);
        Assert.Contains("inner over", _log);
    }

    [Fact]
    public void A_delayed_call_outlives_its_node_s_activity()
    {
        var diary = new SceneObject("n").Add<Diary>();
        diary.CallLater(() => _log.Add("1 s"), 1);
        diary.CallLater(() => _log.Add("0 s"), 0);
        diary.Node.Active = false;
        // Even a delay of 0 does not run inside the call; it waits for the next step.
        Assert.Empty(_log);
        Step();
        Assert.Equal(["0 s"], _log);
        StepSeconds(1);
        Assert.Equal(["0 s", "1 s"], _log);
    }

    [Fact]
    public void A_repeating_call_catches_up_and_can_be_cancelled_from_within()
    {
        var diary = new SceneObject("n").Add<Diary>();
        diary.CallLater(Tick, 0.1, 0.01);
        Loop.Step(0.125f);
        // Due at 0.1, 0.11 and 0.12, so one step of 0.125 s makes three calls.
        Assert.Equal(3, _log.Count);
        Loop.Step(1);
        // A whole second would bring about a hundred more, but the fifth cancels the rest in the
        // middle of catching up.
        Assert.Equal(5, _log.Count);

        void Tick()
        {
            _log.Add("tick");
            if (_log.Count == 5)
                diary.CancelCalls();
        }
    }

    [Fact]
    public void Pending_calls_are_known_and_cancelled_by_name()
    {
        var diary = new SceneObject("n").Add<Diary>();
        diary.CallLater(Tell, 0.5);
        diary.CallLater(Tell, 1);
        diary.CallLater(() => _log.Add("other"), 1);
        StepSeconds(0.6);
        // The first call ran at 0.5 and the second is still due at 1. Cancelling by name spares
        // the lambda due at the same time.
        Assert.True(diary.IsCallPending(nameof(Tell)));
        diary.CancelCalls(nameof(Tell));
        Assert.False(diary.IsCallPending(nameof(Tell)));
        StepSeconds(1);
        Assert.Equal(["told", "other"], _log);
    }

    [Fact]
    public void What_is_called_every_second_goes_by_real_time_and_makes_up_for_a_gap()
    {
        var diary = new SceneObject("n").Add<Diary>();
        diary.CallEverySecond(Tell);
        Loop.Clock.Scale = 0;
        StepSeconds(2.1);
        Assert.Equal(2, _log.Count);
        // A frame of 0.03 s game time and 10 s real time: the ten missed calls are all made up, 2
        // + 10 = 12.
        Loop.Step(0.03f, realSeconds: 10);
        Assert.Equal(12, _log.Count);
        diary.CancelCalls(nameof(Tell));
        diary.CallEverySecond(Tell, atOnce: true);
        Step();
        Assert.Equal(13, _log.Count);
        diary.Node.Destroy();
        StepSeconds(2);
        Assert.Equal(13, _log.Count);
    }

    void Tell() => _log.Add("told");

    /// <summary>
    /// While the due calls are walked, the first adds one to itself and one to the second, then
    /// destroys its node. The second's own call must still come, the added one follows, and the
    /// destroyed node's is dropped.
    /// </summary>
    [Fact]
    public void A_tick_may_change_the_list_it_is_in()
    {
        var first = new SceneObject("first").Add<Diary>();
        var second = new SceneObject("second").Add<Diary>();
        first.CallLater(() =>
        {
            first.CallLater(() => _log.Add("never"), 0);
            second.CallLater(() => _log.Add("added"), 0);
            first.Node.DestroyNow();
        }, 0.01);
        second.CallLater(() => _log.Add("second"), 0.01);
        Step(2);
        Assert.Equal(["second", "added"], _log);
    }

    [Fact]
    public void Timers_of_the_clock_tick_in_real_time_until_they_are_changed_or_disposed()
    {
        Loop.Clock.Scale = 0;
        var timer = Loop.Clock.CreateTimer(_ => _log.Add("tick"), null, TimeSpan.FromSeconds(1), TimeSpan.FromSeconds(0.5));
        StepSeconds(2.1);
        // Ticks at 1, 1.5 and 2 s.
        Assert.Equal(3, _log.Count);
        timer.Change(Timeout.InfiniteTimeSpan, Timeout.InfiniteTimeSpan);
        StepSeconds(2);
        Assert.Equal(3, _log.Count);
        // A due time of zero with an endless period gives exactly one more tick.
        timer.Change(TimeSpan.Zero, Timeout.InfiniteTimeSpan);
        StepSeconds(1);
        Assert.Equal(4, _log.Count);
        timer.Dispose();
    }

    /// <summary>
    /// Never ends by itself, so a test has to stop it from outside.
    /// </summary>
    static IEnumerator<Wait?> Loops()
    {
        while (true)
            yield return null;
    }

    /// <summary>
    /// Waits once, then logs the word; null waits for the next frame.
    /// </summary>
    IEnumerator<Wait?> After(Wait? wait, string word)
    {
        yield return wait;
        _log.Add(word);
    }
}
