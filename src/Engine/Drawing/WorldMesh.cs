using System.Numerics;

namespace Engine;

/// <summary>Draws a mesh that code fills with points of the world: the node's own place plays no part.</summary>
public sealed class WorldMesh : Renderer
{
    Mesh _mesh = new("world");

    public override Mesh Mesh => _mesh;

    public override Bounds WorldBounds => _mesh.Bounds;

    public override ReadOnlySpan<Vector4> Rows => WorldRows;

    protected internal override void OnCopied()
    {
        base.OnCopied();
        _mesh = new Mesh("world");
    }

    protected internal override void OnDestroyed() => _mesh.Free();
}
