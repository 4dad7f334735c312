using System.Numerics;

namespace Engine;

/// <summary>
/// Moves of things in the world, in game time. A new move of a node takes the place of the running one, and a scaling
/// that of a scaling.
/// </summary>
public static class Motions
{
    public static MoveMotion MoveTo(this SceneObject node, Vector3 goal, float seconds, bool local = false) =>
        Start<MoveMotion>(node, seconds, motion => motion.SetPath([goal], local));

    /// <summary>A smooth way through all points in order.</summary>
    public static MoveMotion MoveAlong(this SceneObject node, IReadOnlyList<Vector3> points, float seconds, bool local = false) =>
        Start<MoveMotion>(node, seconds, motion => motion.SetPath(points, local));

    public static ScaleMotion ScaleTo(this SceneObject node, Vector3 scale, float seconds) =>
        Start<ScaleMotion>(node, seconds, motion => motion.SetGoal(scale));

    /// <summary>Leaves the node where it is; no end handler runs.</summary>
    public static void StopMotions(this SceneObject node)
    {
        foreach (var component in node.ComponentSpan)
            if (component is Motion motion)
                motion.Enabled = false;
    }

    static T Start<T>(SceneObject node, float seconds, Action<T> set) where T : Motion, new()
    {
        var motion = Tween.Begin<T>(node, seconds);
        motion.InGameTime = true;
        motion.Easing = Easing.ExpoOut;
        motion.WhenStepped = null;
        set(motion);
        motion.PlayForward();
        return motion;
    }
}

/// <summary>What <see cref="Motions"/> start; delay, easing, repeats and handlers can be set right after.</summary>
public abstract class Motion : Tween
{
    /// <summary>Called after every step.</summary>
    public Action? WhenStepped { get; set; }

    protected sealed override void Apply(float factor, bool isFinished)
    {
        Move(factor);
        WhenStepped?.Invoke();
    }

    protected abstract void Move(float factor);
}

public sealed class MoveMotion : Motion
{
    Vector3[] _points = [];
    bool _local;

    /// <summary>The node looks where it goes, turning about its upright axis only.</summary>
    public bool FacesGoal { get; set; }

    internal void SetPath(IReadOnlyList<Vector3> points, bool local)
    {
        _local = local;
        var here = local ? Node.LocalPosition : Node.Position;
        _points = points.Count > 1 && points[0] == here ? [.. points] : [here, .. points];
        FacesGoal = false;
    }

    protected override void Move(float factor)
    {
        var place = At(factor);
        var way = place - (_local ? Node.LocalPosition : Node.Position);
        if (FacesGoal && way.LengthSquared() > 1e-8f)
            Node.FaceTo(Node.Position + (_local && Node.Parent is { } parent ? parent.DirectionToWorld(way) : way));
        if (_local)
            Node.LocalPosition = place;
        else
            Node.Position = place;
    }

    /// <summary>The curve touches every point, and its ends run straight.</summary>
    Vector3 At(float factor)
    {
        var last = _points.Length - 1;
        var along = factor * last;
        var index = Math.Clamp((int)along, 0, last - 1);
        var share = along - index;
        var (from, to) = (_points[index], _points[index + 1]);
        if (last == 1)
            return from + (to - from) * share;
        var before = index > 0 ? _points[index - 1] : 2 * from - to;
        var after = index + 2 <= last ? _points[index + 2] : 2 * to - from;
        var square = share * share;
        return 0.5f * (2 * from + (to - before) * share
            + (2 * before - 5 * from + 4 * to - after) * square
            + (3 * from - before - 3 * to + after) * square * share);
    }
}

public sealed class ScaleMotion : Motion
{
    Vector3 _from, _to;

    internal void SetGoal(Vector3 goal) => (_from, _to) = (Node.LocalScale, goal);

    protected override void Move(float factor) => Node.LocalScale = _from + (_to - _from) * factor;
}
