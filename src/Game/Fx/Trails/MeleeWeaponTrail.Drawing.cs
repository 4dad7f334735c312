using System.Numerics;

namespace Game.Fx;

public sealed partial class MeleeWeaponTrail
{
    SceneObject? _trailObject;
    WorldMesh? _ribbon;
    Material? _material;

    public Material? TrailMaterial { get => _material; set => _material = value; }

    /// <summary>Makes the ribbon below a node, or hands it over to that node with the present material.</summary>
    public void Init(SceneObject parent)
    {
        if (!_trailObject.IsAlive())
        {
            _lastPosition = Node.Position;
            _trailObject = new SceneObject("Trail");
            _ribbon = _trailObject.Add<WorldMesh>();
            _ribbon.Mesh.Name = Node.Name + "TrailMesh";
        }
        _trailObject.SetParent(parent);
        _trailObject.Layer = parent.Layer;
        _ribbon!.SharedMaterial = _material;
    }

    public void EmitTrail() => Show(true);

    /// <summary>The ribbon vanishes at once, and the next one begins anew.</summary>
    public void StopTrail()
    {
        Show(false);
        _points.Clear();
        _smoothedPoints.Clear();
        _ribbon?.Mesh.Clear();
    }

    public void DestroyTrail()
    {
        if (_trailObject.IsAlive())
            _trailObject.Destroy();
    }

    protected override void OnDestroyed() => DestroyTrail();

    void Show(bool isShown)
    {
        _emit = isShown;
        if (_trailObject.IsAlive())
            _trailObject.Active = isShown;
    }

    /// <summary>The ribbon begins in the middle of the blade, has its length at half of a sample's life and twice of it at the end.</summary>
    void Draw()
    {
        var mesh = _ribbon!.Mesh;
        mesh.Clear();
        if (_smoothedPoints.Count < 2)
            return;
        for (var i = 0; i < _smoothedPoints.Count; i++)
        {
            var point = _smoothedPoints[i];
            var age = (float)(Clock.Now - point.timeCreated) / _lifeTime;
            var wider = (point.tipPosition - point.basePosition) * (Math.Clamp(2 * age - 1, -1, 1) / 2);
            Tint colour = _colour ?? new Vector4(1 - Math.Clamp(age, 0, 1));
            var along = (float)i / _smoothedPoints.Count;
            mesh.Add(point.basePosition - wider, new Vector2(along, 0), colour);
            mesh.Add(point.tipPosition + wider, new Vector2(along, 1), colour);
            if (i > 0)
                mesh.AddQuad(i * 2 - 2, i * 2 - 1, i * 2 + 1, i * 2);
        }
    }
}
