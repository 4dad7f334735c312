using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A node with the box in which it takes the pointer.</summary>
readonly record struct TouchPlace(SceneObject Node, TurnedBox Box);

/// <summary>
/// Finds the node of the interface under a point of the screen. Only box colliders count, whatever is to be seen there:
/// those of the front camera first, then the nearest, then what is drawn later.
/// </summary>
static class Picking
{
    /// <summary>Distances that differ by less come from rounding.</summary>
    const float SamePlane = 1e-5f;

    static readonly List<TouchPlace> Now = [];

    /// <param name="isMeant">Without it all nodes are.</param>
    public static SceneObject? NodeAt(Vector2 point, Func<SceneObject, bool>? isMeant = null)
    {
        Collect(Now);
        return NodeAt(point, CollectionsMarshal.AsSpan(Now), isMeant);
    }

    /// <summary>The same among what stood there at another time. Which of two was in front, they say as they stand now.</summary>
    public static SceneObject? NodeAt(Vector2 point, ReadOnlySpan<TouchPlace> places, Func<SceneObject, bool>? isMeant)
    {
        var cameras = Camera.Active;
        for (var i = cameras.Count - 1; i >= 0; i--)
            if (cameras[i] is { DrawsInterface: true, Target: null } camera && camera.PixelRect.Contains(point)
                && NodeAt(point, camera, places, isMeant) is { } node)
                return node;
        return null;
    }

    /// <summary>Puts all that takes the pointer now into a list.</summary>
    public static void Collect(List<TouchPlace> places)
    {
        var layers = 0;
        var cameras = Camera.Active;
        for (var i = 0; i < cameras.Count; i++)
            if (cameras[i] is { DrawsInterface: true, Target: null } camera)
                layers |= camera.LayerMask;
        places.Clear();
        foreach (var collider in Collider.Standing)
            if (collider is BoxCollider { IsActive: true, Node: var node } box && Layers.Holds(layers, node.Layer))
                places.Add(new(node, box.Box));
    }

    static SceneObject? NodeAt(Vector2 point, Camera camera, ReadOnlySpan<TouchPlace> places, Func<SceneObject, bool>? isMeant)
    {
        var ray = camera.RayThrough(point);
        SceneObject? front = null;
        foreach (ref readonly var place in places)
        {
            var node = place.Node;
            var distance = camera.Far - camera.Near;
            if (Layers.Holds(camera.LayerMask, node.Layer)
                && place.Box.Raycast(ray, ref distance)
                && (node.GetAbove<Panel>()?.Shows(ray.At(distance)) ?? true)
                && (isMeant is null || isMeant(node))
                && (front is null || IsInFront(node, front)))
                front = node;
        }
        return front;
    }

    public static bool IsInFront(SceneObject one, SceneObject other)
    {
        if (Distance(one, other) is var gap and not 0)
            return gap > 0;
        // What has gone can't say any more: it is what lies in front that goes.
        if (one.ActiveInHierarchy != other.ActiveInHierarchy)
            return other.ActiveInHierarchy;
        // Side by side: panels draw as blocks, so what counts are the two that stand in the same panel.
        var (a, b) = (Entry.Of(one), Entry.Of(other));
        while (a.Panel != b.Panel)
            if (a.Nesting >= b.Nesting)
                a = a.Outwards();
            else
                b = b.Outwards();
        if (Distance(a.Node, b.Node) is var blocks and not 0)
            return blocks > 0;
        return a.Depth != b.Depth ? a.Depth > b.Depth : IsAfter(a.Node, b.Node);
    }

    /// <summary>How far the first node stands before the second.</summary>
    static float Distance(SceneObject one, SceneObject other)
    {
        var gap = other.Position.Z - one.Position.Z;
        return MathF.Abs(gap) > SamePlane ? gap : 0;
    }

    /// <summary>Whether a node comes later in the tree; children come after their parents.</summary>
    static bool IsAfter(SceneObject one, SceneObject other)
    {
        var (depth, otherDepth) = (Generation(one), Generation(other));
        for (; depth > otherDepth; depth--)
        {
            if (one.Parent == other)
                return true;
            one = one.Parent!;
        }
        for (; otherDepth > depth; otherDepth--)
        {
            if (other.Parent == one)
                return false;
            other = other.Parent!;
        }
        while (one.Parent != other.Parent)
            (one, other) = (one.Parent!, other.Parent!);
        return one.SiblingIndex > other.SiblingIndex;

        static int Generation(SceneObject node) => node.Parent is null ? 0 : 1 + Generation(node.Parent);
    }

    /// <summary>A node, or a panel with all in it, among what a panel draws.</summary>
    readonly record struct Entry(SceneObject Node, Panel? Panel, int Depth)
    {
        public int Nesting
        {
            get
            {
                var count = 0;
                for (var panel = Panel; panel is not null; panel = panel.Outer)
                    count++;
                return count;
            }
        }

        public static Entry Of(SceneObject node) => new(node, node.GetAbove<Panel>(), node.GetBelow<Widget>(withInactive: false)?.Depth ?? 0);

        public Entry Outwards() => new(Panel!.Node, Panel.Outer, Panel.Depth);
    }
}
