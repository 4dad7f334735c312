using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>
/// Tells the nodes of the interface what the player does. The node under the pointer gets OnPress(bool), then until the
/// release OnDrag(Vector2) once a frame, in screen pixels, then OnPress(false) and OnClick() or, where a dragged node was let
/// go, OnDrop(SceneObject). The selected node gets OnSelect(bool), OnInput(string) for typed and pasted text, OnMarkAll() for
/// Ctrl+A, OnCopy(bool) for Ctrl+C and, with true, for Ctrl+X, and OnKey(Key).
/// </summary>
public sealed class InterfaceInput : FrameSystem
{
    /// <summary>
    /// How long to <see cref="Settle"/> what turns a page with each click: a double click turns one, and whoever clicks through
    /// quickly loses none.
    /// </summary>
    public const double PageTurn = 0.15;

    /// <summary>Longer than it takes to see that something has moved, and shorter than it takes to aim again.</summary>
    const double Blink = 0.4;

    /// <summary>What a click opens may begin some frames later: a window first makes its page, and that its rows.</summary>
    const int OpeningFrames = 3;

    /// <summary>Who presses again so soon and so near hasn't looked at what the click before has changed.</summary>
    const double AgainSeconds = 0.3;
    const float AgainPixels = 6;

    readonly List<(SceneObject Node, double End)> _unsettled = [];
    readonly List<(TurnedBox Place, Camera Camera, List<SceneObject> Before, long Sequence, double End)> _left = [];
    readonly ConditionalWeakTable<SceneObject, object> _meanings = [];
    (long Frame, long Sequence) _click = (-OpeningFrames, 0);
    (SceneObject? Node, Vector2 Point, double Time) _last = (null, default, double.NegativeInfinity);
    PointerPress? _press;
    SceneObject? _selected;
    bool _control, _dropsLetters, _hadFocus;

    public static InterfaceInput Current => GameLoop.Current.Get<InterfaceInput>();

    public override FramePhase Phase => FramePhase.Input;

    /// <summary>Where the pointer was at the event that is being told, in screen pixels from the lower left corner.</summary>
    public Vector2 Pointer { get; private set; }

    /// <summary>The node of the interface under the pointer; the world takes the pointer only when there is none.</summary>
    public SceneObject? UnderPointer => Picking.NodeAt(Pointer);

    /// <summary>
    /// Where the world was pressed in this frame, or null. What the interface has taken is not for the world, even when the
    /// press has closed it; nor is the second half of a double click, as the first may have turned the camera.
    /// </summary>
    public Vector2? WorldPress { get; private set; }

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

    /// <summary>Clicks a node in the player's name, as when a key stands for it.</summary>
    public void Click(SceneObject node)
    {
        _click = (GameLoop.Current.Clock.Frame, GameLoop.NextSequence());
        Clicked = node;
        node.Send("OnClick");
        Clicked = null;
    }

    /// <summary>
    /// For what has just come to another place, or stands for something else now: the player may be about to press what was
    /// there before, or be pressing it. So for a moment presses on it, and on all below it, count for nothing.
    /// </summary>
    public void Settle(SceneObject node, double seconds = Blink)
    {
        var seen = GameLoop.Current.Clock.Seen;
        _unsettled.RemoveAll(other => other.End <= seen || other.Node == node);
        _unsettled.Add((node, GameLoop.Current.Clock.RealNow + seconds));
        if (_press is { } press && press.Node.IsAlive() && press.Node.IsWithin(node))
            press.IsVoid = true;
    }

    /// <summary>
    /// Says what a press on the node would do, or whom it would reach; null while there is nothing to press. Where that changes,
    /// the node settles, unless the player has just clicked something else for it.
    /// </summary>
    public void SettleOnChange(SceneObject node, object? meaning)
    {
        if (_meanings.TryGetValue(node, out var before) && meaning is not null && !before.Equals(meaning) && (Clicked is null || Clicked.IsWithin(node)))
            Settle(node);
        _meanings.Remove(node);
        if (meaning is not null)
            _meanings.Add(node, meaning);
    }

    /// <summary>The player has just clicked something else, so he isn't about to press the node or anything below it.</summary>
    public bool HasClickedBeside(SceneObject node) =>
        GameLoop.Current.Clock.Seen - _last.Time < Blink && _last.Node?.IsWithin(node) is not true;

    /// <summary>Presses on the node count for nothing yet.</summary>
    public bool IsUnsettled(SceneObject node)
    {
        var seen = GameLoop.Current.Clock.Seen;
        for (var above = node; above is not null && _unsettled.Count > 0; above = above.Parent)
            if (_unsettled.Exists(other => other.Node == above && other.End > seen))
                return true;
        return false;
    }

    /// <summary>
    /// To be called just before a screen goes. Unless a click closes it, the player may be about to press it: so for a moment what lies
    /// beneath, be it the world, takes no press where the screen has taken them.
    /// </summary>
    public void SettleBelow(SceneObject screen)
    {
        if (Clicked is not null || screen.InterfaceCamera() is not { } camera)
            return;
        var (seen, sequence) = (GameLoop.Current.Clock.Seen, GameLoop.NextSequence());
        _left.RemoveAll(other => other.End <= seen);
        // What stands before the screen has taken its own presses all the time.
        var before = new List<SceneObject>();
        foreach (var collider in Collider.Standing)
            if (collider is BoxCollider { IsActive: true, Node: var node } box)
                if (!node.IsWithin(screen))
                {
                    if (Picking.IsInFront(node, screen))
                        before.Add(node);
                }
                else if (IsHeard(node))
                    _left.Add((box.Box, camera, before, sequence, GameLoop.Current.Clock.RealNow + Blink));
    }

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
        WorldPress = null;
        _dropsLetters = false;
        var events = GameLoop.Current.Input.Events;
        // The window tells the presses of a moment before its keys, whichever was first.
        if (Text is not null && LeavesText(events))
            events = [.. events.OrderBy(static input => input.Kind < InputKind.KeyDown)];
        for (var i = 0; i < events.Count; i++)
            Take(events[i]);
        _press?.SendDrag();
        _hadFocus = GameLoop.Current.Host.HasFocus;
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
        var node = UnderPointer;
        IsPressedAgain = GameLoop.Current.Clock.Seen - _last.Time < AgainSeconds && Vector2.Distance(_last.Point, Pointer) <= AgainPixels;
        // A double click means what was there: its second press is for nothing that the first one has uncovered or opened.
        if (IsPressedAgain && node != _last.Node || node is not null && IsUnsettled(node) || WasBeneath(node, Pointer))
        {
            _press = null;
            return;
        }
        _press = node is null ? null : new PointerPress(node, Pointer, _hadFocus || GameLoop.Current.Host.HasFocus);
        if (node is null && !IsPressedAgain)
        {
            WorldPress = Pointer;
            _last = (null, Pointer, GameLoop.Current.Clock.RealNow);
        }
        var before = Text;
        Selected = node;
        // The letters of this moment come later, though they may have been written before. None of a secret may get into another text.
        _dropsLetters |= before != Text && (before is { IsSecret: true } || Text is { IsSecret: true });
        if (_press is { } press)
            Tell(press, true);
    }

    /// <summary>A screen that has just gone by itself had covered the node there, or the world.</summary>
    bool WasBeneath(SceneObject? node, Vector2 point)
    {
        var (seen, born, distance) = (GameLoop.Current.Clock.Seen, node?.Get<BoxCollider>()?.Sequence ?? 0, float.PositiveInfinity);
        return _left.Exists(other => other.End > seen && other.Sequence > born && (node is null || !other.Before.Contains(node)) && other.Camera.IsAlive()
            && other.Place.Raycast(other.Camera.RayThrough(point), ref distance));
    }

    void Release()
    {
        if (_press is not { } press)
            return;
        press.MoveTo(Pointer);
        press.SendDrag();
        // Whoever changes to another program lets go of nothing, though the system says so.
        press.IsVoid |= press.HadFocus && !GameLoop.Current.Host.HasFocus;
        // What hears nothing, as the cover of a wait, has uncovered nothing.
        if (press.IsClick && IsHeard(press.Node))
            _last = (press.Node, Pointer, GameLoop.Current.Clock.RealNow);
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

    static bool IsHeard(SceneObject node) =>
        node.Components.Any(static component => Messages.Has(component.GetType(), "OnClick", null) || Messages.Has(component.GetType(), "OnPress", typeof(bool)));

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
