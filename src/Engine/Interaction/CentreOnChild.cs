using System.Numerics;

namespace Engine;

/// <summary>Lets a scroll view come to rest with one of this node's children in its middle, such as one page, or beside it.</summary>
public sealed class CentreOnChild : Component
{
    const float Strength = 8, AtOnce = 1000;

    /// <summary>The nearest one around the node when none is given.</summary>
    public ScrollView? View { get; set; }

    /// <summary>From the middle of the view to where the child comes to rest instead, in the units of the view's parent.</summary>
    [Length]
    public Vector2 Offset { get; set; }

    /// <summary>The child that is in the middle or on its way there.</summary>
    public SceneObject? Centred { get; private set; }

    /// <summary>The child has arrived in the middle.</summary>
    public event Action? Finished;

    protected internal override void OnEnabled()
    {
        View ??= Node.GetAbove<ScrollView>();
        if (!View.IsAlive())
            return;
        View.StaysInside = false;
        View.DragFinished += Recentre;
        foreach (var bar in Bars(View))
            bar.DragFinished += Recentre;
    }

    protected internal override void OnStart() => Centre(AtOnce);

    protected internal override void OnDisabled()
    {
        if (View is null)
            return;
        View.StaysInside = true;
        View.DragFinished -= Recentre;
        foreach (var bar in Bars(View))
            bar.DragFinished -= Recentre;
    }

    /// <summary>Brings the child to the middle that is nearest to where the content would come to rest.</summary>
    public void Recentre() => Centre(Strength);

    void Centre(float strength)
    {
        Centred = null;
        if (!View.IsAlive())
            return;
        var panel = View.Panel;
        var scale = new Vector2(panel.Node.LocalScale.X, panel.Node.LocalScale.Y);
        var axes = scale * new Vector2(View.ScrollsX ? 1 : 0, View.ScrollsY ? 1 : 0);
        var way = Vector2.Zero;
        foreach (var child in Node.Children)
        {
            if (!child.Active)
                continue;
            var fromMiddle = (MiddleOf(child, panel.Node) - panel.ClipCentre) * axes - Offset;
            if (Centred is not null && (fromMiddle + View.Glide).LengthSquared() >= (way + View.Glide).LengthSquared())
                continue;
            (Centred, way) = (child, fromMiddle);
        }
        if (Centred is null)
            return;
        var place = panel.Node.LocalPosition;
        View.SpringTo(new Vector2(place.X, place.Y) - way, strength, () => this.Raise(Finished));
    }

    static IEnumerable<ScrollBar> Bars(ScrollView view) => new[] { view.HorizontalBar, view.VerticalBar }.OfType<ScrollBar>();

    static Vector2 MiddleOf(SceneObject child, SceneObject space)
    {
        var bounds = child.BoundsOfWidgets(space);
        var middle = bounds.IsEmpty ? space.ToLocal(child.Position) : bounds.Centre;
        return new Vector2(middle.X, middle.Y);
    }
}
