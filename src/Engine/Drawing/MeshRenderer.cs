using System.Numerics;

namespace Engine;

/// <summary>Draws a mesh that moves with its node as a whole.</summary>
[InFile("mesh")]
public class MeshRenderer : Renderer
{
    Mesh? _mesh;
    bool _ownsMesh;
    Vector4[] _rows = new Vector4[3];
    int _rowsAreOf = -1;

    public override Mesh? Mesh => _mesh;

    /// <summary>The mesh as others may use it too.</summary>
    public Mesh? SharedMesh
    {
        get => _mesh;
        set => (_mesh, _ownsMesh) = (value, false);
    }

    /// <summary>A mesh that only this renderer draws; a copy of the shared one, or a new one, is made when first asked for.</summary>
    public Mesh OwnMesh
    {
        get
        {
            if (!_ownsMesh)
                _mesh = _mesh?.Copy() ?? new Mesh(Node.Name);
            _ownsMesh = true;
            return _mesh!;
        }
    }

    public override ReadOnlySpan<Vector4> Rows
    {
        get
        {
            var world = Node.World;
            if (_rowsAreOf != Node.MoveCount)
                WriteRows(world, _rows);
            _rowsAreOf = Node.MoveCount;
            return _rows;
        }
    }

    protected internal override void OnCopied()
    {
        base.OnCopied();
        _rowsAreOf = -1;
        if (_ownsMesh)
            _mesh = _mesh!.Copy();
    }

    protected internal override void OnDestroyed()
    {
        if (_ownsMesh)
            _mesh!.Free();
    }
}
