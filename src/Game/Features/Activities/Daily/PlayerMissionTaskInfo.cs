/*
 * Lists the missions that the player has taken up, and lets him give one up or be led to it. The
 * base pane asks Entries for the rows at each refresh and keeps the chosen one, and both buttons
 * act on that choice. Giving up goes through MissionManager; the row is not removed here but goes
 * when the mission model reports a change and the pane reads the list again.
 */
using Game.Features.Missions;
using Game.Model;
using Game.UI;
using Game.World;

namespace Game.Features.Activities;

/// <summary>The missions that the player has.</summary>
public sealed class PlayerMissionTaskInfo : MissionListPane
{
    [FromFile] public Button giveUpBtn;

    /// <summary>
    /// Missions of the guild's chain are listed only while the player has a guild, and records
    /// without a mission are left out. The highest status comes first; within a status false sorts
    /// before true, so beginners' missions come last, and the rest go by type.
    /// </summary>
    private protected override IEnumerable<MissionEntry> Entries() =>
        from record in Model.GetAcceptedmissions()
        let mission = record.mission
        where mission is not (null or CycleMission { cycleMissionTypeId: CycleMissionType.CycleMissionTypeEnum_GUILD }) || mission is not null && PlayerModel.Instance.hasGuild()
        orderby record.status descending, mission.type == Mission.MissionType_Newbie, mission.type
        select new MissionEntry(MissionGuideCell.GetMissionName(record), MissionConditionUtil.GetDescription(record), "", record, null);

    protected override string WhyEmpty() => I18nMessagesManager.gettext(
        "日行千里，问法修真！你兑现了自己的承诺，出色完成了所有[00FF00]【已接任务】[-]。但世间万物，朝夕变幻，还有更多挑战在等待着你。去寻找更多的[00FF00]【可接任务】[-]吧，丰富的奖励与隐藏的妖灵在期待你的探寻！");

    private protected override void Choose(MissionEntry? entry)
    {
        base.Choose(entry);
        // Pressed all the same, it says why.
        giveUpBtn.LooksUsable = entry?.Record?.mission is not { type: Mission.MissionType_Trunk };
    }

    /// <summary>From the words that say that there are none.</summary>
    void OnLinkedControlClicked() => ProxySingleDailyMissionContent.OpenAcceptAboutMission();

    void ClickGiveUpMisson()
    {
        if (Chosen?.Record is not { mission: { } mission } record)
            return;
        // There are three cases: a trunk mission is refused with a tip, a chain other than the
        // daily bounties asks first because its count starts again from zero, and the rest is
        // given up at once.
        if (mission.type == Mission.MissionType_Trunk)
            TipManager.AddRedTip(I18nMessagesManager.gettext("主线任务不能放弃"));
        else if (mission is CycleMission { type: not Mission.MissionType_Cycle_Daily_Refresh })
            WindowManager.openConfirmWindowUserDefault(
                I18nMessagesManager.gettext("放弃任务将会使循环次数清零，是否确定？"), I18nMessagesManager.gettext("放弃任务"), () => MissionManager.Instance.GiveMission(record, null));
        else
            MissionManager.Instance.GiveMission(record, null);
    }

    void ClickTrackMission()
    {
        if (Chosen?.Record is not { } record)
            return;
        // The record is already in a local, so the steps after closing no longer depend on the
        // pane's choice.
        ProxySingleDailyMissionContent.Close();
        MissionGuidePathFinder.Instance.Lead(record);
        UmengAnalyticsHelper.onEvent($"{I18nMessagesManager.gettext("任务追踪")} {I18nMessagesManager.gettext("点击任务界面的追踪")}");
        MissionGuidePathFinder.Instance.UpdateMissioGuide(record);
    }
}
