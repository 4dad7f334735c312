/*
 * Collects what stands directly in a panel and orders it for drawing. Begin empties the block, Add
 * appends entries, and Take works out alpha and clip, then sorts again only if a distance or depth
 * has changed since the last sort. An outer block goes through Take before its inner ones, which
 * read its Alpha and Clip.
 */
namespace Engine;

/// <summary>What one panel holds, as one camera sees it: from the back to the front.</summary>
sealed class PanelBlock
{
    /// <summary>Distances that differ by less come from rounding.</summary>
    const float SamePlane = 1e-5f;

    /// <summary>
    /// Scratch space shared by all blocks; two sorts must not run at once.
    /// </summary>
    static float[] _distances = new float[64];
    static int[] _indices = new int[64];
    static ulong[] _keys = new ulong[64];

    Entry[] _entries = new Entry[4];
    int _count;
    bool _isSorted;

    public struct Entry
    {
        public Component Source;
        public SceneObject Place;

        /// <summary>The content of a panel in this one.</summary>
        public PanelBlock? Inner;

        public float Distance;
        public int Depth;
        /// <summary>
        /// Counts the Add calls before this one; it survives sorting and settles ties, as
        /// Array.Sort is not stable.
        /// </summary>
        public int Order;
    }

    public Panel? Panel { get; private set; }

    /// <summary>The products of all panels around and this one.</summary>
    public float Alpha { get; private set; }

    public ViewClip Clip { get; private set; }

    public ReadOnlySpan<Entry> Entries => _entries.AsSpan(0, _count);

    public void Begin(Panel? panel)
    {
        Panel = panel;
        // Drops the references, so that the unused end of the array keeps no removed widget alive.
        _entries.AsSpan(0, _count).Clear();
        _count = 0;
        _isSorted = false;
    }

    public void Add(Component source, SceneObject place, PanelBlock? inner)
    {
        if (_count == _entries.Length)
            Array.Resize(ref _entries, 2 * _count);
        _entries[_count] = new Entry { Source = source, Place = place, Inner = inner, Order = _count };
        _count++;
    }

    public void Take(PanelBlock? outer, WidgetView view)
    {
        Alpha = Math.Clamp(Panel?.Alpha ?? 1, 0, 1) * (outer?.Alpha ?? 1);
        Clip = outer?.Clip ?? ViewClip.None;
        if (Panel is { Clips: true } panel)
            Clip = ViewClip.Of(panel, view).Inside(Clip);
        foreach (ref var entry in _entries.AsSpan(0, _count))
        {
            var distance = view.DepthOf(entry.Place.World.Translation);
            var depth = entry.Source switch { Widget widget => widget.Depth, Panel inner => inner.Depth, _ => 0 };
            if (distance == entry.Distance && depth == entry.Depth)
                continue;
            (entry.Distance, entry.Depth) = (distance, depth);
            _isSorted = false;
        }
        if (!_isSorted)
            Sort();
        _isSorted = true;
    }

    /// <summary>The farthest plane first, in a plane by depth, then as they stand in the tree.</summary>
    void Sort()
    {
        if (_keys.Length < _count)
        {
            _distances = new float[2 * _count];
            _indices = new int[2 * _count];
            _keys = new ulong[2 * _count];
        }
        // Negated, so that ascending order puts the farthest first.
        for (var i = 0; i < _count; i++)
            (_distances[i], _indices[i]) = (-_entries[i].Distance, i);
        Array.Sort(_distances, _indices, 0, _count);
        ulong plane = 0;
        for (var i = 0; i < _count; i++)
        {
            // Neighbours are compared: around distance 5, a gap of up to 0.00005 stays in the
            // plane.
            if (i > 0 && _distances[i] - _distances[i - 1] > SamePlane * Math.Max(1, MathF.Abs(_distances[i])))
                plane++;
            // Plane from bit 42, depth from bit 21, order below: depth -1 becomes 1048575 and
            // sorts before 0 at 1048576. Keys stand at the entries' present indices, since the
            // last sort moves both together.
            ref var entry = ref _entries[_indices[i]];
            _keys[_indices[i]] = plane << 42 | (ulong)(Math.Clamp(entry.Depth, -(1 << 20), (1 << 20) - 1) + (1 << 20)) << 21 | (uint)entry.Order;
        }
        Array.Sort(_keys, _entries, 0, _count);
    }
}
