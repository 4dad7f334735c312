/*
 * Finds the nearest point by deciding whether a corner, an edge or the inside holds it. Six dot
 * products, of ab and ac with the way from each corner to the point, settle every case. The order
 * matters: edge and inside formulas rely on the corner tests having failed.
 */
using System.Numerics;

namespace Engine;

static class Triangles
{
    /// <summary>The point of a triangle that is nearest to another point; a triangle without area is a line.</summary>
    public static Vector3 Nearest(Vector3 point, Vector3 a, Vector3 b, Vector3 c)
    {
        var (ab, ac, ap) = (b - a, c - a, point - a);
        float d1 = Vector3.Dot(ab, ap), d2 = Vector3.Dot(ac, ap);
        if (d1 <= 0 && d2 <= 0)
            return a;
        var bp = point - b;
        float d3 = Vector3.Dot(ab, bp), d4 = Vector3.Dot(ac, bp);
        if (d3 >= 0 && d4 <= d3)
            return b;
        var cp = point - c;
        float d5 = Vector3.Dot(ab, cp), d6 = Vector3.Dot(ac, cp);
        if (d6 >= 0 && d5 <= d6)
            return c;
        // Not above 0 when the point lies beyond ab, seen from c, or level with it.
        var overC = d1 * d4 - d3 * d2;
        if (overC <= 0 && d1 >= 0 && d3 <= 0)
            return a + ab * Share(d1, d1 - d3);
        var overB = d5 * d2 - d1 * d6;
        if (overB <= 0 && d2 >= 0 && d6 <= 0)
            return a + ac * Share(d2, d2 - d6);
        var overA = d3 * d6 - d5 * d4;
        if (overA <= 0 && d4 - d3 >= 0 && d5 - d6 >= 0)
            return b + (c - b) * Share(d4 - d3, d4 - d3 + d5 - d6);
        var area = overA + overB + overC;
        return a + ab * (overB / area) + ac * (overC / area);

        // An edge without length would give 0 / 0.
        static float Share(float part, float whole) => whole == 0 ? 0 : part / whole;
    }
}
