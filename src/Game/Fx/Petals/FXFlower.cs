using System.Numerics;

namespace Game.Fx;

/// <summary>Petals that come off a ball, fade in and out while they fall, and may cast shadows on the ground.</summary>
public class FXFlower : PetalEmitter
{
    const float Size = 0.5f, ShadowHeight = 0.025f, ShadowSize = 0.1f, ShadowStrength = 0.35f;

    /// <summary>The shadows fade in the last tenth of a life.</summary>
    const float ShadowFade = 0.9f;

    public FXMgrShadow? _MgrShadow;

    /// <summary>Holds the mesh to copy and its material.</summary>
    public SceneObject? _PetalObj;

    /// <summary>Petals a second.</summary>
    public float _Pps = 20;

    public float _Radius = 0.25f;
    public float _minSpeed, _maxSpeed;
    public float _minLife = 0.25f, _maxLife = 0.5f;

    /// <summary>The share of the life at which a petal is opaque.</summary>
    public float _midLife = 0.5f;

    public Vector3 _Gravity = new(0, -10, 0);

    /// <summary>In degrees a second.</summary>
    public Vector3 _RotSpeed;

    /// <summary>The shadow's part of its texture in pixels, from the upper left corner.</summary>
    public Rect _rectShadow = new(0, 0, 256, 256);

    /// <summary>What was due while it was off comes at once when it is switched on.</summary>
    public bool _Enabled = true;

    protected override float Rate => _Pps;

    protected override bool IsEmitting => _Enabled;

    protected virtual Colour NewColour => Colour.White;

    /// <summary>How far away from the top of the ball a petal comes off, from 0 to 1.</summary>
    protected virtual float NewPolarShare => Random.Shared.NextSingle();

    protected override void OnCreated() => Prepare(_PetalObj, null);

    protected override Petal Create()
    {
        var life = Between(_minLife, _maxLife);
        var (sinAround, cosAround) = MathF.SinCos(Between(0, MathF.Tau));
        var (sinDown, cosDown) = MathF.SinCos(NewPolarShare * MathF.PI);
        var way = new Vector3(cosAround * sinDown, cosDown, sinAround * sinDown);
        return new Petal
        {
            life = life,
            clr = NewColour with { A = 0 },
            pos = Node.ToWorld(way * _Radius),
            spd = Vector3.TransformNormal(way, Node.World) * Between(_minSpeed, _maxSpeed),
            rot = Between(Vector3.Zero, new Vector3(360)),
            rotSpd = _RotSpeed,
        };
    }

    protected override void Change(ref Petal petal, float delta)
    {
        var middle = petal.life * _midLife;
        var shown = petal.age < middle ? petal.age / middle : 1 - (petal.age - middle) / (petal.life - middle);
        petal.clr = petal.clr with { A = Math.Clamp(shown, 0, 1) };
        Fly(ref petal, _Gravity, delta);
        if (_MgrShadow is not { } shadows)
            return;
        var strength = ShadowStrength * Math.Min(1, (1 - petal.age / petal.life) / (1 - ShadowFade));
        shadows.AddShadow(petal.pos with { Y = ShadowHeight }, Vector3.UnitZ, Vector3.UnitX, ShadowSize, ShadowSize, _rectShadow, new Colour(0, 0, 0, strength));
    }

    protected override Matrix4x4 PlaceOf(in Petal petal)
    {
        var place = Matrix4x4.CreateScale(Size) * Matrix4x4.CreateFromQuaternion(SceneObject.FromAngles(petal.rot));
        place.Translation = petal.pos;
        return place;
    }
}

/// <summary>Petals of all colours that come off the lower half only.</summary>
public sealed class FXFlower2 : FXFlower
{
    protected override Colour NewColour => new(Random.Shared.NextSingle(), Random.Shared.NextSingle(), Random.Shared.NextSingle());

    protected override float NewPolarShare => Between(0.5f, 1);
}
