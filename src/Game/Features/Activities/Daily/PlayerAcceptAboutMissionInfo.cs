using Game.Features.Missions;
using Game.Model;
using Game.World;

namespace Game.Features.Activities;

/// <summary>What the player can take up next, and who has it for him.</summary>
public sealed class PlayerAcceptAboutMissionInfo : MissionListPane
{
    /// <summary>How many of the lesser missions are looked at.</summary>
    const int MostOthers = 10;

    /// <summary>From then on nobody needs to be told to wait for the next level.</summary>
    const int Experienced = 30;

    private protected override IEnumerable<MissionEntry> Entries()
    {
        var offers = Model.GetAcceptables().Where(static record => record.mission is not null).ToLookup(static record => record.mission!.type == Mission.MissionType_Trunk);
        foreach (var trunk in offers[true])
            yield return Offer(trunk);
        // Chains that stand behind the guild's are for its members too.
        foreach (var npc in (DataCache.getArrayByCls<Npc>() ?? []).OfType<NpcCycleMission>().Where(Model.HasCycleMissionLeft).TakeWhile(static npc => !MissionModel.NeedsGuild(npc)))
        {
            var giver = MissionGuideCell.SetGuidNpc(npc);
            yield return Chain(MissionGuideCell.GetCycleMissionText(npc.cycleMissionTypeId, giver), giver, npc.cycleMissionTypeId);
        }
        if (Model.JudgePlayerCanGetRefreshMission() && MissionModel.GetCycleRefreshNpc() is { } board
            && !Model.GetAcceptedmissions().Exists(static record => record.mission?.type == Mission.MissionType_Cycle_Daily_Refresh))
        {
            var scene = I18nMessagesManager.gettext(DataCache.getDtoByCls<SceneMap>(board.sceneId)?.name ?? "");
            yield return Chain($"[f8c460]{I18nMessagesManager.gettext("【循环】悬赏任务")}[-]\n{MissionGuideCell.Where(scene, I18nMessagesManager.gettext(board.name))}", board, CycleMissionType.CycleMissionTypeEnum_CYCLE_REFRESH);
        }
        foreach (var other in offers[false].OrderBy(Rank).Take(MostOthers).Where(static record => LevelOf(record) <= PlayerModel.Instance.GetPlayerGrade()))
            yield return Offer(other);
    }

    protected override string WhyEmpty() => I18nMessagesManager.gettext(PlayerModel.Instance.GetPlayerGrade() >= Experienced
        ? "风起云涌、星沉碧落，都不及你修行求真的瞬息神速。你已完成了所有[00FF00]【可接任务】[-]，此刻已是天下太平、生灵安乐，暂时没有更多突发状况了。但世间仍有许多隐秘之地与幻境仙所，不要停下你探索的脚步，冒险才刚刚开始！特色系统[00FF00]【乾坤斗阵】、【延维塔】、【问途】[-]，更多的[00FF00]【副本】[-]与[00FF00]【迷宫】[-]都在等待你的探索，丰厚奖励与新的妖灵触手可得！"
        : "[00FF00]目前还没有可接任务！[-]");

    static MissionEntry Offer(PlayerMissionDto record) => new(
        MissionGuideCell.GetAcceptableMissionName(record), I18nMessagesManager.gettext(record.mission!.description),
        MissionGuideCell.GetAcceptableMissionDesc(record.mission), record, record.mission.acceptNpc);

    /// <param name="lines">The name of the chain, and below it where it is given.</param>
    static MissionEntry Chain(string lines, Npc giver, int kind) =>
        lines.Split('\n', 2) is [var title, var place] ? new(title, I18nMessagesManager.gettext(giver.description), place, null, giver, kind) : new(lines, "", "", null, giver, kind);

    /// <summary>Those for beginners first, then those of the highest level.</summary>
    static (bool, int) Rank(PlayerMissionDto record) => (record.mission!.type != Mission.MissionType_Newbie, -LevelOf(record));

    static int LevelOf(PlayerMissionDto record) =>
        record.mission?.acceptConditions?.acceptConditionArray.OfType<AcceptCondition_1>().Select(static condition => condition.minGrade).DefaultIfEmpty().Max() ?? 0;

    void FindGuidNpc()
    {
        if (Chosen?.Giver is not { } giver)
            return;
        ProxySingleDailyMissionContent.Close();
        MissionGuidePathFinder.Instance.FindNpc(giver, true);
    }
}
