using System.Numerics;

namespace Engine;

/// <param name="Point">Where the ray enters the collider.</param>
public readonly record struct RayHit(Collider Collider, Vector3 Point, float Distance)
{
    public SceneObject Node => Collider.Node;
}

public static class Physics
{
    /// <summary>The nearest collider on the way, trigger boxes included.</summary>
    /// <param name="layers">Only nodes on these layers count.</param>
    public static bool Raycast(Ray ray, float length, int layers, out RayHit hit)
    {
        Collider? nearest = null;
        var size = ray.Direction.Length();
        if (!(size > 0))
        {
            hit = default;
            return false;
        }
        ray = ray with { Direction = ray.Direction / size };
        foreach (var collider in Collider.Standing)
            if (Layers.Holds(layers, collider.Node.Layer) && collider.IsActive && collider.Raycast(ray, ref length))
                nearest = collider;
        hit = nearest is null ? default : new RayHit(nearest, ray.At(length), length);
        return nearest is not null;
    }

    /// <summary>All colliders on the way, in no order.</summary>
    /// <inheritdoc cref="Raycast"/>
    public static List<RayHit> RaycastAll(Ray ray, float length, int layers)
    {
        List<RayHit> hits = [];
        ray = ray with { Direction = Vector3.Normalize(ray.Direction) };
        foreach (var collider in Collider.Standing)
        {
            var distance = length;
            if (Layers.Holds(layers, collider.Node.Layer) && collider.IsActive && collider.Raycast(ray, ref distance))
                hits.Add(new RayHit(collider, ray.At(distance), distance));
        }
        return hits;
    }
}
