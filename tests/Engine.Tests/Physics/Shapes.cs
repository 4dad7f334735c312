using System.Numerics;

namespace Engine.Tests;

/// <summary>Meshes for the tests, made of squares in x and z.</summary>
static class Shapes
{
    /// <param name="height">Of each corner; no number there leaves out the squares around it.</param>
    public static TriangleMesh Grid(int squares, float size, Func<float, float, float> height)
    {
        var corners = new List<Vector3>();
        var indices = new List<int>();
        for (var x = 0; x < squares; x++)
            for (var z = 0; z < squares; z++)
            {
                Vector3[] square = [Corner(x, z), Corner(x + 1, z), Corner(x + 1, z + 1), Corner(x, z + 1)];
                if (square.Any(corner => float.IsNaN(corner.Y)))
                    continue;
                // Corners are repeated for each square, as model files do it.
                var first = corners.Count;
                corners.AddRange(square);
                indices.AddRange([first, first + 1, first + 2, first, first + 2, first + 3]);
            }
        return new TriangleMesh([.. corners], [.. indices]);

        Vector3 Corner(int x, int z) => new(x * size, height(x * size, z * size), z * size);
    }
}
