/*
 * Joins the two ends of one edge after another until few enough triangles are left. Reduce copies
 * the mesh into arrays, Prepare gives the corners quadrics that measure how far a place lies from
 * the surfaces around them and queues the edges by cost, Run takes the cheapest first, and Result
 * packs what remains into a new mesh. Outdated entries stay in the queue, and version numbers tell
 * Run to pass over them. Indices, triangle lists and counts must change together, which Collapse
 * sees to.
 */
using System.Numerics;

namespace ContentBuilder.Shapes;

/// <summary>Makes a smaller version of a mesh: the edge whose loss shows least goes first, closed bodies stay closed.</summary>
class EdgeCollapse
{
    /// <summary>How much a difference of colour along an edge counts as a difference of shape.</summary>
    const float ColourWeight = 0.15f;

    /// <summary>Open edges stay where they are.</summary>
    const float BorderWeight = 10;

    /// <summary>How far a corner may leave them all the same. Further, and a skirt would be slit from the waist to the hem.</summary>
    const float BorderGives = 0.06f;

    /// <summary>No part becomes less than a prism, or thin ones would vanish.</summary>
    const int FewestInPart = 8;

    readonly Corner[] _corners;
    /// <summary>
    /// Triangle t has its corners at 3t to 3t + 2 in _indices; these lists must name just the
    /// triangles that are left.
    /// </summary>
    readonly List<int>[] _trianglesOf;
    readonly int[] _indices;
    readonly Quadric[] _quadrics;
    /// <summary>
    /// Starts at 0 and grows whenever another corner is merged into this one; -1 once the corner
    /// itself is gone.
    /// </summary>
    readonly int[] _versions;
    readonly bool[] _isAtBorder;
    readonly PriorityQueue<Candidate, double> _queue = new();
    /// <summary>
    /// Scratch sets, emptied by each CollectAround, so their content can't be kept from one check
    /// to the next.
    /// </summary>
    readonly HashSet<int> _around = [], _shared = [];
    readonly Dictionary<int, int> _leftInPart;
    int _triangles;

    readonly record struct Candidate(int From, int To, int FromVersion, int ToVersion, Vector3 Place);

    EdgeCollapse(SolidMesh mesh)
    {
        _corners = [.. mesh.Corners];
        _indices = [.. mesh.Indices];
        _triangles = mesh.Triangles;
        _leftInPart = _indices.CountBy(index => _corners[index].Part).ToDictionary(static part => part.Key, static part => part.Value / 3);
        _quadrics = new Quadric[_corners.Length];
        _versions = new int[_corners.Length];
        _isAtBorder = new bool[_corners.Length];
        _trianglesOf = new List<int>[_corners.Length];
        for (var i = 0; i < _trianglesOf.Length; i++)
            _trianglesOf[i] = new List<int>(8);
        for (var i = 0; i < _indices.Length; i++)
            _trianglesOf[_indices[i]].Add(i / 3);
    }

    /// <param name="keep">How much the surroundings of a corner matter; 1 if not given.</param>
    public static SolidMesh Reduce(SolidMesh mesh, int triangles, Func<Corner, float>? keep = null)
    {
        // The caller gets the same mesh back here, not a copy.
        if (mesh.Triangles <= triangles)
            return mesh;
        var work = new EdgeCollapse(mesh);
        work.Prepare(keep ?? (static _ => 1));
        work.Run(triangles);
        return work.Result();
    }

    void Prepare(Func<Corner, float> keep)
    {
        for (var triangle = 0; triangle < _triangles; triangle++)
        {
            var (a, b, c) = CornersOf(triangle);
            var normal = Vector3.Cross(At(b) - At(a), At(c) - At(a));
            var area = normal.Length() / 2;
            // Without an area there is no direction, and the division below would spoil the
            // quadrics with NaN.
            if (area < 1e-12f)
                continue;
            // Weighted by area, so that a surface counts the same however finely it is cut. Only
            // the first corner is asked how much it matters, for the whole triangle.
            var quadric = Quadric.Of(normal / (2 * area), At(a), area * keep(_corners[a]));
            _quadrics[a] += quadric;
            _quadrics[b] += quadric;
            _quadrics[c] += quadric;
        }
        for (var i = 0; i < _indices.Length; i++)
        {
            // The next corner round the same triangle: index 3 leads to 4, 4 to 5, and 5 back to
            // 3.
            int from = _indices[i], to = _indices[i % 3 == 2 ? i - 2 : i + 1];
            var isBorder = CountShared(from, to) == 1;
            if (isBorder)
                AddBorder(i / 3, from, to);
            // Two neighbours that wind the same way name their common edge in opposite directions,
            // so one of them queues it. A border edge turns up once and is queued either way.
            if (from < to || isBorder)
                Enqueue(from, to);
        }
    }

    void AddBorder(int triangle, int from, int to)
    {
        _isAtBorder[from] = _isAtBorder[to] = true;
        var (a, b, c) = CornersOf(triangle);
        var edge = At(to) - At(from);
        // A plane through the edge, upright on its triangle: leaving the border costs something
        // even where the surface is flat and its own quadrics would allow it.
        var wall = Vector3.Cross(edge, Vector3.Cross(At(b) - At(a), At(c) - At(a)));
        if (wall.LengthSquared() < 1e-20f)
            return;
        var quadric = Quadric.Of(Vector3.Normalize(wall), At(from), edge.LengthSquared() * BorderWeight);
        _quadrics[from] += quadric;
        _quadrics[to] += quadric;
    }

    void Run(int triangles)
    {
        // May end above the goal if the queue runs dry, or one below it, since an edge inside a
        // surface takes two triangles with it. An edge refused by IsSound returns only when a
        // collapse beside it queues it again.
        while (_triangles > triangles && _queue.TryDequeue(out var edge, out _))
            if (_versions[edge.From] == edge.FromVersion && _versions[edge.To] == edge.ToVersion && IsSound(edge))
                Collapse(edge);
    }

    void Collapse(Candidate edge)
    {
        var (from, to) = (edge.From, edge.To);
        var way = At(to) - At(from);
        // Where the new place lies along the edge: from 0 to 2 on one axis, a place at 0.5 gives
        // 0.5 * 2 / 4 = 0.25. The lower limit avoids dividing by zero when both ends coincide.
        var share = Math.Clamp(Vector3.Dot(edge.Place - At(from), way) / MathF.Max(way.LengthSquared(), 1e-12f), 0, 1);
        _corners[to] = Corner.Mix(_corners[from], _corners[to], share) with { Position = edge.Place };
        // The sum remembers the planes of all corners merged so far, so errors are measured
        // against the first surface and don't creep.
        _quadrics[to] += _quadrics[from];
        _isAtBorder[to] |= _isAtBorder[from];
        foreach (var triangle in _trianglesOf[from])
        {
            var (a, b, c) = CornersOf(triangle);
            if (a == to || b == to || c == to)
            {
                // The list of the lost corner is being walked through and must not change here; it
                // is cleared afterwards.
                foreach (var corner in (ReadOnlySpan<int>)[a, b, c])
                    if (corner != from)
                        _trianglesOf[corner].Remove(triangle);
                // Result knows a lost triangle by its first index alone.
                _indices[triangle * 3] = -1;
                _triangles--;
                _leftInPart[_corners[to].Part]--;
                continue;
            }
            for (var i = triangle * 3; i < triangle * 3 + 3; i++)
                if (_indices[i] == from)
                    _indices[i] = to;
            _trianglesOf[to].Add(triangle);
        }
        _trianglesOf[from].Clear();
        _versions[from] = -1;
        // Makes every queued edge of this corner outdated, as its place and quadric have changed;
        // the loop below queues them afresh.
        _versions[to]++;
        CollectAround(to, _around);
        foreach (var corner in _around)
            Enqueue(corner, to);
    }

    /// <summary>No triangle may turn over, and no body may fold into a sheet.</summary>
    bool IsSound(Candidate edge)
    {
        if (_leftInPart[_corners[edge.From].Part] <= FewestInPart)
            return false;
        CollectAround(edge.From, _around);
        CollectAround(edge.To, _shared);
        _shared.IntersectWith(_around);
        var sides = CountShared(edge.From, edge.To);
        // Each triangle at the edge accounts for one common neighbour. A further one means a ring
        // of three edges with no triangle between them, which would be pinched together. The
        // border limit applies to edges with two triangles; an edge of the border itself may
        // shorten along it.
        if (_shared.Count != sides || sides == 2 && (LeavesBorder(edge.From, edge.Place) || LeavesBorder(edge.To, edge.Place)))
            return false;
        // Both ends move to the new place, so the remaining triangles of each are checked.
        return !TurnsOver(edge.From, edge.To, edge.Place) && !TurnsOver(edge.To, edge.From, edge.Place);
    }

    bool LeavesBorder(int corner, Vector3 place) => _isAtBorder[corner] && Vector3.Distance(At(corner), place) > BorderGives;

    bool TurnsOver(int moved, int other, Vector3 place)
    {
        var left = 0;
        foreach (var triangle in _trianglesOf[moved])
        {
            var (a, b, c) = CornersOf(triangle);
            if (a == other || b == other || c == other)
                continue;
            left++;
            var before = Vector3.Cross(At(b) - At(a), At(c) - At(a));
            Vector3 newA = a == moved ? place : At(a), newB = b == moved ? place : At(b), newC = c == moved ? place : At(c);
            var after = Vector3.Cross(newB - newA, newC - newA);
            // Refuses a turn of more than about 75 degrees, whose cosine is 0.25. Triangles
            // without area pass, as 0 is not less than 0.
            if (Vector3.Dot(before, after) < 0.25f * before.Length() * after.Length())
                return true;
        }
        // A corner whose triangles would all vanish with the edge may not go, or a lone triangle
        // could disappear.
        return left == 0;
    }

    void Enqueue(int from, int to)
    {
        var quadric = _quadrics[from] + _quadrics[to];
        var middle = (At(from) + At(to)) / 2;
        var length = Vector3.Distance(At(from), At(to));
        // The best place may be missing, so the middle stands in; then the middle and both ends
        // are tried, and win only with a smaller error.
        var place = quadric.Best(middle, length) ?? middle;
        var error = quadric.Error(place);
        foreach (var other in (ReadOnlySpan<Vector3>)[middle, At(from), At(to)])
            if (quadric.Error(other) < error)
                (place, error) = (other, quadric.Error(other));
        // Colour counts with the fourth power of the length, like an area times a squared
        // distance. Colours 1 apart on an edge of 0.1 add 0.01 * 0.15 * 0.01 = 0.000015.
        var colour = Vector4.DistanceSquared(_corners[from].Colour, _corners[to].Colour);
        // The length keeps flat places from being eaten up into slivers.
        var cost = Math.Max(error, 0) + length * length * (colour * ColourWeight * length * length + 1e-7);
        _queue.Enqueue(new Candidate(from, to, _versions[from], _versions[to], place), cost);
    }

    void CollectAround(int corner, HashSet<int> around)
    {
        around.Clear();
        foreach (var triangle in _trianglesOf[corner])
        {
            var (a, b, c) = CornersOf(triangle);
            around.Add(a);
            around.Add(b);
            around.Add(c);
        }
        around.Remove(corner);
    }

    /// <summary>The number of triangles on both sides of an edge.</summary>
    int CountShared(int from, int to)
    {
        var count = 0;
        foreach (var triangle in _trianglesOf[from])
            if (_indices[triangle * 3] == to || _indices[triangle * 3 + 1] == to || _indices[triangle * 3 + 2] == to)
                count++;
        return count;
    }

    SolidMesh Result()
    {
        var mesh = new SolidMesh();
        var places = new Dictionary<int, int>();
        foreach (var index in _indices.Chunk(3).Where(static triangle => triangle[0] >= 0).SelectMany(static triangle => triangle))
        {
            // A corner is added when first met and shared afterwards, so merged ones drop out
            // while the triangles keep their order and winding.
            if (!places.TryGetValue(index, out var place))
                places.Add(index, place = mesh.Add(_corners[index]));
            mesh.Indices.Add(place);
        }
        return mesh;
    }

    Vector3 At(int corner) => _corners[corner].Position;

    (int, int, int) CornersOf(int triangle) => (_indices[triangle * 3], _indices[triangle * 3 + 1], _indices[triangle * 3 + 2]);
}
