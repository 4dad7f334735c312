namespace Engine;

/// <summary>
/// Has a tick that taps and code change. In its start step it reports its state once, ticked or not, so that a window
/// can build its first content from it; from then on it reports every change.
/// </summary>
[InFile("checkBox")]
public sealed class CheckBox : Component, IToggles
{
    const float FadeSeconds = 0.15f;

    bool? _isTicked;
    Colour? _captionColour;

    /// <summary>How the file has it; code that ticks or unticks before the start step wins.</summary>
    public bool StartsTicked { get; set; }

    /// <summary>Of all boxes that name the same root, one at most is ticked.</summary>
    public SceneObject? Group { get; set; }

    /// <summary>Lets the ticked box of a group be unticked.</summary>
    public bool AllowsNone { get; set; }

    /// <summary>Seen while the box is ticked.</summary>
    public Widget? Mark { get; set; }

    /// <summary>For the first label below, where the mark is another ground for it; its own when none is given.</summary>
    public Colour? TickedCaptionColour { get; set; }

    /// <summary>Shows and hides the mark without fading it.</summary>
    public bool IsInstant { get; set; }

    /// <summary>Off for a box whose window restores its state by itself.</summary>
    public bool ReportsAtStart { get; set; } = true;

    /// <summary>Called after the subscribers, with the new state; OnActivate(bool) of the box's own node when none is given.</summary>
    [InFile("change"), Passes(typeof(bool))]
    public Call? Receiver { get; set; }

    public event Action<bool>? Changed;

    public bool IsTicked
    {
        get => _isTicked ?? StartsTicked;
        set
        {
            if (IsStarted && (value == IsTicked || (!value && Group.IsAlive() && !AllowsNone)))
                return;
            var before = value ? TickedOthers() : [];
            _isTicked = value;
            foreach (var other in before)
                other._isTicked = false;
            // The old one reports before the new one. What a handler changes on the way has been reported by then.
            foreach (var other in before)
                other.Tell(false);
            Tell(value);
        }
    }

    protected internal override void OnCreated()
    {
        Receiver ??= new Call(Node, "OnActivate");
        ShowMark(isInstant: true);
    }

    protected internal override void OnStart()
    {
        ShowMark(isInstant: true);
        if (ReportsAtStart)
            Report();
    }

    void OnClick()
    {
        if (Enabled)
            IsTicked = !IsTicked;
    }

    List<CheckBox> TickedOthers()
    {
        var others = Group.IsAlive() ? Group.GetAllBelow<CheckBox>() : [];
        others.RemoveAll(other => other == this || other.Group != Group || !other.IsTicked);
        return others;
    }

    void Tell(bool state)
    {
        if (_isTicked != state)
            return;
        ShowMark(IsInstant || !IsStarted);
        if (IsStarted)
            Report();
    }

    void Report()
    {
        var state = IsTicked;
        this.Raise(Changed, state);
        Receiver?.Run(state);
    }

    void ShowMark(bool isInstant)
    {
        if (Node is not { InScene: true })
            return;
        if (Mark.IsAlive())
            AlphaTween.Begin(Mark.Node, isInstant ? 0 : FadeSeconds, IsTicked ? 1 : 0);
        if (TickedCaptionColour is { } ticked && Node.GetBelow<Label>() is { } caption)
        {
            var normal = _captionColour ??= caption.Colour;
            caption.Colour = (IsTicked ? ticked : normal) with { A = caption.Alpha };
        }
    }
}
