using Game.Assets;
using Game.Net;
using Game.UI;

namespace Game.World;

/// <summary>Takes missions, hands them in and gives them up, and does what follows.</summary>
public sealed partial class MissionManager
{
    const string AcceptSound = "sound_character/sound_task_01", SubmitSound = "sound_character/sound_task_02", DropSound = "sound_character/sound_task_03";

    /// <summary>Missions that the server has yet to give, or to take away.</summary>
    readonly HashSet<int> _asked = [];

    Dictionary<int, List<Mission>>? _npcDict;

    public static MissionManager Instance => Lifetime.Get<MissionManager>();

    /// <summary>The server has given a mission to the player.</summary>
    public event Action<int>? Accepted;

    /// <summary>The server has taken a mission in, and its reward has been shown.</summary>
    public event Action<int>? Submitted;

    /// <summary>The player has handed a mission in that belongs to no chain. Another one may follow before its reward is shown.</summary>
    public event Action<int>? HandedIn;

    /// <summary>Somebody talks about a mission, and this button is there for it.</summary>
    public event Action<int, SceneObject>? Offered;

    /// <summary>A mission has brought the player a pet. The second argument goes on after its show.</summary>
    public event Action<Pet, Action>? PetEarned;

    /// <summary>The player wants to see all his missions.</summary>
    public event Action? ListWanted;

    public MissionModel model { get; } = new();

    /// <summary>Called at each login: lists who gives and takes which missions.</summary>
    public void SetUp()
    {
        _asked.Clear();
        _npcDict = [];
        foreach (var mission in DataCache.getArrayByCls<Mission>() ?? [])
            foreach (var npc in new HashSet<int> { mission.acceptNpcId, mission.submitNpcId })
            {
                if (!_npcDict.TryGetValue(npc, out var missions))
                    _npcDict[npc] = missions = [];
                missions.Add(mission);
            }
    }

    public void TellListWanted() => ListWanted?.Invoke();

    /// <summary>Tells of the button with which somebody gives or takes a mission.</summary>
    public void Offer(int missionId, SceneObject button) => Offered?.Invoke(missionId, button);

    /// <summary>What he gives or takes of the missions that the player may take and those that he has.</summary>
    public IEnumerable<PlayerMissionDto> RecordsOf(Npc npc) =>
        (GetNpcMissionList(npc) ?? []).Select(mission => model.GetPlayerMissionDto(mission.id)).OfType<PlayerMissionDto>();

    /// <summary>He hands out missions that come again and has one for the player, who learns only from him which.</summary>
    public bool HasCycleFor(Npc npc) => npc is NpcCycleMission chain
        ? model.CanGetCycleMission(chain)
        : MissionModel.IsCycleRefreshNpc(npc) && model.JudgePlayerCanGetRefreshMission();

    /// <summary>What somebody gives or takes, in the order of the table; null when it is nothing.</summary>
    public List<Mission>? GetNpcMissionList(Npc npc) => _npcDict?.GetValueOrDefault(npc.id);

    public void AcceptMission(PlayerMissionDto? mission)
    {
        if (mission is not null)
            Accept(mission.missionId, mission);
    }

    public void AcceptMission(int missionId) => Accept(missionId, null);

    /// <summary>The server has given a mission.</summary>
    /// <param name="mission">The player's record of it, if he was offered it.</param>
    /// <param name="dto">The server's.</param>
    public void AccetMissionSuccessed(PlayerMissionDto? mission, PlayerMissionDto dto)
    {
        UmengAnalyticsHelper.onEvent(I18nMessagesManager.gettext("领取任务_") + dto.missionId);
        AudioManager.Instance.PlayTune(AcceptSound);
        if (mission is PlayerCycleRefreshMissonDto)
        {
            // Only the board's record says how well a bounty pays.
            (mission.status, mission.completions) = (dto.status, dto.completions);
            dto = mission;
        }
        model.JudgeForgeMissionDto(dto);
        model.UpdateMission(dto);
        ProxyQuestionModule.MissionAcceptTips(NameOf(dto));
        Accepted?.Invoke(dto.missionId);
        if (mission is null || model.GetPlayerMissionDto(dto.missionId) is not { mission.type: Mission.MissionType_Cycle } next)
            return;
        MissionGuidePathFinder.Instance.FindMissionDtoNpc(next);
        MissionGuidePathFinder.Instance.UpdateMissioGuide(next);
    }

    /// <param name="backForGivUp">Called when the mission is gone.</param>
    public void GiveMission(PlayerMissionDto missionDto, Action? backForGivUp)
    {
        if (!_asked.Add(missionDto.missionId))
            return;
        ServiceRequestAction.requestServer(MissionService.drop(missionDto.missionId), "", _ =>
        {
            TipManager.AddYellowTip(I18nMessagesManager.gettext("放弃任务 ") + NameOf(missionDto));
            AudioManager.Instance.PlayTune(DropSound);
            if (missionDto.mission is CycleMission { type: Mission.MissionType_Cycle, cycleMissionTypeId: var type })
                model.CleanCycleProgress(type);
            model.RemoveMission(missionDto.missionId);
            MissionGuidePathFinder.Instance.ClearPlayerChoseMissionDto(missionDto);
            backForGivUp?.Invoke();
        }, ended: () => _asked.Remove(missionDto.missionId));
    }

    /// <summary>The server has refused to give or take a mission.</summary>
    public void MissionError(ErrorResponse error)
    {
        model.MissionError();
        TipManager.ShowError(error);
    }

    void Accept(int missionId, PlayerMissionDto? mission)
    {
        if (!_asked.Add(missionId))
            return;
        ServiceRequestAction.requestServer(MissionService.accept(missionId), I18nMessagesManager.gettext("接受任务"),
            dto => AccetMissionSuccessed(mission, dto), ended: () => _asked.Remove(missionId), refused: MissionError);
    }

    static string NameOf(PlayerMissionDto mission) => I18nMessagesManager.gettext(mission.mission?.name ?? "");
}
