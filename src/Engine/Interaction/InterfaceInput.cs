using System.Numerics;

namespace Engine;

/// <summary>
/// Tells the nodes of the interface what the player does. The node under the pointer gets OnPress(bool), then until the
/// release OnDrag(Vector2) once a frame, in screen pixels, then OnPress(false) and OnClick() or, where a dragged node was let
/// go, OnDrop(SceneObject). The selected node gets OnSelect(bool), OnInput(string) for typed and pasted text, OnMarkAll() for
/// Ctrl+A, OnCopy(bool) for Ctrl+C and, with true, for Ctrl+X, and OnKey(Key).
/// <para>
/// A press counts if it does what it would have done at that very point when the player last knew what was there. That was
/// a blink ago; but what his own click has brought he knows at once, unless he presses the same point again.
/// </para>
/// </summary>
public sealed class InterfaceInput : FrameSystem
{
    /// <summary>Longer than it takes to see that something has moved, and shorter than it takes to aim again.</summary>
    internal const double Blink = 0.4;

    /// <summary>What a click opens may begin some frames later: a window first makes its page, and that its rows.</summary>
    const int OpeningFrames = 3;

    /// <summary>A hand that presses twice moves no further.</summary>
    const float Tremble = 6;

    /// <summary>Who has pressed something so lately may be waiting, and doesn't mean the question that comes with the answer.</summary>
    const double Patience = 2;

    readonly RecentPlaces _places = new();
    (long Frame, long Sequence) _click = (long.MinValue, 0);

    /// <summary>What was drawn until then has come by his last click.</summary>
    double _brought = double.NegativeInfinity;

    /// <summary>What he has last followed with his eyes, and until when.</summary>
    (SceneObject? Node, double Time) _followed;

    /// <summary>The last press that wasn't ignored, and the time of the frame before it.</summary>
    (SceneObject? Node, Vector2 Point, double Time) _last = (null, default, double.NegativeInfinity);
    PointerPress? _press;
    SceneObject? _selected;
    double _drawn;
    bool _control, _dropsLetters, _hadFocus;

    public static InterfaceInput Current => GameLoop.Current.Get<InterfaceInput>();

    public override FramePhase Phase => FramePhase.Input;

    /// <summary>Where the pointer was at the event that is being told, in screen pixels from the lower left corner.</summary>
    public Vector2 Pointer { get; private set; }

    /// <summary>The node of the interface under the pointer.</summary>
    public SceneObject? UnderPointer => Picking.NodeAt(Pointer);

    /// <summary>The front one of the nodes that are meant and take the pointer at a point, in screen pixels.</summary>
    public static SceneObject? NodeAt(Vector2 point, Func<SceneObject, bool> isMeant) => Picking.NodeAt(point, isMeant);

    /// <summary>The node that is being told of a click: whatever it begins until that returns, the player has asked for.</summary>
    public SceneObject? Clicked { get; private set; }

    /// <summary>The press that is being told follows a click on the same node, as the second half of a double click.</summary>
    public bool IsPressedAgain { get; private set; }

    /// <summary>Shift is held at the key that is being told.</summary>
    public bool HasShift { get; private set; }

    /// <summary>The node on which the pointer is being held.</summary>
    public SceneObject? Pressed => _press is { Node: var node } && node.IsAlive() ? node : null;

    /// <summary>The node that gets what is typed: the one pressed last, until something else is.</summary>
    public SceneObject? Selected
    {
        get => _selected.IsAlive() ? _selected : null;
        set
        {
            var before = Selected;
            if (before == value)
                return;
            _selected = value;
            Text = null;
            before?.Send("OnSelect", false);
            if (_selected == value && value.IsAlive())
                value.Send("OnSelect", true);
        }
    }

    /// <summary>What the player writes while the selected node is a text. The node tells it when it hears OnSelect(true).</summary>
    public WrittenText? Text { get => Selected is null ? null : field; set; }

    /// <summary>Whether a click has just opened the screen to which the component belongs.</summary>
    public bool HasOpened(Component component) =>
        component.Sequence > _click.Sequence && GameLoop.Current.Clock.Frame <= _click.Frame + OpeningFrames;

    /// <summary>Another number after each click.</summary>
    public long LastClick => _click.Sequence;

    /// <summary>Clicks a node in the player's name, as when a key stands for it.</summary>
    public void Click(SceneObject node)
    {
        Answer();
        Clicked = node;
        node.Send("OnClick");
        Clicked = null;
    }

    /// <summary>What begins now, the player has asked for: by a click, or by one that has sent the hero somewhere.</summary>
    public void Answer() => _click = (GameLoop.Current.Clock.Frame, GameLoop.NextSequence());

    /// <summary>The player has followed with his eyes how all below the node came to where it is, as when he scrolls a list.</summary>
    public void Follow(SceneObject node) => _followed = (node, GameLoop.Current.Clock.RealNow);

    /// <summary>Whether the player has seen that the node is there, and what it does.</summary>
    public bool Knows(SceneObject node) => _places.Has(node, KnownTo(node, _brought)) && !Meanings.IsNews(node);

    /// <summary>
    /// For handlers of presses and drags: this press is a click as long as the pointer has stayed near, though it may
    /// have dragged a little.
    /// </summary>
    public void AllowSlip()
    {
        if (_press is not null)
            _press.AllowsSlip = true;
    }

    protected internal override void Step()
    {
        var clock = GameLoop.Current.Clock;
        _places.Add(_drawn, clock.Seen - Blink);
        if (clock.Frame - 1 <= _click.Frame + OpeningFrames)
            _brought = _drawn;
        _dropsLetters = false;
        var events = GameLoop.Current.Input.Events;
        // The window tells the presses of a moment before its keys, whichever was first.
        if (Text is not null && LeavesText(events))
            events = [.. events.OrderBy(static input => input.Kind < InputKind.KeyDown)];
        for (var i = 0; i < events.Count; i++)
            Take(events[i]);
        _press?.SendDrag();
        _hadFocus = GameLoop.Current.Host.HasFocus;
        _drawn = clock.RealNow;
    }

    /// <summary>There are presses, and none is for a text. So what was typed was meant for the one that the player leaves by them.</summary>
    static bool LeavesText(IReadOnlyList<InputEvent> events)
    {
        var leaves = false;
        for (var i = 0; i < events.Count; i++)
            if (events[i] is { Kind: InputKind.Press, Code: 0 } press)
            {
                if (Picking.NodeAt(press.Point)?.Get<IWritable>() is not null)
                    return false;
                leaves = true;
            }
        return leaves;
    }

    void Take(in InputEvent input)
    {
        if (input.Kind < InputKind.Wheel)
            Pointer = input.Point;
        switch (input.Kind)
        {
            case InputKind.Move:
                _press?.MoveTo(input.Point);
                break;
            case InputKind.Press when input.Code == 0:
                Press();
                break;
            case InputKind.Release when input.Code == 0:
                Release();
                break;
            case InputKind.Wheel:
                ScrollView.At(Pointer, UnderPointer)?.Turn(input.Amount);
                break;
            case InputKind.KeyDown:
                PressKey((Key)input.Code);
                break;
            case InputKind.KeyUp:
                Hold((Key)input.Code, false);
                break;
            case InputKind.Text when !_dropsLetters:
                Selected?.Send("OnInput", char.ConvertFromUtf32(input.Code));
                break;
        }
    }

    void Press()
    {
        // The release before this press was lost, as when another program took the pointer away.
        if (_press is { } lost)
            Tell(lost, false);
        _press = null;
        var node = UnderPointer;
        var isAgain = GameLoop.Current.Clock.Seen - _last.Time < Blink && Vector2.Distance(_last.Point, Pointer) <= Tremble;
        if (node is not null && !IsMeant(node, isAgain))
        {
            // Whatever has come under his hand there, he can drag the list in which it lies.
            if (ScrollView.At(Pointer, node) is { } list)
                Begin(list.Node, isVoid: true);
            return;
        }
        IsPressedAgain = isAgain && node == _last.Node;
        _last = (node, Pointer, _drawn);
        var before = Text;
        Selected = node;
        // The letters of this moment come later, though they may have been written before. None of a secret may get into another text.
        _dropsLetters |= before != Text && (before is { IsSecret: true } || Text is { IsSecret: true });
        if (node.IsAlive())
            Begin(node, isVoid: false);
    }

    void Begin(SceneObject node, bool isVoid)
    {
        _press = new PointerPress(node, Pointer, _hadFocus || GameLoop.Current.Host.HasFocus) { IsVoid = isVoid };
        Tell(_press, true);
    }

    /// <summary>A press does now what it would have done when the player last knew what was there. If that was nothing, he can only mean what is there now.</summary>
    /// <param name="isAgain">The second half of a double click is for what the first one was for.</param>
    bool IsMeant(SceneObject node, bool isAgain)
    {
        // What has faded away by now, he has seen through.
        var then = _places.NodeAt(Pointer, KnownTo(node, isAgain ? _last.Time : _brought), other => other == node || Hears(other) || other.GetBelow<Widget>() is { Alpha: > 0 });
        return !Meanings.IsNews(node) && (then == node || !Hears(then) && GameLoop.Current.Clock.Seen - _last.Time > Patience);
    }

    /// <summary>The last time at which the player knew what was there: a blink ago, or later if he has a reason.</summary>
    double KnownTo(SceneObject node, double reason)
    {
        var seen = GameLoop.Current.Clock.Seen;
        var known = Math.Max(seen - Blink, Math.Min(seen, reason));
        return _followed.Node is { } list && node.IsWithin(list) ? Math.Max(known, _followed.Time) : known;
    }

    void Release()
    {
        if (_press is not { } press)
            return;
        press.MoveTo(Pointer);
        press.SendDrag();
        // Whoever changes to another program lets go of nothing, though the system says so.
        press.IsVoid |= press.HadFocus && !GameLoop.Current.Host.HasFocus || Meanings.IsNews(press.Node);
        var target = UnderPointer;
        _press = null;
        Tell(press, false);
        if (!target.IsAlive() || !press.Node.IsAlive())
            return;
        if (target != press.Node)
            press.Drop(target);
        else if (press.IsClick && !(IsPressedAgain && target.GetAbove<IToggles>() is not null))
            Click(target);
    }

    void Hold(Key key, bool isHeld)
    {
        if (key is Key.LeftControl or Key.RightControl)
            _control = isHeld;
        else if (key is Key.LeftShift or Key.RightShift)
            HasShift = isHeld;
    }

    /// <summary>A press there does something. To drag a list isn't meant for what lies in it.</summary>
    static bool Hears(SceneObject? node) => node?.Components.Any(static component => component is not (ScrollView or DragScroll or ClickSound)
        && (Messages.Has(component.GetType(), "OnClick", null) || Messages.Has(component.GetType(), "OnPress", typeof(bool)))) is true;

    static void Tell(PointerPress press, bool isDown)
    {
        if (press.Node.IsAlive())
            press.Node.Send("OnPress", isDown);
    }

    void PressKey(Key key)
    {
        Hold(key, true);
        if (Selected is not { } node)
            return;
        if (_control && key == Key.V)
            node.Send("OnInput", GameLoop.Current.Host.Clipboard);
        else if (_control && key == Key.A)
            node.Send("OnMarkAll");
        else if (_control && key is Key.C or Key.X)
            node.Send("OnCopy", key == Key.X);
        else
            node.Send("OnKey", key);
    }
}
