using System.Numerics;

namespace Engine;

/// <summary>
/// Draws the widgets below its node as one block, which stands among the widgets of the panel around it, fades them
/// together and cuts them off at a rectangle.
/// </summary>
[InFile("panel")]
public sealed class Panel : Component
{
    /// <summary>For all content, on top of its own alpha.</summary>
    public float Alpha { get; set; } = 1;

    /// <summary>Where the whole block stands among widgets at the same z of the panel around it.</summary>
    public int Depth { get; set; }

    /// <summary>The middle of the clip rectangle, in the node's own units.</summary>
    public Vector2 ClipCentre { get; set; }

    /// <summary>Nothing is cut off while this is 0.</summary>
    public Vector2 ClipSize { get; set; }

    /// <summary>How far inside the left and right, and the lower and upper edges the content begins to fade.</summary>
    public Vector2 ClipSoftness { get; set; }

    public bool Clips => ClipSize.X > 0 && ClipSize.Y > 0;

    public Rect ClipRect => new(ClipCentre.X - ClipSize.X / 2, ClipCentre.Y - ClipSize.Y / 2, ClipSize.X, ClipSize.Y);

    /// <summary>The panel around this one.</summary>
    public Panel? Outer => Node.Parent?.GetAbove<Panel>();

    /// <summary>Whether neither this panel nor one around it cuts a point of the world off.</summary>
    public bool Shows(Vector3 point)
    {
        if (Enabled && Clips)
        {
            var local = Node.ToLocal(point);
            if (!ClipRect.Contains(new Vector2(local.X, local.Y)))
                return false;
        }
        return Outer?.Shows(point) ?? true;
    }

    protected internal override void OnEnabled() => GameLoop.TreeChanged();

    protected internal override void OnDisabled() => GameLoop.TreeChanged();
}
