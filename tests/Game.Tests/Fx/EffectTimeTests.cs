/*
 * Covers how long effects live: their delay, duration and loops, the return to the pool, and parts
 * or emitters that are switched by time. The constructor registers the component types and a small
 * effect file, and Spawn takes that effect from the pool. The pool hands the same instance out
 * again, so several tests go through two uses to show that timers, handlers and settings of the
 * first do not reach into the second.
 */
namespace Game.Tests.Fx;

public class EffectTimeTests : GameTest
{
    const string Path = "fx/spark";

    readonly List<string> _heard = [];

    public EffectTimeTests()
    {
        ComponentTypes.Add(typeof(EffectTime).Assembly);
        Files.Add(Path + ".xml", """<effect name="spark" component="EffectTime"><particles name="dust"/></effect>""");
    }

    static EffectTime Spawn() =>
        ((SceneObject)ResourcePoolManager.Instance.SpawnSyn(Path, ResourcePoolManager.PoolType.DESTROY_NO_REFERENCE)!).Get<EffectTime>()!;

    /// <summary>Seconds until the effect is back in its pool, and how often it was shown anew; 10 for one that stays.</summary>
    (double Seconds, int Shows) Watch(EffectTime effect)
    {
        var shows = 0;
        effect.Node.Add<ShowCounter>().Shown = () => shows++;
        // 300 frames at 30 a second are the 10 seconds that mean it stays.
        for (var frames = 0; frames < 300; frames++)
        {
            if (!effect.Node.Active)
                return (Math.Round(frames / 30.0, 1), shows);
            Step();
        }
        return (10, shows);
    }

    /// <summary>
    /// The end is the delay plus time for each loop: 0.5 + 3 * 2 = 6.5. With 0 loops the effect is
    /// shown once and stays; with -1 it starts anew every 2 seconds, 5 times in the 10 watched.
    /// </summary>
    [Theory]
    [InlineData(0, 2, 1, 2.0, 1)]
    [InlineData(0.5, 2, 3, 6.5, 3)]
    [InlineData(0, 2, 0, 10.0, 1)]
    [InlineData(0, 2, -1, 10.0, 5)]
    public void An_effect_lasts_for_its_delay_and_loops(float delay, float time, int loops, double seconds, int shows)
    {
        for (var use = 0; use < 2; use++)
        {
            var effect = Spawn();
            effect.delayTime = delay;
            effect.time = time;
            effect.loopCount = loops;
            var watched = Watch(effect);
            Assert.Equal(shows, watched.Shows);
            Assert.InRange(watched.Seconds, seconds - 0.1, seconds + 0.1);
            // The node is used again, so the counter must come off before the next round adds its
            // own.
            effect.Node.Destroy(effect.Node.Get<ShowCounter>()!);
            // An endless effect does not go back by itself, and the second round is meant to get
            // it from the pool.
            if (seconds == 10)
                effect.DestroyObject();
        }
    }

    [Fact]
    public void Each_end_is_told_once()
    {
        var effect = Spawn();
        effect.time = 1;
        effect.OnEffectDestroy += () => _heard.Add("over");
        effect.SetEffectDestoryWithSelf(own => _heard.Add(own == effect ? "by itself" : "?"));
        StepSeconds(1.2);
        // The effect's own callback is heard before the event.
        Assert.Equal(["by itself", "over"], _heard);
        // The same instance comes back, but its old handlers must not: in the end each word may
        // stand in the list just once.
        Assert.Same(effect, Spawn());
        effect.OnEffectDestroy += () => _heard.Add("ended");
        Step();
        effect.DestroyObject();
        Assert.Same(effect, Spawn());
        // Who gives it back by himself need not know that it had a time of its own.
        effect.OnEffectDestroy += () => _heard.Add("given back");
        StepSeconds(0.5);
        ResourcePoolManager.Instance.Despawn(effect.Node);
        Spawn().time = 3;
        // The new use has half a second left. A timer kept from the use given back early would
        // have hidden the effect by now.
        StepSeconds(2.5);
        Assert.Equal(["by itself", "over", "ended", "given back"], _heard);
        Assert.True(effect.Node.Active);
    }

    /// <summary>A catch shows how it ended only after the circle has closed.</summary>
    [Fact]
    public void An_effect_can_be_hidden_until_its_time_has_come()
    {
        var effect = Spawn();
        (effect.delayTime, effect.time) = (2, 2);
        // The delay has to run although the node is hidden: it shows at 2 seconds, checked at 1.9
        // and 2.1, and is gone after 2 + 2 = 4, checked at 4.1.
        effect.Node.Active = false;
        effect.Reset();
        effect.Play();
        StepSeconds(1.9);
        Assert.False(effect.Node.Active);
        StepSeconds(0.2);
        Assert.True(effect.Node.Active && effect.Node.GetBelow<ParticleSystem>()!.IsPlaying);
        StepSeconds(2);
        Assert.False(effect.Node.Active);
    }

    /// <summary>
    /// GameObjectOff hides the part but leaves its emitter set to emit; EmitterOff does the
    /// reverse. With a delay of 1 second nothing has happened yet after two frames, and None
    /// changes nothing.
    /// </summary>
    [Theory]
    [InlineData("GameObjectOff", 0, false, true)]
    [InlineData("GameObjectOff", 1, true, true)]
    [InlineData("EmitterOff", 0, true, false)]
    [InlineData("None", 0, true, true)]
    public void A_part_is_switched_after_its_delay(string mode, float delay, bool isActive, bool emits)
    {
        Files.Add("fx/parts.xml", $"""
            <effect name="parts">
              <node name="switch" component="EffectTimeDelay" modeSet="{mode}" timeDelay="{delay}" trans="/part"/>
              <node name="part"><particles name="dust"/></node>
            </effect>
            """);
        var dust = Resources.Load<SceneObject>("fx/parts")!.Copy().GetBelow<ParticleSystem>()!;
        Step(2);
        Assert.Equal((isActive, emits), (dust.Node.ActiveInHierarchy, dust.Emits));
    }

    [Fact]
    public void An_emitter_emits_in_its_time_once_until_it_is_reset()
    {
        Files.Add("fx/shot.xml", """<particles name="shot" component="EmitController" _timeToShot="0.5" _timeToStopEmit="1"/>""");
        var shot = Resources.Load<SceneObject>("fx/shot")!.Copy();
        var (system, control) = (shot.Get<ParticleSystem>()!, shot.Get<EmitController>()!);
        for (var round = 0; round < 2; round++)
        {
            // The checks fall at 0.4, 0.9 and 3.9 seconds: before the shot at 0.5, while it emits,
            // and after both the emitting and the last particles have ended.
            StepSeconds(0.4);
            Assert.Equal((false, 0), (system.Emits, system.Count));
            StepSeconds(0.5);
            Assert.True(system is { Emits: true, Count: > 0 });
            StepSeconds(3);
            Assert.Equal((false, 0), (system.Emits, system.Count));
            // Without the reset the emitter would stay silent in the second round.
            control.doReset();
        }
    }

    /// <summary>
    /// Counts how often its node is shown. Shown is set only after the component was added, so an
    /// enabling during the adding finds it null and goes uncounted; OnStart then counts that first
    /// show, and OnEnabled the later ones.
    /// </summary>
    sealed class ShowCounter : Component
    {
        public Action? Shown;

        protected override void OnEnabled() => Shown?.Invoke();

        protected override void OnStart() => Shown?.Invoke();
    }
}
