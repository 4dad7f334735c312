using Game.Model;

namespace Game.World;

/// <summary>What happens when the hero runs into somebody: people stop for him, and gates take him along.</summary>
public sealed class JoystickTigger : Component, ITriggerListener
{
    /// <summary>These gates work whatever the hero is about.</summary>
    static readonly int[] OpenGates = [62331001, 62208003];

    bool _startTrigger;
    TriggerNpcUnit? _touched;

    static NpcView? People => WorldManager.Instance.GetNpcView();

    /// <summary>The hero wants something of the person into whom he has run last, if he still stands there. Nothing in this client calls it.</summary>
    public void ClickTrick()
    {
        if (_touched.IsAlive())
            _touched.Trigger();
    }

    /// <summary>He may come out of a gate and should not go in again.</summary>
    protected override void OnStart() => CallLater(Begin, 1);

    void Begin() => _startTrigger = true;

    void ITriggerListener.OnTriggerEnter(Collider other)
    {
        if (!_startTrigger || People?.GetNpcUnit(other.Node) is not { } unit)
            return;
        if (other.Node.Tag == "Npc")
        {
            unit.Touch(true);
            _touched = unit;
        }
        else if (other.Node.Tag == "Teleport" && MayPass(unit.GetNpc()))
        {
            _startTrigger = false;
            unit.Trigger();
        }
    }

    void ITriggerListener.OnTriggerLeave(Collider other)
    {
        if (People?.GetNpcUnit(other.Node) is not { } unit)
            return;
        if (other.Node.Tag == "Npc")
        {
            unit.Touch(false);
            if (_touched == unit)
                _touched = null;
        }
        else if (other.Node.Tag == "Teleport")
        {
            _startTrigger = true;
            (unit as DoubleTeleportUnit)?.StopTrigger();
        }
    }

    /// <summary>
    /// While he is on his way to somebody, no other gate takes him along. Nor does one in which he stands: after a battle it is
    /// there again.
    /// </summary>
    bool MayPass(Npc gate) => OpenGates.Contains(gate.id)
        || !PlayerModel.Instance.IsAutoHangUp() && Node.Get<HeroView>() is { IsWalking: true, IsFollowing: false } && (Goal is not { } goal || goal.id == gate.id);

    static Npc? Goal => MissionGuidePathFinder.Instance.GetNextNpc()
        ?? People?.GetNpcs().Values.FirstOrDefault(static unit => unit.IsAlive() && unit.IsAwaited)?.GetNpc();
}
