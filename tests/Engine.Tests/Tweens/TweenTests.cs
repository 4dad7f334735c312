/*
 * Checks the two kinds of movement over time: tweens such as PositionTween, begun on a node, and
 * motions begun by MoveTo and MoveAlong. Both advance only as the loop steps, so the tests step a
 * given time and compare the place reached. They differ in their clock, as motions stand still
 * while the game's clock is held and tweens go on. The last tests cover the easing curves and
 * Entrance, which brings a window in by scale and opacity.
 */
using System.Numerics;

namespace Engine.Tests.Tweens;

public class TweenTests : SceneTest
{
    readonly SceneObject _node;

    public TweenTests() => _node = new("n");

    [Fact]
    public void The_handler_finds_the_exact_end_value_and_a_disabled_tween()
    {
        (Vector3, bool) seen = default;
        var tween = PositionTween.Begin(_node, 0.4f, new(1, 2, 3));
        tween.WhenFinished = () => seen = (_node.LocalPosition, tween.Enabled);
        // The 0.4 seconds take twelve steps, so after eleven the tween must still run and the
        // handler must not have been called.
        Step(11);
        Assert.True(tween.Enabled);
        Assert.Equal(default, seen);
        Step();
        // The handler must see the exact end, not a rounded one, and a tween already disabled, so
        // that it may begin the next run.
        Assert.Equal((new Vector3(1, 2, 3), false), seen);
    }

    class EndListener : Component
    {
        public int Calls;

        /// <summary>
        /// Called by its name through a Call on the node, although it is private.
        /// </summary>
        void OnEnd() => Calls++;
    }

    [Fact]
    public void A_handler_that_begins_the_next_run_does_not_end_it()
    {
        var listener = _node.Add<EndListener>();
        // The handler starts a second run on the same node while the first is still being ended.
        // The first run must not switch off the second or call its handler.
        PositionTween.Begin(_node, 0.1f, Vector3.One).WhenFinished = () =>
            PositionTween.Begin(_node, 1, Vector3.Zero).Finished = new Call(_node, "OnEnd");
        // The first run is over after 0.1 seconds, the second after about 1.1: no call at 0.5,
        // exactly one at 1.5.
        StepSeconds(0.5);
        Assert.Equal(0, listener.Calls);
        StepSeconds(1);
        Assert.Equal(1, listener.Calls);
    }

    [Fact]
    public void Without_a_duration_the_end_is_there_when_the_call_returns()
    {
        // No step follows: the end value must be set within the call itself.
        PositionTween.Begin(_node, 0, Vector3.One);
        Assert.Equal(Vector3.One, _node.LocalPosition);
        _node.MoveTo(Vector3.UnitX, 0);
        Assert.Equal(Vector3.UnitX, _node.Position);
    }

    [Fact]
    public void While_the_game_is_held_interface_tweens_run_and_motions_stand()
    {
        Loop.Clock.Scale = 0;
        var other = new SceneObject("other");
        PositionTween.Begin(_node, 1, Vector3.One);
        other.MoveTo(Vector3.One, 1);
        StepSeconds(1.1);
        Assert.Equal(Vector3.One, _node.Position);
        Assert.Equal(Vector3.Zero, other.Position);
        // Stopped motions must not go on when the clock runs again.
        other.StopMotions();
        Loop.Clock.Scale = 1;
        StepSeconds(1.1);
        Assert.Equal(Vector3.Zero, other.Position);
    }

    [Fact]
    public void Delay_and_direction_are_kept_and_a_finished_tween_can_run_back()
    {
        var tween = PositionTween.Begin(_node, 1, Vector3.UnitX);
        // Set after Begin and still heeded. At 0.4 seconds the wait of 0.5 is not over, and at 1.6
        // the whole 1.5 are.
        tween.Delay = 0.5f;
        StepSeconds(0.4);
        Assert.Equal(0, _node.LocalPosition.X);
        StepSeconds(1.2);
        Assert.Equal(1, _node.LocalPosition.X);
        tween.PlayBackward();
        // The way back does not wait for the delay again: half a second later the node is halfway.
        StepSeconds(0.5);
        Assert.Equal(0.5f, _node.LocalPosition.X, 0.05f);
        StepSeconds(0.6);
        Assert.Equal(0, _node.LocalPosition.X);
    }

    [Fact]
    public void Ping_pong_returns_and_loop_begins_anew()
    {
        var there = PositionTween.Begin(_node, 1, Vector3.UnitX);
        there.Repeat = Repeat.PingPong;
        var other = new SceneObject("other");
        PositionTween.Begin(other, 1, Vector3.UnitX).Repeat = Repeat.Loop;
        // After 1.25 rounds ping-pong is a quarter on its way back, at 0.75, and the loop a
        // quarter into its second round, at 0.25.
        StepSeconds(1.25);
        Assert.Equal(0.75f, _node.LocalPosition.X, 0.05f);
        Assert.Equal(0.25f, other.LocalPosition.X, 0.05f);
    }

    [Fact]
    public void A_way_touches_its_points_and_a_new_one_replaces_it()
    {
        // The way is 2 long and takes 2 seconds, so with linear easing the corner is reached after
        // one second.
        var motion = _node.MoveAlong([_node.Position, new(1, 0, 0), new(1, 0, 1)], 2);
        motion.Easing = Easing.Linear;
        motion.FacesGoal = true;
        StepSeconds(1);
        Assert.True(Vector3.Distance(new(1, 0, 0), _node.Position) < 0.05f);
        _node.MoveTo(new(5, 0, 0), 1);
        StepSeconds(1.1);
        Assert.Equal(new Vector3(5, 0, 0), _node.Position);
        // The new motion takes the place of the old one, so nothing piles up on the node.
        Assert.Single(_node.Components);
    }

    [Fact]
    public void Every_easing_begins_at_0_and_ends_at_1_without_a_jump()
    {
        foreach (var easing in Enum.GetValues<Easing>())
        {
            Assert.Equal((0, 1), (easing.At(0), easing.At(1)));
            // A thousandth of the time may change the value by less than 0.05. A steep curve
            // passes, a break in it does not.
            for (var t = 0f; t < 1; t += 0.001f)
                Assert.True(MathF.Abs(easing.At(t + 0.001f) - easing.At(t)) < 0.05f, $"{easing} jumps at {t}");
        }
    }

    [Fact]
    public void A_window_comes_in_to_the_size_that_its_opener_gave_it_each_time_it_is_shown()
    {
        _node.AddChild("Frame").Add(new Entrance { WithSiblings = true });
        // The scale is set after the entrance was added, as an opener does it, and this size is
        // where the entrance must end.
        _node.LocalScale = new Vector3(2.2f, 2.2f, 1);
        // The second round begins from a half-grown window. Were that scale taken as the goal, the
        // window would end below 2.2.
        for (var time = 0; time < 2; time++)
        {
            Step();
            Assert.InRange(_node.LocalScale.X, 2, 2.19f);
            Assert.InRange(_node.Get<Panel>()!.Alpha, 0, 0.99f);
            // Hidden on the way, it must not stay small.
            _node.Active = false;
            _node.Active = true;
        }
        StepSeconds(0.3);
        Assert.Equal((2.2f, 1), (_node.LocalScale.X, _node.Get<Panel>()!.Alpha));
    }
}
