namespace Game.World;

/// <summary>Walks from point to point and home again, by the same points or straight.</summary>
public sealed class AssignationFindPathingAI : NpcWalkAI
{
    /// <summary>The points in the order of one round; null is home.</summary>
    FindPathPoint?[] _round = [];

    int _next;

    public required NpcConfigInfo Config { get; init; }

    protected override void StartWalkAI()
    {
        var points = Config.findPathPoints;
        _round = Config.assignRunBackType == 0 || points.Count < 2
            ? [.. points, null]
            : [.. points, .. points.Take(points.Count - 1).Reverse(), null];
        WalkOn();
    }

    protected override void OnReachDestination() =>
        CallLater(WalkOn, _round[(_next + _round.Length - 1) % _round.Length]?.stopTime ?? Config.assignFindPathAIDelay);

    void WalkOn()
    {
        WalkToPoint(_round[_next]?.GetVector3() ?? Home);
        _next = (_next + 1) % _round.Length;
    }
}
