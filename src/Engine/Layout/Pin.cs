using System.Numerics;

namespace Engine;

/// <summary>
/// Keeps its node at a side, a corner or the centre of a widget and, when a margin is given, its own widget as large as that
/// one. So a frame of several pieces has one size, and a plate fits the text on it. It acts when the other widget changes;
/// between that code and tweens may move the node.
/// </summary>
public sealed class Pin : Component
{
    (Bounds Room, float Width)? _placedFor;

    public Widget? Of { get; set; }

    public Pivot Side { get; set; } = Pivot.Centre;

    /// <summary>From there, in the parent's units.</summary>
    [Length]
    public Vector2 Offset { get; set; }

    /// <summary>How far inside the other widget's edges its own end; negative for outside. A label's lines get that width.</summary>
    [Length]
    public Vector2? Margin { get; set; }

    /// <summary>It never gets smaller, unless the other widget takes no room at all, as an empty text does.</summary>
    [Length]
    public Vector2 Least { get; set; }

    /// <summary>Its left edge stays so far inside the other widget's, however long it gets.</summary>
    [Length]
    public float Indent { get; set; }

    protected internal override void OnEnabled()
    {
        Place();
        GameLoop.Current.Get<PinSystem>().Add(this);
    }

    /// <summary>Places the node now, if the other widget has moved or changed its size.</summary>
    public void Place()
    {
        if (!Of.IsAlive() || Node.Parent is not { } space)
            return;
        var room = WidgetBounds.PlaceOf(Of.Node, space);
        var width = Indent > 0 ? Node.BoundsOfWidgets(space).Size.X : 0;
        if ((room, width) == _placedFor)
            return;
        _placedFor = (room, width);
        if (Margin is { } margin && Node.Get<Widget>() is { } widget)
        {
            var size = new Vector2(room.Size.X, room.Size.Y) - 2 * margin;
            if (widget is Label label)
                label.LineWidth = size.X;
            else
                widget.Size = room.Size == Vector3.Zero ? Vector2.Zero : Vector2.Max(size, Least);
        }
        var share = Side.Share();
        var x = room.Min.X + share.X * room.Size.X + Offset.X;
        Node.LocalPosition = new Vector3(
            Indent > 0 ? Math.Max(x, room.Min.X + Indent + width / 2) : x,
            room.Min.Y + share.Y * room.Size.Y + Offset.Y,
            Node.LocalPosition.Z);
    }
}

/// <summary>Before the layout, which looks at how large things are.</summary>
sealed class PinSystem : ComponentSystem<Pin>
{
    public override FramePhase Phase => FramePhase.Pins;

    protected override void Step(Pin pin) => pin.Place();
}
