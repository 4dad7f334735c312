using System.Numerics;
using Game.Assets;

namespace Game.Fx;

/// <summary>Lets a lamp burn unevenly, each in its own way.</summary>
public sealed class LightFlicker : Component
{
    protected override void OnUpdate()
    {
        if (Node.Get<Light>() is not { } light)
            return;
        var (place, now) = (Node.Position, Clock.Now);
        var wave = Math.Sin(place.X + now * 15.58213) + Math.Sin(place.Y + now * 6.4624);
        light.Intensity = (float)((wave * 0.25 + 0.5) * 0.35 + 1.5);
    }
}

/// <summary>A bird that circles and calls.</summary>
public sealed class BirdFlying : Component
{
    /// <summary>After how many seconds it moves on.</summary>
    const float Beat = 0.1f;

    /// <summary>The circle's radius in metres.</summary>
    public float m_Radio = 10;

    /// <summary>In degrees a second.</summary>
    public float m_speed = 40;

    Vector3 _centre;
    float _time;

    protected override void OnStart()
    {
        _centre = Node.Position + new Vector3(m_Radio, 0, 0);
        Node.Add<SoundSource>().Clip = ResourceLoader.Load<AudioClip>("Sound/20102");
    }

    protected override void OnUpdate()
    {
        _time += Clock.Delta;
        if (_time <= Beat)
            return;
        Node.TurnAround(_centre, Vector3.UnitY, _time * m_speed);
        _time = 0;
    }
}

/// <summary>A bird that flies up when somebody comes near, and is back when he has gone far away.</summary>
public sealed class PortBirdScript : SeenFromCamera
{
    const float Near = 40, Far = 80;

    /// <summary>The first node below when it isn't set.</summary>
    public SceneObject? bird;

    bool _animPlayed;

    protected override void OnStart()
    {
        base.OnStart();
        if (Node.ChildCount > 0)
            bird = Node.Child(0);
    }

    protected override void Face(Camera camera)
    {
        var way = camera.Node.Position - Node.Position;
        var distance = new Vector2(way.X, way.Z).Length();
        if (distance < Near && !_animPlayed && bird.IsAlive())
        {
            bird.Get<AnimationPlayer>()?.Play("Take 001");
            _animPlayed = true;
        }
        if (distance > Far)
            _animPlayed = false;
    }
}
