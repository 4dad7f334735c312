using System.Numerics;
using Game.Model;

namespace Game.World;

/// <content>Where a mission leads.</content>
public sealed partial class MissionGuidePathFinder
{
    /// <summary>Leads the hero on in a mission that the player has picked.</summary>
    public void Lead(PlayerMissionDto mission)
    {
        if (mission is { mission: CycleMission { cycleMissionTypeId: CycleMissionType.CycleMissionTypeEnum_GUILD }, status: PlayerMissionDto.PlayerMissionStatus_Submitable }
            && WorldManager.Instance.worldModel?.sceneDto?.sceneMap is { sceneType: not SceneMap.SceneType_Guild })
            // Guilds live apart, and only one man knows the way.
            FindNpcWithId(GameRules.GetStaticConfigValue(QVStaticConfigs.GUILD_ADMIN_NPC, 0));
        else
            FindMissionDtoNpc(mission);
    }

    /// <summary>Leads the hero on in a mission, for what he has to gather to the nearest place where it grows.</summary>
    public void FindMissionDtoNpc(PlayerMissionDto missionDto)
    {
        CheckMissionIsCollectMission(missionDto);
        FindPath(missionDto);
    }

    /// <summary>Leads the hero to whom or where a mission has to do with next. A second call changes nothing while he walks there.</summary>
    public void FindPath(PlayerMissionDto dto)
    {
        if (Hero is not { } hero || dto.mission is not { } mission
            || _playerMission == dto && IsPathFinding(hero.Position) && hero.Get<PlayerView>()?.IsStop() is false)
            return;
        Begin(dto);
        _isMarked = true;
        switch (dto.status)
        {
            case PlayerMissionDto.PlayerMissionStatus_Progress:
                Led?.Invoke(dto.missionId);
                GotoMissionProgressTargetScene(mission);
                break;
            case PlayerMissionDto.PlayerMissionStatus_Submitable when mission.submitNpc is null:
                GotoMissionSubmitTargetScene(mission);
                break;
            case PlayerMissionDto.PlayerMissionStatus_Submitable when GotoNpc(mission.submitNpc):
            case PlayerMissionDto.PlayerMissionStatus_Acceptable when GotoNpc(mission.acceptNpc):
                JudgeMissionOrEscort(true);
                break;
        }
        LeadOut(() => Lead(dto));
    }

    /// <summary>A mission is gone: the hero doesn't walk on for it.</summary>
    public void EndWayOf(PlayerMissionDto mission)
    {
        if (_playerMission?.missionId != mission.missionId)
            return;
        ClearNpcPath();
        WorldManager.Instance.StopHero();
    }

    /// <summary>Whether there is somewhere to go for a mission. Some only wait, such as for a higher level.</summary>
    public static bool LeadsOn(PlayerMissionDto dto)
    {
        if (dto.mission is not { } mission || MissionModel.GetTrunkMissonLimitGrade(mission) > PlayerModel.Instance.GetPlayerGrade())
            return false;
        var isElsewhere = mission.sceneId != SceneId && DataCache.getDtoByCls<SceneMap>(mission.sceneId) is not null;
        return dto.status switch
        {
            PlayerMissionDto.PlayerMissionStatus_Progress => !IsThere(dto) && (isElsewhere || (mission.traceX, mission.traceY) != (0, 0)
                || mission.submitConditions?.submitConditionArray is [var first, ..] && TargetOf(mission, first) is not null),
            PlayerMissionDto.PlayerMissionStatus_Submitable => isElsewhere || mission.submitNpc is not null,
            _ => mission.acceptNpc is not null,
        };
    }

    /// <summary>The hero stands where the player has something to do for a mission, such as to use a thing. No way leads any nearer.</summary>
    public static bool IsThere(PlayerMissionDto dto)
    {
        if (dto is not { status: PlayerMissionDto.PlayerMissionStatus_Progress, mission: { submitConditions.submitConditionArray: [var first, ..] } mission }
            || Hero is not { Position: var here } || (TargetOf(mission, first) ?? TraceOf(mission)) is not { id: 0 } place)
            return false;
        var reach = first switch
        {
            // It is his steps that count.
            SubmitCondition_14 => 0,
            SubmitCondition_33 use => use.radius,
            _ => Near,
        };
        return place.sceneId == SceneId && Vector2.Distance(new(here.X, here.Z), new(place.x, place.z)) < reach;
    }

    /// <summary>Several places may yield what a mission asks for: the nearest one in this scene is taken.</summary>
    public void CheckMissionIsCollectMission(PlayerMissionDto missionDto_)
    {
        foreach (var condition in missionDto_.mission?.submitConditions?.submitConditionArray ?? [])
            switch (condition)
            {
                case SubmitCondition_24 gather:
                    if (gather.sceneId != SceneId || Nearest(gather.npcCollection) is not { } near)
                        return;
                    (gather.npcCollection, gather.npcCollectionId) = (near, near.id);
                    break;
                case SubmitCondition_27 { npcCollection: var thing } gather:
                    if (thing?.sceneId != SceneId)
                        return;
                    if (thing is not NpcCollection)
                        break;
                    if (Nearest(thing) is not { } twin)
                        return;
                    (gather.npcCollection, gather.npcCollectionId) = (twin, twin.id);
                    break;
            }

        NpcCollection? Nearest(Npc? thing) => thing is NpcCollection { logicParam: NpcCollectionParam_1 yield } ? GetClosetNpc(yield.itemId) : null;
    }

    /// <summary>The nearest place of this scene where an item can be gathered.</summary>
    public NpcCollection? GetClosetNpc(int needToCollectItemId)
    {
        if (Hero is not { } hero || WorldManager.Instance.GetNpcView() is not { } people)
            return null;
        return people.GetNpcs().Values
            .Where(unit => unit.IsAlive() && unit.GetNpc() is NpcCollection { logicParam: NpcCollectionParam_1 yield } && yield.itemId == needToCollectItemId)
            .MinBy(unit => Vector3.Distance(unit.Node.Position, hero.Position))?.GetNpc() as NpcCollection;
    }

    /// <summary>The monster that a battle is fought with.</summary>
    public static Npc? GetTollgateGuideNpc(int tollgateId) =>
        DataCache.getArrayByCls<Npc>()?.Find(npc => npc is NpcMonster monster && monster.tollgateId == tollgateId);

    void GotoMissionSubmitTargetScene(Mission mission)
    {
        if (DataCache.getDtoByCls<SceneMap>(mission.sceneId) is not { } scene)
            Log.Error($"Mission {mission.id} ends in an unknown scene: {mission.sceneId}");
        else if (GotoScene(scene))
            JudgeMissionOrEscort(true);
    }

    void GotoMissionProgressTargetScene(Mission mission)
    {
        if (mission.submitConditions?.submitConditionArray is not [var first, ..])
            return;
        var goal = TargetOf(mission, first);
        if (!string.IsNullOrEmpty(mission.traceTip))
            TipManager.AddAdvice(I18nMessagesManager.gettext(mission.traceTip));
        var scene = DataCache.getDtoByCls<SceneMap>(mission.sceneId);
        var trace = TraceOf(mission);
        if (goal is null && trace is null)
        {
            if (scene is not null)
                GotoScene(scene);
        }
        // The trace, or at least the scene, stands in for a goal that is out of reach.
        else if (GotoNpc(goal ?? trace) || scene is not null && (trace is null ? GotoScene(scene) : GotoNpc(trace)))
            JudgeMissionOrEscort(true);
        else if (scene is null && string.IsNullOrEmpty(mission.traceTip) && !string.IsNullOrEmpty(mission.description))
            TipManager.AddAdvice(I18nMessagesManager.gettext(mission.description));
    }

    /// <summary>Where somebody should look who has no other goal in a mission.</summary>
    static Npc? TraceOf(Mission mission) =>
        (mission.traceX, mission.traceY) != (0, 0) && DataCache.getDtoByCls<SceneMap>(mission.sceneId) is { id: var scene } ? Place(scene, mission.traceX, mission.traceY) : null;

    static Npc? TargetOf(Mission mission, SubmitCondition condition)
    {
        switch (condition)
        {
            case SubmitCondition_1 beat: return beat.missionTarget?.npcMonster;
            case SubmitCondition_11 { autoGuide: true } fight: return GetTollgateGuideNpc(fight.tollgateId);
            case SubmitCondition_12 { autoGuide: true } win: return GetTollgateGuideNpc(win.tollgateId);
            case SubmitCondition_13 { autoGuide: true } talk: return DataCache.getDtoByCls<Npc>(talk.npcId);
            case SubmitCondition_14 place: return Place(place.sceneId, place.x, place.y);
            case SubmitCondition_17: return mission.acceptNpc;
            case SubmitCondition_23 { npcMonster: { } monster } hunt:
                // It appears where this player's mission says.
                monster.sceneId = hunt.sceneId;
                monster.x = hunt.x;
                monster.z = hunt.y;
                return monster;
            case SubmitCondition_24 gather: return gather.npcCollection;
            case SubmitCondition_25 bring: return Place(bring.sceneId, bring.x, bring.y);
            case SubmitCondition_26 talk: return DataCache.getDtoByCls<Npc>(talk.npcId);
            case SubmitCondition_27 gather: return gather.npcCollection;
            case SubmitCondition_33 use: return Place(use.sceneId, use.x, use.y);
            default: return null;
        }
    }
}
