namespace Game.World;

/// <summary>A resource point on the battlefield of the guilds, with the players at its seats.</summary>
public sealed class ResourceCollectUnit : TriggerNpcUnit
{
    /// <summary>What a player does who has joined a seat: nothing, gather as the first one, or defend.</summary>
    public const int Type_Null = 0, Type_Collect = 1, Type_Defence = 2;

    public ResourceNpcStateDto? State
    {
        get;
        set
        {
            field = value;
            SetResourceBar();
        }
    }

    protected override void AfterInit()
    {
        Node.GetOrAdd<NpcNameAndMissionMark>().SetNpcData(Npc);
        SetResourceBar();
    }

    protected override void DoTrigger()
    {
        if (!IsInWorld)
            return;
        if (State is { remainResources: not 0 })
            WorldManager.Instance.TellGuildPostReached(State);
        else
        {
            Refuse("当前采集点的秋明石已经枯竭！");
            // No window opens that would end the walk.
            MissionGuidePathFinder.Instance.ClearNpcPath();
        }
    }

    /// <summary>Shows how much is left.</summary>
    public void SetResourceBar() => Node?.Get<NpcNameAndMissionMark>()?.SetResourceBar(State?.remainResources ?? 0, ((NpcResourceCollect)Npc).resource?.max ?? 0);
}
