using System.Numerics;

namespace Game.World;

/// <summary>Strolls to a place near home and back, again and again.</summary>
public sealed class RandomFindPathingAI : NpcWalkAI
{
    bool _walkOut;

    public required float Radius { get; init; }

    /// <summary>Seconds that he rests out there, and at home.</summary>
    public required float RestOut { get; init; }

    public required float RestHome { get; init; }

    protected override void StartWalkAI() => WalkOut();

    protected override void OnReachDestination()
    {
        if (_walkOut)
            CallLater(WalkBack, RestOut);
        else
            CallLater(WalkOut, RestHome);
    }

    void WalkOut()
    {
        _walkOut = true;
        var (sin, cos) = MathF.SinCos(Random.Shared.NextSingle() * MathF.Tau);
        WalkToPoint(Home + new Vector3(cos, 0, sin) * Radius);
    }

    void WalkBack()
    {
        _walkOut = false;
        WalkToPoint(Home);
    }
}
