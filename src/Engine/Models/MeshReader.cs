/*
 * Packs the triangle primitives of a glTF mesh into engine meshes, in file order, and starts a new
 * mesh when the next primitive would push the vertex count over Mesh.MostVertices. Read forms the
 * groups; Join gives each group one vertex array and one index array, and ReadVertices and
 * ReadIndices fill one primitive's slice of them at a time. No state is kept between calls.
 */
using System.Numerics;
using SharpGLTF.Schema2;

namespace Engine;

/// <summary>Turns a model's primitives into one mesh, or into several when one can't hold them all.</summary>
static class MeshReader
{
    public static List<(Mesh Mesh, SharpGLTF.Schema2.Material?[] Materials)> Read(SharpGLTF.Schema2.Mesh source)
    {
        var meshes = new List<(Mesh, SharpGLTF.Schema2.Material?[])>();
        var group = new List<MeshPrimitive>();
        var vertices = 0;
        foreach (var primitive in source.Primitives)
        {
            if (primitive.DrawPrimitiveType != PrimitiveType.TRIANGLES)
                throw new NotSupportedException($"{primitive.DrawPrimitiveType} instead of triangles");
            var count = Accessor(primitive, "POSITION")?.Count ?? throw new InvalidDataException("no positions");
            // A primitive is never split, so one that is too large has to fail here. After this
            // check the limit below can only be passed when the group already holds something,
            // hence Join never gets an empty list.
            if (count > Mesh.MostVertices)
                throw new NotSupportedException($"{count} vertices in one part; {Mesh.MostVertices} is the most");
            if (vertices + count > Mesh.MostVertices)
            {
                meshes.Add(Join(source.Name, group, vertices));
                group.Clear();
                vertices = 0;
            }
            group.Add(primitive);
            vertices += count;
        }
        if (group.Count > 0)
            meshes.Add(Join(source.Name, group, vertices));
        return meshes;
    }

    /// <summary>
    /// Material i belongs to the indices that stop at ends[i], the last material to the rest. Parts
    /// with 6, 3 and 9 indices give ends of 6 and 9.
    /// </summary>
    static (Mesh, SharpGLTF.Schema2.Material?[]) Join(string name, List<MeshPrimitive> parts, int vertexCount)
    {
        var vertices = new Vertex[vertexCount];
        var indices = new ushort[parts.Sum(IndexCount)];
        var ends = new int[parts.Count - 1];
        int firstVertex = 0, firstIndex = 0;
        var hasNormals = true;
        for (var i = 0; i < parts.Count; i++)
        {
            var count = Accessor(parts[i], "POSITION")!.Count;
            // &= does not short-circuit, so vertices are still read after a part without normals.
            // One such part has the normals of the whole mesh recalculated.
            hasNormals &= ReadVertices(parts[i], vertices.AsSpan(firstVertex, count));
            ReadIndices(parts[i], firstVertex, count, indices.AsSpan(firstIndex, IndexCount(parts[i])));
            firstVertex += count;
            firstIndex += IndexCount(parts[i]);
            if (i < ends.Length)
                ends[i] = firstIndex;
        }
        var mesh = new Mesh(name) { PartEnds = ends };
        mesh.Set(vertices, indices);
        if (!hasNormals)
            mesh.RecalculateNormals();
        return (mesh, [.. parts.Select(static part => part.Material)]);
    }

    /// <returns>Whether the file tells normals.</returns>
    static bool ReadVertices(MeshPrimitive part, Span<Vertex> vertices)
    {
        var positions = new Column(Accessor(part, "POSITION"));
        for (var i = 0; i < vertices.Length; i++)
        {
            vertices[i].Position = Mirror.Point(positions.Point3(i));
            // White and full weight on bone 0 stay where the file brings no colours or bones; the
            // loops below overwrite them.
            vertices[i].Colour = Tint.White;
            vertices[i].Weight0 = 255;
        }
        var places = new Column(Accessor(part, "TEXCOORD_0"));
        for (var i = 0; i < places.Count; i++)
            vertices[i].Place = places.Point2(i);
        var lightPlaces = new Column(Accessor(part, "TEXCOORD_1"));
        for (var i = 0; i < lightPlaces.Count; i++)
            vertices[i].LightPlace = lightPlaces.Point2(i);
        var colours = new Column(Accessor(part, "COLOR_0"));
        for (var i = 0; i < colours.Count; i++)
            vertices[i].Colour = (Colour)colours.Shares(i);
        var joints = new Column(Accessor(part, "JOINTS_0"));
        var weights = new Column(Accessor(part, "WEIGHTS_0"));
        for (var i = 0; i < Math.Min(joints.Count, weights.Count); i++)
            SetBones(ref vertices[i], joints.Numbers(i), weights.Shares(i));
        var normals = new Column(Accessor(part, "NORMAL"));
        // The way outwards, averaged over hard edges, stands where others keep tangents.
        var outwards = new Column(Accessor(part, "TANGENT") ?? Accessor(part, "NORMAL"));
        for (var i = 0; i < normals.Count; i++)
        {
            vertices[i].Normal = Mirror.Point(normals.Point3(i));
            vertices[i].Outward = Mirror.Point(outwards.Point3(i));
        }
        return normals.Count > 0;
    }

    /// <summary>The two bones with the largest shares carry the vertex.</summary>
    static void SetBones(ref Vertex vertex, in Four<int> bones, Vector4 shares)
    {
        // Shares of 0.1, 0.6, 0.3 and 0 end with first = 1 and second = 2: the old first moves
        // down at i = 1, then 0.3 displaces it. Both branches set second at i = 1, so the -1 is
        // never used as an index.
        int first = 0, second = -1;
        for (var i = 1; i < 4; i++)
            if (shares[i] > shares[first])
                (first, second) = (i, first);
            else if (second < 0 || shares[i] > shares[second])
                second = i;
        // The two shares are scaled up to make good for the dropped ones: 0.6 and 0.3 become 170
        // and 85. The second weight is the remainder, so that both add up to exactly 255.
        var sum = shares[first] + shares[second];
        vertex.Bone0 = (byte)bones[first];
        vertex.Bone1 = (byte)bones[second];
        vertex.Weight0 = (byte)(sum > 0 ? shares[first] / sum * 255 + 0.5f : 255);
        vertex.Weight1 = (byte)(255 - vertex.Weight0);
    }

    /// <summary>Our front sides are clockwise, so two corners of each triangle change places.</summary>
    static void ReadIndices(MeshPrimitive part, int firstVertex, int vertexCount, Span<ushort> indices)
    {
        var column = new Column(part.IndexAccessor);
        for (var i = 0; i < indices.Length; i++)
        {
            // Corners 0, 1, 2 are read as 0, 2, 1. The length is a multiple of three, so i + 1
            // stays in range.
            var source = i % 3 == 0 ? i : i % 3 == 1 ? i + 1 : i - 1;
            var index = part.IndexAccessor is null ? source : column.Numbers(source)[0];
            // Compared with this part's own count, before the offset is added; otherwise a bad
            // index could land in the next part's vertices.
            if (index >= vertexCount)
                throw new InvalidDataException($"a triangle uses vertex {index} of {vertexCount}");
            indices[i] = (ushort)(firstVertex + index);
        }
    }

    /// <summary>
    /// Rounds down to whole triangles: 7 gives 6. Join sizes the array, cuts the slices and
    /// advances by this number, so all three must use it.
    /// </summary>
    static int IndexCount(MeshPrimitive part) => (part.IndexAccessor ?? Accessor(part, "POSITION")!).Count / 3 * 3;

    static Accessor? Accessor(MeshPrimitive part, string attribute) => part.VertexAccessors.GetValueOrDefault(attribute);
}
