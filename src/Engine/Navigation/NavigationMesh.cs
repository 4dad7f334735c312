using System.Numerics;

namespace Engine;

/// <summary>
/// Triangles that can be walked on, and which of them lie side by side. Neighbours share two corners. Everything but
/// heights is worked out from above, in x and z.
/// </summary>
public sealed class NavigationMesh
{
    /// <summary>How far above or below the surface something may be and still count as standing there.</summary>
    const float Headroom = 2;

    readonly Vector3[] _corners;
    readonly int[] _indices;
    readonly int[] _neighbours;
    readonly int[] _islands;
    readonly TriangleMesh _tree;

    public NavigationMesh(TriangleMesh mesh, Matrix4x4 place)
    {
        (_corners, _indices) = Weld(mesh, place);
        _neighbours = FindNeighbours(_indices);
        _islands = FindIslands(_neighbours);
        _tree = new TriangleMesh(_corners, _indices);
        Paths = new PathFinder(this);
    }

    public int Count => _islands.Length;

    internal PathFinder Paths { get; }

    /// <summary>The point of the mesh that is nearest to another one; false when none is within the distance.</summary>
    public bool Nearest(Vector3 point, float distance, out Vector3 nearest) =>
        _tree.Nearest(point, ref distance, out nearest) >= 0;

    public bool Connects(Vector3 from, Vector3 to) =>
        Place(from, float.MaxValue, out _) is >= 0 and var start && _islands[start] == _islands[Place(to, float.MaxValue, out _)];

    internal int Neighbour(int triangle, int side) => _neighbours[triangle * 3 + side];

    /// <summary>Seen from within the triangle the first corner of a side is on the right hand.</summary>
    internal (Vector3 Right, Vector3 Left) Side(int triangle, int side) =>
        (_corners[_indices[triangle * 3 + side]], _corners[_indices[triangle * 3 + (side + 1) % 3]]);

    /// <summary>The triangle below, above or else nearest to a point, and the point moved onto it; -1 when none is near.</summary>
    internal int Place(Vector3 point, float distance, out Vector3 placed)
    {
        float down = MathF.Min(Headroom, distance), up = down;
        var below = _tree.Raycast(new Ray(point, -Vector3.UnitY), ref down);
        var above = _tree.Raycast(new Ray(point, Vector3.UnitY), ref up);
        if (below < 0 && above < 0)
            return _tree.Nearest(point, ref distance, out placed);
        var isAbove = below < 0 || above >= 0 && up < down;
        placed = point + new Vector3(0, isAbove ? up : -down, 0);
        return isAbove ? above : below;
    }

    /// <summary>Where one gets nearest to a goal without leaving the part of the mesh that a triangle belongs to.</summary>
    internal int Reachable(int from, Vector3 goal, out Vector3 reached)
    {
        var triangle = Place(goal, float.MaxValue, out reached);
        if (_islands[triangle] == _islands[from])
            return triangle;
        var distance = float.MaxValue;
        return _tree.Nearest(goal, ref distance, out reached, _islands, _islands[from]);
    }

    /// <summary>Goes a short way and slides along the mesh's edges where it would lead out.</summary>
    /// <returns>The triangle in which the way ends.</returns>
    internal int Slide(int triangle, Vector3 from, Vector3 to, out Vector3 end)
    {
        Span<int> seen = stackalloc int[48];
        seen[0] = triangle;
        var middle = (from + to) / 2;
        var reach = Plan.Distance(from, to) / 2 + 0.01f;
        var (best, bestDistance) = (triangle, float.PositiveInfinity);
        end = from;
        for (int next = 0, count = 1; next < count; next++)
        {
            var here = seen[next];
            var nearest = NearestInPlan(here, to);
            var distance = Plan.Distance(nearest, to);
            if (distance < bestDistance)
            {
                best = here;
                bestDistance = distance;
                end = nearest;
            }
            if (distance == 0)
                break;
            for (var side = 0; side < 3; side++)
            {
                var neighbour = Neighbour(here, side);
                if (neighbour < 0 || count == seen.Length || seen[..count].Contains(neighbour))
                    continue;
                var (right, left) = Side(here, side);
                if (Plan.Distance(Plan.NearestOnLine(middle, right, left), middle) <= reach)
                    seen[count++] = neighbour;
            }
        }
        end.Y = HeightAt(best, end);
        return best;
    }

    /// <summary>Whether one can go straight to a goal on the mesh from a point in a triangle.</summary>
    internal bool IsStraight(int triangle, Vector3 from, Vector3 goal)
    {
        for (int steps = 0, cameFrom = -1; steps < Count; steps++)
        {
            var next = -1;
            var isInside = true;
            for (var side = 0; side < 3 && next < 0; side++)
            {
                var (right, left) = Side(triangle, side);
                if (Plan.Turn(right, left, goal) >= 0)
                    continue;
                isInside = false;
                if (Neighbour(triangle, side) != cameFrom
                    && Plan.Turn(from, goal, left) >= 0 && Plan.Turn(from, goal, right) <= 0)
                    next = Neighbour(triangle, side);
            }
            // The right place on a floor above or below is another place.
            if (isInside)
                return MathF.Abs(HeightAt(triangle, goal) - goal.Y) < 0.1f;
            if (next < 0)
                return false;
            (cameFrom, triangle) = (triangle, next);
        }
        return false;
    }

    internal float HeightAt(int triangle, Vector3 point)
    {
        var (a, b, c) = _tree[triangle];
        var normal = Vector3.Cross(b - a, c - a);
        return a.Y - (normal.X * (point.X - a.X) + normal.Z * (point.Z - a.Z)) / normal.Y;
    }

    Vector3 NearestInPlan(int triangle, Vector3 point)
    {
        var nearest = point;
        var distance = float.PositiveInfinity;
        var inside = true;
        for (var side = 0; side < 3; side++)
        {
            var (right, left) = Side(triangle, side);
            if (Plan.Turn(right, left, point) >= 0)
                continue;
            inside = false;
            var onSide = Plan.NearestOnLine(point, right, left);
            var there = Plan.Distance(onSide, point);
            if (there < distance)
                (nearest, distance) = (onSide, there);
        }
        return inside ? point : nearest;
    }

    /// <summary>
    /// Joins corners that lie within a millimetre, since model files repeat them, leaves out what has no area from
    /// above, and turns all triangles the same way round.
    /// </summary>
    static (Vector3[] Corners, int[] Indices) Weld(TriangleMesh mesh, Matrix4x4 place)
    {
        var known = new Dictionary<(int, int, int), int>();
        var corners = new List<Vector3>();
        var indices = new List<int>();
        for (var triangle = 0; triangle < mesh.Count; triangle++)
        {
            var (a, b, c) = mesh[triangle];
            int ia = Corner(a), ib = Corner(b), ic = Corner(c);
            var turn = Plan.Turn(corners[ia], corners[ib], corners[ic]);
            if (MathF.Abs(turn) > 1e-6f)
                indices.AddRange(turn > 0 ? [ia, ib, ic] : [ia, ic, ib]);
        }
        return ([.. corners], [.. indices]);

        int Corner(Vector3 point)
        {
            point = Vector3.Transform(point, place);
            var key = ((int)MathF.Round(point.X * 1000), (int)MathF.Round(point.Y * 1000), (int)MathF.Round(point.Z * 1000));
            if (known.TryGetValue(key, out var corner))
                return corner;
            known.Add(key, corners.Count);
            corners.Add(point);
            return corners.Count - 1;
        }
    }

    static int[] FindNeighbours(int[] indices)
    {
        var neighbours = new int[indices.Length];
        Array.Fill(neighbours, -1);
        var open = new Dictionary<(int, int), int>();
        for (var side = 0; side < indices.Length; side++)
        {
            var from = indices[side];
            var to = indices[side / 3 * 3 + (side + 1) % 3];
            if (open.Remove((to, from), out var other))
                (neighbours[side], neighbours[other]) = (other / 3, side / 3);
            else
                open.TryAdd((from, to), side);
        }
        return neighbours;
    }

    static int[] FindIslands(int[] neighbours)
    {
        var islands = new int[neighbours.Length / 3];
        var open = new Stack<int>();
        for (int first = 0, island = 0; first < islands.Length; first++)
        {
            if (islands[first] != 0)
                continue;
            islands[first] = ++island;
            open.Push(first);
            while (open.TryPop(out var triangle))
                foreach (var neighbour in neighbours.AsSpan(triangle * 3, 3))
                    if (neighbour >= 0 && islands[neighbour] == 0)
                    {
                        islands[neighbour] = island;
                        open.Push(neighbour);
                    }
        }
        return islands;
    }
}
