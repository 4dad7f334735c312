/*
 * Acts once on what lies under trans when timeDelay is over: it switches nodes or particle
 * emitters, or starts or stops an animation. OnStart gathers the particle systems and either
 * schedules OnEffectEventFire or calls it directly. ModeSet is read again at that moment, so a
 * change during the wait counts, whereas a new trans leaves the emitter modes with the systems of
 * the old one.
 */
namespace Game.Fx;

public enum EffectTimeDelayMode { None, GameObjectOn, GameObjectOff, EmitterOn, EmitterOff, AnimationStart, AnimationStop }

/// <summary>Does one thing to a part of an effect after some time.</summary>
public sealed class EffectTimeDelay : Component
{
    List<ParticleSystem> _particleSystems = [];

    public EffectTimeDelayMode ModeSet;

    /// <summary>In seconds; 0 for at once.</summary>
    public float timeDelay = 1;

    public SceneObject? trans;

    protected override void OnStart()
    {
        if (!trans.IsAlive() || ModeSet == EffectTimeDelayMode.None)
            return;
        _particleSystems = trans.GetAllBelow<ParticleSystem>();
        if (timeDelay > 0)
            CallLater(OnEffectEventFire, timeDelay);
        else
            OnEffectEventFire();
    }

    void OnEffectEventFire()
    {
        // The target may have been destroyed during the wait.
        if (!trans.IsAlive())
            return;
        switch (ModeSet)
        {
            case EffectTimeDelayMode.GameObjectOn or EffectTimeDelayMode.GameObjectOff:
                foreach (var node in trans.AllBelow())
                    node.Active = ModeSet == EffectTimeDelayMode.GameObjectOn;
                break;
            case EffectTimeDelayMode.EmitterOn or EffectTimeDelayMode.EmitterOff:
                // A system can also die on its own after it was gathered, so each is checked
                // again.
                foreach (var system in _particleSystems)
                    if (system.IsAlive())
                        Switch(system, ModeSet == EffectTimeDelayMode.EmitterOn);
                break;
            case EffectTimeDelayMode.AnimationStart:
                // Without a player or a default clip, nothing happens.
                if (trans.Get<AnimationPlayer>() is { DefaultClip: { } clip } player)
                    player.Play(clip);
                break;
            case EffectTimeDelayMode.AnimationStop:
                trans.Get<AnimationPlayer>()?.Stop();
                break;
        }
    }

    static void Switch(ParticleSystem system, bool isOn)
    {
        system.Emits = isOn;
        if (isOn)
            system.Play();
        else
            system.Stop();
    }
}
