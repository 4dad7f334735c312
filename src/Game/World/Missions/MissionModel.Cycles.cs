using Game.Model;
using Game.UI;

namespace Game.World;

/// <content>Missions that come again: chains, whose reward grows round by round, and the bounties of the day.</content>
public sealed partial class MissionModel
{
    const int Bounties = CycleMissionType.CycleMissionTypeEnum_CYCLE_REFRESH;

    readonly Dictionary<int, (int Progress, int Submits)> _cycles = [];

    /// <summary>The bounty that the player is at, counted from 1.</summary>
    public int cycleRefreshMissionProgress => GetCycleSubmitCount(Bounties) + 1;

    public void UpdateCycleMisisonProgress(CycleMissionProgressNotify? notify)
    {
        foreach (var cycle in notify?.cycleMissionType ?? [])
            _cycles[cycle.cycleMissionTypeId] = (cycle.progressCount + 1, cycle.submitCount);
    }

    /// <summary>The server has counted anew.</summary>
    public void TakeProgress(CycleMissionProgressNotify notify)
    {
        UpdateCycleMisisonProgress(notify);
        callMissionListUpdate?.Invoke(null);
    }

    public void UpdateCycleRefreshMissonDto(CycleRefreshMissonDto? dto)
    {
        if (dto is not null)
            _cycles[Bounties] = (dto.overCount + 1, dto.overCount);
    }

    /// <summary>How many bounties a day has.</summary>
    public int GetCycleRefreshMissionMaxCount() => DataCache.getArrayByCls<CycleMissionType>()
        ?.Find(static type => type.cycleMissionTypeId == Bounties)?.maxCount ?? 0;

    /// <summary>How many missions a round has.</summary>
    public int GetCycleRewardCount(int type) => DataCache.getDtoByCls<CycleMissionType>(type)?.extraRewardCount ?? 0;

    /// <summary>How many missions a day has.</summary>
    public int GetCycleTotalCount(int type) => DataCache.getDtoByCls<CycleMissionType>(type)?.maxCount ?? 0;

    /// <summary>The player's place in the round, counted from 1.</summary>
    public int GetCycleProgress(int type) => Math.Max(1, _cycles.GetValueOrDefault(type).Progress);

    public int GetCycleSubmitCount(int type) => _cycles.GetValueOrDefault(type).Submits;

    /// <summary>One more has been handed in; after a whole round the next one begins.</summary>
    public void AddCycleProgress(int type)
    {
        var progress = GetCycleProgress(type);
        _cycles[type] = (progress == GetCycleRewardCount(type) ? 1 : progress + 1, GetCycleSubmitCount(type) + 1);
    }

    /// <summary>A mission of a chain has been given up: its round begins anew.</summary>
    public void CleanCycleProgress(int type) => _cycles[type] = (1, GetCycleSubmitCount(type));

    public bool JudgePlayerCanGetRefreshMission() => FunctionPermissionConst.CycleRefreshMission()
        && cycleRefreshMissionProgress <= GetCycleRefreshMissionMaxCount()
        && GetCycleRefreshNpc() is not null;

    /// <summary>The bounties that he has done today and those under way are all that a day has.</summary>
    public bool HasTakenAllBounties() => GetCycleSubmitCount(Bounties)
        + GetAcceptedmissions().Count(static record => record.mission?.type == Mission.MissionType_Cycle_Daily_Refresh) >= GetCycleRefreshMissionMaxCount();

    /// <summary>Who hands out bounties to players of this level.</summary>
    public static Npc? GetCycleRefreshNpc()
    {
        var grade = PlayerModel.Instance.GetPlayerGrade();
        var interval = DataCache.getArrayByClsWithoutSort<CycleRefreshGradeInterval>()?.Find(row => row.minGrade <= grade && grade <= row.maxGrade);
        return interval is null ? null : DataCache.getDtoByCls<Npc>(interval.accpetMissionNpcId);
    }

    /// <summary>He stands beside the board with the bounties.</summary>
    public static bool IsCycleRefreshNpc(Npc npc) =>
        AppUtils.UnInitMissionCellByFunctionId(npc, GameRules.GetStaticConfigValue(QVStaticConfigs.CYCLE_REFRESH_MISSION_NPCFUN, 0));

    /// <summary>He has a mission of his chain for the player, who has none of it under way.</summary>
    public bool CanGetCycleMission(NpcCycleMission npc) => HasCycleMissionLeft(npc) && !NeedsGuild(npc);

    /// <summary>The player would have to join a guild first.</summary>
    public static bool NeedsGuild(NpcCycleMission npc) =>
        npc.cycleMissionTypeId == CycleMissionType.CycleMissionTypeEnum_GUILD && !PlayerModel.Instance.hasGuild();

    /// <summary>The same for a player who may or may not have the guild that it takes.</summary>
    public bool HasCycleMissionLeft(NpcCycleMission npc)
    {
        var (type, grade) = (npc.cycleMissionTypeId, PlayerModel.Instance.GetPlayerGrade());
        return DataCache.getDtoByCls<CycleMissionType>(type) is { } row
            && row.minGrade <= grade && grade <= row.maxGrade
            && GetCycleSubmitCount(type) < row.maxCount
            && !GetAcceptedmissions().Exists(record => record.mission is CycleMission
            {
                type: Mission.MissionType_Cycle or Mission.MissionType_Cycle_Daily_Refresh,
            } mission && mission.cycleMissionTypeId == type);
    }
}
