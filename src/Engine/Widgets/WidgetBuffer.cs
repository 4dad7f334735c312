/*
 * Keeps a camera's quads in a vertex buffer and draws stretches of them with two-byte indices.
 * Bind makes the vertex array current, growing the buffer and uploading if needed, and Draw relies
 * on that array still being bound. Where the attributes begin is remembered between calls, so that
 * it is set again only when a draw lies in another stretch.
 */
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>A camera's quads in the graphics device's memory.</summary>
sealed unsafe class WidgetBuffer
{
    /// <summary>
    /// One index buffer serves all instances, so Free leaves it alone.
    /// </summary>
    static uint _indices;

    uint _array, _vertices;
    int _room, _version = -1, _base = -1;

    ~WidgetBuffer() => Free();

    /// <summary>Makes these quads the ones that the next calls are about, after an upload if they have changed.</summary>
    public void Bind(WidgetBatches batches)
    {
        if (_room < batches.Count)
            Make(batches.Count);
        else
            Rlgl.EnableVertexArray(_array);
        // Only the number is compared, so a buffer has to stay with one WidgetBatches.
        if (_version == batches.Version)
            return;
        _version = batches.Version;
        fixed (WidgetVertex* vertices = batches.Vertices)
            Rlgl.UpdateVertexBuffer(_vertices, vertices, batches.Vertices.Length * sizeof(WidgetVertex), 0);
    }

    public void Draw(int first, int count)
    {
        // Indices count from the start of the stretch: quad 20000 lies in the one from 16384, so
        // drawing begins at index 6 * 3616.
        var start = first / WidgetBatches.Stretch * WidgetBatches.Stretch;
        if (_base != start)
            Describe(start);
        Rlgl.DrawVertexArrayElements(6 * (first - start), 6 * count, null);
    }

    public void Free()
    {
        Graphics.FreeVertexArray(_array);
        Graphics.FreeBuffer(_vertices);
        _array = _vertices = 0;
        _room = 0;
    }

    void Make(int count)
    {
        Free();
        _room = Math.Max(1024, 2 * count);
        // The new buffer is empty; no built version is -1, so Bind uploads next.
        _version = -1;
        _array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(_array);
        _vertices = Rlgl.LoadVertexBuffer(null, 4 * _room * sizeof(WidgetVertex), true);
        Describe(0);
        if (_indices == 0)
            _indices = MakeIndices();
        Rlgl.EnableVertexBufferElement(_indices);
    }

    /// <param name="start">The quad that the first index means.</param>
    void Describe(int start)
    {
        _base = start;
        Rlgl.EnableVertexBuffer(_vertices);
        Describe(0, 3, nameof(WidgetVertex.Position), Rlgl.FLOAT, false);
        Describe(1, 2, nameof(WidgetVertex.Texel), Rlgl.FLOAT, false);
        Describe(2, 4, nameof(WidgetVertex.Colour), Rlgl.UNSIGNED_BYTE, true);
        Describe(3, 2, nameof(WidgetVertex.Ink), Rlgl.UNSIGNED_BYTE, false);
    }

    void Describe(uint index, int size, string field, int type, bool share)
    {
        // Skips the four vertices of each quad before the base, then goes to the field within the
        // vertex.
        var offset = 4 * _base * sizeof(WidgetVertex) + (int)Marshal.OffsetOf<WidgetVertex>(field);
        Rlgl.SetVertexAttribute(index, size, type, share, sizeof(WidgetVertex), offset);
        Rlgl.EnableVertexAttribute(index);
    }

    static uint MakeIndices()
    {
        var indices = new ushort[6 * WidgetBatches.Stretch];
        // Two triangles per quad, corners 0 1 2 and 2 3 0; the last quad ends at vertex 65535, the
        // most a ushort holds.
        for (var quad = 0; quad < WidgetBatches.Stretch; quad++)
            for (var corner = 0; corner < 6; corner++)
                indices[6 * quad + corner] = (ushort)(4 * quad + (corner < 3 ? corner : (corner - 1) % 4));
        fixed (ushort* data = indices)
            return Rlgl.LoadVertexBufferElement(data, indices.Length * sizeof(ushort), false);
    }
}
