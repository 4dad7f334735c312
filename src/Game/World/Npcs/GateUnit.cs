using System.Numerics;

namespace Game.World;

/// <summary>A gate on the battlefield of the guilds, with those who wait to defend it.</summary>
public sealed class GateUnit : TriggerNpcUnit
{
    /// <summary>What a player does who has joined the queue.</summary>
    public const int Type_DefenceGate = 3;

    public GateNpcStateDto? State { get; set; }

    protected override float Room => 0.9f;

    protected override Vector3 Size => new(3, 2.6f, 1);

    protected override void AfterInit() => Node.GetOrAdd<NpcNameAndMissionMark>().SetNpcData(Npc);

    protected override void DoTrigger()
    {
        if (IsInWorld && State is not null)
            WorldManager.Instance.TellGuildPostReached(State);
    }
}
