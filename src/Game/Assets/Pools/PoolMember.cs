namespace Game.Assets;

/// <summary>Marks an object that belongs to a pool.</summary>
sealed class PoolMember : Component
{
    /// <summary>Each node of a model with the one that it was copied from; empty for what has code of its own, which tidies up by itself.</summary>
    Dictionary<SceneObject, SceneObject> _nodes = [];

    internal TemplatePool? Pool { get; set; }

    /// <summary>Its place among the objects that are out; -1 while it waits.</summary>
    internal int Place { get; set; } = -1;

    /// <summary>Grows with each time that an object of the pool is handed out.</summary>
    internal long Turn { get; set; }

    /// <summary>Nobody has used the object yet.</summary>
    internal void Remember(SceneObject template)
    {
        var originals = template.AllBelow();
        if (originals.TrueForAll(static node => node.Components.All(IsBody)))
            _nodes = Node.AllBelow().Zip(originals).ToDictionary();
    }

    /// <summary>
    /// Makes a model what it was: whatever hangs on it, who can tap it, how it is painted and how it lies comes from its last user, and is
    /// not for the next one.
    /// </summary>
    internal void Restore()
    {
        // Some of them take back by themselves what they have hung on it.
        foreach (var node in _nodes.Keys)
            foreach (var part in node.Components)
                if (!IsBody(part) && part is not (PoolMember or AnimationClipRefComponent))
                    node.DestroyNow(part);
        foreach (var (node, original) in _nodes)
        {
            foreach (var child in node.Children)
                if (!_nodes.ContainsKey(child))
                    ResourcePoolManager.Instance.Despawn(child);
            if (node.Get<Renderer>() is { } renderer && original.Get<Renderer>() is { } painted)
                (renderer.Enabled, renderer.SharedMaterials) = (painted.Enabled, painted.SharedMaterials);
            (node.Tag, node.Layer) = (original.Tag, original.Layer);
            (node.LocalPosition, node.LocalRotation) = (original.LocalPosition, original.LocalRotation);
            node.LocalScale = original.LocalScale;
            node.Active = original.Active;
        }
    }

    protected override void OnCopied() => Pool = null;

    protected override void OnDestroyed() => Pool?.Forget(this);

    static bool IsBody(Component part) => part is MeshRenderer or SkinnedMeshRenderer;
}
