using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// A band that follows the way its node has taken and ends where it was some time ago. Its width follows the node's scale.
/// </summary>
[InFile("trail")]
public sealed class Trail : Ribbon
{
    readonly List<Vector3> _points = [];
    readonly List<double> _times = [];

    /// <summary>Seconds until a point of the way is forgotten.</summary>
    public float Life { get; set; } = 0.5f;

    /// <summary>Points are at least so far from each other, in the node's own metres.</summary>
    public float Step { get; set; } = 0.1f;

    private protected override float Scale => MathF.Abs(Node.WorldScale.X);

    protected override ReadOnlySpan<Vector3> WorldPoints => CollectionsMarshal.AsSpan(_points);

    protected internal override void OnEnabled()
    {
        base.OnEnabled();
        _points.Clear();
        _times.Clear();
    }

    /// <summary>The first point always is the node's own place.</summary>
    protected internal override void OnLateUpdate()
    {
        var place = Node.Position;
        if (_points.Count < 2 || Vector3.Distance(_points[1], place) >= Step * Scale)
        {
            _points.Insert(0, place);
            _times.Insert(0, Clock.Now);
        }
        _points[0] = place;
        while (_times.Count > 1 && _times[^1] < Clock.Now - Life)
        {
            _times.RemoveAt(_times.Count - 1);
            _points.RemoveAt(_points.Count - 1);
        }
    }
}
