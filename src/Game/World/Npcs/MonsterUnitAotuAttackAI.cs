using System.Numerics;

namespace Game.World;

/// <summary>Hunts a hero who comes near its place, and fights him when it catches him.</summary>
public sealed class MonsterUnitAotuAttackAI : NpcWalkAI
{
    const float UsualSight = 4, UsualLeash = 6, Contact = 1;

    bool _isFollowing;

    public required MonsterUnit Monster { get; init; }

    protected override float Speed => 5;

    protected override void StartWalkAI() { }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        var row = (NpcMonster)Monster.GetNpc();
        if (!Monster.IsReady || WorldManager.Instance.GetHeroView() is not { Position: var hero })
            return;
        if (!_isFollowing)
            _isFollowing = Vector3.Distance(Home, hero) <= (row.visualRadius == 0 ? UsualSight : row.visualRadius);
        else if (Vector3.Distance(Home, Node.Position) > (row.followRadius == 0 ? UsualLeash : row.followRadius))
        {
            _isFollowing = false;
            WalkToPoint(Home);
        }
        if (!_isFollowing)
            return;
        WalkToPoint(hero);
        if (NpcView.EnableTrigger && !Monster.IsAwaited && !DeveloperSwitches.TestMode && XSocket.IsOnLink && Vector3.Distance(Node.Position, hero) <= Contact)
            Monster.Trigger();
    }
}
