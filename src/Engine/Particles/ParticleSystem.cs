using System.Numerics;

namespace Engine;

public enum ParticleFacing { Camera, Ground, Flight }

/// <summary>
/// Emits small pictures that fly, change and fade, in game time. Sizes follow the node's scale, so that one effect
/// serves a hero's hand and a widget. A node that is shown starts its systems afresh.
/// </summary>
[InFile("particles")]
public sealed partial class ParticleSystem : Renderer
{
    /// <summary>In seconds.</summary>
    const float StepOfPast = 0.1f;

    /// <summary>In metres for a frame. Nobody is carried on so fast: the eye is elsewhere.</summary>
    const float Leap = 3;

    Particle[] _particles = [];
    float _due;
    Vector3 _lastPlace;
    readonly Random _random = new(1);

    /// <summary>Starts when the node is shown.</summary>
    public bool PlaysWhenShown { get; set; } = true;

    public bool Loops { get; set; } = true;

    /// <summary>It has gone on for long when it is first seen, and wherever it is seen next: a snowfall, but no fire.</summary>
    public bool StartsFull { get; set; }

    /// <summary>How long it emits, in seconds; loops begin anew then.</summary>
    public float Duration { get; set; } = 1;

    public float Delay { get; set; }

    public bool Emits { get; set; } = true;

    /// <summary>Particles a second.</summary>
    public float Rate { get; set; } = 10;

    /// <summary>Particles at the very start of every run.</summary>
    public int Burst { get; set; }

    public int Most { get; set; } = 200;

    public Amount Life { get; set; } = 1;

    public Amount Speed { get; set; } = 1;

    public Amount Size { get; set; } = 1;

    /// <summary>The size over a particle's life, as a share of the one it began with.</summary>
    public Curve Growth { get; set; } = Curve.Constant(1);

    /// <summary>The angle at the start, in degrees.</summary>
    [InFile("tilt")]
    public Amount Turn { get; set; } = 0;

    /// <summary>Degrees a second.</summary>
    public Amount Spin { get; set; } = 0;

    /// <summary>Metres a second squared, downwards.</summary>
    public float Gravity { get; set; }

    /// <summary>Metres a second squared: what pushes makes faster and faster.</summary>
    public Vector3 Wind { get; set; }

    /// <summary>The share of the velocity that is lost in a second.</summary>
    public float Drag { get; set; }

    public EmissionShape Shape { get; set; } = EmissionShape.Cone;

    public Vector3 ShapeSize { get; set; } = new(0.1f);

    public float ShapeAngle { get; set; } = 25;

    public ColourRun Colours { get; set; } = new();

    public Colour Tint { get; set; } = Colour.White;

    public ParticleFacing Facing { get; set; }

    /// <summary>How much longer a particle is than wide for each metre a second, when it faces its flight.</summary>
    public float Stretch { get; set; }

    /// <summary>How much longer than wide it is anyway; the end from which it flies away stays where it is.</summary>
    public float Length { get; set; } = 1;

    /// <summary>How many metres nearer to the eye they are drawn, before the body that they are about.</summary>
    public float Ahead { get; set; }

    /// <summary>Particles stay behind when the node moves on.</summary>
    public bool InWorld { get; set; }

    /// <summary>Particles fly across the picture, wherever the eye is: up is up on the screen.</summary>
    public bool InView { get; set; }

    /// <summary>Seconds since the start of the run, delay included.</summary>
    public float Time { get; private set; }

    public bool IsPlaying { get; private set; }

    /// <summary>Emits, or has particles that still fly.</summary>
    public bool IsAlive => IsPlaying || Count > 0;

    public int Count { get; private set; }

    public ReadOnlySpan<Particle> Particles => _particles.AsSpan(0, Count);

    /// <summary>Starts from time 0 if it isn't playing; the systems below its node too.</summary>
    public void Play()
    {
        foreach (var system in Node.GetAllBelow<ParticleSystem>())
            system.PlayAlone();
    }

    /// <param name="clear">Takes away what still flies, too.</param>
    public void Stop(bool clear = false)
    {
        foreach (var system in Node.GetAllBelow<ParticleSystem>())
        {
            system.IsPlaying = false;
            if (clear)
                system.Count = 0;
        }
    }

    /// <summary>Begins anew at time 0 without particles.</summary>
    public void Restart()
    {
        Stop(clear: true);
        Play();
    }

    public void Emit(int count)
    {
        for (var i = 0; i < count && Count < Most; i++)
            Emit();
    }

    protected internal override void OnEnabled()
    {
        base.OnEnabled();
        GameLoop.Current.Get<ParticleStepper>().Add(this);
        Count = 0;
        IsPlaying = false;
        if (PlaysWhenShown)
            PlayAlone();
    }

    protected internal override void OnCopied()
    {
        base.OnCopied();
        _mesh = new Mesh("particles");
        _particles = [];
        Count = 0;
    }

    internal void Advance(float delta)
    {
        if (StartsFull && IsPlaying && (Time == 0 || Vector3.DistanceSquared(Node.Position, _lastPlace) > Leap * Leap))
        {
            Count = 0;
            for (var left = Life.At(0, 1); left > 0; left -= StepOfPast)
                Go(StepOfPast);
        }
        _lastPlace = Node.Position;
        Go(delta);
    }

    void Go(float delta)
    {
        Fly(delta);
        if (!IsPlaying)
            return;
        var before = Time - Delay;
        Time += delta;
        var now = Time - Delay;
        if (now < 0)
            return;
        if (Emits)
        {
            var ends = !Loops && now > Duration;
            if (before < 0 || (before == 0 && Delay == 0) || (Loops && MathF.Floor(now / Duration) > MathF.Floor(before / Duration)))
                Emit(Burst);
            _due += Rate * (ends ? Math.Max(0, Duration - before) : delta);
            Emit((int)_due);
            _due -= (int)_due;
        }
        if (!Loops && now >= Duration)
            IsPlaying = false;
    }

    void PlayAlone()
    {
        if (IsPlaying)
            return;
        IsPlaying = true;
        Time = _due = 0;
    }

    void Emit()
    {
        if (Count == _particles.Length)
            Array.Resize(ref _particles, Math.Clamp(Count * 2, 16, Math.Max(16, Most)));
        var lot = _random.NextSingle();
        var (place, direction) = Emission.Pick(Shape, ShapeSize, ShapeAngle, _random);
        var run = Duration > 0 ? Math.Max(0, Time - Delay) / Duration % 1 : 0;
        var velocity = direction * Speed.At(run, lot);
        var size = Size.At(run, lot);
        if (InWorld)
        {
            place = Node.ToWorld(place);
            velocity = Node.DirectionToWorld(velocity) * Scale;
            size *= Scale;
        }
        _particles[Count++] = new Particle
        {
            Position = place,
            Velocity = velocity,
            Life = Math.Max(1e-3f, Life.At(run, _random.NextSingle())),
            Size = size,
            Turn = Turn.At(run, _random.NextSingle()),
            Lot = lot,
        };
    }

    void Fly(float delta)
    {
        var pull = (Wind - new Vector3(0, Gravity, 0)) * delta * (InWorld ? Scale : 1);
        var kept = MathF.Exp(-Drag * delta);
        for (var i = Count - 1; i >= 0; i--)
        {
            ref var particle = ref _particles[i];
            particle.Age += delta;
            if (particle.Age >= particle.Life)
            {
                particle = _particles[--Count];
                continue;
            }
            particle.Velocity = (particle.Velocity + pull) * kept;
            particle.Position += particle.Velocity * delta;
            particle.Turn += Spin.At(particle.Share, particle.Lot) * delta;
        }
    }
}
