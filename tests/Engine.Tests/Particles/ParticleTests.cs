/*
 * Holds the particle system to sums that can be done by hand from its rate, life, speed and burst.
 * The effect tests configure a system through `Make`, let the inherited steps advance the frame
 * loop, then compare count, position and play state. Values that depend on where a frame ends get
 * a tolerance. The last test needs no running effect and reads amounts from text.
 */
using System.Numerics;

namespace Engine.Tests.Particles;

public class ParticleTests : SceneTest
{
    /// <summary>
    /// Settings are applied before the system joins its node, so whatever runs on being added
    /// already sees them.
    /// </summary>
    ParticleSystem Make(Action<ParticleSystem> set)
    {
        var system = new ParticleSystem { Shape = EmissionShape.Point };
        set(system);
        new SceneObject("effect").Add(system);
        return system;
    }

    [Fact]
    public void Hiding_and_showing_starts_a_running_effect_afresh()
    {
        var system = Make(system => system.Rate = 30);
        StepSeconds(0.5);
        Assert.Equal(15, system.Count, 1.0);
        system.Node.Active = false;
        system.Node.Active = true;
        // No step lies between hiding and showing, so time and count must be reset inside those
        // assignments.
        Assert.Equal((0f, 0), (system.Time, system.Count));
        Assert.True(system.IsPlaying);
    }

    [Fact]
    public void Snow_falls_everywhere_at_once_also_where_the_eye_is_next()
    {
        var system = Make(system =>
        {
            system.StartsFull = true;
            system.InWorld = true;
            system.Rate = 30;
            system.Life = 4;
            system.Speed = 1;
        });
        Step();
        // Full from the first frame means rate times life: 30 * 4 = 120.
        Assert.Equal(120, system.Count, 3.0);
        system.Node.LocalPosition = new(50, 0, 0);
        Step();
        Assert.Equal(120, system.Count, 3.0);
        // At speed 1 and life 4 a particle strays about 4 units, hence the 5; one left near x = 0
        // would fail.
        Assert.All(system.Particles.ToArray(), static particle => Assert.Equal(50, particle.Position.X, 5f));
    }

    [Fact]
    public void While_the_game_is_held_nothing_is_emitted()
    {
        var system = Make(system => system.Burst = 5);
        Loop.Clock.Scale = 0;
        Step(3);
        Assert.Equal(0, system.Count);
        // The held burst is postponed, not lost: it comes with the first frame that has game time.
        Loop.Clock.Scale = 1;
        Step();
        Assert.Equal(5, system.Count);
    }

    [Fact]
    public void A_single_run_emits_its_share_ends_and_leaves_nothing()
    {
        var system = Make(system =>
        {
            system.Loops = false;
            system.Duration = 0.5f;
            system.Rate = 20;
            system.Burst = 5;
            system.Life = 0.3f;
        });
        Step();
        Assert.InRange(system.Count, 5, 6);
        StepSeconds(0.5);
        Assert.False(system.IsPlaying);
        // Emission is over, but particles born shortly before the end still have part of their 0.3
        // s to live.
        Assert.True(system.IsAlive);
        StepSeconds(0.4);
        Assert.False(system.IsAlive);
    }

    [Fact]
    public void Particles_fly_fall_and_turn_by_their_numbers()
    {
        var system = Make(system =>
        {
            system.Rate = 0;
            system.Burst = 1;
            system.Speed = 10;
            system.Gravity = 10;
            system.Life = 5;
            system.Spin = 90;
        });
        StepSeconds(1);
        var particle = system.Particles[0];
        // After 1 s: 10 * 1 - 10 * 1² / 2 = 5 up, and a speed of 10 - 10 = 0.
        Assert.Equal(5, particle.Position.Y, 0.5f);
        Assert.Equal(0, particle.Velocity.Y, 0.5f);
        Assert.Equal(90, particle.Turn, 4f);
    }

    [Fact]
    public void In_the_world_they_stay_behind_and_keep_their_look_at_any_scale()
    {
        var system = Make(system =>
        {
            system.InWorld = true;
            system.Rate = 0;
            system.Burst = 1;
            system.Speed = 0;
            system.Size = 2;
        });
        system.Node.LocalScale = new(180);
        Step();
        system.Node.LocalPosition = new(5, 0, 0);
        Step();
        Assert.Equal(Vector3.Zero, system.Particles[0].Position);
        // Node scale counts in world space too: 2 * 180 = 360.
        Assert.Equal(360, system.Particles[0].Size);
    }

    /// <summary>
    /// A range is mixed by `lot`, a curve is read at `time`. The last case does both: the curves
    /// give 1 and 3 at time 1, and lot 0.5 lies halfway, at 2.
    /// </summary>
    [Theory]
    [InlineData("0.5", 0.3f, 0.9f, 0.5f)]
    [InlineData("1..3", 0, 0.5f, 2)]
    [InlineData("0:0 1:1", 0.5f, 0, 0.5f)]
    [InlineData("0:0 1:1 .. 0:2 1:3", 1, 0.5f, 2)]
    public void Amounts_read_from_files(string text, float time, float lot, float value) =>
        Assert.Equal(value, ((Amount)Values.Read(text, typeof(Amount))).At(time, lot), 1e-4f);
}
