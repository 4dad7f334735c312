/*
 * Bind compares the mesh's version with the one last uploaded and sends data only when they
 * differ. Make builds the vertex array and both buffers when there are none or the mesh has
 * outgrown them; Refill otherwise overwrites the buffers in place. Free drops everything, and a
 * later Bind builds it anew.
 */
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>A mesh's copy in the graphics device's memory, brought up to date when it is drawn.</summary>
sealed unsafe class MeshBuffers
{
    uint _array, _vertices, _indices;
    /// <summary>
    /// Counted in vertices and indices, not bytes.
    /// </summary>
    int _vertexRoom, _indexRoom;
    int _version = -1;

    ~MeshBuffers() => Free();

    public void Free()
    {
        Graphics.FreeVertexArray(_array);
        Graphics.FreeBuffer(_vertices);
        Graphics.FreeBuffer(_indices);
        _array = _vertices = _indices = 0;
        // Mesh versions count up from 0, so -1 makes the next Bind upload again.
        _version = -1;
    }

    /// <summary>Makes the mesh the one that the next drawing calls are about.</summary>
    public void Bind(Mesh mesh)
    {
        if (_version != mesh.Version)
        {
            if (_array == 0 || mesh.Vertices.Length > _vertexRoom || mesh.Indices.Length > _indexRoom)
                Make(mesh);
            else
                Refill(mesh);
            _version = mesh.Version;
        }
        Rlgl.EnableVertexArray(_array);
    }

    void Refill(Mesh mesh)
    {
        fixed (Vertex* vertices = mesh.Vertices)
            Rlgl.UpdateVertexBuffer(_vertices, vertices, mesh.Vertices.Length * sizeof(Vertex), 0);
        // The index buffer's binding belongs to the bound vertex array, so ours must be current
        // before that buffer is touched.
        Rlgl.EnableVertexArray(_array);
        fixed (ushort* indices = mesh.Indices)
            Rlgl.UpdateVertexBufferElements(_indices, indices, mesh.Indices.Length * sizeof(ushort), 0);
    }

    void Make(Mesh mesh)
    {
        // A mesh that grows will grow again: leave it room.
        var grows = _array != 0;
        // Zeroes _array, which is why grows is read before it. Outgrowing room for 100 vertices
        // with 120 makes room for 240.
        Free();
        _vertexRoom = mesh.Vertices.Length * (grows ? 2 : 1);
        _indexRoom = mesh.Indices.Length * (grows ? 2 : 1);
        _array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(_array);
        _vertices = Rlgl.LoadVertexBuffer(null, _vertexRoom * sizeof(Vertex), grows);
        Describe(0, 3, nameof(Vertex.Position));
        Describe(1, 3, nameof(Vertex.Normal));
        Describe(2, 3, nameof(Vertex.Outward));
        Describe(3, 2, nameof(Vertex.Place));
        Describe(4, 2, nameof(Vertex.LightPlace));
        Describe(5, 4, nameof(Vertex.Colour), Rlgl.UNSIGNED_BYTE, share: true);
        Describe(6, 4, nameof(Vertex.Bone0), Rlgl.UNSIGNED_BYTE);
        _indices = Rlgl.LoadVertexBufferElement(null, _indexRoom * sizeof(ushort), grows);
        Refill(mesh);
    }

    static void Describe(uint index, int size, string field, int type = Rlgl.FLOAT, bool share = false)
    {
        // Describes the vertex buffer bound at this moment, so it must follow LoadVertexBuffer.
        // With share, a byte of 255 reaches the shader as 1; without it, as 255.
        Rlgl.SetVertexAttribute(index, size, type, share, sizeof(Vertex), (int)Marshal.OffsetOf<Vertex>(field));
        Rlgl.EnableVertexAttribute(index);
    }
}
