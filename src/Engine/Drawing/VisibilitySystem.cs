/*
 * Keeps a list of components and, in each step, tests their nodes against the active cameras.
 * SeenBy answers with a bit mask; Step compares it with the last result and lets Tell report
 * changes first, then each camera that sees the node. Components that are destroyed or whose node
 * is inactive drop out, and are watched again only after another Add.
 */
namespace Engine;

/// <summary>Tells components with <see cref="ISeenByCameras"/> which cameras see their node.</summary>
public sealed class VisibilitySystem : FrameSystem
{
    /// <summary>A unit has nothing to draw before its model is in; it counts with a sphere of this size, in metres.</summary>
    const float RadiusWithoutMesh = 1.5f;

    readonly List<(Component Component, bool Visible)> _watched = [];
    readonly List<Camera> _cameras = [];

    public override FramePhase Phase => FramePhase.Visibility;

    internal void Add(Component component)
    {
        foreach (var (known, _) in _watched)
            if (known == component)
                return;
        // Starts as unseen, so the first sighting counts as becoming visible.
        _watched.Add((component, false));
    }

    protected internal override void Step()
    {
        // Steps may switch cameras.
        _cameras.Clear();
        _cameras.AddRange(Camera.Active);
        // Closes gaps in place: with the second of three destroyed, the third moves to index 1 and
        // the tail is cut. kept never passes i, so no unread entry is overwritten.
        var kept = 0;
        for (var i = 0; i < _watched.Count; i++)
        {
            var (component, wasVisible) = _watched[i];
            if (component.IsDestroyed)
                continue;
            // An inactive node counts as unseen, so its component still hears that it became
            // invisible before it drops out.
            var seenBy = component.Node.ActiveInHierarchy ? SeenBy(component.Node) : 0;
            if (seenBy != 0 != wasVisible)
                Tell(component, null, !wasVisible);
            // A mask of 5, binary 101, tells of cameras 0 and 2. An earlier call may have
            // destroyed the component, hence the check each time.
            for (var camera = 0; seenBy >> camera != 0; camera++)
                if ((seenBy >> camera & 1) != 0 && !component.IsDestroyed)
                    Tell(component, _cameras[camera], true);
            if (component.Node.ActiveInHierarchy)
                _watched[kept++] = (component, seenBy != 0);
        }
        _watched.RemoveRange(kept, _watched.Count - kept);
    }

    /// <summary>One bit for each camera.</summary>
    uint SeenBy(SceneObject node)
    {
        var (centre, radius) = node.Get<Renderer>() is { Mesh: not null } renderer
            ? (renderer.WorldBounds.Centre, renderer.WorldBounds.Extents.Length())
            : (node.Position, RadiusWithoutMesh);
        var seenBy = 0u;
        for (var i = 0; i < _cameras.Count && i < 32; i++)
            if (Layers.Holds(_cameras[i].LayerMask, node.Layer) && _cameras[i].Sees(centre, radius))
                seenBy |= 1u << i;
        return seenBy;
    }

    static void Tell(Component component, Camera? camera, bool visible)
    {
        var steps = (ISeenByCameras)component;
        try
        {
            if (camera is not null)
                steps.OnAboutToBeDrawn(camera);
            else if (visible)
                steps.OnBecameVisible();
            else
                steps.OnBecameInvisible();
        }
        catch (Exception error)
        {
            // Caught here, so that one failing component does not keep the others from their turn.
            component.LogFailure("Visibility", error);
        }
    }
}
