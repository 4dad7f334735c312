using Game.Model;
using Game.Net;
using Codec = com.zevazozadu.qv.proto.ProtobufUtilsNet;

namespace Game.World;

/// <summary>
/// The player's missions as the server has told them, by their ids. While he has none of the main line, the next one that he
/// will grow up to stands among them.
/// </summary>
public sealed partial class MissionModel
{
    readonly OrderedDictionary<int, PlayerMissionDto> _dict = [];

    /// <summary>All of them are new.</summary>
    public event Action<PlayerMissionDto?>? callMissionListUpdate;

    public event Action<PlayerMissionDto>? callMissionAdd;

    /// <summary>Its status or what it asks for has changed.</summary>
    public event Action<PlayerMissionDto>? callMissionUpdate;

    public event Action<PlayerMissionDto>? callMissionRemove;

    /// <summary>The server has refused to give or take one.</summary>
    public event Action? callMissionError;

    /// <summary>A record has come, changed or gone; null when all of them are new.</summary>
    public event Action<PlayerMissionDto?> Changed
    {
        add
        {
            callMissionListUpdate += value;
            callMissionAdd += value;
            callMissionUpdate += value;
            callMissionRemove += value;
        }
        remove
        {
            callMissionListUpdate -= value;
            callMissionAdd -= value;
            callMissionUpdate -= value;
            callMissionRemove -= value;
        }
    }

    public Inquiry Inquiry { get; } = new();

    /// <summary>Asks the server for all of them.</summary>
    public void Start() => Inquiry.Ask(MissionService.enter(), OnListResponse);

    void OnListResponse(PlayerMissionList list)
    {
        Forget();
        foreach (var record in list.acceptables)
            _dict[record.missionId] = record;
        foreach (var record in list.acceptedmissions)
        {
            TakeTargets(record);
            if (_dict.ContainsKey(record.missionId))
                Log.Warning($"Mission {record.missionId} is both on offer and accepted");
            _dict[record.missionId] = record;
        }
        UpdateCycleMisisonProgress(list.cycleMissionProgresses);
        UpdateCycleRefreshMissonDto(list.cycleRefreshMissions);
        callMissionListUpdate?.Invoke(null);
        VirtualAndGetTrunkMissionDto();
    }

    /// <summary>Takes a record that the server has sent. One that is on offer already stays as it is.</summary>
    public void UpdateMission(PlayerMissionDto mission)
    {
        if (GetPlayerMissionDto(mission.missionId) is not { } known)
        {
            if (mission.status != PlayerMissionDto.PlayerMissionStatus_Over)
                AddMission(mission);
            return;
        }
        if (mission.status == PlayerMissionDto.PlayerMissionStatus_Acceptable)
            return;
        var isNew = known.status == PlayerMissionDto.PlayerMissionStatus_Acceptable;
        (known.status, known.completions) = (mission.status, mission.completions);
        if (isNew)
        {
            TakeTargets(known);
            // Behind those that he has taken before, as the server lists them.
            _dict.Remove(known.missionId);
            _dict.Add(known.missionId, known);
        }
        if (known.status == PlayerMissionDto.PlayerMissionStatus_Over)
            RemoveMission(known.missionId);
        else
            callMissionUpdate?.Invoke(known);
    }

    public void AddMission(PlayerMissionDto mission)
    {
        if (!_dict.TryAdd(mission.missionId, mission))
            return;
        TakeTargets(mission);
        callMissionAdd?.Invoke(mission);
    }

    public void RemoveMission(int missionId)
    {
        if (!_dict.Remove(missionId, out var mission))
            return;
        MissionGuidePathFinder.Instance.ClearPlayerChoseMissionDto(mission);
        MissionGuidePathFinder.Instance.EndWayOf(mission);
        callMissionRemove?.Invoke(mission);
    }

    /// <summary>The player is no longer in his guild.</summary>
    public void RemoveGuildMission()
    {
        foreach (var mission in GetAcceptedmissions())
            if (mission.mission is CycleMission { cycleMissionTypeId: CycleMissionType.CycleMissionTypeEnum_GUILD })
                RemoveMission(mission.missionId);
    }

    public PlayerMissionDto? GetPlayerMissionDto(int id) => _dict.GetValueOrDefault(id);

    public IReadOnlyDictionary<int, PlayerMissionDto> GetPlayerMissionDic() => _dict;

    public List<PlayerMissionDto> GetAcceptables() =>
        [.. _dict.Values.Where(static mission => mission.status == PlayerMissionDto.PlayerMissionStatus_Acceptable)];

    public List<PlayerMissionDto> GetAcceptedmissions() => [.. _dict.Values.Where(static mission =>
        mission.status is PlayerMissionDto.PlayerMissionStatus_Progress or PlayerMissionDto.PlayerMissionStatus_Submitable)];

    /// <summary>
    /// What somebody gives and waits for. What is to be handed in comes first, then what he offers, then what is under way; of
    /// these, what comes only once.
    /// </summary>
    public List<PlayerMissionDto> MissionsOf(Npc npc) =>
    [
        .. _dict.Values.Where(record => record.status != PlayerMissionDto.PlayerMissionStatus_Over && IsHandledBy(npc, record)).OrderBy(static record => record.status switch
        {
            PlayerMissionDto.PlayerMissionStatus_Submitable => 0,
            PlayerMissionDto.PlayerMissionStatus_Acceptable => 1,
            _ => 2,
        }).ThenBy(static record => record.mission!.repeatType != Mission.MissionRepeatType_Once),
    ];

    /// <summary>The mission that says most about somebody.</summary>
    public PlayerMissionDto? GetNpcState(Npc npc) => MissionsOf(npc).FirstOrDefault();

    /// <summary>Whether somebody gives a mission or waits for it. He says nothing of one for which the player has yet to grow.</summary>
    public static bool IsHandledBy(Npc npc, PlayerMissionDto record) => record is { mission: { } mission, status: var status }
        && (status == PlayerMissionDto.PlayerMissionStatus_Acceptable
            ? npc.id == mission.acceptNpcId && GetTrunkMissonLimitGrade(mission) <= PlayerModel.Instance.GetPlayerGrade()
            : npc.id == mission.submitNpcId);

    public void MissionError() => callMissionError?.Invoke();

    /// <summary>The player has logged out, or the server tells all of them anew.</summary>
    public void Forget()
    {
        _dict.Clear();
        _cycles.Clear();
        tempMissionDtoForForgeDto = null;
    }

    /// <summary>
    /// What a mission of a chain asks for differs from player to player. Such a record gets a row of its own, so that the
    /// table stays as it is.
    /// </summary>
    static void TakeTargets(PlayerMissionDto record)
    {
        if (record is { status: not PlayerMissionDto.PlayerMissionStatus_Acceptable, completions: { submitConditionArray: { } targets } }
            && DataCache.getDtoByCls<Mission>(record.missionId) is { } row
            && (row is CycleMission || row.submitConditions?.submitConditionArray is not [_, ..]))
        {
            var own = CopyOf(row);
            own.submitConditions = new SubmitConditions { submitConditionArray = [.. targets] };
            record.mission = own;
        }
    }

    static T CopyOf<T>(T record) where T : class => (T)Codec.parseTypedMessageFrom(Codec.packIntoData(record)!)!;
}
