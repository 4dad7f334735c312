using System.Numerics;

namespace ContentBuilder.Shapes;

/// <summary>Turns melted shapes into triangles: one corner in each cell of a grid that the surface crosses, then pulled onto it.</summary>
static class SurfaceNet
{
    const float FinestGrid = 0.006f;

    /// <summary>How many cells beside a cut the surface ends in its edge.</summary>
    const float EdgeReach = 0.7f;

    /// <param name="grid">The cells' size; thin parts get smaller ones, or they would tear.</param>
    public static SolidMesh Build(Part part, float grid)
    {
        var thinnest = part.Shapes.Min(static shape => shape.Thinnest) + part.Thicker;
        var cell = part.Grid > 0 ? part.Grid : Math.Clamp(thinnest * 1.1f, FinestGrid, grid);
        var box = part.Bounds.Grown(cell * 1.5f);
        var size = (box.High - box.Low) / cell;
        int width = (int)size.X + 2, height = (int)size.Y + 2, depth = (int)size.Z + 2;
        var field = Sample(part, box.Low, cell, width, height, depth);

        var mesh = new SolidMesh();
        var corners = new int[field.Length];
        for (var z = 0; z + 1 < depth; z++)
            for (var y = 0; y + 1 < height; y++)
                for (var x = 0; x + 1 < width; x++)
                {
                    var at = (z * height + y) * width + x;
                    if (Crossing(field, at, width, width * height) is { } crossing)
                        corners[at] = mesh.Add(part.CornerAt(OntoSurface(part, box.Low + (new Vector3(x, y, z) + crossing) * cell, cell)));
                }

        int[] steps = [1, width, width * height];
        for (var z = 1; z + 1 < depth; z++)
            for (var y = 1; y + 1 < height; y++)
                for (var x = 1; x + 1 < width; x++)
                {
                    var at = (z * height + y) * width + x;
                    for (var axis = 0; axis < 3; axis++)
                    {
                        bool inside = field[at] < 0, otherInside = field[at + steps[axis]] < 0;
                        if (inside == otherInside)
                            continue;
                        int u = steps[(axis + 1) % 3], v = steps[(axis + 2) % 3];
                        int a = corners[at - u - v], b = corners[at - v], c = corners[at], d = corners[at - u];
                        if (inside)
                            AddQuad(mesh, a, b, c, d);
                        else
                            AddQuad(mesh, a, d, c, b);
                    }
                }
        return mesh;
    }

    static float[] Sample(Part part, Vector3 low, float cell, int width, int height, int depth)
    {
        var field = new float[width * height * depth];
        Parallel.For(0, depth, z =>
        {
            for (var y = 0; y < height; y++)
                for (var x = 0; x < width;)
                {
                    var distance = part.Distance(low + new Vector3(x, y, z) * cell);
                    // Far from the surface most of the row can be left out; distances are rough there, so only a part of the way.
                    var skip = Math.Max(1, (int)(MathF.Abs(distance) * 0.4f / cell));
                    for (var end = Math.Min(x + skip, width); x < end; x++)
                        field[(z * height + y) * width + x] = distance;
                }
        });
        return field;
    }

    /// <summary>The middle of the places where the surface crosses the cell's edges, or null.</summary>
    static Vector3? Crossing(float[] field, int at, int row, int slice)
    {
        Span<float> distances = [field[at], field[at + 1], field[at + row], field[at + row + 1],
            field[at + slice], field[at + slice + 1], field[at + slice + row], field[at + slice + row + 1]];
        var sum = Vector3.Zero;
        var count = 0;
        for (var from = 0; from < 8; from++)
            for (var bit = 1; bit < 8; bit <<= 1)
            {
                var to = from | bit;
                if (to == from || distances[from] < 0 == distances[to] < 0)
                    continue;
                var share = distances[from] / (distances[from] - distances[to]);
                var start = new Vector3(from & 1, from >> 1 & 1, from >> 2);
                sum += start + share * new Vector3(bit & 1, bit >> 1 & 1, bit >> 2);
                count++;
            }
        return count > 0 ? sum / count : null;
    }

    static Vector3 OntoSurface(Part part, Vector3 start, float cell)
    {
        var point = start;
        for (var i = 0; i < 4; i++)
        {
            var slope = part.Slope(point);
            point -= slope * (part.Distance(point) / slope.LengthSquared());
        }
        point = Vector3.Distance(point, start) < cell ? point : start;
        return part.EdgeNear(point, EdgeReach * cell) ?? point;
    }

    /// <summary>Cut along the shorter way across, which keeps round things round.</summary>
    static void AddQuad(SolidMesh mesh, int a, int b, int c, int d)
    {
        if (Far(a, c) <= Far(b, d))
            mesh.Quad(a, b, c, d);
        else
            mesh.Quad(b, c, d, a);

        float Far(int from, int to) => Vector3.DistanceSquared(mesh.Corners[from].Position, mesh.Corners[to].Position);
    }
}
