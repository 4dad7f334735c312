using System.Numerics;

namespace Engine;

/// <summary>
/// Draws a figure as it stood at one moment. It keeps the pose without the bones, so that a dozen of them cost little,
/// and moves with its own node.
/// </summary>
public sealed class StillFigure : Renderer
{
    Matrix4x4[] _pose = [];
    Vector4[] _rows = [];
    Mesh? _mesh;
    bool _isSkinned;
    int _rowsAreOf = -1;

    public override Mesh? Mesh => _mesh;

    internal override bool IsSkinned => _isSkinned;

    public override ReadOnlySpan<Vector4> Rows
    {
        get
        {
            var world = Node.World;
            if (_rowsAreOf == Node.MoveCount)
                return _rows;
            _rowsAreOf = Node.MoveCount;
            for (var i = 0; i < _pose.Length; i++)
                WriteRows(_pose[i] * world, _rows.AsSpan(i * 3));
            return _rows;
        }
    }

    /// <summary>Takes over the look of this moment.</summary>
    /// <param name="place">The node of the figure that this one's node stands for.</param>
    public void Take(Renderer figure, SceneObject place)
    {
        Matrix4x4.Invert(place.World, out var toPlace);
        var rows = figure.Rows;
        if (_rows.Length != rows.Length)
            (_pose, _rows) = (new Matrix4x4[rows.Length / 3], new Vector4[rows.Length]);
        for (var i = 0; i < _pose.Length; i++)
            _pose[i] = ReadRows(rows[(i * 3)..]) * toPlace;
        _mesh = figure.Mesh;
        _isSkinned = figure.IsSkinned;
        _rowsAreOf = -1;
        LocalBounds = figure.WorldBounds.In(toPlace);
    }

    protected internal override void OnCopied()
    {
        base.OnCopied();
        _rowsAreOf = -1;
    }

    static Matrix4x4 ReadRows(ReadOnlySpan<Vector4> rows) => new(
        rows[0].X, rows[1].X, rows[2].X, 0,
        rows[0].Y, rows[1].Y, rows[2].Y, 0,
        rows[0].Z, rows[1].Z, rows[2].Z, 0,
        rows[0].W, rows[1].W, rows[2].W, 1);
}
