/*
 * Checks the animation player on a small model whose hand moves along x, so that its position
 * tells how far a clip has come. The constructor adds three clips with different ways to end: run
 * loops, hit stops, and die holds its last pose. Each test starts or fades clips, lets the game
 * loop take steps, and then reads the hand, the player's state or the components that a clip
 * reaches by name. Thirty steps make one second.
 */
using System.Numerics;

namespace Engine.Tests.Animation;

public class AnimationTests : SceneTest
{
    class Steps : Component
    {
        public int Count;

        /// <summary>
        /// Private and without a caller in C#: the events of the run clip find it by its name.
        /// </summary>
        void OnStep() => Count++;
    }

    /// <summary>
    /// One member for each kind a track can set here: a float field, an int property and a bool
    /// field.
    /// </summary>
    class Glow : Component
    {
        public float red = 0;
        public int Frame { get; set; }
        public bool IsLit = false;
    }

    readonly SceneObject _model;
    readonly SceneObject _hand;
    readonly AnimationPlayer _player;

    public AnimationTests()
    {
        _model = new("model");
        _hand = _model.AddChild("chest").AddChild("hand");
        _player = _model.Add<AnimationPlayer>();
        // One event lies at the very start and one in the middle, so a round of one second brings
        // two.
        _player.Add("run", Clip("run", 1, Wrap.Loop, 10) with { Events = [new(0, "OnStep"), new(0.5f, "OnStep")] });
        _player.Add("hit", Clip("hit", 0.5f, Wrap.Once, -4));
        _player.Add("die", Clip("die", 0.5f, Wrap.Clamp, 3));
    }

    /// <summary>The hand goes from 0 to a place along x.</summary>
    static AnimationClip Clip(string name, float length, Wrap wrap, float goal) =>
        new(name, length, wrap, [new NodeTrack("hand", new([0, length], [Vector3.Zero, new(goal, 0, 0)]), null, null)]);

    [Fact]
    public void Asking_for_the_running_clip_in_every_frame_lets_it_go_on()
    {
        // If Play began anew each time, the hand would stay near 0. Fifteen steps are half of the
        // clip, which is 5 of 10.
        for (var i = 0; i < 15; i++)
        {
            _player.Play("run");
            Step();
        }
        Assert.Equal(5, _hand.LocalPosition.X, 0.01f);
        // Nine more steps make 24 of 30, so the hand is at 8. A fade to the clip that already runs
        // must not restart it either.
        for (var i = 0; i < 9; i++)
        {
            _player.CrossFade("run", 0.2f);
            Step();
        }
        Assert.Equal(8, _hand.LocalPosition.X, 0.01f);
        Assert.Equal(0.8f, _player.Progress, 0.01f);
    }

    [Fact]
    public void A_player_that_is_off_leaves_the_nodes_alone_when_they_come_into_view()
    {
        _player.Play("run");
        Step(15);
        _player.Enabled = false;
        // A place that the clip never gives, so any write by the player would show.
        _hand.LocalPosition = new Vector3(0, 7, 0);
        new SceneObject("camera").Add<Camera>();
        Step(2);
        Assert.Equal(new Vector3(0, 7, 0), _hand.LocalPosition);
    }

    [Fact]
    public void Clips_end_as_they_say_and_the_queue_follows()
    {
        _player.Play("hit");
        _player.Queue("die");
        // The hit clip lasts 0.5 seconds, so the queued clip has taken over by now.
        StepSeconds(0.6);
        Assert.Equal("die", _player.Current);
        StepSeconds(1);
        Assert.Equal(3, _hand.LocalPosition.X);
        // A clamped clip is long past its 0.5 seconds here but still counts as playing, because it
        // holds the pose.
        Assert.True(_player.IsPlayingClip("die"));
        _player.Play("hit");
        StepSeconds(0.6);
        // A clip played once ends by itself and leaves the hand where its last frame put it.
        Assert.False(_player.IsPlaying);
        Assert.Equal(-4, _hand.LocalPosition.X);
        _player.Play("hit");
        Assert.Equal(0, _player.Progress);
    }

    [Fact]
    public void A_fade_passes_from_one_pose_to_the_other()
    {
        // Clamped, the hit clip holds -4 during the fade instead of ending before it.
        _player.SetWrap("hit", Wrap.Clamp);
        _player.Play("hit");
        StepSeconds(0.5);
        _player.CrossFade("die", 1);
        StepSeconds(0.7);
        // At 0.7 of the fade the die clip has already arrived at 3, so an even mix is 0.3 * -4 +
        // 0.7 * 3 = 0.9. The range leaves room for another course of the fade.
        Assert.InRange(_hand.LocalPosition.X, 0, 2);
        StepSeconds(0.5);
        Assert.Equal(3, _hand.LocalPosition.X, 0.01f);
        Assert.False(_player.IsPlayingClip("hit"));
    }

    [Fact]
    public void Events_come_once_a_round_and_the_held_game_has_none()
    {
        var steps = _model.Add<Steps>();
        _player.Play("run");
        // With the clock held, not even the event at time 0 may come, though the clip has been
        // started.
        Loop.Clock.Scale = 0;
        StepSeconds(2);
        Assert.Equal(0, steps.Count);
        Loop.Clock.Scale = 1;
        // Events fall at 0, 0.5, 1, 1.5, 2 and 2.5 seconds. Stopping at 2.9 keeps clear of the
        // seventh at 3.
        StepSeconds(2.9);
        Assert.Equal(6, steps.Count);
    }

    [Fact]
    public void A_clip_changes_fields_of_components()
    {
        var glow = _hand.Add<Glow>();
        var rise = new Curve((0, 0), (1, 4));
        // The curve ends at 4, which becomes 4 for the int and true for the bool. No member is
        // called Colour, and that must be reported once, not in each frame.
        _player.Add("glow", new AnimationClip("glow", 1, Wrap.Once, [])
        {
            Fields = [.. new[] { "red", "Frame", "IsLit", "Colour" }.Select(field => new FieldTrack("chest/hand", "Glow", field, rise))],
        });
        _player.Play("glow");
        StepSeconds(1);
        Assert.Equal((4f, 4, true), (glow.red, glow.Frame, glow.IsLit));
        Assert.Contains("Glow.Colour", Assert.Single(TakeErrors()));
    }

    [Fact]
    public void A_copy_plays_on_its_own_and_a_missing_clip_is_no_error()
    {
        _player.Play("run");
        StepSeconds(0.5);
        // The copy is made in the middle of the clip and goes on from there, 0.5 + 0.2 seconds
        // giving 7, while the stopped original stays at 5.
        var copy = _model.Copy().Get<AnimationPlayer>()!;
        _player.Stop();
        StepSeconds(0.2);
        Assert.Equal(7, copy.Node.FindChild("chest/hand")!.LocalPosition.X, 0.01f);
        Assert.Equal(5, _hand.LocalPosition.X, 0.01f);
        Assert.False(copy.Play("swim"));
        Assert.Equal(0, copy.LengthOf("swim"));
    }
}
