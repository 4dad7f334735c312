using System.Numerics;

namespace Engine;

/// <summary>
/// Moves the content of its node's panel behind the panel's window: under the pointer, on with its momentum, by wheel,
/// scroll bars and code. Content that is larger than the window springs back to the edges, smaller content stays.
/// </summary>
[InFile("scrollView")]
public sealed class ScrollView : Component
{
    const float EdgeStrength = 12;

    readonly ScrollMotion _motion = new();
    Panel? _panel;
    Vector2 _dragged, _lastExcess;
    Vector2? _asked;
    bool _isHeld, _hasMoved;

    [InFile("x")]
    public bool ScrollsX { get; set; }

    [InFile("y")]
    public bool ScrollsY { get; set; } = true;

    public ScrollBar? HorizontalBar
    {
        get;
        set
        {
            field = value;
            value?.Attach(this, 0);
        }
    }

    public ScrollBar? VerticalBar
    {
        get;
        set
        {
            field = value;
            value?.Attach(this, 1);
        }
    }

    /// <summary>Off when something else decides where the content comes to rest.</summary>
    public bool StaysInside { get; set; } = true;

    public Panel Panel => _panel ??= Node.GetOrAdd<Panel>();

    /// <summary>How far the content would still run by its momentum, in the parent's units.</summary>
    public Vector2 Glide => _motion.Glide;

    /// <summary>
    /// The player has let go of the content after moving it. Whoever decides where it comes to rest hears this also after
    /// code has scrolled.
    /// </summary>
    public event Action? DragFinished;

    /// <summary>
    /// How far the content is scrolled, from 0 at the left and top to 1. What code sets holds, though it may lay the content
    /// out later in the frame.
    /// </summary>
    public Vector2 Amount
    {
        get
        {
            var extent = ScrollExtent.Of(Panel);
            return new Vector2(extent.Amount(0), extent.Amount(1));
        }
        set
        {
            Stop();
            var extent = ScrollTo(value);
            _asked = value;
            ShowOnBars(extent);
        }
    }

    /// <summary>
    /// The view that the wheel turns: the one that a node belongs to or passes its drags to, else one whose window is
    /// under the pointer and not behind the node.
    /// </summary>
    internal static ScrollView? At(Vector2 pointer, SceneObject? node)
    {
        for (var above = node; above is not null; above = above.Parent)
            if ((above.Get<DragScroll>()?.View ?? above.Get<ScrollBar>()?.View ?? above.Get<ScrollView>()) is { IsActive: true } view)
                return view;
        return SceneObject.FindAll<ScrollView>().Find(view => view.IsActive && view.IsUnder(pointer)
            && (node is null || !Picking.IsInFront(node, view.Node)));
    }

    /// <summary>Nothing of the content lies below the window.</summary>
    public bool ShowsEnd => ScrollExtent.Of(Panel) is var extent && extent.Hidden.Y > extent.Excess.Y - 1;

    /// <summary>Back to the start.</summary>
    public void Reset() => Amount = Vector2.Zero;

    /// <summary>Moves the content, in the parent's units; the window stays where it is.</summary>
    public void Move(Vector2 way)
    {
        _asked = null;
        Node.LocalPosition += new Vector3(way, 0);
        var scale = Node.LocalScale;
        Panel.ClipCentre -= new Vector2(scale.X == 0 ? 0 : way.X / scale.X, scale.Y == 0 ? 0 : way.Y / scale.Y);
    }

    /// <summary>Pulls the content until its node is at a place under its parent.</summary>
    public void SpringTo(Vector2 place, float strength, Action? whenFinished = null) => _motion.PullTo(place, strength, whenFinished);

    /// <summary>Ends all movement.</summary>
    public void Stop() => _motion.Stop();

    public void Press(bool isDown)
    {
        if (isDown && Enabled)
        {
            _hasMoved = _motion.IsMoving;
            _isHeld = true;
            Stop();
        }
        else if (_isHeld)
        {
            _isHeld = false;
            if (_dragged != Vector2.Zero)
                _motion.Follow(_dragged, Clock.RealDelta);
            if (_hasMoved)
                this.Raise(DragFinished);
        }
    }

    /// <param name="pixels">How far the pointer has moved on the screen.</param>
    public void Drag(Vector2 pixels)
    {
        if (!_isHeld || !IsActive || Node.Parent is not { } space)
            return;
        _hasMoved = true;
        var pointer = InterfaceInput.Current.Pointer;
        var way = space.FromScreen(pointer) - space.FromScreen(pointer - pixels);
        var extent = ScrollExtent.Of(Panel);
        way = new Vector2(ScrollsX && extent.Overflows(0) ? way.X : 0, ScrollsY && extent.Overflows(1) ? way.Y : 0);
        // Beyond an edge the content follows with half a will.
        if (StaysInside && Vector2.Dot(extent.WayInside(), way) < 0)
            way /= 2;
        _dragged += way;
        Move(way);
        InterfaceInput.Current.Follow(Node);
    }

    /// <param name="notches">How far the wheel has turned; away from the player is towards the start.</param>
    public void Turn(float notches)
    {
        var extent = ScrollExtent.Of(Panel);
        var axis = ScrollsY && extent.Overflows(1) ? 1 : 0;
        if (_isHeld || !(axis == 1 || (ScrollsX && extent.Overflows(0))))
            return;
        // Where the content comes to rest on a page, a notch has to go more than half the way to the next one.
        var way = Panel.ClipSize[axis] * (StaysInside ? 0.25f : 0.6f) * notches;
        _motion.Glide += axis == 1 ? new Vector2(0, -way) : new Vector2(way, 0);
        this.Raise(DragFinished);
    }

    protected internal override void OnDisabled()
    {
        Stop();
        _isHeld = false;
    }

    protected internal override void OnLateUpdate()
    {
        if (_asked is { } amount)
        {
            _asked = null;
            ScrollTo(amount);
            if (!StaysInside)
                this.Raise(DragFinished);
        }
        else if (_isHeld)
        {
            _motion.Follow(_dragged, Clock.RealDelta);
        }
        else if (_motion.IsMoving)
        {
            Move(_motion.Step(new Vector2(Node.LocalPosition.X, Node.LocalPosition.Y), Clock.RealDelta, out var finished));
            this.Raise(finished);
            InterfaceInput.Current.Follow(Node);
        }
        _dragged = Vector2.Zero;
        var extent = ScrollExtent.Of(Panel);
        if (StaysInside && !_isHeld && !_motion.IsPulled)
            extent = Hold(extent);
        ShowOnBars(extent);
    }

    void ShowOnBars(in ScrollExtent extent)
    {
        HorizontalBar?.Show(extent, Panel);
        VerticalBar?.Show(extent, Panel);
    }

    bool IsUnder(Vector2 pointer) => Panel.Clips && Node.InterfaceCamera() is not null
        && Panel.Shows(Node.ToWorld(new Vector3(Node.FromScreen(pointer), 0)));

    void OnPress(bool isDown) => Press(isDown);

    void OnDrag(Vector2 pixels) => Drag(pixels);

    ScrollExtent ScrollTo(Vector2 amount)
    {
        var extent = ScrollExtent.Of(Panel);
        return Shift(extent, extent.WayTo(amount));
    }

    /// <summary>Brings the content back to the edges: at once when it has changed, visibly when it was pushed too far.</summary>
    ScrollExtent Hold(in ScrollExtent extent)
    {
        var back = extent.WayInside();
        if (extent.Excess == _lastExcess && back.Length() > 0.5f)
            back *= 1 - MathF.Exp(-EdgeStrength * Clock.RealDelta);
        _lastExcess = extent.Excess;
        if (back == Vector2.Zero)
            return extent;
        if (_motion.IsMoving)
            _motion.Glide = new Vector2(back.X == 0 ? Glide.X : 0, back.Y == 0 ? Glide.Y : 0);
        return Shift(extent, back);
    }

    /// <summary>Moves the content on the axes that scroll, in the node's own units.</summary>
    ScrollExtent Shift(in ScrollExtent extent, Vector2 way)
    {
        way *= new Vector2(ScrollsX ? 1 : 0, ScrollsY ? 1 : 0);
        if (way != Vector2.Zero)
            Move(way * new Vector2(Node.LocalScale.X, Node.LocalScale.Y));
        return extent.After(way);
    }
}
