using System.Numerics;

namespace Engine;

/// <summary>Passes the presses and drags on its node to a scroll view, so that a list can be dragged by its rows.</summary>
public sealed class DragScroll : Component
{
    /// <summary>The nearest one around the node when none is given.</summary>
    public ScrollView? View { get; set; }

    protected internal override void OnStart() => View ??= Node.GetAbove<ScrollView>();

    void OnPress(bool isDown)
    {
        if (Enabled && View.IsAlive())
            View.Press(isDown);
    }

    void OnDrag(Vector2 pixels)
    {
        if (Enabled && View.IsAlive())
            View.Drag(pixels);
    }
}
