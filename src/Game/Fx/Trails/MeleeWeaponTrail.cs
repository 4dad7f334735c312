using System.Numerics;
using System.Runtime.InteropServices;

namespace Game.Fx;

/// <summary>A ribbon that a blade leaves behind, from its base to its tip.</summary>
public sealed partial class MeleeWeaponTrail : Component
{
    /// <summary>How many of the newest samples lie on one smooth way.</summary>
    const int SplineSamples = 4;

    readonly List<Point> _points = [];
    readonly List<Point> _smoothedPoints = [];
    bool _emit;
    float _lifeTime = 1;
    Colour? _colour;
    SceneObject? _base, _tip;
    Vector3 _lastPosition;

    /// <summary>How many entries of the smooth way are the newest sample, and move with the blade.</summary>
    int _newest;

    /// <summary>Below this way no sample is taken, above the other one always; in between when the blade turns.</summary>
    public float _minVertexDistance = 0.2f, _maxVertexDistance = 10;

    /// <summary>In degrees.</summary>
    public float _maxAngle = 3;

    /// <summary>Points of the smooth way between two samples.</summary>
    public int subdivisions = 4;

    /// <summary>Where the blade was at a moment.</summary>
    record struct Point(double timeCreated, Vector3 basePosition, Vector3 tipPosition);

    /// <summary>How long a sample is seen, in seconds.</summary>
    public float LifeTime { set => _lifeTime = value; }

    public bool Emit { set => _emit = value; }

    public void UpdateInfo(SceneObject start, SceneObject end, float trailTime, float r, float g, float b, float a)
    {
        _base = start;
        _tip = end;
        _lifeTime = trailTime;
        _colour = new Colour(r, g, b, a);
    }

    protected override void OnUpdate()
    {
        if (!_emit || !_trailObject.IsAlive() || !_base.IsAlive() || !_tip.IsAlive())
            return;
        var way = Vector3.Distance(_lastPosition, Node.Position);
        var blade = new Point(Clock.Now, _base.Position, _tip.Position);
        if (way > _minVertexDistance && (way > _maxVertexDistance || IsTurning))
            Take(blade);
        else
            MoveNewest(blade);
        Forget(_points);
        Forget(_smoothedPoints);
        Draw();
    }

    /// <summary>The tip's way bends, or there is too little of it to tell.</summary>
    bool IsTurning
    {
        get
        {
            if (_points.Count < 3)
                return true;
            var before = _points[^2].tipPosition - _points[^3].tipPosition;
            var now = _points[^1].tipPosition - _points[^2].tipPosition;
            var lengths = before.Length() * now.Length();
            return lengths >= 1e-15f && MathF.Acos(Math.Clamp(Vector3.Dot(before, now) / lengths, -1, 1)) * 180 / MathF.PI > _maxAngle;
        }
    }

    void Take(in Point blade)
    {
        _points.Add(blade);
        _lastPosition = Node.Position;
        _newest = _points.Count == 1 ? 1 : subdivisions + 1;
        for (var i = 0; i < _newest; i++)
            _smoothedPoints.Add(blade);
        if (_points.Count >= SplineSamples)
            Smooth();
    }

    /// <summary>The last sample follows the blade until the next one is taken.</summary>
    void MoveNewest(in Point blade)
    {
        Move(CollectionsMarshal.AsSpan(_points)[^Math.Min(1, _points.Count)..], blade);
        Move(CollectionsMarshal.AsSpan(_smoothedPoints)[^Math.Min(_newest, _smoothedPoints.Count)..], blade);

        static void Move(Span<Point> points, in Point blade)
        {
            foreach (ref var point in points)
                (point.basePosition, point.tipPosition) = (blade.basePosition, blade.tipPosition);
        }
    }

    /// <summary>Lays the newest part of the ribbon on a smooth way through the last samples.</summary>
    void Smooth()
    {
        var samples = CollectionsMarshal.AsSpan(_points)[^SplineSamples..];
        Span<Vector3> bases = stackalloc Vector3[SplineSamples], tips = stackalloc Vector3[SplineSamples];
        for (var i = 0; i < SplineSamples; i++)
            (bases[i], tips[i]) = (samples[i].basePosition, samples[i].tipPosition);
        var count = 1 + (SplineSamples - 1) * (subdivisions + 1);
        var (first, span) = (samples[0].timeCreated, samples[^1].timeCreated - samples[0].timeCreated);
        var smoothed = CollectionsMarshal.AsSpan(_smoothedPoints);
        var baseWay = Interpolate.NewCatmullRom(bases, subdivisions, false);
        var tipWay = Interpolate.NewCatmullRom(tips, subdivisions, false);
        for (var i = 0; baseWay.MoveNext() && tipWay.MoveNext(); i++)
            if (smoothed.Length - count + i is >= 0 and var place)
                smoothed[place] = new Point(first + span * i / count, baseWay.Current, tipWay.Current);
        _newest = 1;
    }

    void Forget(List<Point> points)
    {
        var old = 0;
        while (old < points.Count && Clock.Now - points[old].timeCreated > _lifeTime)
            old++;
        points.RemoveRange(0, old);
    }
}
