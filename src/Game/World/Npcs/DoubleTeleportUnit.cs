/*
 * Sends the hero to another scene in two steps: DoTrigger only marks the gate as waiting, and
 * OnUpdate enters in the first frame without UIManager.UILOCK. Reset and StopTrigger clear the
 * mark, which cancels a passage not yet begun.
 */
using System.Numerics;
using Game.UI;

namespace Game.World;

/// <summary>A gate to another scene.</summary>
public sealed class DoubleTeleportUnit : TriggerNpcUnit
{
    static readonly int[] GoldenGates = [62208003, 62331001, 63700099, 63343002];

    bool _waitsForLock;

    protected override string Style => Npc.hideable ? "Teleport2" : GoldenGates.Contains(Npc.id) ? "Teleport3" : "Teleport";

    protected override string Tag => "Teleport";

    protected override float CheckDistance => 3;

    protected override Vector3 Size => new(2, 2.4f, 2);

    public override void Reset()
    {
        base.Reset();
        _waitsForLock = false;
    }

    /// <summary>The hero has left it before it could take him along.</summary>
    public void StopTrigger() => _waitsForLock = false;

    protected override void DoTrigger()
    {
        IsReady = false;
        _waitsForLock = true;
    }

    protected override void OnUpdate()
    {
        if (!_waitsForLock || UIManager.UILOCK)
            return;
        // Cleared before entering, or the next frame would enter again.
        _waitsForLock = false;
        var (scene, isOneWay) = Npc switch
        {
            NpcDoubleTeleport door => (door.toSceneId, false),
            NpcSingleTeleport { toSceneId: [var first, ..] } => (first, true),
            _ => (0, true),
        };
        // The config's scene wins over the row's. Without one, an NpcSingleTeleport with toSceneId
        // [12, 15] leads to 12, one way.
        if (Config.toSceneId != 0)
            WorldManager.Instance.Enter(Config.toSceneId, Config.toSceneCameraID, isOneWay);
        else if (scene != 0)
            WorldManager.Instance.Enter(scene, -1, isOneWay);
        else
            Refuse("传送点没有配置数据");
    }
}
