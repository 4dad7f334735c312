namespace Engine;

/// <summary>
/// Gives the children of its node their places; inactive and destroyed ones take none, and all keep their z. It does so
/// when it starts, when it is told to, and after this frame's updates when it is flagged.
/// </summary>
public abstract class ChildLayout : Component
{
    /// <summary>Puts the children in the ordinal order of their names in place of their own.</summary>
    public bool Sorted { get; set; }

    /// <summary>Lays out once after this frame's updates.</summary>
    public bool IsFlagged { get; set; }

    /// <summary>Called once, after the next time.</summary>
    public Action? WhenLaidOut { get; set; }

    public void LayOut()
    {
        IsFlagged = false;
        var children = new List<SceneObject>();
        foreach (var child in Node.Children)
            if (child.Active)
                children.Add(child);
        Place(Sorted ? [.. children.OrderBy(static child => child.Name, StringComparer.Ordinal)] : children);
        var finished = WhenLaidOut;
        WhenLaidOut = null;
        this.Raise(finished);
    }

    protected abstract void Place(List<SceneObject> children);

    protected internal override void OnEnabled() => GameLoop.Current.Get<LayoutSystem>().Add(this);

    protected internal override void OnStart() => IsFlagged = true;
}
