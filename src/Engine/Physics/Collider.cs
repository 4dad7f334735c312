using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A shape that rays hit. It counts while it is enabled on an active node.</summary>
public abstract class Collider : Component
{
    static readonly List<Collider> All = [];

    /// <summary>Those that count, in no order; some may have been destroyed in this frame.</summary>
    internal static ReadOnlySpan<Collider> Standing => CollectionsMarshal.AsSpan(All);

    /// <summary>Finds where a ray enters the shape; one that starts inside a solid shape doesn't hit it.</summary>
    /// <param name="ray">Its direction has length 1.</param>
    /// <param name="distance">On the way in the longest distance that counts, on the way out that of the hit.</param>
    public abstract bool Raycast(in Ray ray, ref float distance);

    protected internal override void OnEnabled() => All.Add(this);

    protected internal override void OnDisabled() => All.Remove(this);
}
