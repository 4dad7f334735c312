using System.Numerics;

namespace Game.Fx;

/// <summary>What the mesh emitters have in common: petals start on a part of a ball and have a colour in three steps.</summary>
public abstract class MeshPetals : PetalEmitter
{
    const float Degrees = MathF.PI / 180;

    /// <summary>Holds the mesh to copy, and its material unless <see cref="_Mat"/> is set.</summary>
    public SceneObject? _MeshObj;

    public Material? _Mat;

    /// <summary>Petals move with the emitter.</summary>
    public bool _localSpace;

    /// <summary>Petals a second.</summary>
    public float _Pps = 20;

    public float _minLife = 0.25f, _maxLife = 0.5f;

    /// <summary>The share of the life at which the middle colour and size are reached.</summary>
    public float _midLife = 0.5f;

    public float _minRadius, _maxRadius;

    /// <summary>Degrees around the emitter's forward axis, and away from it.</summary>
    public float _minTheta, _maxTheta = 360, _minPhi, _maxPhi = 180;

    public float _spdMin, _spdMax;
    public Colour _clrStart = Colour.White, _clrMiddle = Colour.White, _clrEnd = Colour.White;
    public Vector3 _Gravity = new(0, -10, 0);

    protected override float Rate => _Pps;

    protected override void OnCreated() => Prepare(_MeshObj, _Mat);

    /// <summary>A petal with its life, place and velocity.</summary>
    protected Petal Begin()
    {
        var life = Between(_minLife, _maxLife);
        var (sinTheta, cosTheta) = MathF.SinCos(Between(_minTheta, _maxTheta) * Degrees);
        var (sinPhi, cosPhi) = MathF.SinCos(Between(_minPhi, _maxPhi) * Degrees);
        var way = new Vector3(cosTheta * sinPhi, sinTheta * sinPhi, cosPhi);
        var place = way * Between(_minRadius, _maxRadius);
        if (!_localSpace)
            (place, way) = (Node.ToWorld(place), Vector3.TransformNormal(way, Node.World));
        return new Petal { life = life, pos = place, spd = way * Between(_spdMin, _spdMax), clr = _clrStart };
    }

    /// <summary>Sets the colour, lets the petal fly, and tells between which two of the three steps it is.</summary>
    protected (bool IsPastMiddle, float Share) Advance(ref Petal petal, float delta)
    {
        Fly(ref petal, _localSpace ? Node.ToLocal(Node.Position + _Gravity) : _Gravity, delta);
        var middle = petal.life * _midLife;
        if (petal.age < middle)
        {
            petal.clr = Colour.Mix(_clrStart, _clrMiddle, petal.age / middle);
            return (false, petal.age / middle);
        }
        var share = (petal.age - middle) / (petal.life - middle);
        petal.clr = Colour.Mix(_clrMiddle, _clrEnd, share);
        return (true, share);
    }

    protected Matrix4x4 Place(in Petal petal, Quaternion turn)
    {
        var place = Matrix4x4.CreateScale(petal.scl) * Matrix4x4.CreateFromQuaternion(turn);
        place.Translation = petal.pos;
        return _localSpace ? place * Node.World : place;
    }
}

/// <summary>Petals that tumble: they turn about all axes, and their texture may run over them.</summary>
public abstract class TumblingPetals : MeshPetals
{
    public Vector3 _minSclBorn = Vector3.One, _maxSclBorn = Vector3.One;

    /// <summary>The size at birth, in the middle of life and at its end, as a share of the one it was born with.</summary>
    public Vector3 _sclStart = Vector3.One, _sclMiddle = Vector3.One, _sclEnd = Vector3.One;

    public Vector3 _minRot, _maxRot;

    /// <summary>In degrees a second.</summary>
    public Vector3 _minRotSpeed, _maxRotSpeed;

    /// <summary>How often the texture passes in a second, and how often it is repeated.</summary>
    public float _uSpeed, _vSpeed, _uRepeat = 1, _vRepeat = 1;

    protected override Petal Create()
    {
        var petal = Begin();
        petal.sclBorn = Vector3.Lerp(_minSclBorn, _maxSclBorn, Random.Shared.NextSingle());
        petal.scl = petal.sclBorn * _sclStart;
        petal.rot = Between(_minRot, _maxRot);
        petal.rotSpd = Between(_minRotSpeed, _maxRotSpeed);
        return petal;
    }

    protected override void Change(ref Petal petal, float delta)
    {
        var (isPastMiddle, share) = Advance(ref petal, delta);
        petal.scl = petal.sclBorn * (isPastMiddle ? Vector3.Lerp(_sclMiddle, _sclEnd, share) : Vector3.Lerp(_sclStart, _sclMiddle, share));
        petal.uvPos += new Vector2(_uSpeed, _vSpeed) * delta;
    }

    protected override Matrix4x4 PlaceOf(in Petal petal) => Place(petal, SceneObject.FromAngles(petal.rot));

    protected override Vector2 TexturePlace(Vector2 place, in Petal petal) =>
        TextureSheet.Move(place, petal.uvPos, new Vector2(_uRepeat, _vRepeat));
}

/// <summary>Emits tumbling petals at a rate.</summary>
public sealed class MeshEmitter : TumblingPetals;

/// <summary>Keeps a fixed number of tumbling petals, each of which begins anew when its life is over.</summary>
public sealed class MeshEmitterNew : TumblingPetals
{
    const int LeastPetals = 5;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (_Pps <= 0)
            _Pps = LeastPetals;
        for (var i = 0; IsReady && i < (int)_Pps; i++)
            Add(Create());
    }

    protected override void OnUpdate()
    {
        if (IsReady && emit)
            LiveOn(Clock.Delta);
    }

    protected override void OnLateUpdate() => Draw(emit);
}
