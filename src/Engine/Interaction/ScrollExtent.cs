using System.Numerics;

namespace Engine;

/// <summary>
/// How the content of a scroll view lies behind its window. Both axes count from the start, which is the upper left corner.
/// </summary>
/// <param name="Hidden">How much of the content lies before the window; negative for a gap.</param>
/// <param name="Excess">How much longer than the window the content is.</param>
readonly record struct ScrollExtent(Vector2 Hidden, Vector2 Excess)
{
    const float Rounding = 0.01f;

    /// <summary>The way that content moves on the screen when more of it is to be hidden.</summary>
    static readonly Vector2 Forward = new(-1, 1);

    public static ScrollExtent Of(Panel panel)
    {
        var content = panel.Node.BoundsOfWidgets();
        if (content.IsEmpty || !panel.Clips)
            return default;
        var corner = panel.ClipCentre - panel.ClipSize / 2 + panel.ClipSoftness;
        var window = panel.ClipSize - 2 * panel.ClipSoftness;
        return new ScrollExtent(
            new Vector2(corner.X - content.Min.X, content.Max.Y - corner.Y - window.Y),
            new Vector2(content.Size.X, content.Size.Y) - window);
    }

    /// <summary>Which axes have something to scroll.</summary>
    public bool Overflows(int axis) => Excess[axis] > Rounding;

    /// <summary>From 0 at the start to 1 at the end.</summary>
    public float Amount(int axis) => Overflows(axis) ? Math.Clamp(Hidden[axis] / Excess[axis], 0, 1) : 0;

    /// <summary>What part of the content fits into the window.</summary>
    public float Share(int axis, Vector2 window) => Overflows(axis) ? window[axis] / (window[axis] + Excess[axis]) : 1;

    /// <summary>The same when the content has moved on the screen.</summary>
    public ScrollExtent After(Vector2 way) => this with { Hidden = Hidden + Forward * way };

    /// <summary>The move that brings the content to an amount on both axes.</summary>
    public Vector2 WayTo(Vector2 amount) => Forward * (Vector2.Max(Excess, Vector2.Zero) * amount - Hidden);

    /// <summary>The move that closes gaps at the edges; what fits goes to the start, unless all of it is to be seen.</summary>
    public Vector2 WayInside()
    {
        var way = Vector2.Zero;
        for (var axis = 0; axis < 2; axis++)
            way[axis] = Overflows(axis) ? Math.Clamp(Hidden[axis], 0, Excess[axis]) - Hidden[axis]
                : Hidden[axis] <= Rounding && Hidden[axis] >= Excess[axis] - Rounding ? 0 : -Hidden[axis];
        return Forward * way;
    }
}
