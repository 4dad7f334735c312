using System.Numerics;
using Game.Model;
using Game.Net;

namespace Game.World;

/// <summary>Hunts a hero who comes near its place, and fights him when it catches him.</summary>
public sealed class MonsterUnitAotuAttackAI : NpcWalkAI
{
    const float UsualSight = 4, UsualLeash = 6, Contact = 1;

    /// <summary>Seconds for which the hero is safe who comes back to the world: from a battle, a story or a screen.</summary>
    const double DelayAttack = 3;

    bool _isFollowing;
    double _startsAt;

    public required MonsterUnit Monster { get; init; }

    /// <summary>The hero smells of incense, and hasn't come for it.</summary>
    bool IsKeptAway => !Monster.IsAwaited && PlayerModel.Instance.IsScented;

    protected override float Speed => 5;

    /// <summary>Unlike others it doesn't stop because the hero runs into it.</summary>
    public override void SetEnabled(bool enabled) { }

    protected override void StartWalkAI() { }

    protected override void OnEnabled() => Wait();

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (!NpcView.EnableTrigger || Monster.IsBusy)
            Wait();
        var row = (NpcMonster)Monster.GetNpc();
        if (Clock.Now < _startsAt || !Monster.IsReady || WorldManager.Instance.GetHeroView() is not { Position: var hero })
            return;
        if (!_isFollowing)
            _isFollowing = Vector3.Distance(Home, hero) <= (row.visualRadius == 0 ? UsualSight : row.visualRadius) && !IsKeptAway;
        else if (IsKeptAway || Vector3.Distance(Home, Node.Position) > (row.followRadius == 0 ? UsualLeash : row.followRadius))
        {
            _isFollowing = false;
            WalkToPoint(Home);
        }
        if (!_isFollowing)
            return;
        WalkToPoint(hero);
        if (!Monster.IsAwaited && !DeveloperSwitches.TestMode && XSocket.IsOnLink && Vector3.Distance(Node.Position, hero) <= Contact)
            Monster.Trigger();
    }

    /// <summary>Leaves the hero alone for a while, whatever he does.</summary>
    internal void Wait() => (_isFollowing, _startsAt) = (false, Clock.Now + DelayAttack);
}
