using Game.World;

namespace Game.Features.Missions;

/// <content>Which mission the player should go on with, unless he follows one already.</content>
public sealed partial class MissionGuideView
{
    void UpdateView(PlayerMissionDto? changed)
    {
        if (Model.GetPlayerMissionDto(Guide.GetPlayerPrefabInt()) is { } followed)
        {
            if (changed is null || changed.missionId == followed.missionId)
                Name(followed);
            return;
        }
        (_finalMissionDto, _offering) = (null, null);
        if (Choose() is { } mission)
            Name(mission);
        else if (ChooseNpc() is var (npc, name))
        {
            _offering = npc;
            Show(I18nMessagesManager.gettext(name), "mission_acceptable", "mission_npc");
        }
        else if (Model.tempMissionDtoForForgeDto is { } ahead)
            Name(ahead);
        else
            // The name stays, but nothing can be done for it any more.
            Mark("mission_acceptable", "mission_npc");
    }

    /// <summary>The main line comes first, then what he has begun, then what he can begin.</summary>
    static PlayerMissionDto? Choose()
    {
        var (accepted, acceptable) = (Model.GetAcceptedmissions(), Model.GetAcceptables());
        var standIn = Model.tempMissionDtoForForgeDto?.missionId;
        return accepted.Concat(acceptable)
                .Where(static record => record.mission?.type == Mission.MissionType_Trunk)
                .OrderByDescending(static record => record.status).FirstOrDefault() is { } trunk && trunk.missionId != standIn ? trunk
            : accepted.Count > 0 ? accepted.OrderByDescending(static record => record.status).ThenBy(RankOf).ThenBy(BranchRankOf).First()
            : acceptable.OrderBy(static record => record.mission?.type != Mission.MissionType_Newbie).FirstOrDefault(record => record.missionId != standIn);
    }

    static int RankOf(PlayerMissionDto record) => record.mission?.type switch
    {
        Mission.MissionType_Newbie => 0,
        Mission.MissionType_Cycle => 1,
        Mission.MissionType_Cycle_Daily_Refresh => 2,
        Mission.MissionType_Branch => 3,
        _ => 4,
    };

    /// <summary>Of the branches the one for the lowest level, and before it those for all.</summary>
    static int BranchRankOf(PlayerMissionDto record) => record.mission?.type == Mission.MissionType_Branch
        ? record.mission.acceptConditions?.acceptConditionArray.OfType<AcceptCondition_1>().LastOrDefault()?.minGrade ?? -1
        : 0;

    /// <summary>Somebody who has missions that come again, and what they are called.</summary>
    static (Npc Npc, string Name)? ChooseNpc()
    {
        if (Model.JudgePlayerCanGetRefreshMission() && MissionModel.GetCycleRefreshNpc() is { } board)
            return (board, I18nMessagesManager.gettext(board.name));
        return (DataCache.getArrayByCls<Npc>() ?? []).OfType<NpcCycleMission>().LastOrDefault(Model.CanGetCycleMission) is { } npc
            ? (npc, I18nMessagesManager.gettext(DataCache.getDtoByCls<CycleMissionType>(npc.cycleMissionTypeId)!.name))
            : null;
    }
}
