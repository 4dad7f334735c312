using System.Numerics;

namespace Engine;

/// <summary>
/// Triangles that renderers draw, in one or several parts with a material each. Everything can be changed at run time;
/// the device gets the new state with the next drawing.
/// </summary>
public sealed class Mesh(string name = "")
{
    public const int MostVertices = ushort.MaxValue + 1;

    Vertex[] _vertices = [];
    ushort[] _indices = [];
    int _vertexCount, _indexCount;
    Bounds? _bounds;

    public string Name { get; set; } = name;

    public ReadOnlySpan<Vertex> Vertices => _vertices.AsSpan(0, _vertexCount);

    public ReadOnlySpan<ushort> Indices => _indices.AsSpan(0, _indexCount);

    /// <summary>Where each part's indices end; the last part goes on to the end of all.</summary>
    public int[] PartEnds { get; set; } = [];

    public int PartCount => PartEnds.Length + 1;

    /// <summary>What the vertices take up; worked out when first asked for after a change, or set by hand.</summary>
    public Bounds Bounds
    {
        get => _bounds ??= Measure();
        set => _bounds = value;
    }

    internal int Version { get; private set; }

    internal MeshBuffers Buffers { get; } = new();

    /// <summary>Takes the arrays over as they are.</summary>
    public void Set(Vertex[] vertices, ushort[] indices)
    {
        _vertices = vertices;
        _vertexCount = vertices.Length;
        _indices = indices;
        _indexCount = indices.Length;
        MarkChanged();
    }

    /// <summary>Replaces everything; missing places and colours are 0 and white.</summary>
    public void Set(ReadOnlySpan<Vector3> positions, ReadOnlySpan<Vector2> places, ReadOnlySpan<Colour> colours, ReadOnlySpan<int> indices)
    {
        Clear();
        for (var i = 0; i < positions.Length; i++)
            Add(positions[i], i < places.Length ? places[i] : Vector2.Zero, i < colours.Length ? colours[i] : Tint.White);
        for (var i = 0; i + 2 < indices.Length; i += 3)
            AddTriangle(indices[i], indices[i + 1], indices[i + 2]);
    }

    /// <summary>Empties the mesh and keeps its memory for the next filling.</summary>
    public void Clear()
    {
        _vertexCount = _indexCount = 0;
        MarkChanged();
    }

    /// <returns>The vertex' index.</returns>
    public int Add(Vector3 position, Vector2 place, Tint colour) => Add(new Vertex(position, place, colour));

    public int Add(in Vertex vertex)
    {
        if (_vertexCount == MostVertices)
            throw new InvalidOperationException($"{Name}: a mesh holds {MostVertices} vertices at most");
        if (_vertexCount == _vertices.Length)
            Array.Resize(ref _vertices, Math.Max(16, _vertexCount * 2));
        _vertices[_vertexCount] = vertex;
        MarkChanged();
        return _vertexCount++;
    }

    /// <summary>Clockwise for those who are to see it, where only one side is drawn.</summary>
    public void AddTriangle(int a, int b, int c)
    {
        if (_indexCount + 3 > _indices.Length)
            Array.Resize(ref _indices, Math.Max(24, _indices.Length * 2));
        _indices[_indexCount++] = (ushort)a;
        _indices[_indexCount++] = (ushort)b;
        _indices[_indexCount++] = (ushort)c;
        MarkChanged();
    }

    /// <summary>Two triangles through four corners that follow each other around.</summary>
    public void AddQuad(int a, int b, int c, int d)
    {
        AddTriangle(a, b, c);
        AddTriangle(a, c, d);
    }

    /// <summary>Moves every vertex to its place between two shapes with the same corners as this one.</summary>
    public void Blend(Mesh from, Mesh to, float share)
    {
        for (var i = 0; i < _vertexCount; i++)
            _vertices[i].Position = Vector3.Lerp(from._vertices[i].Position, to._vertices[i].Position, share);
        MarkChanged();
    }

    /// <summary>Turns every normal the way that the triangles around its vertex face on average.</summary>
    public void RecalculateNormals()
    {
        var vertices = _vertices.AsSpan(0, _vertexCount);
        foreach (ref var vertex in vertices)
            vertex.Normal = Vector3.Zero;
        for (var i = 0; i < _indexCount; i += 3)
        {
            ref var a = ref vertices[_indices[i]];
            ref var b = ref vertices[_indices[i + 1]];
            ref var c = ref vertices[_indices[i + 2]];
            var normal = Vector3.Cross(b.Position - a.Position, c.Position - a.Position);
            a.Normal += normal;
            b.Normal += normal;
            c.Normal += normal;
        }
        foreach (ref var vertex in vertices)
            vertex.Outward = vertex.Normal = vertex.Normal == Vector3.Zero ? Vector3.UnitY : Vector3.Normalize(vertex.Normal);
        MarkChanged();
    }

    public void RecalculateBounds() => _bounds = null;

    /// <summary>A mesh of the same shape that can be changed without changing this one.</summary>
    public Mesh Copy()
    {
        var copy = new Mesh(Name) { PartEnds = PartEnds };
        copy.Set(Vertices.ToArray(), Indices.ToArray());
        return copy;
    }

    /// <summary>Gives the device's memory back now instead of when nobody holds the mesh any more.</summary>
    public void Free() => Buffers.Free();

    /// <summary>The first index and the number of indices of a part.</summary>
    internal (int First, int Count) Part(int part)
    {
        var first = part == 0 ? 0 : PartEnds[part - 1];
        return (first, (part < PartEnds.Length ? PartEnds[part] : _indexCount) - first);
    }

    void MarkChanged()
    {
        Version++;
        _bounds = null;
    }

    Bounds Measure()
    {
        var bounds = Bounds.Empty;
        foreach (ref readonly var vertex in Vertices)
            bounds = bounds.With(vertex.Position);
        return bounds;
    }
}
