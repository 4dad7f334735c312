using System.Numerics;

namespace Engine;

/// <summary>The mesh that agents walk on: that of the map which came last, else the one that was handed in.</summary>
public static class Navigation
{
    static readonly List<WalkableArea> Areas = [];
    static NavigationMesh? _own;

    public static NavigationMesh? Mesh => Areas is [.., var last] ? last.Mesh : _own;

    /// <summary>For a map whose triangles come in a file of their own; null takes them away.</summary>
    public static void Use(TriangleMesh? triangles) =>
        _own = triangles is null ? null : new NavigationMesh(triangles, Matrix4x4.Identity);

    /// <summary>The point of the mesh that is nearest to another one; false when none is within the distance.</summary>
    public static bool Nearest(Vector3 point, float distance, out Vector3 nearest)
    {
        nearest = point;
        return Mesh is { } mesh && mesh.Nearest(point, distance, out nearest);
    }

    /// <summary>Whether one can walk from one place to another, or at least from near the one to near the other.</summary>
    public static bool Connects(Vector3 from, Vector3 to) => Mesh is { } mesh && mesh.Connects(from, to);

    internal static void Add(WalkableArea area) => Areas.Add(area);

    internal static void Remove(WalkableArea area) => Areas.Remove(area);
}

/// <summary>Makes the triangles at its node the ones that agents walk on, while it is enabled.</summary>
public sealed class WalkableArea : Component
{
    Matrix4x4 _place;

    /// <summary>Set before the node enters the scene.</summary>
    public TriangleMesh? Triangles { get; set; }

    internal NavigationMesh? Mesh
    {
        get
        {
            if (Triangles is not null && (field is null || _place != Node.World))
                field = new NavigationMesh(Triangles, _place = Node.World);
            return field;
        }
    }

    protected internal override void OnEnabled() => Navigation.Add(this);

    protected internal override void OnDisabled() => Navigation.Remove(this);
}
