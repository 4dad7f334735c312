using System.Numerics;

namespace Engine;

/// <summary>One press of the pointer on a node, from going down to coming up.</summary>
/// <param name="hadFocus">The game had the focus when it began.</param>
sealed class PointerPress(SceneObject node, Vector2 start, bool hadFocus)
{
    /// <summary>How many pixels away a click becomes a drag, and how many it takes when slips are allowed.</summary>
    const float DragPixels = 6, SlipPixels = 12;

    readonly Vector2 _start = start;
    Vector2 _now = start, _told = start;
    float _farthest;

    public SceneObject Node => node;

    public bool HadFocus => hadFocus;

    public bool AllowsSlip { get; set; }

    /// <summary>Something else has come under the pointer: this press was not meant for it.</summary>
    public bool IsVoid { get; set; }

    public bool IsClick => !IsVoid && _farthest <= (AllowsSlip ? SlipPixels : DragPixels);

    bool IsDrag => _farthest > DragPixels;

    public void MoveTo(Vector2 point)
    {
        _now = point;
        _farthest = MathF.Max(_farthest, Vector2.Distance(_start, point));
    }

    /// <summary>Tells the whole way since the last time, so that what is dragged stays under the pointer.</summary>
    public void SendDrag()
    {
        if (!IsDrag || _now == _told || !node.IsAlive())
            return;
        var way = _now - _told;
        _told = _now;
        node.Send("OnDrag", way);
    }

    public void Drop(SceneObject target)
    {
        if (IsDrag && !IsVoid)
            target.Send("OnDrop", node);
    }
}
