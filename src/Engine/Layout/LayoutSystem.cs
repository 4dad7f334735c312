/*
 * Collects the flagged layouts while the base class steps its members, then runs them deepest
 * first, so that an outer layout measures children already in place.
 */
namespace Engine;

/// <summary>Lays out what was flagged, what lies inside before what is placed by its size.</summary>
sealed class LayoutSystem : ComponentSystem<ChildLayout>
{
    readonly List<(int Depth, ChildLayout Layout)> _flagged = [];

    public override FramePhase Phase => FramePhase.Layout;

    protected internal override void Step()
    {
        base.Step();
        if (_flagged.Count == 0)
            return;
        _flagged.Sort(static (a, b) => b.Depth.CompareTo(a.Depth));
        // Asked again, since the WhenLaidOut of an earlier layout may have switched this one off.
        foreach (var (_, layout) in _flagged)
            if (layout.IsActive)
                layout.LayOut();
        _flagged.Clear();
    }

    protected override void Step(ChildLayout layout)
    {
        if (!layout.IsFlagged || !layout.IsStarted)
            return;
        // A node without a parent gets 0 and its grandchild 2, so the grandchild goes first.
        var depth = 0;
        for (var above = layout.Node.Parent; above is not null; above = above.Parent)
            depth++;
        _flagged.Add((depth, layout));
    }
}
