/*
 * Three components that work apart from one another, each driving the ParticleSystem it looks up
 * once on its own node and keeps. All switch the system's Emits off at first, so that their own
 * timing decides when particles come. OneShooter counts a timer down on update, OneShotDel follows
 * a float, and FXRandomControl runs a routine from being enabled until being disabled. Without a
 * system on the node, none of them has anything to drive.
 */
namespace Game.Fx;

/// <summary>Lets a system of particles emit bursts at irregular times.</summary>
public sealed class OneShooter : Component
{
    /// <summary>Between two bursts, in seconds.</summary>
    public float _minFreq = 0.5f, _maxFreq = 1;

    /// <summary>Particles of a burst.</summary>
    public int _minEmission = 10, _maxEmission = 20;

    ParticleSystem? _particleSystem;
    float _timer;

    public void ForceEmit() => TriggerEmission();

    /// <summary>
    /// With the limits 0.5 and 1, a draw of 0.5 gives 0.75 seconds.
    /// </summary>
    public void ResetTimer() => _timer = float.Lerp(_minFreq, _maxFreq, Random.Shared.NextSingle());

    /// <summary>
    /// Next leaves out its upper bound, so the + 1 lets _maxEmission itself come up.
    /// </summary>
    public void TriggerEmission() => _particleSystem?.Emit(Random.Shared.Next(_minEmission, _maxEmission + 1));

    protected override void OnCreated()
    {
        _particleSystem = Node.Get<ParticleSystem>();
        if (_particleSystem is { } system)
            system.Emits = false;
        ResetTimer();
    }

    protected override void OnUpdate()
    {
        _timer -= Clock.Delta;
        if (_timer > 0)
            return;
        TriggerEmission();
        // Drawn afresh without carrying over the overshoot, so a long frame still gives one burst.
        ResetTimer();
    }
}

/// <summary>Lets a system of particles emit while a clip holds the trigger.</summary>
public sealed class OneShotDel : Component
{
    /// <summary>The trigger: pressed above 0.</summary>
    public float mStartShotClick;

    ParticleSystem? _particleSystem;

    public ParticleSystem? GetParticleSystem() => _particleSystem;

    protected override void OnStart()
    {
        _particleSystem = Node.Get<ParticleSystem>();
        if (_particleSystem is { } system)
            system.Emits = false;
        else
            Log.Error("Missing ParticleSystem component!");
    }

    protected override void OnUpdate()
    {
        var isWanted = mStartShotClick > 0;
        // Comparing with the system's own state lets Play and Stop run only on a change, not on
        // every frame the trigger is held.
        if (_particleSystem is not { } system || system.Emits == isWanted)
            return;
        system.Emits = isWanted;
        if (isWanted)
            system.Play();
        else
            system.Stop();
    }
}

/// <summary>Switches a system of particles on and off at irregular times, as gusts blow.</summary>
public sealed class FXRandomControl : Component
{
    public bool enableControl = true;

    /// <summary>How long it emits, in seconds.</summary>
    public float enableDurationMin = 10, enableDurationMax = 30;

    /// <summary>How long it rests.</summary>
    public float disableDurationMin = 10, disableDurationMax = 30;

    ParticleSystem? _particleSys;

    protected override void OnCreated()
    {
        _particleSys = Node.Get<ParticleSystem>();
        Emit(false);
    }

    protected override void OnEnabled()
    {
        // Read here and then only after each rest: clearing it during a gust lets that gust and
        // its rest run out, and setting it later starts nothing until the next enabling.
        if (enableControl && _particleSys is { } system)
            StartRoutine(Control(system));
    }

    protected override void OnDisabled()
    {
        StopRoutines();
        // The routine may have been stopped in the middle of a gust, with Emits still on.
        Emit(false);
    }

    IEnumerator<Wait?> Control(ParticleSystem system)
    {
        yield return Between(disableDurationMin, disableDurationMax);
        while (enableControl)
        {
            Emit(true);
            system.Play();
            yield return Between(enableDurationMin, enableDurationMax);
            Emit(false);
            system.Stop(clear: true);
            yield return Between(disableDurationMin, disableDurationMax);
        }
    }

    void Emit(bool isOn)
    {
        if (_particleSys is { } system)
            system.Emits = isOn;
    }

    static Wait Between(float least, float most) => Wait.Seconds(float.Lerp(least, most, Random.Shared.NextSingle()));
}
