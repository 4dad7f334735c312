/*
 * Builds a wavy square grid as a triangle mesh, leaving out the squares that isHole picks.
 */
using System.Numerics;
using Engine;

namespace Benchmarks;

/// <summary>Hilly ground of two triangles a square.</summary>
static class Ground
{
    public static TriangleMesh Make(int squares, float size, Func<int, int, bool> isHole)
    {
        var side = squares + 1;
        var corners = new Vector3[side * side];
        var indices = new List<int>();
        for (var x = 0; x < side; x++)
            for (var z = 0; z < side; z++)
            {
                var corner = x * side + z;
                corners[corner] = new Vector3(x * size, MathF.Sin(x * 0.3f) + MathF.Cos(z * 0.2f), z * size);
                // With 50 squares a side has 51 corners, so square (0, 0) gives triangles 0, 1, 51
                // and 1, 52, 51. The last row and column only close the squares before them.
                // Corners around holes stay in the array, which keeps this numbering valid.
                if (x < squares && z < squares && !isHole(x, z))
                    indices.AddRange([corner, corner + 1, corner + side, corner + 1, corner + side + 1, corner + side]);
            }
        return new TriangleMesh(corners, [.. indices]);
    }
}
