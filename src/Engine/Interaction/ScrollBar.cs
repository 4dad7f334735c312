using System.Numerics;

namespace Engine;

/// <summary>
/// Shows where a scroll view stands and moves it. It is there only while there is something to scroll.
/// </summary>
[InFile("scrollBar")]
public sealed class ScrollBar : Component
{
    float _value, _grip;
    int _axis;

    /// <summary>The way of the knob.</summary>
    public Widget? Track { get; set; }

    public Widget? Knob { get; set; }

    /// <summary>The knob never gets shorter.</summary>
    [Length]
    public float LeastKnob { get; set; } = 60;

    /// <summary>What it scrolls.</summary>
    public ScrollView? View { get; private set; }

    /// <summary>How much of the content can be seen at once.</summary>
    public float Share { get; private set; } = 1;

    /// <summary>From 0 at the top or left to 1, as the content lies at this moment.</summary>
    public float Value
    {
        get => View.IsAlive() ? View.Amount[_axis] : _value;
        set
        {
            value = Math.Clamp(value, 0, 1);
            if (!View.IsAlive())
            {
                Show(value, Share);
                return;
            }
            var amount = View.Amount;
            amount[_axis] = value;
            View.Amount = amount;
        }
    }

    /// <summary>Called after the subscribers, with this bar.</summary>
    [InFile("change"), Passes(typeof(ScrollBar))]
    public Call? Receiver { get; set; }

    public event Action<ScrollBar>? Changed;

    /// <summary>The player has let go of the knob.</summary>
    public event Action? DragFinished;

    float KnobShare => Track.IsAlive() && Rail.Of(Track, _axis) is { Length: > 0 } rail
        ? Math.Clamp(LeastKnob / rail.Length, Math.Min(Share, 1), 1) : Share;

    internal void Attach(ScrollView view, int axis) => (View, _axis) = (view, axis);

    internal void Show(in ScrollExtent extent, Panel panel) =>
        Show(extent.Amount(_axis), extent.Share(_axis, panel.ClipSize - 2 * panel.ClipSoftness));

    /// <summary>Brings the knob to where the content is, and tells when that has changed.</summary>
    void Show(float value, float share)
    {
        Share = share;
        Place(value);
        if (_value == value)
            return;
        _value = value;
        this.Raise(Changed, this);
        Receiver?.Run(this);
    }

    void Place(float value)
    {
        if (!Track.IsAlive() || !Knob.IsAlive())
            return;
        var isNeeded = Share < 1;
        Track.Enabled = Knob.Enabled = isNeeded;
        if (Node.Get<BoxCollider>() is { } box)
            box.Enabled = isNeeded;
        if (!isNeeded)
            return;
        var length = KnobShare;
        var start = (1 - length) * value;
        // Upright bars begin at the top.
        if (_axis == 1)
            start = 1 - length - start;
        Rail.Of(Track, _axis).Cover(Knob, start, start + length);
    }

    void OnPress(bool isDown)
    {
        if (!Enabled)
            return;
        if (!isDown)
        {
            this.Raise(DragFinished);
            return;
        }
        var length = KnobShare;
        _grip = PointerAt() - (1 - length) * Value;
        if (_grip >= 0 && _grip <= length)
            return;
        _grip = length / 2;
        Follow();
    }

    void OnDrag(Vector2 pixels)
    {
        if (Enabled)
            Follow();
    }

    void Follow()
    {
        var room = 1 - KnobShare;
        if (room > 0)
            Value = (PointerAt() - _grip) / room;
        if (View.IsAlive())
            InterfaceInput.Current.Follow(View.Node);
    }

    float PointerAt()
    {
        if (!Track.IsAlive())
            return 0;
        var at = Rail.Of(Track, _axis).At(InterfaceInput.Current.Pointer);
        return _axis == 1 ? 1 - at : at;
    }
}
