/*
 * Runs a clock that turns the node's emitter on after _timeToShot and off again _timeToStopEmit
 * later. doReset looks up the emitter, silences it and zeroes the clock; OnUpdate advances the
 * clock and calls Emit at both ends. A ParticleSystem takes precedence over a petal emitter.
 */
namespace Game.Fx;

/// <summary>Lets the emitter of its node emit after some time and for some time, once until it is reset.</summary>
public sealed class EmitController : Component
{
    const float Never = -1;

    float _time;
    bool _shot;
    ParticleSystem? _particleSystem;
    PetalEmitter? _petals;

    /// <summary>In seconds.</summary>
    public float _timeToShot;

    /// <summary>How long it emits, in seconds; -1 for on and on.</summary>
    public float _timeToStopEmit = 1;

    public void doReset()
    {
        _particleSystem = Node.Get<ParticleSystem>();
        _petals = (PetalEmitter?)Node.Get<MeshEmitter>() ?? Node.Get<MeshEmitterFacing>();
        if (_particleSystem is { } system)
            system.PlaysWhenShown = false;
        (_shot, _time) = (false, 0);
        Emit(false);
    }

    /// <summary>
    /// The clock runs on: before the shot, the emitter still starts at its time.
    /// </summary>
    public void Stop() => Emit(false);

    protected override void OnCreated() => doReset();

    protected override void OnUpdate()
    {
        if (_particleSystem is null && _petals is null)
            return;
        _time += Clock.Delta;
        // Tested before the start, so even after a long frame it emits until a later one. With 0.5
        // and 1, it starts in the first frame past 0.5 s and stops in the first past 1.5 s.
        if (_timeToStopEmit != Never && _shot && isEmit() && _time > _timeToShot + _timeToStopEmit)
            Emit(false);
        if (!_shot && _time > _timeToShot)
        {
            _shot = true;
            Emit(true);
        }
    }

    bool isEmit() => _particleSystem?.Emits ?? _petals?.emit ?? false;

    void Emit(bool isOn)
    {
        if (_particleSystem is { } system)
        {
            system.Emits = isOn;
            if (isOn)
                system.Play();
            else
                system.Stop(clear: true);
        }
        else if (_petals is { } petals)
        {
            petals.emit = isOn;
        }
    }
}
