using System.Numerics;

namespace Engine;

/// <summary>
/// Something flat in the interface or in the world. It is a unit quad: its node's scale is its size, so that code and
/// tweens may change either. By itself it draws nothing but counts for bounds, as a region of a given size.
/// </summary>
[InFile("widget")]
public class Widget : Component
{
    WidgetQuads? _quads;
    Bounds _bounds;
    (int, int) _boundsFor = (-1, -1);

    /// <summary>Width and height, in the parent's units: the node's scale.</summary>
    [Length]
    public Vector2 Size
    {
        get => new(Node.LocalScale.X, Node.LocalScale.Y);
        set => Node.LocalScale = new Vector3(value, Node.LocalScale.Z);
    }

    public Pivot Pivot { get; set => Change(ref field, value); } = Pivot.Centre;

    /// <summary>Among widgets at the same z of one panel the higher one is in front.</summary>
    public int Depth { get; set; }

    public Colour Colour { get; set => Change(ref field, value); } = Colour.White;

    public float Alpha
    {
        get => Colour.A;
        set => Colour = Colour with { A = value };
    }

    /// <summary>How far the widget reaches at scale 1; more or less than a unit for texts and for regions of game code.</summary>
    public virtual Vector2 UnitSize => Vector2.One;

    /// <summary>What the widget covers in its node's own, scaled space.</summary>
    public Rect LocalRect
    {
        get
        {
            var size = UnitSize;
            var corner = -size * Pivot.Share();
            return new Rect(corner.X, corner.Y, size.X, size.Y);
        }
    }

    public Bounds WorldBounds
    {
        get
        {
            var world = Node.World;
            if (_boundsFor != (Node.MoveCount, Version))
                (_bounds, _boundsFor) = (WidgetBounds.Of(LocalRect, world), (Node.MoveCount, Version));
            return _bounds;
        }
    }

    /// <summary>Grows with every change of what is drawn.</summary>
    private protected int Version { get; private set; }

    internal virtual bool Draws => false;

    protected internal override void OnEnabled() => GameLoop.TreeChanged();

    protected internal override void OnDisabled() => GameLoop.TreeChanged();

    /// <summary>What a camera is to draw now, made anew only when something changed.</summary>
    internal WidgetQuads QuadsFor(WidgetView view)
    {
        // A copied widget brings the original's quads along.
        if (_quads?.Owner != this)
            _quads = new WidgetQuads(this);
        _ = Node.World;
        if (_quads.MadeFor != (Node.MoveCount, Version) || IsOutdated(view))
        {
            _quads.MadeFor = (Node.MoveCount, Version);
            Fill(_quads, view);
        }
        return _quads;
    }

    /// <summary>Whether something besides the widget itself has changed.</summary>
    private protected virtual bool IsOutdated(WidgetView view) => false;

    private protected virtual void Fill(WidgetQuads quads, WidgetView view) { }

    protected void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Version++;
    }
}
