using Game.Model;

namespace Game.World;

/// <content>The main line. Between two parts of it a stand-in shows the player the level that the next one needs.</content>
public sealed partial class MissionModel
{
    /// <summary>How many levels ahead the player is shown.</summary>
    const int Outlook = 5;

    /// <summary>The stand-in; the server knows nothing of it.</summary>
    public PlayerMissionDto? tempMissionDtoForForgeDto { get; set; }

    public void VirtualAndGetTrunkMissionDto()
    {
        if (CheckPlayerHasTrunkMission())
            return;
        var grade = PlayerModel.Instance.GetPlayerGrade();
        var ahead = (DataCache.getArrayByCls<Mission>() ?? []).Where(mission => mission.type == Mission.MissionType_Trunk && IsNear(GetAcceptMissionMinGrade(mission)));
        if (ahead.MinBy(static mission => (GetAcceptMissionMinGrade(mission), !Begins(mission))) is not { } next)
            return;
        tempMissionDtoForForgeDto = TurnMissionToPlayerMissionDto(next);
        AddMission(tempMissionDtoForForgeDto);

        bool IsNear(int least) => least > grade && least <= grade + Outlook;

        // It follows one of a lower level.
        static bool Begins(Mission mission) => ConditionsOf(mission).OfType<AcceptCondition_5>()
            .Any(after => DataCache.getDtoByCls<Mission>(after.perMissionId) is { } before && GetAcceptMissionMinGrade(before) < GetAcceptMissionMinGrade(mission));
    }

    /// <summary>The stand-in goes when a real mission of the main line comes.</summary>
    public void JudgeForgeMissionDto(PlayerMissionDto mission)
    {
        if (mission.mission?.type != Mission.MissionType_Trunk || tempMissionDtoForForgeDto is not { } standIn)
            return;
        tempMissionDtoForForgeDto = null;
        if (GetPlayerMissionDto(standIn.missionId) == standIn)
            RemoveMission(standIn.missionId);
    }

    public bool CheckPlayerHasTrunkMission() => _dict.Values.Any(static record => record.mission?.type == Mission.MissionType_Trunk);

    public static PlayerMissionDto TurnMissionToPlayerMissionDto(Mission mission) => new()
    {
        missionId = mission.id,
        completions = mission.submitConditions is { } asked ? CopyOf(asked) : null,
        mission = mission,
    };

    /// <summary>0 for all that is not of the main line.</summary>
    public static int GetTrunkMissonLimitGrade(Mission? mission) => mission?.type == Mission.MissionType_Trunk ? GetAcceptMissionMinGrade(mission) : 0;

    /// <summary>The level that a mission needs; 0 when any will do.</summary>
    public static int GetAcceptMissionMinGrade(Mission? mission) => ConditionsOf(mission).OfType<AcceptCondition_1>().FirstOrDefault()?.minGrade ?? 0;

    static List<AcceptCondition> ConditionsOf(Mission? mission) => mission?.acceptConditions?.acceptConditionArray ?? [];
}
