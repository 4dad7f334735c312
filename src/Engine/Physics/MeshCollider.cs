using System.Numerics;

namespace Engine;

/// <summary>The triangles of a mesh, seen from both sides; for ground and buildings.</summary>
public sealed class MeshCollider : Collider
{
    Matrix4x4 _toLocal;
    int _moveCount = -1;

    public TriangleMesh? Mesh { get; set; }

    public override bool Raycast(in Ray ray, ref float distance)
    {
        var world = Node.World;
        if (_moveCount != Node.MoveCount)
        {
            // A flattened mesh has no way back into its own space: no ray hits it.
            if (!Matrix4x4.Invert(world, out _toLocal))
                _toLocal = default;
            _moveCount = Node.MoveCount;
        }
        if (Mesh is null || _toLocal == default)
            return false;
        var local = new Ray(Vector3.Transform(ray.Start, _toLocal), Vector3.TransformNormal(ray.Direction, _toLocal));
        return Mesh.Raycast(local, ref distance) >= 0;
    }

    protected internal override void OnCopied() => _moveCount = -1;
}
