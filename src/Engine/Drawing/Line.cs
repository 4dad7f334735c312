using System.Numerics;

namespace Engine;

/// <summary>A band through points that code sets one by one.</summary>
[InFile("line")]
public sealed class Line : Ribbon
{
    Vector3[] _points = [];
    Vector3[] _worldPoints = [];

    /// <summary>Points are in the world's space; otherwise they move with the node.</summary>
    public bool InWorldSpace { get; set; } = true;

    /// <summary>New points lie at the origin until they are set.</summary>
    public int PointCount
    {
        get => _points.Length;
        set => Array.Resize(ref _points, value);
    }

    public void SetPoint(int index, Vector3 point) => _points[index] = point;

    protected override ReadOnlySpan<Vector3> WorldPoints
    {
        get
        {
            if (InWorldSpace)
                return _points;
            Array.Resize(ref _worldPoints, _points.Length);
            for (var i = 0; i < _points.Length; i++)
                _worldPoints[i] = Node.ToWorld(_points[i]);
            return _worldPoints;
        }
    }
}
