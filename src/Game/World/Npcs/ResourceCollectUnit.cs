using Game.Model;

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

    public int PlayerQueueIn(QueueInNotify notify)
    {
        if (SeatOf(notify.pos) is not { } seat || notify.playerInfo is not { } player)
            return Type_Null;
        seat.playerInfos.Add(player);
        return seat.playerInfos.Count == 1 ? Type_Collect : Type_Defence;
    }

    public void PlayerQueueOut(QueueOutNotify notify)
    {
        if (SeatOf(notify.pos)?.playerInfos is { } players
            && players.FindIndex(player => player.playerId == notify.playerInfo?.playerId) is >= 0 and var place)
            players.RemoveAt(place);
    }

    public void UpdateResource(ResourcePointUpdateNotify notify)
    {
        if (State is not null)
            State.remainResources = notify.remainResource;
        SetResourceBar();
    }

    /// <summary>The player himself sits here.</summary>
    public bool isHere() =>
        State?.seats.Exists(static seat => seat.playerInfos.Exists(static player => player.playerId == PlayerModel.Instance.GetPlayerId())) ?? false;

    public void ClearSeats() => State?.seats.ForEach(static seat => seat.playerInfos.Clear());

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

    ResourceSeatDto? SeatOf(int place) => State?.seats is { } seats && place >= 0 && place < seats.Count ? seats[place] : null;

    void SetResourceBar() => Node?.Get<NpcNameAndMissionMark>()?.SetResourceBar(State?.remainResources ?? 0, ((NpcResourceCollect)Npc).resource?.max ?? 0);
}
