using Game.World;

namespace Game.Features.Missions;

/// <summary>A mission at the edge of the screen, or somebody who has one. Its name is its place in the list.</summary>
public sealed partial class MissionGuideCell : Component
{
    /// <summary>Between the text and the next mission.</summary>
    const float Gap = 6;

    Action<PlayerMissionDto>? _callback;
    Action<Npc>? _npcCallback;
    Npc? _npc;

    [FromFile] public Label descLbl;

    /// <summary>As high as the text.</summary>
    [FromFile] public Sprite bgSprite;

    /// <summary>Parts it from the next mission.</summary>
    [FromFile] public Pin Rule;

    /// <summary>Beside its name, where a pointer covers no mission.</summary>
    [FromFile] public SceneObject GuidePlace;

    /// <summary>The mission that the player has; null for one on offer.</summary>
    public PlayerMissionDto? MissionDto { get; private set; }

    /// <summary>Shows a mission that the player has.</summary>
    /// <param name="curMissionId">The one that he follows, which stands first.</param>
    public void SetMissionData(PlayerMissionDto missionDto, int curMissionId, Action<PlayerMissionDto> callback)
    {
        MissionDto = missionDto;
        _callback = callback;
        _npcCallback = null;
        _npc = null;
        Show(GetMissionName(missionDto) + "\n" + MissionConditionUtil.GetConditionsHtml(missionDto),
            GetCellObjectName(missionDto.mission?.type, missionDto.missionId, missionDto.status, curMissionId == missionDto.missionId));
    }

    /// <summary>Shows a mission that he can take.</summary>
    public void SetMission(PlayerMissionDto missionDto, Action<Npc> callback)
    {
        Offer(missionDto.mission?.acceptNpc, callback);
        Show(GetAcceptableMissionName(missionDto) + "\n" + GetAcceptableMissionDesc(missionDto.mission),
            GetCellObjectName(missionDto.mission?.type, missionDto.missionId, missionDto.status, false));
    }

    /// <summary>Shows a man who has a chain of missions.</summary>
    public void SetNpcCycleMissionData(NpcCycleMission npcCycleMission, Action<Npc> callback)
    {
        var npc = SetGuidNpc(npcCycleMission);
        Offer(npc, callback);
        Show(GetCycleMissionText(npcCycleMission.cycleMissionTypeId, npc), GetCellObjectName(Mission.MissionType_Cycle, 0, 0, false));
    }

    /// <summary>Shows who has the bounties of the day.</summary>
    public void SetNpcCycleRefreshMissionData(Action<Npc> callback)
    {
        var npc = MissionModel.GetCycleRefreshNpc();
        var scene = DataCache.getDtoByCls<SceneMap>(npc?.sceneId ?? 0);
        Offer(scene is null ? null : npc, callback);
        Show(scene is null ? "" : $"[f8c460]{T("【循环】悬赏任务")}[-]\n{Where(T(scene.name), T(npc!.name))}",
            GetCellObjectName(Mission.MissionType_Cycle_Daily_Refresh, 0, 0, false));
    }

    void Offer(Npc? npc, Action<Npc> callback)
    {
        MissionDto = null;
        _callback = null;
        _npcCallback = callback;
        _npc = npc;
    }

    void Show(string text, string place)
    {
        Node.Active = true;
        Node.Name = place;
        descLbl.Text = text;
        bgSprite.Size = bgSprite.Size with { Y = descLbl.TextHeight * descLbl.UnitSize.Y + Gap };
        // The list is laid out at once, and a line for a longer text would still stand far below this one.
        Rule.Place();
        Node.FitBox();
    }

    /// <summary>First the mission that the player follows, then those that are done, those under way, and by their kind.</summary>
    static string GetCellObjectName(int? type, int missionId, int status, bool isCurMission) => $"{(isCurMission ? 0 : 1)}_{3 - status}_{type switch
    {
        Mission.MissionType_Trunk => "0",
        Mission.MissionType_Cycle => "1",
        Mission.MissionType_Cycle_Daily_Refresh => "2",
        Mission.MissionType_Newbie => "3",
        Mission.MissionType_Branch => "4",
        _ => "",
    }}_{missionId}";

    void OnClick()
    {
        if (MissionDto is { } mission)
            _callback?.Invoke(mission);
        else if (_npc is { } npc)
            _npcCallback?.Invoke(npc);
    }
}
