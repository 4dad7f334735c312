namespace Game.Fx;

/// <summary>Blends its node's mesh between shapes that have the same corners.</summary>
public class VertexAni : Component
{
    public Mesh[] m_Meshes = [];

    int _srcMesh = -1, _dstMesh = -1;
    float _weight = -1;
    Mesh? _mesh;

    /// <summary>Blends along all shapes: 1.5 lies half way between the second and the third.</summary>
    public void SetMorph(float t)
    {
        var first = Math.Clamp((int)t, 0, Math.Max(0, m_Meshes.Length - 2));
        SetComplexMorph(first, first + 1, Math.Clamp(t - first, 0, 1));
    }

    public void SetComplexMorph(int srcIndex, int dstIndex, float t)
    {
        if (_mesh is null || (srcIndex == _srcMesh && dstIndex == _dstMesh && MathF.Abs(t - _weight) < 1e-6f))
            return;
        _srcMesh = srcIndex;
        _dstMesh = dstIndex;
        _weight = t;
        _mesh.Blend(m_Meshes[srcIndex], m_Meshes[dstIndex], Math.Clamp(t, 0, 1));
    }

    protected override void OnStart()
    {
        if (m_Meshes.Length < 2 || m_Meshes.Any(shape => shape.Vertices.Length != m_Meshes[0].Vertices.Length))
            Log.Warning($"{Node.Path}: it takes two shapes or more with the same number of corners");
        else
            ShowFirst();
    }

    /// <summary>Shows the first shape, in a mesh that only this node has.</summary>
    protected void ShowFirst()
    {
        if (Node.Get<MeshRenderer>() is not { } renderer || m_Meshes is not [var first, ..])
            return;
        renderer.SharedMesh = first;
        (_mesh, _srcMesh) = (renderer.OwnMesh, -1);
    }
}

/// <summary>Shapes in two orders, by name.</summary>
public sealed class VertexAniSet : VertexAni
{
    string _current = "";
    Mesh[] _meshCopy = [];

    public void PlayAni(string aniName)
    {
        if (_meshCopy.Length < 3 || (aniName == _current && aniName != ""))
            return;
        if (aniName is "jingli" or "libi")
        {
            _current = aniName;
            m_Meshes = aniName == "jingli" ? [.. _meshCopy[..3]] : [_meshCopy[2], _meshCopy[1], _meshCopy[0]];
        }
        ShowFirst();
    }

    protected override void OnStart()
    {
        base.OnStart();
        _meshCopy = [.. m_Meshes];
    }
}
