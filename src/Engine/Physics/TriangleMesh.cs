using System.Numerics;

namespace Engine;

/// <summary>Triangles that can be asked for the nearest one, along a ray or around a point, without trying them all.</summary>
public sealed class TriangleMesh
{
    const int LeafSize = 4;

    // Every split leaves at least an eighth on each side, which keeps the tree flatter than this for any mesh that fits.
    const int DeepestTree = 160;

    readonly Vector3[] _positions;
    readonly int[] _indices;
    readonly int[] _order;
    readonly Box[] _boxes;
    int _boxCount = 1;

    /// <param name="indices">Three to a triangle.</param>
    public TriangleMesh(Vector3[] positions, int[] indices)
    {
        if (indices.Length % 3 != 0 || indices.Any(index => (uint)index >= positions.Length))
            throw new InvalidDataException("A triangle has corners that don't exist");
        if (positions.Any(position => !float.IsFinite(position.X + position.Y + position.Z)))
            throw new InvalidDataException("A corner has no finite place");
        _positions = positions;
        _indices = indices;
        _order = [.. Enumerable.Range(0, indices.Length / 3)];
        _boxes = new Box[Math.Max(1, 2 * _order.Length)];
        Build(0, 0, _order.Length, new Vector3[_order.Length]);
    }

    public int Count => _order.Length;

    public (Vector3 A, Vector3 B, Vector3 C) this[int triangle] =>
        (_positions[_indices[triangle * 3]], _positions[_indices[triangle * 3 + 1]], _positions[_indices[triangle * 3 + 2]]);

    /// <summary>The first triangle on a ray's way, whichever side it shows; -1 when there is none.</summary>
    /// <param name="distance">In lengths of the direction: the longest that counts, then that of the hit.</param>
    public int Raycast(in Ray ray, ref float distance)
    {
        var found = -1;
        if (_order.Length == 0)
            return found;
        var inverse = new Vector3(Inverse(ray.Direction.X), Inverse(ray.Direction.Y), Inverse(ray.Direction.Z));
        Span<int> open = stackalloc int[DeepestTree];
        open[0] = 0;
        for (var count = 1; count > 0;)
        {
            ref readonly var box = ref _boxes[open[--count]];
            if (EntryOf(box.Bounds, ray.Start, inverse) > distance)
                continue;
            if (box.Count > 0)
            {
                foreach (var triangle in _order.AsSpan(box.First, box.Count))
                    if (Hits(ray, triangle, ref distance))
                        found = triangle;
                continue;
            }
            // The nearer side goes on top.
            var leftFirst = EntryOf(_boxes[box.First].Bounds, ray.Start, inverse) <= EntryOf(_boxes[box.First + 1].Bounds, ray.Start, inverse);
            open[count++] = leftFirst ? box.First + 1 : box.First;
            open[count++] = leftFirst ? box.First : box.First + 1;
        }
        return found;
    }

    /// <summary>The triangle nearest to a point; -1 when none is within the distance.</summary>
    /// <param name="distance">The longest that counts, then that to the nearest point.</param>
    /// <param name="groups">The group of each triangle, when only those of one group count.</param>
    public int Nearest(Vector3 point, ref float distance, out Vector3 nearest, int[]? groups = null, int group = 0)
    {
        nearest = point;
        var found = -1;
        if (_order.Length == 0)
            return found;
        var limit = distance * distance;
        Span<int> open = stackalloc int[DeepestTree];
        open[0] = 0;
        for (var count = 1; count > 0;)
        {
            ref readonly var box = ref _boxes[open[--count]];
            if (DistanceTo(box.Bounds, point) > limit)
                continue;
            if (box.Count > 0)
            {
                foreach (var triangle in _order.AsSpan(box.First, box.Count))
                {
                    if (groups is not null && groups[triangle] != group)
                        continue;
                    var (a, b, c) = this[triangle];
                    var here = Triangles.Nearest(point, a, b, c);
                    var there = Vector3.DistanceSquared(here, point);
                    if (there < limit || there == limit && found < 0)
                    {
                        limit = there;
                        nearest = here;
                        found = triangle;
                    }
                }
                continue;
            }
            var leftFirst = DistanceTo(_boxes[box.First].Bounds, point) <= DistanceTo(_boxes[box.First + 1].Bounds, point);
            open[count++] = leftFirst ? box.First + 1 : box.First;
            open[count++] = leftFirst ? box.First : box.First + 1;
        }
        if (found >= 0)
            distance = MathF.Sqrt(limit);
        return found;
    }

    void Build(int box, int first, int count, Vector3[] middles)
    {
        var bounds = Bounds.Empty;
        var middleBounds = Bounds.Empty;
        for (var i = first; i < first + count; i++)
        {
            var (a, b, c) = this[_order[i]];
            bounds = bounds.With(a).With(b).With(c);
            middles[i] = (a + b + c) / 3;
            middleBounds = middleBounds.With(middles[i]);
        }
        if (count <= LeafSize)
        {
            _boxes[box] = new Box(bounds, first, count);
            return;
        }
        var size = middleBounds.Size;
        var axis = size.X >= size.Y && size.X >= size.Z ? 0 : size.Y >= size.Z ? 1 : 2;
        var left = SplitAt(middleBounds.Centre[axis], axis, first, count, middles);
        if (left < count / 8 || left > count - count / 8)
        {
            Array.Sort(middles, _order, first, count, AxisOrder.Along[axis]);
            left = count / 2;
        }
        var sides = _boxCount;
        _boxCount += 2;
        _boxes[box] = new Box(bounds, sides, 0);
        Build(sides, first, left, middles);
        Build(sides + 1, first + left, count - left, middles);
    }

    int SplitAt(float limit, int axis, int first, int count, Vector3[] middles)
    {
        var left = first;
        for (var i = first; i < first + count; i++)
        {
            if (middles[i][axis] >= limit)
                continue;
            (_order[left], _order[i]) = (_order[i], _order[left]);
            (middles[left], middles[i]) = (middles[i], middles[left]);
            left++;
        }
        return left - first;
    }

    bool Hits(in Ray ray, int triangle, ref float distance)
    {
        var (a, b, c) = this[triangle];
        var (ab, ac) = (b - a, c - a);
        var across = Vector3.Cross(ray.Direction, ac);
        var volume = Vector3.Dot(ab, across);
        if (volume == 0)
            return false;
        var from = ray.Start - a;
        var u = Vector3.Dot(from, across) / volume;
        var other = Vector3.Cross(from, ab);
        var v = Vector3.Dot(ray.Direction, other) / volume;
        var way = Vector3.Dot(ac, other) / volume;
        // A hair more than the triangle, so that no ray slips through between two neighbours.
        const float hair = -1e-5f;
        if (!(u >= hair && v >= hair && u + v <= 1 - hair && way >= 0 && way <= distance))
            return false;
        distance = way;
        return true;
    }

    /// <summary>Where a ray enters a box, endless when it misses.</summary>
    static float EntryOf(in Bounds box, Vector3 start, Vector3 inverse)
    {
        var low = (box.Min - start) * inverse;
        var high = (box.Max - start) * inverse;
        var near = Vector3.Min(low, high);
        var far = Vector3.Max(low, high);
        var enter = MathF.Max(0, MathF.Max(near.X, MathF.Max(near.Y, near.Z)));
        return enter <= MathF.Min(far.X, MathF.Min(far.Y, far.Z)) * 1.00001f ? enter : float.PositiveInfinity;
    }

    /// <summary>Never endless, since 0 times endless would be no number for a ray that runs within a box's side.</summary>
    static float Inverse(float way) => MathF.Abs(way) < 1e-20f ? MathF.CopySign(1e20f, way) : 1 / way;

    static float DistanceTo(in Bounds box, Vector3 point) =>
        Vector3.DistanceSquared(point, Vector3.Clamp(point, box.Min, box.Max));

    /// <param name="First">The first of its triangles, or the first of its two sides when it has none itself.</param>
    readonly record struct Box(Bounds Bounds, int First, int Count);

    sealed class AxisOrder(int axis) : IComparer<Vector3>
    {
        public static readonly AxisOrder[] Along = [new(0), new(1), new(2)];

        public int Compare(Vector3 a, Vector3 b) => a[axis].CompareTo(b[axis]);
    }
}
