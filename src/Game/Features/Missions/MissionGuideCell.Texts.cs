/*
 * Builds the coloured texts for missions under way, missions on offer and people who give chains
 * of missions. The cell's Set methods call these helpers and pass the result to Show. Names come
 * from the mission's type, places from Where, and translation goes through T. Counts and the
 * player's level are read at the moment of the call, so a text stays as it is until the cell is
 * set again.
 */
using Game.Model;
using Game.UI;
using Game.World;

namespace Game.Features.Missions;

/// <content>What is said about missions and those who have them.</content>
public sealed partial class MissionGuideCell
{
    /// <summary>How many levels above a mission a player has outgrown it.</summary>
    const int Outgrown = 5;

    static MissionModel Model => MissionManager.Instance.model;

    /// <summary>
    /// Both cycle types also need the mission to be a CycleMission, since the count is kept by
    /// cycle type. A missing mission, or one that fits no case, is shown as ***.
    /// </summary>
    internal static string GetMissionName(PlayerMissionDto missionDto)
    {
        var mission = missionDto.mission;
        return mission?.type switch
        {
            Mission.MissionType_Newbie => Title(T("【新手】："), ""),
            Mission.MissionType_Trunk => Title(T("【主线】："), ""),
            Mission.MissionType_Branch => Title(T("【支线】："), ""),
            Mission.MissionType_Cycle when mission is CycleMission cycle => Title(Texts.toText(T("【{}】："), T(cycle.cycleMissionType?.name)), PlaceInDay(cycle.cycleMissionTypeId)),
            Mission.MissionType_Cycle_Daily_Refresh when mission is CycleMission cycle => Title(T("【悬赏】："), PlaceInDay(cycle.cycleMissionTypeId)),
            _ => "***",
        };

        string Title(string kind, string count) => $"[f8c460]{kind}{T(mission.name)}[-]{count}";

        static string PlaceInDay(int type)
        {
            var most = Model.GetCycleTotalCount(type);
            // Tells which mission of the day this one is, so it counts one more than those handed
            // in: 3 of 10 done gives (4/10). Min keeps it at (10/10) when all ten are done.
            return $" ({Math.Min(Model.GetCycleSubmitCount(type) + 1, most)}/{most})";
        }
    }

    internal static string GetAcceptableMissionName(PlayerMissionDto missionDto)
    {
        var mission = missionDto.mission;
        // The colour changes once the player is more than Outgrown levels above the least level.
        // With a least level of 20, level 25 still has the first colour and level 26 the second. A
        // mission without such a condition keeps the first.
        var colour = JudgeMissionGradeAndPlayerGrade(mission) ? "f8c460" : "f08080";
        return Texts.createColorText(mission?.type switch
        {
            Mission.MissionType_Trunk => T("【主线】") + T(mission.name) + LimitOf(mission),
            Mission.MissionType_Branch => T("【支线】") + T(mission.name),
            Mission.MissionType_Newbie => T("【新手】") + T(mission.name),
            _ => "",
        }, colour);
    }

    static string LimitOf(Mission mission)
    {
        // Only a limit above the player's level is shown: a limit of 30 is added to the name at
        // level 29 but not at level 30.
        var grade = MissionModel.GetTrunkMissonLimitGrade(mission);
        return grade > PlayerModel.Instance.GetPlayerGrade() ? $" [ff4b4b]{Texts.toText(T("( {}级 )"), grade.ToString())}" : "";
    }

    /// <summary>The player has not outgrown it.</summary>
    static bool JudgeMissionGradeAndPlayerGrade(Mission? mission) =>
        mission?.acceptConditions?.acceptConditionArray.OfType<AcceptCondition_1>().FirstOrDefault() is not { } least
        || least.minGrade + Outgrown >= PlayerModel.Instance.GetPlayerGrade();

    internal static string GetAcceptableMissionDesc(Mission? mission)
    {
        var (scene, npc) = ("", "");
        if (mission?.acceptNpc is { } giver)
        {
            npc = T(giver.name);
            scene = T(DataCache.getDtoByCls<SceneMap>(giver.sceneId)?.name);
            // T gives an empty text for a missing row as well as for an empty name, so this one
            // test catches both.
            if (scene == "")
            {
                scene = "???";
                Log.Error("error : get SceneMap is null - " + giver.sceneId);
            }
        }
        // A daily mission can replace the giver's place and name with its own. A null mission
        // fails this test, so the lines inside can use it freely.
        if (mission?.repeatType == Mission.MissionRepeatType_Daily)
        {
            // A scene of 0 keeps the giver's scene.
            if (mission.sceneId != 0)
                scene = T(DataCache.getDtoByCls<SceneMap>(mission.sceneId)?.name);
            // The loop doesn't stop at a match, so the last condition with a known NPC gives the
            // name.
            foreach (var talk in mission.submitConditions?.submitConditionArray.OfType<SubmitCondition_26>() ?? [])
                if (DataCache.getDtoByCls<Npc>(talk.npcId) is { } other)
                    npc = T(other.name);
        }
        return Where(scene, npc);
    }

    internal static string GetCycleMissionText(int type, Npc npc)
    {
        // Shows how many are done, without the extra one that GetMissionName adds: 3 of 10 gives
        // (3/10). For an unknown type the heading is empty, but its line remains.
        var header = DataCache.getDtoByCls<CycleMissionType>(type) is { } row
            ? $"[f8c460]{T("【循环】")}{T(row.name)} ({Model.GetCycleSubmitCount(type)}/{Model.GetCycleTotalCount(type)})[-]"
            : "";
        return header + "\n" + Where(MissionConditionUtil.PlaceName(npc.sceneId), T(npc.name));
    }

    /// <summary>The guild has its own land; outside of it somebody else knows the way.</summary>
    internal static Npc SetGuidNpc(NpcCycleMission npc) =>
        npc.cycleMissionTypeId == CycleMissionType.CycleMissionTypeEnum_GUILD
        && WorldManager.Instance.worldModel?.sceneDto?.sceneMap is { sceneType: not SceneMap.SceneType_Guild }
        && AppUtils.GetGuildNpcForMission() is { } man ? man : npc;

    internal static string Where(string scene, string npc) => string.Format(T("场景:[2aff00]{0}[-] 接取NPC:[2aff00]{1}[-]"), scene, npc);

    /// <summary>
    /// Null and empty texts skip the lookup and come back as an empty string, so callers can pass
    /// names from rows that may be missing.
    /// </summary>
    static string T(string? text) => string.IsNullOrEmpty(text) ? "" : I18nMessagesManager.gettext(text);
}
