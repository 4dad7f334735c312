using System.Numerics;

namespace Engine;

/// <summary>The way along which the pieces of a slider or scroll bar move, in the space of the node that holds them.</summary>
/// <param name="Axis">0 for x, 1 for y.</param>
readonly record struct Rail(SceneObject Space, int Axis, float Start, float Length)
{
    /// <summary>The rail that a widget covers.</summary>
    public static Rail Of(Widget widget, int axis)
    {
        var (start, length) = Reach(widget, axis);
        return new Rail(widget.Node.Parent ?? widget.Node, axis, widget.Node.LocalPosition[axis] + start, length);
    }

    /// <summary>How far along the rail a pixel lies; less than 0 and more than 1 beyond its ends.</summary>
    public float At(Vector2 pixel) => Length == 0 ? 0 : (Space.FromScreen(pixel)[Axis] - Start) / Length;

    /// <summary>Stretches a widget over a part of the rail.</summary>
    public void Cover(Widget widget, float from, float to)
    {
        var size = widget.Size;
        size[Axis] = (to - from) * Length;
        widget.Size = size;
        Put(widget, from, 0);
    }

    /// <summary>Puts a point of a widget, given as a share of its own length, on the rail.</summary>
    public void Put(Widget widget, float at, float point)
    {
        var (start, length) = Reach(widget, Axis);
        var place = widget.Node.LocalPosition;
        place[Axis] = Start + at * Length - start - point * length;
        widget.Node.LocalPosition = place;
    }

    static (float Start, float Length) Reach(Widget widget, int axis)
    {
        var (rect, size) = (widget.LocalRect, widget.Size[axis]);
        return axis == 0 ? (rect.X * size, rect.Width * size) : (rect.Y * size, rect.Height * size);
    }
}
