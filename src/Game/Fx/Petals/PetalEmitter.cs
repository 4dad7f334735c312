using System.Numerics;

namespace Game.Fx;

/// <summary>One copy of an emitter's mesh on its way.</summary>
public struct Petal
{
    /// <summary>In seconds.</summary>
    public float age, life;

    /// <summary>The size at birth and the one of now.</summary>
    public Vector3 sclBorn, scl;

    public Colour clr;
    public Vector3 pos;

    /// <summary>In degrees, and degrees a second.</summary>
    public Vector3 rot, rotSpd;

    /// <summary>The velocity at birth, and what gravity has added.</summary>
    public Vector3 spd, spd2;

    /// <summary>How far the texture has been moved.</summary>
    public Vector2 uvPos;
}

/// <summary>
/// Lets copies of a small mesh fly, each with a turn, a size and a colour of its own, and draws them all as one mesh.
/// </summary>
public abstract class PetalEmitter : Component
{
    Mesh? _shape;
    WorldMesh? _output;
    Petal[] _petals = [];
    int _count;
    bool _emit = true;
    float _timeLastCreate;

    /// <summary>What was due while it was off is not made up for.</summary>
    public bool emit
    {
        get => _emit;
        set
        {
            if (value && !_emit)
                _timeLastCreate = 0;
            _emit = value;
        }
    }

    /// <summary>Those that are alive.</summary>
    public ReadOnlySpan<Petal> Petals => _petals.AsSpan(0, _count);

    /// <summary>Without a template it does nothing.</summary>
    protected bool IsReady => _output is not null;

    /// <summary>Petals a second.</summary>
    protected abstract float Rate { get; }

    protected virtual bool IsEmitting => _emit;

    protected abstract Petal Create();

    /// <summary>Brings a petal's colour, size and place to its age.</summary>
    protected abstract void Change(ref Petal petal, float delta);

    /// <summary>From the template's space to the world's.</summary>
    protected abstract Matrix4x4 PlaceOf(in Petal petal);

    protected virtual Vector2 TexturePlace(Vector2 place, in Petal petal) => place;

    /// <param name="template">Its mesh is copied, and its material used when there is no other.</param>
    protected void Prepare(SceneObject? template, Material? material)
    {
        if (template?.GetBelow<Renderer>() is not { Mesh: { } shape } renderer)
            return;
        _shape = shape;
        _output = Node.Add<WorldMesh>();
        _output.SharedMaterial = material ?? renderer.SharedMaterial;
    }

    /// <summary>What is shown again begins anew.</summary>
    protected override void OnEnabled() => (_count, _timeLastCreate) = (0, 0);

    protected override void OnUpdate()
    {
        if (!IsReady)
            return;
        var delta = Clock.Delta;
        _timeLastCreate += delta;
        if (IsEmitting && (int)(_timeLastCreate * Rate) is > 0 and var due)
        {
            for (var i = 0; i < due; i++)
                Add(Create());
            _timeLastCreate -= due / Rate;
        }
        for (var i = _count - 1; i >= 0; i--)
            if (!Live(ref _petals[i], delta))
                _petals[i] = _petals[--_count];
    }

    protected override void OnLateUpdate() => Draw();

    protected void Add(in Petal petal)
    {
        if ((_count + 1) * _shape!.Vertices.Length > Mesh.MostVertices)
            return;
        if (_count == _petals.Length)
            Array.Resize(ref _petals, Math.Max(16, _count * 2));
        _petals[_count++] = petal;
    }

    /// <summary>Keeps the number of petals: who dies is born again at once.</summary>
    protected void LiveOn(float delta)
    {
        foreach (ref var petal in _petals.AsSpan(0, _count))
            if (!Live(ref petal, delta))
                petal = Create();
    }

    protected void Draw(bool isShown = true)
    {
        if (_output?.Mesh is not { } mesh)
            return;
        mesh.Clear();
        if (!isShown)
            return;
        var corners = _shape!.Vertices;
        var indices = _shape.Indices;
        foreach (ref readonly var petal in Petals)
        {
            var place = PlaceOf(petal);
            Tint tint = petal.clr;
            var first = mesh.Vertices.Length;
            foreach (ref readonly var corner in corners)
                mesh.Add(Vector3.Transform(corner.Position, place), TexturePlace(corner.Place, petal), tint);
            for (var i = 0; i < indices.Length; i += 3)
                mesh.AddTriangle(first + indices[i], first + indices[i + 1], first + indices[i + 2]);
        }
    }

    /// <summary>A number between two limits.</summary>
    protected static float Between(float least, float most) => float.Lerp(least, most, Random.Shared.NextSingle());

    /// <summary>The same for each axis by itself.</summary>
    protected static Vector3 Between(Vector3 least, Vector3 most) =>
        new(Between(least.X, most.X), Between(least.Y, most.Y), Between(least.Z, most.Z));

    /// <summary>Lets a petal fall and turn.</summary>
    protected static void Fly(ref Petal petal, Vector3 gravity, float delta)
    {
        petal.spd2 += gravity * delta;
        petal.pos += (petal.spd + petal.spd2 * 0.5f) * delta;
        petal.rot += petal.rotSpd * delta;
    }

    /// <returns>False when its life is over.</returns>
    bool Live(ref Petal petal, float delta)
    {
        petal.age += delta;
        if (petal.age >= petal.life)
            return false;
        Change(ref petal, delta);
        return true;
    }
}
